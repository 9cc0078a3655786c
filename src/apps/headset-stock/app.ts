import { endpointFunctions } from '@/api/endpoints'
import { headsetRule } from '@/api/rules'
import { depotClient, depotLaunch } from '@/frame/depot'
import type { RunnableMiniApp } from '@/frame/start'
import { toCome } from '@/frame/toCome'
import { centreRights, permissionCheck } from '@/utils/rights'
import { $getPermission, userLoader } from '@/utils/user'
import { endpoints } from './endpoints'

export { $confirm, $debug, $httpCache as $cache, $toast } from '@/frame/depot'
export { $getPermission, $getUserInfo } from '@/utils/user'

/** The kinds of stock document, in the order of the home page's buttons. */
export const $PERMISSIONS = {
  采购入库: 'assistant:headset_stock:purchase_inbound',
  退库入库: 'assistant:headset_stock:return_inbound',
  调拨出库: 'assistant:headset_stock:allocate_outbound',
  突发补货: 'assistant:headset_stock:sudden_outbound'
} as const

/** Where each kind's button leads, and the width of its icon in units of which 750 span the screen. */
export const $PermissionRouter: Record<keyof typeof $PERMISSIONS, { path: string; iconSize: number }> = {
  采购入库: { path: '/pages/purchaseInbound/index', iconSize: 60 },
  退库入库: { path: '/pages/returnInbound/index', iconSize: 60 },
  调拨出库: { path: '/pages/allocateOutbound/index', iconSize: 80 },
  突发补货: { path: '/pages/suddenOutbound/index', iconSize: 80 }
}

export const client = depotClient({
  replyRule: headsetRule,
  deviceHeaders: true,
  lines: { token: 'get-token', base: 'request host', call: 'request config' }
})
export const $http = endpointFunctions(client, endpoints)
/** The home page waits for it and shows the error. */
export const $setUserInfo = userLoader($http.getInfo, error => {
  throw error
})
/** What the user reads of a failure; nothing where he has been told already. */
export const $getErrorMsg = (failure: unknown): string => (failure as Error).message
export const { $checkPermission } = permissionCheck({ fetch: centreRights($http.getInfo), kept: $getPermission })

export default {
  name: 'headset-stock',
  launch: depotLaunch(),
  pages: [
    { path: '/pages/home/index', title: '耳机出入库', load: toCome },
    { path: '/pages/purchaseInbound/index', title: '采购入库', load: toCome },
    { path: '/pages/purchaseInbound/detail', title: '采购入库详情页', swipeBack: false, load: toCome },
    { path: '/pages/purchaseInbound/confirm', title: '采购入库单确认页', load: toCome },
    { path: '/pages/returnInbound/index', title: '退库入库', load: toCome },
    { path: '/pages/returnInbound/detail', title: '退库入库详情页', swipeBack: false, load: toCome },
    { path: '/pages/returnInbound/confirm', title: '退库入库确认页', load: toCome },
    { path: '/pages/allocateOutbound/index', title: '调拨出库', load: toCome },
    { path: '/pages/allocateOutbound/detail', title: '调拨出库详情页', swipeBack: false, load: toCome },
    { path: '/pages/allocateOutbound/confirm', title: '调拨出库确认页', load: toCome },
    { path: '/pages/suddenOutbound/index', title: '突发补货', load: toCome },
    { path: '/pages/suddenOutbound/detail', title: '突发补货详情页', swipeBack: false, load: toCome },
    { path: '/pages/suddenOutbound/confirm', title: '突发补货确认页', load: toCome },
    { path: '/pages/barcode/barcode', bar: false, load: toCome }
  ]
} satisfies RunnableMiniApp
