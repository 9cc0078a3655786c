import { $http, checkPermi, dataOf } from './app'
import { newFilter, queryOf } from './pages/orders/filter'
import { lists } from './pages/orders/lists'
import { isAt, type Id, type Problem, type ProblemRow } from './problems'

/** What the service is asked when a change has got no answer: whether it has been done all the same. */

/** The problem is no longer in the state from which a step leads on. */
export const hasMoved = async (id: Id, from: number): Promise<boolean> => {
  const now = await dataOf($http.queryProblemInfo(id))
  return Boolean(now) && !isAt(now as Problem, from)
}

/** What is stored under a number, as far as the user may see it. */
export async function storedAs(workFlowId: string): Promise<ProblemRow | undefined> {
  const query = { ...queryOf({ ...newFilter(), word: workFlowId }), pageNum: 1, pageSize: 10 }
  const open = Object.values(lists).filter(({ right }) => checkPermi([right]))
  const pages = await Promise.all(open.map(({ load }) => dataOf(load(query))))
  return pages.flatMap(page => page?.list ?? []).find(row => row.workFlowId === workFlowId)
}
