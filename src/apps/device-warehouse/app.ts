/*
 * Sets up the warehouse app: its API client, its dialogs and the definition that the frame starts.
 * On launch the environment is prepared first, then `upgrade` is started, and inside the staff app
 * the launch text signs the warehouse in. The login lives in `warehouseStore`: the client reads
 * the token from there, and the page table's `allowed` reads the login flag. Pages are given as
 * import functions, so their code isn't loaded together with this module.
 */
import { createClient } from '@/api/client'
import { endpointFunctions } from '@/api/endpoints'
import { plainRule } from '@/api/rules'
import { warehouseAlone, warehouseVersion } from '@/api/settings'
import { confirm } from '@/common/utils/messages'
import { storage } from '@/common/utils/storage'
import { readLaunch } from '@/frame/launch'
import { parsedRecords } from '@/frame/parameters'
import type { RunnableMiniApp } from '@/frame/start'
import { dialog, type DialogAnswer } from '@/platform/feedback'
import { parsed } from '@/platform/http'
import { log } from '@/platform/log'
import { endpoints } from './endpoints'
import { env, warehouseBase } from './environment'
import { signOut } from './session'
import { warehouseStore } from './store'
import { upgrade } from './upgrade'

export { toast as $toast } from '@/platform/feedback'
export { warehouseStore as $store } from './store'

/** Asks a question. True only if the user confirms. */
export const $confirm = (text: string): Promise<boolean> => confirm(text, { title: '提示' })
/** Shows a success until the user closes it. */
export const $done = (content: string): Promise<DialogAnswer> => dialog({ title: '提示', content, showCancel: false, icon: 'success' })

/** Inside the staff app, the user's account is the warehouse. Otherwise the warehouse signs in on the login page. */
export const isInKelpie = !warehouseAlone

/**
 * The token is read through a function, so a later sign-in counts without building a new client.
 * `forget` is empty: when the client calls it, the store keeps its token and its login flag.
 */
export const client = createClient({
  base: warehouseBase,
  login: { token: () => warehouseStore.data.token, forget() {} },
  tokenHeaders: ['Token', 'Authorization'],
  replyRule: plainRule,
  cookies: true
})
export const $http = endpointFunctions(client, endpoints)

/** The staff app's account of a warehouse. Its login name is the warehouse's code. */
interface WarehouseAccount {
  userId: number | string
  /**
   * Stored as `code`, which `bind` sends as `cdh` when it assigns a device to the warehouse.
   */
  userLoginName: string
  userName: string
}

/**
 * Takes over the login that the staff app passes along at launch. The environment is saved and
 * initialised even if the text holds no token; only the store's login depends on one.
 */
function signInFromLaunch(text: string | undefined): void {
  log.write('App handle ====', text)
  const { environment = '', token, user } = readLaunch(text)
  // Another staff login may belong to somebody else, so it ends the warehouse's own.
  if (token && token !== storage.getStorageDataSync('token')) {
    // Not awaited, so the new token is stored while the sign-out may still be under way.
    void signOut()
    // Remembered for the next launch: if that brings the same token, the comparison above skips
    // the sign-out.
    storage.setStorageDataSync('token', token)
  }
  log.write('App handle environment ====', environment)
  env.save(environment)
  // The second `init` of this launch. The first one, in `launch`, ran before the passed
  // environment had been saved.
  env.init()
  log.write('App handle token ====', token)
  const account = parsed(user as string) as WarehouseAccount | null | undefined
  // Without an account, the login page opens.
  if (!token || typeof account !== 'object') return
  // Replaces the data as a whole, so nothing remains of the warehouse that was signed in before.
  // Fields that the account lacks become 0.
  warehouseStore.data = { id: account?.userId ?? 0, code: account?.userLoginName ?? 0, name: account?.userName ?? 0, token }
  // Set after the data, so that whatever runs because of this flag finds the token and the code in
  // place.
  warehouseStore.hasLogin = true
  log.write('App handle dt ====', warehouseStore.data)
}

/** For pages that need a login. The home page checks it itself. */
const allowed = () => warehouseStore.hasLogin

/**
 * The guarded pages share one `allowed` function, which reads the store when it is called. A login
 * during the session therefore counts without rebuilding this table.
 */
export default {
  name: 'device-warehouse',
  launch(text) {
    // Has to come before `env.get()` is read for the version name below.
    env.init()
    warehouseStore.version = warehouseVersion
    warehouseStore.versionName = env.get()
    // Not awaited, so a slow `upgrade` doesn't hold up the sign-in.
    void upgrade()
    // Outside the staff app the launch text is ignored and the store's login stays as it is.
    if (isInKelpie) signInFromLaunch(text)
  },
  deliver: parsedRecords,
  pages: [
    { path: '/pages/launch/index', bar: false, load: () => import('./pages/Launch.vue') },
    { path: '/pages/index/index', title: '仓库管理', load: () => import('./pages/Home.vue') },
    { path: '/pages/innerRepair/innerRepair', title: '仓库维修', allowed, load: () => import('./pages/repairs/RepairForm.vue') },
    { path: '/pages/innerRepair/innerRepairList', title: '仓库维修列表', allowed, load: () => import('./pages/repairs/Repairs.vue') },
    { path: '/pages/views/details', title: '设备详情', allowed, load: () => import('./pages/dates/Device.vue') },
    { path: '/pages/statistics/list', allowed, load: () => import('./pages/statistics/DevicesOfType.vue') },
    { path: '/pages/statistics/statistics', title: '设备统计', allowed, load: () => import('./pages/statistics/Statistics.vue') },
    { path: '/pages/warehousing/warehousing', title: '设备入库', allowed, load: () => import('./pages/entry/ScanIn.vue') },
    { path: '/pages/upapp/index', title: '更新', load: () => import('./pages/setup/Install.vue') },
    { path: '/pages/history/history', title: '历史工单', pullDown: 'list', allowed, load: () => import('./pages/orders/Orders.vue') },
    { path: '/pages/views/typeIn', title: '设备录入', allowed, load: () => import('./pages/entry/KnownType.vue') },
    { path: '/pages/views/inspectionDetails', title: '工单详情', allowed, load: () => import('./pages/orders/Order.vue') },
    { path: '/pages/Inventory/InventoryList', title: '盘库', allowed, load: () => import('./pages/counts/CountTasks.vue') },
    { path: '/pages/Inventory/Inventory', title: '盘库', allowed, load: () => import('./pages/counts/Count.vue') },
    { path: '/pages/Inventory/inspectionDetails', title: '设备详情', allowed, load: () => import('./pages/counts/CountedDevice.vue') },
    { path: '/pages/login/login', bar: false, load: () => import('./pages/Login.vue') },
    { path: '/pages/dev/dev', title: '环境设置', load: () => import('./pages/setup/Environment.vue') },
    { path: '/pages/repairLogin/index', bar: false, load: () => import('./pages/samples/RepairHome.vue') },
    { path: '/pages/repairLogin/repair', title: '维修情况', load: () => import('./pages/samples/DayRepairs.vue') },
    { path: '/pages/repairLogin/scanRepair', title: '维修情况', load: () => import('./pages/samples/RepairEntry.vue') },
    { path: '/pages/repairLogin/dateRepair', bar: false, load: () => import('./pages/samples/RepairPeriods.vue') },
    { path: '/pages/verification/verification', bar: false, load: () => import('./pages/samples/Verifications.vue') },
    { path: '/pages/verification/verification_scan', title: '维修核验', load: () => import('./pages/samples/Verification.vue') },
    { path: '/pages/views/setDate', title: '更新生产日期', allowed, load: () => import('./pages/dates/ProductionDate.vue') },
    { path: '/pages/views/wblNoprodList', title: '登记列表', pullDown: 'list', allowed, load: () => import('./pages/dates/Unregistered.vue') },
    { path: '/pages/views/setDateDetails', title: '登记详细', allowed, load: () => import('./pages/dates/Registration.vue') },
    { path: '/pages/views/typeInAll', title: '设备录入', allowed, load: () => import('./pages/entry/NewDevice.vue') }
  ]
} satisfies RunnableMiniApp
