import { storage } from '@/common/utils/storage'
import { maskInLog } from '@/platform/log'
import { secretStore } from '@/platform/secrets'
import { warehouseStore } from './store'
import type { Warehouse } from './endpoints'

/* The warehouse's own login, for use without an account from the staff app. */

/** Where the last warehouse is stored, and its login among the phone's secrets. */
const LAST = 'storage_key'
const LOGIN = 'password'

export const lastWarehouse = (): Warehouse | undefined => storage.getStorageDataSync<Warehouse>(LAST)

export const rememberedLogin = (): Promise<string | null> => secretStore.get(LOGIN)

export function signIn({ id, code, name }: Warehouse, token: string): void {
  maskInLog(token)
  Object.assign(warehouseStore, { data: { id, code, name, token }, hasLogin: true, hasOwnLogin: true })
}

export async function remember(warehouse: Warehouse, token: string): Promise<void> {
  storage.setStorageDataSync(LAST, warehouse)
  await secretStore.set(LOGIN, token)
}

export async function signOut(): Promise<void> {
  Object.assign(warehouseStore, { data: {}, hasLogin: false, hasOwnLogin: false })
  await secretStore.remove(LOGIN)
}

/** Puts the last warehouse first, even if the service no longer has it. */
export function lastFirst(warehouses: readonly Warehouse[], last?: Warehouse): Warehouse[] {
  if (!last) return [...warehouses]
  const known = warehouses.findIndex(({ name }) => name === last.name)
  return [last, ...warehouses.filter((_, place) => place !== known)]
}
