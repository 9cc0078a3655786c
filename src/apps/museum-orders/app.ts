import { endpointFunctions } from '@/api/endpoints'
import { anyDataOf, replyReader } from '@/api/reply'
import { loungeClient } from '@/families/lounge'
import { launchKeeping } from '@/frame/launch'
import type { RunnableMiniApp } from '@/frame/start'
import { permissionCheck } from '@/utils/permissions'
import { endpoints } from './endpoints'

export { $showModal, $storage, $time } from '@/families/lounge'

export const client = loungeClient()
export const $http = endpointFunctions(client, endpoints)
/** The museum tells a success by its own code. */
export const { dataOf } = replyReader(({ code }) => code === '000000')
export const { $checkPermission, requirePermission, hasPermission, withRight } = permissionCheck({
  fetch: async () => (await anyDataOf($http.getUserInfo()))?.permissions ?? []
})

/** The one museum whose visits these are. */
export const museum = 'Ardenvale'

export const PERMISSIONS = {
  /** The list, the scanner, the search, and what they lead to. */
  query: 'assistant:museum:query',
  /** The mark on those who may come in. */
  entry: 'assistant:museum:confirm_entry',
  /** Confirming who has come. */
  confirm: 'assistant:museum:confirm_info'
}

const allowed = withRight(PERMISSIONS.query)

export default {
  name: 'museum-orders',
  launch: launchKeeping({ fields: ['token', 'vipRoomId', 'environment'] }),
  pages: [
    { path: '/pages/museum/orderList', title: '博物馆订单', pullDown: 'list', load: () => import('./pages/Visits.vue') },
    { path: '/pages/museum/orderDetail', title: '订单详情', allowed, load: () => import('./pages/VisitPage.vue') },
    { path: '/pages/museum/orderSearch', bar: false, allowed, load: () => import('./pages/VisitSearch.vue') }
  ]
} satisfies RunnableMiniApp
