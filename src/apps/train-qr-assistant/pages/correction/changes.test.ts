import { expect, test } from 'vitest'
import type { SeatTemplate, StoredSeats } from '../../endpoints'
import { deleteRow, layRows, newestOf } from './changes'

const template = (seatLayoutTemplateId: number): SeatTemplate =>
  ({ seatLayoutTemplateId, seatType: '二等座', leftFsUseType: 9, rightFsUseType: 4, leftSeatLayout: ['A'], rightSeatLayout: ['F'] })
const stored = (rowNo: number): StoredSeats => ({ rowNo, seatType: '一等座', seatLayout: `row ${rowNo}`, fsLayout: '3,3', seatLocations: [] })
// Row 3 is missing, so that places and numbers differ.
const rows = [stored(1), stored(2), stored(4)]
const coach = (coachNo: string) => ({ bottomNo: 'CRH2A-2088', coachNo })

test('rows take over what is stored under their own number', () => {
  expect(layRows(coach('01'), template(7), 2, 4, rows).map(({ rowNo, seatLayout, seatType }) => [rowNo, seatLayout, seatType]))
    .toEqual([[4, 'row 4', '一等座'], [3, '', ''], [2, 'row 2', '一等座']])
  expect(layRows(coach('01'), template(7), 5, 3, rows)).toEqual([])
})

test('what waits to be sent is displaced only by a newer change to the same row of the same coach', () => {
  const waiting = layRows(coach('01'), template(7), 1, 3, rows)
  const read = (changes: ReturnType<typeof newestOf>) => changes.map(({ coachNo, rowNo, seatLayoutTemplateId }) => `${coachNo} ${rowNo} ${seatLayoutTemplateId}`)
  expect(read(newestOf([...layRows(coach('01'), template(8), 2, 4, rows), ...waiting]))).toEqual(['01 4 8', '01 3 8', '01 2 8', '01 1 7'])
  expect(read(newestOf([...layRows(coach('02'), template(8), 3, 3, rows), ...waiting]))).toEqual(['02 3 8', '01 3 7', '01 2 7', '01 1 7'])
  expect(read(newestOf([deleteRow(coach('01'), rows[1]!), ...waiting]))).toEqual(['01 2 -10000', '01 3 7', '01 1 7'])
})
