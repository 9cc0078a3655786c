import { fromJson } from '@/common/utils/json'
import { storage } from '@/common/utils/storage'
import { log, maskInLog } from '@/platform/log'
import { deviceStore } from '@/platform/store'
import { putAside, PUT_ASIDE } from '@/utils/keptForUser'

/** The launch text, which the staff app passes as JSON. Each mini-app reads the fields that it needs. */
export interface LaunchArguments {
  token?: string
  /** "product" or "test". The device warehouse has more. */
  environment?: string
  /** The lounge. The legacy lounge mini-app uses the second spelling. */
  vipRoomId?: string | number
  viproomId?: string | number
  /** The signed-in user, sometimes as JSON. */
  user?: unknown
  permissions?: unknown
  /** What opened the mini-app, such as "trainsupervision". */
  source?: string
  /** The address in the code that was scanned to open the mini-app. */
  sceneParams?: unknown
  /** The train master's boarding record, sometimes as JSON. */
  board?: unknown
}

export type Launch = (text: string | undefined) => void | Promise<void>

/** Throws if the text is missing or isn't a JSON record. */
export function readLaunch(text: string | undefined): LaunchArguments {
  const launched = fromJson<LaunchArguments | null>(text ?? '')
  if (typeof launched !== 'object' || launched === null) throw new TypeError('No launch record')
  maskInLog(launched.token)
  return launched
}

export interface KeepSettings {
  /** The fields to store on the device. Default: the token and the environment. */
  fields?: (keyof LaunchArguments)[]
  /** Keys of stored values that stay when another login arrives. */
  outlives?: string[]
  /** Keys of stored values that are restored only if the next login belongs to the same user. */
  keptForUser?: string[]
}

/**
 * Stores fields of the launch text on the device. If it contains another login, deletes all other stored values first,
 * because they may belong to another user.
 */
export function keepLaunch(launched: LaunchArguments, { fields = ['token', 'environment'], outlives = [], keptForUser }: KeepSettings = {}): void {
  if (!launched.token || storage.getStorageDataSync('token') !== launched.token) {
    // Don't check the token alone: it is deleted when a login expires.
    const isFirst = fields.every(field => storage.getStorageDataSync(field) === undefined)
    if (keptForUser && !isFirst) putAside(keptForUser)
    const kept = [...outlives, PUT_ASIDE].map(key => [key, storage.getStorageDataSync(key)] as const)
    deviceStore.clear()
    for (const [key, value] of kept) storage.setStorageDataSync(key, value)
  }
  for (const field of fields) storage.setStorageDataSync(field, launched[field])
}

export interface LaunchSettings extends KeepSettings {
  /** Runs when the fields have been stored. */
  then?: (launched: LaunchArguments) => unknown
}

/** The `launch` of most mini-apps: reads the launch text and stores its fields. */
export const launchKeeping = ({ then, ...settings }: LaunchSettings = {}): Launch => async text => {
  log.write('App Launch====', text)
  const launched = readLaunch(text)
  keepLaunch(launched, settings)
  await then?.(launched)
}
