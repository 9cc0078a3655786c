import { computed, ref, type Ref } from 'vue'
import { isAt, SAVED, type Id, type ProblemRow } from '../../problems'

const mayPick = (row: ProblemRow) => isAt(row, SAVED) && row.preCommit === 'pass'

/** The saved problems of a list that are to be submitted together. One that has left the list is no longer picked. */
export function usePicks(rows: Ref<readonly ProblemRow[]>) {
  const ids = ref(new Set<Id>())
  const open = computed(() => rows.value.filter(mayPick))
  const picked = computed(() => open.value.filter(({ id }) => ids.value.has(id)).map(({ id }) => id))
  const isWhole = computed(() => open.value.length > 0 && picked.value.length === open.value.length)
  return {
    /** Their ids, in the order of the list. */
    picked,
    /** For a box to tick: null where a row can't be. */
    stateOf: (row: ProblemRow) => (mayPick(row) ? ids.value.has(row.id) : null),
    toggle: ({ id }: ProblemRow) => void (ids.value.delete(id) || ids.value.add(id)),
    /** Whether all are picked that can be; null where none can. */
    all: computed(() => (open.value.length ? isWhole.value : null)),
    clear: () => ids.value.clear(),
    toggleAll: () => void (ids.value = new Set(isWhole.value ? [] : open.value.map(({ id }) => id)))
  }
}
export type Picks = ReturnType<typeof usePicks>
