import { ref, shallowRef } from 'vue'
import { tellFailure } from '../api/failure'

/** A record that is fetched once, when its page opens; without fields until it has arrived. */
export function useLoaded<T extends object>(load: () => Promise<T | undefined>) {
  const record = shallowRef<Partial<T>>({})
  const loading = ref(true)
  void load()
    .then(answer => void (record.value = answer ?? {}))
    .catch(tellFailure)
    .finally(() => (loading.value = false))
  return { record, loading }
}
