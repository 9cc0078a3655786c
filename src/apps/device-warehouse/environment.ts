import { warehouseAddresses } from '@/api/settings'
import { log } from '@/platform/log'
import { deviceStore } from '@/platform/store'

/**
 * The device warehouse's environment. A saved name takes effect with the next `init`, so that the base address
 * never changes while a screen is open.
 */
const DEFAULT = 'product'
let baseAddress = warehouseAddresses[DEFAULT]!

export const warehouseBase = (): string => baseAddress

export const env = {
  /** The name of the environment. If it is missing or unknown, production. */
  get(): string {
    const name = deviceStore.get('ENV') ?? ''
    return Object.keys(warehouseAddresses).includes(name) ? name : DEFAULT
  },
  init(): void {
    baseAddress = warehouseAddresses[env.get()]!
    log.write('init===', baseAddress)
  },
  /** Stores any name without checking it. */
  save: (name: string): void => deviceStore.set('ENV', name)
}
