import { endpointFunctions } from '@/api/endpoints'
import { dataOf } from '@/api/reply'
import { keepLaunch, readLaunch } from '@/frame/launch'
import type { RunnableMiniApp } from '@/frame/start'
import { supervisionClient } from '@/frame/supervision'
import { toCome } from '@/frame/toCome'
import { supervisionStore } from '@/utils/stores'
import { signedInUser } from '@/utils/user'
import { endpoints } from './endpoints'

export { tools as $tools } from '@/common/utils/queryText'
export { $storage, $store, $time, checkPermi } from '@/frame/supervision'

export const client = supervisionClient({ lines: { base: 'getBaseUrl' } })
export const $http = endpointFunctions(client, endpoints)
/** The keys come with the user. */
export const user = signedInUser(async () => {
  const { user, permissions } = (await dataOf($http.getUserInfo())) ?? {}
  supervisionStore.setPermissions('', permissions)
  return user
})

export default {
  name: 'vector-control',
  launch: text => keepLaunch(readLaunch(text)),
  pages: [
    { path: '/pages/index', title: '消灭上报', pullDown: true, load: toCome },
    { path: '/pages/issue', load: toCome },
    { path: '/pages/list', title: '病媒防制记录', pullDown: true, load: toCome },
    { path: '/pages/normalList', title: '普快待确认', pullDown: true, load: toCome },
    { path: '/pages/order', title: '上报详情', load: toCome },
    { path: '/pages/search', title: '待确认消灭记录', load: toCome },
    { path: '/pages/previewImg', bar: false, load: toCome },
    { path: '/pages/listForStaff', title: '消灭上报记录', pullDown: true, load: toCome }
  ]
} satisfies RunnableMiniApp
