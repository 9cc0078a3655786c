import { get } from '@/api/endpoints'
import type { UserInfo } from '@/utils/user'

export const endpoints = {
  getUserInfo: get<void, UserInfo>('/railway-media-query/project/common/getUserInfo', { loading: true })
}
