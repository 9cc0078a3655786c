import { get, post } from '@/api/endpoints'
import type { Paging } from '@/composables/usePagedList'
import type { SignedIn } from '@/utils/user'
import type { OperateType, OrderNumbers, ServiceOrder } from './orders'
import type { Binding, Trains } from './trains'

/** The number of a train set. */
export interface TrainSet {
  bottomNo: string
}
export interface Boarding extends TrainSet {
  /** "FORCE" removes the users who have registered before. */
  boardingType: 'FORCE' | 'JOIN'
}

/** A printed code, current or old. */
export interface PrintedCode {
  pqCode?: string
  gtCode?: string
}
interface CodePlace {
  /** The train set. */
  cdh?: string
}

export const endpoints = {
  // Silent, because the screens show the failure: most of them wait for the permissions.
  getInfo: get<void, SignedIn>('/usercenter/kelpie/getInfo', { token: true, fields: { appPath: 'profitIntegration' }, silent: true }),

  getTrainByPqCode: post<PrintedCode, CodePlace>('/orderingfood/pqcode/getTrainByPqCode'),
  getTrainInfoByGtCode: post<PrintedCode, CodePlace>('/orderingfood/pqcode/getTrainInfoByGtCode'),
  getTrainInfoByPqCode: post<PrintedCode, CodePlace>('/orderingfood/pqcode/getTrainInfoByPqCode'),

  queryBindBottomNo: post<object, Binding>('/profitIntegration/passengerServer/queryBindBottomNo'),
  getBottomNoRunningTrain: post<TrainSet, Trains>('/profitIntegration/passengerServer/getBottomNoRunningTrain'),
  isBottomNoBind: post<TrainSet, { userName: string }[]>('/profitIntegration/passengerServer/isBottomNoBind'),
  purserBindBottomNo: post<Boarding>('/profitIntegration/passengerServer/purserBindBottomNo'),
  trainMemberBoarding: post<Boarding>('/profitIntegration/passengerServer/trainMemberBoarding'),
  purserUnbindBottomNo: post<TrainSet>('/profitIntegration/passengerServer/purserUnbindBottomNo'),
  trainMemberUnboarding: post<TrainSet>('/profitIntegration/passengerServer/trainMemberUnboarding'),

  /** Toggles a service. */
  operatorPassengerService: post<{ serviceType: number }>('/profitIntegration/passengerServer/operatorPassengerService'),

  queryEveryOrderStatusNum: post<TrainSet, OrderNumbers>('/profitIntegration/passengerServer/queryEveryOrderStatusNum'),
  orderList: post<TrainSet & Paging & { orderStatus?: string }, { list?: ServiceOrder[]; total?: number; isLastPage?: boolean }>('/profitIntegration/passengerServer/queryOrders'),
  queryOrderDetail: post<{ orderId: string }, ServiceOrder>('/profitIntegration/passengerServer/queryOrderDetail'),
  operateOrder: post<{ operateType: OperateType; orderId: string }>('/profitIntegration/passengerServer/operateOrder')
}
