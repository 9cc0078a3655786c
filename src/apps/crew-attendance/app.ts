/*
 * Assembles the crew attendance mini-app: its HTTP client, its endpoint functions and its page
 * table. The launch hands the user and permissions to `setCrew`, which fills the shared `crew`
 * state that `allowed` reads when it judges a page. Page modules are imported only when their
 * `load` is called.
 */
import { endpointFunctions } from '@/api/endpoints'
import { crewClient } from '@/families/crew'
import { launchKeeping } from '@/frame/launch'
import { parsedRecords } from '@/frame/parameters'
import type { RunnableMiniApp } from '@/frame/start'
import { canOpenPage as allowed } from './cells'
import { setCrew } from './crewUser'
import { endpoints } from './endpoints'

export { $storage, $time, attendance } from '@/families/crew'
export { crew } from './crewUser'

export const client = crewClient()
export const $http = endpointFunctions(client, endpoints)

/**
 * A guarded path must equal a tile's path in `cells`, otherwise `allowed` refuses everyone. The
 * home page and the picture preview have no guard.
 */
export default {
  name: 'crew-attendance',
  launch: launchKeeping({ then: setCrew }),
  deliver: parsedRecords,
  pages: [
    { path: '/pages/home/index', title: '乘务考勤', load: () => import('./pages/Home.vue') },
    { path: '/pages/teamSign/index', title: '班组签到打卡', allowed, load: () => import('./pages/teamSign/TeamSign.vue') },
    { path: '/pages/checkInInquiry/index', title: '签到查询', allowed, load: () => import('./pages/CheckInInquiry.vue') },
    { path: '/pages/code/qrCode', title: '二维码签到', allowed, load: () => import('./pages/PersonalCode.vue') },
    { path: '/pages/previewImg', bar: false, load: () => import('@/components/pictures/PreviewPage.vue') },
    { path: '/pages/schedule/index', title: '排班', allowed, load: () => import('./pages/Schedule.vue') },
    { path: '/pages/bonus/index', title: '奖金公示', allowed, load: () => import('./pages/Bonus.vue') },
    { path: '/pages/attendance/index', title: '考勤公示', allowed, load: () => import('./pages/Attendance.vue') }
  ]
} satisfies RunnableMiniApp
