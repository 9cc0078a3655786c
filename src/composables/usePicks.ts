import { computed, ref, type Ref } from 'vue'

type Id = number | string

/**
 * The rows of a list that are to be handled together, each as the list tells it now. One that has left the list is no
 * longer picked. Not every row may be, where `mayPick` says so.
 */
export function usePicks<Row extends { id: Id }>(rows: Ref<readonly Row[]>, mayPick: (row: Row) => boolean = () => true) {
  const ids = ref(new Set<Id>())
  const open = computed(() => rows.value.filter(mayPick))
  const picked = computed(() => open.value.filter(({ id }) => ids.value.has(id)))
  const isWhole = computed(() => open.value.length > 0 && picked.value.length === open.value.length)
  return {
    /** In the order of the list. */
    picked,
    /** For a box to tick: null where a row can't be. */
    stateOf: (row: Row) => (mayPick(row) ? ids.value.has(row.id) : null),
    toggle: ({ id }: Row) => void (ids.value.delete(id) || ids.value.add(id)),
    /** Whether all are picked that can be; null where none can. */
    all: computed(() => (open.value.length ? isWhole.value : null)),
    clear: () => ids.value.clear(),
    toggleAll: () => void (ids.value = new Set(isWhole.value ? [] : open.value.map(({ id }) => id)))
  }
}
export type Picks<Row extends { id: Id }> = ReturnType<typeof usePicks<Row>>
