import { endpointFunctions } from '@/api/endpoints'
import { crewClient } from '@/frame/crew'
import { launchKeeping } from '@/frame/launch'
import type { RunnableMiniApp } from '@/frame/start'
import { toCome } from '@/frame/toCome'
import { takeOver } from './crewUser'
import { endpoints } from './endpoints'

export { $storage, $time } from '@/frame/crew'
export { crew, hasPermissions } from './crewUser'

export const client = crewClient()
export const $http = endpointFunctions(client, endpoints)

export default {
  name: 'crew-attendance',
  launch: launchKeeping({ then: takeOver }),
  pages: [
    { path: '/pages/home/index', title: '乘务考勤', load: toCome },
    { path: '/pages/teamSign/index', title: '班组签到打卡', load: toCome },
    { path: '/pages/checkInInquiry/index', title: '签到查询', load: toCome },
    { path: '/pages/code/qrCode', title: '二维码签到', load: toCome },
    { path: '/pages/previewImg', bar: false, load: toCome },
    { path: '/pages/schedule/index', title: '排班', load: toCome },
    { path: '/pages/bonus/index', title: '奖金公示', load: toCome },
    { path: '/pages/attendance/index', title: '考勤公示', load: toCome }
  ]
} satisfies RunnableMiniApp
