/*
 * Checks how a sent record is recognised in what a service returns: `hasAll` compares every field
 * that was sent, `isListed` skips those that either side leaves empty.
 */
import { expect, test } from 'vitest'
import { hasAll, isListed } from './stored'

const sent = { name: '姜茶 ', price: '12.5', remark: null }

// Without a price, `hasAll` compares "12.5" with an empty text and fails, while `isListed` goes by
// the name alone. With only an id, no sent field is known, so nothing matches.
test.each([
  ['the same values in other types', { id: 7, name: '姜茶', price: 12.5, remark: '' }, true, true],
  ['a number with more decimals', { name: '姜茶', price: '12.50' }, true, true],
  ['another value', { name: '姜茶', price: 13 }, false, false],
  ['a missing field', { name: '姜茶' }, false, true],
  ['none of the fields', { id: 7 }, false, false],
  ['a default for an empty field', { name: '姜茶', price: 12.5, remark: '无' }, false, true]
])('a record with %s', (_, row, stored, listed) => {
  expect(hasAll(row, sent)).toBe(stored)
  expect(isListed([{ name: '红茶' }, row], sent)).toBe(listed)
})

// Zeros are dropped only after a decimal point.
test('codes that differ only in their zeros are different', () => {
  expect(hasAll({ code: '100' }, { code: '10' })).toBe(false)
  expect(hasAll({ code: '0123' }, { code: '123' })).toBe(false)
  expect(hasAll({ price: '100.00' }, { price: 100 })).toBe(true)
})

test('a list that didn\'t arrive has no record', () => expect(isListed(undefined, sent)).toBe(false))
