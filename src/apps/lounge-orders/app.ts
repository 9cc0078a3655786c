import { endpointFunctions } from '@/api/endpoints'
import { launchKeeping } from '@/frame/launch'
import { loungeClient } from '@/frame/lounge'
import type { RunnableMiniApp } from '@/frame/start'
import { toCome } from '@/frame/toCome'
import { endpoints } from './endpoints'

export { $showModal, $storage, $time } from '@/frame/lounge'
export { hasPermissions, keepPermissions } from '@/utils/rights'

export const client = loungeClient({ cookies: true })
export const $http = endpointFunctions(client, endpoints)

export default {
  name: 'lounge-orders',
  launch: launchKeeping({ fields: ['token', 'vipRoomId', 'environment'] }),
  pages: [
    { path: '/pages/order/orderList', title: '订单列表', load: toCome },
    { path: '/pages/order/orderDetail', title: '订单详情', load: toCome },
    { path: '/pages/order/finishInfo', title: '完善资料', load: toCome },
    { path: '/pages/mine/mine', title: '我的信息', load: toCome },
    { path: '/pages/mine/changePwd', title: '密码修改', load: toCome }
  ]
} satisfies RunnableMiniApp
