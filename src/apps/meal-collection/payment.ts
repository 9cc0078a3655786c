import { time } from '@/common/utils/dates'
import { UserError } from '@/common/utils/messages'
import { dialog } from '@/platform/feedback'
import { $http, orderList, ordering } from './app'
import { isOrderOf, isUnpaid, type NewOrder } from './orders'

/** Tells the service that an order is paid. */
export interface PaymentNotice {
  channel: string
  operateType: string
  dcid: unknown
  user: unknown
  /** The payment service expects the user's id here. */
  password: unknown
  orderId: string
  /** The payment that was created with the order. Missing if the order is paid later. */
  payordernum?: string
  tradeTime: string
  startdate?: string | null
  train?: string | null
}

interface Payment {
  userId: unknown
  userName: unknown
  orderId: string
  paymentId?: string
  /** The day and the number of the caterer's route. */
  routeDate?: string | null
  routes?: string | null
}

/** Pays an order. If that fails, throws `failed` followed by the service's reason, or by `otherwise` if there is none. */
export async function pay({ userId, userName, orderId, paymentId, routeDate, routes }: Payment, failed: string, otherwise: string): Promise<void> {
  try {
    await ordering.dataOf($http.payOrder({
      channel: '10',
      operateType: 'PLACE',
      dcid: userId,
      user: userName,
      password: userId,
      orderId,
      payordernum: paymentId,
      tradeTime: time.getCurrentDateTime(),
      startdate: routeDate,
      train: routes
    }), { refused: otherwise, broken: '没有收到支付结果' })
  } catch (error) {
    if (!(error instanceof UserError)) throw error
    throw new UserError(`${failed}，失败原因：${error.message || otherwise}`, { cause: error })
  }
}

/** Whether an order is paid, for payments without an answer. */
export async function isPaid(orderId: string): Promise<boolean> {
  const order = await ordering.dataOf($http.orderDetail({ orderId }))
  return order !== undefined && !isUnpaid(order)
}

/** Finds the order that was created although the answer was lost. It still has to be paid. */
export async function findCreated(sent: NewOrder): Promise<string | undefined> {
  const found = await orderList.dataOf($http.getHistoryOrderList({ pageNum: 1, pageSize: 20 }))
  const unpaid = (found?.orderList ?? []).filter(isUnpaid)
  const orders = await Promise.all(unpaid.map(({ orderId }) => ordering.dataOf($http.orderDetail({ orderId }))))
  return orders.find(order => order && isOrderOf(sent, order))?.orderId
}

/** Shows a failed order in a dialog that the user must close. */
export const tellFailure = (content: string) => dialog({ icon: 'fail', content, confirmText: '知道了', showCancel: false })
/** The back key doesn't close it, because the page below could order or pay a second time. */
export const tellSuccess = (content: string, confirmText: string) => dialog({ icon: 'success', content, confirmText, showCancel: false, firm: true })
