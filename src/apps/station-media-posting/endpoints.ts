/*
 * Describes the service calls for station orders as a table of paths, request types and answer
 * types, which `app.ts` binds to its client to form `$http`. Calls that share a path are told
 * apart by their constant `fields`: `getTodoList` and `getRecordList` differ only in `statusFlag`,
 * 1 or 2. These constants are missing from the request types, so callers don't pass them.
 */
import { get, post } from '@/api/endpoints'
import type { Paging } from '@/composables/usePagedList'
import type { SignedIn } from '@/utils/user'
import type { Attachment, DatedResult, Medium, Operation, OperationDetail, OperationKey, Station, StationRecord } from './records'

export interface ListQuery extends Paging {
  /** "0" last two months, "1" this month, "2" this week, "3" today. */
  dateRangeType: string
  stationName: string
}
interface OperationPage {
  isLastPage?: boolean
  list?: Operation[]
}
/**
 * Calls that use `Omit` to drop `workOrderNum` need only the operation and the station, which is
 * why `mediaToDo` works without the full order key.
 */
type AtStation = OperationKey & Pick<Station, 'station'>
/** The order, station and day of a result. */
interface DatedKey extends OperationKey {
  stationId: string | number
  operationTime: string
  parentWorkOrderNo: string
  parentWorkOrderId?: string | number
  /**
   * Not among the constant `fields` of `addResult`, so the caller has to pass it.
   */
  addType: '1'
}

const operation = '/railway-media-query/point-publish-operation'
const attachment = '/railway-media-query/point-publish-attachment'

export const endpoints = {
  getUserInfo: get<void, SignedIn>('/railway-media-inspect/getInfo', { loading: true }),
  getToDoOperationCount: get<void, number>(`${operation}/getToDoOperationCount`, { form: true }),
  getTodoList: post<ListQuery, OperationPage>(`${operation}/getPageList`, { fields: { statusFlag: 1 } }),
  getRecordList: post<ListQuery, OperationPage>(`${operation}/getPageList`, { fields: { statusFlag: 2 } }),
  getOperationDetail: post<OperationKey, OperationDetail>(`${operation}/getOperationDetail`),
  /** The stations, and below the media, that still have work to do. */
  getStationSelectionList: post<Pick<Operation, 'operationNum'>, Station[]>(`${operation}/getStationSelectionList`, { fields: { toDoFlag: 1 } }),
  getMediaSelectionList: post<Omit<AtStation, 'workOrderNum'>, Pick<Medium, 'mediaNum'>[]>(`${operation}/getMediaSelectionList`, { fields: { toDoFlag: 1 } }),
  getStationOperationInfo: post<AtStation, StationRecord>(`${operation}/getStationOperationInfo`),
  getMediaOperationInfo: post<AtStation & { mediaNumList: string[] }, Pick<Medium, 'mediaNum' | 'dwAttachmentList'>[]>(`${operation}/getMediaOperationInfo`),
  /** Saves the result of one day. */
  addResult: post<DatedResult & DatedKey>(`${operation}/add`),
  submitToAudit: post<Partial<AtStation> & { operationTime: string; mediaNumList: string[] }>(`${operation}/submitToAudit`, { fields: { workOrderType: 1 } }),

  addMedia: post<AtStation & Omit<Attachment, 'id'>, Attachment>(`${attachment}/add`),
  deleteMedia: post<Omit<AtStation, 'workOrderNum'> & Pick<Attachment, 'id' | 'attachType' | 'attachUrl'>>(`${attachment}/delete`),
  /** Deletes an uploaded file that wasn't registered. */
  deletePic: post<{ url: string }>('/railway-media-query/oss-kelpie/delete', { silent: true })
}
