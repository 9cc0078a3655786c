import { dataOf } from '@/api/reply'
import type { IsDone } from '@/composables/onlyOnce'
import { isStored } from '@/families/depot/records'
import { $http } from './app'
import type { NewProblem, NewSparePart } from './endpoints'

/** After a change without an answer, these ask the service whether it was made. */

type Entry = Pick<NewProblem | NewSparePart, 'carriageNo' | 'checkContent' | 'desc' | 'taskId' | 'emuId'>

/** Whether the problem or the spare part is among the records of its task. */
export const isRecorded = (entry: Entry): IsDone => {
  const { taskId, emuId } = entry
  return since => isStored(entry, since, {
    list: paging => $http.getFeedbackList({ ...paging, taskId, emuId }),
    detail: ({ id }) => $http.getFeedbackDetail({ id, taskId, emuId })
  })
}

/** Whether the problem no longer waits for the user. */
export const isSettled = (id: number, taskId: number): IsDone => async () => {
  const waiting = (await dataOf($http.checkerList({ taskId, pageNum: 1, pageSize: 1000 })))?.list ?? []
  return !waiting.some(problem => Number(problem.id) === id)
}
