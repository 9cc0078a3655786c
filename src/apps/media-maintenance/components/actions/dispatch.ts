import { ref, shallowRef, watch } from 'vue'
import type { Dispatch } from '../../endpoints'
import type { Warranty } from '../../orders'
import type { Person } from '../../organisation'

/** Who repairs, under which warranty. Another warranty means another circle of people, so it forgets the person. */
export function useDispatch() {
  const warranty = ref<Warranty>(0)
  const person = shallowRef<Person>()
  watch(warranty, () => (person.value = undefined), { flush: 'sync' })

  return {
    warranty,
    person,
    /** What a service is sent; without a person it gets the words that the row shows. */
    fields: (): Dispatch => ({
      reviewerId: person.value?.id ?? '',
      reviewerName: person.value?.name ?? '待选择',
      warrantyExpiration: warranty.value,
      ...(warranty.value === 1 && { contractId: person.value?.contractInfoResultVO?.id })
    })
  }
}
export type DispatchChoice = ReturnType<typeof useDispatch>
