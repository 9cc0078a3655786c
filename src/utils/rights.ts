import { shallowRef } from 'vue'
import { hideLoading, showLoading } from '@/platform/feedback'
import { log } from '@/platform/log'
import type { Envelope, Reply } from '@/api/client'
import { Stopped } from '@/common/utils/messages'
import { storage } from '@/common/utils/storage'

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

/** Answers at once; what a screen shows by it follows the keys. */
export const hasPermissions = (key: string): boolean =>
  grants(arrived.value ?? storage.getStorageDataSync<string[]>('permissions'), key)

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
  /** Keys that somebody else keeps, consulted in place of those of an earlier check. */
  kept?: () => string[] | null
  /** After how many milliseconds the user is told what the wait is for; never, unless set. */
  patience?: number
}

export function permissionCheck({ fetch, kept, patience }: RightsSettings) {
  /** What the last successful fetch gave; screens follow it. */
  const held = shallowRef<string[] | null>(null)
  const known = () => (kept ? kept() : held.value)
  let asking: Promise<string[]> | undefined
  /** Several screens ask at once when a mini-app starts; the back end hears one of them. */
  const load = () => (asking ??= fetch().then(keys => (held.value = keys)).finally(() => (asking = undefined)))

  /** Never rejects: a failed fetch leaves the keys known before. */
  async function $checkPermission({ role = EVERY_KEY, cache = true, debug = false }: CheckOptions = {}): Promise<boolean> {
    if (debug) return true
    const waiting = patience === undefined ? undefined : setTimeout(() => showLoading('权限认证...'), patience)
    let keys = cache ? known() : null
    try {
      keys ??= await load()
    } catch (error) {
      log.write('error', error)
      keys = known()
    }
    if (waiting !== undefined) {
      clearTimeout(waiting)
      hideLoading()
    }
    return grants(keys, role)
  }

  return {
    $checkPermission,
    /** Stops whoever holds none of the keys. */
    async requirePermission(...roles: string[]): Promise<void> {
      for (const role of roles) if (await $checkPermission({ role })) return
      throw new Stopped('权限不足，请联系管理员')
    },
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

const succeeded = (reply: Reply, code: number | string | undefined) => {
  if (reply.statusCode !== 200) throw new Error('网络服务异常，请稍后重试')
  if (String(code) !== '200') throw new Error(reply.data.msg || '服务异常  请稍后重试')
}

/** The keys from the depot service. `follow` hears where the user works. */
export const depotRights = (getInfo: () => Promise<Reply<Envelope & DepotRights>>, follow?: (rights: DepotRights) => void) => async () => {
  const reply = await getInfo()
  succeeded(reply, reply.data.code)
  follow?.(reply.data)
  return reply.data.permissions ?? []
}

/** The keys from the operator's user centre. */
export const centreRights = (getInfo: () => Promise<Reply<Envelope<{ permissions?: string[] }>>>) => async () => {
  const reply = await getInfo()
  succeeded(reply, reply.data.returnCode)
  return reply.data.data?.permissions ?? []
}
