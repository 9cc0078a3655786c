import type { Envelope, Reply } from '@/api/client'
import { fromJson } from '@/common/utils/json'
import { depotCache } from '@/common/utils/storage'
import { log } from '@/platform/log'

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

export function forgetUser(): void {
  depotCache.remove('userInfo')
  depotCache.remove('permission')
}

/**
 * Loads the user behind the login and keeps the record and the permission keys.
 * A failure is logged and goes to `failed`, which may throw it on.
 */
export const userLoader = (getInfo: () => Promise<Reply<Envelope<SignedIn>>>, failed?: (error: unknown) => void) =>
  async function $setUserInfo(): Promise<void> {
    try {
      const { data } = (await getInfo()).data
      depotCache.put('userInfo', JSON.stringify(data?.user ?? {}))
      depotCache.put('permission', JSON.stringify(data?.permissions ?? []))
    } catch (error) {
      log.write('error', error)
      failed?.(error)
    }
  }
