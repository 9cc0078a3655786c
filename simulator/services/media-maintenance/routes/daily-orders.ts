/*
 * Connects the requests about daily inspections to the rules in flow/daily, and shapes stored
 * orders for the screens. Handlers unpack the input, add the books and the calling person, and
 * leave changes of state to the flow functions. Both route sets work on the same
 * books.dailyOrders: an order with a caseState is also a close-out, so what is done under /rm
 * shows up under /cancelNumber. Records are computed per request, because their flags depend on
 * who is asking.
 */
import { matches, paged, periodStart, type Id } from '../../../framework'
import { currentName, orderOf, pendingStep, type Books, type CaseState, type DailyOrder } from '../books'
import { get, needRight, post } from '../desk'
import {
  agreed, closeOut, dailySteps, decideCloseOut, feedbackOf, passCloseOut, reviewDaily, submitDaily,
  type DailyReport, type Decision
} from '../flow/daily'
import type { Person } from '../samples/organisation'

/** The order as screens read it, from this person's view. */
function dailyRecord(order: DailyOrder, person: Person) {
  // The steps are taken out so that the answer carries only the order's own fields and the values
  // derived from the steps.
  const { steps: _, ...fields } = order
  const step = pendingStep(order)
  return {
    ...fields,
    workOrderId: order.id,
    processName: currentName(order),
    showSubmitFaultOrderFlag: step?.processName === dailySteps.faultReport && step.processorId === person.id
  }
}

/**
 * WAIT_CANCELA_AGEN and HANDLE_AGENT share one status code and differ only in the displayed name,
 * so the code alone does not tell a hand-over from a rejection.
 */
const closeOutStates: Record<CaseState, [status: string, name: string]> = {
  CHECKING: ['CANCEL_UN', '未销号'],
  WAIT_CANCELA_AGEN: ['CANCEL_HANDOVER', '已转交'],
  HANDLE_AGENT: ['CANCEL_HANDOVER', '已驳回'],
  CANCEL_WAIT_CONFIRM: ['CANCEL_WAIT_CONFIRME', '待确认'],
  CANCELED: ['CANCEL_FINISH', '已销号']
}

/** An "other case" as a close-out record. */
function closeOutRecord(order: DailyOrder, person: Person) {
  // Requires an order with a caseState. The callers below filter for it; without one, the lookup
  // gives undefined and the destructuring throws.
  const [cancellationStatus, cancellationStatusName] = closeOutStates[order.caseState!]
  // Both flags below need the pending step to belong to this person, and byManager then picks one,
  // so they are never both true. In CHECKING the assigned person gets isManage, in HANDLE_AGENT
  // isSalesman.
  const ownTurn = pendingStep(order)?.processorId === person.id
  const byManager = order.caseState === 'CHECKING' || order.caseState === 'CANCEL_WAIT_CONFIRM'
  return {
    ...dailyRecord(order, person),
    cancellationStatus,
    cancellationStatusName,
    cancellationRemark: order.cancelRemark,
    isManage: ownTurn && byManager,
    isSalesman: ownTurn && !byManager
  }
}

interface OnOrder { workOrderId: Id; remark: string; resultJson: Decision }
interface CloseOut { workOrderId: Id; remark: string; cancelImgUrl: string[] }

/** Daily inspections, and the "other cases" found in them. */
export const dailyOrderRoutes = (books: Books) => [
  post<DailyReport>('/rm/submit', (report, caller) => {
    needRight(caller, 'dailyinspect')
    return submitDaily(books, caller.person, report).id
  }),
  post<{ id: Id }>('/rm/dailypatrolinspectionDetail', ({ id }, { person }) =>
    dailyRecord(orderOf(books.dailyOrders, id), person)),
  post<{ stationId: Id }>('/rm/getFaultFeedbackOfStation', ({ stationId }) =>
    books.faultOrders.filter(order => order.stationId === Number(stationId) && pendingStep(order))
      .map(order => feedbackOf(books, order.id))),
  post<OnOrder>('/rm/approved', ({ workOrderId, resultJson }, { person }) =>
    reviewDaily(books, person, workOrderId, agreed(resultJson), resultJson?.remark)),
  post<OnOrder>('/rm/reject', ({ workOrderId, resultJson, remark }, { person }) =>
    reviewDaily(books, person, workOrderId, false, remark ?? resultJson?.remark)),
  post<{ workOrderId: Id; processorId: Id }>('/rm/waitCancel', ({ workOrderId, processorId }, { person }) =>
    passCloseOut(books, person, workOrderId, processorId)),
  post<CloseOut>('/rm/cancel', ({ workOrderId, cancelImgUrl, remark }, { person }) =>
    closeOut(books, person, workOrderId, cancelImgUrl, remark, 'CHECKING')),
  post<CloseOut>('/rm/cancelWaitConfire', ({ workOrderId, cancelImgUrl, remark }, { person }) =>
    closeOut(books, person, workOrderId, cancelImgUrl, remark, 'WAIT_CANCELA_AGEN', 'HANDLE_AGENT')),
  post<OnOrder>('/rm/confire', ({ workOrderId, remark }, { person }) =>
    decideCloseOut(books, person, workOrderId, true, remark)),
  post<OnOrder>('/rm/rejectCancel', ({ workOrderId, remark }, { person }) =>
    decideCloseOut(books, person, workOrderId, false, remark))
]

interface CloseOutList {
  pageNum: Id
  pageSize: Id
  keyword: string
  /**
   * The unit of the period, read together with offset: 'MONTH' with -2 reaches back two months.
   * Blank or 'ALL' sets no limit.
   */
  queryTime: string
  queryType: string
  offset: Id
}

interface CloseOutAction {
  id: Id
  nextNode: string
  /**
   * Its mere presence marks the action as a decision, so it has to stay out of hand-overs and
   * close-outs.
   */
  approveFlag: boolean
  auditComments: string
  handoverPersonId: Id
  cancelUrls: string[]
  cancellationRemark: string
}

/** "Other cases" as close-out records. */
export function closeOutRoutes(books: Books) {
  const waiting = (person: Person) =>
    books.dailyOrders.filter(order => order.caseState && pendingStep(order)?.processorId === person.id)
  // Any step of the order is enough, so everyone who took part finds the closed case here, not
  // just the person who closed it.
  const finished = (person: Person) => books.dailyOrders.filter(order =>
    order.caseState === 'CANCELED' && order.steps.some(step => step.processorId === person.id))

  return [
    get('/cancelNumber/getNoticeMsgQuanatity', (_, { person }) => waiting(person).length),
    post<CloseOutList>('/cancelNumber/pageList', (filter, { person }) => {
      // Every queryType other than 已完成 falls back to the cases waiting for this person.
      const orders = filter.queryType === '已完成' ? finished(person) : waiting(person)
      // Times are compared as text, which works because year, month and day come first and are
      // padded with zeros.
      const rows = orders
        .filter(order => order.submitTime >= periodStart(filter.queryTime, filter.offset))
        .filter(order => matches(filter.keyword, order.otherType, order.stationName, order.submitterName, order.mediaNum))
        .map(order => closeOutRecord(order, person))
      return paged(rows, filter)
    }),
    post<{ id: Id }>('/cancelNumber/detail', ({ id }, { person }) => {
      // The caseState is part of the search, so the id of an ordinary inspection finds nothing and
      // gets the empty record.
      const order = books.dailyOrders.find(each => each.id === Number(id) && each.caseState)
      return order ? closeOutRecord(order, person) : {}
    }),
    post<CloseOutAction>('/cancelNumber/audit', (action, { person }) => {
      const { id, approveFlag, auditComments } = action
      // Tested against undefined, not for truth, because false is a decision too: it rejects the
      // close-out. This has to come before the other two cases.
      if (approveFlag !== undefined) return decideCloseOut(books, person, id, approveFlag, auditComments)
      if (action.nextNode === 'CANCEL_HANDOVER') return passCloseOut(books, person, id, action.handoverPersonId)
      // What is left is a close-out. It passes all three case states that /rm/cancel and
      // /rm/cancelWaitConfire pass separately, since this one endpoint serves both situations.
      return closeOut(books, person, id, action.cancelUrls, action.cancellationRemark,
        'CHECKING', 'WAIT_CANCELA_AGEN', 'HANDLE_AGENT')
    })
  ]
}
