import { host } from './host'
import { log } from './log'

/**
 * For what would let somebody in, such as a remembered login: the store that the phone encrypts. Nothing is remembered
 * where there is none, or where it fails.
 */
const attempt = async <T>(action: Promise<T> | undefined): Promise<T | undefined> => action?.catch(error => void log.error('secrets', error))

export const secretStore = {
  get: async (name: string): Promise<string | null> => (await attempt(host().secrets?.get(name))) ?? null,
  set: (name: string, value: string): Promise<void> => attempt(host().secrets?.set(name, value)),
  remove: (name: string): Promise<void> => attempt(host().secrets?.remove(name))
}
