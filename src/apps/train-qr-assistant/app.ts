/*
 * Sets up the mini app for the QR codes on trains: its client, its API functions, the permission
 * check and the page table. The parts build on each other in that order, since the check loads the
 * user's rights through `$http` and the table calls `withRight` while it is being built. The
 * storage and permission helpers are exported again, so pages can get them from here together with
 * `$http`.
 */
import { endpointFunctions } from '@/api/endpoints'
import { crewClient } from '@/families/crew'
import { launchKeeping } from '@/frame/launch'
import type { RunnableMiniApp } from '@/frame/start'
import { centreRights, keptPermissions, permissionCheck } from '@/utils/permissions'
import { endpoints } from './endpoints'
import { PERMISSIONS } from './permissions'

export { $storage } from '@/families/crew'
export { hasPermissions, keepPermissions } from '@/utils/permissions'

/**
 * Sets its own `timeout` of 60_000 for this app's client.
 */
export const client = crewClient({ timeout: 60_000 })
export const $http = endpointFunctions(client, endpoints)

/**
 * Combines two sources of rights: `fetch`, built on `getUserInfo`, and the permissions kept by the
 * app. This must run before the page table, because `withRight` is a constant and can't be used
 * above its declaration.
 */
const { withRight } = permissionCheck({ fetch: centreRights($http.getUserInfo), kept: keptPermissions })

/**
 * Pages of one task share a right: `remedy` covers the four pages under `/pages/remedy`, `check`
 * covers the inspection list and `CheckDetails`, and `follow` covers both pages under
 * `/pages/bulletTrain`. Give a new page of such a task the same right, or users may reach one step
 * but not the next. Pages without `allowed`, such as the account pages, declare no right here. The
 * four pages with `bar: false` have no `title`.
 */
export default {
  name: 'train-qr-assistant',
  launch: launchKeeping(),
  pages: [
    { path: '/pages/home/pages/home', title: 'zurazer', load: () => import('./pages/home/Home.vue') },
    { path: '/pages/login/pages/mine', title: '个人中心', load: () => import('./pages/account/Account.vue') },
    { path: '/pages/login/pages/changePsw', title: '修改密码', load: () => import('./pages/account/ChangePassword.vue') },
    { path: '/pages/home/pages/bindBottomNumber', title: '绑定车底', allowed: withRight(PERMISSIONS.bind), load: () => import('./pages/home/Binding.vue') },
    { path: '/pages/scanHandle/create_update', bar: false, allowed: withRight(PERMISSIONS.update), load: () => import('./pages/sticking/Sticking.vue') },
    { path: '/pages/qrInspection/qrInspection', title: '二维码巡检', allowed: withRight(PERMISSIONS.check), load: () => import('./pages/inspection/InspectionList.vue') },
    { path: '/pages/correct/index', title: '车型矫正', allowed: withRight(PERMISSIONS.correct), load: () => import('./pages/correction/Correction.vue') },
    { path: '/pages/typeReport/index', title: '车型上报', load: () => import('./pages/TypeReport.vue') },
    { path: '/pages/CheckDetails/CheckDetails', bar: false, allowed: withRight(PERMISSIONS.check), load: () => import('./pages/inspection/RowCheck.vue') },
    { path: '/pages/broken/pages/broken', title: '二维码报损', allowed: withRight(PERMISSIONS.damage), load: () => import('./pages/inspection/Damage.vue') },
    { path: '/pages/remedy/pages/remedy', title: '二维码补录', allowed: withRight(PERMISSIONS.remedy), load: () => import('./pages/remedy/Remedy.vue') },
    { path: '/pages/remedy/pages/historyRemedy', title: '历史补录', allowed: withRight(PERMISSIONS.remedy), load: () => import('./pages/remedy/RemedyHistory.vue') },
    { path: '/pages/remedy/pages/remedyScan', bar: false, allowed: withRight(PERMISSIONS.remedy), load: () => import('./pages/remedy/SpareCodes.vue') },
    { path: '/pages/remedy/pages/handleRemedy', title: '开始补录', allowed: withRight(PERMISSIONS.remedy), load: () => import('./pages/remedy/Marking.vue') },
    { path: '/pages/entering/index', bar: false, allowed: withRight(PERMISSIONS.enter), load: () => import('./pages/sticking/Entering.vue') },
    { path: '/pages/home/pages/history_deatils', title: '补码详情', load: () => import('./pages/home/Supplements.vue') },
    { path: '/pages/bulletTrain/pages/bulletTrain', title: '动车库表', allowed: withRight(PERMISSIONS.follow), load: () => import('./pages/depot/TrainSets.vue') },
    { path: '/pages/bulletTrain/pages/qrCodeDetails', title: '待补码详情', allowed: withRight(PERMISSIONS.follow), load: () => import('./pages/depot/WaitingCodes.vue') }
  ]
} satisfies RunnableMiniApp
