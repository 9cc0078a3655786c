import { storage } from '@/common/utils/storage'
import { keepSecret } from '@/platform/log'
import { secretStore } from '@/platform/secrets'
import { warehouseStore } from './store'
import type { Warehouse } from './endpoints'

/* The warehouse's own login, for when the staff app has not brought one. */

/** The warehouse that signed in last is offered first; its login is a secret of the phone. */
const LAST = 'storage_key'
const LOGIN = 'password'

export const lastWarehouse = (): Warehouse | undefined => storage.getStorageDataSync<Warehouse>(LAST)

/** It belongs to the staff login with which it was made: another one has emptied the device, and nobody is let in. */
export async function rememberedLogin(): Promise<string | null> {
  if (lastWarehouse()) return secretStore.get(LOGIN)
  await secretStore.remove(LOGIN)
  return null
}

export function signIn({ id, code, name }: Warehouse, token: string): void {
  keepSecret(token)
  Object.assign(warehouseStore, { data: { id, code, name, token }, hasLogin: true, byItself: true })
}

export async function remember(warehouse: Warehouse, token: string): Promise<void> {
  storage.setStorageDataSync(LAST, warehouse)
  await secretStore.set(LOGIN, token)
}

export async function signOut(): Promise<void> {
  Object.assign(warehouseStore, { data: {}, hasLogin: false, byItself: false })
  await secretStore.remove(LOGIN)
}

/** The last warehouse first, even when the service no longer knows it; then the others as they come. */
export function inOrder(warehouses: readonly Warehouse[], last?: Warehouse): Warehouse[] {
  if (!last) return [...warehouses]
  const known = warehouses.findIndex(({ name }) => name === last.name)
  return [last, ...warehouses.filter((_, place) => place !== known)]
}
