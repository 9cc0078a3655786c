/** What both kinds of orders share: the pending list, hand-overs, and the list of related orders. */
import { refuse, type Id } from '../../../framework'
import { assignTo, checkTurn, completeStep, currentName, pendingStep, type Books, type DailyOrder, type FaultOrder, type Order } from '../books'
import { isFirm, personOf, type Person } from '../samples/organisation'
import { dailySteps } from './daily'
import { faultSteps } from './fault'

/**
 * Tells the two kinds apart by a field that only fault orders have. A faultUrl added to daily
 * orders would break each caller.
 */
const isFault = (order: Order): order is FaultOrder => 'faultUrl' in order

/**
 * The spread makes a new array, so sorting doesn't reorder the books. Times are compared as text,
 * newest first.
 */
export const allOrders = (books: Books): (DailyOrder | FaultOrder)[] =>
  [...books.dailyOrders, ...books.faultOrders].sort((one, other) => other.submitTime.localeCompare(one.submitTime))

/**
 * A finished order has no pending step, so it matches nobody.
 */
export const waitingFor = (books: Books, person: Person) =>
  allOrders(books).filter(order => pendingStep(order)?.processorId === person.id)

/**
 * Indexed by a daily order's isCheckOk: 0, 1 or 2.
 */
const checkTexts = ['设备故障', '设备正常', '其他情况']

/** An order as a row in the lists of pending and related orders. */
export function missionRow(order: DailyOrder | FaultOrder) {
  const step = pendingStep(order)
  const common = {
    processName: currentName(order),
    processId: step?.processId ?? null,
    stationName: order.stationName,
    submitterName: order.submitterName,
    submitterTime: order.submitTime,
    submitterDeptName: order.submitterDeptName,
    createBy: order.submitterName,
    createTime: order.submitTime
  }
  if (isFault(order)) {
    return {
      ...common,
      processTypeName: '故障报修',
      processStatus: step ? 'EMPTY' : order.orderStatus,
      lastProcessStatus: order.orderStatus,
      machineState: checkTexts[0],
      workOrderId: order.workOrderId,
      faultOrderId: order.id
    }
  }
  // A case always shows '2', even if its isCheckOk is 0 because a fault was found as well.
  return {
    ...common,
    // This step of an inspection waits for its fault report.
    processTypeName: step?.processName === dailySteps.faultReport ? '故障报修' : '日常巡检',
    processStatus: step ? 'EMPTY' : 'FINISH',
    lastProcessStatus: order.caseState ?? order.steps.filter(each => each.processStatus !== 'EMPTY').at(-1)!.processStatus,
    machineState: order.caseState ? '2' : checkTexts[order.isCheckOk],
    workOrderId: order.id,
    faultOrderId: null
  }
}

/** Reassigns the pending step to another person. */
export function handOver(books: Books, person: Person, processId: Id | undefined, toId: Id | undefined) {
  // Only pending steps are searched, so a row from an outdated list finds nothing and is refused.
  const order = allOrders(books).find(each => pendingStep(each)?.processId === Number(processId))
  if (!order) refuse('该流程已被处理，请刷新列表后重试！')
  checkTurn(order, person)
  // Read before completeStep, since the successor gets a new step of the same name.
  const { processName } = pendingStep(order)!
  const successor = personOf(toId)
  if (!successor) refuse('请选择【提交人】！')
  if (successor.id === person.id) refuse('不能转交给本人！')
  const repair = processName === faultSteps.repair
  if (repair && !isFirm(successor.deptId)) refuse('请选择维保单位的人员！')
  completeStep(books, order, 'HAND_OVER', { remark: `转交给${successor.name}`, attitude: '1' })
  assignTo(books, order, processName, successor)
  // The order's own fields must follow the hand-over, because later steps read them: confirmFault
  // returns a rejected repair to operatorId, leadFault returns to engineerId, which mayRedispatch
  // checks too, and decideCloseOut returns to handoverPersonId. A handed-over review needs no
  // field, as managerOf reads it from the steps.
  if (isFault(order) && repair) order.operatorId = successor.id
  if (isFault(order) && processName === faultSteps.engineer) order.engineerId = successor.id
  if (!isFault(order) && (processName === dailySteps.closeOut || processName === dailySteps.closeOutAgain)) {
    Object.assign(order, { handoverPersonId: successor.id, handoverPersonName: successor.name })
  }
}
