import { get, post, refuse, type Route } from '../../../service'
import { findTrainSet } from '../trainSets'
import { cleanItems, itemsOf, projectTypes, spareItems, usualProblem } from './checkItems'

function itemsOfType(type: unknown): string[] {
  const number = Number(type)
  return number === 1 || number === 2 ? itemsOf[number] : refuse('检查类别不存在')
}

/** What the forms offer to choose from. */
export const dictionaryRoutes = (): Route[] => [
  get<{ type: number }>('/system/feedback/getCheckTypeStandardDict/:type', ({ type }) => itemsOfType(type)),
  get('/system/feedback/sparesOperationProjectList', () => cleanItems),
  post('/system/supply/getSupplyItems', () => spareItems),

  post<{ bottomNum: string }>('/system/supply/getCarriages', ({ bottomNum }) => {
    const set = findTrainSet(bottomNum ?? '')
    if (!set?.carriages) refuse(`车底${bottomNum ?? ''}未维护编组信息`)
    return Array.from({ length: set.carriages }, (_, index) => index + 1)
  }),

  // No screen asks for these.
  post('/system/feedback/getCheckTypeDictKy', () => Object.entries(projectTypes).map(([id, name]) => ({ id, name }))),
  post<{ id: number }>('/system/feedback/getCheckTypeStandardKyDict', ({ id }) => itemsOfType(id)),
  post<{ projectType: number }>('/system/feedback/getCheckItemDict', ({ projectType }) => itemsOfType(projectType ?? 1)),
  post<{ checkContent: string }>('/system/feedback/getQuestionDict', ({ checkContent }) => [usualProblem(checkContent ?? '')])
]
