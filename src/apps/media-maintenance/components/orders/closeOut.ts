import { useLoaded } from '@/composables/useLoaded'
import { $http } from '../../app'
import type { CancellationRecord, Id } from '../../orders'
import { recordOf } from '../../record'

/** The close-out record of another case. What the list has told of it counts, until the record is asked for again. */
export function useCloseOut(listed: Partial<CancellationRecord> & { id: Id }) {
  let isNew = true
  return useLoaded<CancellationRecord>(async () => {
    const record = await recordOf($http.getCancelDetail({ id: listed.id }))
    if (!record) return undefined
    const whole = isNew ? { ...record, ...listed } : { ...listed, ...record }
    isNew = false
    return whole
  })
}
