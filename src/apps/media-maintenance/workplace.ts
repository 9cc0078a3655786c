import { hasNoAnswer } from '@/api/failure'
import { dataOf } from '@/api/reply'
import { storage } from '@/common/utils/storage'
import { $http } from './app'
import type { Workplace } from './endpoints'
import type { Person } from './organisation'

/** Where the user works and who holds the positions there. Stored on the device until another login, for the defaults of forms. */
type Place = Omit<Workplace, 'userId' | 'defaultPositionList'>
const placeKeys = ['deptName', 'deptId', 'company', 'companyId', 'thirdDept'] as const satisfies (keyof Place)[]

/** The positions that forms need, each with the key of its holder's name. The service's position texts contain these words. */
const positions = { 经营部经理: 'jybjlPosition', 工程部经理: 'gcbjlPosition', 工程部专职: 'gcbzzPosition', 客服部经理: 'kfbjlPosition' }
type Position = keyof typeof positions
const idKey = (position: Position) => `${positions[position]}Id`

export const keptWorkplace = (): Partial<Place> =>
  Object.fromEntries(placeKeys.map(key => [key, storage.getStorageDataSync(key)]))

export function keptHolder(position: Position): Person | undefined {
  const id = storage.getStorageDataSync<Person['id']>(idKey(position))
  return id ? { id, name: storage.getStorageDataSync<string>(positions[position]) ?? '' } : undefined
}

/** Stores the workplace. Positions missing in the answer keep their stored holders. */
export function keepWorkplace({ defaultPositionList, ...place }: Workplace): void {
  for (const key of placeKeys) storage.setStorageDataSync(key, place[key])
  for (const { position, userId, userName } of defaultPositionList ?? []) {
    const held = (Object.keys(positions) as Position[]).find(name => position?.includes(name))
    if (!held) continue
    storage.setStorageDataSync(positions[held], userName)
    storage.setStorageDataSync(idKey(held), userId)
  }
}

/**
 * Loads the workplace if it isn't stored yet: on a weak network, the user may open a report before the home page has loaded
 * it. Rejects only if no answer came. After a refusal, the user fills in everything.
 */
export async function ensureWorkplace(): Promise<void> {
  if (keptWorkplace().deptId !== undefined) return
  try {
    const workplace = await dataOf($http.selectLoginUserInfo())
    if (workplace) keepWorkplace(workplace)
  } catch (error) {
    if (hasNoAnswer(error)) throw error
  }
}
