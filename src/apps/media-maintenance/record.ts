import type { Envelope, Reply } from '@/api/client'
import { dataOf } from '@/api/reply'

/** Reads one record. Returns undefined if it doesn't exist: the service then sends null or an empty object. */
export async function recordOf<T extends object>(call: Promise<Reply<Envelope<T>>>): Promise<T | undefined> {
  const record = await dataOf(call)
  return record && Object.keys(record).length ? record : undefined
}
