/*
 * Declares the requests of this mini app and the shapes they exchange, as a table that app.ts
 * binds to its client. Each entry names its input type first and, where an answer is used, the
 * answer type second; `void` stands for no input. The report requests share a path prefix and
 * mostly come in pairs, one for each kind of train.
 */
import { get, post } from '@/api/endpoints'
import type { SignedIn } from '@/utils/user'
import type { BulletReport, NormalReport, StoredReport } from './reports'

/**
 * Entries are nested, and each one has a `dictCode` of its own besides that of the dictionary.
 */
export interface Dictionary {
  dictCode: string
  sysDictDataVos: { dictName: string; dictCode: string }[]
}

/**
 * `bottomNo` can be absent, so only `id` is certain to be there.
 */
export interface TrainSet {
  id: number
  bottomNo?: string
  /** How many groups of coaches it has: 1 or 2. */
  configurationCarriages?: number | string
}

/** A conductor's search. */
export interface ReportQuery {
  /**
   * The codes of `StoredReport.recordStatus`, but as text: 0 unconfirmed, 1 confirmed. Cancelled
   * reports, 2, can't be asked for.
   */
  recordStatus: '0' | '1'
  /**
   * `TrainType` as text: 0 normal-speed, 1 bullet train.
   */
  trainType?: '0' | '1'
  /** The number of the train set. */
  underCar?: string
}

export interface Waiting {
  num: number
  /** Whether the user has their own train set. Only sent for bullet trains. */
  isBind?: boolean
}

/**
 * For example, `reports('eliminateReportInfoCommit')` gives
 * "/vectorPrevent/eliminate-report-info/eliminateReportInfoCommit".
 */
const reports = (name: string) => `/vectorPrevent/eliminate-report-info/${name}`

/**
 * In the pairs, the name with "Normal" belongs to normal-speed trains and the one without it to
 * bullet trains. Cancelling takes one `orderId`, while confirming takes `orderIds`, which is still
 * a single text.
 */
export const endpoints = {
  getUserInfo: post<void, SignedIn>('/usercenter/kelpie/getInfoByJson', { token: true, fields: { appPath: 'vectorPrevent' } }),

  getTrainByPqCode: post<{ pqCode?: string }, { cdh?: string }>('/orderingfood/pqcode/getPqInfoByPqCode'),
  getTrainBottomNoList: post<void, TrainSet[]>('/vectorPrevent/highSpeedTrainTypes/sysDataList', { fields: {} }),
  queryLibraryInfoByPrincipalId: get<void, { libraryName: string }[]>('/vectorPrevent/library-principal-rel/queryLibraryInfoByPrincipalId'),
  sysDictDatasAll: post<void, Dictionary[]>('/vectorPrevent/sys-dict-data/sysDictDatasAll'),
  sysDictDataQueryInfos: post<{ dictCode: string }, Dictionary[]>('/vectorPrevent/sys-dict-data/sysDictDataQueryInfos'),

  normalEliminateReportInfoCommit: post<NormalReport>(reports('normalEliminateReportInfoCommit')),
  eliminateReportInfoCommit: post<BulletReport>(reports('eliminateReportInfoCommit')),
  normalEliminateReportInfoCancel: post<{ orderId: string }>(reports('normalEliminateReportInfoCancel'), { form: true }),
  eliminateReportInfoCancel: post<{ orderId: string }>(reports('eliminateReportInfoCancel'), { form: true }),
  queryNormalEliminateReportInfoDetail: get<{ orderId: string }, StoredReport>(reports('queryNormalEliminateReportInfoDetail')),
  queryEliminateReportInfoDetail: get<{ orderId: string }, StoredReport>(reports('queryEliminateReportInfoDetail')),
  normalEliminateReportInfoConfirm: post<{ orderIds: string }>(reports('normalEliminateReportInfoConfirm'), { form: true }),
  eliminateReportInfoConfirm: post<{ orderIds: string }>(reports('eliminateReportInfoConfirm'), { form: true }),

  obtainNormalBindUnconfirmedOrderCount: get<void, Waiting>(reports('obtainNormalBindUnconfirmedOrderCount')),
  obtainBindUnconfirmedOrderCount: get<void, Waiting>(reports('obtainBindUnconfirmedOrderCount')),
  queryNormalEliminateReportInfoForWarehouseStaff: get<{ recordStatus: string }, StoredReport[]>(reports('queryNormalEliminateReportInfoForWarehouseStaff')),
  queryNormalEliminateReportInfoForTrainConductor: post<ReportQuery, StoredReport[]>(reports('queryNormalEliminateReportInfoForTrainConductor'))
}
