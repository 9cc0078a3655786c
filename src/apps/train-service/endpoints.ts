import { get } from '@/api/endpoints'
import type { SignedIn } from '@/utils/user'

export const endpoints = {
  getInfo: get<void, SignedIn>('/usercenter/kelpie/getInfo', { token: true, fields: { appPath: 'profitIntegration' } })
}
