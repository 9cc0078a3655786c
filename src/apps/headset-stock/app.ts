/*
 * Sets up the headset stock app: the client, its endpoint functions, the loading of user and
 * permissions, and the table of pages. `$http.getInfo` feeds both the user loader and the
 * permission check. Each entry of `kinds` adds three pages guarded by its right, while the home
 * page and the scanner page have no such guard.
 */
import { endpointFunctions } from '@/api/endpoints'
import { headsetRule } from '@/api/rules'
import { confirm, notice, UserError } from '@/common/utils/messages'
import { screenWith } from '@/components/screen'
import { depotClient, depotLaunch } from '@/families/depot'
import type { RunnableMiniApp } from '@/frame/start'
import type { DialogAnswer } from '@/platform/feedback'
import type { PageSettings } from '@/platform/pages'
import { centreRights, permissionCheck } from '@/utils/permissions'
import { $getPermission, $getUserInfo, userLoader } from '@/utils/user'
import { endpoints } from './endpoints'
import { kinds, type Kind } from './kinds'

export const client = depotClient({
  replyRule: headsetRule,
  deviceHeaders: true,
  lines: { token: 'get-token', base: 'request host', call: 'request config' }
})
export const $http = endpointFunctions(client, endpoints)
/** Passes errors on: the home page shows them. */
export const $setUserInfo = userLoader($http.getInfo, error => {
  // `employeeId` relies on this too: if the error ended here, its `catch` would not run and it
  // would return undefined without a message.
  throw error
})
export const { $checkPermission, withRight } = permissionCheck({ fetch: centreRights($http.getInfo), kept: $getPermission })

/** Returns the employee id for listing and submitting documents. Loads the user again if the home page could not. */
export async function employeeId(): Promise<string | undefined> {
  // A user who is already loaded costs no request.
  if (!$getUserInfo()) {
    await $setUserInfo().catch(({ message }: Error) => {
      // An empty message stays empty; any other is replaced by the hint to search again.
      throw new UserError(message && '尚未获取用户信息，请点击重新搜索')
    })
  }
  return $getUserInfo()?.employeeId
}

/** Shows a message until it is confirmed. Store keepers look at the headset in their hand and would miss a toast. */
export const tell = (text: string): Promise<DialogAnswer> => notice(text, { confirmText: '确认' })
export const ask = (text: string): Promise<boolean> => confirm(text, { confirmText: '确认' })

export const scannerPage = '/pages/barcode/barcode'

/**
 * The default for `allowed` is created once per call, so the three pages of a kind share one
 * check. Call this with the kind alone: given directly to `flatMap`, it would receive the array
 * index as `allowed`.
 */
const pagesOf = (kind: Kind, allowed = withRight(kind.right)): PageSettings[] => [
  { path: `${kind.folder}/index`, title: kind.title, pullDown: 'list', allowed, load: screenWith({ kind }, () => import('./pages/Documents.vue')) },
  { path: `${kind.folder}/detail`, title: `${kind.title}详情页`, swipeBack: false, allowed, load: screenWith({ kind }, () => import('./pages/DocumentPage.vue')) },
  { path: `${kind.folder}/confirm`, title: kind.confirmTitle, allowed, load: screenWith({ kind }, () => import('./pages/Confirmation.vue')) }
]

export default {
  name: 'headset-stock',
  launch: depotLaunch(),
  pages: [
    { path: '/pages/home/index', title: '耳机出入库', load: () => import('./pages/Home.vue') },
    ...kinds.flatMap(kind => pagesOf(kind)),
    { path: scannerPage, bar: false, load: () => import('@/components/scan/BarcodePage.vue') }
  ]
} satisfies RunnableMiniApp
