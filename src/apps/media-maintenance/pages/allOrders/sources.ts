import { dataOf } from '@/api/reply'
import { loadOnce } from '@/common/utils/loadOnce'
import { UserError } from '@/common/utils/messages'
import { $http } from '../../app'
import type { DailyRow, FaultRow, Id } from '../../orders'
import { recordOf } from '../../record'
import type { DailySources, FaultSources } from './columns'

async function existing<T>(record: Promise<T | undefined>): Promise<T> {
  const order = await record
  if (!order) throw new UserError('工单不存在')
  return order
}

/* Several columns may need the same record. */

export const dailySources = (row: DailyRow): DailySources =>
  ({ row, order: loadOnce(() => existing(recordOf($http.dailypatrolinspectionDetail({ id: row.id })))) })

/** The firm's report is a separate record. Its id is in the last step that the firm has done. */
export function faultSources(row: FaultRow): FaultSources {
  const steps = loadOnce(async () => await dataOf($http.processLogList({ faultOrderId: row.id })) ?? [])
  return {
    row,
    order: loadOnce(() => existing(recordOf($http.faultOrderId({ id: row.id })))),
    steps,
    work: loadOnce(async () => {
      const id = (await steps()).filter(({ processStatus }) => processStatus === 'OPERATION_ORDER').at(-1)?.resultJson?.id as Id | undefined
      return id ? dataOf($http.operationOrderId({ id })) : undefined
    })
  }
}
