import { computed, onScopeDispose, ref, shallowRef } from 'vue'
import { tellLoadFailure } from '@/api/failure'
import { latestOnly, superseded } from '@/common/utils/latestOnly'
import { PermissionError, UserError } from '@/common/utils/messages'
import { onShow } from '@/platform/page'
import { changeCount, registerRecord } from './pageRecords'

/** "reloading": the old record is still shown. "barred": the user has no right to see the record. */
export type LoadState = 'loading' | 'reloading' | 'failed' | 'barred' | 'arrived'

/**
 * Loads a record when its page opens. Until it arrives, `record` has no fields; an answer without a record counts as a
 * failure. If a reload fails, the old record stays and `outdated` is true.
 *
 * To fill a form, watch `record`: when it is reloaded after a lost answer, it only changes if the service has new data, so
 * the user's input stays.
 */
export function useLoaded<T extends object>(load: () => Promise<T | null | undefined>, { eachShow = false, lasting = false, tell }: {
  /**
   * Reloads each time the page comes to the front, for records that other people change. "changed": only if the user has
   * changed something since, for records that change through the pages that this one opens.
   */
  eachShow?: boolean | 'changed'
  /**
   * Never `outdated`, and `useSubmit` doesn't wait for it. For records that only fill a form, which the user has edited
   * since, and for unimportant ones such as a count.
   */
  lasting?: boolean
  /** Shows the reason of a failure; in a toast by default. */
  tell?: (reason: string) => unknown
} = {}) {
  const record = shallowRef<Partial<T>>({})
  const state = ref<LoadState>('loading')
  const outdated = ref(false)
  const includedChanges = ref(0)
  const request = latestOnly(load)
  // Ignore answers after the page has closed.
  onScopeDispose(request.drop, true)

  /** The latest answer as text, to notice whether the next one differs. */
  let latestAnswer = ''
  async function fetchRecord({ onlyIfNew = false } = {}): Promise<boolean> {
    state.value = state.value === 'arrived' || state.value === 'reloading' ? 'reloading' : 'loading'
    const changes = changeCount()
    try {
      const answer = await request.run()
      if (answer === superseded) return false
      if (!answer) throw new UserError()
      const text = JSON.stringify(answer)
      if (!onlyIfNew || text !== latestAnswer) record.value = answer
      latestAnswer = text
      state.value = 'arrived'
      outdated.value = false
      includedChanges.value = changes
      return true
    } catch (error) {
      if (error instanceof PermissionError) {
        // The page shows the reason instead of the record, so no toast is needed.
        record.value = {}
        state.value = 'barred'
        return false
      }
      const hasOldRecord = state.value === 'reloading'
      outdated.value = hasOldRecord && !lasting
      state.value = hasOldRecord ? 'arrived' : 'failed'
      tellLoadFailure(error, tell)
      return false
    }
  }
  const reload = () => fetchRecord()
  function reset(): Promise<boolean> {
    record.value = {}
    state.value = 'loading'
    outdated.value = false
    return reload()
  }

  const loading = computed(() => state.value === 'loading' || state.value === 'reloading')
  registerRecord({
    reload: () => fetchRecord({ onlyIfNew: true }),
    isLoading: () => loading.value,
    isOutdated: () => outdated.value || (state.value === 'failed' && !lasting)
  })
  const isCurrent = () => state.value === 'arrived' && !outdated.value && includedChanges.value === changeCount()
  if (eachShow) onShow(() => void (eachShow === 'changed' && isCurrent() ? undefined : reload()))
  else void reload()

  return {
    record,
    state,
    outdated,
    loading,
    /** Resolves to whether the record has arrived. */
    reload,
    /** Loads another record, such as that of another month: the old one disappears at once. */
    reset,
    /** How many of the user's changes the record is sure to contain. */
    includedChanges
  }
}

export type Loaded<T extends object> = ReturnType<typeof useLoaded<T>>
