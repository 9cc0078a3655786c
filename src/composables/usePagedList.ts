import { computed, onScopeDispose, ref, shallowRef } from 'vue'
import { tellUnloaded } from '@/api/failure'
import { latestOnly, superseded } from '@/common/utils/latestOnly'
import { PermissionError } from '@/common/utils/messages'
import { deepCopy } from '@/platform/pages'
import { newListPosition } from './longList'
import { changeCount } from './pageRecords'

/** As most services take it. */
export interface Paging {
  /** From 1. */
  pageNum: number
  pageSize: number
}

/** As services give a page: its rows, and by any one of the other fields whether more follow. */
export interface ListPage<Row> {
  list?: readonly Row[] | null
  records?: readonly Row[] | null
  isLastPage?: boolean | null
  hasNextPage?: boolean | null
  totalPage?: number | string | null
  total?: number | string | null
}

export interface ListSettings<Conditions> {
  /** What narrows the list. It is read with the first page; those that follow are asked for with the same. */
  conditions?: () => Conditions
  pageSize?: number
  /** Further pages come together with those before them, from a service that knows no page numbers. */
  grows?: boolean
  /** Further pages begin behind the last row, so that no change can move them. */
  follows?: boolean
  /** The rows so far go when they can't be loaded again; else they stay. */
  failureEmpties?: boolean
  /** How the user reads the reason of a failure; in a toast, unless set. */
  tell?: (reason: string) => unknown
}

/** "waiting": there is a next page. "barred": the user has no right to it, so nothing offers another try. */
export type ListState = 'loading' | 'waiting' | 'failed' | 'barred' | 'end'

/**
 * A list as its service gives it, page by page or whole:
 *
 *   const list = usePagedList(
 *     (paging, conditions) => dataOf($http.getOrders({ ...conditions, ...paging })),
 *     { conditions: () => ({ keyword: word.value, status: tab.value }) }
 *   )
 *   onShow(list.reload)
 *
 * The page number moves on only when its page has arrived, a failed page is asked for again, and an answer that a
 * newer request has overtaken is dropped. Where rows have left the list or joined it since, the later ones have moved:
 * then the next page comes together with those before it, and nobody is left out.
 */
export function usePagedList<Row, Conditions = undefined>(
  load: (paging: Paging, conditions: Conditions) => Promise<ListPage<Row> | readonly Row[] | null | undefined>,
  { conditions, pageSize = 10, grows = false, follows = false, failureEmpties = false, tell }: ListSettings<Conditions> = {}
) {
  const rows = shallowRef<Row[]>([])
  const state = ref<ListState>('waiting')
  const total = ref<number>()
  const request = latestOnly(load)
  // Who has left the page hears nothing more of it.
  onScopeDispose(request.drop, true)
  /** The pages that the latest request is for. */
  const asked = shallowRef({ first: 1, last: 0, anew: true })
  /** Whether nobody has asked for them. */
  let byItself = false
  let inForce = undefined as Conditions
  const includedChanges = ref(0)
  const changesNow = follows ? () => 0 : changeCount

  async function ask(first: number, last = first, anew = first === 1): Promise<void> {
    const changes = changesNow()
    if (grows || changes > includedChanges.value) first = 1
    asked.value = { first, last, anew }
    byItself = false
    state.value = 'loading'
    if (anew) inForce = deepCopy(conditions?.()) as Conditions
    const paging = { pageNum: first, pageSize: pageSize * (last - first + 1) }
    try {
      const answer = await request.run(paging, inForce)
      if (answer === superseded) return
      const count = totalOf(answer)
      if (first > 1 && (changesNow() > changes || (count ?? total.value) !== total.value)) return ask(1, last, false)
      total.value = count
      includedChanges.value = changes
      const now = [...(first === 1 ? [] : rows.value), ...rowsOf(answer)]
      // What has been ticked among them stays while they are the same.
      if (JSON.stringify(now) !== JSON.stringify(rows.value)) rows.value = now
      state.value = isLast(answer, paging) ? 'end' : 'waiting'
    } catch (error) {
      state.value = error instanceof PermissionError ? 'barred' : 'failed'
      if (failureEmpties) rows.value = []
      // A missing right is told in the list's own place.
      if (state.value === 'failed' && !byItself) tellUnloaded(error, tell)
    }
  }
  const reload = (): Promise<void> => ask(1, rows.value.length ? Math.max(1, asked.value.last) : 1)

  return {
    rows,
    state,
    /** How many there are on all pages, as the service counts them; unknown where it has not. */
    total,
    /** So many of the user's changes are sure to show in the rows. */
    includedChanges,
    position: newListPosition(),
    /** The list starts anew, and its rows still show what was there before. */
    reloading: computed(() => state.value === 'loading' && asked.value.anew && rows.value.length > 0),
    /** For other conditions: the first page. The rows so far go at once, unless they may stand until it has come. */
    reset({ keepRows = false } = {}): Promise<void> {
      if (!keepRows) rows.value = []
      return ask(1)
    },
    /** For the same conditions: all pages that are open, in one request, so that the user stays where he is. */
    reload,
    /** The same by itself, every now and then: what is in view stays in its place, and a failure is not worth a word. */
    async poll(): Promise<void> {
      // On a network slower than that, each would overtake the one before, and none would ever arrive.
      if (state.value === 'loading') return
      const renewal = reload()
      byItself = true
      await renewal
    },
    comesByItself: () => byItself,
    /** The next page, or the failed one again; nothing while one is on its way or after the last. */
    async next(): Promise<void> {
      const { first, last, anew } = asked.value
      if (state.value === 'failed') await ask(first, last, anew)
      else if (state.value === 'waiting') await ask(last + 1, last + 1, !last)
    },
    /** Empties the list and drops what is on its way. */
    clear(): void {
      request.drop()
      rows.value = []
      state.value = 'end'
    }
  }
}

export type PagedListOf<Row> = ReturnType<typeof usePagedList<Row>>

/** A list that arrives as a whole. */
export const useWholeList = <Row>(load: () => Promise<readonly Row[] | null | undefined>, settings?: Pick<ListSettings<undefined>, 'failureEmpties' | 'tell'>) =>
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
