import { get } from '@/api/endpoints'
import type { SignedIn } from '@/utils/user'

export const endpoints = {
  /** Answers beside `data`, with `code` 200. */
  getUserInfo: get<void, unknown, SignedIn>('/ruoyi/kelpie/getInfo', { token: true, loading: true })
}
