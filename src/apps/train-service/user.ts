import { computed, shallowRef } from 'vue'
import { storage } from '@/common/utils/storage'
import type { SignedIn, UserInfo } from '@/utils/user'

const arrived = shallowRef<UserInfo>()

/** Who holds the login; as an earlier start knew him until the user centre has answered. */
export const signedIn = computed((): UserInfo => arrived.value ?? storage.getStorageDataSync<UserInfo>('userInfo') ?? {})

export function keepUser(info: SignedIn | undefined): void {
  arrived.value = info?.user ?? {}
  storage.setStorageDataSync('userInfo', info?.user ?? null)
}

const trainRoles = ['PURSER_ROLE', 'trainWaiter', 'trainSafetyOfficer']

/** What the user is on a train; of several roles the last one counts. */
export const roleKeyOf = ({ roles }: UserInfo): string =>
  trainRoles.findLast(role => roles?.some(({ roleKey }) => roleKey === role)) ?? ''
