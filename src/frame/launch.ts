import { fromJson } from '@/common/utils/json'
import { storage } from '@/common/utils/storage'
import { keepSecret, log } from '@/platform/log'
import { deviceStore } from '@/platform/store'
import { putAside, WAITING } from '@/utils/keptForUser'

/** What the staff app hands over when it opens a mini-app: a JSON text. Each mini-app reads the fields it knows. */
export interface LaunchArguments {
  token?: string
  /** "product" or "test"; the device warehouse knows more. */
  environment?: string
  /** The lounge; the first lounge version spells it differently. */
  vipRoomId?: string | number
  viproomId?: string | number
  /** The signed-in user, at times as a JSON text. */
  user?: unknown
  permissions?: unknown
  /** Who opened the mini-app. */
  source?: string
  /** The address of the code that was scanned to open the mini-app. */
  sceneParams?: unknown
  /** The train master's boarding record, at times as a JSON text. */
  board?: unknown
}

export type Launch = (text: string | undefined) => void | Promise<void>

/** Throws for a text that is missing or no record. */
export function readLaunch(text: string | undefined): LaunchArguments {
  const launched = fromJson<LaunchArguments | null>(text ?? '')
  if (typeof launched !== 'object' || launched === null) throw new TypeError('No launch record')
  keepSecret(launched.token)
  return launched
}

export interface KeepSettings {
  /** What is kept on the device; the token and the environment, unless named. */
  fields?: (keyof LaunchArguments)[]
  /** The keys of what stays on the device when another login comes. */
  outlives?: string[]
  /** The keys of what the same user finds again after another login. */
  keptForUser?: string[]
}

/**
 * Keeps fields of the launch text on the device. All that screens have kept there goes when another login comes, since
 * it may be another user's; a launch text that cannot be read leaves it.
 */
export function keepLaunch(launched: LaunchArguments, { fields = ['token', 'environment'], outlives = [], keptForUser }: KeepSettings = {}): void {
  if (!launched.token || storage.getStorageDataSync('token') !== launched.token) {
    // An expired login has taken its token along.
    const isFirst = fields.every(field => storage.getStorageDataSync(field) === undefined)
    if (keptForUser && !isFirst) putAside(keptForUser)
    const staying = [...outlives, WAITING].map(key => [key, storage.getStorageDataSync(key)] as const)
    deviceStore.clear()
    for (const [key, value] of staying) storage.setStorageDataSync(key, value)
  }
  for (const field of fields) storage.setStorageDataSync(field, launched[field])
}

export interface LaunchSettings extends KeepSettings {
  /** Goes on with what needs them. */
  then?: (launched: LaunchArguments) => unknown
}

/** Most mini-apps' launch. */
export const launchKeeping = ({ then, ...settings }: LaunchSettings = {}): Launch => async text => {
  log.write('App Launch====', text)
  const launched = readLaunch(text)
  keepLaunch(launched, settings)
  await then?.(launched)
}

/** For the controls that follow the page's language. */
export const useChinese = (): void => void (document.documentElement.lang = 'zh-Hans')
