import type { Post } from '@/apps/depot-tasks/endpoints'
import { refuse } from '../../../framework'

/** The work on one train set in one shift. */
export interface Task {
  id: number
  emuId: string
  teamId: number
  projectDeptId: number
  /** "2024-05-01" */
  planDate: string
  shift: Shift
  taskStatus: TaskStatus
  trainTrack: string
  inTrainCode: string
  outTrainCode: string
  /** When the train set enters and leaves the depot. */
  inTime: string
  outTime: string
  /** When the work should start and end. */
  startTime: string
  endTime: string
  trainBelong: string
  seatDirection: string
  content: string
  /** Items that the team was asked to deep-clean. */
  deepCleaning: number[]
  /** Whether the team agreed to the deep cleaning. */
  deepCleaningAnswer?: 'accepted' | 'rejected'
  postA: Post[]
  postB: Post[]
  /** The checker has completed the inspection. From then on, the status depends on the problems. */
  inspected: boolean
}

/** 1: day, 2: night. */
export type Shift = 1 | 2

export type TaskStatus = '0' | '1' | '2' | '3' | '4' | '5' | '6'

const statusNames: Record<TaskStatus, string> = {
  0: '未安排',
  1: '未开始',
  2: '未完成',
  3: '待质检员检查',
  4: '需反馈',
  5: '已完成',
  6: '确认出库'
}

/** Refuses an action that the task's status doesn't allow. */
export function expectStatus(task: Task, allowed: TaskStatus[], action: string): void {
  if (!allowed.includes(task.taskStatus)) {
    refuse(`${task.emuId}的任务状态为“${statusNames[task.taskStatus]}”，不能${action}`)
  }
}

export function taskWith(tasks: Task[], id: unknown): Task {
  const task = tasks.find(each => each.id === Number(id))
  if (!task) refuse('任务不存在或已取消')
  return task
}

export const isRostered = (task: Task): boolean => task.postA.length + task.postB.length > 0

/** The first roster makes an open task ready to start. */
export function roster(task: Task, postA: Post[], postB: Post[]): void {
  expectStatus(task, ['0', '1'], '修改排班')
  if (!postA.length && !postB.length) refuse('请先设置值班人员')
  Object.assign(task, { postA, postB, taskStatus: '1' })
}

/** `answer` is 1 if the team agrees to the deep cleaning, 2 if not. */
export function start(task: Task, answer: unknown): void {
  expectStatus(task, ['1'], '开工')
  if (!isRostered(task)) refuse('该任务尚未排班，不能开工')
  if (task.deepCleaning.length) {
    if (Number(answer) !== 1 && Number(answer) !== 2) refuse('请先确认是否接受深度保洁项点')
    task.deepCleaningAnswer = Number(answer) === 1 ? 'accepted' : 'rejected'
  }
  task.taskStatus = '2'
}

export function finish(task: Task): void {
  expectStatus(task, ['2'], '完工')
  task.taskStatus = '3'
}
