import { Stopped } from '@/common/utils/messages'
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

/** Stops the caller with the reason of a refusal, or with a text of its own. */
export function accept(reply: Reply, text?: string): void {
  const reason = refusal(reply, text)
  if (reason !== undefined) throw new Stopped(reason)
}

/** What a success brought; a refusal stops the caller in the same way. */
export function dataOf<Data>(reply: Reply<Envelope<Data>>, text?: string): Data | undefined {
  accept(reply, text)
  return reply.data.data
}
