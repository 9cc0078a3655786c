/*
 * Adds the signed-in user, whose reply also carries the permissions, to the shared lounge calls.
 */
import { get } from '@/api/endpoints'
import { loungeEndpoints } from '@/families/lounge/lounge'
import type { SignedIn } from '@/utils/user'

export const endpoints = {
  ...loungeEndpoints,
  getUserInfo: get<void, SignedIn>('/usercenter/kelpie/getInfo', { token: true, fields: { appPath: 'viproom' } })
}
