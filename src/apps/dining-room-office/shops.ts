import { dataOf } from '@/api/reply'
import { isAskingToSignIn } from '@/api/rules'
import { notice, UserError } from '@/common/utils/messages'
import { useWholeList } from '@/composables/usePagedList'
import { $http, $httpCache } from './app'
import { chosenRoom, inRoom } from './diningRoom'
import type { Shop } from './records'

/** The stored shops of the dining room, which the shop list shows while it loads. */
export const keptShops = () => $httpCache.get<Shop[]>('shopList', [])

export async function loadShops(): Promise<Shop[]> {
  const query = inRoom()
  let shops: Shop[] = []
  try {
    return (shops = await dataOf($http.getMyShopList(query)) ?? [])
  } finally {
    // Don't store the answer if the user has changed the room in the meantime.
    if (query.diningRoomId === chosenRoom()?.id) $httpCache.put('shopList', shops)
  }
}

/** The shops to choose from. The error text mentions the shops, because the page also loads other records. */
export const useShops = () => useWholeList(async () => {
  try {
    return await loadShops()
  } catch (error) {
    if (!(error instanceof UserError) || isAskingToSignIn()) throw error
    throw new UserError(`未能获取到店铺列表: ${error.message}`)
  }
}, { clearOnFailure: true, tell: notice })
