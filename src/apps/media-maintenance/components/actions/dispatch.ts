import { ref, shallowRef, watch } from 'vue'
import type { Dispatch } from '../../endpoints'
import type { Warranty } from '../../orders'
import type { Person } from '../../organisation'

/** The chosen warranty and the person who gets the repair. Changing the warranty clears the person, since it offers other people. */
export function useDispatch() {
  const warranty = ref<Warranty>(0)
  const person = shallowRef<Person>()
  watch(warranty, () => (person.value = undefined), { flush: 'sync' })

  return {
    warranty,
    person,
    /** The fields to send. Without a person, the service expects the placeholder text as the name. */
    fields: (): Dispatch => ({
      reviewerId: person.value?.id ?? '',
      reviewerName: person.value?.name ?? '待选择',
      warrantyExpiration: warranty.value,
      ...(warranty.value === 1 && { contractId: person.value?.contractInfoResultVO?.id })
    })
  }
}
export type DispatchChoice = ReturnType<typeof useDispatch>
