import { reactive } from 'vue'
import { createClient, type ClientSettings } from '@/api/client'
import { exactBase, onMainGateway } from '@/api/environments'
import { replyReader } from '@/api/reply'
import { successCodeRule } from '@/api/rules'
import { grantsAny, permissionCheck } from '@/utils/permissions'

/** The shared names of the two supervision mini-apps. */
export { time as $time } from '@/common/utils/dates'
export { storage as $storage } from '@/common/utils/storage'
/** The user's permission keys; none until the home page has fetched them. */
export const $store = reactive({ permissions: [] as string[] })
/** Whether the user holds one of the keys; follows the store. */
export const checkPermi = (keys: string[]): boolean => grantsAny($store.permissions, keys)

/** For the page table: who may open a page. `load` asks for the user, with whom the keys come. */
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

/** Behind this client, which has refused all else: some services tell a success by `code`, and with any status. */
export const { dataOf } = replyReader(({ code, returnCode }) => String(returnCode || code) === '200', { anyStatus: true })
