import { computed, reactive } from 'vue'
import type { UserInfo } from '@/utils/user'
import { $getTrainInfo, $getUserInfo, $httpCache } from './app'
import type { BoardingRecord } from './boarding'
import type { Handout } from './handouts'
import type { MenuEntry } from './menu'

/** Goods with how many of them are wanted. */
export type CartEntry = MenuEntry & { shoppingNum: number }

/** Whose cart it is, and for which run. */
export interface CartOwner {
  board: Partial<BoardingRecord> | null | undefined
  user: UserInfo | null | undefined
}

const sameRun = (one: CartOwner['board'], other: CartOwner['board']): boolean =>
  Boolean(one && other) && (['transportTrainNo', 'routingDate', 'routingNo'] as const).every(field => one![field] === other![field])

/** A user of whom nothing is known, as after an expired call, is no other one. */
const sameUser = (one: CartOwner['user'], other: CartOwner['user']): boolean =>
  !one?.userId || !other?.userId || one.userId === other.userId

/** What is still wanted of a kept cart: the quantities by number, none above the stock of today. */
export function restored(kept: readonly CartEntry[] | undefined, owner: CartOwner, now: CartOwner, menu: readonly MenuEntry[]): [number: string, quantity: number][] {
  if (!kept || !sameRun(owner.board, now.board) || !sameUser(owner.user, now.user)) return []
  const stock = new Map(menu.map(({ number, qty }) => [number, qty]))
  return kept
    .map(({ number, shoppingNum }): [string, number] => [number, Math.min(shoppingNum, stock.get(number) ?? 0)])
    .filter(([, quantity]) => quantity > 0)
}

const keysOf = ({ keptAs }: Handout) => ({ cart: `${keptAs}ShoppingCart`, board: `${keptAs}TrainInfo`, user: `${keptAs}UserInfo` })

/** Where a menu leaves its cart for the confirmation that it opens. */
const HANDED_OVER = 'shoppingCartData'
export const handedOver = (): CartEntry[] => $httpCache.get<CartEntry[]>(HANDED_OVER, [])

/** After an order: the menu starts anew. */
export function forgetCart(handout: Handout): void {
  const keys = keysOf(handout)
  $httpCache.remove(keys.cart)
  $httpCache.remove(keys.board)
}

export type Cart = ReturnType<typeof useCart>

/** The cart of a menu. It outlives the menu and the mini-app, as long as user and run are the same. */
export function useCart(handout: Handout, menu: () => readonly MenuEntry[]) {
  const keys = keysOf(handout)
  /** By number, in the order in which they were chosen. */
  const quantities = reactive(new Map<string, number>())

  const entries = computed(() => {
    const goods = new Map(menu().map(entry => [entry.number, entry]))
    return [...quantities].filter(([number]) => goods.has(number)).map(([number, shoppingNum]): CartEntry => ({ ...goods.get(number)!, shoppingNum }))
  })
  const wanted = computed(() => entries.value.filter(({ shoppingNum }) => shoppingNum > 0))

  function keep(): void {
    $httpCache.put(keys.cart, wanted.value)
    $httpCache.put(keys.board, $getTrainInfo() ?? undefined)
    const user = $getUserInfo()
    if (user?.userId) $httpCache.put(keys.user, user)
  }

  return {
    quantities,
    /** With those of which none is wanted any more, until they are swept out. */
    entries,
    /** Of all quantities; parts add up to a plain number. */
    total: computed(() => Number([...quantities.values()].reduce((sum, quantity) => sum + quantity, 0).toFixed(6))),
    set(number: string, quantity: number): void {
      quantities.set(number, quantity)
      keep()
    },
    remove(number: string): void {
      quantities.delete(number)
      keep()
    },
    /** Takes out those of which none is wanted. */
    sweep(): void {
      for (const [number, quantity] of quantities) if (!quantity) quantities.delete(number)
      keep()
    },
    clear(): void {
      quantities.clear()
      keep()
    },
    /** An order has been made of it meanwhile. */
    isSpent: () => $httpCache.get(keys.cart) === undefined,
    /** Fits it to a menu that has arrived. */
    restore(): void {
      const owner = { board: $httpCache.get<BoardingRecord>(keys.board), user: $httpCache.get<UserInfo>(keys.user) }
      const kept = restored($httpCache.get(keys.cart), owner, { board: $getTrainInfo(), user: $getUserInfo() }, menu())
      quantities.clear()
      for (const [number, quantity] of kept) quantities.set(number, quantity)
      keep()
    },
    handOver: (): void => $httpCache.put(HANDED_OVER, wanted.value)
  }
}
