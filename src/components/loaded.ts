import { computed, ref, shallowRef } from 'vue'
import { tellFailure } from '@/api/failure'

/** A record that is fetched when its page opens, and again when the user asks for it after a failure; without fields until it has arrived. */
export function useLoaded<T extends object>(load: () => Promise<T | undefined>) {
  const record = shallowRef<Partial<T>>({})
  const state = ref<'loading' | 'failed' | 'arrived'>('loading')

  async function again(): Promise<void> {
    state.value = 'loading'
    try {
      record.value = (await load()) ?? {}
      state.value = 'arrived'
    } catch (error) {
      state.value = 'failed'
      tellFailure(error)
    }
  }
  void again()
  return { record, state, loading: computed(() => state.value === 'loading'), again }
}
