import { createClient, type ClientSettings } from '@/api/client'
import { onMainGateway, slashedBase } from '@/api/environments'
import { replyReader } from '@/api/reply'
import { everyReplyRule } from '@/api/rules'

/** The shared names of the crew mini-apps and the train-set assistant. */
export { time as $time } from '@/common/utils/dates'
export { storage as $storage } from '@/common/utils/storage'

/** Its paths have no leading "/". */
export const crewClient = (settings: Partial<ClientSettings> = {}) =>
  createClient({
    base: slashedBase(onMainGateway),
    replyRule: everyReplyRule,
    failureText: '网络异常，请稍后重试！',
    timeout: 30_000,
    lines: { call: 'retquest config' },
    ...settings
  })

/** The services of attendance and leave tell a success by `success`: 1, "1" or true. */
export const attendance = replyReader(({ success }) => Number(success) === 1)
