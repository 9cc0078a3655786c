import { warehouseAddresses } from '@/api/settings'
import { log } from '@/platform/log'
import { deviceStore } from '@/platform/store'

/**
 * The device warehouse's environment. A saved name holds from the next `init` on, so that the base address
 * never changes under the feet of a running screen.
 */
const DEFAULT = 'product'
let head = warehouseAddresses[DEFAULT]!

export const warehouseBase = (): string => head

export const env = {
  /** The name in force: production for an absent or unknown one. */
  get(): string {
    const name = deviceStore.get('ENV') ?? ''
    return Object.keys(warehouseAddresses).includes(name) ? name : DEFAULT
  },
  init(): void {
    head = warehouseAddresses[env.get()]!
    log.write('init===', head)
  },
  /** Keeps any name as it is. */
  save: (name: string): void => deviceStore.set('ENV', name)
}
