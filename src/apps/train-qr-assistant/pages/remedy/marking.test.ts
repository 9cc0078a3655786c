/*
 * Follows four codes through the whole cycle of marking: marked, numbered, back to marked, and
 * unmarked. The steps build on each other, since the functions change the same code objects that
 * the rows hold.
 */
import { expect, test } from 'vitest'
import type { SeatRow } from '../../seatRows'
import { dropNumbers, markedPlaces, numberMarks, showBareArmrests, toggle, type MarkedCode } from './marking'

const code = (seatRow: number, index: number, damageType: string | null): MarkedCode =>
  ({ seatRow, index, damageType, fsName: `${index}号扶手`, seatNo: '', bottomNo: '', coachNo: '02' })
const row = (left: MarkedCode[], right: MarkedCode[]): SeatRow => ({ leftFsUseType: 1, rightFsUseType: 1, leftQrCodeInfo: left, rightQrCodeInfo: right })

test('marks are numbered row by row, the left group first, and removing them restores the old states', () => {
  const [soiled, bare, normal, lost] = [code(1, 2, '1'), code(2, 1, null), code(2, 2, '0'), code(2, 3, '2')]
  const rows = [row([], [soiled]), row([bare], [normal, lost])]
  rows.forEach(showBareArmrests)
  // Reads the number while a code has one, otherwise its state.
  const states = () => [soiled, bare, normal, lost].map(({ damageType, _index }) => _index ?? damageType)

  // Marked in a mixed order, to show that the numbers follow the place in the rows and not the
  // order of the taps. The normal code is toggled twice and so ends unmarked.
  for (const each of [lost, bare, soiled, normal, normal]) toggle(each)
  expect(markedPlaces(rows)).toEqual([{ fsName: '2号扶手', seatRow: 1 }, { fsName: '1号扶手', seatRow: 2 }, { fsName: '3号扶手', seatRow: 2 }])
  numberMarks(rows)
  expect(states()).toEqual([1, 2, '0', 3])
  expect(markedPlaces(rows)).toEqual([])
  // A numbered code ignores the toggle, so its number and its old state survive.
  toggle(soiled)
  expect(states()).toEqual([1, 2, '0', 3])

  dropNumbers(rows)
  expect(states()).toEqual(['-1', '-1', '0', '-1'])
  // The old states outlast the numbering. The bare armrest returns to '-3' and not to null,
  // because it got that state before it was marked.
  for (const each of [soiled, bare, lost]) toggle(each)
  expect(states()).toEqual(['1', '-3', '0', '2'])
})
