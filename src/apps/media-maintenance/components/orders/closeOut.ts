import { useLoaded } from '@/composables/useLoaded'
import { $http } from '../../app'
import type { CancellationRecord, Id } from '../../orders'
import { recordOf } from '../../record'

/** Loads a close-out record. On the first load the fields from the list take precedence, after a reload the loaded ones. */
export function useCloseOut(listed: Partial<CancellationRecord> & { id: Id }) {
  let isFirstLoad = true
  return useLoaded<CancellationRecord>(async () => {
    const record = await recordOf($http.getCancelDetail({ id: listed.id }))
    if (!record) return undefined
    const whole = isFirstLoad ? { ...record, ...listed } : { ...listed, ...record }
    isFirstLoad = false
    return whole
  })
}
