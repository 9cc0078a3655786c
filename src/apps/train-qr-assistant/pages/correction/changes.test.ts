/*
 * Tests how changes to seat rows are built from a template, and how a queue of unsent changes is
 * thinned out. The fixtures give each row its own `seatLayout` and each template its own id, so
 * the results show which stored row and which template a change came from.
 */
import { expect, test } from 'vitest'
import type { SeatTemplate, StoredSeats } from '../../endpoints'
import { changesFrom, deleteRow, newestOf } from './changes'

const template = (seatLayoutTemplateId: number): SeatTemplate =>
  ({ seatLayoutTemplateId, seatType: '二等座', leftFsUseType: 9, rightFsUseType: 4, leftSeatLayout: ['A'], rightSeatLayout: ['F'] })
const stored = (rowNo: number): StoredSeats => ({ rowNo, seatType: '一等座', seatLayout: `row ${rowNo}`, fsLayout: '3,3', seatLocations: [] })
// Row 3 is missing, so that indexes and row numbers differ.
const rows = [stored(1), stored(2), stored(4)]
const coach = (coachNo: string) => ({ bottomNo: 'CRH2A-2088', coachNo })

test('rows keep the fields that are stored under their row number', () => {
  // Row 3 has no stored record, so its fields become empty texts instead of those of a
  // neighbouring row.
  expect(changesFrom(coach('01'), template(7), 2, 4, rows).map(({ rowNo, seatLayout, seatType }) => [rowNo, seatLayout, seatType]))
    .toEqual([[4, 'row 4', '一等座'], [3, '', ''], [2, 'row 2', '一等座']])
  // A first row after the last one gives no changes, because the length 3 - 5 + 1 is raised to 0.
  expect(changesFrom(coach('01'), template(7), 5, 3, rows)).toEqual([])
})

test('an unsent change is replaced only by a newer one to the same row of the same coach', () => {
  const unsent = changesFrom(coach('01'), template(7), 1, 3, rows)
  const read = (changes: ReturnType<typeof newestOf>) => changes.map(({ coachNo, rowNo, seatLayoutTemplateId }) => `${coachNo} ${rowNo} ${seatLayoutTemplateId}`)
  // The newer changes stand in front, since the first one found for a row wins. Rows 3 and 2 are
  // in both lists and keep template 8; row 1 is only in the older list and keeps 7.
  expect(read(newestOf([...changesFrom(coach('01'), template(8), 2, 4, rows), ...unsent]))).toEqual(['01 4 8', '01 3 8', '01 2 8', '01 1 7'])
  expect(read(newestOf([...changesFrom(coach('02'), template(8), 3, 3, rows), ...unsent]))).toEqual(['02 3 8', '01 3 7', '01 2 7', '01 1 7'])
  // A deletion replaces the earlier change to row 2 like any other change, and takes its place at
  // the front.
  expect(read(newestOf([deleteRow(coach('01'), rows[1]!), ...unsent]))).toEqual(['01 2 -10000', '01 3 7', '01 1 7'])
})
