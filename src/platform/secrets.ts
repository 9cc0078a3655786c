import { host } from './host'
import { log } from './log'

async function attempt<T>(action: () => Promise<T> | undefined): Promise<T | undefined> {
  try {
    return await action()
  } catch (error) {
    log.error('secrets', error)
  }
}

/** The phone's encrypted store, for secrets such as a remembered login. If there is none or it fails, nothing is stored. */
export const secretStore = {
  get: async (name: string): Promise<string | null> => (await attempt(() => host().secrets?.get(name))) ?? null,
  set: (name: string, value: string): Promise<void> => attempt(() => host().secrets?.set(name, value)),
  remove: (name: string): Promise<void> => attempt(() => host().secrets?.remove(name))
}
