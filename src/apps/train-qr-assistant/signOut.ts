import { leave } from '@/platform/pages'
import { $storage } from './app'

/** Forgets all that was kept for the user, the login too, and closes the mini-app. */
export async function signOut(): Promise<void> {
  for (const key of ['token', 'userId', 'userName', 'permissions', 'qrcodeassociate_bottomNumber']) $storage.removeStorageDataSync(key)
  await leave()
}
