import { post } from '@/api/endpoints'
import { isTest } from '@/api/environments'
import type { SignedIn } from '@/utils/user'
import type { DispatchOrder, DispatchOrderDetail, OrderId, OrderStatus } from './orders'
import type { RiderInfo } from './rider'

/** Unlike the dispatch service, the user centre needs the gateway's prefix. The test back end has none. */
const userCentre = () => (isTest() ? '' : '/Norvelapp') + '/usercenter/kelpie'

/** Whether the rider receives new orders. */
export interface Receiving {
  orderReceivingState: 'on' | 'off'
}

/** Silent, because the screens show their own text for every failure. */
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
  /** These two expect the orders' ids, although the field is named after the delivery numbers. */
  dispatchOrderList: dispatch<{ deliveryOrderNo: OrderId[] }>('dispatchingBegin'),
  completeOrderList: dispatch<{ deliveryOrderNo: OrderId[] }>('dispatchingFinish')
}
