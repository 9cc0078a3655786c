import { reactive } from 'vue'
import { createClient, type ClientSettings } from '@/api/client'
import { exactBase, onMainGateway } from '@/api/environments'
import { replyReader } from '@/api/reply'
import { successCodeRule } from '@/api/rules'
import { grantsAny, permissionCheck } from '@/utils/permissions'

/** What the supervision mini-apps share. */
export { time as $time } from '@/common/utils/dates'
export { storage as $storage } from '@/common/utils/storage'
/** The permission keys of the user. Empty until the home page has loaded them. */
export const $store = reactive({ permissions: [] as string[] })
/** Whether the user has one of the permissions. Reactive. */
export const checkPermi = (keys: string[]): boolean => grantsAny($store.permissions, keys)

/** Creates the permission check for the page table. `load` has to load the user and their permissions. */
export const rightsOf = (load: () => Promise<unknown>) => permissionCheck({
  fetch: async () => {
    await load()
    return $store.permissions
  },
  kept: () => ($store.permissions.length ? $store.permissions : null)
})

export const supervisionClient = (settings: Partial<ClientSettings> = {}) =>
  createClient({
    base: exactBase(onMainGateway),
    replyRule: successCodeRule,
    ...settings
  })

/** Reads replies. Some services mark a success with `code`, and with any status; the client has already refused everything else. */
export const { dataOf } = replyReader(({ code, returnCode }) => String(returnCode || code) === '200', { anyStatus: true })
