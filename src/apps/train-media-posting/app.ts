/*
 * Sets up the mini app for advertising work on trains, with one client, the API functions bound to
 * it and four pages. `kinds.ts` and `handling.ts` read `$http` as soon as they are evaluated, so
 * importing them statically here would create a cycle in which it may not exist yet.
 */
import { endpointFunctions } from '@/api/endpoints'
import { screenWith } from '@/components/screen'
import { mediaClient } from '@/families/media'
import { launchKeeping } from '@/frame/launch'
import type { RunnableMiniApp } from '@/frame/start'
import { endpoints } from './endpoints'

export { $storage } from '@/families/media'

export const client = mediaClient()
export const $http = endpointFunctions(client, endpoints)

export default {
  name: 'train-media-posting',
  launch: launchKeeping(),
  pages: [
    { path: '/pages/index', name: 'index', title: '列车上下刊', load: () => import('./pages/Home.vue') },
    { path: '/pages/waitHandle/index', name: 'waitHandle', title: '待处理', pullDown: true, load: screenWith({ flags: 'toDo', tone: 'bad' }, () => import('./pages/WorkList.vue')) },
    { path: '/pages/waitHandle/detail', name: 'waitHandle_detail', title: '详情', load: () => import('./pages/WorkPage.vue') },
    { path: '/pages/relativeRecord/index', name: 'relativeRecord', title: '相关记录', pullDown: true, load: screenWith({ flags: 'done', tone: 'good' }, () => import('./pages/WorkList.vue')) }
  ]
} satisfies RunnableMiniApp
