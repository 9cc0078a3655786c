import { computed, watch, type Ref } from 'vue'
import { optionsOf, type Option } from '@/common/utils/options'
import { useWholeList, type PagedListOf } from './usePagedList'

/** What a control lets the user choose from: at hand, or a list that is fetched. */
export type OptionSource<T> = readonly T[] | PagedListOf<T>

/** Follows what is offered, and asks for it again when the user opens the choice and it has not arrived. */
export function useOptionSource<T>(offered: () => OptionSource<T>, open: Ref<boolean>) {
  const list = computed(() => {
    const items = offered()
    return 'state' in items ? items : undefined
  })
  const state = computed(() => list.value?.state.value ?? 'end')
  const retry = () => void list.value?.next()
  watch(open, isOpen => void (isOpen && (state.value === 'failed' || !list.value?.rows.value.length) && retry()))
  return {
    items: computed(() => list.value?.rows.value ?? (offered() as readonly T[])),
    state,
    /** There is more than shows, such as all behind "全部". */
    isPartial: computed(() => state.value === 'failed' || (state.value === 'loading' && !list.value!.reloading.value)),
    retry
  }
}

/** Options of plain values, fetched as soon as the form opens, so that they are there when the user gets to them. */
export function useOptions<Value extends string | number>(load: () => Promise<readonly Value[] | null | undefined>): PagedListOf<Option<Value>> {
  const options = useWholeList(async () => optionsOf(await load() ?? []))
  void options.next()
  return options
}
