import { storage } from '@/common/utils/storage'
import type { Workplace } from './endpoints'
import type { Id } from './orders'

/** Where the user works and who holds the positions there. Stored on the device until another login, for the defaults of forms. */
const KEY = 'workplace'

/** The positions that forms need. The service's position texts contain these words. */
const positions = ['经营部经理', '工程部经理', '工程部专职', '客服部经理'] as const

export interface KeptWorkplace extends Partial<Omit<Workplace, 'defaultPositionList'>> {
  holders: Partial<Record<(typeof positions)[number], { userId: Id; userName: string }>>
}

export const keptWorkplace = (): KeptWorkplace => storage.getStorageDataSync<KeptWorkplace>(KEY) ?? { holders: {} }

/** Stores the workplace. Positions missing in the answer keep their stored holders. */
export function keepWorkplace({ defaultPositionList, ...place }: Workplace): void {
  const holders = { ...keptWorkplace().holders }
  for (const { position, userId, userName } of defaultPositionList ?? []) {
    const held = positions.find(name => position?.includes(name))
    if (held) holders[held] = { userId, userName }
  }
  storage.setStorageDataSync(KEY, { ...place, holders } satisfies KeptWorkplace)
}
