/*
 * Sets up the dining room app: one client, the endpoint functions bound to it, and the default
 * export with the launch and the table of pages. The order of the constants matters, since `$http`
 * needs `client` and `$setUserInfo` needs `$http`. The launch receives `$setUserInfo` as its
 * follow-up. Page components sit behind dynamic imports, so evaluating this module loads none of
 * them.
 */
import { endpointFunctions } from '@/api/endpoints'
import { diningRoomRule } from '@/api/rules'
import { depotClient, depotLaunch } from '@/families/depot'
import { asTexts } from '@/frame/parameters'
import type { RunnableMiniApp } from '@/frame/start'
import { forgetUser, userLoader } from '@/utils/user'
import { endpoints } from './endpoints'

export { $httpCache } from '@/families/depot'

/**
 * Picture uploads go through this client too: `pictures.ts` hands it to its service together with
 * a `timeout` of its own. A change here can therefore affect uploads as well as the calls of
 * `$http`.
 */
export const client = depotClient({
  replyRule: diningRoomRule,
  timeout: 10_000,
  deviceHeaders: true,
  lines: { call: 'request config' }
})
/**
 * Callers pass the reply of these functions to `dataOf` to get its data.
 */
export const $http = endpointFunctions(client, endpoints)
/**
 * The second argument handles a failed load.
 */
export const $setUserInfo = userLoader($http.getInfo, forgetUser)

/** The storage key of the chosen dining room. */
export const CHOSEN_ROOM = 'selectedRestaurant'

/**
 * Some form pages have no `title` here. `useRecordForm` can set one when the page opens, because
 * only the page parameter `type` tells whether a record is added or edited.
 */
export default {
  name: 'dining-room-office',
  // A stored room counts only if the service lists it for the user.
  launch: depotLaunch({ outlives: [CHOSEN_ROOM], then: $setUserInfo }),
  deliver: asTexts,
  pages: [
    { path: '/pages/home/index', title: '主题餐厅', pullDown: true, load: () => import('./pages/Home.vue') },
    { path: '/pages/myShopList/index', title: '我工作的店家', pullDown: 'list', load: () => import('./pages/shops/Shops.vue') },
    { path: '/pages/myShopList/detail', pullDown: true, load: () => import('./pages/shops/ShopForm.vue') },
    { path: '/pages/goodsType/index', title: '分类管理', pullDown: 'list', load: () => import('./pages/goodsTypes/GoodsTypes.vue') },
    { path: '/pages/goodsType/detail', load: () => import('./pages/goodsTypes/GoodsTypeForm.vue') },
    { path: '/pages/goods/index', title: '商品列表', pullDown: 'list', load: () => import('./pages/goods/GoodsList.vue') },
    { path: '/pages/goods/detail', pullDown: true, load: () => import('./pages/goods/GoodsForm.vue') },
    { path: '/pages/paymentMethod/index', title: '付款方式', pullDown: 'list', load: () => import('./pages/paymentMethods/PaymentMethods.vue') },
    { path: '/pages/paymentMethod/detail', pullDown: true, load: () => import('./pages/paymentMethods/PaymentMethodForm.vue') },
    { path: '/pages/vipCard/index', title: '会员卡管理', pullDown: 'list', load: () => import('./pages/vipCards/VipCards.vue') },
    { path: '/pages/vipCard/detail', load: () => import('./pages/vipCards/VipCardForm.vue') },
    { path: '/pages/dept/index', title: '部门管理', pullDown: 'list', load: () => import('./pages/depts/Depts.vue') },
    { path: '/pages/dept/detail', load: () => import('./pages/depts/DeptForm.vue') },
    { path: '/pages/vip/index', title: '会员管理', pullDown: 'list', load: () => import('./pages/vips/Vips.vue') },
    { path: '/pages/vip/detail', title: '会员信息', pullDown: true, load: () => import('./pages/vips/VipPage.vue') },
    { path: '/pages/vip/edit', title: '修改会员信息', load: () => import('./pages/vips/VipForm.vue') },
    { path: '/pages/vip/bill', title: '余额明细', pullDown: 'list', load: () => import('./pages/vips/Bills.vue') },
    { path: '/pages/barcode/barcode', bar: false, load: () => import('@/components/scan/BarcodePage.vue') }
  ]
} satisfies RunnableMiniApp
