import { computed, watch, type Ref } from 'vue'
import { optionsOf, type Option } from '@/common/utils/options'
import { useWholeList, type PagedListOf } from './usePagedList'

/** What a control lets the user choose from: an array, or a list that is loaded. */
export type OptionSource<T> = readonly T[] | PagedListOf<T>

/** Follows the items of a source. If they haven't been loaded, it loads them whenever the control opens. */
export function useOptionSource<T>(source: () => OptionSource<T>, open: Ref<boolean>) {
  const list = computed(() => {
    const items = source()
    return 'state' in items ? items : undefined
  })
  const state = computed(() => list.value?.state.value ?? 'end')
  const retry = () => void list.value?.next()
  watch(open, isOpen => void (isOpen && (state.value === 'failed' || !list.value?.rows.value.length) && retry()))
  return {
    items: computed(() => list.value?.rows.value ?? (source() as readonly T[])),
    state,
    /** Some items may be missing, for example all but a fixed "全部". */
    isPartial: computed(() => state.value === 'failed' || (state.value === 'loading' && !list.value!.reloading.value)),
    retry
  }
}

/** Options for plain values. They are loaded when the form opens, so that they are ready when the user needs them. */
export function useOptions<Value extends string | number>(load: () => Promise<readonly Value[] | null | undefined>): PagedListOf<Option<Value>> {
  const options = useWholeList(async () => optionsOf(await load() ?? []))
  void options.next()
  return options
}
