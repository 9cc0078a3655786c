import type { PosterChange as ShownPosterChange, WorkReport } from '@/apps/media-maintenance/orders'
import type { Problem } from '@/apps/media-maintenance/problems'
import { momentText, refuse, type BackEnd } from '../../framework'
import type { Medium } from './samples/media'
import { deptNameOf, personOf, unitOf, type Person } from './samples/organisation'

/** One step of an order: who it is assigned to, and its result. */
export interface Step {
  processId: number
  processName: string
  /** "EMPTY" while pending, then the result. */
  processStatus: string
  processorId: number
  processorName: string
  processorDeptName: string
  arrivedAt: string
  /** When it was done. Empty while pending. */
  createTime: string
  resultJson: Record<string, unknown>
}

export interface Order {
  id: number
  submitterId: number
  submitterName: string
  submitterDeptName: string
  submitTime: string
  steps: Step[]
  /** Shown as the current step once no step is pending. */
  outcome: string
}

/** The location of an inspection or a fault. */
export interface Place {
  companyId: number
  companyName: string
  deptId: number
  deptName: string
  stationId: number
  stationName: string
}

type PictureList =
  | 'led' | 'room' | 'platform' | 'departure' | 'arrive' | 'table'
  | 'electric' | 'otheraddress' | 'powerbank' | 'extinguisher' | 'other'

/** The progress of an "other case" towards its close-out. */
export type CaseState = 'CHECKING' | 'WAIT_CANCELA_AGEN' | 'HANDLE_AGENT' | 'CANCEL_WAIT_CONFIRM' | 'CANCELED'

export interface DailyOrder extends Order, Place, Record<PictureList, string[]> {
  inspectDate: string
  reviewerId: number
  reviewerName: string
  address: string
  workType: string
  /** 1: in order, 0: fault, 2: other case. */
  isCheckOk: 0 | 1 | 2
  otherType: string
  otherRemark: string
  reportFlag: boolean
  influencePublishResultFlag: boolean
  mediaNum: string
  mediaId: number | null
  faultFeedbackResultList: object[]
  /** The reviewer's remark and its time. */
  remark: string
  updateTime: string
  caseState?: CaseState
  handoverPersonId?: number
  handoverPersonName?: string
  cancelerName?: string
  cancelRemark?: string
  cancel: string[]
  refundReason?: string
}

export interface FaultOrder extends Order, Place {
  workOrderId: number | null
  inspectDate: string
  reviewerId: number
  reviewerName: string
  deviceCode: string
  mediaId: number | null
  faultBigTypeDicId: number
  faultBigTypeDicValue: string
  faultSmallTypeDicId: number
  faultSmallTypeDicValue: string
  faultPhenomenonId: number
  /** The fault's description as text. */
  remark: string
  faultUrl: string[]
  /** An image order: the medium's picture is damaged, not the device. */
  specialProcessFlag: boolean
  constructionCustomerName: string
  warrantyStartDate: string
  warrantyEndDate: string
  /** The latest decision. "ENGE_CONFIRM": engineering has sent the order to a maintenance firm. */
  orderStatus: string
  warrantyExpiration: 0 | 1 | 2 | null
  handleType: 1 | 2 | null
  costType: 1 | 2 | 3 | null
  contractId: number | null
  /** The engineer assigned to the order. */
  engineerId: number | null
  /** The maintenance firm's contact person. */
  operatorId: number | null
  isTimeout: 0 | 1
  workDays: string
  operationOrderId: number | null
}

/** A maintenance firm's report on its work. */
export interface OperationOrder extends WorkReport {
  id: number
  faultOrderId: number
  businessReviewerId: number
  mediaWblxVOList: object[]
  otherItems: string
  worksiteUserName: string
}

/** How a damaged picture was replaced. */
export interface PosterChange extends ShownPosterChange {
  faultOrderId: number
}

/** A copy of an order for a user who only needs to read it. */
export interface Notice {
  noticeId: number
  kind: 'daily' | 'fault' | 'cancel'
  orderId: number
  userId: number
  read: boolean
}

export interface Position {
  id: number
  companyId: number
  deptId: number
  position: string
  userId: number | ''
  userName: string
}

/** The whole state of the service. */
export interface Books {
  now(): Date
  nextId(): number
  picture: BackEnd['samplePicture']
  dailyOrders: DailyOrder[]
  faultOrders: FaultOrder[]
  operationOrders: OperationOrder[]
  posterChanges: PosterChange[]
  problems: Problem[]
  notices: Notice[]
  positions: Position[]
  media: Medium[]
}

export const pendingStep = (order: Order) => {
  const last = order.steps.at(-1)
  return last?.processStatus === 'EMPTY' ? last : undefined
}

export const currentName = (order: Order) => pendingStep(order)?.processName ?? order.outcome

/** Assigns the order's next step to a person. */
export function assignTo(books: Books, order: Order, processName: string, person: Person) {
  order.steps.push({
    processId: books.nextId(),
    processName,
    processStatus: 'EMPTY',
    processorId: person.id,
    processorName: person.name,
    processorDeptName: deptNameOf(person),
    arrivedAt: momentText(books.now()),
    createTime: '',
    resultJson: {}
  })
}

/** Stores the result of the pending step. */
export function completeStep(books: Books, order: Order, processStatus: string, resultJson: Step['resultJson'] = {}) {
  Object.assign(pendingStep(order)!, { processStatus, resultJson, createTime: momentText(books.now()) })
}

/** Adds a step that is already done. */
export function addCompletedStep(
  books: Books, order: Order, processName: string, status: string, person: Person, result: Step['resultJson'] = {}
) {
  assignTo(books, order, processName, person)
  completeStep(books, order, status, result)
}

export function orderOf<Kind extends Order>(orders: Kind[], id: unknown): Kind {
  const order = orders.find(each => each.id === Number(id))
  if (!order) refuse('工单不存在或已被删除！')
  return order
}

/** Refuses an action that doesn't fit the pending step, or that is assigned to someone else. */
export function checkTurn(order: Order, person: Person, ...processNames: string[]) {
  const step = pendingStep(order)
  if (!step) refuse(`该工单${order.outcome}，无需重复处理！`)
  if (processNames.length && !processNames.includes(step.processName)) {
    refuse(`该工单当前流程为【${step.processName}】，不能进行此操作！`)
  }
  if (step.processorId !== person.id) {
    refuse(`当前流程【${step.processName}】由${step.processorName}处理，您无权操作！`)
  }
}

/** Returns the order if its pending step is assigned to this person. */
export function ownOrder<Kind extends Order>(orders: Kind[], id: unknown, person: Person, ...processNames: string[]): Kind {
  const order = orderOf(orders, id)
  checkTurn(order, person, ...processNames)
  return order
}

/** Returns the person who holds a position in a unit or in one of its departments. */
export function holderOf(books: Books, deptId: number, position: string): Person {
  const unit = unitOf(deptId)
  const held = books.positions.find(each => each.companyId === unit?.deptId && each.position.endsWith(position)
    && (position !== '经营部经理' || each.deptId === deptId))
  const person = personOf(held?.userId)
  if (!person) refuse(`${unit?.deptName ?? '该单位'}尚未配置【${position}】，请联系管理员！`)
  return person
}

/** Sends copies of an order to the managers responsible for its department or unit. */
export function copyToManagers(books: Books, kind: Notice['kind'], order: Order & Place) {
  const readers = books.positions
    .filter(each => each.companyId === order.companyId
      && (each.deptId === order.deptId || /工程部经理|客服部经理/.test(each.position)))
    .map(each => each.userId)
  for (const userId of new Set(readers)) {
    if (userId !== '' && userId !== order.submitterId) copyTo(books, kind, order.id, userId)
  }
}

export function copyTo(books: Books, kind: Notice['kind'], orderId: number, userId: number) {
  books.notices.unshift({ noticeId: books.nextId(), kind, orderId, userId, read: false })
}
