import { createClient, type ClientSettings } from '../api/client'
import { onMainGateway, unquotingBase } from '../api/environments'
import { depotRule } from '../api/rules'

/** The shared names of the mini-apps that grew from the depot's. */
export { confirm as $confirm, toast as $toast } from '../common/utils/messages'
export { depotCache as $httpCache } from '../common/utils/storage'
export { depotStore as $store } from '../utils/stores'
/** Screens hand it to `$checkPermission`. */
export const $debug = false

export const depotClient = (settings: Partial<ClientSettings> = {}) =>
  createClient({
    base: unquotingBase(onMainGateway),
    replyRule: depotRule,
    ...settings
  })
