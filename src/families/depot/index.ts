import { createClient, type ClientSettings } from '@/api/client'
import { onMainGateway, unquotingBase } from '@/api/environments'
import { depotRule } from '@/api/rules'
import { keepLaunch, readLaunch, type KeepSettings, type Launch, type LaunchArguments } from '@/frame/launch'
import { log } from '@/platform/log'

/** What the depot mini-apps share, and those that use the depot client. */
export { confirm as $confirm, timedToast as $toast } from '@/common/utils/messages'
export { depotCache as $httpCache } from '@/common/utils/storage'
export { depotStore as $store } from './store'

export const depotClient = (settings: Partial<ClientSettings> = {}) =>
  createClient({
    base: unquotingBase(onMainGateway),
    replyRule: depotRule,
    ...settings
  })

interface DepotLaunchSettings extends KeepSettings {
  /** Reads the launch text, if it needs more than parsing. */
  read?: (text: string | undefined) => LaunchArguments
  then?: () => Promise<void>
}

/** A launch function that only logs a failure, so that the mini-app opens anyway. */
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
