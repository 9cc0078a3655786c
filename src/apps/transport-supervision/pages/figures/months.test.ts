/*
 * Checks how `monthsOf` merges two separate lists of counts.
 */
import { expect, it } from 'vitest'
import { monthsOf } from './months'

it('sorts the months, and fills in 0 where a count is missing', () => {
  const figures = (...entries: [string, number][]) => entries.map(([label, value]) => ({ label, value }))
  // Month 2 is in both lists and gets 5 and 1; 10 comes after 3 because the labels sort as
  // numbers.
  expect(monthsOf(figures(['2', 5], ['1', 3]), figures(['10', 1], ['3', 4], ['2', 1]))).toEqual({
    names: ['1', '2', '3', '10'],
    series: [{ name: '整改', values: [3, 5, 0, 0] }, { name: '新增', values: [0, 1, 4, 1] }]
  })
  expect(monthsOf([], []).names).toEqual([])
})
