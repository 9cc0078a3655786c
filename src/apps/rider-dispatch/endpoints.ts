import { post } from '@/api/endpoints'
import { isTest } from '@/api/environments'
import type { SignedIn } from '@/utils/user'

/** The dispatch service stands beside the gateway's prefix, the user centre behind it; the test back end has no prefix. */
const userCentre = () => (isTest() ? '' : '/Norvelapp') + '/usercenter/kelpie'

export const endpoints = {
  getInfo: post<void, SignedIn>(() => `${userCentre()}/getInfoByJson`, { token: true, fields: { appPath: 'kelpieApp' } })
}
