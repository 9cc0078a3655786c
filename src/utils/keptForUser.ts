import { depotCache } from '@/common/utils/storage'

/*
 * What a user has chosen or begun, such as a cart, waits when another login comes. The same user finds it in its place
 * again as soon as he is known; with anybody else it is gone.
 */

type UserId = string | number

interface Waiting {
  owner?: UserId
  things: [key: string, value: unknown][]
}

/** Whose login it is. */
const OWNER = 'owner'
/** The key of what waits. */
export const WAITING = 'waiting'

/** Another login comes. */
export function putAside(keys: readonly string[]): void {
  const owner = depotCache.get<UserId>(OWNER)
  // Nobody ever knew whose the last login was: what waits goes on waiting.
  if (owner === undefined && isOwnerAwaited()) return
  const things = keys.map((key): Waiting['things'][number] => [key, depotCache.get(key)]).filter(([, value]) => value !== undefined)
  depotCache.put(WAITING, { owner, things })
}

/** Another login has come, and nobody knows yet whose it is. */
export const isOwnerAwaited = (): boolean => depotCache.get(WAITING) !== undefined

/** It is known now. */
export function giveBack(user: UserId): void {
  depotCache.put(OWNER, user)
  const waiting = depotCache.get<Waiting>(WAITING)
  depotCache.remove(WAITING)
  if (waiting?.owner !== user) return
  // What he has chosen since counts.
  for (const [key, value] of waiting.things) if (depotCache.get(key) === undefined) depotCache.put(key, value)
}
