import { createClient, type ClientSettings } from '@/api/client'
import { onMainGateway, unquotingBase } from '@/api/environments'
import { everyReplyRule } from '@/api/rules'

/** What the lounge mini-apps share, and those that use the lounge client. */
export { time as $time } from '@/common/utils/dates'

export const loungeClient = (settings: Partial<ClientSettings> = {}) =>
  createClient({
    base: unquotingBase(onMainGateway),
    replyRule: everyReplyRule,
    lines: { base: 'retquest host', call: 'retquest config' },
    ...settings
  })
