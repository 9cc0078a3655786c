import { endpointFunctions } from '../../api/endpoints'
import { depotClient } from '../../frame/depot'
import { launchKeeping } from '../../frame/launch'
import type { RunnableMiniApp } from '../../frame/start'
import { toCome } from '../../frame/toCome'
import { depotRights, permissionCheck } from '../../utils/rights'
import { showWorkplace } from '../../utils/stores'
import { endpoints } from './endpoints'

export { $confirm, $httpCache, $store, $toast } from '../../frame/depot'

export const client = depotClient({ lines: { base: 'retquest host', call: 'retquest config' } })
export const $http = endpointFunctions(client, endpoints)
export const { $checkPermission } = permissionCheck({ fetch: depotRights($http.getInfo, showWorkplace), patience: 1000 })

export default {
  name: 'depot-stats',
  // No screen asks for a key: the check shows the user's depot and team.
  launch: launchKeeping(undefined, () => $checkPermission()),
  pages: [
    { path: '/pages/home/index', title: '列车工作统计', bar: false, load: toCome },
    { path: '/pages/schedul/index', bar: false, load: toCome },
    { path: '/pages/schedul/detail', bar: false, load: toCome },
    { path: '/pages/schedul/reportDetail', bar: false, load: toCome }
  ]
} satisfies RunnableMiniApp
