/*
 * Sets up the lounge orders app, where permissions decide what a user may do. The launch keeps the
 * token and the room id, the permission check loads the user's rights from the service and stores
 * them, and the `Lounge` object hands both to the shared pages. `requested` links the loading with
 * the fallback to stored rights.
 */
import { endpointFunctions } from '@/api/endpoints'
import { tellFailure } from '@/api/failure'
import { dataOf } from '@/api/reply'
import { UserError } from '@/common/utils/messages'
import { storage } from '@/common/utils/storage'
import { loungeClient } from '@/families/lounge'
import type { Lounge } from '@/families/lounge/lounge'
import { rights, type LoungeId, type Right } from '@/families/lounge/orders'
import { loungePages } from '@/families/lounge/pages'
import { launchKeeping } from '@/frame/launch'
import type { RunnableMiniApp } from '@/frame/start'
import { hasPermissions, keepPermissions, permissionCheck } from '@/utils/permissions'
import { endpoints } from './endpoints'

export const client = loungeClient({ cookies: true })
export const $http = endpointFunctions(client, endpoints)

/**
 * For example, `query_order` becomes 'assistant:vip_room:query_order'.
 */
export const key = (right: Right) => `assistant:vip_room:${right}`

/**
 * Becomes true before the first request is sent, so it stays true when that request fails. Until
 * then `kept` returns null, and rights stored by an earlier start don't count.
 */
let requested = false
/** Loads the permissions after each start. If loading fails, those of an earlier start apply. */
export const { $checkPermission, requirePermission, withRight } = permissionCheck({
  async fetch() {
    requested = true
    try {
      const keys = (await dataOf($http.getUserInfo()))?.permissions ?? []
      keepPermissions(keys)
      return keys
    } catch (error) {
      tellFailure(error)
      // The failure has already been shown, so this error carries no text of its own. It still has
      // to be thrown, or failed loading would look like an empty list of permissions.
      throw new UserError()
    }
  },
  // Gives null as well if the stored rights lack `query_order`.
  kept: () => (requested && hasPermissions(key('query_order')) && storage.getStorageDataSync<string[]>('permissions')) || null
})

/**
 * Also serves as `idFor`, so the room comes from storage even when an order is passed.
 */
const id = () => storage.getStorageDataSync<LoungeId>('vipRoomId')
export const lounge: Lounge = {
  $http,
  id,
  idFor: id,
  // Looks the right up on every call, so rights stored later take effect.
  may: right => hasPermissions(key(right)),
  // `query_order` is only for the list: orders can also be opened by their address.
  allowed: withRight(...rights.map(key)),
  strict: true,
  user: async () => (await dataOf($http.getUserInfo()))?.user
}

export default {
  name: 'lounge-orders',
  launch: launchKeeping({ fields: ['token', 'vipRoomId', 'environment'] }),
  pages: [
    { path: '/pages/order/orderList', title: '订单列表', pullDown: 'list', load: () => import('./pages/Orders.vue') },
    ...loungePages(lounge)
  ]
} satisfies RunnableMiniApp
