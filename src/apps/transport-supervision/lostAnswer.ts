import { $http, checkPermi, dataOf } from './app'
import { newFilter, queryOf } from './pages/orders/filter'
import { lists } from './pages/orders/lists'
import { isAt, type Id, type Problem, type ProblemRow } from './problems'

/** After a change without an answer, these ask the service whether it was made. */

/** Whether a step was taken: the problem no longer has the status `from`. */
export const hasMoved = async (id: Id, from: number): Promise<boolean> => {
  const now = await dataOf($http.queryProblemInfo(id))
  return Boolean(now) && !isAt(now as Problem, from)
}

/** Finds a problem by its work-order number, in the lists that the user may see. */
export async function storedAs(workFlowId: string): Promise<ProblemRow | undefined> {
  const query = { ...queryOf({ ...newFilter(), word: workFlowId }), pageNum: 1, pageSize: 10 }
  const open = Object.values(lists).filter(({ right }) => checkPermi([right]))
  const pages = await Promise.all(open.map(({ load }) => dataOf(load(query))))
  return pages.flatMap(page => page?.list ?? []).find(row => row.workFlowId === workFlowId)
}
