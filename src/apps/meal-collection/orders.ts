/*
 * Describes orders as they are listed, shown in detail and sent to the service, and derives the
 * texts that represent them. Status and kind are looked up in tables, and a code without an entry
 * gets a fallback instead of an error. The functions keep no state. Those for status and train ask
 * only for the fields they read, so they accept list entries and detailed orders alike.
 */
import type { State } from '@/components/Tag.vue'

export interface ListedOrder {
  orderId: string
  orderStatus: string
  /** The delivery status of a paid order. */
  extStatus?: string | null
  /** When the train starts: "2024-05-01 08:30:00". */
  startStationTime?: string | null
  transportTrainNo?: string | null
  goodsDetailList?: { itemName: string; sku: string; itemQuantity?: number | null }[] | null
}

/**
 * The goods are in `itemList` here, grouped under a `masterName`, so the flat list of a listed
 * order is left out.
 */
export interface Order extends Omit<ListedOrder, 'goodsDetailList'> {
  /** The kind of order. If it is empty, `commend` contains it. */
  serviceType?: string | null
  commend?: string | null
  customerName: string
  customerMotorcadeName: string
  trainMaster: string
  bottomNumber: string
  useDate?: string | null
  /** The day and the number of the caterer's route. */
  routeDate?: string | null
  routes: string
  userId: number | string
  itemList?: { masterName: string; skuItem?: { sku: string; itemprice: number | string; itemQuantity: number }[] | null }[] | null
}

export interface NewOrder {
  totalPrice: number
  actualPrice: number
  useDate: string
  bottomNumber?: string
  routes?: string
  routeDate?: string
  segment?: string
  team?: string
  trainStartTime?: string
  transportTrainNo?: string
  serviceType: string
  itemList: { sku: string; itemName: string; itemQuantity: number; itemPrice: number; customerPrice: number }[]
  area: string
}

/* ---- status ---- */

interface OrderState extends State {
  text: string
}
const active = (text: string): OrderState => ({ text, tone: 'accent' })
const ended = (text: string): OrderState => ({ text, tone: 'plain' })

const orderStates: Record<string, OrderState> = {
  CREATED: active('已创建'),
  WAIT_PAY: active('待支付'),
  PAYING: active('支付中'),
  PAID: active('已支付'),
  REFUNDING: active('退款中'),
  REFUND_AUDIT: active('退款审核中'),
  REFUNDED: ended('已退款'),
  CANCELED: ended('已取消'),
  CLOSED: ended('已超时关闭')
}
/**
 * Read only for paid orders, so CREATED here is the state of the delivery.
 */
const deliveryStates: Record<string, OrderState> = {
  CREATED: active('已创建'),
  WAIT_TAKE_ORDER: active('待配送'),
  HAVE_ORDER: { text: '已完成', tone: 'good' }
}

/** Paid orders show their delivery status. An unknown status is shown as it is. */
export function stateOf({ orderStatus, extStatus }: Pick<ListedOrder, 'orderStatus' | 'extStatus'>): OrderState {
  // Without a delivery status, a paid order falls through to the next line and shows 已支付.
  if (orderStatus === 'PAID' && extStatus) return deliveryStates[extStatus] ?? ended(extStatus)
  return orderStates[orderStatus] ?? ended(orderStatus)
}

/**
 * PAYING doesn't count, so an order whose payment is under way isn't reported as unpaid.
 */
export const isUnpaid = ({ orderStatus }: Pick<ListedOrder, 'orderStatus'>): boolean => ['CREATED', 'WAIT_PAY'].includes(orderStatus)

/**
 * Cuts the text instead of parsing a date, so no time zone can shift the day. The text has to
 * begin with a ten-character date.
 */
const day = (moment: string | null | undefined): string => moment?.slice(0, 10) ?? ''
/**
 * Drops empty parts before joining, so a train without a day gets no leading space.
 */
const together = (...parts: (string | null | undefined)[]): string => parts.filter(Boolean).join(' ')
export const trainOf = ({ startStationTime, transportTrainNo }: Pick<ListedOrder, 'startStationTime' | 'transportTrainNo'>): string =>
  together(day(startStationTime), transportTrainNo)
export const useDayOf = ({ useDate }: Order): string => day(useDate)
/**
 * `routeDate` isn't cut to a day, so a time in it would be shown too.
 */
export const routeOf = ({ routeDate, routes }: Partial<Pick<Order, 'routeDate' | 'routes'>>): string => together(routeDate, routes)

/* ---- kind ---- */

interface OrderKind {
  label: string
  dateLabel: string
  showsPrices?: boolean
  showsQuantities?: boolean
}
/**
 * Two service types share this object and the fallback of `kindOf` copies it, so a change here
 * reaches all three.
 */
const collected: OrderKind = { label: 'VIP', dateLabel: '领用日期', showsQuantities: true }
const kinds: Record<string, OrderKind> = {
  PASSENGER_VIP: collected,
  VIP_ORDERING: collected,
  RECEIVE_ORDERING: { label: '赠餐', dateLabel: '赠餐日期', showsPrices: true, showsQuantities: true }
}

/**
 * `||` lets an empty service type give way to `commend`, which `??` would not. An unknown kind
 * looks like a VIP order without quantities.
 */
export const kindOf = ({ serviceType, commend }: Pick<Order, 'serviceType' | 'commend'>): OrderKind =>
  kinds[serviceType || commend || ''] ?? { ...collected, showsQuantities: false }
