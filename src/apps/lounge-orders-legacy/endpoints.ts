import { get } from '@/api/endpoints'
import { loungeEndpoints } from '@/families/lounge/lounge'
import type { SignedIn } from '@/utils/user'

export const endpoints = {
  ...loungeEndpoints,
  /** Answers beside `data`, with `code` 200. */
  getUserInfo: get<void, unknown, SignedIn>('/ruoyi/kelpie/getInfo', { token: true })
}
