import { shallowRef } from 'vue'
import type { Envelope, Reply } from '@/api/client'
import { byCode, dataOf, type Words } from '@/api/reply'
import { PermissionError } from '@/common/utils/messages'
import { shareRequest } from '@/common/utils/shareRequest'
import { storage } from '@/common/utils/storage'
import { hideLoading, showLoading } from '@/platform/feedback'
import { log } from '@/platform/log'

/** The permission key that grants everything. All others are compared as whole texts. */
const EVERY_KEY = '*:*:*'

export const grants = (keys: readonly string[] | null | undefined, key?: string): boolean =>
  Boolean(keys && (keys.includes(EVERY_KEY) || (key && keys.includes(key))))

/** Whether at least one of the wanted keys is granted. */
export const grantsAny = (keys: readonly string[] | null | undefined, wanted: readonly string[]): boolean =>
  wanted.some(key => grants(keys, key))

/* Some mini-apps load the keys on their first screen and store them. Until then, those of the last start apply. */

const loadedKeys = shallowRef<string[]>()

export function keepPermissions(keys: string[] = []): void {
  storage.setStorageDataSync('permissions', keys)
  loadedKeys.value = keys
}

export const keptPermissions = (): string[] | null => loadedKeys.value ?? storage.getStorageDataSync<string[]>('permissions') ?? null

/** Returns at once. Templates that use it update when the keys have loaded. */
export const hasPermissions = (key: string): boolean => grants(keptPermissions(), key)

export interface CheckOptions {
  /** The key to check. Default: the one that grants everything. */
  role?: string
  /** False: loads the keys again. */
  cache?: boolean
  /** Grants everything. */
  debug?: boolean
}

export interface RightsSettings {
  /** Loads the user's keys from the back end. */
  fetch: () => Promise<string[]>
  /** Keys that are stored elsewhere. They take precedence over those of an earlier check. */
  kept?: () => string[] | null
  /** In milliseconds: after this time, a loading text is shown. Default: never. */
  showLoadingAfter?: number
}

export function permissionCheck({ fetch, kept, showLoadingAfter }: RightsSettings) {
  /** The result of the last successful `fetch`. */
  const fetched = shallowRef<string[] | null>(null)
  const known = () => kept?.() ?? fetched.value
  /** Several screens check at once when a mini-app starts, so they share one request. */
  const load = shareRequest(async () => (fetched.value = await fetch()))

  /** If loading fails, returns the earlier keys, or rejects if there are none. */
  async function keys(cache = true): Promise<string[]> {
    const before = cache ? known() : null
    if (before) return before
    const waiting = showLoadingAfter === undefined ? undefined : setTimeout(() => showLoading('权限认证...'), showLoadingAfter)
    try {
      return await load()
    } catch (error) {
      log.write('error', error)
      const earlier = known()
      if (!earlier) throw error
      return earlier
    } finally {
      if (waiting !== undefined) {
        clearTimeout(waiting)
        hideLoading()
      }
    }
  }

  return {
    /** Never rejects: if the keys can't be loaded, nothing is granted. */
    $checkPermission: async ({ role = EVERY_KEY, cache, debug = false }: CheckOptions = {}): Promise<boolean> =>
      debug || grants(await keys(cache).catch(() => null), role),
    /**
     * Rejects if the user has none of these keys. If the keys can't be loaded, rejects with that reason instead, so that a
     * broken connection doesn't look like a missing permission. Without arguments, it only waits for the keys.
     */
    async requirePermission(...roles: string[]): Promise<void> {
      const granted = await keys()
      if (roles.length && !grantsAny(granted, roles)) throw new PermissionError()
    },
    /** For `allowed` in the page table: the user needs one of these keys to open the page. */
    withRight: (...wanted: string[]) => async (): Promise<boolean> => grantsAny(await keys(), wanted),
    /** Returns at once. False until a check has loaded the keys. */
    hasPermission: (key?: string, force = false): boolean => force || grants(fetched.value, key),
    /** Loads the keys if there are none yet. Failures are only logged. */
    async fetchMissing(): Promise<void> {
      if (!fetched.value) await load().catch(error => log.write('error', error))
    }
  }
}

/** The answer of the depot service. */
export interface DepotRights {
  permissions?: string[]
  depotName?: string
  deptName?: string
}

const words: Words = { status: '网络服务异常，请稍后重试', refused: '服务异常  请稍后重试', broken: '网络服务异常，请稍后重试' }

/** Loads the keys from the depot service. `follow` receives the whole answer, which also names the user's depot. */
export const depotRights = <Rights extends DepotRights>(
  getInfo: () => Promise<Reply<Envelope & Rights>>,
  follow?: (rights: Rights) => void,
  own: Words = words
) => async () => {
  const rights = await byCode.bodyOf(getInfo(), own)
  follow?.(rights)
  return rights.permissions ?? []
}

/** Loads the keys from the operator's user centre. `follow` receives the whole answer, which also describes the user. */
export const centreRights = <Info extends { permissions?: string[] }>(
  getInfo: () => Promise<Reply<Envelope<Info>>>,
  follow?: (info: Info | undefined) => void
) => async () => {
  const info = await dataOf(getInfo(), words)
  follow?.(info)
  return info?.permissions ?? []
}
