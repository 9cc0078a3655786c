import type { Checks } from '@/composables/checks'
import type { NewFeedback } from '../../endpoints'

/** A problem as the user fills it in. */
export interface FeedbackForm {
  /** 0 needs rework, 1 does not. */
  dealInitialOpinion?: 0 | 1
  carriageNo?: number | string
  /** The category: "1" servicing work, "2" daily cleaning. */
  projectType?: string
  checkContent: string
  /** Points taken off, as text: one of `deductions`. */
  deduction: string
  desc: string
}

export const emptyForm = (): FeedbackForm => ({ checkContent: '', deduction: '', desc: '' })

export const opinions = [{ label: '需返工', value: 0 }, { label: '无需返工', value: 1 }]
export const categories = [{ label: '整备作业', value: '1' }, { label: '日常保洁', value: '2' }]
export const deductions = ['-0.5', '-1', '-1.5', '-2']

export const checksOf = (form: FeedbackForm): Checks => [
  [form.dealInitialOpinion !== undefined, '反馈类型不能为空', '反馈类型'],
  [form.projectType, '检查类别不能为空', '检查类别'],
  [form.carriageNo, '车厢号不能为空', '车厢号'],
  [form.checkContent, '检查项目不能为空', '检查项目分类'],
  [form.deduction, '请选择扣分数', '扣分'],
  [form.desc, '请输入详细描述', '详细描述']
]

/** The record to send. Its first status depends on whether rework is needed. */
export const recordOf = (form: FeedbackForm, urls: string[], trainNo: string, trainName: string): NewFeedback => ({
  ...(form as Required<FeedbackForm>),
  urls,
  emuId: trainNo,
  trainCode: trainName,
  problemStatus: form.dealInitialOpinion === 0 ? '待整改' : '已完成',
  company: '客运部门',
  passengerSection: '客运部门',
  pageNum: 1,
  pageSize: 1,
  taskId: ''
})
