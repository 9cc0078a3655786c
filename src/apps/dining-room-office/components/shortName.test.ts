/*
 * Checks names exactly at the limit and one character above it, for both limits.
 */
import { expect, it } from 'vitest'
import { shortName } from './shortName'

it.each([
  ['云州主店', 4, '云州主店'],
  ['云州东站店', 4, '云州...'],
  ['云州东站主店', 6, '云州东站主店'],
  ['云州东站主题店', 6, '云州东站...']
])('%s in at most %i characters', (name, maxLength, shown) => {
  expect(shortName(name, maxLength)).toBe(shown)
})
