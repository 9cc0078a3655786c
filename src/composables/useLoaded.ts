import { computed, onScopeDispose, ref, shallowRef } from 'vue'
import { tellLoadFailure } from '@/api/failure'
import { latestOnly, superseded } from '@/common/utils/latestOnly'
import { PermissionError, UserError } from '@/common/utils/messages'
import { onRenew, onShow, useAge } from '@/platform/page'

/** "reloading": the old record is still shown. "barred": the user has no right to see the record. */
export type LoadState = 'loading' | 'reloading' | 'failed' | 'barred' | 'arrived'

/**
 * Loads a record when its page opens. Until it arrives, `record` has no fields; an answer without a record counts as a
 * failure. If a reload fails, the old record stays and `outdated` is true.
 */
export function useLoaded<T extends object>(load: () => Promise<T | null | undefined>, { eachShow = false, fill, tell }: {
  /** Reloads each time the page comes to the front, for records that change meanwhile. */
  eachShow?: boolean
  /** Fills a form when the record arrives, but not when it is reloaded: what the user has entered stays. */
  fill?: (record: T) => void
  /** Shows the reason of a failure; in a toast by default. */
  tell?: (reason: string) => unknown
} = {}) {
  const record = shallowRef<Partial<T>>({})
  const state = ref<LoadState>('loading')
  const outdated = ref(false)
  /** When the shown record was requested, by `performance.now()`. */
  const requestedAt = ref(-Infinity)
  /** When the running request started. */
  let runningSince = -Infinity
  const isOld = useAge()
  const request = latestOnly(load)
  // Ignore answers after the page has closed.
  onScopeDispose(request.drop, true)

  const hasRecord = () => state.value === 'arrived' || state.value === 'reloading'
  async function fetchRecord(): Promise<boolean> {
    const startedAt = runningSince = performance.now()
    try {
      const answer = await request.run()
      if (answer === superseded) return false
      if (!answer) throw new UserError()
      record.value = answer
      if (!hasRecord()) fill?.(answer)
      state.value = 'arrived'
      outdated.value = false
      requestedAt.value = startedAt
    } catch (error) {
      if (error instanceof PermissionError) {
        // The page shows the reason instead of the record, so no toast is needed.
        record.value = {}
        state.value = 'barred'
      } else {
        outdated.value = hasRecord()
        state.value = hasRecord() ? 'arrived' : 'failed'
        tellLoadFailure(error, tell, isFinite(requestedAt.value) && isOld(requestedAt.value))
      }
    }
    runningSince = -Infinity
    return state.value === 'arrived' && !outdated.value
  }
  function reload(): Promise<boolean> {
    state.value = hasRecord() ? 'reloading' : 'loading'
    return fetchRecord()
  }
  function reset(): Promise<boolean> {
    record.value = {}
    state.value = 'loading'
    outdated.value = false
    return reload()
  }

  if (eachShow) onShow(() => void reload())
  else void reload()
  onRenew(() => {
    // The running request is newer than the change, for example because the page is shown again.
    if (!isOld(runningSince)) return
    // A form reloads in the background, because the user may be filling it in.
    void (fill ? fetchRecord() : reload())
  })

  return {
    record,
    state,
    outdated,
    loading: computed(() => state.value === 'loading' || state.value === 'reloading'),
    /**
     * The record is from before the latest change, and a newer one is on its way or has failed to load. `Detail` locks it. A
     * form isn't old, because it shows what the user has entered.
     */
    old: computed(() => !fill && (state.value === 'reloading' || outdated.value) && isOld(requestedAt.value)),
    requestedAt,
    /** Resolves to whether the record has arrived. */
    reload,
    /** Loads another record, such as that of another month: the old one disappears at once. */
    reset
  }
}

export type Loaded<T extends object> = ReturnType<typeof useLoaded<T>>
