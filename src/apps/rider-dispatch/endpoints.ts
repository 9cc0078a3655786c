import { post } from '@/api/endpoints'
import { isTest } from '@/api/environments'
import type { SignedIn } from '@/utils/user'
import type { DispatchOrder, DispatchOrderDetail, OrderId, OrderStatus } from './orders'
import type { RiderInfo } from './rider'

/** The dispatch service stands beside the gateway's prefix, the user centre behind it; the test back end has no prefix. */
const userCentre = () => (isTest() ? '' : '/Norvelapp') + '/usercenter/kelpie'

/** Whether new orders come to the rider. */
export interface Receiving {
  orderReceivingState: 'on' | 'off'
}

/** The screens word every failure of the dispatch service themselves. */
const dispatch = <In = void, Data = unknown>(name: string) => post<In, Data>(`/railway-work-assign/appOrder/${name}`, { silent: true })

export const endpoints = {
  getInfo: post<void, SignedIn>(() => `${userCentre()}/getInfoByJson`, { token: true, fields: { appPath: 'kelpieApp' } }),

  getRiderInfo: dispatch<void, RiderInfo>('riderInfo'),
  signIn: dispatch('signIn'),
  queryReceiveStage: dispatch<void, Receiving>('queryOrderReceivingState'),
  changeReceiveStage: dispatch<Receiving>('changeOrderReceivingState'),

  getOrderList: dispatch<{ orderStatus: OrderStatus }, DispatchOrder[]>('realtime'),
  getOrderDetail: dispatch<{ id?: OrderId }, DispatchOrderDetail>('querydetail'),
  receiveOrderList: dispatch<{ ids: OrderId[] }>('receivingOrder'),
  /** These two take the orders' ids under the name of their delivery numbers. */
  dispatchOrderList: dispatch<{ deliveryOrderNo: OrderId[] }>('dispatchingBegin'),
  completeOrderList: dispatch<{ deliveryOrderNo: OrderId[] }>('dispatchingFinish')
}
