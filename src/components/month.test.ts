/*
 * Checks the calendar grid's leading blanks and last day, and the stepping between months across a
 * year's end.
 */
import { expect, test } from 'vitest'
import { cells, moved } from './month'

// October 2023 begins on a Sunday, hence no blanks; February has 29 days in 2024 and 28 in 2023.
test.each([
  [2023, 3, 3, 31],
  [2023, 10, 0, 31],
  [2024, 2, 4, 29],
  [2023, 2, 3, 28]
])('%i-%i begins behind %i blanks and has %i days', (year, month, blanks, days) => {
  const grid = cells({ year, month })
  expect(grid.filter(cell => cell === null)).toHaveLength(blanks)
  expect(grid.at(-1)).toBe(days)
})

test('months roll over the year', () => {
  expect(moved({ year: 2023, month: 1 }, -1)).toEqual({ year: 2022, month: 12 })
  expect(moved({ year: 2022, month: 12 }, 1)).toEqual({ year: 2023, month: 1 })
  expect(moved({ year: 2024, month: 2 }, -12)).toEqual({ year: 2023, month: 2 })
})
