import type { SecretStore } from '@/platform/host'

/** The phone's protected store, separate for each mini-app. Here it isn't encrypted. */
export function secrets(miniApp: string): SecretStore {
  const entry = (name: string) => `secret/${miniApp}/${name}`
  return {
    get: async name => localStorage.getItem(entry(name)),
    set: async (name, value) => localStorage.setItem(entry(name), value),
    remove: async name => localStorage.removeItem(entry(name))
  }
}
