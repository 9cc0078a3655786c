import { getDateStr } from '@/common/utils/dates'
import { bolt, boxBack, boxIn, boxOut } from '@/components/icons'
import type { State } from '@/components/Tag.vue'
import type { Line, StockDocument } from './documents'
import type { endpoints } from './endpoints'
import { atMost, byMaterial, exactly, toAudit, type Count, type LineKey } from './lines'

type Call = keyof typeof endpoints

/** A kind of stock document. All kinds share three screens: the list, the document, and its confirmation. */
export interface Kind {
  /** On the home page and over the list. */
  title: string
  icon: string
  /** The permission key. */
  right: string
  /** Where its pages lie. */
  folder: string
  confirmTitle: string
  list: Extract<Call, `get${string}List`>
  submit: Extract<Call, `submit${string}`>

  /** Stands before the document's number. */
  heading: string
  /** Whom the headsets come from, or where they lie. */
  place: readonly [label: string, field: 'supplierName' | 'warehouseName']
  stateOf: (document: StockDocument) => State | undefined
  /** The days to which the list can be narrowed. */
  days: () => { earliest: string; latest: string }

  /** Headsets can still be scanned into it. */
  isOpen: (document: StockDocument) => boolean
  linesOf: (document: StockDocument) => Line[]
  key: LineKey
  /** The most signs that a serial number has. */
  longestCode?: number
  count: Count
  /** Ends the text that names the miscounted lines. */
  countRule?: string
  /** Asked before scanned codes are lost. */
  leaving: string
  /** Miscounted lines may be sent on all the same, so that nothing is counted again before it is submitted. */
  mayForce?: boolean
  /** Once it is closed, its lines no longer tell their serial numbers. */
  hidesCodes?: boolean
  /** The confirmation shows all serial numbers at once. */
  unfolded?: boolean
}

const open = (text: string): State => ({ text, tone: 'warn' })
const done = (text: string): State => ({ text, tone: 'good' })
const inboundBillStatus: Record<string, State> = { A: open('待入库'), C: done('已入库') }
const returnInboundBillStatus: Record<string, State> = { A: open('待提交'), B: done('已提交') }
const outboundBillStatus: Record<string, State> = { false: open('待出库'), true: done('已出库') }

const aroundToday = () => ({ earliest: getDateStr({ year: 2 }), latest: getDateStr({ year: 2, pre: false, next: true }) })
const itemsOf = ({ itemList }: StockDocument) => itemList ?? []
const isInbound = ({ billno, billstatus }: StockDocument) => Boolean(billno) && billstatus === 'A'

const purchase: Kind = {
  title: '采购入库',
  icon: boxIn,
  right: 'assistant:headset_stock:purchase_inbound',
  folder: '/pages/purchaseInbound',
  confirmTitle: '采购入库单确认页',
  list: 'getPurchaseInboundList',
  submit: 'submitPurchaseInbound',
  heading: '采购入库单',
  place: ['供应商', 'supplierName'],
  stateOf: ({ billstatus = '' }) => inboundBillStatus[billstatus],
  days: () => ({ earliest: getDateStr({ day: 3 }), latest: getDateStr() }),
  isOpen: isInbound,
  linesOf: document => (document.billstatus === 'A' ? itemsOf(document) : byMaterial(itemsOf(document))),
  key: 'id',
  count: exactly,
  leaving: '数据暂未提交，确认要退出当前页面？'
}

const comingBack: Kind = {
  title: '退库入库',
  icon: boxBack,
  right: 'assistant:headset_stock:return_inbound',
  folder: '/pages/returnInbound',
  confirmTitle: '退库入库确认页',
  list: 'getReturnInboundList',
  submit: 'submitReturnInbound',
  heading: '退库入库单',
  place: ['仓库', 'warehouseName'],
  stateOf: ({ boseSubmitState }) => returnInboundBillStatus[boseSubmitState ?? 'A'],
  days: aroundToday,
  isOpen: isInbound,
  linesOf: document => itemsOf(document).map(toAudit),
  key: 'materialNumber',
  longestCode: 30,
  count: atMost,
  countRule: '：SN码数量不能超出商品数量。',
  leaving: '数据暂未提交，是否确定要退出当前页面'
}

const allocation: Kind = {
  title: '调拨出库',
  icon: boxOut,
  right: 'assistant:headset_stock:allocate_outbound',
  folder: '/pages/allocateOutbound',
  confirmTitle: '调拨出库确认页',
  list: 'getAllocateOutboundList',
  submit: 'submitAllocateOutbound',
  heading: '调拨出库单',
  place: ['仓库', 'warehouseName'],
  stateOf: ({ isOut }) => outboundBillStatus[String(isOut)],
  days: aroundToday,
  isOpen: ({ billno, isOut }) => Boolean(billno) && !isOut,
  linesOf: itemsOf,
  key: 'materialNumber',
  count: exactly,
  leaving: purchase.leaving,
  mayForce: true,
  hidesCodes: true,
  unfolded: true
}

/** Its documents are allocations too, made out at short notice. */
const replenishment: Kind = {
  ...allocation,
  title: '突发补货',
  icon: bolt,
  right: 'assistant:headset_stock:sudden_outbound',
  folder: '/pages/suddenOutbound',
  confirmTitle: '突发补货确认页',
  list: 'getSuddenOutboundList',
  submit: 'submitSuddenOutbound'
}

/** In the order of the home page. */
export const kinds: readonly Kind[] = [purchase, comingBack, allocation, replenishment]

/** Names the lines, by their places, whose codes don't do. */
export const miscountText = (places: readonly number[], { countRule = '' }: Kind): string =>
  `请检查第${places.join('、')}条商品的条码数量是否达标${countRule}`
