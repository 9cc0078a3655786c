import { get } from '@/api/endpoints'
import type { SignedIn } from '@/utils/user'

export const endpoints = {
  getUserInfo: get<void, SignedIn>('usercenter/kelpie/getInfo', { token: true, fields: { appPath: 'hr-manager' }, loading: true })
}
