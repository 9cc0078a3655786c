import { dataOf } from '@/api/reply'
import { UserError } from '@/common/utils/messages'
import { $http } from '../../app'
import type { DailyRow, FaultRow, Id } from '../../orders'
import { recordOf } from '../../record'
import type { DailySources, FaultSources } from './columns'

/** Asks once, however many columns want the answer. */
function once<T>(ask: () => Promise<T>): () => Promise<T> {
  let answer: Promise<T> | undefined
  return () => (answer ??= ask())
}

async function found<T>(record: Promise<T | undefined>): Promise<T> {
  const order = await record
  if (!order) throw new UserError('工单不存在')
  return order
}

export const dailySources = (row: DailyRow): DailySources =>
  ({ row, order: once(() => found(recordOf($http.dailypatrolinspectionDetail({ id: row.id })))) })

/** What became of a fault stands in its steps, and the firm's work in a record of its own. */
export function faultSources(row: FaultRow): FaultSources {
  const steps = once(async () => await dataOf($http.processLogList({ faultOrderId: row.id })) ?? [])
  return {
    row,
    order: once(() => found(recordOf($http.faultOrderId({ id: row.id })))),
    steps,
    work: once(async () => {
      const id = (await steps()).findLast(({ processStatus }) => processStatus === 'OPERATION_ORDER')?.resultJson?.id as Id | undefined
      return id ? dataOf($http.operationOrderId({ id })) : undefined
    })
  }
}
