import type { Reply } from './client'
import { isExpired } from './rules'

/** For services that tell their success by `returnCode`, as number or text. */
export const accepted = ({ data }: Reply): boolean => String(data.returnCode) === '200'

/** The service's words for its refusal; undefined for a success. Empty where the client has told the user already. */
export function refusal(reply: Reply): string | undefined {
  if (accepted(reply)) return undefined
  return isExpired(reply.data.returnCode) ? '' : reply.data.returnMsg ?? ''
}
