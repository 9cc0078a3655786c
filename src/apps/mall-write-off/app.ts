/*
 * Sets up the mini app for writing off mall orders: a media client, the endpoint functions bound
 * to it, and one page loaded when needed.
 */
import { endpointFunctions } from '@/api/endpoints'
import { mediaClient } from '@/families/media'
import { launchKeeping } from '@/frame/launch'
import type { RunnableMiniApp } from '@/frame/start'
import { endpoints } from './endpoints'

export const client = mediaClient()
export const $http = endpointFunctions(client, endpoints)

export default {
  name: 'mall-write-off',
  launch: launchKeeping(),
  pages: [{ path: '/pages/index', name: 'index', title: '商城核销', load: () => import('./pages/Orders.vue') }]
} satisfies RunnableMiniApp
