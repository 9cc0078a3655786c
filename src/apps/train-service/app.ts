import { endpointFunctions } from '@/api/endpoints'
import { launchKeeping } from '@/frame/launch'
import { loungeClient } from '@/frame/lounge'
import type { RunnableMiniApp } from '@/frame/start'
import { toCome } from '@/frame/toCome'
import { centreRights, permissionCheck } from '@/utils/rights'
import { endpoints } from './endpoints'

export { $showModal, $storage, $time } from '@/frame/lounge'
/** Screens hand it to `$checkPermission`. */
export const $debug = false

export const client = loungeClient()
export const $http = endpointFunctions(client, endpoints)
export const { $checkPermission, hasPermission, fetchMissing } = permissionCheck({ fetch: centreRights($http.getInfo), patience: 3000 })

export default {
  name: 'train-service',
  launch: launchKeeping(),
  onShow: fetchMissing,
  pages: [
    { path: '/pages/trainAdmin', title: '登乘', load: toCome },
    { path: '/pages/editEmbarkation/index', title: '登乘', load: toCome },
    { path: '/pages/orderList', title: '所有服务订单', pullDown: true, load: toCome },
    { path: '/pages/order/list', title: '所有订单', pullDown: true, load: toCome },
    { path: '/pages/order/detail', title: '订单详情', load: toCome }
  ]
} satisfies RunnableMiniApp
