import { computed } from 'vue'
import type { Envelope, Reply } from '@/api/client'
import { dataOf, GONE } from '@/api/reply'
import { notice } from '@/common/utils/messages'
import type { Option } from '@/common/utils/options'
import { withLoading } from '@/common/utils/withLoading'
import { useWholeList, type PagedListOf } from '@/composables/usePagedList'
import { useSubmit } from '@/composables/useSubmit'
import { dialog } from '@/platform/feedback'
import { onPullDown, onShow } from '@/platform/page'
import type { Id, Named } from './records'

/** In place of a list without rows. */
export const emptyText = '暂无数据 下拉刷新'

let stored = 0
/** A form has stored something: lists that were asked for before that don't show it. */
export const recordStored = (): void => void stored++

/** Records of one kind that all arrive at once. They are asked for each time their page shows, or is pulled down. */
export function useRecords<Row extends Named>(load: () => Promise<readonly Row[] | undefined>) {
  const list = useWholeList(load, { clearOnFailure: true, tell: notice })
  let reloaded = Promise.resolve(), known = stored
  function reload(): Promise<void> {
    const asked = stored
    return reloaded = list.reload().then(() => void (known = Math.max(known, asked)))
  }
  onShow(reload)
  onPullDown(reload)
  return {
    ...list,
    reload,
    /** For a form that takes its record from the list, whose row may still show what has been changed since; nothing when it has gone. */
    async fresh(row: Row): Promise<Row | undefined> {
      if (known === stored) return row
      await withLoading('加载中', () => reloaded)
      return list.rows.value.find(({ id }) => id === row.id)
    }
  }
}

/** Records to choose from. Where they did not arrive, their control says so and asks again. */
export const useChoices = <Row>(load: () => Promise<readonly Row[] | undefined>): PagedListOf<Row> =>
  useWholeList(load, { clearOnFailure: true, tell() {} })

/** Those of a list that match what is looked for. */
export const narrowed = <Row>(list: PagedListOf<Row>, matches: (row: Row) => unknown): PagedListOf<Row> =>
  ({ ...list, rows: computed(() => list.rows.value.filter(matches)) })

/** The records of a list as options of a control. */
export const optionsIn = <Row extends Named>(list: PagedListOf<Row>): PagedListOf<Option<Id>> =>
  ({ ...list, rows: computed(() => list.rows.value.map(({ id, name }) => ({ value: id, label: name }))) })

interface DeletionSettings<Row> {
  /** What kind of record it is, such as "店铺". */
  kind: string
  send: (one: { id: Id }) => Promise<Reply<Envelope>>
  list: PagedListOf<Row>
}

/** Deletes a record once the user has confirmed it by its name. */
export function useDeletion<Row extends Named>({ kind, send, list }: DeletionSettings<Row>) {
  const { submit } = useSubmit({ tell: notice })
  return ({ id, name }: Named) => submit({
    before: async () => (await dialog({ content: `确定要删除${kind}${name ?? ''}吗？`, strong: name, confirmText: '删除' })) === 'confirm',
    send: () => withLoading('删除中', () => dataOf(send({ id }), { done: GONE })),
    done() {
      void notice(`${name ?? ''} 删除成功`)
      // It has gone, also when the list cannot be loaded again.
      list.rows.value = list.rows.value.filter(row => row.id !== id)
      void list.reload()
    }
  })
}
