/*
 * Checks the way from a raw reply to the tile text: [12] gives '12', 100 gives '99+', no number
 * gives a dash.
 */
import { expect, it } from 'vitest'
import { countText } from '@/components/Tiles.vue'
import { countOf } from './entries'

it.each<[unknown, string]>([
  [[12], '12'], [100, '99+'], ['7', '7'], [0, '0'],
  [[null], '–'], [{ total: 3 }, '–'], [[], '–'], [undefined, '–']
])('shows %j as %s', (data, text) => {
  expect(countText(countOf(data))).toBe(text)
})
