import { endpointFunctions } from '@/api/endpoints'
import { anyDataOf, replyReader } from '@/api/reply'
import { loungeClient } from '@/families/lounge'
import { launchKeeping } from '@/frame/launch'
import type { RunnableMiniApp } from '@/frame/start'
import { permissionCheck } from '@/utils/permissions'
import { endpoints } from './endpoints'

export const client = loungeClient()
export const $http = endpointFunctions(client, endpoints)
/** The museum's service has its own code for success. */
export const { dataOf } = replyReader(({ code }) => code === '000000')
export const { $checkPermission, requirePermission, hasPermission, withRight } = permissionCheck({
  fetch: async () => (await anyDataOf($http.getUserInfo()))?.permissions ?? []
})

/** All visits are to this museum. */
export const museum = 'Ardenvale'

export const PERMISSIONS = {
  /** Seeing visits: the list, the scanner, the search and the details. */
  query: 'assistant:museum:query',
  /** Seeing the mark 确认进馆 in the list. */
  entry: 'assistant:museum:confirm_entry',
  /** Confirming the number of visitors. */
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
