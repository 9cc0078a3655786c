import { Stopped } from '@/common/utils/messages'
import type { Envelope, Reply } from './client'
import { asksToSignIn, isExpired, isSignedOut } from './rules'

/**
 * What the user reads when a call has failed. What the request client has told already is not told again:
 * `status` and `broken` are for screens with words of their own, whose calls are `silent`.
 */
export interface Words {
  /** The service refused and gave no reason. */
  refused?: string
  /** The service refused, whatever reason it gave. */
  instead?: string
  /** An HTTP status other than 200. */
  status?: string
  /** No answer came; or a client that rejects refusals has rejected one for which the service gave no reason. */
  broken?: string
}

/** Where nobody knows why. */
export const NO_REASON = '服务异常，请稍后再试！'

/**
 * Reads the replies of a service. `success` tells a success by the reply's body; most services tell it by `returnCode`.
 * Anything else stops the caller with the text that the user is to read, empty where they have read it already.
 */
export function replyReader(success: (body: Envelope) => boolean = ({ returnCode }) => String(returnCode) === '200') {
  const accepted = ({ statusCode, data }: Reply): boolean => statusCode === 200 && success(data)

  async function bodyOf<Body extends Envelope>(call: Promise<Reply<Body>>, words: Words | string = {}): Promise<Body> {
    const { refused = NO_REASON, instead, status = '', broken }: Words = typeof words === 'string' ? { instead: words } : words
    let reply: Reply<Body>
    try {
      reply = await call
    } catch (error) {
      const isTold = asksToSignIn() || (error instanceof Stopped && error.message)
      if (broken === undefined || isTold) throw error
      throw new Stopped(broken)
    }
    if (accepted(reply)) return reply.data
    // Of an expired login a dialog has told.
    if (isSignedOut({ reply }) || isExpired(reply.data.returnCode)) throw new Stopped()
    if (reply.statusCode !== 200) throw new Stopped(status)
    throw new Stopped(instead ?? (reply.data.returnMsg || reply.data.msg || reply.data.message || refused))
  }

  return {
    accepted,
    /** The whole body, for what a service tells beside `data`. */
    bodyOf,
    /** What a success brought; undefined where it brought nothing. */
    dataOf: async <Data>(call: Promise<Reply<Envelope<Data>>>, words?: Words | string): Promise<Data | undefined> =>
      (await bodyOf(call, words)).data ?? undefined
  }
}

/** For services that tell their success by `returnCode`, as number or text. */
export const { accepted, bodyOf, dataOf } = replyReader()
