/*
 * Checks the total of a pay period's bonuses, including how duplicate, undated and empty records
 * count.
 */
import { expect, test } from 'vitest'
import { bonusOf } from './bonus'

const on = (startDate: string | null, moneryTotal?: number | string | null) => ({ startDate, moneryTotal })

// A total of zero is "0" without decimals, even from "0.00". For a repeated day the first record
// counts, so 5 and 7 give "5.00".
test.each([
  ['nothing', [], '0'],
  ['amounts as numbers and texts', [on('2026-12-26 00:00:00', 0.1), on('2027-01-01 00:00:00', '1234.2')], '1234.30'],
  ['a second record for a day', [on('2026-12-26 00:00:00', 5), on('2026-12-26 12:00:00', 7)], '5.00'],
  ['a record without a day', [on(null, 5), on('2026-12-26 00:00:00', 7)], '7.00'],
  ['a day without an amount', [on('2026-12-26 00:00:00', null), on('2026-12-27 00:00:00', '0.00')], '0']
])('the sum of %s', (_, records, all) => {
  expect(bonusOf(records).all).toBe(all)
})
