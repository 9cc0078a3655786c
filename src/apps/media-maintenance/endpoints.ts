/*
 * Describes the requests to the media maintenance service as one table, in which an entry gives
 * the HTTP method, the path and the types of what is sent and what comes back. Other code calls
 * the entries by name on `$http`, as `lostAnswer.ts` does. The interfaces before the table are
 * bodies and answers, some of them shared by several entries. Orders pass through it in stages:
 * list calls yield ids, detail calls turn an id into a full record, and decision calls send the id
 * back with a remark or a result.
 */
import { get, post } from '@/api/endpoints'
import type { ListPage, Paging } from '@/composables/usePagedList'
import type { SignedIn } from '@/utils/user'
import type { FaultType, Phenomenon } from './faultTypes'
import type {
  CancellationRecord, DailyInspectionOrder, DailyRow, Decision, FaultOrder, FaultRow, Id, ListedOrder, PosterChange, PriceRow, StationFault, Step, Warranty, WorkReport
} from './orders'
import type { Branch, Department, Officer, Position } from './organisation'
import type { Medium, MediaPlace, MediaStation } from './media'
import type { Category, Problem } from './problems'

/**
 * Each path below starts with this prefix and adds its own slash, so the prefix must not end in
 * one.
 */
const service = '/railway-media-inspect'

/** Where the user works, and who holds the positions that decide on their reports. Some users have no department. */
export interface Workplace {
  userId: Id
  deptId: Id | null
  deptName: string | null
  /**
   * The types let the id and the name be null independently of each other, so check the one that
   * is used.
   */
  companyId: Id | null
  company: string | null
  /** Whether the user inspects for a third party. */
  thirdDept: boolean | null
  /**
   * The list can be missing or null and an entry can lack its position, so guard against both
   * before looking up who holds a position.
   */
  defaultPositionList?: { position: string | null; userId: Id; userName: string }[] | null
}

export interface Period {
  /**
   * Works together with `offset`: the search for an order that was reported today sends 'DAY' with
   * 0.
   */
  timeUnit: string
  /**
   * 0 is a real value, the current day if the unit is 'DAY', so test for '' and not for falsiness.
   * `lostAnswer.ts` sends '' with an empty `checkTime` when it looks through the pending orders
   * without choosing a period.
   */
  offset: number | ''
}

/** The person who gets the repair, the warranty, and the contract if there is one. */
export interface Dispatch {
  /**
   * Required here, but `businessApprove`, `engineerConfirm` and `fallbackEngineerConfirm` take
   * `Partial<Dispatch>`. The compiler therefore accepts those calls without a reviewer, and a
   * caller that dispatches has to make sure itself that the fields are filled.
   */
  reviewerId: Id
  reviewerName?: string
  /**
   * `underContract` treats 1 and 2 as paid under a contract and 0 as not, so this value has to
   * agree with whether `contractId` is sent.
   */
  warrantyExpiration: Warranty
  contractId?: Id
}

/**
 * The common body of `engineerConfirm`, `leaderCheck` and `businessConfirm`. They differ in their
 * paths, and `engineerConfirm` also accepts the dispatch and the cost fields.
 */
interface OnFault {
  /**
   * Nullable because a listed order has no fault order id if it is only a daily inspection. The
   * type doesn't stop a call with null, so the caller must know that it has a fault order.
   */
  faultOrderId: Id | null
  /**
   * The steps of an order have a field of the same name and shape. An `attitude` of 0 is a
   * rejection there, so a truthiness test would confuse it with a missing decision.
   */
  resultJson: Decision
}

/**
 * The common body of the calls that reject, close out or confirm a daily order. It identifies the
 * order by `workOrderId`, whereas `OnFault` uses `faultOrderId`; the two ids aren't
 * interchangeable although both have the type `Id`.
 */
interface OnCase {
  workOrderId: Id | null
  /**
   * Required, unlike the remark inside `Decision`. The body of `reject` has room for both, since
   * it adds `resultJson` to these fields.
   */
  remark: string
}

/** A copy of an order for the user's information. All kinds of orders share these fields. */
export interface Notice {
  /** The id of the order or close-out record. */
  id: Id
  /**
   * Identifies the copy, not the order. `addReadFlag` expects this one, and passing the value of
   * `id` instead would still compile because both are of type `Id`.
   */
  noticeId: Id
  /**
   * A text, so a plain truthiness test would count even "0" as true.
   */
  isReaded: string
  submitterName: string
  submitTime: string
  /**
   * Optional, like some of the fields below, because the copies of inspections, faults and
   * close-outs share this one type. Code that shows a notice has to cope with their absence.
   */
  processName?: string
  workType?: string
  deptName: string
  stationName: string
  remark?: string
  /**
   * Spelled differently from `isTimeout` in `FaultRow`, so `lateText` can't be given a notice
   * directly.
   */
  isTimeOut?: string
  otherType?: string
  mediaNum?: string
}

/** Paging fields of some of the lists. The others use `Paging`. */
interface Page {
  /**
   * Counted from 1: page 1 with a size of 99 requests the first 99 entries.
   */
  page: number
  pageSize: number
}

/**
 * The first type argument is what the caller sends, `void` if nothing, and the second is the
 * answer. Entries with one argument, such as `leaderCheck`, declare no answer; if a reply is lost,
 * `lostAnswer.ts` reads a list or a record to see whether the change was made. `post<object>`
 * accepts any object, so the compiler doesn't check field names there. Keys and paths can differ,
 * as `operationOrderId` requests `correctiveOrderId`, so renaming a key must leave its path alone.
 * Both delete entries carry the id in the query string through `{id}`.
 */
export const endpoints = {
  /* The signed-in user */
  getUserInfo: get<void, SignedIn>(`${service}/getInfo`, { loading: true }),
  selectLoginUserInfo: post<void, Workplace>(`${service}/rm/selectLoginUserInfo`),

  /* Work lists */
  getWaitHandleSumOrderNum: post<void, number[]>(`${service}/mission/SumOrderNum`),
  getWaitHandleOderList: post<{ checkKeyword: string; checkTime: string; offset: number | '' }, ListedOrder[]>(`${service}/mission/getMyOrderMission`),
  getRelativeRecordOderList: post<{ keywords: string } & Period, ListedOrder[]>(`${service}/faultOrder/myAssociateMission`),

  /* Fault orders */
  faultOrderId: post<{ id: Id }, FaultOrder>(`${service}/faultOrder/faultOrderId`),
  processLogList: post<{ faultOrderId: Id }, Step[]>(`${service}/faultOrder/processLogList`),
  getPriceConfigByContractId: get<{ contractId: Id | null }, PriceRow[]>(`${service}/faultOrder/getPriceConfigByContractId`),
  businessApprove: post<Partial<Dispatch> & { faultOrderId: Id | null; remark: string; engFullUserId: Id }>(`${service}/faultOrder/businessApprove`),
  engineerConfirm: post<OnFault & Partial<Dispatch> & { remark?: string; handleType?: number; costType?: number }>(`${service}/faultOrder/engineerConfirm`),
  leaderCheck: post<OnFault>(`${service}/faultOrder/leaderCheck`),
  businessConfirm: post<OnFault>(`${service}/faultOrder/businessConfirm`),
  fallbackEngineerConfirm: post<Partial<Dispatch> & { id: Id | null; faultOrderId?: Id | null; remark?: string }>(`${service}/faultOrder/fallbackEngineerConfirm`),
  /** Whether the maintenance firm is, or was, on site in time. */
  timeLimitCheck: post<{ id: Id | null }, boolean>(`${service}/faultOrder/timeLimitCheck`),
  faultOrderBussinessManager: post<{ id: Id | null }, { reviewerId: Id; reviewerName: string }>(`${service}/faultOrder/faultOrderBussinessManager`),
  createOperationOrder: post<object>(`${service}/faultOrder/createOperationOrder`),
  operationOrderId: post<{ id: Id }, WorkReport>(`${service}/faultOrder/correctiveOrderId`),
  fieldStaffCheck: post<object>(`${service}/faultOrder/fieldStaffCheck`),
  getChangeAdsDetail: post<{ id: Id }, PosterChange>(`${service}/faultOrder/changeAdsId`),

  /* Daily inspections and the other cases found in them */
  dailypatrolinspectionDetail: post<{ id: Id }, DailyInspectionOrder>(`${service}/rm/dailypatrolinspectionDetail`),
  approved: post<{ workOrderId: Id | null; resultJson: Decision }>(`${service}/rm/approved`),
  reject: post<OnCase & { resultJson: Decision }>(`${service}/rm/reject`),
  otherHandOver: post<{ processorId: Id; processorName: string; processId: Id | null }>(`${service}/rm/handOver`),
  otherWaitCancel: post<{ processorId: Id; processorName: string; workOrderId: Id | null }>(`${service}/rm/waitCancel`),
  otherCancel: post<OnCase & { cancelImgUrl: string[] }>(`${service}/rm/cancel`),
  otherCancelWaitConfire: post<OnCase & { cancelImgUrl: string[] }>(`${service}/rm/cancelWaitConfire`),
  otherConfire: post<OnCase>(`${service}/rm/confire`),
  otherRejectCancel: post<OnCase>(`${service}/rm/rejectCancel`),
  deleteRmWorkOder: post<{ id: Id }>(`${service}/dataManager/deleteRmWorkOder?id={id}`),

  /* Close-outs */
  getNoticeMsgQuanatity: get<void, number>(`${service}/cancelNumber/getNoticeMsgQuanatity`),
  getCancelList: post<
    Paging & { keyword: string; queryTime: string; queryType: string; offset: number | '' }, ListPage<CancellationRecord>
  >(`${service}/cancelNumber/pageList`),
  getCancelDetail: post<{ id: Id }, CancellationRecord>(`${service}/cancelNumber/detail`),
  auditCancel: post<{ id: Id; nextNode: 'CANCEL_HANDOVER' | 'CANCEL_FINISH' } & Record<string, unknown>>(`${service}/cancelNumber/audit`),

  /* Copies */
  queryWorkOrderNoticeList: post<Page, ListPage<Notice>>(`${service}/notice/queryWorkOrderNoticeList`),
  queryFaultOrderNoticeList: post<Page, ListPage<Notice>>(`${service}/notice/queryFaultOrderNoticeList`),
  getCancelOrderNoticeList: post<Page, ListPage<Notice>>(`${service}/notice/queryCancelOrderNoticeList`),
  addReadFlag: post<{ noticeId: Id }>(`${service}/notice/addReadFlag`, { silent: true }),

  /* Reports of inspections and faults */
  maintenanceSubmit: post<object, Id>(`${service}/rm/submit`),
  createFaultOrder: post<object>(`${service}/faultOrder/createFaultOrder`),
  /** The open faults of the station. */
  getFaultFeedbackOfStation: post<{ stationId: Id }, StationFault[]>(`${service}/rm/getFaultFeedbackOfStation`),
  queryFaultType: get<void, FaultType[]>(`${service}/faultOrder/queryFaultType`),
  queryFaultPhenomenon: get<{ faultTypeId: Id; listClass: Id }, Phenomenon[]>(`${service}/faultOrder/queryFaultPhenomenon`),

  /* Units, stations and people */
  getUnits: get<{ deptName: string }, Department[]>(`${service}/system/dept/list`),
  /** The business departments of a unit. */
  getStation: post<{ deptId: Id }, { manageDeptList?: { manageDeptId: Id; manageDeptName: string }[] | null }>(`${service}/rm/treeselect`),
  selectStationByDeptId: get<{ deptId: Id }, { stationId: Id; stationName: string }[]>(`${service}/system/dept/selectStationByDeptId`),
  getApprover: get<void, Branch[]>(`${service}/system/dept/selectDeptUserTree`),
  getApprover2: get<{ deptId: Id }, Branch[]>(`${service}/system/dept/selectDeptUserTreeV3`),
  selectEngeDeptUserTree: get<{ companyId: Id }, Branch[]>(`${service}/system/dept/selectEngeDeptUserTree`),
  selectEngFullUser: get<{ manageCompanyId: Id }, Officer[]>(`${service}/system/dept/selectEngFullUser`),
  /** The manager of a business department. */
  selectManageCompanyUser: get<{ manageCompanyId: Id; manageCompanyName: string }, Officer | null>(`${service}/system/dept/selectManageCompanyUser`),
  getEngineering: get<{ operator?: Id }, Branch[]>(`${service}/customer/cooperationMode/getSelectionList`),
  getContractInfoByStationId: get<void, Branch[]>(`${service}/faultOrder/getContractInfoByStationIdV2`),

  /* Media */
  getMediaList: post<{ mediaNum: string; stationId: Id }, Medium[]>(`${service}/media/getMediaList`, { loading: true }),
  getAdvMediaTreeParam: get<void, { stationList?: MediaStation[] | null }>(`${service}/media/getAdvMediaTreeParam`),
  queryMediaSourceList: post<MediaPlace & Paging & { mediaNum?: string }, ListPage<Medium>>(`${service}/media/getAdvMediaList`),
  uploadMediaBitMap: post<{ frameProp: number; mediaNum: string; url: string | null }>(`${service}/media/uploadMediaBitMap`),

  /* Safety problems */
  queryByKeywords: post<Page & { keywords: string; queryTime: string; offset: number | '' }, ListPage<Problem>>(`${service}/faultOrder/queryByKeywords`),
  /** The categories of problems, in three levels. */
  getSelectionTreeList: get<void, Category[]>(`${service}/faultOrder/getSelectionTreeList`),
  judge: post<object>(`${service}/faultOrder/judge`),

  /* Data management: all orders */
  queryRmWorkOderList: post<Page & object, ListPage<DailyRow>>(`${service}/dataManager/queryRmWorkOderList`),
  queryRmFaultOrderList: post<Page & object, ListPage<FaultRow>>(`${service}/dataManager/queryRmFaultOrderList`),
  deleteRmFaultOrder: post<{ id: Id }>(`${service}/dataManager/deleteRmFaultOrder?id={id}`),

  /* Staffing */
  selectUserDeployByCompanyAndPosition: post<void, Position[]>(`${service}/userDeploy/selectUserDeployByCompanyAndPosition`),
  addUserDeploy: post<Position[]>(`${service}/userDeploy/addUserDeploy`)
}
