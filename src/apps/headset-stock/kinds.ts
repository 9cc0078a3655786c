import { getDateStr } from '@/common/utils/dates'
import { bolt, boxBack, boxIn, boxOut } from '@/components/icons'
import type { State } from '@/components/Tag.vue'
import type { Line, StockDocument } from './documents'
import type { endpoints } from './endpoints'
import { asReturn, atMost, byMaterial, exactly, type CountCheck, type LineKey } from './lines'

type Call = keyof typeof endpoints

/** A kind of stock document. All kinds share three screens: the list, the document, and its confirmation. */
export interface Kind {
  /** Shown on the home page and above the list. */
  title: string
  icon: string
  /** The permission key. */
  right: string
  /** The start of its pages' paths. */
  folder: string
  confirmTitle: string
  list: Extract<Call, `get${string}List`>
  submit: Extract<Call, `submit${string}`>

  /** The label of the document's number. */
  heading: string
  /** The supplier or the warehouse. */
  place: readonly [label: string, field: 'supplierName' | 'warehouseName']
  stateOf: (document: StockDocument) => State | undefined
  /** The days that the list can be filtered by. */
  days: () => { earliest: string; latest: string }

  /** Whether headsets can still be scanned into it. */
  isEditable: (document: StockDocument) => boolean
  linesOf: (document: StockDocument) => Line[]
  key: LineKey
  /** The maximum length of a serial number. Default: unlimited. */
  maxCodeLength?: number
  count: CountCheck
  /** Added to the message that lists the miscounted lines. */
  countHint?: string
  /** The question before scanned codes are lost. */
  leaveQuestion: string
  /** The user may continue with miscounted lines. They are not checked again before submission. */
  mayForce?: boolean
  /** Closed documents don't show serial numbers. */
  hidesCodes?: boolean
  /** The confirmation page shows the serial numbers of all lines expanded. */
  expanded?: boolean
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
  isEditable: isInbound,
  linesOf: document => (document.billstatus === 'A' ? itemsOf(document) : byMaterial(itemsOf(document))),
  key: 'id',
  count: exactly,
  leaveQuestion: '数据暂未提交，确认要退出当前页面？'
}

const stockReturn: Kind = {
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
  isEditable: isInbound,
  linesOf: document => itemsOf(document).map(asReturn),
  key: 'materialNumber',
  maxCodeLength: 30,
  count: atMost,
  countHint: '：SN码数量不能超出商品数量。',
  leaveQuestion: '数据暂未提交，是否确定要退出当前页面'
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
  isEditable: ({ billno, isOut }) => Boolean(billno) && !isOut,
  linesOf: itemsOf,
  key: 'materialNumber',
  count: exactly,
  leaveQuestion: purchase.leaveQuestion,
  mayForce: true,
  hidesCodes: true,
  expanded: true
}

/** Allocations at short notice. */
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
export const kinds: readonly Kind[] = [purchase, stockReturn, allocation, replenishment]

/** The message for miscounted lines. Their numbers start at 1. */
export const miscountText = (lineNumbers: readonly number[], { countHint = '' }: Kind): string =>
  `请检查第${lineNumbers.join('、')}条商品的条码数量是否达标${countHint}`
