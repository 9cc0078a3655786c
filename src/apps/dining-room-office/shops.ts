import { dataOf } from '@/api/reply'
import { isAskingToSignIn } from '@/api/rules'
import { notice, UserError } from '@/common/utils/messages'
import { useWholeList } from '@/composables/usePagedList'
import { $http, $httpCache } from './app'
import { chosenRoom, inRoom } from './diningRoom'
import type { Shop } from './records'

/** The room's shops as they came last: the shop list shows them while it loads. */
export const keptShops = () => $httpCache.get<Shop[]>('shopList', [])

export async function loadShops(): Promise<Shop[]> {
  const asked = inRoom()
  let shops: Shop[] = []
  try {
    return (shops = await dataOf($http.getMyShopList(asked)) ?? [])
  } finally {
    // They may arrive when the user is in another room.
    if (asked.diningRoomId === chosenRoom()?.id) $httpCache.put('shopList', shops)
  }
}

/** The shops to choose from, where their failure has to be told apart from that of the page's own records. */
export const useShops = () => useWholeList(async () => {
  try {
    return await loadShops()
  } catch (error) {
    if (!(error instanceof UserError) || isAskingToSignIn()) throw error
    throw new UserError(`未能获取到店铺列表: ${error.message}`)
  }
}, { clearOnFailure: true, tell: notice })
