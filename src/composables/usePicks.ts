import { computed, ref, type Ref } from 'vue'

type Id = number | string

/**
 * Lets the user pick rows of a list to handle them together. Rows that leave the list are no longer picked. `mayPick`
 * excludes rows; by default all can be picked.
 */
export function usePicks<Row extends { id: Id }>(rows: Ref<readonly Row[]>, mayPick: (row: Row) => boolean = () => true) {
  const ids = ref(new Set<Id>())
  const available = computed(() => rows.value.filter(mayPick))
  const picked = computed(() => available.value.filter(({ id }) => ids.value.has(id)))
  const areAllPicked = computed(() => available.value.length > 0 && picked.value.length === available.value.length)
  return {
    /** In the order of the list, and always with their current values. */
    picked,
    /** For the `Tick` of a row; null if it can't be picked. */
    stateOf: (row: Row) => (mayPick(row) ? ids.value.has(row.id) : null),
    toggle: ({ id }: Row) => void (ids.value.delete(id) || ids.value.add(id)),
    /** For the `Tick` that picks all rows; null if none can be picked. */
    all: computed(() => (available.value.length ? areAllPicked.value : null)),
    clear: () => ids.value.clear(),
    toggleAll: () => void (ids.value = new Set(areAllPicked.value ? [] : available.value.map(({ id }) => id)))
  }
}
export type Picks<Row extends { id: Id }> = ReturnType<typeof usePicks<Row>>
