/*
 * Sets up the depot-feedback mini app: the client for the depot service, the endpoint functions
 * built on it, the permission check and the page table. The order of the constants matters,
 * because `$http` needs `client` and the permission check needs `$http.getInfo`. At launch one
 * `$checkPermission` call asks for the rights, and the same reply fills `user`.
 */
import { shallowRef } from 'vue'
import { endpointFunctions } from '@/api/endpoints'
import { onDepotService, unquotingBase } from '@/api/environments'
import { depotClient } from '@/families/depot'
import { failureTexts } from '@/families/depot/replies'
import { launchKeeping } from '@/frame/launch'
import { asTexts } from '@/frame/parameters'
import type { RunnableMiniApp } from '@/frame/start'
import { depotRights, permissionCheck } from '@/utils/permissions'
import type { UserInfo } from '@/utils/user'
import { endpoints } from './endpoints'

export { $confirm, $store } from '@/families/depot'
export { PERMISSIONS as $PERMISSIONS } from './permissions'

/**
 * Exported because `pictures.ts` builds the picture functions on this client as well.
 */
export const client = depotClient({ base: unquotingBase(onDepotService), timeout: 15_000 })
// The screens show their own text for every failure.
export const $http = endpointFunctions(client, endpoints, { silent: true })

/** The signed-in user. Loaded together with the permission keys. */
export const user = shallowRef<UserInfo>({})
/**
 * A reply without a user stores an empty object, so `user.value` is never null and its fields can
 * be read directly.
 */
export const { $checkPermission, requirePermission, hasPermission } = permissionCheck({
  fetch: depotRights($http.getInfo, info => (user.value = info.user ?? {}), failureTexts('[获取用户基本信息: getInfo]', '服务异常 数据提交失败')),
  showLoadingAfter: 3000
})

/**
 * A view is imported when its `load` runs. `trainLookup.ts` imports `$http` from this module, so a
 * static import of a view that uses it would form a cycle.
 */
export default {
  name: 'depot-feedback',
  // Load the permission keys before a screen needs them.
  launch: launchKeeping({ then: () => $checkPermission() }),
  // Record ids go on to the service as texts.
  deliver: asTexts,
  pages: [
    { path: '/pages/home/index', title: '绑定车底号', load: () => import('./pages/binding/Binding.vue') },
    { path: '/pages/jobReview/list', bar: false, pullDown: true, load: () => import('./pages/feedback/FeedbackList.vue') },
    { path: '/pages/jobReview/jobReview', bar: false, load: () => import('./pages/feedback/FeedbackForm.vue') },
    { path: '/pages/jobReview/detail', bar: false, load: () => import('./pages/feedback/Feedback.vue') },
    { path: '/pages/jobReview/reFeedback', bar: false, load: () => import('./pages/feedback/Recheck.vue') }
  ]
} satisfies RunnableMiniApp
