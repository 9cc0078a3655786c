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

/** Another login than the last one has come, and nobody knows yet whose it is. */
export const isUnknownLogin = (): boolean => cameNow && !$getUserInfo()?.userId
