import type { Envelope } from '@/api/client'
import { replyReader } from '@/api/reply'

/* The request client leaves all replies to the screens, which judge success in different ways. */

const FAILED = '请求失败'

/** Failures show the message of the service. If there is none, callers can pass theirs as `refused`. */
export const reader = (success: (body: Envelope, statusCode: number) => boolean) => replyReader(success, {
  anyStatus: true,
  words: {
    // A text comes from a gateway. If only the data is missing, the message may say that all went well.
    instead: body => (typeof body === 'string' || isSuccess(body) ? FAILED : body.msg || undefined),
    refused: FAILED,
    broken: FAILED
  }
})

export const isSuccess = ({ code }: Envelope): boolean => String(code) === '10000'
const hasData = ({ data }: Envelope): boolean => data !== undefined && data !== null

/** Success is code 10000, as a number or a text. */
export const { dataOf, bodyOf } = reader(isSuccess)
/** Success is code 10000 with HTTP status 200. */
export const withStatus = reader((body, statusCode) => statusCode === 200 && isSuccess(body))
/** Like `withStatus`, but the code must be a number. */
export const strict = reader(({ code }, statusCode) => statusCode === 200 && code === 10000)
/** Success is any reply with data. */
export const byData = reader(hasData)
/** Success is a reply with data, or code 10000 without any: nothing was found. */
export const lookUp = reader(body => hasData(body) || isSuccess(body))
/** Accepts every reply of the service: the caller judges it. A text is a failure, because it comes from a gateway. */
export const anyReply = reader(body => typeof body === 'object')
