import { exit } from '@/platform/pages'
import { $storage } from './app'
import { keepTrainSet } from './trainSet'

/** Forgets all that was kept for the user, the login too, and closes the mini-app. */
export async function signOut(): Promise<void> {
  for (const key of ['token', 'userId', 'userName', 'permissions']) $storage.removeStorageDataSync(key)
  keepTrainSet(undefined)
  await exit()
}
