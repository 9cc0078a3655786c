import { get } from '@/api/endpoints'
import { loungeEndpoints } from '@/families/lounge/lounge'
import type { SignedIn } from '@/utils/user'

export const endpoints = {
  ...loungeEndpoints,
  /** Its reply has the fields beside `data`, not in it, and `code` 200 for success. */
  getUserInfo: get<void, unknown, SignedIn>('/ruoyi/kelpie/getInfo', { token: true })
}
