/*
 * Answers the requests by which problems are listed, reported, answered, rechecked and deleted.
 * The arrays of tasks and records belong to the caller and are changed in place. Small functions
 * turn a stored record into the shape a reply needs. Handlers that answer, judge or delete a
 * record settle its task afterwards, so that the task's status follows its records. A permission
 * key on each route decides who gets in.
 */
import type { Feedback } from '@/apps/depot-feedback/endpoints'
import type { Answer, FeedbackDetail, NewProblem, PendingProblem, Verdict } from '@/apps/depot-tasks/endpoints'
import type { TaskRecord } from '@/families/depot/records'
import { demand, paged, post, refuse, type Paging, type Route, type Sent } from '../../../framework'
import { expectStatus, taskWith, type Task } from '../tasks/task'
import { projectTypes } from './checkItems'
import { answer, judge, problemOf, recordsWith, recordWith, settle, write, type FeedbackRecord } from './record'

const attached = (addresses: string[]) => addresses.map(attachmentPath => ({ attachmentPath }))

/** A record as the lists show it. */
export const row = (record: FeedbackRecord): TaskRecord => ({
  id: record.id,
  taskId: record.taskId,
  carriageNo: record.carriageNo,
  createTime: record.createTime,
  checkContent: record.checkContent,
  problemDesc: problemOf(record),
  problemStatus: record.problemStatus,
  remark: record.desc
})

/**
 * Adds to the list row what the single view needs. Answers come in stored order, the first one
 * first, and without their pictures.
 */
const detail = (record: FeedbackRecord): Feedback & { emuId: string; deduction?: string } => ({
  ...row(record),
  emuId: record.emuId,
  checkType: projectTypes[record.projectType],
  desc: record.desc,
  deduction: record.deduction,
  qualityFeedbackAttachList: attached(record.pictures),
  qualityFeedXMBZGFKBacks: record.answers.map(({ feedbackDescription, createTime }) => ({ feedbackDescription, createTime }))
})

const dealCategory = (record: FeedbackRecord) => record.needsRework ? '需返工' : '无需返工'

const pending = (record: FeedbackRecord): PendingProblem => ({
  id: record.id,
  taskId: record.taskId,
  dealCategory: dealCategory(record),
  checkContent: record.checkContent,
  problem: problemOf(record),
  problemStatus: record.problemStatus
})

const toAnswer = (record: FeedbackRecord): Omit<FeedbackDetail, 'feedbackDescription' | 'qualityFeedbackAttachMasterList'> => ({
  id: record.id,
  taskId: record.taskId,
  emuId: record.emuId,
  dealCategory: dealCategory(record),
  carriageNo: record.carriageNo,
  projectType: record.projectType,
  checkContent: record.checkContent,
  desc: record.desc,
  qualityFeedbackAttachList: attached(record.pictures)
})

/**
 * Both sets of pictures go out: the problem's own from toAnswer and those of the latest answer. A
 * record without answers gives an empty text and no answer pictures.
 */
const toRecheck = (record: FeedbackRecord): FeedbackDetail => {
  const last = record.answers.at(-1)
  return {
    ...toAnswer(record),
    feedbackDescription: last?.feedbackDescription ?? '',
    qualityFeedbackAttachMasterList: attached(last?.pictures ?? [])
  }
}

/** The depot's own cycle: inspect, answer, recheck. */
export function depotFeedbackRoutes(tasks: Task[], records: FeedbackRecord[]): Route[] {
  const settled = (record: FeedbackRecord) => settle(taskWith(tasks, record.taskId), records)

  const add = (sent: Sent<NewProblem>) => {
    const task = taskWith(tasks, sent.taskId)
    // A completed task ('5') still takes problems, and one that needs rework brings it back to
    // '4'. A task that hasn't started is refused.
    expectStatus(task, ['2', '3', '4', '5'], '添加问题')
    write(records, task, 'depot', sent)
  }

  const giveFeedback = ({ id, feedbackDescription, urls }: Sent<Answer>) => {
    const record = recordWith(records, id)
    const text = demand(feedbackDescription, '详细描述不能为空')
    // Text and pictures are checked before answer is called, so a request lacking either leaves
    // the record as it was.
    if (!urls?.length) refuse('请上传图片！')
    answer(record, text, urls)
    settled(record)
  }

  return [
    // A task's problems and spare parts are stored together; both lists show all of them.
    post<Paging & { taskId: number }>(
      '/system/feedback/list',
      ['cleaning:feedback:list', 'cleaning:feedback:listForChecker', 'cleaning:supply:list'],
      ({ taskId, ...paging }) => paged(records.filter(record => record.taskId === Number(taskId)).map(row).reverse(), paging)
    ),

    post<{ id: number }>('/system/feedback/detail', 'cleaning:feedback:detail', ({ id }) => detail(recordWith(records, id))),

    post('/system/feedback/addForTeamLeader', 'cleaning:feedback:addForTeamLeader', add),
    post('/system/feedback/addForChecker', 'cleaning:feedback:addForChecker', add),

    post<number[]>('/system/feedback/delete', 'cleaning:feedback:delete', (ids, { may }) => {
      const toDelete = recordsWith(records, ids)
      const ofSection = toDelete.some(record => record.source === 'passengerSection')
      // One record of the passenger section is enough to refuse the whole request, and nothing has
      // been removed by then.
      if (ofSection && !may('cleaning:feedback:addForPassengerSection')) refuse('客运段反馈的问题只能由客运段删除')
      for (const record of toDelete) {
        // Each record may occur only once in toDelete: a second time indexOf would give -1, and
        // splice(-1, 1) would remove the last record in the list instead.
        records.splice(records.indexOf(record), 1)
        // Settled after the removal, so the deleted record no longer counts for the task.
        settled(record)
      }
    }),

    post<TaskRecord[]>('/system/feedback/completeInspection', 'cleaning:feedback:completeInspection', inspected => {
      if (!Array.isArray(inspected) || !inspected.length) refuse('没有可提交的检查记录')
      // The first row alone decides which task is meant; the other rows aren't read.
      const task = taskWith(tasks, recordWith(records, inspected[0]?.id).taskId)
      expectStatus(task, ['3'], '完成检查')
      // The flag is set before settle, which then takes the task to '4' if a problem awaits rework
      // and to '5' if none does.
      task.inspected = true
      settle(task, records)
    }),

    // Checkers see what has been answered, everybody else what still needs an answer.
    post<Paging & { taskId: number }>('/system/feedback/checkerList', 'cleaning:feedback:checkerList', ({ taskId, ...paging }, { may }) => {
      // One permission decides between the two views. Records awaiting the passenger section's
      // recheck and completed ones are in neither.
      const awaited = may('cleaning:feedback:feedBackdetailForChecker') ? '待质检员检查' : '待整改'
      return paged(records.filter(record => record.taskId === Number(taskId) && record.problemStatus === awaited).map(pending), paging)
    }),

    post<{ id: number }>('/system/feedback/feedBackDetail', 'cleaning:feedback:feedBackdetail', ({ id }) =>
      toAnswer(recordWith(records, id))),

    post<{ id: number }>('/system/feedback/feedBackDetailForChecker', 'cleaning:feedback:feedBackdetailForChecker', ({ id }) =>
      toRecheck(recordWith(records, id))),

    post('/system/feedback/giveFeedbackMaster', 'cleaning:feedback:giveFeedbackMaster', giveFeedback),
    post('/system/feedback/giveFeedbackSupply', 'cleaning:supply:giveFeedbackSupply', giveFeedback),

    post<Verdict>('/system/feedback/recheck', 'cleaning:feedback:recheck', ({ id, ...verdict }) => {
      const record = recordWith(records, id)
      // Names the status the record must be in, so a problem that hasn't been answered, or one the
      // passenger section has to recheck, is refused.
      judge(record, '待质检员检查', verdict)
      settled(record)
    })
  ]
}
