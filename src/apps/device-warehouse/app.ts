import { createClient } from '@/api/client'
import { endpointFunctions } from '@/api/endpoints'
import { plainRule } from '@/api/rules'
import { warehouseAlone, warehouseVersion } from '@/api/settings'
import { env, warehouseBase } from '@/api/warehouse'
import { fromJson } from '@/common/utils/json'
import { readLaunch } from '@/frame/launch'
import type { RunnableMiniApp } from '@/frame/start'
import { toCome } from '@/frame/toCome'
import { log } from '@/platform/log'
import { warehouseStore } from '@/utils/stores'
import { upgrade } from '@/utils/upgrade'
import { endpoints } from './endpoints'

export { warehouseStore as $store } from '@/utils/stores'

/** Inside the staff app, whose user is the warehouse; else the warehouse signs in itself. */
export const isInKelpie = !warehouseAlone

export const client = createClient({
  base: warehouseBase,
  login: { token: () => warehouseStore.data.token, forget() {} },
  tokenHeaders: ['Token', 'Authorization'],
  replyRule: plainRule,
  cookies: true
})
export const $http = endpointFunctions(client, endpoints)

/** The staff app's account of a warehouse is the warehouse: its login name is the code. */
interface WarehouseAccount {
  userId: number | string
  userLoginName: string
  userName: string
}

function takeOver(text: string | undefined): void {
  log.write('App handle ====', text)
  const { environment = '', token, user } = readLaunch(text)
  log.write('App handle environment ====', environment)
  env.save(environment)
  env.init()
  log.write('App handle token ====', token)
  // Without a user the warehouse's own login page opens.
  const account = fromJson<WarehouseAccount | null>(user as string)
  warehouseStore.data = { id: account?.userId ?? 0, code: account?.userLoginName ?? 0, name: account?.userName ?? 0, token }
  warehouseStore.hasLogin = true
  log.write('App handle dt ====', warehouseStore.data)
}

export default {
  name: 'device-warehouse',
  launch(text) {
    env.init()
    warehouseStore.version = warehouseVersion
    warehouseStore.versionName = env.get()
    void upgrade()
    if (isInKelpie) takeOver(text)
  },
  pages: [
    { path: '/pages/launch/index', bar: false, load: toCome },
    { path: '/pages/index/index', title: '仓库管理', load: toCome },
    { path: '/pages/innerRepair/innerRepair', title: '仓库维修', load: toCome },
    { path: '/pages/innerRepair/innerRepairList', title: '仓库维修列表', load: toCome },
    { path: '/pages/views/details', title: '设备详情', load: toCome },
    { path: '/pages/statistics/list', load: toCome },
    { path: '/pages/statistics/statistics', title: '设备统计', load: toCome },
    { path: '/pages/warehousing/warehousing', title: '设备入库', load: toCome },
    { path: '/pages/upapp/index', title: '更新', load: () => import('./setup/install.vue') },
    { path: '/pages/history/history', title: '历史工单', pullDown: true, load: toCome },
    { path: '/pages/views/typeIn', title: '设备录入', load: toCome },
    { path: '/pages/views/inspectionDetails', load: toCome },
    { path: '/pages/Inventory/InventoryList', title: '盘库', load: toCome },
    { path: '/pages/Inventory/Inventory', load: toCome },
    { path: '/pages/Inventory/inspectionDetails', load: toCome },
    { path: '/pages/login/login', bar: false, load: toCome },
    { path: '/pages/dev/dev', load: () => import('./setup/developer.vue') },
    { path: '/pages/repairLogin/index', bar: false, load: toCome },
    { path: '/pages/repairLogin/repair', title: '维修情况', load: toCome },
    { path: '/pages/repairLogin/scanRepair', title: '维修情况', load: toCome },
    { path: '/pages/repairLogin/dateRepair', bar: false, load: toCome },
    { path: '/pages/verification/verification', bar: false, load: toCome },
    { path: '/pages/verification/verification_scan', title: '维修核验', load: toCome },
    { path: '/pages/views/setDate', title: '更新生产日期', load: toCome },
    { path: '/pages/views/wblNoprodList', title: '登记列表', load: toCome },
    { path: '/pages/views/setDateDetails', title: '登记详细', load: toCome },
    { path: '/pages/views/typeInAll', title: '设备录入', load: toCome }
  ]
} satisfies RunnableMiniApp
