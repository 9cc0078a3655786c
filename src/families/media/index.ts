/*
 * Re-exports shared helpers under `$` names and creates API clients with common defaults.
 */
import { createClient, type ClientSettings } from '@/api/client'
import { exactBase, onMainGateway } from '@/api/environments'
import { status200Rule } from '@/api/rules'

/** What the mini-apps of the media services share. */
export { time as $time } from '@/common/utils/dates'
export { show as $show } from '@/common/utils/messages'
export { storage as $storage } from '@/common/utils/storage'

/**
 * `settings` is spread last, so each field given there replaces its default; `lines` is replaced
 * as a whole, not merged.
 */
export const mediaClient = (settings: Partial<ClientSettings> = {}) =>
  createClient({
    base: exactBase(onMainGateway),
    replyRule: status200Rule,
    deviceHeaders: true,
    lines: { header: 'header:', base: 'getBaseUrl' },
    ...settings
  })
