/*
 * Sets up the mini app at module load: one client, the endpoint functions built on it, the
 * signed-in user, and the page table of the default export. Loading the user also stores the
 * permission keys, and the page guards are built from that same `user.load`. The pages are
 * imported on demand, so their code isn't needed to read the table.
 */
import { endpointFunctions } from '@/api/endpoints'
import { dataOf, rightsOf, supervisionClient } from '@/families/supervision'
import { keepLaunch, readLaunch } from '@/frame/launch'
import { parsedRecords } from '@/frame/parameters'
import type { RunnableMiniApp } from '@/frame/start'
import { keepPermissions } from '@/utils/permissions'
import { signedInUser } from '@/utils/user'
import { endpoints } from './endpoints'
import { PERMISSIONS } from './permissions'

export { $time, checkPermi, dataOf } from '@/families/supervision'

/**
 * Shared with the picture upload in pictures.ts, which imports it from here.
 */
export const client = supervisionClient({ timeout: 60_000, lines: { base: 'getBaseUrl' } })
/**
 * Must stay below `client`, because it is built while the module loads.
 */
export const $http = endpointFunctions(client, endpoints)
/** The signed-in user. Loads the permission keys, too. */
export const user = signedInUser(async () => {
  // The `?? {}` lets an answer without data pass: both names are then undefined instead of the
  // destructuring throwing.
  const { user, permissions } = (await dataOf($http.getUserInfo())) ?? {}
  keepPermissions(permissions)
  return user
})
/**
 * Reads `user.load` at once, so it can't move above `user`.
 */
const { withRight } = rightsOf(user.load)
const { reportNormal, reportBullet, readUnconfirmed, readConfirmed, readReports } = PERMISSIONS

export default {
  name: 'vector-control',
  // The launch text is parsed first, and only the result is kept.
  launch: text => keepLaunch(readLaunch(text)),
  deliver: parsedRecords,
  pages: [
    { path: '/pages/index', title: '消灭上报', pullDown: true, load: () => import('./pages/Home.vue') },
    { path: '/pages/issue', allowed: withRight(reportNormal, reportBullet), load: () => import('./pages/NewReport.vue') },
    { path: '/pages/list', title: '病媒防制记录', pullDown: true, allowed: withRight(readUnconfirmed, readConfirmed), load: () => import('./pages/ConductorReports.vue') },
    { path: '/pages/normalList', title: '普快待确认', pullDown: true, allowed: withRight(readUnconfirmed), load: () => import('./pages/ConductorReports.vue') },
    { path: '/pages/order', title: '上报详情', allowed: withRight(readUnconfirmed, readConfirmed, readReports), load: () => import('./pages/Report.vue') },
    { path: '/pages/search', title: '待确认消灭记录', allowed: withRight(readUnconfirmed), load: () => import('./pages/Search.vue') },
    { path: '/pages/previewImg', bar: false, load: () => import('@/components/pictures/PreviewPage.vue') },
    { path: '/pages/listForStaff', title: '消灭上报记录', pullDown: true, allowed: withRight(readReports), load: () => import('./pages/StaffReports.vue') }
  ]
} satisfies RunnableMiniApp
