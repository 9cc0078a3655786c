import { endpointFunctions } from '@/api/endpoints'
import { launchKeeping } from '@/frame/launch'
import { mediaClient } from '@/frame/media'
import type { RunnableMiniApp } from '@/frame/start'
import { parsedRecords } from '@/router/parameters'
import { endpoints } from './endpoints'
import { workplaceArrived } from './workplace'

export { $check, $show, $storage, $time, $tools } from '@/frame/media'

export const client = mediaClient()
export const $http = endpointFunctions(client, endpoints)

/** Where the user works decides what a report offers and begins with. */
const report = <Page>(load: () => Promise<Page>) => async () => (await Promise.all([load(), workplaceArrived()]))[0]

export default {
  name: 'media-maintenance',
  launch: launchKeeping(),
  deliver: parsedRecords,
  pages: [
    { path: '/pages/index', name: 'index', bar: false, load: () => import('./pages/index.vue') },
    { path: '/pages/waitHandle/index', name: 'waitHandle', title: '待处理', load: () => import('./pages/waitHandle/index.vue') },
    { path: '/pages/waitHandle/daily-detail', name: 'waitHandle_daily_detail', title: '日常巡检', load: () => import('./pages/waitHandle/daily-detail.vue') },
    { path: '/pages/waitHandle/fault-detail', name: 'waitHandle_fault_detail', title: '设备故障', load: () => import('./pages/waitHandle/fault-detail.vue') },
    { path: '/pages/waitHandle/audit-detail', name: 'audit_detail', title: '确认', load: () => import('./pages/waitHandle/audit-detail.vue') },
    { path: '/pages/waitHandle/audit-hk', name: 'audit_hk', title: '确认', load: () => import('./pages/waitHandle/audit-hk.vue') },
    { path: '/pages/waitHandle/audit-gz', name: 'audit_gz', title: '确认', load: () => import('./pages/waitHandle/audit-gz.vue') },
    { path: '/pages/waitHandle/audit-fhy', name: 'audit_fhy', title: '确认', load: () => import('./pages/waitHandle/audit-fhy.vue') },
    { path: '/pages/relativeRecord/reSendAudit', name: 'audit_reSend', title: '重新派单', load: () => import('./pages/relativeRecord/reSendAudit.vue') },
    { path: '/pages/waitCancel/index', name: 'waitCancel', title: '待销号', load: () => import('./pages/waitCancel/index.vue') },
    { path: '/pages/waitCancel/detail', name: 'waitCancel_detail', title: '销号处理', load: () => import('./pages/waitCancel/detail.vue') },
    { path: '/pages/waitCancel/dueCancel', name: 'waitHandle_cancelDue', title: '销号处理', load: () => import('./pages/waitCancel/dueCancel.vue') },
    { path: '/pages/relativeRecord/index', name: 'relativeRecord', title: '相关记录', load: () => import('./pages/relativeRecord/index.vue') },
    { path: '/pages/relativeRecord/detail', name: ['relativeRecord_detail', 'waitHandle_detail'], load: () => import('./pages/relativeRecord/detail.vue') },
    { path: '/pages/relativeRecord/components/records/record', name: 'record', load: () => import('./pages/relativeRecord/components/records/record.vue') },
    { path: '/pages/dataManage/index', name: 'dataManage', title: '数据管理', buttons: [{ label: '筛选', icon: 'filter' }], load: () => import('./pages/dataManage/index.vue') },
    { path: '/pages/dataManage/conditions', name: 'conditions', title: '条件筛选', load: () => import('./pages/dataManage/conditions.vue') },
    { path: '/pages/dataManage/export', name: 'exportData', title: '导出字段', load: () => import('./pages/dataManage/export.vue') },
    { path: '/pages/dataManage/detail', name: 'dataManage_detail', title: '详情', load: () => import('./pages/dataManage/detail.vue') },
    { path: '/pages/daymaintenance/index', name: 'daymaintenance', title: '日常巡检', load: report(() => import('./pages/daymaintenance/index.vue')) },
    { path: '/pages/repairs/index', name: 'repairs', title: '故障报修', load: report(() => import('./pages/repairs/index.vue')) },
    { path: '/pages/copyRecord/index', name: 'copyRecord', title: '抄送记录', load: () => import('./pages/copyRecord/index.vue') },
    { path: '/pages/copyRecord/detail', name: 'copyRecordDetail', title: '抄送记录', load: () => import('./pages/copyRecord/detail.vue') },
    { path: '/pages/staffing/index', name: 'staffing', title: '人员配置', load: () => import('./pages/staffing/index.vue') },
    { path: '/pages/problem/index', name: 'problem', title: '问题分类', load: () => import('./pages/problem/index.vue') },
    { path: '/pages/mediaSource/selectView', name: 'mediaSource', title: '媒体图片', load: () => import('./pages/mediaSource/selectView.vue') },
    { path: '/pages/mediaSource/index', name: 'mediaList', title: '媒体图片', load: () => import('./pages/mediaSource/index.vue') },
    { path: '/pages/problem/judgment', name: 'safety_situation_judgment', title: '安全情况判断', load: () => import('./pages/problem/judgment.vue') }
  ]
} satisfies RunnableMiniApp
