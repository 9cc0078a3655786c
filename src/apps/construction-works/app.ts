import { endpointFunctions } from '@/api/endpoints'
import { dataOf } from '@/api/reply'
import { launchKeeping, useChinese } from '@/frame/launch'
import { mediaClient } from '@/frame/media'
import type { RunnableMiniApp } from '@/frame/start'
import { toCome } from '@/frame/toCome'
import { asTexts } from '@/router/parameters'
import { signedInUser } from '@/utils/user'
import { endpoints } from './endpoints'

export { $check, $show, $storage, $time, $tools } from '@/frame/media'

export const client = mediaClient()
export const $http = endpointFunctions(client, endpoints)
export const user = signedInUser(() => dataOf($http.getUserInfo()))

export default {
  name: 'construction-works',
  launch: launchKeeping({ then: useChinese }),
  deliver: asTexts,
  pages: [
    { path: '/pages/index', name: 'index', title: '工程建设', load: toCome },
    { path: '/pages/waitHandle/index', name: 'waitHandle', title: '待处理', load: toCome },
    { path: '/pages/projectList/index', name: 'projectList', title: '工程项目', load: toCome },
    { path: '/pages/projectDetail/information', name: 'projectInformation', title: '项目资料', load: toCome },
    { path: '/pages/projectLibrary/index', name: 'projectLibrary', title: '工程标准库', load: toCome },
    { path: '/pages/projectDetail/index', name: 'projectDetail', title: '工程项目任务', load: toCome },
    { path: '/pages/supervisionLog/index', name: 'supervisionLog', title: '监理日志', load: toCome },
    { path: '/pages/construction/safeExpect', name: 'safeExpect', title: '安全预想会', load: toCome },
    { path: '/pages/construction/records', name: 'constructionRecords', title: '施工记录', load: toCome },
    { path: '/pages/construction/details', name: 'constructionDetails', title: '施工内容', load: toCome },
    { path: '/pages/construction/unionRecords', name: 'unionRecords', title: '收工会记录', load: toCome },
    { path: '/pages/material/index', name: 'materialList', title: '材料进场记录', load: toCome },
    { path: '/pages/material/detail', name: 'materialDetail', title: '材料进场记录', load: toCome },
    { path: '/pages/material/review', name: 'materialReview', title: '材料进场', load: toCome },
    { path: '/pages/mediaConfig/index', name: 'mediaConfig_index', title: '媒体配置', load: toCome },
    { path: '/pages/mediaConfig/addMedia', name: 'mediaConfig_addMedia', title: '媒体详情', load: toCome },
    { path: '/pages/electricPower/configList', name: 'electricPower_configList', title: '配电箱配置', load: toCome },
    { path: '/pages/electricPower/detail', name: 'electricPower_detail', title: '配电箱信息', load: toCome },
    { path: '/pages/engineerOrder/index', name: 'engineerOrder_index', title: '工程变更单', load: toCome },
    { path: '/pages/engineerOrder/reviewOrder', name: 'engineerOrder_reviewOrder', title: '工程变更单审核', load: toCome },
    { path: '/pages/createMediaFlow/mediaDetail', name: 'createMediaFlow_mediaDetail', title: '媒体详情', load: toCome }
  ]
} satisfies RunnableMiniApp
