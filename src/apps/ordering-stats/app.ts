/*
 * Assembles the mini-app for ordering statistics: its client, its request functions, the check of
 * the user's right and the table of pages. The parts build on each other in this order: `client`
 * is needed for `$http`, `$http` for the permission check, and the check for the `allowed` that
 * most pages carry. The frame receives the default export, while pages can import `$http`, `$time`
 * and the permission helpers from here.
 */
import { endpointFunctions } from '@/api/endpoints'
import { onSecondGateway, unquotingBase } from '@/api/environments'
import { screenWith } from '@/components/screen'
import { loungeClient } from '@/families/lounge'
import { launchKeeping } from '@/frame/launch'
import type { RunnableMiniApp } from '@/frame/start'
import { lockOrientation } from '@/platform/phone'
import { centreRights, keptPermissions, permissionCheck } from '@/utils/permissions'
import { endpoints } from './endpoints'
import type { DishBlockName } from './pages/dishes/DishReport.vue'
import { RIGHT } from './pages/dashboard/entries'
import type { MemberReportName } from './pages/members/reports'

export { $time } from '@/families/lounge'
export { hasPermissions, keepPermissions } from '@/utils/permissions'

/**
 * The base wraps the second gateway so that an environment stored with quotes around it is still
 * understood: `"test"` leads to the test address. The failure text replaces the lounge family's
 * own and is shown for error statuses as well as for broken connections.
 */
export const client = loungeClient({
  base: unquotingBase(onSecondGateway),
  failureText: '网络似乎开小差了呢,请稍后重试！'
})
export const $http = endpointFunctions(client, endpoints)

/* Several reports share a screen and differ only in its settings. */

const memberReport = (name: MemberReportName) => screenWith({ name }, () => import('./pages/members/MemberReport.vue'))
/**
 * Without an argument, `only` is undefined, which is how the page 点餐数据 uses the report; the other
 * pages name a single block.
 */
const dishReport = (only?: DishBlockName) => screenWith({ only }, () => import('./pages/dishes/DishReport.vue'))

/**
 * `$http.getUserInfo` is handed over as a function, not called, so building this table of pages
 * sends no request.
 */
const { withRight } = permissionCheck({ fetch: centreRights($http.getUserInfo), kept: keptPermissions })
/**
 * One check shared by the pages below. A page takes part only by listing `allowed`, so a new page
 * that needs the right has to name it.
 */
const allowed = withRight(RIGHT)

/**
 * The calls of `memberReport` and `dishReport` run as soon as this table is built, but their
 * imports sit in arrow functions. Calling them here only fixes the settings of the screen. Several
 * paths lead to the same component, so a change to `MemberReport.vue` or `DishReport.vue` affects
 * all pages that load it.
 */
export default {
  name: 'ordering-stats',
  launch: launchKeeping({ fields: ['token', 'vipRoomId', 'environment'], then: () => lockOrientation() }),
  pages: [
    { path: '/pages/statement/index', title: '高铁点餐数据概览', load: () => import('./pages/dashboard/Dashboard.vue') },
    { path: '/pages/statement/business_analysis/business_analysis', title: '经营分析', allowed, load: () => import('./pages/BusinessAnalysis.vue') },
    { path: '/pages/statement/customer_analysis/customer_analysis', title: '顾客分析', allowed, load: () => import('./pages/customers/CustomerAnalysis.vue') },
    { path: '/pages/statement/month_bill/month_bill', title: '月账单', allowed, load: () => import('./pages/MonthBill.vue') },
    { path: '/pages/statement/business_contrast/business_contrast', title: '列车营业额对比', load: () => import('./pages/contrast/RouteContrast.vue') },
    { path: '/pages/statement/vip_data/vip_data', title: '会员数据', allowed, load: memberReport('all') },
    { path: '/pages/statement/order_food_data/order_food_data', title: '点餐数据', allowed, load: dishReport() },
    { path: '/pages/statement/member_flow/member_flow', title: '点餐客流', allowed, load: memberReport('passengers') },
    { path: '/pages/statement/repeat_order/repeat_order', title: '重复下单', allowed, load: memberReport('returning') },
    { path: '/pages/statement/customer_amount/customer_amount', title: '旅客总数', allowed, load: () => import('./pages/customers/CustomerAmount.vue') },
    { path: '/pages/statement/order_contrast/order_contrast', title: '下单对比', allowed, load: memberReport('orders') },
    { path: '/pages/statement/new_customer/new_customer', title: '新增用户', allowed, load: memberReport('newcomers') },
    { path: '/pages/statement/hotsale_foods/hotsale_foods', title: '热销菜品', allowed, load: dishReport('hot') },
    { path: '/pages/statement/unsalable_foods/unsalable_foods', title: '滞销菜品', allowed, load: dishReport('unsalable') },
    { path: '/pages/statement/order_qrcode_ratio/order_qrcode_ratio', title: '渠道比例', allowed, load: dishReport('channels') },
    { path: '/pages/statement/components/dataInfo', title: '经营数据', load: () => import('./pages/contrast/RouteDetail.vue') }
  ]
} satisfies RunnableMiniApp
