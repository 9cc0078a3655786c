import { colors, type Slice } from '@/components/charts'
import type { Dish } from './figures'

/** Dishes as the rows of a ranking. The first ten have colours of their own. */
export const rankedDishes = (dishes: readonly Dish[]): Slice[] =>
  dishes.map(({ itemName, orderTimes }, place) => ({ name: `${place + 1}.${itemName}`, value: orderTimes, color: colors[place] }))

/** Long names by their first eight letters. */
export const shortName = (name: string): string => (name.length > 8 ? `${name.slice(0, 8)}...` : name)
