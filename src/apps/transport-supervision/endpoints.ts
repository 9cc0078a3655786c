import { get, post } from '@/api/endpoints'
import type { Inspector } from '@/utils/stores'
import type { UserInfo } from '@/utils/user'

export interface SupervisionUser {
  user?: UserInfo
  inspectors?: string
  /** What the user entered last; the issue form starts with it. */
  lastInputMessage?: Partial<Inspector>
  permissions?: string[]
}

export const endpoints = {
  getUserInfo: get<void, SupervisionUser>('/passenger-monitor/permission/getInfo'),
  /** The server's date and time as text. */
  getDate: post<void, string>('/passenger-monitor/problem/getDate', { silent: true })
}
