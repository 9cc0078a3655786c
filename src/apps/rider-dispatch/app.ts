/*
 * Sets up the rider app: its client and calls, the permission keys, the reading of replies, and
 * the pages. Two services answer the calls, so there are two readers: `centreDataOf` for the user
 * centre, and the exported `dataOf` for the dispatch service, which has its own rule for success.
 */
import type { Envelope } from '@/api/client'
import { endpointFunctions } from '@/api/endpoints'
import { besidePrefix, unquotingBase } from '@/api/environments'
import { dataOf as centreDataOf, NO_REASON, replyReader } from '@/api/reply'
import { depotClient, depotLaunch } from '@/families/depot'
import { oneText } from '@/families/depot/replies'
import type { RunnableMiniApp } from '@/frame/start'
import { permissionCheck } from '@/utils/permissions'
import { $getPermission, userLoader } from '@/utils/user'
import { endpoints } from './endpoints'

export { $confirm, $httpCache } from '@/families/depot'

/** Permission keys, by work post. */
export const $PERMISSIONS = {
  Norvel派送: 'assistant:company_schedule:delivery',
  上水吸污: 'assistant:company_schedule:water',
  仓库配送: 'assistant:company_schedule:warehouse',
  折返保洁: 'assistant:company_schedule:clean'
} as const

export const client = depotClient({
  base: unquotingBase(besidePrefix),
  deviceHeaders: true,
  lines: { token: 'get-token', base: 'request host', call: 'request config' }
})
export const $http = endpointFunctions(client, endpoints)
/**
 * This reads `getInfo` at once, so `$http` must be created before it.
 */
const $setUserInfo = userLoader($http.getInfo)

/**
 * `fetch` asks the user centre and gives an empty list if the answer has no permissions. `kept`
 * gives the stored list, or null if that is missing or empty.
 */
export const { requirePermission, withRight } = permissionCheck({
  fetch: async () => (await centreDataOf($http.getInfo()))?.permissions ?? [],
  kept() {
    const keys = $getPermission()
    // An empty list may also mean that the user centre failed at the launch.
    return keys?.length ? keys : null
  }
})

/** The dispatch service confirms a success in two fields. */
export const succeeded = ({ success, returnCode }: Envelope): boolean => success === true && String(returnCode) === '200'
/**
 * With `succeeded` as the rule, a reply with `success` true but code 500 is a failure, while the
 * code 200 may be a number or a text.
 */
export const { accepted, dataOf } = replyReader(succeeded, { words: oneText(NO_REASON) })

/**
 * The three delivery pages share this guard. A page for another work post needs one with the key
 * of that post.
 */
const allowed = withRight($PERMISSIONS.Norvel派送)

/**
 * The home page has no guard, so users without the delivery permission can still open the choice
 * of work posts.
 */
export default {
  name: 'rider-dispatch',
  launch: depotLaunch({ then: $setUserInfo }),
  pages: [
    { path: '/pages/home/index', title: '岗位选择', load: () => import('./pages/Home.vue') },
    { path: '/pages/delivery/signIn/index', title: 'Norvel订单配送', allowed, load: () => import('./pages/SignIn.vue') },
    { path: '/pages/delivery/orderList/index', title: '订单', pullDown: true, allowed, load: () => import('./pages/Orders.vue') },
    { path: '/pages/delivery/orderList/detail', title: '订单详情', pullDown: true, allowed, load: () => import('./pages/OrderDetail.vue') }
  ]
} satisfies RunnableMiniApp
