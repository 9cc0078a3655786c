/*
 * Sets up the depot-tasks mini app: the client, the endpoint functions, the permission check and
 * the page table. At launch `$checkPermission` requests `getInfo` through `$http`, and
 * `showWorkplace` is handed to the same step, so one request serves both the permission keys and
 * the workplace. `lostAnswer.ts` uses `$http` too, to ask whether a change that got no answer was
 * made.
 */
import { endpointFunctions } from '@/api/endpoints'
import { depotClient } from '@/families/depot'
import { showWorkplace } from '@/families/depot/store'
import { launchKeeping } from '@/frame/launch'
import { asTexts } from '@/frame/parameters'
import type { RunnableMiniApp } from '@/frame/start'
import { depotRights, permissionCheck } from '@/utils/permissions'
import { endpoints } from './endpoints'

export { $confirm, $store, $toast } from '@/families/depot'
export { PERMISSIONS as $PERMISSIONS } from './permissions'

/**
 * No timeout is set here. `addFeedbackL` and `addFeedbackC` bring their own of 10_000, because
 * problems are sent one after the other.
 */
export const client = depotClient({ lines: { base: 'retquest host', call: 'retquest config' } })
// The screens show their own text for every failure.
export const $http = endpointFunctions(client, endpoints, { silent: true })
/**
 * Must stay below `$http`, since `$http.getInfo` is read as soon as this line runs.
 */
export const { $checkPermission, requirePermission, hasPermission } = permissionCheck({ fetch: depotRights($http.getInfo, showWorkplace), showLoadingAfter: 1000 })

/**
 * Paths and view names often differ, so look a page up by its path: `/pages/schedul/index` opens
 * the roster, `/pages/schedul/detail` the task plan and `/pages/feedback/detailAfter` the recheck.
 * Views are imported when their `load` runs. `lostAnswer.ts` imports `$http` from this module, so
 * a static import of a view that uses it would form a cycle.
 */
export default {
  name: 'depot-tasks',
  // Load the permission keys before a screen needs them.
  launch: launchKeeping({ then: () => $checkPermission() }),
  // Record ids go on to the service as texts.
  deliver: asTexts,
  pages: [
    { path: '/pages/home/index', bar: false, pullDown: true, load: () => import('./pages/board/TaskBoard.vue') },
    { path: '/pages/spare/add', bar: false, load: () => import('./pages/spareParts/NewSparePart.vue') },
    { path: '/pages/spare/detail', bar: false, load: () => import('./pages/spareParts/SparePart.vue') },
    { path: '/pages/schedul/index', bar: false, load: () => import('./pages/roster/Roster.vue') },
    { path: '/pages/schedul/detail', bar: false, load: () => import('./pages/TaskPlan.vue') },
    { path: '/pages/jobReview/list', bar: false, pullDown: true, load: () => import('./pages/review/ProblemList.vue') },
    { path: '/pages/jobReview/jobReview', bar: false, load: () => import('./pages/review/ReviewForm.vue') },
    { path: '/pages/jobReview/chooseProblem', title: '日常保洁', pullDown: true, load: () => import('./pages/review/CleanItems.vue') },
    { path: '/pages/jobReview/detail', bar: false, load: () => import('./pages/review/Problem.vue') },
    { path: '/pages/spare/list', bar: false, pullDown: true, load: () => import('./pages/spareParts/SpareParts.vue') },
    { path: '/pages/feedback/list', bar: false, pullDown: true, load: () => import('./pages/feedback/PendingProblems.vue') },
    { path: '/pages/feedback/detailBefore', bar: false, load: () => import('./pages/feedback/ProblemToAnswer.vue') },
    { path: '/pages/feedback/confirm', bar: false, load: () => import('./pages/feedback/AnswerForm.vue') },
    { path: '/pages/feedback/detailAfter', bar: false, load: () => import('./pages/feedback/Recheck.vue') }
  ]
} satisfies RunnableMiniApp
