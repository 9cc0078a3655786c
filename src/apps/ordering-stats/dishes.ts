import { colors, type Slice } from '@/components/charts'
import { shown } from '@/components/facts'
import type { Dish } from './figures'

/** Converts dishes to the rows of a ranking. The first ten have their own colours. */
export const rankedDishes = (dishes: readonly Dish[]): Slice[] =>
  dishes.map(({ itemName, orderTimes }, index) => ({ name: `${index + 1}.${shown(itemName)}`, value: orderTimes, color: colors[index] }))

/** Shortens names with more than eight characters. */
export const shortName = (name: Dish['itemName']): Dish['itemName'] => (name && name.length > 8 ? `${name.slice(0, 8)}...` : name)
