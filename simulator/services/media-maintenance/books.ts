import type { PosterChange as ShownPosterChange, WorkReport } from '@/apps/media-maintenance/orders'
import type { Problem } from '@/apps/media-maintenance/problems'
import { momentText, refuse, type BackEnd } from '../../framework'
import type { Medium } from './samples/media'
import { deptNameOf, personOf, unitOf, type Person } from './samples/organisation'

/** One step of an order: who has it, and later what came of it. */
export interface Step {
  processId: number
  processName: string
  /** "EMPTY" while the step waits, then what was done. */
  processStatus: string
  processorId: number
  processorName: string
  processorDeptName: string
  arrivedAt: string
  /** When it was handled; empty while it waits. */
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
  /** Shown as the current step once nobody has to act any more. */
  outcome: string
}

/** Where an inspection or a fault was. */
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

/** How far an "other case" is on its way to being closed out. */
export type CaseState = 'CHECKING' | 'WAIT_CANCELA_AGEN' | 'HANDLE_AGENT' | 'CANCEL_WAIT_CONFIRM' | 'CANCELED'

export interface DailyOrder extends Order, Place, Record<PictureList, string[]> {
  inspectDate: string
  reviewerId: number
  reviewerName: string
  address: string
  workType: string
  /** 1 in order, 0 a fault, 2 another case. */
  isCheckOk: 0 | 1 | 2
  otherType: string
  otherRemark: string
  reportFlag: boolean
  influencePublishResultFlag: boolean
  mediaNum: string
  mediaId: number | null
  faultFeedbackResultList: object[]
  /** What the reviewer wrote, and when. */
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
  /** The phenomenon as text. */
  remark: string
  faultUrl: string[]
  /** An image order: the picture of a medium is damaged, not the device. */
  specialProcessFlag: boolean
  constructionCustomerName: string
  warrantyStartDate: string
  warrantyEndDate: string
  /** What the last decision was; "ENGE_CONFIRM" when engineering has sent the order to a maintenance firm. */
  orderStatus: string
  warrantyExpiration: 0 | 1 | 2 | null
  handleType: 1 | 2 | null
  costType: 1 | 2 | 3 | null
  contractId: number | null
  /** The engineer named for the order. */
  engineerId: number | null
  /** The person of the maintenance firm. */
  operatorId: number | null
  isTimeout: 0 | 1
  workDays: string
  operationOrderId: number | null
}

/** What a maintenance firm reported about its work. */
export interface OperationOrder extends WorkReport {
  id: number
  faultOrderId: number
  businessReviewerId: number
  mediaWblxVOList: object[]
  otherItems: string
  worksiteUserName: string
}

/** What was done about a damaged picture. */
export interface PosterChange extends ShownPosterChange {
  faultOrderId: number
}

/** A copy for somebody who need not act. */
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

/** All that the service remembers. */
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

/** Puts the order before a person. */
export function giveTo(books: Books, order: Order, processName: string, person: Person) {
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

/** Writes down what came of the waiting step. */
export function settle(books: Books, order: Order, processStatus: string, resultJson: Step['resultJson'] = {}) {
  Object.assign(pendingStep(order)!, { processStatus, resultJson, createTime: momentText(books.now()) })
}

/** Writes down a step that nobody had to wait for. */
export function note(
  books: Books, order: Order, processName: string, status: string, person: Person, result: Step['resultJson'] = {}
) {
  giveTo(books, order, processName, person)
  settle(books, order, status, result)
}

export function orderOf<Kind extends Order>(orders: Kind[], id: unknown): Kind {
  const order = orders.find(each => each.id === Number(id))
  if (!order) refuse('工单不存在或已被删除！')
  return order
}

/** Refuses an action that does not belong to the order's step, or that is another person's. */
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

/** The order on which this person is to act now. */
export function ownOrder<Kind extends Order>(orders: Kind[], id: unknown, person: Person, ...processNames: string[]): Kind {
  const order = orderOf(orders, id)
  checkTurn(order, person, ...processNames)
  return order
}

/** Whoever holds a position of the unit, or of one department of it. */
export function holder(books: Books, deptId: number, position: string): Person {
  const unit = unitOf(deptId)
  const held = books.positions.find(each => each.companyId === unit?.deptId && each.position.endsWith(position)
    && (position !== '经营部经理' || each.deptId === deptId))
  const person = personOf(held?.userId)
  if (!person) refuse(`${unit?.deptName ?? '该单位'}尚未配置【${position}】，请联系管理员！`)
  return person
}

/** Copies an order to the managers who follow the unit's orders. */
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
