import { endpointFunctions } from '@/api/endpoints'
import { supervisionRule } from '@/api/rules'
import { dataOf, rightsOf, supervisionClient } from '@/families/supervision'
import { launchKeeping } from '@/frame/launch'
import { parsedRecords } from '@/frame/parameters'
import type { RunnableMiniApp } from '@/frame/start'
import { toast } from '@/platform/feedback'
import { lockOrientation } from '@/platform/phone'
import { keepPermissions } from '@/utils/permissions'
import { signedInUser } from '@/utils/user'
import { endpoints } from './endpoints'
import { PERMISSIONS } from './permissions'

export { $storage, $time, checkPermi, dataOf } from '@/families/supervision'

export const client = supervisionClient({
  replyRule: supervisionRule,
  brokenText: '网络异常，请稍后再试！',
  timeout: 30_000,
  scheme: 'Bearer '
})
export const $http = endpointFunctions(client, endpoints)
/** The signed-in user, with the input that the next problem starts from. Loads the permission keys, too. */
export const user = signedInUser(async () => {
  const answer = await dataOf($http.getUserInfo())
  keepPermissions(answer?.permissions)
  return answer && { ...answer.user, inspectors: answer.inspectors ?? [], lastInput: answer.lastInputMessage ?? {} }
})
export type Inspector = Awaited<ReturnType<typeof user.needed>>
export const { requirePermission, withRight } = rightsOf(user.load)

const keep = launchKeeping({ fields: ['environment', 'token', 'source'] })

export default {
  name: 'transport-supervision',
  async launch(text) {
    lockOrientation()
    // Tells the service once a minute that the mini-app is open.
    setInterval(() => $http.getDate().catch(() => {}), 60_000)
    try {
      await keep(text)
    } catch {
      toast('系统错误，请重新登录')
    }
  },
  deliver: parsedRecords,
  pages: [
    { path: '/pages/supervision/index', title: '客运监察', pullDown: true, load: () => import('./pages/Home.vue') },
    { path: '/pages/supervision/issue', allowed: withRight(PERMISSIONS.report, PERMISSIONS.pending), load: () => import('./pages/issue/Issue.vue') },
    { path: '/pages/supervision/issueSearch', title: '问题描述', load: () => import('./pages/issue/RiskSearch.vue') },
    { path: '/pages/supervision/inspectorSearch', title: '共检监察人', load: () => import('./pages/issue/ColleagueSearch.vue') },
    { path: '/pages/supervision/list', title: '客运监察', pullDown: true, load: () => import('./pages/orders/Orders.vue') },
    { path: '/pages/supervision/order', title: '工单详情', load: () => import('./pages/order/Order.vue') },
    { path: '/pages/supervision/detail', load: () => import('./pages/order/StepPage.vue') },
    { path: '/pages/supervision/statistic', title: '数据统计', allowed: withRight(PERMISSIONS.statistics), load: () => import('./pages/figures/Statistics.vue') },
    { path: '/pages/supervision/previewImg', bar: false, load: () => import('@/components/pictures/PreviewPage.vue') },
    { path: '/pages/supervision/detail_view', load: () => import('./pages/WebOrder.vue') },
    { path: '/pages/supervision/inspectionTable', title: '检查情况', allowed: withRight(PERMISSIONS.inspections), load: () => import('./pages/figures/InspectionTable.vue') }
  ]
} satisfies RunnableMiniApp
