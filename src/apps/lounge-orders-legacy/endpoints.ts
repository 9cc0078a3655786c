import { get } from '../../api/endpoints'
import type { SignedIn } from '../../utils/user'

export const endpoints = {
  getUserInfo: get<void, SignedIn>('/ruoyi/kelpie/getInfo', { token: true, loading: true })
}
