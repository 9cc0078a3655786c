import type { Envelope } from '@/api/client'
import { replyReader } from '@/api/reply'

/* The request client leaves every reply to the screens, and they do not all take the same for a success. */

/** Without words of the caller, the user reads those of the service. */
export const reader = (success: (body: Envelope, statusCode: number) => boolean) => replyReader(success, {
  anyStatus: true,
  // A success that lacks its data may call itself one.
  words: { instead: body => (!isDone(body) && (body.msg || body.returnMsg)) || '请求失败', broken: '请求失败' }
})

export const isDone = ({ code }: Envelope): boolean => String(code) === '10000'
const hasData = ({ data }: Envelope): boolean => data !== undefined && data !== null

/** By the code, as number or text. */
export const { dataOf, bodyOf } = reader(isDone)
/** By the code, and only with status 200. */
export const withStatus = reader((body, statusCode) => statusCode === 200 && isDone(body))
/** The same, with a code that is a number. */
export const strictly = reader(({ code }, statusCode) => statusCode === 200 && code === 10000)
/** Whatever brings data. */
export const byData = reader(hasData)
/** Brings data, or says that there is none. */
export const lookUp = reader(body => hasData(body) || isDone(body))
/** The caller judges every reply by itself. What a gateway puts in its place is a text. */
export const every = reader(body => typeof body === 'object')
