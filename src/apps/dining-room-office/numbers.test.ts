/*
 * Checks which inputs count as a price or a discount, and how prices are normalised.
 */
import { expect, it } from 'vitest'
import { isWithin, priceText } from './numbers'

// 999999.01 fails the range check. 12.345 passes it but fails the pattern, while 12.300 has
// already lost its zeros there.
it.each([
  ['12.30', '12.3'], ['12.300', '12.3'], ['0.00', '0'], ['008', '8'], [5.5, '5.5'], [0, '0'], ['999999', '999999'],
  ['12.345', undefined], ['999999.01', undefined], [1_000_000, undefined], ['-1', undefined], ['', undefined], [null, undefined], ['十元', undefined]
])('a price of %s is stored as %s', (typed, stored) => {
  expect(priceText(typed)).toBe(stored)
})

it.each([['0', true], [10, true], ['6.0', true], ['10.5', false], ['', false], [undefined, false], ['.', false]])('a discount of %s is valid: %s', (value, fine) => {
  expect(isWithin(value, 0, 10)).toBe(fine)
})
