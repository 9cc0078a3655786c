import { log } from './log'

let miniApp = 'mini-app'

/** Selects the mini-app whose entries are used. Call it before anything else. */
export function openStore(name: string): void {
  miniApp = name
}

const entry = (key: string) => `${miniApp}/${key}`

/** Entries for which the device had no space left. They last until the mini-app closes. */
const unsaved = new Map<string, string>()

/** The device's key-value store. Entries stay until they are removed, and each mini-app has its own. */
export const deviceStore = {
  get: (key: string): string | null => unsaved.get(entry(key)) ?? localStorage.getItem(entry(key)),
  set(key: string, text: string): void {
    deviceStore.remove(key)
    try {
      localStorage.setItem(entry(key), text)
    } catch (error) {
      log.error('device store', key, error)
      unsaved.set(entry(key), text)
    }
  },
  remove(key: string): void {
    unsaved.delete(entry(key))
    localStorage.removeItem(entry(key))
  },
  /** Removes all entries of the mini-app. Returns a function that restores them. */
  clear(): () => void {
    const kept = [...Object.keys(localStorage), ...unsaved.keys()]
      .filter(name => name.startsWith(entry('')))
      .map(name => name.slice(entry('').length))
      .map(key => [key, deviceStore.get(key)!] as const)
    for (const [key] of kept) deviceStore.remove(key)
    return () => kept.forEach(([key, text]) => deviceStore.set(key, text))
  }
}
