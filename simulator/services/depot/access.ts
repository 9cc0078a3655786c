import type { MiddlewareHandler } from 'hono'
import type { BackEnd, SampleUser } from '../../service'
import { failure, Refusal } from './replies'

/** Every route knows who asks. */
export interface Signed {
  Variables: { user: SampleUser }
}

/** An unknown token is answered as an expired login: HTTP status 200 with the `code` 401. */
export const signedIn = (backEnd: BackEnd): MiddlewareHandler<Signed> => async (c, next) => {
  const user = backEnd.userOf(c.req.header('Authorization'))
  if (!user) return c.json(failure(401, '登录状态已过期，请重新登录'))
  c.set('user', user)
  return next()
}

export const holds = (user: SampleUser, ...keys: string[]): boolean =>
  user.permissions.some(key => key === '*:*:*' || keys.includes(key))

/** Lets holders of any of the keys pass. */
export const only = (...keys: string[]): MiddlewareHandler<Signed> => async (c, next) => {
  if (!holds(c.get('user'), ...keys)) throw new Refusal(`没有操作权限（${keys.join('、')}），请联系管理员授权`)
  return next()
}
