import type { Envelope, Reply } from '@/api/client'
import { fromJson } from '@/common/utils/json'
import { UserError } from '@/common/utils/messages'
import { oneAnswer } from '@/common/utils/oneAnswer'
import { depotCache, storage } from '@/common/utils/storage'
import { log } from '@/platform/log'
import { giveBack, isOwnerAwaited } from './keptForUser'

/** A user as the operator's user centre knows them; kept whole. */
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

/** What the user centre answers. */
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

/** Another login has come, or the last answer named no user: whoever needs the user's own things has to ask first. */
export function isUserUnknown(): boolean {
  const user = $getUserInfo()
  return user ? !user.userId : isOwnerAwaited()
}

export function forgetUser(): void {
  depotCache.remove('userInfo')
  depotCache.remove('permission')
}

/**
 * Loads the user behind the login and keeps the record and the permission keys.
 * A failure is logged and goes to `failed`, which may throw it on.
 */
export const userLoader = (getInfo: () => Promise<Reply<Envelope<SignedIn>>>, failed?: (error: unknown) => void) =>
  oneAnswer(async (): Promise<void> => {
    try {
      const { data } = (await getInfo()).data
      depotCache.put('userInfo', JSON.stringify(data?.user ?? {}))
      depotCache.put('permission', JSON.stringify(data?.permissions ?? []))
      if (data?.user?.userId) giveBack(data.user.userId)
    } catch (error) {
      log.write('error', error)
      failed?.(error)
    }
  })

/**
 * The user of a mini-app whose first screen asks who holds the login. The record stays on the device as long as the
 * login is the same. Screens that can't do without it say `await user.needed()`: it is asked for again where the first
 * screen did not get it, and whoever waits is stopped with the reason where there is none.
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
