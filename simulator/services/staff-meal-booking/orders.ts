/*
 * Holds the stored form of a staff meal order, its rules of time and money, the views sent to the
 * app and the sample orders. State changes with time are not scheduled: applyTimeouts compares
 * stored moments with the clock and changes the order it is given, so it has to run before a state
 * is trusted. The views, rowOf, detailOf and refundOf, work out amounts through amountOf, so they
 * agree with each other.
 */
import type { Dish } from '@/apps/staff-meal-booking/booking'
import type { ListedOrder, Order, Refund } from '@/apps/staff-meal-booking/orders'
import { daysFromNow, dayText, inTurn, momentText, readMoment } from '../../framework'

export interface StoredOrder {
  orderId: string
  userId: number
  trainNumber: string
  orderStatus: string
  createTime: string
  /** A day, without time. */
  deliveryTime: string
  /**
   * For one portion, the same for all dishes of the order.
   */
  price: number
  dishes: { dish: Dish; quantity: number }[]
  payChannel?: string
  payFinishTime?: string
  /**
   * No `updatedAt` means that the refund is still pending and will be paid by applyTimeouts.
   * Sample refunds have one, so they stay in their state.
   */
  refund?: { appliedAt: string; updatedAt?: string; parts?: number[]; failed?: boolean }
}

const MINUTE = 60_000
/**
 * Both states count as unpaid: such an order can be paid or cancelled, and it times out.
 */
export const isWaiting = ({ orderStatus }: StoredOrder): boolean => ['WAIT_PAY', 'CREATED'].includes(orderStatus)
const elapsedSince = (moment: string) => Date.now() - readMoment(moment)!.getTime()

/** Applies timed changes: an unpaid order is closed after twenty minutes, a refund requested here is paid after one. */
export function applyTimeouts(order: StoredOrder): StoredOrder {
  // Strictly more than twenty minutes. The state is overwritten, so closing happens once and is
  // final for later reads.
  if (isWaiting(order) && elapsedSince(order.createTime) > 20 * MINUTE) order.orderStatus = 'CLOSED'
  const { refund } = order
  // Withdrawing a request sets the state back to PAID but keeps the record, so the state has to be
  // tested as well as the record.
  if (order.orderStatus === 'REFUNDING' && refund && !refund.updatedAt && elapsedSince(refund.appliedAt) > MINUTE) {
    order.orderStatus = 'REFUNDED'
    refund.updatedAt = momentText()
  }
  return order
}

/** Refunds can be requested until 15:00 on the day before. */
export function isRefundable({ deliveryTime }: StoredOrder): boolean {
  // For a meal on 2024-05-17 this starts at 15:00 that day and moves back to 15:00 on the 16th. On
  // the first of a month, setDate(0) gives the last day of the month before.
  const end = readMoment(`${deliveryTime} 15:00`)!
  end.setDate(end.getDate() - 1)
  // At 15:00 exactly it is already too late.
  return new Date() < end
}

/**
 * Portions times price, rounded to cents so that no binary fraction is left over: 2 portions at
 * 12.5 give 25.
 */
export const amountOf = ({ dishes, price }: Pick<StoredOrder, 'dishes' | 'price'>): number =>
  Math.round(dishes.reduce((sum, { quantity }) => sum + quantity, 0) * price * 100) / 100

export const rowOf = (order: StoredOrder): ListedOrder => ({
  orderId: order.orderId,
  trainNumber: order.trainNumber,
  orderStatus: order.orderStatus,
  deliveryTime: order.deliveryTime,
  orderAmount: amountOf(order),
  goodsDetailList: order.dishes.map(({ dish, quantity }) => ({ itemName: dish.name, itemQuantity: quantity, itemPrice: order.price }))
})

export const detailOf = (order: StoredOrder): Order => ({
  orderId: order.orderId,
  orderStatus: order.orderStatus,
  createTime: order.createTime,
  payFinishTime: order.payFinishTime ?? null,
  payChannel: order.payChannel ?? null,
  deliveryTime: order.deliveryTime,
  totalPrice: amountOf(order),
  realPay: amountOf(order),
  itemList: order.dishes.map(({ dish, quantity }) => ({ imageUrl: dish.imgUrl, itemName: dish.name, itemQuantity: quantity, itemprice: order.price }))
})

/**
 * A pending refund has no update yet, so the time of the request stands in for it, and the list of
 * parts is empty. A failed refund is reported as such whatever the state of the order.
 */
export const refundOf = (order: StoredOrder, { appliedAt, updatedAt = appliedAt, parts = [], failed }: NonNullable<StoredOrder['refund']>): Refund => ({
  commonOrder: {
    orderId: order.orderId,
    orderStatus: order.orderStatus,
    orderAmount: amountOf(order),
    refundApplyTime: appliedAt,
    updateTime: updatedAt,
    refundStatus: failed ? 'REFUNDED_FAIL' : order.orderStatus
  },
  recordOrderRefundList: parts.map(refundAmout => ({ refundAmout }))
})

/** `age` in minutes, `delivery` in days from today. */
const recent: [orderStatus: string, age: number, delivery: number][] = [
  ['WAIT_PAY', 3, 2],
  ['CREATED', 12, 1],
  ['PAID', 55, 3],
  ['PAID', 26 * 60, 0],
  ['REFUNDING', 27 * 60, 4],
  ['REFUND_AUDIT', 30 * 60, 5],
  ['REFUNDED', 50 * 60, 2],
  ['REFUNDED_FAIL', 52 * 60, 1],
  ['CLOSED', 75 * 60, -1],
  ['CANCELED', 77 * 60, -1]
]
const older = ['COMPLETED', 'DELIVERED', 'COMPLETED', 'REFUNDED', 'COMPLETED', 'CANCELED']
const trains = ['G1025', 'G1031', 'D2205', 'G0011', 'G1543']

/** One user's orders, newest first: one in each state, then those of the last weeks. */
export const sampleOrders = (userId: number, dishes: Dish[], count = 45): StoredOrder[] => Array.from({ length: count }, (_, index) => {
  // Past the ten fixed entries, each order is 16 hours older than the one before, and its meal is
  // two thirds of a day earlier, so the two stay in step. Index 10 was created 160 hours ago, with
  // its meal five days ago: 1 - floor(20 / 3) = -5.
  const [orderStatus, age, delivery] = recent[index] ?? [inTurn(older, index), index * 16 * 60, 1 - Math.floor(index * 2 / 3)]
  // The two unpaid samples are 3 and 12 minutes old, so they are still open at first and close if
  // the simulator runs on long enough.
  const created = Date.now() - age * MINUTE
  const at = (minutes: number) => momentText(new Date(created + minutes * MINUTE))
  // Lists the states without a payment; refund states count as paid, because the money had come in
  // before.
  const isPaid = !['WAIT_PAY', 'CREATED', 'CLOSED', 'CANCELED'].includes(orderStatus)
  return {
    orderId: `YG${momentText(new Date(created)).replace(/\D/g, '').slice(0, 12)}${String(index + 1).padStart(4, '0')}`,
    userId,
    trainNumber: inTurn(trains, index),
    orderStatus,
    createTime: at(0),
    deliveryTime: dayText(daysFromNow(delivery)),
    price: 15,
    dishes: [{ dish: inTurn(dishes, index), quantity: 1 + index % 2 }, ...(index % 3 ? [] : [{ dish: inTurn(dishes, index + 3), quantity: 1 }])],
    ...(isPaid && { payChannel: inTurn(['WECHAT', 'ALIPAY', 'UNPAY'], index), payFinishTime: at(1) }),
    ...(orderStatus.startsWith('REFUND') && {
      refund: { appliedAt: at(20), updatedAt: at(45), parts: index % 2 ? [] : [15, 15], failed: orderStatus === 'REFUNDED_FAIL' }
    })
  }
})
