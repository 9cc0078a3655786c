import { endpointFunctions } from '@/api/endpoints'
import { depotClient, depotLaunch } from '@/frame/depot'
import type { RunnableMiniApp } from '@/frame/start'
import { toCome } from '@/frame/toCome'
import { userLoader } from '@/utils/user'
import { endpoints } from './endpoints'
import { readBoardingLaunch } from './boarding'

export { $confirm, $httpCache, $store, $toast } from '@/frame/depot'
export { $getPermission, $getUserInfo } from '@/utils/user'
export { $getTrainInfo } from './boarding'

export const client = depotClient({
  deviceHeaders: true,
  lines: { token: 'get-token', base: 'request host', call: 'request config' }
})
export const $http = endpointFunctions(client, endpoints)
export const $setUserInfo = userLoader($http.getInfo)

export default {
  name: 'meal-collection',
  launch: depotLaunch({ read: readBoardingLaunch }),
  pages: [
    { path: '/pages/home/index', bar: false, load: toCome },
    { path: '/pages/home/enterTrainInfo', title: '登乘', load: toCome },
    { path: '/pages/vip/index', bar: false, load: toCome },
    { path: '/pages/vip/confirmPage', title: 'VIP领用', load: toCome },
    { path: '/pages/order/detail', title: '订单详情', load: toCome },
    { path: '/pages/give/index', bar: false, load: toCome },
    { path: '/pages/give/confirmPage', title: '赠餐', load: toCome }
  ]
} satisfies RunnableMiniApp
