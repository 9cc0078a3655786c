import { computed, onScopeDispose, ref, shallowRef } from 'vue'
import { tellUnloaded } from '@/api/failure'
import { latestOnly, superseded } from '@/common/utils/latestOnly'
import { PermissionError, UserError } from '@/common/utils/messages'
import { onShow } from '@/platform/page'
import { changeCount, registerRecord } from './pageRecords'

/** "reloading": it is asked for again, and what was there still shows. "barred": the user has no right to it. */
export type LoadState = 'loading' | 'reloading' | 'failed' | 'barred' | 'arrived'

/**
 * A record that is fetched when its page opens, and again when the user asks for it after a failure. Until it has
 * arrived it has no fields; an answer without a record is a failure too. What has arrived once stays when it can't be
 * renewed, and is `outdated` then. A form takes it by a watch of `record`: what was typed stays while the service has
 * nothing new.
 */
export function useLoaded<T extends object>(load: () => Promise<T | null | undefined>, { eachShow = false, lasting = false, tell }: {
  /**
   * Fetched each time the page comes to the front, for what moves on behind it. "changed": only where something has been
   * changed meanwhile, for what moves on by the steps that lead away from its page; who has only looked finds it as it was.
   */
  eachShow?: boolean | 'changed'
  /**
   * What has arrived is never `outdated`, and no step waits for it: for what has filled a form, where the user's own words
   * stand by now, and for what is only told in passing, such as a count.
   */
  lasting?: boolean
  /** How the user reads the reason of a failure; in a toast, unless set. */
  tell?: (reason: string) => unknown
} = {}) {
  const record = shallowRef<Partial<T>>({})
  const state = ref<LoadState>('loading')
  const outdated = ref(false)
  const request = latestOnly(load)
  // Who has left the page hears nothing more of it.
  onScopeDispose(request.drop, true)

  const includedChanges = ref(0)
  let known = ''
  /** Tells whether it has arrived. */
  const reload = () => ask()
  async function ask({ onlyNews = false } = {}): Promise<boolean> {
    state.value = state.value === 'arrived' || state.value === 'reloading' ? 'reloading' : 'loading'
    const changes = changeCount()
    try {
      const answer = await request.run()
      if (answer === superseded) return false
      if (!answer) throw new UserError()
      const told = JSON.stringify(answer)
      if (!onlyNews || told !== known) record.value = answer
      known = told
      state.value = 'arrived'
      outdated.value = false
      includedChanges.value = changes
      return true
    } catch (error) {
      if (error instanceof PermissionError) {
        // It is told in the record's own place.
        record.value = {}
        state.value = 'barred'
        return false
      }
      const stays = state.value === 'reloading'
      outdated.value = stays && !lasting
      state.value = stays ? 'arrived' : 'failed'
      tellUnloaded(error, tell)
      return false
    }
  }
  /** For another record, such as another month's: what was there goes at once. */
  function reset(): Promise<boolean> {
    record.value = {}
    state.value = 'loading'
    outdated.value = false
    return reload()
  }
  const loading = computed(() => state.value === 'loading' || state.value === 'reloading')
  registerRecord({ reload: () => ask({ onlyNews: true }), isReloading: () => loading.value, isOutdated: () => outdated.value || (state.value === 'failed' && !lasting) })
  const isCurrent = () => state.value === 'arrived' && !outdated.value && includedChanges.value === changeCount()
  if (eachShow) onShow(() => void (eachShow === 'changed' && isCurrent() ? undefined : reload()))
  else void reload()
  return {
    record, state, outdated, loading, reload, reset,
    /** So many of the user's changes are sure to show in the record. */
    includedChanges
  }
}

export type Loaded<T extends object> = ReturnType<typeof useLoaded<T>>
