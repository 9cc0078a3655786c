import { log } from './log'

/** The device's key-value store: synchronous, kept across starts, separate for each mini-app. */
let owner = 'mini-app'

/** Names the mini-app whose entries are meant. The frame calls it before anything else. */
export function openStore(name: string): void {
  owner = name
}

const entry = (key: string) => `${owner}/${key}`

/** What a full device does not take lives as long as the mini-app runs. */
const unkept = new Map<string, string>()

export const deviceStore = {
  /** The text under the key; null when there is none. */
  get: (key: string): string | null => unkept.get(entry(key)) ?? localStorage.getItem(entry(key)),
  set(key: string, text: string): void {
    deviceStore.remove(key)
    try {
      localStorage.setItem(entry(key), text)
    } catch (error) {
      log.error('device store', key, error)
      unkept.set(entry(key), text)
    }
  },
  remove(key: string): void {
    unkept.delete(entry(key))
    localStorage.removeItem(entry(key))
  },
  /** Gives what brings it all back. */
  clear(): () => void {
    const kept = [...Object.keys(localStorage), ...unkept.keys()]
      .filter(name => name.startsWith(entry('')))
      .map(name => name.slice(entry('').length))
      .map(key => [key, deviceStore.get(key)!] as const)
    for (const [key] of kept) deviceStore.remove(key)
    return () => kept.forEach(([key, text]) => deviceStore.set(key, text))
  }
}
