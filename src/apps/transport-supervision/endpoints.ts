import { get, post } from '@/api/endpoints'
import type { UserInfo } from '@/utils/user'
import type { Id, Problem, ProblemFields, ProblemRow, ProgressEntry } from './problems'

/** What the user entered last; the next problem starts with it. */
export type LastInput = Pick<ProblemFields, 'accompanyInspectorName' | 'sectionId' | 'sectionProblemType' | 'trainName' | 'stationId' | 'problemTypeId' | 'toiletNumber'>

export interface Colleague {
  id: Id
  name: string
}

export interface SupervisionUser {
  user?: UserInfo
  /** Who inspects together with the user, for each unit. */
  inspectors?: { sectionId: Id; inspectorList: Colleague[] }[] | null
  lastInputMessage?: Partial<LastInput> | null
  permissions?: string[]
}

/** Names by id. */
export type Names = Record<string, string>

export interface Category {
  id: Id
  questionName: string
  categoryName: string
}

/** A known risk. Its text describes a problem. */
export interface Risk {
  id: Id
  securityRiskDesc: string
  problemNo: string
}

/** The filter of a list. Empty fields don't filter. */
export interface ProblemQuery {
  status: number | ''
  startTime: string
  endTime: string
  /** A part of the work-order number. */
  workFlowId: string
  stationId: Id
  trainName: string
  flowTag: '1'
}

/** For the filter options of a list. `pageType` is the list: 1 pending, 2 handled, 3 all. */
export interface ListOptionsQuery {
  status: number | ''
  pageType: number
}

export interface ProblemPage {
  list: ProblemRow[]
  totalPage: number
}

/** What is sent with a step. Empty fields are left out. */
export interface StepRecord {
  workId: Id
  operatorId?: Id
  operatorOpinions?: string
  /** Addresses, joined by ",". */
  operatorUrls?: string
  /** The points taken off, with two decimals. */
  score?: string
  rectificationReceiverId?: Id
}

/** A step that was taken. */
export interface StepDetail {
  status: string
  opinions?: string | null
  urls?: string | null
  score?: Id | null
  receiverName?: string | null
}

export interface Figure {
  label: string
  value: number
}

/** The months of a year in which a station had problems. */
export interface StationYear {
  stationId: Id
  stationName: string
  problemTotalNum: number
  problemMonthList: number[]
}

const flow = (name: string) => `/passenger-monitor/problemFlow/${name}`
const work = (name: string) => `/passenger-monitor/problem-work-flow/${name}`
const form = true

export const endpoints = {
  getUserInfo: get<void, SupervisionUser>('/passenger-monitor/permission/getInfo'),
  /** The server's date and time as text. */
  getDate: post<void, string>('/passenger-monitor/problem/getDate', { silent: true }),
  queryProblemCount: post<{ flowFlag: 1 }, { pendingCount?: number }>(flow('getMyProblemReportListCount')),

  getSectionList: post<void, Names>('/passenger-monitor/section/sectionList'),
  getSectionUser: get<{ id: Id }, Names>('/passenger-monitor/section/getUserBySectionId', { form }),
  getAllStationUser: get<{ sectionId?: Id }, Names>('/passenger-monitor/station/getAllUserBySectionId', { form }),
  getStationList: get<{ sectionId: Id }, { id: Id; stationName: string }[]>('/passenger-monitor/station/getStations', { form }),
  getProblemCategory: post<void, Record<string, Category[]>>('/passenger-monitor/problem-category/list'),
  getToiletByStation: post<{ stationId: Id }, { toiletList?: { toiletNumber: string }[] }[]>('/passenger-monitor/toilet/getToiletByStation'),
  selectRiskDictByKeyword: post<{ keyword: string }, Risk[]>('/passenger-monitor/securityRiskDict/selectRiskDictByKeyword'),

  getWorkFlowId: get<void, string>('/passenger-monitor/problem/getWorkFLowId'),
  getBackFillInfo: post<void, Partial<Problem>>(flow('getBackFillInfo'), { form }),
  problemSave: post<object, Id>(flow('problemSave'), { form }),
  problemReport: post<object, Id>(flow('problemReport'), { form }),
  problemBatchReport: post<Id[]>(flow('problemBatchReport')),

  getProblemReportListWorkFLow: post<ProblemQuery, ProblemPage>(flow('getPendingProblemList'), { form }),
  getMyProblemReportList: post<ProblemQuery, ProblemPage>(flow('getMyProblemReportList'), { form }),
  getProblemReportListAll: post<ProblemQuery, ProblemPage>(flow('getProblemReportListForAll'), { form }),
  trainNumberList: post<ListOptionsQuery, string[]>(flow('trainNumberList'), { form }),
  trainStationList: post<ListOptionsQuery, { stationId: Id; stationName: string }[]>(flow('trainStationList'), { form }),
  exportData: post<ProblemQuery, { url?: string }>(flow('exportProblemReportListForMe')),

  queryProblemInfo: get<Id, Problem>(flow('queryProblemInfo/{id}')),
  overallProgress: post<{ id: Id }, ProgressEntry[]>(flow('overallProgressToMallNew'), { form }),
  overallProgressDetail: post<{ historyId: number }, StepDetail>('/passenger-monitor/problem-work-history-flow/overallProgressDetail', { form }),

  stationMangerToInspector: post<StepRecord>(work('stationMangerToInspector'), { form }),
  problemDesignate: post<StepRecord>(work('problemDesignate'), { form }),
  problemWorkRectify: post<StepRecord>(work('problemWorkRectify'), { form }),
  awaitAuditReject: post<StepRecord>(work('awaitAuditReject'), { form }),
  awaitAuditPass: post<StepRecord>(work('awaitAuditPass'), { form }),
  stationBackToStationManager: post<StepRecord>(work('stationBackToStationManager'), { form }),
  stationToStationManager: post<StepRecord>(work('stationToStationManager'), { form }),
  problemWorkReject: post<StepRecord>(work('problemWorkRejectForWorkFlow'), { form }),
  problemWorkPass: post<StepRecord>(work('problemWorkPass'), { form }),
  applyDeleteProblem: post<StepRecord>(flow('applyDeleteProblem')),
  cancelDeleteProblem: post<{ workId: Id }>(flow('cancelDeleteProblem')),
  auditDeleteProblem: post<StepRecord>(flow('auditDeleteProblem')),
  rejectDeleteProblem: post<StepRecord>(flow('rejectDeleteProblem')),

  queryAvgScoreByStation: post<void, Figure[]>(flow('queryAvgScoreByStation'), { form, fields: {} }),
  queryCountByMonth: post<{ status: number }, Figure[]>(flow('queryCountByMonth')),
  queryProportionBySection: post<void, Figure[]>(flow('queryProportionBySection'), { form, fields: {} }),
  queryProportionByType: post<void, Figure[]>(flow('queryProportionByType'), { form, fields: {} }),
  queryOneYearSupervise: post<{ sectionId?: Id }, StationYear[]>(work('queryOneYearSupervise'))
}
