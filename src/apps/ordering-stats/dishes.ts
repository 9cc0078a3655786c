import { colors, type Slice } from '@/components/charts'
import { shown } from '@/components/facts'
import type { Dish } from './figures'

/** Dishes as the rows of a ranking. The first ten have colours of their own. */
export const rankedDishes = (dishes: readonly Dish[]): Slice[] =>
  dishes.map(({ itemName, orderTimes }, place) => ({ name: `${place + 1}.${shown(itemName)}`, value: orderTimes, color: colors[place] }))

/** Long names by their first eight letters. */
export const shortName = (name: Dish['itemName']): Dish['itemName'] => (name && name.length > 8 ? `${name.slice(0, 8)}...` : name)
