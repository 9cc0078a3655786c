import { dataOf } from '@/api/reply'
import { storage } from '@/common/utils/storage'
import { $http } from './app'
import type { Workplace } from './endpoints'
import type { Id } from './orders'

/** Where the user works and who decides there, kept on the device as the defaults of forms. It goes with the login. */
const KEY = 'workplace'

/** Whoever holds a position; a position's text names it. */
const positions = ['经营部经理', '工程部经理', '工程部专职', '客服部经理'] as const
type Position = (typeof positions)[number]

export interface KeptWorkplace extends Partial<Omit<Workplace, 'defaultPositionList'>> {
  holders: Partial<Record<Position, { userId: Id; userName: string }>>
}

export const keptWorkplace = (): KeptWorkplace => storage.getStorageDataSync<KeptWorkplace>(KEY) ?? { holders: {} }

/** Positions that are not told this time keep their holders. */
export function keepWorkplace({ defaultPositionList, ...place }: Workplace): void {
  const holders = { ...keptWorkplace().holders }
  for (const { position, userId, userName } of defaultPositionList ?? []) {
    const held = positions.find(name => position?.includes(name))
    if (held) holders[held] = { userId, userName }
  }
  storage.setStorageDataSync(KEY, { ...place, holders } satisfies KeptWorkplace)
}

/**
 * On a weak network a report may be opened before the home page has learned where the user works.
 * Never rejects: without it, the user chooses all himself.
 */
export async function workplaceArrived(): Promise<void> {
  if (storage.getStorageDataSync(KEY)) return
  const workplace = await dataOf($http.selectLoginUserInfo()).catch(() => undefined)
  if (workplace) keepWorkplace(workplace)
}
