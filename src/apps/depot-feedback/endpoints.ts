import { get, post } from '@/api/endpoints'
import type { Paging } from '@/composables/usePagedList'
import type { TaskRecord, ProblemRecord } from '@/families/depot/records'
import type { DepotRights } from '@/utils/permissions'
import type { UserInfo } from '@/utils/user'

/** The train set that the user is bound to. The service may send more fields; `unbindBottomNo` sends them back. */
export interface Binding {
  id?: number
  /** The train-set number. */
  bottomNo?: string
  /** The train that it runs as. */
  trainCode?: string
}

export interface NewBinding {
  bottomNo: string
  trainCode: string
  /** The depot it belongs to. */
  trainHouse: string | null | undefined
}

/** A train set, the train that it runs as, and a day. */
export interface TrainDay {
  emuId: string
  trainCode: string
  checkDate: string
}

export interface Feedback extends ProblemRecord {
  /** What the depot answered, oldest first. */
  qualityFeedXMBZGFKBacks?: { feedbackDescription?: string }[]
}

export interface NewFeedback {
  emuId: string
  trainCode: string
  dealInitialOpinion: number
  problemStatus: string
  projectType: string
  carriageNo: number | string | undefined
  checkContent: string
  deduction: string
  company: string
  passengerSection: string
  pageNum: number
  pageSize: number
  taskId: string
  desc: string
  urls: string[]
}

export interface Verdict {
  id: string
  taskId?: number
  /** 0 fails, 1 passes. */
  dealDuplicateOption?: number
  dealReason: string
}

export const endpoints = {
  getInfo: get<void, unknown, DepotRights & { user?: UserInfo }>('/getInfo'),

  getBottomNo: post<void, Binding>('/bottomMapping/getMapping', { fields: {} }),
  findTrain: post<{ bottomNo: string; planDate: string }, { trainCodeList?: string[]; trainHouse?: string }>('/bottomMapping/findTrain'),
  bindBottomNo: post<NewBinding>('/bottomMapping/add'),
  unbindBottomNo: post<Binding>('/bottomMapping/delete'),

  getFeedbackList: post<TrainDay & Paging, { list?: TaskRecord[] }>('/system/feedback/passengerList'),
  getFeedbackDetail: post<{ id: string; emuId: string }, Feedback>('/system/feedback/detail'),
  checkTrain: post<TrainDay>('/system/feedback/checkAddForPassengerSection'),
  addFeedback: post<NewFeedback>('/system/feedback/addForPassengerSection'),
  delFeedback: post<number[]>('/system/feedback/delete'),
  doRecheck: post<Verdict>('/system/feedback/passengerSectionRecheck'),

  getCarriages: post<{ bottomNum: string }, (number | string)[]>('/system/supply/getCarriages'),
  getCheckTypeStandardKyDict: get<{ id: string }, string[]>('/system/feedback/getCheckTypeStandardDict/{id}')
}
