import { roundFixed } from '@/common/utils/count'
import { time } from '@/common/utils/dates'
import type { State } from '@/components/Tag.vue'

export interface ListedOrder {
  orderId: string
  trainNumber: string
  orderStatus: string
  /** The day of the delivery. */
  deliveryTime: string
  orderAmount: number
  goodsDetailList?: { itemName: string; itemQuantity: number; itemPrice: number }[] | null
}

export interface Order {
  orderId: string
  orderStatus: string
  /** "2024-05-01 08:30:00" */
  createTime: string
  payFinishTime?: string | null
  payChannel?: string | null
  deliveryTime: string
  totalPrice: number
  realPay: number
  itemList?: { imageUrl: string; itemName: string; itemQuantity: number; itemprice: number }[] | null
}

export interface Refund {
  commonOrder: {
    orderId: string
    orderStatus: string
    orderAmount: number
    refundApplyTime?: string | null
    updateTime?: string | null
    refundStatus?: string | null
  }
  recordOrderRefundList?: { refundAmout: number }[] | null
}

/** The only reason for a refund. */
export const REFUND_REASON = 'Quessa员工餐退款'

/* ---- status ---- */

export interface OrderState extends State {
  text: string
  tip: string
  /** What the user can do about it. */
  action?: 'cancel' | 'refund' | 'progress'
  /** Nothing has been paid. */
  unpaid?: boolean
}

const waiting: OrderState = { text: '待付款', tone: 'warn', tip: '请在20分钟内付款，超时自动关闭', action: 'cancel', unpaid: true }
const refunding: OrderState = { text: '退款中', tone: 'accent', tip: '请耐心等待，工作人员正在为您退款', action: 'progress' }

const states: Record<string, OrderState> = {
  WAIT_PAY: waiting,
  CREATED: waiting,
  CLOSED: { text: '已关闭', tip: '订单已关闭，如有需要请重新下单', unpaid: true },
  CANCELED: { text: '已取消', tip: '订单已取消，如有需要请重新下单', unpaid: true },
  PAID: { text: '已订餐', tone: 'good', tip: '请上车后联系餐车销售人员！', action: 'refund' },
  REFUNDING: refunding,
  REFUND_AUDIT: refunding,
  REFUNDED: { text: '已退款', tip: '订单已完成退款，请到原支付账户查看', action: 'progress' }
}

/** Other statuses, such as that of a delivered meal, have no text and no action. */
export const stateOf = ({ orderStatus }: Pick<Order, 'orderStatus'>): Partial<OrderState> => states[orderStatus] ?? {}

/** Seconds after which the service closes an unpaid order. */
const PAYMENT_PERIOD = 20 * 60

/** The seconds that are left to pay an order. */
export const secondsToPay = ({ createTime }: Pick<Order, 'createTime'>, now: number): number =>
  Math.max(0, PAYMENT_PERIOD - (now - time.timeToTimestamp(createTime)) / 1000) || 0

/** "14分28秒" */
export const countdown = (seconds: number): string => {
  const two = (value: number) => String(Math.floor(value)).padStart(2, '0')
  return `${two(seconds / 60)}分${two(seconds % 60)}秒`
}

/** Until 15:00 on the day before the meal. After that, it is being cooked and delivered. */
export function canRefund({ deliveryTime }: Pick<Order, 'deliveryTime'>, now: number): boolean {
  const [year, month, day] = (deliveryTime ?? '').split(/\D/).map(Number)
  return now < new Date(year!, month! - 1, day! - 1, 15).getTime()
}

/* ---- texts ---- */

/** With two decimals. */
export const money = (amount: number | string | null | undefined): string => roundFixed(amount ?? 0, 2)

const channels: Record<string, string> = { WECHAT: '微信支付', ALIPAY: '支付宝支付', UNPAY: '银联支付' }
export const channelOf = ({ payChannel }: Pick<Order, 'payChannel'>): string | undefined => channels[payChannel ?? '']
