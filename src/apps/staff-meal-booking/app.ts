/*
 * Sets up the requests of the mini-app and describes its pages. Orders and payments use separate
 * sets of endpoint functions, but share one client. Their replies need different readers, because
 * a reader decides by the codes in the reply whether a request has succeeded.
 */
import { endpointFunctions } from '@/api/endpoints'
import { dataOf, replyReader } from '@/api/reply'
import { mediaClient } from '@/families/media'
import { launchKeeping } from '@/frame/launch'
import type { RunnableMiniApp } from '@/frame/start'
import { signedInUser } from '@/utils/user'
import { endpoints, paymentEndpoints } from './endpoints'

export { $show, $storage, $time } from '@/families/media'

export const client = mediaClient()
export const $http = endpointFunctions(client, endpoints)
export const payApi = endpointFunctions(client, paymentEndpoints)
/**
 * Read with the general `dataOf`, not with `meals`, since this endpoint doesn't belong to the meal
 * service. A reply without data gives no user instead of an error.
 */
export const user = signedInUser(async () => (await dataOf($http.getUserInfo()))?.user)

/** The meal service confirms a success in three different ways. */
export const meals = replyReader(({ code }) => code === '000000')
/**
 * Either field is enough. `returnCode` may be the number 200 or the text "200", while `code` must
 * be exactly the text "000000".
 */
export const payments = replyReader(({ returnCode, code }) => String(returnCode) === '200' || code === '000000')

/** The storage key of the payments that have not been reported to the service. */
export const PAID_ORDERS = 'paidOrders'

/**
 * Pages are imported only when they are opened. payment.ts reads `payApi` as soon as it is loaded,
 * so importing it from here statically would run it before `payApi` is set.
 */
export default {
  name: 'staff-meal-booking',
  // Unreported payments are reported after the next login, even that of another user.
  launch: launchKeeping({ outlives: [PAID_ORDERS] }),
  pages: [
    { path: '/pages/index', title: '员工点餐', load: () => import('./pages/Home.vue') },
    { path: '/pages/chooseDate', name: 'chooseDate', title: '员工点餐', load: () => import('./pages/ChooseDate.vue') },
    { path: '/pages/chooseTrain', name: 'chooseTrain', title: '员工点餐', load: () => import('./pages/ChooseTrain.vue') },
    { path: '/pages/chooseFood', title: '餐品选择', load: () => import('./pages/ChooseFood.vue') },
    { path: '/pages/list/list', title: '所有订单', pullDown: true, load: () => import('./pages/Orders.vue') },
    { path: '/pages/pay/pay', title: '支付订单', load: () => import('./pages/Payment.vue') },
    { path: '/pages/list/detail', title: '订单详情', load: () => import('./pages/OrderDetail.vue') },
    { path: '/pages/list/refund', title: '退款详情', load: () => import('./pages/RefundProgress.vue') }
  ]
} satisfies RunnableMiniApp
