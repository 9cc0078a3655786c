/*
 * Checks the conversion between dates, texts and lists of numbers, and the limiting of a choice to
 * a span. The first table sends a moment through `partsOf` and back through `textOf`; the second
 * looks at what `ranged` makes of the parts and of the day's range.
 */
import { expect, it } from 'vitest'
import { partsOf, ranged, textOf, type Precision } from './dateParts'

it.each<[Date | string, Precision, string]>([
  [new Date(2024, 4, 1, 8, 5, 9), 'second', '2024-05-01 08:05:09'],
  [new Date(2024, 4, 1, 8, 5, 9), 'month', '2024-05'],
  ['2024-05-01 08:05:09', 'minute', '2024-05-01 08:05'],
  ['2024-05', 'second', '2024-05-01 00:00:00']
])('%s with the precision %s is %s', (moment, precision, text) => {
  expect(textOf(partsOf(moment, precision))).toBe(text)
})

/**
 * Months count from 1 here, whereas `new Date(2024, 4, 1)` above is the first of May.
 */
const earliest = [2022, 6, 15, 7, 30, 0]
const latest = [2024, 2, 29, 23, 59, 59]

it.each([
  ['the month is shorter', [2023, 2, 31, 8, 0, 0], [2023, 2, 28, 8, 0, 0], [1, 28]],
  ['it is February of a leap year', [2024, 2, 31, 8, 0, 0], [2024, 2, 29, 8, 0, 0], [1, 29]],
  ['it is before the earliest date', [2022, 1, 1, 0, 0, 0], [2022, 6, 15, 7, 30, 0], [15, 30]],
  ['it is after the latest date', [2030, 12, 31, 8, 0, 0], [2024, 2, 29, 8, 0, 0], [1, 29]],
  ['only its year is that of the earliest date', [2022, 7, 1, 0, 0, 0], [2022, 7, 1, 0, 0, 0], [1, 31]]
])('a date is limited to its range if %s', (_, parts, within, [first, last]) => {
  const result = ranged(parts, earliest, latest)
  expect(result.parts).toEqual(within)
  // Index 2 is the day, whose range depends on the year and month already limited: 2030-12 becomes
  // 2024-02, so the day ends at 29.
  expect(result.ranges[2]).toEqual({ first, last })
})
