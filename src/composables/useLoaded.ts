import { computed, onScopeDispose, ref, shallowRef } from 'vue'
import { tellFailure } from '@/api/failure'
import { latestOnly, superseded } from '@/common/utils/latestOnly'
import { PermissionError, UserError } from '@/common/utils/messages'
import { onShow } from '@/platform/page'

/** "renewing": it is asked for again, and what was there still shows. "barred": the user has no right to it. */
export type LoadState = 'loading' | 'renewing' | 'failed' | 'barred' | 'arrived'

/**
 * A record that is fetched when its page opens, and again when the user asks for it after a failure. Until it has
 * arrived it has no fields; an answer without a record is a failure too.
 */
export function useLoaded<T extends object>(load: () => Promise<T | null | undefined>, { eachShow = false, keeps = false, tell }: {
  /** Fetched each time the page comes to the front, for what moves on behind it. */
  eachShow?: boolean
  /** What has arrived once stays when it can't be renewed, for what the user works on. */
  keeps?: boolean
  /** How the user reads the reason of a failure; in a toast, unless set. */
  tell?: (reason: string) => unknown
} = {}) {
  const record = shallowRef<Partial<T>>({})
  const state = ref<LoadState>('loading')
  const request = latestOnly(load)
  // Who has left the page hears nothing more of it.
  onScopeDispose(request.drop, true)

  async function again(): Promise<void> {
    state.value = state.value === 'arrived' || state.value === 'renewing' ? 'renewing' : 'loading'
    try {
      const answer = await request.run()
      if (answer === superseded) return
      if (!answer) throw new UserError()
      record.value = answer
      state.value = 'arrived'
    } catch (error) {
      if (keeps && state.value === 'renewing') {
        state.value = 'arrived'
      } else {
        // What stood there may no longer hold.
        record.value = {}
        state.value = error instanceof PermissionError ? 'barred' : 'failed'
      }
      // A missing right is told in the record's own place.
      if (state.value !== 'barred') tellFailure(error, tell)
    }
  }
  /** For another record, such as another month's: what was there goes at once. */
  function anew(): Promise<void> {
    record.value = {}
    state.value = 'loading'
    return again()
  }
  if (eachShow) onShow(again)
  else void again()
  return { record, state, loading: computed(() => state.value === 'loading' || state.value === 'renewing'), again, anew }
}

export type Loaded<T extends object> = ReturnType<typeof useLoaded<T>>
