import { dataOf } from '@/api/reply'
import type { IsDone } from '@/composables/onlyOnce'
import { isEntered } from '@/families/depot/records'
import { $http } from './app'
import type { NewProblem, NewSpare } from './endpoints'

/** What the service is asked when a change has got no answer: whether it has been done all the same. */

type Entry = Pick<NewProblem | NewSpare, 'carriageNo' | 'checkContent' | 'desc' | 'taskId' | 'emuId'>

/** The book of its task holds the entry. */
export const isInBook = (entry: Entry): IsDone => {
  const { taskId, emuId } = entry
  return since => isEntered(entry, since, {
    list: paging => $http.getFeedbackList({ ...paging, taskId, emuId }),
    detail: ({ id }) => $http.getFeedbackDetail({ id, taskId, emuId })
  })
}

/** The problem no longer waits for the user. */
export const isSettled = (id: number, taskId: number): IsDone => async () => {
  const waiting = (await dataOf($http.checkerList({ taskId, pageNum: 1, pageSize: 1000 })))?.list ?? []
  return !waiting.some(problem => Number(problem.id) === id)
}
