/*
 * Describes the calls for listing mall orders, writing one off and reading its details, with the
 * filter that the list takes.
 */
import { get, post } from '@/api/endpoints'
import type { Paging } from '@/composables/usePagedList'
import type { MallOrder, OrderDetail } from './orders'

export interface OrderQuery extends Paging {
  /** 0 today, 1 this week, 2 this month, 3 the last two months. */
  queryTimeType: number
  verificationFlag: boolean
  /** Null for any. */
  orderStatus: string | null
}

/**
 * `getDetail` takes the order id as a plain string, for the `{orderId}` in its path.
 */
export const endpoints = {
  getTodoList: post<OrderQuery, { list?: MallOrder[]; totalPage?: number }>('/mall-portal/order/verify/list'),
  orderHX: post<{ orderId: string; verificationCode: string }>('/mall-portal/order/verify/verifyCode'),
  getDetail: get<string, OrderDetail>('/mall-portal/order/verify/detail/{orderId}')
}
