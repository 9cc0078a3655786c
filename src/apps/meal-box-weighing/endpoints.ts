import { post } from '@/api/endpoints'
import type { SignedIn } from '@/utils/user'

export const endpoints = {
  getUserInfo: post<void, SignedIn>('/usercenter/kelpie/getInfoByJson', { token: true, fields: { appPath: 'kelpieApp' }, loading: true })
}
