import type { State } from '@/components/Tag.vue'

export interface ListedOrder {
  orderId: string
  orderStatus: string
  /** How far a paid order has been delivered. */
  extStatus?: string | null
  /** When the train starts; its first ten characters are the day. */
  startStationTime?: string | null
  transportTrainNo?: string | null
  goodsDetailList?: { itemName: string; sku: string; itemQuantity?: number | null }[] | null
}

export interface Order extends Omit<ListedOrder, 'goodsDetailList'> {
  /** Its kind; where it is empty, `commend` tells it. */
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

/* ---- how far it is ---- */

interface OrderState extends State {
  text: string
}
const under = (text: string): OrderState => ({ text, tone: 'accent' })
const over = (text: string): OrderState => ({ text, tone: 'plain' })

const orderStates: Record<string, OrderState> = {
  CREATED: under('已创建'),
  WAIT_PAY: under('待支付'),
  PAYING: under('支付中'),
  PAID: under('已支付'),
  REFUNDING: under('退款中'),
  REFUND_AUDIT: under('退款审核中'),
  REFUNDED: over('已退款'),
  CANCELED: over('已取消'),
  CLOSED: over('已超时关闭')
}
const deliveryStates: Record<string, OrderState> = {
  CREATED: under('已创建'),
  WAIT_TAKE_ORDER: under('待配送'),
  HAVE_ORDER: { text: '已完成', tone: 'good' }
}

/** A paid order tells how far its delivery is. A state that is not known here shows as it is. */
export function stateOf({ orderStatus, extStatus }: Pick<ListedOrder, 'orderStatus' | 'extStatus'>): OrderState {
  if (orderStatus === 'PAID' && extStatus) return deliveryStates[extStatus] ?? over(extStatus)
  return orderStates[orderStatus] ?? over(orderStatus)
}

export const isUnpaid = ({ orderStatus }: Pick<ListedOrder, 'orderStatus'>): boolean => ['CREATED', 'WAIT_PAY'].includes(orderStatus)

const day = (moment: string | null | undefined): string => moment?.slice(0, 10) ?? ''
const together = (...parts: (string | null | undefined)[]): string => parts.filter(Boolean).join(' ')
export const trainOf = ({ startStationTime, transportTrainNo }: Pick<ListedOrder, 'startStationTime' | 'transportTrainNo'>): string =>
  together(day(startStationTime), transportTrainNo)
export const useDayOf = ({ useDate }: Order): string => day(useDate)
export const routeOf = ({ routeDate, routes }: Partial<Pick<Order, 'routeDate' | 'routes'>>): string => together(routeDate, routes)

/** Whether a stored order has the goods, the train and the day of a new one. */
export function isOrderOf({ itemList, trainStartTime: startStationTime, transportTrainNo, useDate }: NewOrder, order: Order): boolean {
  const goods = new Map(order.itemList?.flatMap(({ skuItem }) => skuItem ?? []).map(({ sku, itemQuantity }) => [sku, Number(itemQuantity)]))
  return trainOf(order) === trainOf({ startStationTime, transportTrainNo }) && useDayOf(order) === useDate
    && goods.size === itemList.length && itemList.every(({ sku, itemQuantity }) => goods.get(sku) === itemQuantity)
}

/* ---- what kind it is ---- */

interface OrderKind {
  label: string
  dateLabel: string
  showsPrices?: boolean
  showsQuantities?: boolean
}
const collected: OrderKind = { label: 'VIP', dateLabel: '领用日期', showsQuantities: true }
const kinds: Record<string, OrderKind> = {
  PASSENGER_VIP: collected,
  VIP_ORDERING: collected,
  RECEIVE_ORDERING: { label: '赠餐', dateLabel: '赠餐日期', showsPrices: true, showsQuantities: true }
}

export const kindOf = ({ serviceType, commend }: Pick<Order, 'serviceType' | 'commend'>): OrderKind =>
  kinds[serviceType || commend || ''] ?? { ...collected, showsQuantities: false }
