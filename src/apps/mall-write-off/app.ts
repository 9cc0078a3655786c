import { endpointFunctions } from '@/api/endpoints'
import { replyReader } from '@/api/reply'
import { launchKeeping } from '@/frame/launch'
import { mediaClient } from '@/frame/media'
import type { RunnableMiniApp } from '@/frame/start'
import { toCome } from '@/frame/toCome'
import { endpoints } from './endpoints'

export { $check, $show, $storage, $time, $tools } from '@/frame/media'

export const client = mediaClient()
export const $http = endpointFunctions(client, endpoints)
/** The mall tells a success by `code`. */
export const { dataOf } = replyReader(({ code }) => String(code) === '200')

export default {
  name: 'mall-write-off',
  launch: launchKeeping(),
  pages: [
    { path: '/pages/index', name: 'index', title: '商城核销', load: () => import('./pages/Orders.vue') },
    { path: '/pages/waitHandle/index', name: 'waitHandle', title: '待处理', pullDown: true, load: toCome },
    { path: '/pages/waitHandle/detail', name: 'waitHandle_detail', title: '详情', load: toCome },
    { path: '/pages/relativeRecord/index', name: 'relativeRecord', title: '相关记录', pullDown: true, load: toCome }
  ]
} satisfies RunnableMiniApp
