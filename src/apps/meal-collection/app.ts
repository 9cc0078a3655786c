/*
 * Assembles the meal collection app: it creates the client, binds the endpoints to it, and exports
 * the launch settings and the pages. Free meals and VIP meals run through the same two components,
 * which receive their `Handout` here. Modules such as cart.ts take the device cache and the
 * boarding record from these exports.
 */
import { endpointFunctions } from '@/api/endpoints'
import { replyReader } from '@/api/reply'
import { screenWith } from '@/components/screen'
import { depotClient, depotLaunch } from '@/families/depot'
import type { RunnableMiniApp } from '@/frame/start'
import { userLoader } from '@/utils/user'
import { readBoardingLaunch } from './boarding'
import { endpoints } from './endpoints'
import { cartKeys, giving, vipCollection, type Handout } from './handouts'

export { $httpCache, $toast } from '@/families/depot'
export { $getUserInfo } from '@/utils/user'
export { $getTrainInfo } from './boarding'

export const client = depotClient({
  deviceHeaders: true,
  lines: { token: 'get-token', base: 'request host', call: 'request config' }
})
/**
 * Must follow `client` and precede `$setUserInfo`, since each is built from the one before as the
 * module loads.
 */
export const $http = endpointFunctions(client, endpoints)
export const $setUserInfo = userLoader($http.getInfo)

/** Orders and payments confirm a success by `success` and by `returnCode`, which is a text. */
export const ordering = replyReader(({ success, returnCode }) => success === true && returnCode === '200')

/** VIP meals and free meals share their screens. */
const menu = (handout: Handout) => screenWith({ handout }, () => import('./pages/Menu.vue'))
/**
 * Its paths below must equal the `confirmPage` of each handout.
 */
const confirmation = (handout: Handout) => screenWith({ handout }, () => import('./pages/Confirmation.vue'))

/**
 * `keptForUser` comes to four keys: VIPShoppingCart, VIPTrainInfo, GiveShoppingCart and
 * GiveTrainInfo. A further handout must be added to that array too, or its cart keys are left out.
 */
export default {
  name: 'meal-collection',
  launch: depotLaunch({ read: readBoardingLaunch, keptForUser: [vipCollection, giving].flatMap(handout => Object.values(cartKeys(handout))) }),
  pages: [
    { path: '/pages/home/index', title: '列表', pullDown: true, load: () => import('./pages/Home.vue') },
    { path: '/pages/home/enterTrainInfo', title: '登乘', load: () => import('./pages/Boarding.vue') },
    { path: '/pages/vip/index', title: vipCollection.title, load: menu(vipCollection) },
    { path: '/pages/vip/confirmPage', title: vipCollection.title, load: confirmation(vipCollection) },
    { path: '/pages/order/detail', title: '订单详情', load: () => import('./pages/OrderDetail.vue') },
    { path: '/pages/give/index', title: giving.title, load: menu(giving) },
    { path: '/pages/give/confirmPage', title: giving.title, load: confirmation(giving) }
  ]
} satisfies RunnableMiniApp
