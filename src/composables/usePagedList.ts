import { computed, onScopeDispose, ref, shallowRef } from 'vue'
import { tellLoadFailure } from '@/api/failure'
import { latestOnly, superseded } from '@/common/utils/latestOnly'
import { PermissionError } from '@/common/utils/messages'
import { useAge } from '@/platform/page'
import { deepCopy } from '@/platform/pages'
import { newListPosition } from './longList'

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
  /**
   * Requests several pages as one large page, for services that never cap its size. "reload": all pages loaded so far.
   * "always": also each further page together with those before it, for services without page numbers.
   */
  asOnePage?: 'reload' | 'always'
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
 * If `total` has changed since the last page, the following ones have shifted. The next page is then loaded together with all
 * pages before it, so that no row is missing.
 */
export function usePagedList<Row, Conditions = undefined>(
  load: (paging: Paging, conditions: Conditions) => Promise<ListPage<Row> | readonly Row[] | null | undefined>,
  { conditions, pageSize = 10, asOnePage, clearOnFailure = false, tell }: ListSettings<Conditions> = {}
) {
  const rows = shallowRef<Row[]>([])
  const state = ref<ListState>('waiting')
  const total = ref<number>()
  const hasFailedReload = ref(false)
  /** When the shown rows were requested, by `performance.now()`. */
  const requestedAt = ref(-Infinity)
  const isOld = useAge()
  const request = latestOnly(load)
  // Ignore answers after the page has closed.
  onScopeDispose(request.drop, true)

  /** The pages that were requested last. */
  const requested = shallowRef({ first: 1, last: 0 })
  let startedAt = -Infinity
  let isPolling = false
  let currentConditions = undefined as Conditions

  /** Requests pages one by one, because services may cap the size. If rows shift meanwhile, it starts again, but only once. */
  async function fetchPages(first: number, last: number, isRepeated = false): Promise<void> {
    if (asOnePage === 'always') first = 1
    const pagesAtOnce = asOnePage ? last - first + 1 : 1
    let newRows = first === 1 ? [] : rows.value
    let knownTotal = total.value
    let isEnd = false
    for (let pageNum = first; pageNum <= last && !isEnd; pageNum += pagesAtOnce) {
      const paging = { pageNum, pageSize: pageSize * pagesAtOnce }
      const answer = await request.run(paging, currentConditions)
      if (answer === superseded) return
      const newTotal = totalOf(answer)
      if (pageNum === 1) knownTotal = newTotal
      else if (!isRepeated && (newTotal ?? knownTotal) !== knownTotal) return fetchPages(1, last, true)
      newRows = [...newRows, ...rowsOf(answer)]
      isEnd = isLast(answer, paging)
    }
    total.value = knownTotal
    // Equal rows aren't replaced, because screens keep a state for them, such as ticks.
    if (JSON.stringify(newRows) !== JSON.stringify(rows.value)) rows.value = newRows
    state.value = isEnd ? 'end' : 'waiting'
    hasFailedReload.value = false
    if (first === 1) requestedAt.value = startedAt
  }

  async function loadPages(first: number, last = first, polls = false): Promise<void> {
    requested.value = { first, last }
    startedAt = performance.now()
    isPolling = polls
    state.value = 'loading'
    if (first === 1) currentConditions = deepCopy(conditions?.()) as Conditions
    try {
      await fetchPages(first, last)
    } catch (error) {
      state.value = error instanceof PermissionError ? 'barred' : 'failed'
      if (first === 1) hasFailedReload.value = true
      if (clearOnFailure) rows.value = []
      // The list itself shows that a permission is missing.
      if (state.value === 'failed' && !isPolling) tellLoadFailure(error, tell, isFinite(requestedAt.value) && isOld(requestedAt.value))
    }
  }
  const loadAgain = (polls: boolean) => loadPages(1, rows.value.length ? Math.max(1, requested.value.last) : 1, polls)
  const reload = (): Promise<void> => loadAgain(false)
  const outdated = computed(() => hasFailedReload.value && rows.value.length > 0)
  const reloading = computed(() => state.value === 'loading' && requested.value.first === 1 && rows.value.length > 0)

  return {
    rows,
    state,
    /** The number of rows on all pages; undefined if the service doesn't send it. */
    total,
    position: newListPosition(),
    /** The latest reload has failed, so the rows may be old. */
    outdated,
    /** The list is loading from its start, while the old rows are still shown. */
    reloading,
    /** The rows are from before the latest change, and newer ones are on their way or have failed to load. `PagedList` locks them. */
    old: computed(() => (reloading.value || outdated.value) && isOld(requestedAt.value)),
    requestedAt,
    /** Loads the first page, after the conditions have changed. The old rows disappear at once, unless `keepRows` is set. */
    reset({ keepRows = false } = {}): Promise<void> {
      if (!keepRows) rows.value = []
      return loadPages(1)
    },
    /** Reloads all pages loaded so far, so that the user stays at the same place. The rows change once all have arrived. */
    reload,
    /** Reloads after a change, for `onRenew`, unless the running request is newer: the page may reload whenever it is shown. */
    async renew(): Promise<void> {
      if (state.value !== 'loading' || isOld(startedAt)) await reload()
    },
    /** Reloads in the background, for use with a timer: a failure shows no message. */
    async poll(): Promise<void> {
      // On a slow network each poll would otherwise replace the one before, and no answer would ever count.
      if (state.value !== 'loading') await loadAgain(true)
    },
    /** Whether the latest request was a poll. */
    isPolling: () => isPolling,
    /** Loads the next page, or retries the one that failed. Does nothing while a page is loading, and after the last one. */
    async next(): Promise<void> {
      const { first, last } = requested.value
      if (state.value === 'failed') await loadPages(first, last)
      else if (state.value === 'waiting') await loadPages(last + 1)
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
