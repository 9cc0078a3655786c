/*
 * Sets up the maintenance app: its client, the functions for its endpoints, and its pages with the
 * rights that open them. `$http` feeds the permission check, the check yields the `allowed`
 * conditions, and the page table uses them, so these steps have to run in this order when the
 * module loads. Pages are imported on demand. The two report pages also wait for the workplace,
 * which is fetched alongside the page's code, and if either fails, the whole load fails.
 */
import { endpointFunctions } from '@/api/endpoints'
import { mediaClient } from '@/families/media'
import { launchKeeping } from '@/frame/launch'
import { parsedRecords } from '@/frame/parameters'
import type { RunnableMiniApp } from '@/frame/start'
import { centreRights, keptPermissions, permissionCheck } from '@/utils/permissions'
import { endpoints } from './endpoints'
import { keyOf } from './pages/entries'
import { ensureWorkplace } from './workplace'

export { $show, $storage, $time } from '@/families/media'

export const client = mediaClient()
/**
 * Other modules, such as the order actions, import this from here. If this module comes to depend
 * on one of them in turn, that one must not use `$http` while it is still loading.
 */
export const $http = endpointFunctions(client, endpoints)

/** Loads a report's page together with the user's workplace, which decides on the form and its defaults. */
const withWorkplace = <Page>(load: () => Promise<Page>) => async () => (await Promise.all([load(), ensureWorkplace()]))[0]

/**
 * `$http.getUserInfo` is handed over as a function and isn't called on this line. It is read at
 * once, though, so `$http` must already exist.
 */
const { withRight } = permissionCheck({ fetch: centreRights($http.getUserInfo), kept: keptPermissions })
/**
 * Passes each name through `keyOf` first, so the page table uses the names that `keyOf` takes
 * rather than the keys themselves. A right for a new page has to be known there too.
 */
const withAnyRight = (...rights: string[]) => withRight(...rights.map(keyOf))
/** Users with any list of orders can open the orders' steps. */
const canReadOrders = withAnyRight('unfinish', 'cancelNumber', 'mymission', 'notice', 'datamanage')

/**
 * A page's name can't be derived from its path: `/pages/waitCancel/dueCancel` is called
 * `waitHandle_cancelDue`. The page for a related order answers to two names, and both have to stay
 * while callers use them. The home page and the two pages with media pictures have no `allowed`.
 * The report pages list several rights because other entries lead to them as well: `dailyinspect`
 * and `unfinish` are listed for both, `errorprocess` only for the fault report. A new page that
 * shows an order's steps belongs under `canReadOrders`, not under the right of a single list.
 */
export default {
  name: 'media-maintenance',
  launch: launchKeeping(),
  deliver: parsedRecords,
  pages: [
    { path: '/pages/index', name: 'index', bar: false, load: () => import('./pages/Home.vue') },
    { path: '/pages/waitHandle/index', name: 'waitHandle', title: '待处理', allowed: withAnyRight('unfinish'), load: () => import('./pages/pending/PendingOrders.vue') },
    { path: '/pages/waitHandle/daily-detail', name: 'waitHandle_daily_detail', title: '日常巡检', allowed: withAnyRight('unfinish'), load: () => import('./pages/pending/PendingInspection.vue') },
    { path: '/pages/waitHandle/fault-detail', name: 'waitHandle_fault_detail', title: '设备故障', allowed: withAnyRight('unfinish'), load: () => import('./pages/pending/PendingFault.vue') },
    { path: '/pages/waitHandle/audit-detail', name: 'audit_detail', title: '确认', allowed: withAnyRight('unfinish'), load: () => import('./pages/pending/FaultApproval.vue') },
    { path: '/pages/waitHandle/audit-hk', name: 'audit_hk', title: '确认', allowed: withAnyRight('unfinish'), load: () => import('./pages/pending/PictureDisposal.vue') },
    { path: '/pages/waitHandle/audit-gz', name: 'audit_gz', title: '确认', allowed: withAnyRight('unfinish'), load: () => import('./pages/pending/RepairReport.vue') },
    { path: '/pages/waitHandle/audit-fhy', name: 'audit_fhy', title: '确认', allowed: withAnyRight('unfinish'), load: () => import('./pages/pending/SiteCheck.vue') },
    { path: '/pages/relativeRecord/reSendAudit', name: 'audit_reSend', title: '重新派单', allowed: canReadOrders, load: () => import('./pages/related/NewDispatch.vue') },
    { path: '/pages/waitCancel/index', name: 'waitCancel', title: '待销号', allowed: withAnyRight('cancelNumber'), load: () => import('./pages/closeOuts/CloseOuts.vue') },
    { path: '/pages/waitCancel/detail', name: 'waitCancel_detail', title: '销号处理', allowed: withAnyRight('cancelNumber'), load: () => import('./pages/closeOuts/OpenCase.vue') },
    { path: '/pages/waitCancel/dueCancel', name: 'waitHandle_cancelDue', title: '销号处理', allowed: withAnyRight('cancelNumber'), load: () => import('./pages/closeOuts/CloseOutReport.vue') },
    { path: '/pages/relativeRecord/index', name: 'relativeRecord', title: '相关记录', allowed: withAnyRight('mymission'), load: () => import('./pages/related/RelatedOrders.vue') },
    { path: '/pages/relativeRecord/detail', name: ['relativeRecord_detail', 'waitHandle_detail'], allowed: canReadOrders, load: () => import('./pages/related/RelatedOrder.vue') },
    { path: '/pages/relativeRecord/components/records/record', name: 'record', allowed: canReadOrders, load: () => import('./pages/related/StepRecord.vue') },
    { path: '/pages/dataManage/index', name: 'dataManage', title: '数据管理', allowed: withAnyRight('datamanage'), load: () => import('./pages/allOrders/AllOrders.vue') },
    { path: '/pages/dataManage/conditions', name: 'conditions', title: '条件筛选', allowed: withAnyRight('datamanage'), load: () => import('./pages/allOrders/OrderFilter.vue') },
    { path: '/pages/dataManage/export', name: 'exportData', title: '导出字段', allowed: withAnyRight('datamanage'), load: () => import('./pages/allOrders/ExportFields.vue') },
    { path: '/pages/dataManage/detail', name: 'dataManage_detail', title: '详情', allowed: withAnyRight('datamanage'), load: () => import('./pages/allOrders/AnyOrder.vue') },
    { path: '/pages/daymaintenance/index', name: 'daymaintenance', title: '日常巡检', allowed: withAnyRight('dailyinspect', 'unfinish'), load: withWorkplace(() => import('./pages/inspectionReport/InspectionReport.vue')) },
    { path: '/pages/repairs/index', name: 'repairs', title: '故障报修', allowed: withAnyRight('errorprocess', 'dailyinspect', 'unfinish'), load: withWorkplace(() => import('./pages/faultReport/FaultReport.vue')) },
    { path: '/pages/copyRecord/index', name: 'copyRecord', title: '抄送记录', allowed: withAnyRight('notice'), load: () => import('./pages/copies/CopiedOrders.vue') },
    { path: '/pages/copyRecord/detail', name: 'copyRecordDetail', title: '抄送记录', allowed: withAnyRight('notice'), load: () => import('./pages/copies/CopiedOrder.vue') },
    { path: '/pages/staffing/index', name: 'staffing', title: '人员配置', allowed: withAnyRight('deploy'), load: () => import('./pages/Staffing.vue') },
    { path: '/pages/problem/index', name: 'problem', title: '问题分类', allowed: withAnyRight('problemPageQuery'), load: () => import('./pages/problems/Problems.vue') },
    { path: '/pages/mediaSource/selectView', name: 'mediaSource', title: '媒体图片', load: () => import('./pages/media/MediaPlace.vue') },
    { path: '/pages/mediaSource/index', name: 'mediaList', title: '媒体图片', load: () => import('./pages/media/MediaPictures.vue') },
    { path: '/pages/problem/judgment', name: 'safety_situation_judgment', title: '安全情况判断', allowed: withAnyRight('problemPageQuery'), load: () => import('./pages/problems/Judgement.vue') }
  ]
} satisfies RunnableMiniApp
