import { createClient, type ClientSettings } from '@/api/client'
import { exactBase, onMainGateway } from '@/api/environments'
import { replyReader } from '@/api/reply'
import { successCodeRule } from '@/api/rules'
import { grantsAny, keptPermissions, permissionCheck } from '@/utils/permissions'

/** What the supervision mini-apps share. */
export { time as $time } from '@/common/utils/dates'
export { storage as $storage } from '@/common/utils/storage'
/** Whether the user has one of the permissions. Reactive. */
export const checkPermi = (keys: string[]): boolean => grantsAny(keptPermissions(), keys)

/** Creates the permission check for the page table. `load` has to load the user and keep their permissions. */
export const rightsOf = (load: () => Promise<unknown>) => permissionCheck({
  fetch: async () => {
    await load()
    return keptPermissions() ?? []
  },
  kept: keptPermissions
})

export const supervisionClient = (settings: Partial<ClientSettings> = {}) =>
  createClient({
    base: exactBase(onMainGateway),
    replyRule: successCodeRule,
    ...settings
  })

/** Reads replies. Some services mark a success with `code`, and with any status; the client has already refused everything else. */
export const { dataOf } = replyReader(({ code, returnCode }) => String(returnCode || code) === '200', { anyStatus: true })
