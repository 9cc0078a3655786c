import { firstFailure } from '@/composables/checks'
import type { Pictures } from '@/composables/usePictures'
import type { CleanItem, NewProblem } from '../../endpoints'

/** A problem as the user fills it in. A review has up to `MAX_PROBLEMS`. */
export interface Problem {
  key: number
  /** 0 needs rework, 1 does not; only the checker decides. */
  dealInitialOpinion?: 0 | 1
  carriageNo?: number | string
  projectType?: number
  checkContent: string
  /** The id of the chosen check item, for daily cleaning only. */
  problemId?: CleanItem['id']
  desc: string
  photos: Pictures
}

export const SERVICING = 1
export const CLEANING = 2
export const MAX_PROBLEMS = 5

let lastKey = 0
export const newProblem = (photos: Pictures): Problem => ({ key: ++lastKey, checkContent: '', desc: '', photos })

/** What is wrong with a problem, and its index in the review. */
export interface Fault {
  index: number
  message: string
}

const faultOf = ({ carriageNo, checkContent, desc, photos }: Problem) =>
  firstFailure([[carriageNo, '车厢号不能为空'], [checkContent, '检查项目不能为空'], [desc, '请输入详细描述'], photos.check()])

export const faultsOf = (problems: readonly Problem[]): Fault[] =>
  problems.flatMap((problem, index) => {
    const message = faultOf(problem)
    return message ? { index, message } : []
  })

export const faultText = (faults: readonly Fault[]): string =>
  faults.map(({ index, message }) => `第${index + 1}个问题：${message}`).join('\n')

export interface ReviewedTask {
  taskId: number | string
  trainNo: string
  trainCode: string
}

export const recordOf = (problem: Problem, { taskId, trainNo, trainCode }: ReviewedTask): NewProblem => ({
  dealInitialOpinion: problem.dealInitialOpinion ?? '',
  carriageNo: problem.carriageNo!,
  projectType: problem.projectType!,
  checkContent: problem.checkContent,
  problemId: problem.projectType === SERVICING ? undefined : problem.problemId,
  taskId,
  emuId: trainNo,
  trainCode,
  company: '动车所内',
  pageNum: 1,
  pageSize: 1,
  desc: problem.desc,
  urls: problem.photos.urls
})
