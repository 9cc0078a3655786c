import { exit } from '@/platform/pages'
import { $storage } from './app'
import { keepTrainSet } from './trainSet'

/** Deletes what is stored for the user, including the login, and closes the mini-app. */
export async function signOut(): Promise<void> {
  for (const key of ['token', 'userId', 'userName', 'permissions']) $storage.removeStorageDataSync(key)
  keepTrainSet(undefined)
  await exit()
}
