import { endpointFunctions } from '@/api/endpoints'
import { screenWith } from '@/components/screen'
import { mediaClient } from '@/families/media'
import { launchKeeping } from '@/frame/launch'
import { parsedRecords } from '@/frame/parameters'
import type { RunnableMiniApp } from '@/frame/start'
import { endpoints } from './endpoints'

export { $storage } from '@/families/media'

export const client = mediaClient()
export const $http = endpointFunctions(client, endpoints)

/**
 * `$http.getRecordList` is read while this object is built, so `$http` must be declared above it.
 */
export default {
  name: 'station-media-posting',
  launch: launchKeeping(),
  deliver: parsedRecords,
  pages: [
    { path: '/pages/index', name: 'index', title: '现场作业', load: () => import('./pages/Home.vue') },
    { path: '/pages/waitHandle/index', name: 'waitHandle', title: '待处理', pullDown: true, load: () => import('./pages/PendingOperations.vue') },
    { path: '/pages/waitHandle/detail', name: 'waitHandle_detail', title: '详情', load: () => import('./pages/OperationPage.vue') },
    { path: '/pages/waitHandle/updateInfo', name: 'updateInfo', title: '上传作业结果', load: () => import('./pages/DatedResults.vue') },
    {
      path: '/pages/relativeRecord/index', name: 'relativeRecord', title: '相关记录', pullDown: true,
      load: screenWith({ request: $http.getRecordList, channel: 'relativeRecord' }, () => import('./pages/OperationList.vue'))
    },
    { path: '/pages/waitHandle/workInfo', name: 'workInfo', title: '上传作业结果', load: () => import('./pages/StationResult.vue') }
  ]
} satisfies RunnableMiniApp
