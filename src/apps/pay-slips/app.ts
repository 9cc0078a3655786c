import { endpointFunctions } from '@/api/endpoints'
import { dataOf } from '@/api/reply'
import { crewClient } from '@/frame/crew'
import { launchKeeping } from '@/frame/launch'
import type { RunnableMiniApp } from '@/frame/start'
import { toCome } from '@/frame/toCome'
import { signedInUser } from '@/utils/user'
import { endpoints } from './endpoints'

export { $storage, $time } from '@/frame/crew'

export const client = crewClient()
export const $http = endpointFunctions(client, endpoints)
export const user = signedInUser(async () => (await dataOf($http.getUserInfo()))?.user)

export default {
  name: 'pay-slips',
  launch: launchKeeping(),
  pages: [
    { path: '/pages/home/index', title: '我的工资条', load: toCome },
    { path: '/pages/previewImg', bar: false, load: toCome }
  ]
} satisfies RunnableMiniApp
