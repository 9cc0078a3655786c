/*
 * Stores the spare parts that a team has replenished and returns the details of one such record,
 * using the same array and helpers as the problems.
 */
import type { NewSparePart, SparePartDetail } from '@/apps/depot-tasks/endpoints'
import { post, refuse, type Route } from '../../../framework'
import { taskWith, type Task } from '../tasks/task'
import { recordWith, write, type FeedbackRecord } from './record'

/**
 * Translates the stored names into those of the reply and wraps each picture path in an object.
 */
const detail = (record: FeedbackRecord): SparePartDetail => ({
  carriageNo: record.carriageNo,
  item: record.checkContent,
  remark: record.desc,
  spareSupplyAttachList: record.pictures.map(attachPath => ({ attachPath }))
})

/** Spare parts that a team replenishes are stored together with the problems. */
export function spareRoutes(tasks: Task[], records: FeedbackRecord[]): Route[] {
  return [
    post<NewSparePart>('/system/feedback/addForSupply', 'cleaning:feedback:addForSupply', sent => {
      // `write` accepts a record without pictures, so the rule has to be applied before it.
      if (!sent.urls?.length) refuse('您必须上传至少一张图片')
      // With this source the record is finished at once and never holds the task open.
      write(records, taskWith(tasks, sent.taskId), 'spareParts', sent)
    }),

    post<{ id: number }>('/system/supply/detail', 'cleaning:supply:detail', ({ id }) => detail(recordWith(records, id)))
  ]
}
