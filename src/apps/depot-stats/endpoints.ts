/*
 * Lists the depot service calls of the statistics app, with the types of what is sent and
 * returned. `app.ts` turns the table into `$http`, which `lostAnswer.ts` uses to look for a report
 * whose request got no answer.
 */
import { get, post } from '@/api/endpoints'
import type { DepotRights } from '@/utils/permissions'
import type { Formation, StoredReport, Train, TrainWorkReport } from './report'

/**
 * `list` may be missing, so callers need a fallback, such as the empty array in `isStored`.
 */
interface Rows<Row> {
  list?: Row[]
}

/**
 * Both dates are null when no period is chosen, as in `isStored`.
 */
export interface RecordQuery {
  pageNum: number
  pageSize: number
  workStartDate: string | null
  workEndDate: string | null
}

interface RecordPage {
  pageInfo?: Rows<StoredReport> & { pages?: number }
  auditMarshallingCount?: number
  unAuditMarshallingCount?: number
}

/**
 * The train and formation queries take no argument: their fixed fields ask for one large page,
 * 10024 trains or 1024 formations.
 */
export const endpoints = {
  getInfo: get<void, unknown, DepotRights>('/quorlet-server/getInfo', { fields: { appPath: 'quorlet-server' } }),

  queryTrain: post<void, Rows<Train>>('/quorlet-server/turnBackWorkTrainInfo/queryPage', { fields: { pageNum: 1, pageSize: 10024, status: 0 } }),
  queryTrainGroup: post<void, Rows<Formation>>('/quorlet-server/turnBackWorkMarshalling/queryPage', { fields: { pageNum: 1, pageSize: 1024 } }),
  queryStartTime: post<Pick<TrainWorkReport, 'workDate' | 'workType'>, { startingDate: string }>('/quorlet-server/turnBackWorkStatistics/queryStartingDate'),
  addRecord: post<TrainWorkReport>('/quorlet-server/turnBackWorkStatistics/save'),

  getRecordList: post<RecordQuery, RecordPage>('/quorlet-server/turnBackWorkStatistics/queryRecordPage'),
  queryReportDetail: post<{ id: string }, StoredReport>('/quorlet-server/turnBackWorkStatistics/queryDetail')
}
