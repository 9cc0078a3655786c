import { hasNoAnswer } from '@/api/failure'
import { time } from '@/common/utils/dates'
import { UserError } from '@/common/utils/messages'
import { dialog } from '@/platform/feedback'
import { renewPages } from '@/platform/pages'
import { $getUserInfo, $http, ordering } from './app'
import { forgetCart } from './cart'
import type { Handout } from './handouts'
import type { NewOrder } from './orders'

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

/** Pays an order. If that fails, throws `failed` followed by the service's reason. */
export async function pay({ userId, userName, orderId, paymentId, routeDate, routes }: Payment, failed = '支付失败'): Promise<void> {
  const otherwise = `${failed}，可以在订单详情页重新支付。`
  const lost = '没有收到支付结果'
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
    }), { refused: otherwise, status: lost, broken: lost })
  } catch (error) {
    if (!(error instanceof UserError)) throw error
    throw new UserError(`${failed}，失败原因：${error.message || otherwise}`, { cause: error })
  }
}

/** Creates an order, empties the cart, and pays the order. `created` receives its id, even if the payment fails. */
export async function orderAndPay(handout: Handout, order: NewOrder, created: (orderId: string) => void): Promise<void> {
  const [failed, lost] = ['订单创建失败', '没有收到下单结果']
  const { orderId, paymentId } = await ordering.dataOf($http.createOrder(order), { refused: failed, status: lost, broken: lost }) ?? {}
  if (!orderId || !paymentId) throw new UserError(failed)
  forgetCart(handout)
  // The list of orders shows it even if its payment fails.
  renewPages()
  created(orderId)
  const { userId, userName } = $getUserInfo()!
  const { routeDate, routes } = order
  await pay({ userId, userName, orderId, paymentId, routeDate, routes }, '订单创建成功，支付失败').catch(error => {
    // Without the cause, a lost answer isn't taken for one about the order. The next order needs no question.
    throw error instanceof UserError ? new UserError(error.message + (hasNoAnswer(error) ? '，可能已经支付' : '')) : error
  })
}

/** Shows a failed order in a dialog that the user must close. */
export const tellFailure = (content: string) => dialog({ icon: 'fail', content, confirmText: '知道了', showCancel: false })
/** The back key doesn't close it, because the page below could order or pay a second time. */
export const tellSuccess = (content: string, confirmText: string) => dialog({ icon: 'success', content, confirmText, showCancel: false, firm: true })
