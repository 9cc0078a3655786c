import { UserError } from '@/common/utils/messages'
import { RequestFailure, type Envelope, type Reply } from './client'
import { isAskingToSignIn, SIGN_IN } from './rules'
import { isExpired, isSignedOut } from './signedOut'

/**
 * What the user is told when a call has failed. The request client already reports error statuses and broken connections,
 * so set `status` and `broken` only for calls that are `silent`.
 */
export interface Words {
  /** The service refused without giving a reason. */
  refused?: string
  /** The service refused. Replaces the reason that it gave. */
  instead?: string | ((body: Envelope) => string | null | undefined)
  /** The HTTP status is not 200. */
  status?: string
  /** No answer came, or the client itself rejected a refusal without a reason. */
  broken?: string
  /** A refusal with a matching reason counts as a success: an earlier try has worked, but its answer was lost. */
  done?: RegExp
}

/** For `done` of a picture's deletion: the picture no longer exists. Other records may be missing too, such as the user's. */
export const GONE = /(图片|照片|文件|附件).*(不存在|已(被)?删除)/

/** For a failure without a known reason. */
export const NO_REASON = '服务异常，请稍后再试！'

interface ReaderSettings {
  /** For a client that tells the user nothing: replies with any status are read, and `success` must check the status. */
  anyStatus?: boolean
  /** Default texts, if the caller passes none. */
  words?: Words
}

/**
 * Creates functions that read the replies of a service. `success` decides by the body whether a call succeeded; for most
 * services, `returnCode` is 200. Otherwise they throw a `UserError` with the text for the user, which is empty if the user
 * has already been told.
 */
export function replyReader(
  success: (body: Envelope, statusCode: number) => boolean = ({ returnCode }) => String(returnCode) === '200',
  { anyStatus = false, words: defaults }: ReaderSettings = {}
) {
  const accepted = ({ statusCode, data }: Reply): boolean => (anyStatus || statusCode === 200) && success(data, statusCode)

  async function bodyOf<Body extends Envelope>(call: Promise<Reply<Body>>, words: Words | string = {}): Promise<Body> {
    const { refused = NO_REASON, instead, status = '', broken, done }: Words = { ...defaults, ...(typeof words === 'string' ? { instead: words } : words) }
    let reply: Reply<Body>
    try {
      reply = await call
    } catch (error) {
      // Some clients reject refusals.
      if (error instanceof RequestFailure && done?.test(error.message)) return error.data as Body
      const isTold = isAskingToSignIn() || (error instanceof UserError && error.message)
      if (broken === undefined || isTold) throw error
      throw new UserError(broken, { cause: error })
    }
    if (accepted(reply)) return reply.data
    const refusal = (text: string) => new UserError(text, { cause: new RequestFailure(reply) })
    if (!anyStatus) {
      // Some clients delete an expired login without telling the user.
      if (isSignedOut({ reply }) || isExpired(reply.data.returnCode)) throw refusal(isAskingToSignIn() ? '' : SIGN_IN)
      if (reply.statusCode !== 200) throw refusal(status)
    }
    const { returnMsg, msg, message } = reply.data
    const reason = returnMsg || msg || message || ''
    if (done?.test(reason)) return reply.data
    const own = typeof instead === 'function' ? instead(reply.data) : instead
    throw refusal(own ?? (reason || refused))
  }

  return {
    accepted,
    /** Returns the whole body, for services with fields beside `data`. */
    bodyOf,
    /** Returns the `data` of the reply, or undefined if there is none. */
    dataOf: async <Data>(call: Promise<Reply<Envelope<Data>>>, words?: Words | string): Promise<Data | undefined> =>
      (await bodyOf(call, words)).data ?? undefined
  }
}

/** For services with a `returnCode`, as a number or a text. */
export const { accepted, bodyOf, dataOf } = replyReader()

/** For services with a `code`, as a number or a text. */
export const byCode = replyReader(({ code }) => String(code) === '200')

/** For services that mark a success only with the field `success`. */
export const bySuccess = replyReader(({ success }) => success === true)

/** For services with a field `success`, or a `returnCode` if that is missing. */
export const bySuccessOrCode = replyReader(({ success, returnCode }) => Boolean(success ?? String(returnCode) === '200'))

/** Whether the data is a list with rows, or has one in a field. Some services send lists as JSON texts. */
const hasRows = (data: unknown): boolean =>
  typeof data === 'string' ? /^\[[^\]]/.test(data) : [data, ...Object.values(Object(data))].some(part => Array.isArray(part) && part.length > 0)

/**
 * For services whose lists are valid whatever code comes with them, such as lists of options. Without rows, a reply can be a
 * refusal, even if it contains an empty list: `success` and the code tell, as far as the service sends them.
 */
export const { dataOf: anyDataOf } = replyReader(({ success, returnCode, code, data }) =>
  hasRows(data) || (success !== false && String(returnCode ?? code ?? ((success || data) && 200)) === '200'))
