import { storage } from '@/common/utils/storage'
import type { Launch } from '@/frame/launch'
import { $getUserInfo } from '@/utils/user'

const token = () => storage.getStorageDataSync<string>('token')

let cameNow = false

/** The launch forgets the former user when another login comes; the home then has to ask for the new one. */
export const noticingNewLogin = (launch: Launch): Launch => text => {
  const former = token()
  const launched = launch(text)
  cameNow = Boolean(former) && former !== token()
  return launched
}

/** Nobody knows whose login it is: another one has come, or the last answer named no user. */
export function isUnknownLogin(): boolean {
  const user = $getUserInfo()
  return user ? !user.userId : cameNow
}
