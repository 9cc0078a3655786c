import { endpointFunctions } from '@/api/endpoints'
import { depotClient } from '@/families/depot'
import { showWorkplace } from '@/families/depot/store'
import { launchKeeping } from '@/frame/launch'
import { asTexts } from '@/frame/parameters'
import type { RunnableMiniApp } from '@/frame/start'
import { depotRights, permissionCheck } from '@/utils/permissions'
import { endpoints } from './endpoints'

export { $store } from '@/families/depot'

export const client = depotClient({ lines: { base: 'retquest host', call: 'retquest config' } })
// The screens show their own text for every failure.
export const $http = endpointFunctions(client, endpoints, { silent: true })
const { $checkPermission } = permissionCheck({ fetch: depotRights($http.getInfo, showWorkplace) })

const title = '列车工作统计'

export default {
  name: 'depot-stats',
  // No screen needs a permission, but the same request loads the user's depot and team into the store.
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
