import type { Envelope, Reply } from '@/api/client'
import { fromJson } from '@/common/utils/json'
import { UserError } from '@/common/utils/messages'
import { shareRequest } from '@/common/utils/shareRequest'
import { depotCache, storage } from '@/common/utils/storage'
import { log } from '@/platform/log'
import { restoreForUser, isOwnerUnknown } from './keptForUser'

/** A user as the operator's user centre describes them. All fields are stored, not only these. */
export interface UserInfo {
  userId?: number | string
  userName?: string
  nickName?: string
  userAccount?: string
  employeeId?: string
  postName?: string
  phonenumber?: string
  dept?: { deptName?: string; parentName?: string }
  roles?: { roleKey: string; roleName: string }[]
}

/** The answer of the user centre. */
export interface SignedIn {
  user?: UserInfo
  permissions?: string[]
}

const kept = <T>(key: string): T | null => {
  const text = depotCache.get<string>(key)
  return text ? fromJson<T>(text) : null
}

export const $getUserInfo = () => kept<UserInfo>('userInfo')
export const $getPermission = () => kept<string[]>('permission')

/** Whether it isn't known who is signed in, because another login has arrived or the service has returned no user. */
export function isUserUnknown(): boolean {
  const user = $getUserInfo()
  return user ? !user.userId : isOwnerUnknown()
}

export function forgetUser(): void {
  depotCache.remove('userInfo')
  depotCache.remove('permission')
}

/**
 * Loads and stores the signed-in user and their permission keys.
 * A failure is logged and passed to `failed`, which can throw it again.
 */
export const userLoader = (getInfo: () => Promise<Reply<Envelope<SignedIn>>>, failed?: (error: unknown) => void) =>
  shareRequest(async (): Promise<void> => {
    try {
      const { data } = (await getInfo()).data
      depotCache.put('userInfo', JSON.stringify(data?.user ?? {}))
      depotCache.put('permission', JSON.stringify(data?.permissions ?? []))
      if (data?.user?.userId) restoreForUser(data.user.userId)
    } catch (error) {
      log.write('error', error)
      failed?.(error)
    }
  })

/**
 * The signed-in user, for mini-apps that load them on their first screen. They are stored until another login arrives.
 * Screens that need the user call `await user.needed()`. It loads the user again if necessary, and rejects if there is none.
 */
export function signedInUser<User extends object = UserInfo>(ask: () => Promise<User | undefined>) {
  const kept = () => storage.getStorageDataSync<User>('userInfo')
  async function load(): Promise<User | undefined> {
    const user = await ask()
    storage.setStorageDataSync('userInfo', user)
    return user
  }
  return {
    kept,
    load,
    async needed(): Promise<User> {
      const user = kept() ?? await load()
      if (!user) throw new UserError('获取用户信息失败')
      return user
    }
  }
}
