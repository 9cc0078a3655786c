import { endpointFunctions } from '@/api/endpoints'
import { depotClient } from '@/frame/depot'
import { launchKeeping } from '@/frame/launch'
import type { RunnableMiniApp } from '@/frame/start'
import { asTexts } from '@/router/parameters'
import { depotRights, permissionCheck } from '@/utils/rights'
import { showWorkplace } from '@/utils/stores'
import { endpoints } from './endpoints'

export { $confirm, $httpCache, $store, $toast } from '@/frame/depot'

export const client = depotClient({ lines: { base: 'retquest host', call: 'retquest config' } })
// The screens word every failure themselves.
export const $http = endpointFunctions(client, endpoints, { silent: true })
export const { $checkPermission } = permissionCheck({ fetch: depotRights($http.getInfo, showWorkplace) })

const title = '列车工作统计'

export default {
  name: 'depot-stats',
  // No screen asks for a key, so nobody is kept waiting; the check brings the user's depot and team into the store.
  launch: launchKeeping({ then: () => $checkPermission() }),
  // Record ids go on to the service as texts.
  deliver: asTexts,
  pages: [
    { path: '/pages/home/index', title, load: () => import('./pages/Home.vue') },
    { path: '/pages/schedul/index', title, load: () => import('./pages/Reports.vue') },
    { path: '/pages/schedul/detail', title, load: () => import('./pages/ReportForm.vue') },
    { path: '/pages/schedul/reportDetail', title, load: () => import('./pages/Report.vue') }
  ]
} satisfies RunnableMiniApp
