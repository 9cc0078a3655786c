/** The device's key-value store: synchronous, kept across starts, separate for each mini-app. */
let owner = 'mini-app'

/** Names the mini-app whose entries are meant. The frame calls it before anything else. */
export function openStore(name: string): void {
  owner = name
}

const entry = (key: string) => `${owner}/${key}`

export const deviceStore = {
  /** The text under the key; null when there is none. */
  get: (key: string): string | null => localStorage.getItem(entry(key)),
  set: (key: string, text: string): void => localStorage.setItem(entry(key), text),
  remove: (key: string): void => localStorage.removeItem(entry(key)),
  clear(): void {
    for (const key of Object.keys(localStorage)) if (key.startsWith(entry(''))) localStorage.removeItem(key)
  }
}
