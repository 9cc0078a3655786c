import { depotCache } from '@/common/utils/storage'

/*
 * When another login arrives, stored values such as a cart are put aside. They are restored as soon as it is known that
 * the login belongs to the same user, and deleted if it belongs to somebody else.
 */

type UserId = string | number

interface PutAside {
  owner?: UserId
  things: [key: string, value: unknown][]
}

/** The key of the user who owns the stored values. */
const OWNER = 'owner'
/** The key of the values put aside. */
export const PUT_ASIDE = 'waiting'

/** Call it when another login arrives, before the stored values are deleted. */
export function putAside(keys: readonly string[]): void {
  const owner = depotCache.get<UserId>(OWNER)
  // The last login ended before its user was known, so keep what was put aside before.
  if (owner === undefined && isOwnerUnknown()) return
  const things = keys.map((key): PutAside['things'][number] => [key, depotCache.get(key)]).filter(([, value]) => value !== undefined)
  depotCache.put(PUT_ASIDE, { owner, things })
}

/** Whether another login has arrived and its user isn't known yet. */
export const isOwnerUnknown = (): boolean => depotCache.get(PUT_ASIDE) !== undefined

/** Call it when the user of the login is known. */
export function restoreForUser(user: UserId): void {
  depotCache.put(OWNER, user)
  const stored = depotCache.get<PutAside>(PUT_ASIDE)
  depotCache.remove(PUT_ASIDE)
  if (stored?.owner !== user) return
  // Keep what the user has chosen since.
  for (const [key, value] of stored.things) if (depotCache.get(key) === undefined) depotCache.put(key, value)
}
