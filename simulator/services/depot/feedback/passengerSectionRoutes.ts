/*
 * Handles the passenger section's side of feedback: listing a train set's problems for a day,
 * adding one to that day's task, and rechecking one that has been answered. The handlers work on
 * the `tasks` and `records` arrays they are given and change them in place. Both adding and
 * rechecking end in `settle`, the first through `write`, so the task's status follows its records.
 */
import type { NewFeedback, TrainDay, Verdict } from '@/apps/depot-feedback/endpoints'
import { dayText, paged, post, refuse, type Paging, type Route } from '../../../framework'
import type { Task } from '../tasks/task'
import { row } from './depotRoutes'
import { judge, recordWith, settle, write, type FeedbackRecord } from './record'

/** The passenger section's problems are added to that day's task for the train set, where the depot finds them. */
export function passengerSectionRoutes(tasks: Task[], records: FeedbackRecord[]): Route[] {
  const taskOfDay = (emuId: string | null | undefined, day: string): Task => {
    // If a train set has several tasks on one day, the last in the array counts.
    const task = tasks.filter(each => each.emuId === emuId && each.planDate === day).at(-1)
      ?? refuse(`车底${emuId ?? ''}当日无入所作业计划，不能添加质量反馈`)
    // `settle` leaves a task with status '6' alone, so a problem added now could not reopen it.
    if (task.taskStatus === '6') refuse(`车底${emuId}已确认出库，不能添加质量反馈`)
    return task
  }

  return [
    post<Paging & TrainDay>('/system/feedback/passengerList', 'cleaning:feedback:list', ({ emuId, checkDate, ...paging }) => {
      const ofDay = new Set(tasks.filter(task => task.emuId === emuId && task.planDate === checkDate).map(task => task.id))
      const found = records.filter(record => record.source === 'passengerSection' && ofDay.has(record.taskId))
      // `map` has already made a new array, so reversing it for newest first leaves `records` in
      // order.
      return paged(found.map(row).reverse(), paging)
    }),

    post<TrainDay>(
      '/system/feedback/checkAddForPassengerSection',
      'cleaning:feedback:addForPassengerSection',
      ({ emuId, checkDate }) => void taskOfDay(emuId, checkDate ?? dayText())
    ),

    post<NewFeedback>('/system/feedback/addForPassengerSection', 'cleaning:feedback:addForPassengerSection', sent => {
      // `write` treats the deduction as optional, so it has to be demanded here.
      if (!sent.deduction) refuse('请选择扣分数')
      write(records, taskOfDay(sent.emuId, dayText()), 'passengerSection', sent)
    }),

    post<Verdict>(
      '/system/feedback/passengerSectionRecheck',
      'cleaning:feedback:passengerSectionRecheck',
      ({ id, ...verdict }) => {
        const record = recordWith(records, id)
        judge(record, '待客运段复检', verdict)
        // `judge` changes only the record. A failed recheck makes the problem open again, which
        // can move the task from '5' back to '4'.
        settle(tasks.find(task => task.id === record.taskId)!, records)
      }
    )
  ]
}
