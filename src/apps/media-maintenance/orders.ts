import { sameCode } from '@/common/utils/codes'

/** Work orders as the service tells them. It names steps and kinds by display texts only, so the words in them decide. */

/** An id comes as a number or as its text. */
export type Id = number | string

/** A row of the pending or the related orders. */
export interface ListedOrder {
  /** The kind, such as "故障报修". */
  processTypeName?: string
  /** The current step. */
  processName: string
  /** The waiting step itself; a hand-over names it. */
  processId: Id | null
  /** "EMPTY" while the step waits. */
  processStatus: string
  lastProcessStatus: string
  /** 2 for another case found in an inspection, else a text to show. */
  machineState: Id
  stationName: string
  submitterName: string
  submitterTime: string
  submitterDeptName: string
  /** The daily inspection, where there is one. */
  workOrderId: Id | null
  faultOrderId: Id | null
}

/** One step of a fault order, done or waiting. */
export interface Step {
  processId?: Id
  processName: string
  /** "EMPTY" while it waits, then what was done. */
  processStatus: string
  processorName: string
  processorDeptName: string
  createBy: string
  /** When it was done. */
  createTime: string
  faultOrderId: Id
  workOrderId: Id | null
  resultJson?: Decision & Record<string, unknown> | null
}

export interface Decision {
  remark?: string
  /** 0 refuses. */
  attitude?: Id | null
}

/** Where an order belongs. */
export interface Place {
  companyId: Id
  companyName: string
  deptId: Id
  deptName: string
  stationId: Id
  stationName: string
}

/** The areas of a station that an inspection photographs, in the order in which they are shown. */
export const areas = {
  led: 'LED大屏巡检图片',
  room: '候车室巡检图片',
  platform: '站台层巡检图片',
  departure: '出发层巡检图片',
  arrive: '到达层巡检图片',
  table: '展位巡检图片',
  electric: '配电柜巡检图片',
  otheraddress: '其他位置图片',
  powerbank: '充电宝图片',
  extinguisher: '灭火器图片'
} as const
export type Area = keyof typeof areas

export const noOtherCase = '无其他情况'

/** What an inspection found, as both the daily order and the close-out record tell it. */
export interface Inspection extends Place, Partial<Record<Area, string[] | null>> {
  id: Id
  inspectDate: string
  address: string
  /** The classes of work, joined by ",". */
  workType: string
  otherType: string
  otherRemark: string
  other?: string[] | null
  /** The other case has been reported already. */
  reportFlag: boolean
  influencePublishResultFlag: boolean
  mediaNum: string
  cancelerName?: string
  /** The pictures of the close-out. */
  cancel?: string[] | null
}

export interface DailyInspectionOrder extends Inspection {
  workOrderId: Id
  reviewerId: Id
  reviewerName: string
  /** 1 in order, 0 a fault, 2 another case. */
  isCheckOk: Id
  processName: string
  /** What the reviewer wrote, and when. */
  remark: string
  updateTime: string | 0
  cancelRemark?: string
  /** Its fault still lacks a report of its own. */
  showSubmitFaultOrderFlag?: boolean
  faultFeedbackResultList?: StationFault[] | null
}

/** An earlier fault of the inspected station, with what the inspector found of it. */
export interface StationFault {
  faultOrderId: Id
  operationOrderId: Id | null
  fixFlag?: boolean
  mediaNum: string
  faultBigTypeDicValue: string
  faultSmallTypeDicValue: string
  faultPhenomenonValue: string
  submitTime: string
  currentProcessName: string
}

export type CloseOutState = 'CANCEL_UN' | 'CANCEL_HANDOVER' | 'CANCEL_WAIT_CONFIRME' | 'CANCEL_FINISH'

/** Another case on its way to being closed out. */
export interface CancellationRecord extends Inspection {
  cancellationStatus: CloseOutState
  cancellationStatusName: string
  submitterName: string
  submitTime: string
  /** What the signed-in user is to this record. */
  isManage?: boolean
  isSalesman?: boolean
  refundReason?: string
  handoverPersonName?: string
  cancellationRemark?: string
}

export interface FaultOrder extends Place {
  id: Id
  workOrderId: Id | null
  inspectDate: string
  reviewerName: string
  deviceCode: string
  /** The maintenance firm, once one has been sent. */
  operator: string
  operatorDeptName: string
  operatorName: string
  faultBigTypeDicValue: string
  faultSmallTypeDicValue: string
  /** The phenomenon as text. */
  remark: string
  faultUrl?: string[] | null
  /** True for an image order: the picture of a medium is damaged, not the device. */
  specialProcessFlag?: boolean | null
  currentProcessName: string
  constructionCustomerName: string
  warrantyStartDate: string
  warrantyEndDate: string
  warrantyExpiration: Id | null
  contractId: Id | null
  handleType: Id | null
  orderStatus: string
  /** 1 for the engineer who may take the order back from the firm. */
  engineerFallbackFlag: Id
  workDays: number | string
  /** What the contract prices, with the amounts that the firm enters. */
  mediaWblxVOList?: PriceRow[] | null
}

/** An order as the data management lists it: little more than its cards show. */
interface ManagedRow {
  id: Id
  submitterName: string
  submitTime: string
  processName: string
  /** The classes of work, joined by ","; of a fault its small type. */
  workType: string
  deptName: string
  stationName: string
}

export interface DailyRow extends ManagedRow {
  /** 1 in order, 0 a fault, 2 another case. */
  isCheckOk: Id
}

export interface FaultRow extends ManagedRow {
  /** The phenomenon as text. */
  remark: string
  /** 0 when the firm came in time. */
  isTimeout: Id
}

export interface PriceRow {
  id: Id
  dicValue: string
  /** The unit of the amount. */
  dicTypeRemark?: string
  formValue: Id
}

/** What a maintenance firm reported about its work. */
export interface WorkReport {
  operationCompany: string
  operator: string
  businessReviewerName: string
  engineerReviewerName: string
  workDate: string
  faultReason: string
  fixResult: string
  beforeFixUrls: string[]
  afterFixUrls: string[]
  timeoutReason: string
}

/** What was done about a damaged picture. */
export interface PosterChange {
  mediaNum: string
  applyPerson: string
  applyTime: string
  auditDept: string
  auditDetail: string
  installCompany: string
  paintingCompany: string
  beforeImageUrlList: string[]
  imageUrlList: string[]
}

export const warrantyTexts = [
  '该设备未出质保期，请维保单位尽快与经营部申请进场维修',
  '该设备已出质保期，已备案，请维保单位尽快与经营部申请进场维修',
  '特殊情况，无法确认维保单位，由工程部派遣'
] as const

/** 0 within warranty, 1 out of warranty and under a contract, 2 left to engineering. */
export type Warranty = 0 | 1 | 2

/** Whether a listed order opens as a daily inspection; a kind without the word for a fault does. */
export const opensAsDaily = ({ processName, processTypeName }: Partial<ListedOrder>): boolean =>
  processName === '日常巡检' || !processTypeName?.includes('故障')

/** How pages hand an order on: as listed, or as one of its steps, which stands for the order it belongs to. */
export interface OrderParameters {
  dataModel?: ListedOrder
  item?: Step
}

export function openedOrder({ dataModel, item }: OrderParameters): ListedOrder {
  const unknown: ListedOrder = {
    processName: '', processId: null, processStatus: '', lastProcessStatus: '', machineState: '', stationName: '',
    submitterName: '', submitterTime: '', submitterDeptName: '', workOrderId: null, faultOrderId: null
  }
  // A step without a name may come as null.
  if (!item) return { ...unknown, ...dataModel, processName: dataModel?.processName ?? '' }
  return { ...unknown, ...item, submitterName: item.createBy, submitterTime: item.createTime, submitterDeptName: '' }
}

/** The page that tells more about a step of a fault order; undefined when there is none. */
export function pageOfStep({ processName }: { processName: string | null }): 'waitHandle_detail' | 'record' | undefined {
  if (processName?.includes('故障') || processName === '换刊中') return undefined
  return processName?.includes('日常') ? 'waitHandle_detail' : 'record'
}

/** The medium is told for another case that has not been reported yet. */
export const showsMedium = ({ otherType, reportFlag }: Partial<Inspection>): boolean => otherType !== noOtherCase && !reportFlag

/** The rows that have a value. */
export const filled = (rows: readonly (readonly [label: string, value: string | number | false | null | undefined])[]) =>
  rows.flatMap(([label, value]) => (value ? [[label, value] as const] : []))

/** Whether the order can be taken back from the firm to which the signed-in engineer has sent it. */
export const mayRedispatch = ({ orderStatus, handleType, engineerFallbackFlag }: FaultOrder): boolean =>
  orderStatus === 'ENGE_CONFIRM' && !sameCode(handleType, 1) && sameCode(engineerFallbackFlag, 1)

/** A repair out of warranty, or one for which engineering found the firm, is worked and paid under a contract. */
export const underContract = ({ warrantyExpiration }: FaultOrder): boolean => sameCode(warrantyExpiration, 1) || sameCode(warrantyExpiration, 2)
