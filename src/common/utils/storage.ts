import { log, maskInLog } from '@/platform/log'
import { deviceStore } from '@/platform/store'
import { fromJson } from './json'

/**
 * Two ways to store values on the device as JSON. They differ when a value can't be read or written.
 * The device warehouse stores plain texts in `deviceStore` instead.
 */

function read<T>(key: string): T | undefined {
  const text = deviceStore.get(key)
  const value = text ? fromJson<T>(text) : undefined
  if (key.endsWith('token')) maskInLog(value)
  return value
}

/** Writing undefined removes the entry. */
function write(key: string, value: unknown): void {
  if (key.endsWith('token')) maskInLog(value)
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

/** Never throws: a value that can't be read is undefined. */
export const storage = {
  setStorageDataSync: (key: string, value: unknown): void => guarded(() => write(key, value)),
  getStorageDataSync: <T>(key: string): T | undefined => guarded(() => read<T>(key)),
  removeStorageDataSync: (key: string): void => guarded(() => deviceStore.remove(key)),
  setStorageData: async (key: string, value: unknown): Promise<void> => storage.setStorageDataSync(key, value),
  getStorageData: async <T>(key: string): Promise<T | undefined> => storage.getStorageDataSync<T>(key),
  isLogin: (): boolean => Boolean(storage.getStorageDataSync('token'))
}

/** The store of the depot mini-apps. Unlike `storage`, it throws if a value can't be read. */
export const depotCache = {
  put: write,
  get,
  remove: deviceStore.remove
}

/** Returns the fallback only if there is no entry. */
function get<T>(key: string): T | undefined
function get<T>(key: string, fallback: T): T
function get<T>(key: string, fallback?: T): T | undefined {
  const value = read<T>(key)
  return value === undefined ? fallback : value
}
