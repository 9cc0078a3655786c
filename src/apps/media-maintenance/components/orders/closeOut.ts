import { useLoaded } from '@/composables/useLoaded'
import { $http } from '../../app'
import type { CancellationRecord, Id } from '../../orders'
import { recordOf } from '../../record'

/** The close-out record of another case, as the service tells it now, except for what the list has told of it. */
export const useCloseOut = (listed: Partial<CancellationRecord> & { id: Id }) =>
  useLoaded<CancellationRecord>(async () => {
    const record = await recordOf($http.getCancelDetail({ id: listed.id }))
    return record && { ...record, ...listed }
  })
