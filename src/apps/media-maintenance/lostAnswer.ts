import { dataOf } from '@/api/reply'
import { sameCode } from '@/common/utils/codes'
import { UserError } from '@/common/utils/messages'
import { $http } from './app'
import type { CancellationRecord, Id, ListedOrder } from './orders'
import { isOpen, type Problem } from './problems'
import { recordOf } from './record'

/** What the service is asked when a change has got no answer: whether it has been done all the same. */

async function waits(is: (order: ListedOrder) => boolean): Promise<boolean> {
  const orders = await dataOf($http.getWaitHandleOderList({ checkKeyword: '', checkTime: '', offset: '' }))
  return (orders ?? []).some(is)
}

/** The step no longer waits for the user. */
export const isStepDone = ({ processId }: Pick<ListedOrder, 'processId'>) => async (): Promise<boolean> =>
  Boolean(processId) && !(await waits(order => sameCode(order.processId, processId!)))

/** A fault order that was taken back waits with somebody else, or with the same firm anew. */
export const isSentAgain = ({ faultOrderId, processId }: ListedOrder) => async (): Promise<boolean> => {
  const waiting = (await dataOf($http.processLogList({ faultOrderId: faultOrderId! })))?.find(({ processStatus }) => processStatus === 'EMPTY')
  return Boolean(processId && waiting?.processId) && !sameCode(waiting!.processId!, processId!)
}

/** The inspection no longer waits to be made again. */
export const isInspectedAgain = async (workOrderId: Id): Promise<boolean> => !(await waits(order => sameCode(order.workOrderId, workOrderId)))

/** The close-out has moved on. */
export const isCaseMoved = ({ id, cancellationStatus }: CancellationRecord) => async (): Promise<boolean> => {
  const now = (await recordOf($http.getCancelDetail({ id })))?.cancellationStatus
  return Boolean(now) && now !== cancellationStatus
}

/** The problem waits for nobody's judgement any more. */
export const isJudged = ({ id }: Problem) => async (): Promise<boolean> => {
  const problems = await dataOf($http.queryByKeywords({ keywords: '', queryTime: 'YEAR', offset: -1, page: 1, pageSize: 99 }))
  const problem = problems?.list?.find(problem => sameCode(problem.id, id))
  // The service lists only the first ones.
  if (!problem) throw new UserError()
  return !isOpen(problem)
}

/** The order that a report of today has become. Its pictures are in no other one; without any, nobody can tell. */
export async function orderWith(pictures: readonly string[], kind: 'inspection' | 'fault'): Promise<Id | undefined> {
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
