/*
 * Checks that a cart's total counts missing or unreadable prices as 0 and rounds to two decimals,
 * so 1.005 becomes 1.01.
 */
import { expect, test } from 'vitest'
import { totalOf } from './newOrder'

test.each([
  [[[0.1, 3], ['12.35', 1]], 12.65],
  [[['45.00', 2], [null, 4], ['', 1], ['undefined', 1]], 90],
  [[[1.005, 1]], 1.01],
  [[], 0]
] as [[price: number | string | null, shoppingNum: number][], number][])('the total of %j is %d', (goods, total) => {
  expect(totalOf(goods.map(([price, shoppingNum]) => ({ price, shoppingNum })))).toBe(total)
})
