import { computed, watch } from 'vue'
import type { Envelope, Reply } from '@/api/client'
import { dataOf } from '@/api/reply'
import { confirm, notice } from '@/common/utils/messages'
import type { Option } from '@/common/utils/options'
import { withLoading } from '@/common/utils/withLoading'
import { useWholeList, type PagedListOf } from '@/composables/usePagedList'
import { useSubmit } from '@/composables/useSubmit'
import { onPullDown, onShow } from '@/platform/page'
import type { Id, Named } from './records'

/** Shown if a list has no rows. */
export const emptyText = '暂无数据 下拉刷新'

/** A list of records without paging. Reloads whenever the page is shown or pulled down. */
export function useRecords<Row extends Named>(load: () => Promise<readonly Row[] | undefined>) {
  const list = useWholeList(load, { clearOnFailure: true, tell: notice })
  onShow(list.reload)
  onPullDown(list.reload)
  return list
}

/** The options of a control. Shows no message if loading fails, because the control itself offers to try again. */
export const useChoices = <Row>(load: () => Promise<readonly Row[] | undefined>): PagedListOf<Row> =>
  useWholeList(load, { clearOnFailure: true, tell() {} })

/** Filters the rows of a list. */
export const filtered = <Row>(list: PagedListOf<Row>, matches: (row: Row) => unknown): PagedListOf<Row> =>
  ({ ...list, rows: computed(() => list.rows.value.filter(matches)) })

/** Converts the records of a list to the options of a control. */
export const optionsIn = <Row extends Named>(list: PagedListOf<Row>): PagedListOf<Option<Id>> =>
  ({ ...list, rows: computed(() => list.rows.value.map(({ id, name }) => ({ value: id, label: name }))) })

/**
 * Returns a row for the form that edits it, or undefined if it is gone. If the list is reloading, it waits for the answer: the
 * shown row may be older than a colleague's change, and saving the form would undo that.
 */
export async function currentRow<Row extends Named>(list: PagedListOf<Row>, { id }: Row, kind: string): Promise<Row | undefined> {
  const { rows, state } = list
  if (state.value === 'loading') await withLoading('加载中', () => new Promise<void>(resolve => void watch(state, () => resolve(), { once: true })))
  const row = rows.value.find(row => row.id === id)
  // After a failure, the list itself tells the reason.
  if (!row && state.value === 'end') void notice(`该${kind}已不存在`)
  return row
}

interface DeletionSettings<Row> {
  /** The kind of record, such as "店铺". */
  kind: string
  send: (one: { id: Id }) => Promise<Reply<Envelope>>
  list: PagedListOf<Row>
}

/** Deletes a record after asking for confirmation. */
export function useDeletion<Row extends Named>({ kind, send, list }: DeletionSettings<Row>) {
  const { submit } = useSubmit({ tell: notice })
  return ({ id, name }: Named) => submit({
    record: id,
    before: () => confirm(`确定要删除${kind}${name ?? ''}吗？`, { strong: name, confirmText: '删除' }),
    send: () => withLoading('删除中', () => dataOf(send({ id }))),
    done() {
      void notice(`${name ?? ''} 删除成功`)
      // Remove the row even if reloading the list fails.
      list.rows.value = list.rows.value.filter(row => row.id !== id)
      void list.reload()
    }
  })
}
