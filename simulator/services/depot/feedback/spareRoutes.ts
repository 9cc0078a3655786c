import type { SpareDetail } from '@/apps/depot-tasks/endpoints'
import { demand, paged, post, refuse, type Caller, type Paging, type Route, type Sent } from '../../../service'
import { taskWith, type Task } from '../tasks/task'
import { recordsWith, recordWith, write, type FeedbackRecord, type NewRecord } from './record'

const detail = (record: FeedbackRecord): SpareDetail & { id: number; taskId: number } => ({
  id: record.id,
  taskId: record.taskId,
  carriageNo: record.carriageNo,
  item: record.checkContent,
  remark: record.desc,
  spareSupplyAttachList: record.pictures.map(attachPath => ({ attachPath }))
})

/** Spare parts that a team replenished stand in the same book as the problems. */
export function spareRoutes(tasks: Task[], records: FeedbackRecord[]): Route[] {
  const add = (sent: Sent<NewRecord>, { user }: Caller) => {
    if (!sent.urls?.length) refuse('您必须上传至少一张图片')
    write(records, taskWith(tasks, sent.taskId), 'spareParts', sent, user.userName)
  }

  return [
    post('/system/feedback/addForSupply', 'cleaning:feedback:addForSupply', add),

    post<{ id: number }>('/system/supply/detail', 'cleaning:supply:detail', ({ id }) => detail(recordWith(records, id))),

    // No screen asks for these.
    post<Paging & { taskId: number }>('/system/supply/list', 'cleaning:supply:list', ({ taskId, ...paging }) => {
      const found = records.filter(record => record.source === 'spareParts' && record.taskId === Number(taskId))
      return paged(found.map(detail).reverse(), paging)
    }),
    post('/system/supply/add', 'cleaning:supply:add', add),
    post<{ id: number; attachPath: string }>('/system/supply_attach/add', 'cleaning:supply:add', ({ id, attachPath }) =>
      void recordWith(records, id).pictures.push(demand(attachPath, '请上传图片！'))),
    post<number[]>('/system/supply/delete', 'cleaning:supply:delete', ids => {
      const doomed = recordsWith(records, ids)
      if (doomed.some(record => record.source !== 'spareParts')) refuse('只能删除备品记录')
      for (const record of doomed) records.splice(records.indexOf(record), 1)
    })
  ]
}
