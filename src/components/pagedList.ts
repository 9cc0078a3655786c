import { computed, ref, shallowRef } from 'vue'
import { tellFailure } from '@/api/failure'
import { latest, overtaken } from './latest'

export interface ListPage<T> {
  rows: T[]
  /** No page follows. */
  last: boolean
}

export type ListState = 'loading' | 'waiting' | 'failed' | 'end'

/**
 * A list that arrives page by page. The page number moves on only when its page has arrived, a failed page is
 * asked for again, and an answer that a newer request has overtaken is dropped.
 */
export function usePagedList<T>(load: (page: number) => Promise<ListPage<T>>) {
  const rows = shallowRef<T[]>([])
  const state = ref<ListState>('waiting')
  const request = latest(load)
  /** How many pages the rows come from. */
  const arrived = ref(0)

  async function ask(page: number): Promise<void> {
    state.value = 'loading'
    try {
      const answer = await request.run(page)
      if (answer === overtaken) return
      rows.value = page === 1 ? answer.rows : [...rows.value, ...answer.rows]
      arrived.value = page
      state.value = answer.last ? 'end' : 'waiting'
    } catch (error) {
      // The list offers to try again.
      state.value = 'failed'
      tellFailure(error)
    }
  }

  return {
    rows,
    state,
    /** The first page is on its way again, and the rows still show what was there before. */
    renewing: computed(() => state.value === 'loading' && !arrived.value && rows.value.length > 0),
    /** Starts again at the first page; the rows so far go at once, unless they are still the right ones. */
    reset({ keepRows = false } = {}): Promise<void> {
      if (!keepRows) rows.value = []
      arrived.value = 0
      return ask(1)
    },
    /** The next page, or the failed one again; nothing while one is on its way or after the last. */
    async next(): Promise<void> {
      if (state.value === 'waiting' || state.value === 'failed') await ask(arrived.value + 1)
    },
    /** Empties the list and drops what is on its way. */
    clear(): void {
      request.drop()
      rows.value = []
      arrived.value = 0
      state.value = 'end'
    }
  }
}

/** A list that arrives as a whole. */
export const useWholeList = <T>(load: () => Promise<readonly T[] | null | undefined>) =>
  usePagedList<T>(async () => ({ rows: [...await load() ?? []], last: true }))

export type PagedListOf<T> = ReturnType<typeof usePagedList<T>>
