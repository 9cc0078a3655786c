/*
 * Checks the calendar cells of a month, its pay period and the arithmetic across years.
 */
import { expect, test } from 'vitest'
import { monthCells, addMonths, payPeriodCells } from './month'

// The empty cells equal the weekday of the 1st, counted from Sunday as 0: 1 March 2023 is a
// Wednesday, hence 3.
test.each([
  [2023, 3, 3, '2023-03-31'],
  [2023, 10, 0, '2023-10-31'],
  [2024, 2, 4, '2024-02-29'],
  [2023, 2, 3, '2023-02-28']
])('%i-%i starts after %i empty cells and ends on %s', (year, month, blanks, last) => {
  const cells = monthCells({ year, month })
  expect(cells.filter(cell => cell === null)).toHaveLength(blanks)
  expect(cells.at(-1)).toBe(last)
})

// A pay period is as long as the previous month: for March 2024, 26 to 29 February gives 4 days,
// plus 25 in March makes 29.
test.each([
  [2027, 1, '2026-12-26', 31],
  [2024, 3, '2024-02-26', 29],
  [2023, 3, '2023-02-26', 28]
])('the pay period of %i-%i starts on %s and has %i days', (year, month, first, days) => {
  const cells = payPeriodCells({ year, month })
  expect(cells[0]).toBe(first)
  expect(cells).toHaveLength(days)
  expect(new Set(cells).size).toBe(days)
})

test('adds months across the end of a year', () => {
  expect(addMonths({ year: 2023, month: 1 }, -1)).toEqual({ year: 2022, month: 12 })
  expect(addMonths({ year: 2022, month: 12 }, 1)).toEqual({ year: 2023, month: 1 })
  expect(addMonths({ year: 2024, month: 2 }, -12)).toEqual({ year: 2023, month: 2 })
})
