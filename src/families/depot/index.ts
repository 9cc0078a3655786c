import { createClient, type ClientSettings } from '@/api/client'
import { onMainGateway, unquotingBase } from '@/api/environments'
import { depotRule } from '@/api/rules'
import { keepLaunch, readLaunch, type KeepSettings, type Launch, type LaunchArguments } from '@/frame/launch'
import { log } from '@/platform/log'

/** The shared names of the mini-apps that grew from the depot's. */
export { confirm as $confirm, toast as $toast } from '@/common/utils/messages'
export { depotCache as $httpCache } from '@/common/utils/storage'
export { depotStore as $store } from './store'
/** Screens hand it to `$checkPermission`. */
export const $debug = false

export const depotClient = (settings: Partial<ClientSettings> = {}) =>
  createClient({
    base: unquotingBase(onMainGateway),
    replyRule: depotRule,
    ...settings
  })

interface DepotLaunchSettings extends KeepSettings {
  /** For launch texts that need more than parsing. */
  read?: (text: string | undefined) => LaunchArguments
  then?: () => Promise<void>
}

/** The launch of those whose users the user centre knows: it logs its own failures. */
export const depotLaunch = ({ read = readLaunch, then, ...settings }: DepotLaunchSettings = {}): Launch => async text => {
  log.write('App Launch====', text)
  try {
    const launched = read(text)
    log.write('put-token', launched.token)
    keepLaunch(launched, settings)
    await then?.()
  } catch (error) {
    log.write('App-lunch', error)
  }
}
