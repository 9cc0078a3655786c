/*
 * Checks which months the calendar offers and how attendance labels and days map to a row's
 * fields.
 */
import { expect, test } from 'vitest'
import { codeOf, isViewable, summaryOf } from './attendance'

// The limit is 12 × 30 = 360 days: 1 January 2026 is about 353 days back, 1 December 2025 about
// 384.
test.each([
  [2026, 1, true],
  [2025, 12, false],
  [2026, 12, true],
  [2027, 1, false]
])('on 20 December 2026, %i-%i can be viewed: %s', (year, month, viewable) => {
  expect(isViewable({ year, month }, new Date(2026, 11, 20, 12).getTime())).toBe(viewable)
})

test('each label shows its own field, and labels without one stay empty', () => {
  const row = { cqt: 21, typexl_y: 2, typexl_shang: 1, typexl_ci: 9, time_26: '带班' }
  expect(summaryOf(['出勤天', '孕', '艺', '伤', '夜班津贴', '26'], row))
    .toEqual([['出勤天', 21], ['孕', 2], ['艺', 2], ['伤', 1], ['夜班津贴', undefined], ['26', undefined]])
  expect(codeOf(row, '2026-11-26')).toBe('带班')
})
