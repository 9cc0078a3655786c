/*
 * Types the requests of the meal service, in two groups that app.ts turns into `$http` and
 * `payApi`. The first type argument is what is sent, the second the data of the reply; `void`
 * means that nothing is sent. The payment endpoints come in pairs: one creates a payment, the
 * other reports it as paid.
 */
import { get, post } from '@/api/endpoints'
import type { SignedIn } from '@/utils/user'
import type { Dish, NewOrder, StaffTerms } from './booking'
import type { ListedOrder, Order, Refund } from './orders'

/**
 * An object with the field `orderId`, which is sent as the body, not the bare id.
 */
type OrderId = Pick<Order, 'orderId'>
type OwnOrder = OrderId & UserId
/**
 * The id is optional, so the compiler doesn't notice a request that is sent without it.
 */
interface UserId {
  userId?: number | string
}

export const endpoints = {
  getUserInfo: get<void, SignedIn>('/usercenter/kelpie/getInfo', { token: true, fields: { appPath: 'staff-food' } }),
  getOnlineMsg: post<void, { title?: string | null; content?: string | null }>('/staff-food/msgpush/getOnlineMsg'),

  getTrainList: post<{ bookDate: string; trainNo: string }, string[]>('/staff-food/order/getTrainList'),
  queryUserStaffLevel: post<UserId, StaffTerms>('/staff-food/order/queryUserStaffLevel'),
  getMenuList: post<{ bookDate: string; trainNo: string }, Dish[]>('/staff-food/order/getMenuList'),
  createOrder: post<NewOrder, OrderId>('/staff-food/order/create'),

  getOrderList: post<UserId & { pageNo: number; pageSize: number; orderStatus: string }, { orderList?: ListedOrder[] }>('/staff-food/order/myOrderList'),
  detail: post<OrderId, Order>('/staff-food/order/detail'),
  cancelOrder: post<OrderId>('/staff-food/order/cancel'),
  refund: post<OwnOrder & { refundReason: string }>('/staff-food/order/applyRefund'),
  cancelRefund: post<OwnOrder>('/staff-food/order/undoApplyRefund'),
  refundDetail: post<OwnOrder, Refund>('/staff-food/order/refundDetail')
}

export interface Payment {
  /** Passed on to the payment provider unchanged. */
  data: unknown
  /**
   * Sent back to report the payment. It also identifies the payment in the stored list of
   * unreported ones.
   */
  paymentId: string
}
/** Silent, because failures don't concern the user. With a short timeout, because the list of orders waits for it. */
const report = { form: true, silent: true, timeout: 10_000 }

/**
 * The functions for both providers must keep the same types, because payment.ts picks one by the
 * channel and calls it the same way. Only the reports are silent: if a payment can't be created,
 * the user has to be told.
 */
export const paymentEndpoints = {
  createPaymentForWx: post<OrderId, Payment>('/staff-food/payment/createPaymentForWx'),
  payReturnForWx: post<Pick<Payment, 'paymentId'>>('/staff-food/payment/payReturnForWx', report),
  createPaymentForAl: post<OrderId, Payment>('/staff-food/payment/createPaymentForAl'),
  payReturnForAl: post<Pick<Payment, 'paymentId'>>('/staff-food/payment/payReturnForAl', report)
}
