/*
 * Sets up the media library: a client, the functions that call its endpoints, and the description
 * of its launch, parameters and pages. A page's code is imported only when its `load` is called,
 * and `satisfies` checks the description while keeping its exact type.
 */
import { endpointFunctions } from '@/api/endpoints'
import { mediaClient } from '@/families/media'
import { launchKeeping } from '@/frame/launch'
import { parsedRecords } from '@/frame/parameters'
import type { RunnableMiniApp } from '@/frame/start'
import { endpoints } from './endpoints'

export const client = mediaClient()
export const $http = endpointFunctions(client, endpoints)

export default {
  name: 'media-library',
  launch: launchKeeping(),
  deliver: parsedRecords,
  pages: [
    { path: '/pages/index', name: 'index', title: '媒体资源库', load: () => import('./pages/Search.vue') },
    { path: '/pages/mediaFormal/list', name: 'list', title: '媒体列表', pullDown: true, load: () => import('./pages/MediaList.vue') },
    { path: '/pages/mediaFormal/detail', name: 'detail', title: '媒体详情', load: () => import('./pages/MediumPage.vue') }
  ]
} satisfies RunnableMiniApp
