import { shallowRef } from 'vue'
import type { Envelope, Reply } from '@/api/client'
import { byCode, dataOf, type Words } from '@/api/reply'
import { PermissionError } from '@/common/utils/messages'
import { oneAnswer } from '@/common/utils/oneAnswer'
import { storage } from '@/common/utils/storage'
import { hideLoading, showLoading } from '@/platform/feedback'
import { log } from '@/platform/log'

/** Permission keys as the back end grants them, compared as whole texts; this one grants them all. */
const EVERY_KEY = '*:*:*'

export const grants = (keys: readonly string[] | null | undefined, key?: string): boolean =>
  Boolean(keys && (keys.includes(EVERY_KEY) || (key && keys.includes(key))))

/** Whether any of the wanted keys is granted; nothing wanted is never granted. */
export const grantsAny = (keys: readonly string[] | null | undefined, wanted: readonly string[]): boolean =>
  wanted.some(key => grants(keys, key))

/* The mini-apps whose first screen asks for the keys keep them on the device: an earlier start's hold until new ones have come. */

const arrived = shallowRef<string[]>()

export function keepPermissions(keys: string[] = []): void {
  storage.setStorageDataSync('permissions', keys)
  arrived.value = keys
}

export const keptPermissions = (): string[] | null => arrived.value ?? storage.getStorageDataSync<string[]>('permissions') ?? null

/** Answers at once; what a screen shows by it follows the keys. */
export const hasPermissions = (key: string): boolean => grants(keptPermissions(), key)

export interface CheckOptions {
  /** The key asked for; the one that grants all, unless named. */
  role?: string
  /** False asks the back end anew. */
  cache?: boolean
  /** Grants at once. */
  debug?: boolean
}

export interface RightsSettings {
  /** Asks the back end for the user's keys. */
  fetch: () => Promise<string[]>
  /** Keys that somebody else keeps, consulted before those of an earlier check. */
  kept?: () => string[] | null
  /** After how many milliseconds the user is told what the wait is for; never, unless set. */
  patience?: number
}

export function permissionCheck({ fetch, kept, patience }: RightsSettings) {
  /** What the last successful fetch gave; screens follow it. */
  const held = shallowRef<string[] | null>(null)
  const known = () => kept?.() ?? held.value
  /** Several screens ask at once when a mini-app starts; the back end hears one of them. */
  const load = oneAnswer(async () => (held.value = await fetch()))

  /** A failed fetch leaves the keys known before; where there are none it rejects with the reason. */
  async function keys(cache = true): Promise<string[]> {
    const before = cache ? known() : null
    if (before) return before
    const waiting = patience === undefined ? undefined : setTimeout(() => showLoading('权限认证...'), patience)
    try {
      return await load()
    } catch (error) {
      log.write('error', error)
      const left = known()
      if (!left) throw error
      return left
    } finally {
      if (waiting !== undefined) {
        clearTimeout(waiting)
        hideLoading()
      }
    }
  }

  return {
    /** Never rejects: without keys nothing is granted. */
    $checkPermission: async ({ role = EVERY_KEY, cache, debug = false }: CheckOptions = {}): Promise<boolean> =>
      debug || grants(await keys(cache).catch(() => null), role),
    /**
     * Stops whoever holds none of the keys. Where nobody can tell, it stops with the reason of that, so that a broken
     * connection is not taken for a missing right. Without a key named it only waits for the user's keys.
     */
    async requirePermission(...roles: string[]): Promise<void> {
      const granted = await keys()
      if (roles.length && !grantsAny(granted, roles)) throw new PermissionError()
    },
    /** For the page table: opens a page to whoever holds one of the keys. */
    withRight: (...wanted: string[]) => async (): Promise<boolean> => grantsAny(await keys(), wanted),
    /** Answers at once, from what a check has fetched so far. */
    hasPermission: (key?: string, force = false): boolean => force || grants(held.value, key),
    /** Fetches the keys unless there are some; a failure leaves none. */
    async fetchMissing(): Promise<void> {
      if (!held.value) await load().catch(error => log.write('error', error))
    }
  }
}

/** What the depot service answers beside the keys. */
export interface DepotRights {
  permissions?: string[]
  depotName?: string
  deptName?: string
}

const words: Words = { status: '网络服务异常，请稍后重试', refused: '服务异常  请稍后重试', broken: '网络服务异常，请稍后重试' }

/** The keys from the depot service. `follow` hears what else it tells of the user, such as where he works. */
export const depotRights = <Rights extends DepotRights>(
  getInfo: () => Promise<Reply<Envelope & Rights>>,
  follow?: (rights: Rights) => void,
  own: Words = words
) => async () => {
  const rights = await byCode.bodyOf(getInfo(), own)
  follow?.(rights)
  return rights.permissions ?? []
}

/** The keys from the operator's user centre. `follow` hears whose they are. */
export const centreRights = <Info extends { permissions?: string[] }>(
  getInfo: () => Promise<Reply<Envelope<Info>>>,
  follow?: (info: Info | undefined) => void
) => async () => {
  const info = await dataOf(getInfo(), words)
  follow?.(info)
  return info?.permissions ?? []
}
