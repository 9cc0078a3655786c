import { endpointFunctions } from '../../api/endpoints'
import { depotClient } from '../../frame/depot'
import { launchKeeping } from '../../frame/launch'
import type { RunnableMiniApp } from '../../frame/start'
import { toCome } from '../../frame/toCome'
import { depotRights, permissionCheck } from '../../utils/rights'
import { showWorkplace } from '../../utils/stores'
import { endpoints } from './endpoints'

export { $confirm, $debug, $httpCache, $store, $toast } from '../../frame/depot'
export { PERMISSIONS as $PERMISSIONS } from './permissions'

export const client = depotClient({ lines: { base: 'retquest host', call: 'retquest config' } })
export const $http = endpointFunctions(client, endpoints)
export const { $checkPermission, hasPermission } = permissionCheck({ fetch: depotRights($http.getInfo, showWorkplace), patience: 1000 })

export default {
  name: 'depot-tasks',
  // The keys are there by the time a screen asks for one.
  launch: launchKeeping(undefined, () => $checkPermission()),
  pages: [
    { path: '/pages/home/index', bar: false, pullDown: true, load: toCome },
    { path: '/pages/spare/add', bar: false, load: toCome },
    { path: '/pages/spare/detail', bar: false, load: toCome },
    { path: '/pages/schedul/index', bar: false, load: toCome },
    { path: '/pages/schedul/detail', bar: false, load: toCome },
    { path: '/pages/jobReview/list', bar: false, pullDown: true, load: toCome },
    { path: '/pages/jobReview/jobReview', bar: false, load: toCome },
    { path: '/pages/jobReview/chooseProblem', bar: false, pullDown: true, load: toCome },
    { path: '/pages/jobReview/detail', bar: false, load: toCome },
    { path: '/pages/spare/list', bar: false, pullDown: true, load: toCome },
    { path: '/pages/feedback/list', bar: false, pullDown: true, load: toCome },
    { path: '/pages/feedback/detailBefore', bar: false, load: toCome },
    { path: '/pages/feedback/confirm', bar: false, load: toCome },
    { path: '/pages/feedback/detailAfter', bar: false, load: toCome }
  ]
} satisfies RunnableMiniApp
