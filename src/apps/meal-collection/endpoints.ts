/*
 * Declares the requests of the meal collection app, from signing in and boarding to the menu,
 * orders and payment. Each entry types the fields sent and the reply, and app.ts turns them all
 * into the functions of `$http`. The boarding types come from boarding.ts, so a change to the
 * record there also changes what these requests accept.
 */
import { get, post } from '@/api/endpoints'
import type { Paging } from '@/composables/usePagedList'
import type { SignedIn, UserInfo } from '@/utils/user'
import type { BoardingRecord, CateringRoute, Position } from './boarding'
import type { Material } from './menu'
import type { ListedOrder, NewOrder, Order } from './orders'
import type { PaymentNotice } from './payment'

/**
 * The end of the list is told by `lastPage`, as there is no total.
 */
type OrderPage = { orderList?: ListedOrder[]; lastPage?: boolean }
/** The run on which the train master has boarded. */
type Run = Pick<BoardingRecord, 'routingNo' | 'routingDate' | 'transportTrainNo'>
/**
 * `positionKey` is added by the caller, because the boarding record declares `positionId` instead.
 */
export type Leaving = Run & { bottomNo?: string; positionKey?: string }

/**
 * `getRoleListByUserId` takes the bare user id, which belongs in the placeholder of its path,
 * while the others with input take an object. Both ids in the reply of `createOrder` are optional,
 * so check them before use.
 */
export const endpoints = {
  getInfo: post<void, SignedIn>('/usercenter/kelpie/getInfoByJson', { token: true, fields: { appPath: 'kelpieApp' } }),

  getBottomList: post<UserInfo | null, string[]>('/orderingfood/erpRouting/getBottoms'),
  getRoleListByUserId: get<UserInfo['userId'], Position[]>('/orderingfood/kinddeePos/getTrainmanPosition/{userId}'),
  getTrainInfoByBottomNo: post<{ bottomNo: string }, CateringRoute>('/orderingfood/kinddeePos/getBoardedRouteBybottomNo'),
  trainMasterBoarding: post<BoardingRecord & { positionKey?: string }>('/orderingfood/kinddeePos/trainMasterBoarding'),
  trainMasterExitBoarding: post<Leaving>('/orderingfood/kinddeePos/trainMasterExitBoarding'),
  getTrainMasterInfo: post<Run, { trainMasterName?: string }[]>('/orderingfood/kinddeePos/getTrainMasterBoarding'),

  getMenuList: post<{ routingDate?: string; routingTrain?: string; bottomNo?: string }, { list?: Material[] }>('/orderingfood/materialinfo/list'),
  getAreaList: post<Record<string, never>, { key: string; value: string }[]>('/orderingfood/ordererp/vipArea'),

  getHistoryOrderList: post<Paging, OrderPage>('/orderingfood/ordererp/getOrderListByTrainMaster'),
  orderDetail: post<{ orderId: string }, Order>('/orderingfood/ordererp/getOrderInfo'),
  createOrder: post<NewOrder, { orderId?: string; paymentId?: string }>('/orderingfood/ordererp/createOrderForTrainMaster'),
  payOrder: post<PaymentNotice>('/orderingfood/posOrderErpController/paySyncNotify')
}
