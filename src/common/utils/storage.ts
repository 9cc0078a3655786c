import { keepSecret, log } from '@/platform/log'
import { deviceStore } from '@/platform/store'
import { fromJson } from './json'

/**
 * The forms in which the mini-apps keep values on the device: both hand a value back as it was stored.
 * The device warehouse keeps raw texts in `deviceStore` itself.
 */

function read<T>(key: string): T | undefined {
  const text = deviceStore.get(key)
  const value = text ? fromJson<T>(text) : undefined
  if (key.endsWith('token')) keepSecret(value)
  return value
}

/** A missing value removes the entry. */
function write(key: string, value: unknown): void {
  if (key.endsWith('token')) keepSecret(value)
  if (value === undefined) deviceStore.remove(key)
  else deviceStore.set(key, JSON.stringify(value))
}

function guarded<T>(action: () => T): T | undefined {
  try {
    return action()
  } catch (error) {
    log.write('error:', error)
  }
}

/** Never fails towards the caller: a value that cannot be read is missing. */
export const storage = {
  setStorageDataSync: (key: string, value: unknown): void => guarded(() => write(key, value)),
  getStorageDataSync: <T>(key: string): T | undefined => guarded(() => read<T>(key)),
  removeStorageDataSync: (key: string): void => guarded(() => deviceStore.remove(key)),
  setStorageData: async (key: string, value: unknown): Promise<void> => storage.setStorageDataSync(key, value),
  getStorageData: async <T>(key: string): Promise<T | undefined> => storage.getStorageDataSync<T>(key),
  isLogin: (): boolean => Boolean(storage.getStorageDataSync('token'))
}

/** The depot mini-apps' store. */
export const depotCache = {
  put: write,
  get,
  remove: deviceStore.remove
}

/** The fallback only where nothing was put. */
function get<T>(key: string): T | undefined
function get<T>(key: string, fallback: T): T
function get<T>(key: string, fallback?: T): T | undefined {
  const value = read<T>(key)
  return value === undefined ? fallback : value
}
