import { computed, onScopeDispose, ref, shallowRef } from 'vue'
import { tellLoadFailure } from '@/api/failure'
import { latestOnly, superseded } from '@/common/utils/latestOnly'
import { PermissionError } from '@/common/utils/messages'
import { deepCopy } from '@/platform/pages'
import { newListPosition } from './longList'
import { changeCount } from './pageRecords'

/** The paging fields that most services expect. */
export interface Paging {
  /** Starts at 1. */
  pageNum: number
  pageSize: number
}

/** A page as services send it: its rows, and one of the other fields to tell whether more pages follow. */
export interface ListPage<Row> {
  list?: readonly Row[] | null
  records?: readonly Row[] | null
  isLastPage?: boolean | null
  hasNextPage?: boolean | null
  totalPage?: number | string | null
  total?: number | string | null
}

export interface ListSettings<Conditions> {
  /** The filter. It is read when the first page is requested; further pages use the same values. */
  conditions?: () => Conditions
  pageSize?: number
  /** Requests each further page together with all pages before it, for services without page numbers. */
  cumulative?: boolean
  /** Further pages start after the last row that was loaded, so changes can't shift them. */
  afterLastRow?: boolean
  /** Removes the rows if a reload fails. By default they stay. */
  clearOnFailure?: boolean
  /** Shows the reason of a failure; in a toast by default. */
  tell?: (reason: string) => unknown
}

/** "waiting": there is a next page. "barred": the user has no right to see the list, so a retry can't help. */
export type ListState = 'loading' | 'waiting' | 'failed' | 'barred' | 'end'

/**
 * A list that a service sends page by page, or as a whole:
 *
 *   const list = usePagedList(
 *     (paging, conditions) => dataOf($http.getOrders({ ...conditions, ...paging })),
 *     { conditions: () => ({ keyword: word.value, status: tab.value }) }
 *   )
 *   onShow(list.reload)
 *
 * If rows were added or removed since the last page, the following ones have shifted. The next page is then loaded together
 * with all pages before it, so that no row is missing.
 */
export function usePagedList<Row, Conditions = undefined>(
  load: (paging: Paging, conditions: Conditions) => Promise<ListPage<Row> | readonly Row[] | null | undefined>,
  { conditions, pageSize = 10, cumulative = false, afterLastRow = false, clearOnFailure = false, tell }: ListSettings<Conditions> = {}
) {
  const rows = shallowRef<Row[]>([])
  const state = ref<ListState>('waiting')
  const total = ref<number>()
  const includedChanges = ref(0)
  const request = latestOnly(load)
  // Ignore answers after the page has closed.
  onScopeDispose(request.drop, true)

  /** The pages of the latest request. `fresh`: it starts the list again with the current conditions. */
  const requested = shallowRef({ first: 1, last: 0, fresh: true })
  let isPolling = false
  let currentConditions = undefined as Conditions
  const relevantChanges = afterLastRow ? () => 0 : changeCount

  async function loadPages(first: number, last = first, fresh = first === 1): Promise<void> {
    const changes = relevantChanges()
    if (cumulative || changes > includedChanges.value) first = 1
    requested.value = { first, last, fresh }
    isPolling = false
    state.value = 'loading'
    if (fresh) currentConditions = deepCopy(conditions?.()) as Conditions
    const paging = { pageNum: first, pageSize: pageSize * (last - first + 1) }
    try {
      const answer = await request.run(paging, currentConditions)
      if (answer === superseded) return
      const newTotal = totalOf(answer)
      const hasShifted = relevantChanges() > changes || (newTotal ?? total.value) !== total.value
      if (first > 1 && hasShifted) return loadPages(1, last, false)
      total.value = newTotal
      includedChanges.value = changes
      const newRows = [...(first === 1 ? [] : rows.value), ...rowsOf(answer)]
      // Equal rows aren't replaced, because screens keep a state for them, such as ticks.
      if (JSON.stringify(newRows) !== JSON.stringify(rows.value)) rows.value = newRows
      state.value = isLast(answer, paging) ? 'end' : 'waiting'
    } catch (error) {
      state.value = error instanceof PermissionError ? 'barred' : 'failed'
      if (clearOnFailure) rows.value = []
      // The list itself shows that a permission is missing.
      if (state.value === 'failed' && !isPolling) tellLoadFailure(error, tell)
    }
  }
  const reload = (): Promise<void> => loadPages(1, rows.value.length ? Math.max(1, requested.value.last) : 1)

  return {
    rows,
    state,
    /** The number of rows on all pages; undefined if the service doesn't send it. */
    total,
    /** How many of the user's changes the rows are sure to contain. */
    includedChanges,
    position: newListPosition(),
    /** The list is loading from its start, while the old rows are still shown. */
    reloading: computed(() => state.value === 'loading' && requested.value.fresh && rows.value.length > 0),
    /** Loads the first page, after the conditions have changed. The old rows disappear at once, unless `keepRows` is set. */
    reset({ keepRows = false } = {}): Promise<void> {
      if (!keepRows) rows.value = []
      return loadPages(1)
    },
    /** Reloads all pages loaded so far, in one request, so that the user stays at the same place. */
    reload,
    /** Reloads in the background, for use with a timer: the visible rows don't move, and a failure shows no message. */
    async poll(): Promise<void> {
      // On a slow network each poll would otherwise replace the one before, and no answer would ever count.
      if (state.value === 'loading') return
      const reloaded = reload()
      isPolling = true
      await reloaded
    },
    /** Whether the latest request was a poll. */
    isPolling: () => isPolling,
    /** Loads the next page, or retries the one that failed. Does nothing while a page is loading, and after the last one. */
    async next(): Promise<void> {
      const { first, last, fresh } = requested.value
      if (state.value === 'failed') await loadPages(first, last, fresh)
      else if (state.value === 'waiting') await loadPages(last + 1, last + 1, !last)
    },
    /** Empties the list and ignores the answer of a running request. */
    clear(): void {
      request.drop()
      rows.value = []
      state.value = 'end'
    }
  }
}

export type PagedListOf<Row> = ReturnType<typeof usePagedList<Row>>

/** A list that a service sends as a whole. */
export const useWholeList = <Row>(load: () => Promise<readonly Row[] | null | undefined>, settings?: Pick<ListSettings<undefined>, 'clearOnFailure' | 'tell'>) =>
  usePagedList<Row>(load, settings)

type Answer<Row> = ListPage<Row> | readonly Row[] | null | undefined

const isWhole = <Row>(answer: Answer<Row>): answer is readonly Row[] => Array.isArray(answer)
const rowsOf = <Row>(answer: Answer<Row>): readonly Row[] => (isWhole(answer) ? answer : answer?.list ?? answer?.records ?? [])

const totalOf = <Row>(answer: Answer<Row>): number | undefined =>
  answer && !isWhole(answer) && answer.total !== null && answer.total !== undefined ? Number(answer.total) : undefined

function isLast<Row>(answer: Answer<Row>, { pageNum, pageSize }: Paging): boolean {
  const { length } = rowsOf(answer)
  if (!length || !answer || isWhole(answer)) return true
  const { isLastPage, hasNextPage, totalPage, total } = answer
  if (typeof isLastPage === 'boolean') return isLastPage
  if (typeof hasNextPage === 'boolean') return !hasNextPage
  if (totalPage) return pageNum >= Number(totalPage)
  if (total) return (pageNum - 1) * pageSize + length >= Number(total)
  return length < pageSize
}
