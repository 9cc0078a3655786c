/*
 * Describes the museum's requests as a table from which `app.ts` builds `$http`, so each key here
 * becomes the name of a function there.
 */
import { get, post } from '@/api/endpoints'
import type { SignedIn } from '@/utils/user'
import type { VisitDetail, VisitPage, VisitQuery } from './visits'

/**
 * `token: true` and `fields` end up in the query: `?token=login-1&appPath=museum` for the token
 * `login-1`.
 */
export const endpoints = {
  getUserInfo: get<void, SignedIn>('/usercenter/kelpie/getInfo', { token: true, fields: { appPath: 'museum' } }),
  museumList: post<VisitQuery, VisitPage>('/api/museum/order/page/b'),
  museumDetail: post<{ order_id: string }, VisitDetail>('/api/museum/order/detail/b'),
  museumConfirmIn: post<{ order_id: string }>('/api/museum/order/confirm/b')
}
