/*
 * Tests the period arithmetic and the choices in the wheels with a simulated clock, because the
 * last day with figures, the current month and the first year all follow from today's date. Tests
 * that depend on the date set it with `on` first. Those for adjacent periods don't need it, since
 * `adjacentPeriod` works from the given period alone.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { adjacentPeriod, canStep, choicesOf, latestPeriod, latestRows, wheelsOf, type Latest, type Period, type PeriodKind } from './period'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())
/**
 * The text has no time zone, so it is read as local time, and the local date is `day` wherever the
 * tests run.
 */
const on = (day: string) => vi.setSystemTime(new Date(`${day}T10:00:00`))

/** The initial selection of the wheels. */
function latestChoice(kind: PeriodKind, latest: Latest) {
  const choices = choicesOf(kind, latest)
  const rows = latestRows(choices)
  // Each index selects the entry of the wheel at the same position. For 2025-03-04 as the last
  // day, the indexes are 2, 2 and 3, which select 2025年, 3月 and 4日.
  return wheelsOf(choices, rows).map((list, wheel) => list[rows[wheel]!]!)
}

// In the last two cases the new month or year has no day with figures yet, so `choicesOf` leaves
// it out and the wheels end in the one before.
test.each([
  ['2025-03-05', 'yesterday', '2025-03-04'],
  ['2025-03-05', 'today', '2025-03-05'],
  ['2025-03-01', 'yesterday', '2025-02-28'],
  ['2025-01-01', 'yesterday', '2024-12-31']
] as const)('on %s, the last day with figures up to %s is %s', (now, latest, day) => {
  on(now)
  expect(latestPeriod('DAY', latest)).toEqual({ queryType: 'DAY', queryValue: day })
  expect(latestChoice('DAY', latest).at(-1)!.value).toBe(day)
  expect(canStep({ queryType: 'DAY', queryValue: day }, 1, latest)).toBe(false)
  expect(canStep({ queryType: 'DAY', queryValue: day }, -1, latest)).toBe(true)
})

test('the last month is the current one, even on its first day', () => {
  on('2025-06-01')
  expect(latestChoice('MONTH', 'yesterday').map(({ label }) => label)).toEqual(['2025年', '6月'])
  // The years start two before the current one: 2023 and 2024 are complete, and 2025 stops at
  // June.
  expect(choicesOf('MONTH', 'yesterday').map(({ rows }) => rows!.length)).toEqual([12, 12, 6])
})

test('weeks are counted from 31 December, and belong to the year in which they end', () => {
  on('2025-03-05')
  const [first, , third] = choicesOf('WEEK', 'yesterday')
  expect(first!.rows![0]).toEqual({ label: '12月31日-1月6日', value: '2022-12-31~2023-01-06' })
  // This week starts 104 weeks after 2022-12-31. It lies mostly in 2024, but its end on 3 January
  // puts it under 2025.
  expect(third!.rows![0]).toEqual({ label: '12月28日-1月3日', value: '2024-12-28~2025-01-03' })
  // The current week.
  expect(third!.rows!.at(-1)!.value).toBe('2025-03-01~2025-03-07')
  on('2025-12-30')
  // The week from 27 December has begun, but it ends in 2026, which is not among the three years,
  // so the one before it is the latest.
  expect(latestChoice('WEEK', 'yesterday').at(-1)!.value).toBe('2025-12-20~2025-12-26')
})

const day = (queryValue: string): Period => ({ queryType: 'DAY', queryValue })
const week = (queryValue: string): Period => ({ queryType: 'WEEK', queryValue })
const month = (queryValue: string): Period => ({ queryType: 'MONTH', queryValue })

test.each([
  [day('2024-02-29'), day('2024-03-01')],
  [day('2024-12-31'), day('2025-01-01')],
  [week('2022-12-31~2023-01-06'), week('2023-01-07~2023-01-13')],
  [week('2025-12-20~2025-12-26'), week('2025-12-27~2026-01-02')],
  [month('2024-12'), month('2025-01')]
])('the period after %j is %j, and the reverse', (before, after) => {
  expect(adjacentPeriod(before, 1)).toEqual(after)
  expect(adjacentPeriod(after, -1)).toEqual(before)
})

// With today in 2025, the first year is 2023, so there is no step back from its first day, week or
// month. The step forwards from a week depends on its last day: 2025-12-30 is not after today, but
// 2026-01-02 is.
test.each([
  ['the first day', day('2023-01-01'), [false, true]],
  ['the first week', week('2022-12-31~2023-01-06'), [false, true]],
  ['the first month', month('2023-01'), [false, true]],
  ['a week that ends today', week('2025-12-24~2025-12-30'), [true, true]],
  ['a week that has not ended', week('2025-12-27~2026-01-02'), [true, false]],
  ['this month', month('2025-12'), [true, false]]
])('%s can only step to periods with figures', (_, period, ways) => {
  on('2025-12-30')
  expect([canStep(period, -1, 'yesterday'), canStep(period, 1, 'yesterday')]).toEqual(ways)
})
