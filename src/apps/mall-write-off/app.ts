import { endpointFunctions } from '@/api/endpoints'
import { replyReader } from '@/api/reply'
import { mediaClient } from '@/families/media'
import { launchKeeping } from '@/frame/launch'
import type { RunnableMiniApp } from '@/frame/start'
import { endpoints } from './endpoints'

export { $check, $show, $storage, $time, $tools } from '@/families/media'

export const client = mediaClient()
export const $http = endpointFunctions(client, endpoints)
/** The mall tells a success by `code`. */
export const { dataOf } = replyReader(({ code }) => String(code) === '200')

export default {
  name: 'mall-write-off',
  launch: launchKeeping(),
  pages: [{ path: '/pages/index', name: 'index', title: '商城核销', load: () => import('./pages/Orders.vue') }]
} satisfies RunnableMiniApp
