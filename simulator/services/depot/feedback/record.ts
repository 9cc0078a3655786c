import type { NewFeedback } from '@/apps/depot-feedback/endpoints'
import type { NewProblem, NewSparePart, Verdict } from '@/apps/depot-tasks/endpoints'
import { demand, momentText, refuse, type Sent } from '../../../framework'
import type { Task } from '../tasks/task'
import { usualProblem, type ProjectType } from './checkItems'

/**
 * A record of a task: a problem found by the depot or the passenger section, or spare parts replenished by the
 * team.
 */
export interface FeedbackRecord {
  id: number
  source: Source
  taskId: number
  emuId: string
  trainCode: string
  carriageNo: number | string
  projectType: ProjectType
  checkContent: string
  desc: string
  needsRework: boolean
  /** Points deducted, as text: "-1.5". Only the passenger section deducts points. */
  deduction?: string
  problemStatus: ProblemStatus
  createTime: string
  pictures: string[]
  answers: Answer[]
}

export type Source = 'depot' | 'passengerSection' | 'spareParts'
export type ProblemStatus = '待整改' | '待质检员检查' | '待客运段复检' | '已完成'

export interface Answer {
  feedbackDescription: string
  pictures: string[]
  createTime: string
}

/** The stored fields of a form: those that all forms have, and those that only problems have. */
type NewRecord =
  & Pick<NewProblem | NewSparePart | NewFeedback, 'trainCode' | 'carriageNo' | 'projectType' | 'checkContent' | 'desc' | 'urls'>
  & Pick<NewProblem, 'dealInitialOpinion'>
  & Pick<NewFeedback, 'deduction'>

/** Validates a form and adds it to the task's records. */
export function write(records: FeedbackRecord[], task: Task, source: Source, sent: Sent<NewRecord>): FeedbackRecord {
  const projectType = Number(sent.projectType)
  if (projectType !== 1 && projectType !== 2) refuse('请选择项目类型')
  const checkContent = demand(sent.checkContent, '检查项目不能为空')
  const needsRework = source !== 'spareParts' && String(sent.dealInitialOpinion) !== '1'
  const record: FeedbackRecord = {
    id: Math.max(0, ...records.map(each => each.id)) + 1,
    source,
    taskId: task.id,
    emuId: task.emuId,
    trainCode: sent.trainCode ?? '',
    carriageNo: demand(sent.carriageNo, '车厢号不能为空'),
    projectType,
    checkContent,
    desc: demand(sent.desc, '请输入详细描述'),
    needsRework,
    ...(sent.deduction && { deduction: sent.deduction }),
    problemStatus: needsRework ? '待整改' : '已完成',
    createTime: momentText(),
    pictures: sent.urls ?? [],
    answers: []
  }
  records.push(record)
  settle(task, records)
  return record
}

/** A record in a few words, used in the same way on every screen. */
export const problemOf = ({ source, checkContent, desc }: FeedbackRecord): string =>
  source === 'spareParts' ? '备品已补充' : desc.split(/[，。；]/)[0] || usualProblem(checkContent)

/** The team or the spare-part staff reports the problem as solved; then whoever found it checks again. */
export function answer(record: FeedbackRecord, feedbackDescription: string, pictures: string[]): void {
  if (record.problemStatus !== '待整改') refuse(`该问题“${record.problemStatus}”，无需再次反馈`)
  record.answers.push({ feedbackDescription, pictures, createTime: momentText() })
  record.problemStatus = record.source === 'passengerSection' ? '待客运段复检' : '待质检员检查'
}

/** The recheck: a pass closes the record, a failure returns it to the team. */
export function judge(record: FeedbackRecord, awaited: ProblemStatus, verdict: Sent<Omit<Verdict, 'id'>>): void {
  if (record.problemStatus !== awaited) refuse(`该问题“${record.problemStatus}”，暂不能复检`)
  const option = Number(demand(verdict.dealDuplicateOption, '请选择处理意见'))
  demand(verdict.dealReason, '请输入处理原因')
  record.problemStatus = option === 1 ? '已完成' : '待整改'
}

export function recordWith(records: FeedbackRecord[], id: unknown): FeedbackRecord {
  const record = records.find(each => each.id === Number(id))
  if (!record) refuse('该记录不存在或已删除')
  return record
}

/** Returns the records to delete, and refuses unknown ids. */
export function recordsWith(records: FeedbackRecord[], ids: unknown): FeedbackRecord[] {
  if (!Array.isArray(ids) || !ids.length) refuse('请选择要删除的记录')
  return [...new Set(ids.map(id => recordWith(records, id)))]
}

/** After the inspection, the task is done when no problem is waiting for the team or the checker. */
export function settle(task: Task, records: FeedbackRecord[]): void {
  if (!task.inspected || task.taskStatus === '6') return
  const isOpen = records.some(({ taskId, problemStatus }) =>
    taskId === task.id && (problemStatus === '待整改' || problemStatus === '待质检员检查'))
  task.taskStatus = isOpen ? '4' : '5'
}
