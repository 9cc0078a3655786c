import type { State } from '@/components/Tag.vue'
import type { Parameters } from '@/platform/pages'
import type { Task } from '../../endpoints'
import { PERMISSIONS as keys } from '../../permissions'

/** Text and colour of each task status. */
export const taskStatuses: Record<string, State> = {
  0: { text: '未安排', tone: 'plain' },
  1: { text: '未开始', tone: 'accent' },
  2: { text: '未完成', tone: 'warn' },
  3: { text: '待质检员检查', tone: 'accent' },
  4: { text: '需反馈', tone: 'bad' },
  5: { text: '已完成', tone: 'good' },
  6: { text: '确认出库', tone: 'good' }
}

export interface TaskAction {
  label: string
  /** The permission that shows the button. */
  key: string
  /** The permission that a tap needs. Default: `key`. */
  needs?: string
  /** The task's next step. Its button stands out. */
  main?: boolean
  /** Changes the task's status. Actions without a step open a page. */
  step?: 'start' | 'finish'
  page?: string
  parameters?: (task: Task) => Parameters
}

const trainOf = (task: Task) => ({ trainNo: task.emuId, track: task.trainTrack, trainCode: task.outTrainCode })
const review = (key: string): TaskAction => ({
  label: '检查', key, page: '/pages/jobReview/list', parameters: task => ({ id: task.id, taskStatus: task.taskStatus, ...trainOf(task) })
})
const toFeedback = { page: '/pages/feedback/list', parameters: ({ id }: Task) => ({ id }) }

const detail: TaskAction = { label: '查看详情', key: keys.APP_TEAM_PLAN_QUERY, page: '/pages/schedul/detail', parameters: ({ id }) => ({ id }) }
const roster: TaskAction = {
  label: '排班', key: keys.DISPATH_AB_QUERY, page: '/pages/schedul/index',
  parameters: ({ id, projectDeptId, ...task }) => ({ taskId: id, projectDeptId, trainNo: task.emuId, track: task.trainTrack })
}
const spareParts: TaskAction = { label: '备品', key: keys.CLEANING_SUPPLY_LIST, page: '/pages/spare/list', parameters: task => ({ id: task.id, ...trainOf(task) }) }
const teamReview = review(keys.CLEANING_FEEDBACK_LIST)
const checkerReview = review(keys.CLEANING_FEEDBACK_LIST_C)
const recheck: TaskAction = { label: '复检', key: keys.CLEANING_FEEDBACK_RECHECKER, needs: keys.CLEANING_FEEDBACK_CHECKERLIST, ...toFeedback }
const start: TaskAction = { label: '开工', key: keys.APP_TEAM_PLAN_EDIT, main: true, step: 'start' }
const finish: TaskAction = { label: '完工', key: keys.APP_TEAM_PLAN_EDIT, main: true, step: 'finish' }
const feedback: TaskAction = { label: '反馈', key: keys.CLEANING_SUPPLY_DETAIL, main: true, ...toFeedback }

const byStatus: Record<string, TaskAction[]> = {
  0: [detail, roster, spareParts],
  1: [detail, roster, spareParts, start],
  2: [detail, teamReview, spareParts, finish],
  3: [detail, checkerReview, recheck, spareParts, feedback],
  4: [detail, spareParts, feedback],
  5: [detail],
  6: [detail]
}

/** What the user can do with a task in its current status, the main step last. */
export const actionsOf = (task: Task, hasPermission: (key: string) => boolean): TaskAction[] =>
  (byStatus[task.taskStatus] ?? []).filter(({ key }) => hasPermission(key))

/** A task can't be started before it has been dispatched. */
export const isDisabled = (task: Task, { step }: TaskAction): boolean => step === 'start' && !task.dispatchFlag
