/**
 * The steps of a daily inspection:
 *   in order          等待审核 → 审核通过, or 重新巡检 and again 等待审核
 *   a fault           日常巡检 (until the fault is reported) → 已提交故障单
 *   another case      等待审核 → 等待销号 → 等待销号确认 → 已销号, or 等待重新销号
 * An "other case" can be handled in two places: in the pending list as a daily order, and as a close-out record.
 */
import { noOtherCase } from '@/apps/media-maintenance/orders'
import { dayText, momentText, refuse, type Id } from '../../../framework'
import { addCompletedStep, assignTo, completeStep, copyTo, copyToManagers, currentName, ownOrder, pendingStep, type Books, type CaseState, type DailyOrder, type Order, type Place } from '../books'
import { deptNameOf, personOf, stations, type Person } from '../samples/organisation'

export const dailySteps = {
  review: '等待审核',
  again: '重新巡检',
  faultReport: '日常巡检',
  closeOut: '等待销号',
  closeOutAgain: '等待重新销号',
  confirmCloseOut: '等待销号确认'
}

/** The common fields of a new order. */
export const newOrder = (books: Books, person: Person): Order => ({
  id: books.nextId(),
  submitterId: person.id,
  submitterName: person.name,
  submitterDeptName: deptNameOf(person),
  submitTime: momentText(books.now()),
  steps: [],
  outcome: ''
})

/** A decision sent by a screen. "0" rejects, as number or text. */
export interface Decision {
  remark?: string
  attitude?: Id
}

export const agreed = (decision: Decision | undefined) => Number(decision?.attitude ?? 1) !== 0

export interface DailyReport extends Omit<Place, 'companyId' | 'deptId' | 'stationId'> {
  id: Id
  companyId: Id
  deptId: Id
  stationId: Id
  inspectDate: string
  reviewerId: Id
  reviewerName: string
  address: string
  workType: string
  isCheckOk: Id
  otherType: string
  otherRemark: string
  mediaNum: string
  mediaId: number | null
  reportFlag: boolean
  influencePublishResultFlag: boolean
  ledUrls: string[]
  roomUrls: string[]
  platformUrls: string[]
  departureUrls: string[]
  arriveUrls: string[]
  tableUrls: string[]
  electricUrls: string[]
  otherAddressesUrls: string[]
  powerBankUrls: string[]
  extinguisherUrls: string[]
  otherUrls: string[]
  feedbackList: { fixFlag: boolean; faultOrderId: number; operationOrderId: number | null }[]
}

export function reviewerOf(report: { reviewerId?: Id }): Person {
  const reviewer = personOf(report.reviewerId)
  if (!reviewer) refuse('请选择【提报审核人】！')
  return reviewer
}

export function placeOf(report: { [Key in keyof Place]?: Id }): Place {
  const station = stations.find(each => each.stationId === Number(report.stationId))
  if (!station) refuse('请选择【巡检车站】！')
  if (!report.companyId || !report.deptId) refuse('请选择【业务单位】和【所属经营部】！')
  return {
    companyId: Number(report.companyId),
    companyName: String(report.companyName ?? ''),
    deptId: Number(report.deptId),
    deptName: String(report.deptName ?? ''),
    stationId: station.stationId,
    stationName: station.stationName
  }
}

/** Stores a new report, or a repeated one, which has the id of the rejected order. */
export function submitDaily(books: Books, person: Person, report: Partial<DailyReport>): DailyOrder {
  const reviewer = reviewerOf(report)
  const place = placeOf(report)
  if (!report.workType) refuse('请选择【巡检作业分类】！')
  const returned = report.id ? ownOrder(books.dailyOrders, report.id, person, dailySteps.again) : undefined

  const unreported = (report.otherType ?? noOtherCase) !== noOtherCase && !report.reportFlag
  const faulty = Number(report.isCheckOk ?? 1) === 0
  const content = {
    ...place,
    inspectDate: report.inspectDate || dayText(books.now()),
    reviewerId: reviewer.id,
    reviewerName: reviewer.name,
    address: report.address ?? '',
    workType: report.workType,
    isCheckOk: faulty ? 0 as const : unreported ? 2 as const : 1 as const,
    otherType: report.otherType ?? noOtherCase,
    otherRemark: report.otherRemark ?? '',
    reportFlag: !!report.reportFlag,
    influencePublishResultFlag: !!report.influencePublishResultFlag,
    mediaNum: report.mediaNum ?? '',
    mediaId: report.mediaId ?? null,
    led: report.ledUrls ?? [],
    room: report.roomUrls ?? [],
    platform: report.platformUrls ?? [],
    departure: report.departureUrls ?? [],
    arrive: report.arriveUrls ?? [],
    table: report.tableUrls ?? [],
    electric: report.electricUrls ?? [],
    otheraddress: report.otherAddressesUrls ?? [],
    powerbank: report.powerBankUrls ?? [],
    extinguisher: report.extinguisherUrls ?? [],
    other: report.otherUrls ?? [],
    faultFeedbackResultList: (report.feedbackList ?? []).map(({ fixFlag, faultOrderId }) => ({
      ...feedbackOf(books, faultOrderId), fixFlag: !!fixFlag
    }))
  }

  let order = returned
  if (order) {
    completeStep(books, order, 'SUBMIT')
    Object.assign(order, content, { submitTime: momentText(books.now()) })
  } else {
    order = {
      ...content,
      ...newOrder(books, person),
      remark: '',
      updateTime: '',
      cancel: []
    }
    addCompletedStep(books, order, '日常巡检', 'SUBMIT', person)
    books.dailyOrders.unshift(order)
    copyToManagers(books, 'daily', order)
  }

  const reported = books.faultOrders.some(fault => fault.workOrderId === order.id)
  if (faulty && !reported) assignTo(books, order, dailySteps.faultReport, person)
  else review(books, order)
  return order
}

/** Assigns the order to its reviewer. For an "other case" this also starts the close-out. */
function review(books: Books, order: DailyOrder) {
  if (order.otherType !== noOtherCase && !order.reportFlag) {
    order.caseState = 'CHECKING'
    copyToManagers(books, 'cancel', order)
  }
  assignTo(books, order, dailySteps.review, personOf(order.reviewerId)!)
}

/** Completes the inspection's fault step, once the fault has its own order. */
export function faultReported(books: Books, order: DailyOrder) {
  if (pendingStep(order)?.processName !== dailySteps.faultReport) return
  completeStep(books, order, 'FAULT_ORDER')
  if (order.otherType !== noOtherCase && !order.reportFlag) review(books, order)
  else end(books, order, '已提交故障单')
}

function end(books: Books, order: DailyOrder, outcome: string) {
  order.outcome = outcome
  copyTo(books, order.caseState ? 'cancel' : 'daily', order.id, order.submitterId)
}

/** The reviewer's decision on an order that isn't an "other case". */
export function reviewDaily(books: Books, person: Person, workOrderId: Id | undefined, approve: boolean, remark = '') {
  const order = ownOrder(books.dailyOrders, workOrderId, person, dailySteps.review)
  if (order.caseState) refuse('该工单为其他情况，请进行销号处理！')
  completeStep(books, order, approve ? 'APPROVED' : 'REJECT', { remark, attitude: approve ? '1' : '0' })
  Object.assign(order, { remark, updateTime: momentText(books.now()) })
  if (approve) end(books, order, '审核通过')
  else assignTo(books, order, dailySteps.again, personOf(order.submitterId)!)
}

function openCase(books: Books, person: Person, id: Id | undefined, ...states: CaseState[]): DailyOrder {
  const order = ownOrder(books.dailyOrders, id, person)
  if (!order.caseState || !states.includes(order.caseState)) {
    refuse(`该工单当前流程为【${pendingStep(order)!.processName}】，不能进行此操作！`)
  }
  return order
}

/** The manager hands the case over to the person who should close it out. */
export function passCloseOut(books: Books, person: Person, id: Id | undefined, toId: Id | undefined) {
  const order = openCase(books, person, id, 'CHECKING')
  const closer = personOf(toId)
  if (!closer) refuse('请选择【提交人】！')
  if (closer.id === person.id) refuse('不能转交给本人！')
  completeStep(books, order, 'HAND_OVER', { remark: `转交${closer.name}销号`, attitude: '1' })
  Object.assign(order, { caseState: 'WAIT_CANCELA_AGEN', handoverPersonId: closer.id, handoverPersonName: closer.name })
  assignTo(books, order, dailySteps.closeOut, closer)
}

/** Closes out a case. Only the manager's own close-out needs no confirmation. */
export function closeOut(
  books: Books, person: Person, id: Id | undefined, pictures: string[] = [], remark = '',
  ...states: CaseState[]
) {
  const order = openCase(books, person, id, ...states)
  const byManager = order.caseState === 'CHECKING'
  completeStep(books, order, 'CANCEL', { remark, attitude: '1' })
  Object.assign(order, { cancel: pictures, cancelRemark: remark, cancelerName: person.name, refundReason: '' })
  if (byManager) finishCase(books, order)
  else {
    order.caseState = 'CANCEL_WAIT_CONFIRM'
    assignTo(books, order, dailySteps.confirmCloseOut, managerOf(order))
  }
}

/** The manager accepts the close-out or rejects it with a reason. */
export function decideCloseOut(books: Books, person: Person, id: Id | undefined, approve: boolean, remark = '') {
  const order = openCase(books, person, id, 'CANCEL_WAIT_CONFIRM')
  completeStep(books, order, approve ? 'CANCEL_CONFIRM' : 'CANCEL_REJECT', { remark, attitude: approve ? '1' : '0' })
  if (approve) finishCase(books, order)
  else {
    Object.assign(order, { caseState: 'HANDLE_AGENT', refundReason: remark })
    assignTo(books, order, dailySteps.closeOutAgain, personOf(order.handoverPersonId)!)
  }
}

function finishCase(books: Books, order: DailyOrder) {
  order.caseState = 'CANCELED'
  order.updateTime = momentText(books.now())
  end(books, order, '已销号')
}

/** The manager of a case: its reviewer, or whoever the review was handed over to. */
const managerOf = (order: DailyOrder): Person =>
  personOf(order.steps.filter(step => step.processName === dailySteps.review).at(-1)?.processorId ?? order.reviewerId)!

/** An earlier fault at the station, which the inspector is asked about. */
export function feedbackOf(books: Books, faultOrderId: number) {
  const order = books.faultOrders.find(each => each.id === Number(faultOrderId))
  return order && {
    faultOrderId: order.id,
    operationOrderId: order.operationOrderId,
    mediaNum: order.deviceCode,
    faultBigTypeDicValue: order.faultBigTypeDicValue,
    faultSmallTypeDicValue: order.faultSmallTypeDicValue,
    faultPhenomenonValue: order.remark,
    submitTime: order.submitTime,
    currentProcessName: currentName(order)
  }
}
