/*
 * Checks decimal sums, products and rounding, including half-typed input.
 */
import { expect, it, test } from 'vitest'
import { count, roundFixed } from './count'

it('adds and multiplies without rounding errors, also while a number is being typed', () => {
  expect([count.add(0.1, 0.2), count.add('1.10', 2.2), count.mul(3, 1.1), count.mul(0.123, 0.457)]).toEqual([0.3, 3.3, 3.3, 0.056211])
  expect(count.add(count.add(5, null), '')).toBe(5)
  // A lone point or minus sign counts as 0, but "5." is already 5.
  expect(['.', '5.', '.5', '-', '-.'].map(typed => count.mul(typed, 2))).toEqual([0, 10, 1, 0, 0])
})

// 1.005 has no exact binary form; rounding its decimal text gives 1.01.
test.each([[12.3, 2, '12.30'], [1.005, 2, '1.01'], ['-2.5', 0, '-3'], [0, 2, '0.00'], ['.', 2, '']])('%s to %i decimals: %s', (value, decimals, text) => {
  expect(roundFixed(value, decimals)).toBe(text)
})
