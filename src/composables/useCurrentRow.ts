import { watch } from 'vue'
import { withLoading } from '@/common/utils/withLoading'
import { onRenew } from '@/platform/page'
import type { PagedListOf } from './usePagedList'

/**
 * For forms that get their record from a list. Returns a function that returns the current version of a row: after a change on
 * another page, it waits for the reload, because the form would put the old values back. Undefined if the list can't be
 * reloaded, or no longer has the row.
 */
export function useCurrentRow<Row>(list: PagedListOf<Row>, idOf: (row: Row) => unknown) {
  let isOld = false
  onRenew(() => void (isOld = true))
  watch(list.state, state => void (isOld &&= state !== 'waiting' && state !== 'end'), { flush: 'sync' })

  return async (row: Row): Promise<Row | undefined> => {
    if (!isOld) return row
    await withLoading('加载中', list.state.value === 'loading' ? list.settled : list.reload)
    return isOld ? undefined : list.rows.value.find(other => idOf(other) === idOf(row))
  }
}
