import { computed, shallowRef } from 'vue'
import { storage } from '@/common/utils/storage'
import type { SignedIn, UserInfo } from '@/utils/user'

const loadedUser = shallowRef<UserInfo>()

/** The signed-in user. Until the user centre replies, the one stored by an earlier start. */
export const signedIn = computed((): UserInfo => loadedUser.value ?? storage.getStorageDataSync<UserInfo>('userInfo') ?? {})

export function keepUser(info: SignedIn | undefined): void {
  loadedUser.value = info?.user ?? {}
  storage.setStorageDataSync('userInfo', info?.user ?? null)
}

const trainRoles = ['PURSER_ROLE', 'trainWaiter', 'trainSafetyOfficer']

/** The user's role on a train. If they have several, the last one in `trainRoles` counts. */
export const roleKeyOf = ({ roles }: UserInfo): string =>
  trainRoles.filter(role => roles?.some(({ roleKey }) => roleKey === role)).at(-1) ?? ''
