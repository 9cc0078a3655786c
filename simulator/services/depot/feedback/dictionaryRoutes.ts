/*
 * Serves the check items by type, the cleaning items with their scores, and the carriage numbers
 * of a train set.
 */
import { get, post, refuse, type Route } from '../../../framework'
import { findTrainSet } from '../trainSets'
import { cleanItems, itemsOf, type ProjectType } from './checkItems'

/** The options of the forms. */
export const dictionaryRoutes = (): Route[] => [
  get<{ type: number }>('/system/feedback/getCheckTypeStandardDict/{type}', ({ type }) => itemsOf[Number(type) as ProjectType] ?? refuse('检查类别不存在')),
  get('/system/feedback/sparesOperationProjectList', () => cleanItems),

  post<{ bottomNum: string }>('/system/supply/getCarriages', ({ bottomNum }) => {
    const set = findTrainSet(bottomNum ?? '')
    // Refuses both an unknown train set and one without a number of carriages.
    if (!set?.carriages) refuse(`车底${bottomNum ?? ''}未维护编组信息`)
    return Array.from({ length: set.carriages }, (_, index) => index + 1)
  })
]
