/*
 * Sets up the older variant of the lounge orders app, which runs on the second gateway. It shares
 * its endpoints and pages with `lounge-orders` through the `Lounge` object, which supplies what
 * differs: where the room id comes from, what is permitted and how the user is read.
 */
import { endpointFunctions } from '@/api/endpoints'
import { onSecondGateway } from '@/api/environments'
import { byCode } from '@/api/reply'
import { storage } from '@/common/utils/storage'
import { loungeClient } from '@/families/lounge'
import type { Lounge } from '@/families/lounge/lounge'
import type { LoungeId } from '@/families/lounge/orders'
import { loungePages } from '@/families/lounge/pages'
import { keepLaunch, readLaunch } from '@/frame/launch'
import type { RunnableMiniApp } from '@/frame/start'
import { endpoints } from './endpoints'

export const client = loungeClient({
  base: () => onSecondGateway.product,
  cookies: true,
  lines: { call: 'retquest config' }
})
export const $http = endpointFunctions(client, endpoints)

export const lounge: Lounge = {
  $http,
  // The key is spelled `viproomId`, as in the launch fields below. The two must stay the same, or
  // the stored id isn't found.
  id: () => storage.getStorageDataSync<LoungeId>('viproomId'),
  idFor: ({ vipRoomId }) => vipRoomId,
  // This version has no permissions: everything is allowed.
  may: () => true,
  strict: false,
  // The user stands beside `data` in this reply, so the whole body is read instead of `dataOf`.
  user: async () => (await byCode.bodyOf($http.getUserInfo())).user
}

export default {
  name: 'lounge-orders-legacy',
  launch(text) {
    // Delete the previous login even if the launch text can't be read.
    storage.removeStorageDataSync('token')
    keepLaunch(readLaunch(text), { fields: ['viproomId', 'token'] })
  },
  pages: [
    { path: '/pages/order/orderList', title: '订单列表', pullDown: 'list', load: () => import('./pages/Orders.vue') },
    ...loungePages(lounge)
  ]
} satisfies RunnableMiniApp
