import { endpointFunctions } from '@/api/endpoints'
import { loungeClient } from '@/families/lounge'
import { launchKeeping } from '@/frame/launch'
import type { RunnableMiniApp } from '@/frame/start'
import { centreRights, permissionCheck } from '@/utils/permissions'
import { endpoints } from './endpoints'
import { keepUser } from './user'

export const client = loungeClient()
export const $http = endpointFunctions(client, endpoints)
export const { requirePermission, hasPermission, fetchMissing } = permissionCheck({ fetch: centreRights($http.getInfo, keepUser), showLoadingAfter: 3000 })

export default {
  name: 'train-service',
  launch: launchKeeping(),
  onShow: fetchMissing,
  pages: [
    { path: '/pages/trainAdmin', title: '登乘', load: () => import('./pages/Home.vue') },
    { path: '/pages/editEmbarkation/index', title: '登乘', load: () => import('./pages/Boarding.vue') },
    { path: '/pages/orderList', title: '所有服务订单', pullDown: true, load: () => import('./pages/AllOrders.vue') },
    { path: '/pages/order/list', title: '所有订单', pullDown: true, load: () => import('./pages/Orders.vue') },
    { path: '/pages/order/detail', title: '订单详情', load: () => import('./pages/OrderDetail.vue') }
  ]
} satisfies RunnableMiniApp
