import { UserError } from '@/common/utils/messages'
import type { Envelope, Reply } from './client'
import { asksToSignIn, SIGN_IN } from './rules'
import { isExpired, isSignedOut } from './signedOut'

/**
 * What the user reads when a call has failed. What the request client has told already is not told again:
 * `status` and `broken` are for screens with words of their own, whose calls are `silent`.
 */
export interface Words {
  /** The service refused and gave no reason. */
  refused?: string
  /** The service refused, whatever reason it gave; or made of its answer. */
  instead?: string | ((body: Envelope) => string | null | undefined)
  /** An HTTP status other than 200. */
  status?: string
  /** No answer came; or a client that rejects refusals has rejected one for which the service gave no reason. */
  broken?: string
  /** A refusal with such a reason tells that it has been done before, as after a lost answer: it counts as a success. */
  done?: RegExp
}

/** Of a record that is to go. */
export const GONE = /不存在|已(被)?删除/

/** Where nobody knows why. */
export const NO_REASON = '服务异常，请稍后再试！'

interface ReaderSettings {
  /** For a client that tells the user nothing: every reply is read alike, and `success` judges its status too. */
  anyStatus?: boolean
  /** Where the caller has none of its own. */
  words?: Words
}

/**
 * Reads the replies of a service. `success` tells a success by the reply's body; most services tell it by `returnCode`.
 * Anything else stops the caller with the text that the user is to read, empty where they have read it already.
 */
export function replyReader(
  success: (body: Envelope, statusCode: number) => boolean = ({ returnCode }) => String(returnCode) === '200',
  { anyStatus = false, words: usual }: ReaderSettings = {}
) {
  const accepted = ({ statusCode, data }: Reply): boolean => (anyStatus || statusCode === 200) && success(data, statusCode)

  async function bodyOf<Body extends Envelope>(call: Promise<Reply<Body>>, words: Words | string = {}): Promise<Body> {
    const { refused = NO_REASON, instead, status = '', broken, done }: Words = { ...usual, ...(typeof words === 'string' ? { instead: words } : words) }
    let reply: Reply<Body>
    try {
      reply = await call
    } catch (error) {
      const isTold = asksToSignIn() || (error instanceof UserError && error.message)
      if (broken === undefined || isTold) throw error
      throw new UserError(broken, { cause: error })
    }
    if (accepted(reply)) return reply.data
    if (!anyStatus) {
      // Some clients forget an expired login without a word.
      if (isSignedOut({ reply }) || isExpired(reply.data.returnCode)) throw new UserError(asksToSignIn() ? '' : SIGN_IN)
      if (reply.statusCode !== 200) throw new UserError(status)
    }
    const { returnMsg, msg, message } = reply.data
    const reason = returnMsg || msg || message || ''
    if (done?.test(reason)) return reply.data
    const own = typeof instead === 'function' ? instead(reply.data) : instead
    throw new UserError(own ?? (reason || refused))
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

/** For services that tell their success by `success`, and by `returnCode` where that is missing. */
export const bySuccessOrCode = replyReader(({ success, returnCode }) => Boolean(success ?? String(returnCode) === '200'))

/**
 * For services whose data counts where it has come, whatever code stands beside it, such as what there is to choose from.
 * Only an answer that brings nothing can be a refusal; that may be an empty list too.
 */
export const { dataOf: anyDataOf } = replyReader(({ returnCode, code, data }) =>
  Object.keys(Object(data)).length > 0 || String(returnCode ?? code ?? (data && 200)) === '200')
