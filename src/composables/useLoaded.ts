import { computed, onScopeDispose, ref, shallowRef } from 'vue'
import { tellUnloaded } from '@/api/failure'
import { latestOnly, superseded } from '@/common/utils/latestOnly'
import { PermissionError, UserError } from '@/common/utils/messages'
import { onShow } from '@/platform/page'
import { showRecord } from './records'

/** "renewing": it is asked for again, and what was there still shows. "barred": the user has no right to it. */
export type LoadState = 'loading' | 'renewing' | 'failed' | 'barred' | 'arrived'

/**
 * A record that is fetched when its page opens, and again when the user asks for it after a failure. Until it has
 * arrived it has no fields; an answer without a record is a failure too. What has arrived once stays when it can't be
 * renewed, and is `outdated` then. A form takes it by a watch of `record`: what was typed stays while the service has
 * nothing new.
 */
export function useLoaded<T extends object>(load: () => Promise<T | null | undefined>, { eachShow = false, aside = false, tell }: {
  /** Fetched each time the page comes to the front, for what moves on behind it. */
  eachShow?: boolean
  /** It only stands beside what the page is for, such as a count: no step waits for it. */
  aside?: boolean
  /** How the user reads the reason of a failure; in a toast, unless set. */
  tell?: (reason: string) => unknown
} = {}) {
  const record = shallowRef<Partial<T>>({})
  const state = ref<LoadState>('loading')
  const outdated = ref(false)
  const request = latestOnly(load)
  // Who has left the page hears nothing more of it.
  onScopeDispose(request.drop, true)

  let known = ''
  const again = () => ask()
  async function ask({ onlyNews = false } = {}): Promise<void> {
    state.value = state.value === 'arrived' || state.value === 'renewing' ? 'renewing' : 'loading'
    try {
      const answer = await request.run()
      if (answer === superseded) return
      if (!answer) throw new UserError()
      const told = JSON.stringify(answer)
      if (!onlyNews || told !== known) record.value = answer
      known = told
      state.value = 'arrived'
      outdated.value = false
    } catch (error) {
      if (error instanceof PermissionError) {
        // It is told in the record's own place.
        record.value = {}
        state.value = 'barred'
        return
      }
      outdated.value = state.value === 'renewing'
      state.value = outdated.value ? 'arrived' : 'failed'
      tellUnloaded(error, tell)
    }
  }
  /** For another record, such as another month's: what was there goes at once. */
  function anew(): Promise<void> {
    record.value = {}
    state.value = 'loading'
    outdated.value = false
    return again()
  }
  const loading = computed(() => state.value === 'loading' || state.value === 'renewing')
  showRecord({ renew: () => ask({ onlyNews: true }), isRenewing: () => loading.value, isOld: () => !aside && (outdated.value || state.value === 'failed') })
  if (eachShow) onShow(again)
  else void again()
  return { record, state, outdated, loading, again, anew }
}

export type Loaded<T extends object> = ReturnType<typeof useLoaded<T>>
