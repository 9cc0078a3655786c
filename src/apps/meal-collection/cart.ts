import { computed, reactive } from 'vue'
import { $getTrainInfo, $httpCache } from './app'
import type { BoardingRecord } from './boarding'
import { cartKeys, type Handout } from './handouts'
import type { MenuEntry } from './menu'

/** An item of the menu with the chosen quantity. */
export type CartEntry = MenuEntry & { shoppingNum: number }

type Run = Partial<BoardingRecord> | null | undefined

const sameRun = (one: Run, other: Run): boolean =>
  Boolean(one && other) && (['transportTrainNo', 'routingDate', 'routingNo'] as const).every(field => one![field] === other![field])

/** The quantities of a stored cart, by item number and up to the current stock. Empty if it was filled on another run. */
export function restored(kept: readonly CartEntry[] | undefined, filledFor: Run, now: Run, menu: readonly MenuEntry[]): [number: string, quantity: number][] {
  if (!kept || !sameRun(filledFor, now)) return []
  const stock = new Map(menu.map(({ number, qty }) => [number, qty]))
  return kept
    .map(({ number, shoppingNum }): [string, number] => [number, Math.min(shoppingNum, stock.get(number) ?? 0)])
    .filter(([, quantity]) => quantity > 0)
}

/** The menu stores its cart under this key for the confirmation page. */
const HANDED_OVER = 'shoppingCartData'
export const handedOver = (): CartEntry[] => $httpCache.get<CartEntry[]>(HANDED_OVER, [])

/** Deletes the stored cart after an order. */
export function forgetCart(handout: Handout): void {
  Object.values(cartKeys(handout)).forEach($httpCache.remove)
}

export type Cart = ReturnType<typeof useCart>

/** The cart of a menu. It is stored on the device until the user or the run changes. */
export function useCart(handout: Handout, menu: () => readonly MenuEntry[]) {
  const keys = cartKeys(handout)
  /** By number, in the order in which they were chosen. */
  const quantities = reactive(new Map<string, number>())

  const entries = computed(() => {
    const goods = new Map(menu().map(entry => [entry.number, entry]))
    return [...quantities].filter(([number]) => goods.has(number)).map(([number, shoppingNum]): CartEntry => ({ ...goods.get(number)!, shoppingNum }))
  })
  const wanted = computed(() => entries.value.filter(({ shoppingNum }) => shoppingNum > 0))

  function keep(): void {
    $httpCache.put(keys.cart, wanted.value)
    // The boarding ends at midnight, but the next one may be of the same run.
    const run = $getTrainInfo()
    if (run) $httpCache.put(keys.board, run)
  }

  return {
    quantities,
    /** Includes items with the quantity 0, until `sweep` removes them. */
    entries,
    /** The sum of all quantities, without the rounding errors of fractions. */
    total: computed(() => Number([...quantities.values()].reduce((sum, quantity) => sum + quantity, 0).toFixed(6))),
    set(number: string, quantity: number): void {
      quantities.set(number, quantity)
      keep()
    },
    remove(number: string): void {
      quantities.delete(number)
      keep()
    },
    /** Removes the items with the quantity 0. */
    sweep(): void {
      for (const [number, quantity] of quantities) if (!quantity) quantities.delete(number)
      keep()
    },
    clear(): void {
      quantities.clear()
      keep()
    },
    /** Whether the stored cart is gone, because it has been ordered. */
    isSpent: () => $httpCache.get(keys.cart) === undefined,
    /** Restores the stored cart once the menu is loaded. */
    restore(): void {
      const kept = restored($httpCache.get(keys.cart), $httpCache.get(keys.board), $getTrainInfo(), menu())
      quantities.clear()
      for (const [number, quantity] of kept) quantities.set(number, quantity)
      keep()
    },
    handOver: (): void => $httpCache.put(HANDED_OVER, wanted.value)
  }
}
