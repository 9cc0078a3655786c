import { Stopped } from '../common/utils/messages'
import type { Envelope, Reply } from './client'
import { isExpired } from './rules'

/** For services that tell their success by `returnCode`, as number or text. */
export const accepted = ({ data }: Reply): boolean => String(data.returnCode) === '200'

/** What the user reads of a refusal: the service's words unless the screen has its own; undefined for a success. */
export function refusal(reply: Reply, text = reply.data.returnMsg ?? ''): string | undefined {
  if (accepted(reply)) return undefined
  // The client has told the user already.
  return isExpired(reply.data.returnCode) ? '' : text
}

/** What a success brought; a refusal stops the caller with its reason. */
export function dataOf<Data>(reply: Reply<Envelope<Data>>): Data | undefined {
  const reason = refusal(reply)
  if (reason !== undefined) throw new Stopped(reason)
  return reply.data.data
}
