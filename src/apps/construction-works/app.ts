/*
 * Defines the construction works mini-app: its connection to the service, its user and its table
 * of pages. The order matters, because the client is needed for the endpoint functions, and the
 * page table reads two of these while the module loads. The pages themselves are imported only
 * when their `load` is called. Project lists and pending work share one component and differ in
 * the request and the `pending` setting that `screenWith` gives them.
 */
import { endpointFunctions } from '@/api/endpoints'
import { dataOf } from '@/api/reply'
import { screenWith } from '@/components/screen'
import { mediaClient } from '@/families/media'
import { launchKeeping } from '@/frame/launch'
import { parsedRecords } from '@/frame/parameters'
import type { RunnableMiniApp } from '@/frame/start'
import { signedInUser } from '@/utils/user'
import { endpoints } from './endpoints'

export { $show, $time } from '@/families/media'

/**
 * The endpoint functions below all send through this one client, so a setting changed here affects
 * every request made with `$http`.
 */
export const client = mediaClient()
/**
 * Must stay above the default export: `screenWith` is called while the page table is being built
 * and receives `$http.getWaitHandleList` and `$http.getProjectList` as values.
 */
export const $http = endpointFunctions(client, endpoints)
/**
 * The request is wrapped in a function, so `signedInUser` decides when it is sent. `dataOf` throws
 * a `UserError` unless the status and `returnCode` are 200, and gives undefined if a success has
 * no data.
 */
export const user = signedInUser(() => dataOf($http.getUserInfo()))

/**
 * `name` matches the entry in the catalogue. Each `import()` has to stay inside a function, or
 * opening the mini-app would load every page at once. `satisfies` checks the table against
 * `RunnableMiniApp` but keeps the exact types of its values.
 */
export default {
  name: 'construction-works',
  launch: launchKeeping(),
  deliver: parsedRecords,
  pages: [
    { path: '/pages/index', name: 'index', title: '工程建设', load: () => import('./pages/Home.vue') },
    { path: '/pages/waitHandle/index', name: 'waitHandle', title: '待处理', load: screenWith({ request: $http.getWaitHandleList, pending: true }, () => import('./pages/projects/ProjectList.vue')) },
    { path: '/pages/projectList/index', name: 'projectList', title: '工程项目', load: screenWith({ request: $http.getProjectList }, () => import('./pages/projects/ProjectList.vue')) },
    { path: '/pages/projectDetail/information', name: 'projectInformation', title: '项目资料', load: () => import('./pages/projects/ProjectDocuments.vue') },
    { path: '/pages/projectLibrary/index', name: 'projectLibrary', title: '工程标准库', load: () => import('./pages/projects/Standards.vue') },
    { path: '/pages/projectDetail/index', name: 'projectDetail', title: '工程项目任务', load: () => import('./pages/projects/ProjectTasks.vue') },
    { path: '/pages/supervisionLog/index', name: 'supervisionLog', title: '监理日志', load: () => import('./pages/supervision/SupervisionLog.vue') },
    { path: '/pages/construction/safeExpect', name: 'safeExpect', title: '安全预想会', load: () => import('./pages/supervision/PreMeeting.vue') },
    { path: '/pages/construction/records', name: 'constructionRecords', title: '施工记录', load: () => import('./pages/supervision/DayRecord.vue') },
    { path: '/pages/construction/details', name: 'constructionDetails', title: '施工内容', load: () => import('./pages/supervision/Work.vue') },
    { path: '/pages/construction/unionRecords', name: 'unionRecords', title: '收工会记录', load: () => import('./pages/supervision/ClosingMeeting.vue') },
    { path: '/pages/material/index', name: 'materialList', title: '材料进场记录', load: () => import('./pages/materials/Materials.vue') },
    { path: '/pages/material/detail', name: 'materialDetail', title: '材料进场记录', load: () => import('./pages/materials/Material.vue') },
    { path: '/pages/material/review', name: 'materialReview', title: '材料进场', load: () => import('./pages/materials/MaterialReview.vue') },
    { path: '/pages/mediaConfig/index', name: 'mediaConfig_index', title: '媒体配置', load: () => import('./pages/media/MediaPoints.vue') },
    { path: '/pages/mediaConfig/addMedia', name: 'mediaConfig_addMedia', title: '媒体详情', load: () => import('./pages/media/MediaPoint.vue') },
    { path: '/pages/electricPower/configList', name: 'electricPower_configList', title: '配电箱配置', load: () => import('./pages/boxes/BoxSetup.vue') },
    { path: '/pages/electricPower/detail', name: 'electricPower_detail', title: '配电箱信息', load: () => import('./pages/boxes/Boxes.vue') },
    { path: '/pages/engineerOrder/index', name: 'engineerOrder_index', title: '工程变更单', load: () => import('./pages/changeOrders/ChangeOrders.vue') },
    { path: '/pages/engineerOrder/reviewOrder', name: 'engineerOrder_reviewOrder', title: '工程变更单审核', load: () => import('./pages/changeOrders/ChangeOrder.vue') },
    { path: '/pages/createMediaFlow/mediaDetail', name: 'createMediaFlow_mediaDetail', title: '媒体详情', load: () => import('./pages/media/MediaChoice.vue') }
  ]
} satisfies RunnableMiniApp
