/*
 * Checks the grouping by month. The ids are array indexes, so 2, the bill without a time, must be
 * missing.
 */
import { expect, it } from 'vitest'
import type { Bill } from '../../records'
import { monthsOf } from './bills'

it('groups bills by month, in their original order', () => {
  const bills = ['2024-05-03', '2024-04-30', '', '2024-05-01'].map((createTime, id) => ({ id, createTime }) as Bill)
  expect(monthsOf(bills).map(({ month, bills }) => [month, bills.map(({ id }) => id)])).toEqual([['2024-05', [0, 3]], ['2024-04', [1]]])
})
