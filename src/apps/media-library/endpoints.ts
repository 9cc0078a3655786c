import { get } from '@/api/endpoints'
import type { SignedIn } from '@/utils/user'

export const endpoints = {
  getUserInfo: get<void, SignedIn>('/railway-media-query/getInfo', { loading: true })
}
