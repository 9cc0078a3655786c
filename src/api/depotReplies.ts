import { Stopped } from '@/common/utils/messages'
import type { Envelope, Reply } from './client'
import { isSignedOut } from './rules'

/** What the user reads when a call has failed and the service gave no reason. */
export interface FailureTexts {
  /** An HTTP status other than 200. */
  status: string
  refused: string
  /** No answer came. */
  broken: string
}

/** Named after what was being done, such as "[获取任务列表:getTasks]". */
export const failureTexts = (name: string, broken = '服务异常， 数据获取失败'): FailureTexts => ({
  status: `${name}接口异常 请稍后重试`,
  refused: `${name}响应异常 请稍后重试`,
  broken: name + broken
})

/**
 * The body of a reply of the depot service. Anything but a success stops the caller, and the user reads why;
 * an expired login has its own dialog. Most calls tell their success by `returnCode`.
 */
export async function bodyOf<Body extends Envelope>(
  call: Promise<Reply<Body>>,
  texts: string | FailureTexts,
  successField: 'returnCode' | 'code' = 'returnCode'
): Promise<Body> {
  const { status, refused, broken } = typeof texts === 'string' ? failureTexts(texts) : texts
  const reply = await call.catch(() => {
    throw new Stopped(broken)
  })
  const { statusCode, data: body } = reply
  if (isSignedOut({ reply })) throw new Stopped()
  if (statusCode !== 200) throw new Stopped(status)
  if (String(body[successField]) !== '200') throw new Stopped(body.returnMsg || body.msg || refused)
  return body
}

export const dataOf = async <Data>(call: Promise<Reply<Envelope<Data>>>, texts: string | FailureTexts): Promise<Data | undefined> =>
  (await bodyOf(call, texts)).data ?? undefined
