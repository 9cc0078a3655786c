/*
 * Generates four lists of 28 stock documents: purchases, returns, allocations and replenishments.
 * A shared builder supplies the number, dates and trains, and each kind adds its state, warehouse
 * and lines. Lines come from a few repeating orders, and documents that are already closed get
 * serial numbers from one running counter. The service changes the documents it gets, so each call
 * to samples builds new ones.
 */
import type { Line, StockDocument } from '@/apps/headset-stock/documents'
import { trainSets } from '../../railway/trainSets'
import { dayText, daysFromNow, inTurn, numbering } from '../../framework'

/**
 * Pads to ten digits, so 1 becomes HS270000000001.
 */
export const serialNumber = (number: number): string => `HS27${String(number).padStart(10, '0')}`

/** New headsets, and those in the first return document. */
export const fresh = [900_001, 900_002, 900_003, 900_004].map(serialNumber)
/**
 * There are three because the first return document has lines of 2 and 1. Changing that order's
 * quantities means changing this list.
 */
export const goneOut = [500_001, 500_002, 500_003].map(serialNumber)

const models = [
  '商务座降噪耳机（头戴式·黑色）',
  '一等座有线耳机',
  '儿童限音量头戴式耳机 卡通版 附收纳袋和两副替换耳罩（海蓝色）',
  '商务座降噪耳机 第二代'
]
const suppliers = ['云州声学器材有限公司', '临江市广通铁路旅客服务用品制造股份有限公司望海分公司', '青岚电子']
const warehouses = ['耳机总仓', '云州东站旅客服务用品周转仓库（二号楼负一层）', '临江南站周转仓']

/** Models and quantities. The first documents are short, so that they can be scanned quickly. */
const orders: [model: number, quantity: number][][] = [[[0, 2], [1, 1]], [[1, 1]], [[0, 10], [2, 6], [3, 4]], [[2, 3]], [[3, 12], [1, 20]]]

export function samples(pictureOf: (caption: string) => string) {
  // One counter serves all kinds, so no number it gives appears in two sample documents. A counter
  // per kind would start again from the same numbers.
  const next = numbering(0)
  const nextId = numbering(7000)

  // Document numbers fall as the index rises, from 002745 to 002718. The fields from more are
  // spread last and would replace common fields of the same name.
  const series = (prefix: string, dayOf: (index: number) => number, more: (index: number) => Partial<StockDocument>): StockDocument[] =>
    Array.from({ length: 28 }, (_, index) => {
      // The route joins the train with the next number up, without its letter: G0101 would give
      // G0101/0102.
      const train = inTurn(trainSets, index).firstTrain
      return {
        billno: `${prefix}-${String(2_745 - index).padStart(6, '0')}`,
        biztime: dayText(daysFromNow(dayOf(index) - 1)),
        trainDate: dayText(daysFromNow(dayOf(index))),
        routingName: `${train}/${String(Number(train.slice(1)) + 1).padStart(4, '0')}`,
        ...more(index)
      }
    })
  // Line ids come from a counter shared by all documents, so they don't restart with each
  // document.
  const linesOf = (index: number, more: (quantity: number) => Partial<Line> = () => ({})): Line[] =>
    inTurn(orders, index).map(([model, qty]) => ({
      id: nextId(),
      materialNumber: `EJ-010${model + 1}`,
      materialName: models[model],
      qty,
      // One model has no picture.
      ...(model !== 3 && { picturefield: pictureOf(models[model]!) }),
      ...more(qty)
    }))
  const scanned = (qty: number) => ({ lotnumbers: Array.from({ length: qty }, () => serialNumber(next())) })
  // Four documents share a day, starting two days ahead: the first four give 2 and the last gives
  // 2 - 6 = -4.
  const dayAround = (index: number) => 2 - Math.floor(index / 4)
  // Of every five documents, the last two are already sent out. Only those get serial numbers; the
  // others pass undefined, which selects the default that adds nothing.
  const outbound = (index: number) => {
    const isOut = index % 5 > 2
    return { isOut, warehouseName: inTurn(warehouses, index), itemList: linesOf(index, isOut ? scanned : undefined) }
  }

  return {
    purchases: series('CGRK', index => -Math.floor(index / 8), index => {
      // Three of every five purchases are open and keep whole lines. The others are split into one
      // row per headset, the same shape that a submission produces.
      const billstatus = inTurn(['A', 'A', 'A', 'C', 'B'] as const, index)
      const lines = linesOf(index, () => ({ warehouseName: inTurn(warehouses, index) }))
      return { billstatus, supplierName: inTurn(suppliers, index), itemList: billstatus === 'A' ? lines : lines.flatMap(line => splitLine(line, scanned(Number(line.qty)).lotnumbers)) }
    }),
    returns: series('TKRK', dayAround, index => {
      const state = index % 5 > 2 ? 'B' : 'A'
      // splice empties the array it takes from, so this works on a copy. The first line removes
      // two numbers and the second gets the one left, while goneOut stays complete for the list of
      // sample codes.
      const first = [...goneOut]
      return {
        billstatus: state,
        // Older documents don't have this field.
        ...((state === 'B' || index < 20) && { boseSubmitState: state }),
        warehouseName: inTurn(warehouses, index),
        itemList: linesOf(index, qty => (index ? scanned(qty) : { lotnumbers: first.splice(0, qty) }))
      }
    }),
    allocations: series('DBCK', dayAround, outbound),
    replenishments: series('TFBH', dayAround, index => outbound(index + 5))
  }
}

/** Received headsets have one row each. */
export const splitLine = (line: Line, codes: readonly string[]): Line[] => codes.map(lotnumber => ({ ...line, qty: 1, lotnumber, lotnumbers: undefined }))
