import { get, post } from '@/api/endpoints'
import type { SignedIn } from '@/utils/user'
import type { MallOrder, OrderDetail } from './orders'

export interface OrderQuery {
  /** 0 today, 1 this week, 2 this month, 3 the last two months. */
  queryTimeType: number
  verificationFlag: boolean
  /** Null for any. */
  orderStatus: string | null
  pageNum: number
  pageSize: number
}

export const endpoints = {
  getUserInfo: get<void, SignedIn>('/railway-media-inspect/getInfo', { loading: true }),
  getTodoList: post<OrderQuery, { list?: MallOrder[]; totalPage?: number }>('/mall-portal/order/verify/list'),
  orderHX: post<{ orderId: string; verificationCode: string }>('/mall-portal/order/verify/verifyCode'),
  getDetail: get<string, OrderDetail>(orderId => `/mall-portal/order/verify/detail/${encodeURIComponent(orderId)}`)
}
