import { get, post } from '@/api/endpoints'
import type { Paging } from '@/composables/usePagedList'
import type { Attachment, TaskRecord, ProblemRecord } from '@/families/depot/records'
import type { Team } from '@/families/depot/store'
import type { DepotRights } from '@/utils/permissions'

type Id = number | string

/** The work on one train set in one shift. */
export interface Task {
  id: number
  /** The train-set number. */
  emuId: string
  trainTrack: string
  /** "0" to "6", as `taskStatuses` names them. */
  taskStatus: string
  teamId: Id
  planDate: string
  projectDeptId: Id
  inTrainCode: string
  outTrainCode: string
  /** The deep cleaning that the team is asked to do. */
  deepCleaningProjectIds?: Id[]
  /** Set when the task may be started. */
  dispatchFlag?: unknown
}

export interface TaskQuery {
  emuId?: string
  planDate?: string
  /** 1 day, 2 night. */
  shift?: 1 | 2
  teamList?: Id[]
}

export interface StatusChange extends Pick<Task, 'emuId' | 'teamId' | 'planDate' | 'taskStatus'> {
  shift: 1 | 2
  /** Whether the team accepts the deep cleaning: 1 yes, 2 no. */
  acceptStatus?: 1 | 2
}

export interface TaskInfo {
  emuId: string
  trainTrack: string
  teamName: string
  inTrainCode: string
  outTrainCode: string
  inTime: string
  outTime: string
  trainBelong: string
  startTime: string
  endTime: string
  seatDirection: string
  keyProject: string
  content: string
}

export interface Person {
  userId: Id
  userName: string
}

/** The person in charge of a carriage. */
export interface Post extends Person {
  carriageNo: Id
}

export interface Roster {
  postA: Post[]
  postB: Post[]
}

/** An item of the daily cleaning. */
export interface CleanItem {
  id: Id
  operationName: string
  inspectionPosition?: string
  score?: Id
}

export interface NewProblem {
  /** 0 needs rework, 1 does not; empty when a team leader reports. */
  dealInitialOpinion: number | ''
  carriageNo: Id
  projectType: number
  checkContent: string
  problemId?: Id
  taskId: Id
  emuId: string
  trainCode: string
  company: string
  pageNum: number
  pageSize: number
  desc: string
  urls: string[]
}

/** A problem that waits for an answer or for the checker. */
export interface PendingProblem {
  id: number
  taskId: number
  dealCategory?: string
  checkContent?: string
  problem?: string
  problemStatus?: string
}

export interface FeedbackDetail {
  id: number
  taskId: number
  emuId: string
  dealCategory: string
  carriageNo: Id
  projectType: number
  checkContent: string
  desc: string
  qualityFeedbackAttachList: Attachment[]
  /** The team's answer. Only checkers receive it. */
  feedbackDescription: string
  qualityFeedbackAttachMasterList: Attachment[]
}

export interface Answer {
  id: Id
  taskId: Id
  emuId: string
  feedbackDescription: string
  urls: string[]
}

export interface Verdict {
  id: Id
  taskId?: Id
  /** 0 fails, 1 passes. */
  dealDuplicateOption?: number
  dealReason?: string
}

export interface NewSparePart {
  carriageNo: Id
  projectType: number
  checkContent: string
  taskId: Id
  company: string
  desc: string
  trainCode: string
  urls: string[]
  emuId: string
  startTime: string
}

export interface SparePartDetail {
  carriageNo: Id
  item: string
  remark: string
  spareSupplyAttachList: { attachPath: string }[]
}

/** Identifies a problem or a spare part of a task. */
interface RecordQuery {
  id: Id
  taskId: Id
  emuId: string
}

const plan = '/quorlet-server/system/plan'
const feedback = '/quorlet-server/system/feedback'
const supply = '/quorlet-server/system/supply'
const roster = '/quorlet-server/system/ab'
/** Problems are sent one after the other. One that takes longer fails, so that the next one can be sent. */
const shortTimeout = { timeout: 10_000 }

export const endpoints = {
  getInfo: get<void, unknown, DepotRights>('/quorlet-server/getInfo', { fields: { appPath: 'quorlet-server' } }),

  getTasks: post<TaskQuery, Task[]>(`${plan}/findList`),
  changeTaskStatus: post<StatusChange>(`${plan}/changeStatus`),
  getTaskInfo: get<Id, TaskInfo>(`${plan}/getListInfo/{id}`),
  getTeamList: get<void, Team[]>(`${plan}/teamList`),
  getAllDeepCleanList: post<void, { id: Id; itemName: string }[]>(`${feedback}/deepcleaningitemList`, { fields: {} }),

  getEmployeeList: get<Id, Person[]>(`${roster}/employeeList/{id}`),
  getTaskEmployee: get<Id, Partial<Roster>>(`${roster}/{id}`),
  addDispatchAb: post<Roster & { teamEmuId: Id; projectDeptId: Id }>(`${roster}/addDispatchAb`),

  getFeedbackList: post<Paging & { taskId: Id; emuId: string }, { list?: TaskRecord[] }>(`${feedback}/list`),
  /** A problem or a spare part, as it was recorded. */
  getFeedbackDetail: post<RecordQuery, ProblemRecord>(`${feedback}/detail`),
  addFeedbackL: post<NewProblem>(`${feedback}/addForTeamLeader`, shortTimeout),
  addFeedbackC: post<NewProblem>(`${feedback}/addForChecker`, shortTimeout),
  delFeedback: post<number[]>(`${feedback}/delete`),
  completeInspection: post<TaskRecord[]>(`${feedback}/completeInspection`),

  checkerList: post<Paging & { taskId: Id }, { list?: PendingProblem[] }>(`${feedback}/checkerList`),
  /** A problem that waits for an answer, for the team. */
  getFeedBackDetail: post<{ id: Id }, FeedbackDetail>(`${feedback}/feedBackDetail`),
  /** The same problem with the team's answer, for the checker. */
  getFeedBackDetailForChecker: post<{ id: Id }, FeedbackDetail>(`${feedback}/feedBackDetailForChecker`),
  giveFeedbackMaster: post<Answer>(`${feedback}/giveFeedbackMaster`),
  giveFeedbackSupply: post<Answer>(`${feedback}/giveFeedbackSupply`),
  doRecheck: post<Verdict>(`${feedback}/recheck`),

  addForSupply: post<NewSparePart>(`${feedback}/addForSupply`),
  getSupplyDetail: post<RecordQuery, SparePartDetail>(`${supply}/detail`),

  getCarriages: post<{ bottomNum: string }, Id[]>(`${supply}/getCarriages`),
  getCheckTypeStandardDict: get<number, string[]>(`${feedback}/getCheckTypeStandardDict/{type}`),
  getAllCleanList: get<void, CleanItem[]>(`${feedback}/sparesOperationProjectList`)
}
