import { dataOf } from '@/api/reply'
import { sameCode } from '@/common/utils/codes'
import { UserError } from '@/common/utils/messages'
import { $http } from './app'
import type { CancellationRecord, Id, ListedOrder } from './orders'
import { isOpen, type Problem } from './problems'
import { recordOf } from './record'

/** If the answer to a change is lost, these functions ask the service whether the change was made. */

async function isPending(matches: (order: ListedOrder) => boolean): Promise<boolean> {
  const orders = await dataOf($http.getWaitHandleOderList({ checkKeyword: '', checkTime: '', offset: '' }))
  return (orders ?? []).some(matches)
}

/** Whether the step is no longer pending for the user. */
export const isStepDone = ({ processId }: Pick<ListedOrder, 'processId'>) => async (): Promise<boolean> =>
  Boolean(processId) && !(await isPending(order => sameCode(order.processId, processId!)))

/** Whether a fault order has been dispatched again. Its pending step then has a new id, even if the firm is the same. */
export const isRedispatched = ({ faultOrderId, processId }: ListedOrder) => async (): Promise<boolean> => {
  const waiting = (await dataOf($http.processLogList({ faultOrderId: faultOrderId! })))?.find(({ processStatus }) => processStatus === 'EMPTY')
  return Boolean(processId && waiting?.processId) && !sameCode(waiting!.processId!, processId!)
}

/** Whether a rejected inspection has been submitted again. */
export const isInspectedAgain = async (workOrderId: Id): Promise<boolean> => !(await isPending(order => sameCode(order.workOrderId, workOrderId)))

/** Whether the close-out record has a new status. */
export const hasNewStatus = ({ id, cancellationStatus }: CancellationRecord) => async (): Promise<boolean> => {
  const now = (await recordOf($http.getCancelDetail({ id })))?.cancellationStatus
  return Boolean(now) && now !== cancellationStatus
}

/** Whether the problem has been judged. */
export const isJudged = ({ id }: Problem) => async (): Promise<boolean> => {
  const problems = await dataOf($http.queryByKeywords({ keywords: '', queryTime: 'YEAR', offset: -1, page: 1, pageSize: 99 }))
  const problem = problems?.list?.find(problem => sameCode(problem.id, id))
  // The list has only the first 99 problems, so a missing one may still be open.
  if (!problem) throw new UserError()
  return !isOpen(problem)
}

/** Finds the order that was created from a report today, by its pictures. Reports without pictures can't be found. */
export async function findReportedOrder(pictures: readonly string[], kind: 'inspection' | 'fault'): Promise<Id | undefined> {
  if (!pictures.length) return undefined
  const isFault = kind === 'fault'
  const orders = await dataOf($http.getRelativeRecordOderList({ keywords: '', timeUnit: 'DAY', offset: 0 })) ?? []
  for (const order of orders) {
    const id = isFault ? order.faultOrderId : !order.faultOrderId && order.workOrderId
    if (!id) continue
    const record = await recordOf<object>(isFault ? $http.faultOrderId({ id }) : $http.dailypatrolinspectionDetail({ id }))
    if (Object.values(record ?? {}).flat().includes(pictures[0])) return id
  }
  return undefined
}
