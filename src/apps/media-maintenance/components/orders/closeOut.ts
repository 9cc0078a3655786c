import { dataOf } from '@/api/reply'
import { useLoaded } from '@/components/loaded'
import { $http } from '../../app'
import type { CancellationRecord, Id } from '../../orders'

/** The close-out record of another case, as the service tells it now, except for what the list has told of it. */
export const useCloseOut = (listed: Partial<CancellationRecord> & { id: Id }) =>
  useLoaded<CancellationRecord>(async () => {
    const record = await dataOf($http.getCancelDetail({ id: listed.id }))
    // A record that the service does not know comes without fields.
    return record && Object.keys(record).length ? { ...record, ...listed } : undefined
  })
