import type { Envelope, Reply } from '@/api/client'
import { dataOf } from '@/api/reply'

/** One record of the service, which answers for one that it does not know with none, or with one without fields. */
export async function recordOf<T extends object>(call: Promise<Reply<Envelope<T>>>): Promise<T | undefined> {
  const record = await dataOf(call)
  return record && Object.keys(record).length ? record : undefined
}
