import { sameCode } from '@/common/utils/codes'

/**
 * Work orders as the service sends them. It identifies steps and kinds only by display texts, so the code searches these
 * texts for words.
 *
 * An "other case" (其他情况) is anything that an inspection finds besides device faults, such as a covered screen. It ends
 * when it is closed out (销号).
 */

/** The service sends ids as numbers or as texts. */
export type Id = number | string

/** A row of the pending or the related orders. */
export interface ListedOrder {
  /** The kind, such as "故障报修". */
  processTypeName?: string
  /** The current step. */
  processName: string
  /** The id of the current step. */
  processId: Id | null
  /** "EMPTY" while the step is pending. */
  processStatus: string
  lastProcessStatus: string
  /** 2 for an "other case", otherwise a text to show. */
  machineState: Id
  stationName: string
  submitterName: string
  submitterTime: string
  submitterDeptName: string
  /** The id of the daily inspection, if there is one. */
  workOrderId: Id | null
  faultOrderId: Id | null
}

/** One step of a fault order, done or pending. */
export interface Step {
  processName: string
  /** "EMPTY" while the step is pending, then a code for what was done. */
  processStatus: string
  processorName: string
  processorDeptName: string
  createBy: string
  /** The time when the step was done. */
  createTime: string
  faultOrderId: Id
  workOrderId: Id | null
  resultJson?: Decision & Record<string, unknown> | null
}

export interface Decision {
  remark?: string
  /** 0 means rejected. */
  attitude?: Id | null
}

/** The unit, department and station of an order. */
export interface OrderPlace {
  companyId: Id
  companyName: string
  deptId: Id
  deptName: string
  stationId: Id
  stationName: string
}

/** The areas of a station that are photographed in an inspection, in display order. */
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

/** The results of an inspection. Daily orders and close-out records both contain them. */
export interface Inspection extends OrderPlace, Partial<Record<Area, string[] | null>> {
  id: Id
  inspectDate: string
  address: string
  /** The classes of work, separated by ",". */
  workType: string
  otherType: string
  otherRemark: string
  other?: string[] | null
  /** Whether the "other case" has already been reported elsewhere. */
  reportFlag: boolean
  influencePublishResultFlag: boolean
  mediaNum: string
  cancelerName?: string
  /** Pictures of the close-out. */
  cancel?: string[] | null
}

export interface DailyInspectionOrder extends Inspection {
  workOrderId: Id
  reviewerId: Id
  reviewerName: string
  /** 1 no problem, 0 fault, 2 "other case". */
  isCheckOk: Id
  processName: string
  /** The reviewer's remark; `updateTime` is the time of the review. */
  remark: string
  updateTime: string | 0
  cancelRemark?: string
  /** Whether its fault still has to be reported. */
  showSubmitFaultOrderFlag?: boolean
  faultFeedbackResultList?: StationFault[] | null
}

/** An earlier fault of the inspected station. `fixFlag` is the inspector's answer whether it has been repaired. */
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

/** An "other case" that is being closed out. */
export interface CancellationRecord extends Inspection {
  cancellationStatus: CloseOutState
  cancellationStatusName: string
  submitterName: string
  submitTime: string
  /** The signed-in user's role for this record. */
  isManage?: boolean
  isSalesman?: boolean
  refundReason?: string
  handoverPersonName?: string
  cancellationRemark?: string
}

export interface FaultOrder extends OrderPlace {
  id: Id
  workOrderId: Id | null
  inspectDate: string
  reviewerName: string
  deviceCode: string
  /** The id of the maintenance firm. Empty until one has been chosen. */
  operator: string
  operatorDeptName: string
  operatorName: string
  faultBigTypeDicValue: string
  faultSmallTypeDicValue: string
  /** The phenomenon as a text. */
  remark: string
  faultUrl?: string[] | null
  /** True for an image order: the medium's picture is damaged, not the device. */
  specialProcessFlag?: boolean | null
  currentProcessName: string
  constructionCustomerName: string
  warrantyStartDate: string
  warrantyEndDate: string
  warrantyExpiration: Id | null
  contractId: Id | null
  handleType: Id | null
  orderStatus: string
  /** 1 if the signed-in engineer can take the order back from the firm. */
  engineerFallbackFlag: Id
  workDays: number | string
  /** The items of the contract, with the amounts that the firm entered. */
  mediaWblxVOList?: PriceRow[] | null
}

/** An order in the lists of the data management. */
interface ManagedRow {
  id: Id
  submitterName: string
  submitTime: string
  processName: string
  /** For inspections the classes of work, separated by ","; for faults the subtype. */
  workType: string
  deptName: string
  stationName: string
}

export interface DailyRow extends ManagedRow {
  /** 1 no problem, 0 fault, 2 "other case". */
  isCheckOk: Id
}

export interface FaultRow extends ManagedRow {
  /** The phenomenon as a text. */
  remark: string
  /** 0 if the firm was on site in time. */
  isTimeout: Id
}

export interface PriceRow {
  id: Id
  dicValue: string
  /** The unit of the amount. */
  dicTypeRemark?: string
  formValue: Id
}

/** A maintenance firm's report about a repair. */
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

/** The replacement of a damaged picture by a new poster. */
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

/** 0 within warranty, 1 out of warranty and under a contract, 2 engineering decides. */
export type Warranty = 0 | 1 | 2

/** Whether a listed order opens as a daily inspection, not as a fault order. */
export const opensAsDaily = ({ processName, processTypeName }: Partial<ListedOrder>): boolean =>
  processName === '日常巡检' || !processTypeName?.includes('故障')

/** Page parameters that identify an order: either the listed order itself, or one of its steps. */
export interface OrderParameters {
  dataModel?: ListedOrder
  item?: Step
}

/** The order of the page parameters. A step is converted to the order that it belongs to. */
export function openedOrder({ dataModel, item }: OrderParameters): ListedOrder {
  const unknown: ListedOrder = {
    processName: '', processId: null, processStatus: '', lastProcessStatus: '', machineState: '', stationName: '',
    submitterName: '', submitterTime: '', submitterDeptName: '', workOrderId: null, faultOrderId: null
  }
  // The service sends null for a step without a name.
  if (!item) return { ...unknown, ...dataModel, processName: dataModel?.processName ?? '' }
  return { ...unknown, ...item, submitterName: item.createBy, submitterTime: item.createTime, submitterDeptName: '' }
}

/** The page with the details of a step. Undefined if the step has none. */
export function pageOfStep({ processName }: { processName: string | null }): 'waitHandle_detail' | 'record' | undefined {
  if (processName?.includes('故障') || processName === '换刊中') return undefined
  return processName?.includes('日常') ? 'waitHandle_detail' : 'record'
}

/** Media numbers are recorded only for an "other case" that hasn't been reported elsewhere. */
export const showsMedium = ({ otherType, reportFlag }: Partial<Inspection>): boolean => otherType !== noOtherCase && !reportFlag

/** Removes the rows without a value. */
export const filled = (rows: readonly (readonly [label: string, value: string | number | false | null | undefined])[]) =>
  rows.flatMap(([label, value]) => (value ? [[label, value] as const] : []))

/** Whether the signed-in engineer can take the order back from the firm and dispatch it again. */
export const mayRedispatch = ({ orderStatus, handleType, engineerFallbackFlag }: FaultOrder): boolean =>
  orderStatus === 'ENGE_CONFIRM' && !sameCode(handleType, 1) && sameCode(engineerFallbackFlag, 1)

/** Whether the repair is paid under a contract: if it is out of warranty, or if engineering chose the firm. */
export const underContract = ({ warrantyExpiration }: FaultOrder): boolean => sameCode(warrantyExpiration, 1) || sameCode(warrantyExpiration, 2)
