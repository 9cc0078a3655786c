import { endpointFunctions } from '@/api/endpoints'
import { dataOf } from '@/api/reply'
import { launchKeeping } from '@/frame/launch'
import { mediaClient } from '@/frame/media'
import type { RunnableMiniApp } from '@/frame/start'
import { toCome } from '@/frame/toCome'
import { signedInUser } from '@/utils/user'
import { endpoints } from './endpoints'

export { $check, $show, $storage, $time, $tools } from '@/frame/media'

export const client = mediaClient()
export const $http = endpointFunctions(client, endpoints)
export const user = signedInUser(async () => (await dataOf($http.getUserInfo()))?.user)

export default {
  name: 'staff-meal-booking',
  launch: launchKeeping(),
  pages: [
    { path: '/pages/index', title: '员工点餐', load: toCome },
    { path: '/pages/chooseDate', name: 'chooseDate', title: '员工点餐', load: toCome },
    { path: '/pages/chooseTrain', name: 'chooseTrain', load: toCome },
    { path: '/pages/chooseFood', load: toCome },
    { path: '/pages/list/list', title: '所有订单', pullDown: true, load: toCome },
    { path: '/pages/pay/pay', title: '支付订单', load: toCome },
    { path: '/pages/list/detail', load: toCome },
    { path: '/pages/list/refund', load: toCome }
  ]
} satisfies RunnableMiniApp
