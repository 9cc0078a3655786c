import { createClient, type ClientSettings } from '@/api/client'
import { onMainGateway, slashedBase } from '@/api/environments'
import { replyReader } from '@/api/reply'
import { everyReplyRule } from '@/api/rules'

/** What the crew mini-apps and `train-qr-assistant` share. */
export { time as $time } from '@/common/utils/dates'
export { storage as $storage } from '@/common/utils/storage'

/** The request client. Its endpoint paths have no leading "/". */
export const crewClient = (settings: Partial<ClientSettings> = {}) =>
  createClient({
    base: slashedBase(onMainGateway),
    replyRule: everyReplyRule,
    failureText: '网络异常，请稍后重试！',
    timeout: 30_000,
    lines: { call: 'retquest config' },
    ...settings
  })

/** Reads replies of the attendance and leave services. Their `success` is 1, "1" or true. */
export const attendance = replyReader(({ success }) => Number(success) === 1)
