/*
 * Plays an inspector's steps through a row and compares the whole outcome: the position, the
 * states shown and the scans to be stored. Each case starts from a text of stored states and
 * passes its steps to `handle` one by one.
 */
import { expect, test } from 'vitest'
import { shallowRef } from 'vue'
import type { FoundCode } from '../../endpoints'
import { codesOf, type SeatCode, type SeatRow } from '../../seatRows'
import { useRowCheck } from './rowCheck'

const place = { bottomNo: 'CRH2A-2088', coachNo: '02', seatRow: 3 }
/**
 * The arguments of one `handle` call: the normal state, and the scan to be stored for it.
 */
const scan = (qrCode: string): [string, FoundCode] => ['0', { ...place, qrCode, fsName: '1号扶手', damageType: '0' }]
/** The first two codes are on the left of the aisle. */
function rowOf(stored: string): SeatRow {
  // Each character is the state of one code. '012' puts A in state 0 and B in state 1 on the left,
  // and C in state 2 on the right.
  const codes = [...stored].map((damageType, index): SeatCode => ({ ...place, qrCode: 'ABCD'[index], damageType, fsName: `${index + 1}号扶手`, seatNo: '', index: index + 1 }))
  return { leftFsUseType: 3, rightFsUseType: 3, leftQrCodeInfo: codes.slice(0, 2), rightQrCodeInfo: codes.slice(2) }
}

// In the fourth case both codes are handled, but the position stays at 2, so '2' overwrites the
// scan of B. In the fifth, B was scanned at the first armrest; reporting B as soiled at its own
// armrest removes that scan, while the first armrest still shows 0.
test.each<[string, string, [string, FoundCode?][], object]>([
  ['the first of four codes', '0120', [scan('A')], { position: 2, isComplete: false, hasScans: true, shown: '0 1 2 0', stored: 'A - - -' }],
  ['only reports and skips', '000', [['1'], ['-1'], ['2']], { position: 3, isComplete: true, hasScans: false, shown: '1 -1 2', stored: '- - -' }],
  ['scan, skip, scan', '012', [scan('A'), ['-1'], scan('C')], { position: 3, isComplete: true, hasScans: true, shown: '0 -1 0', stored: 'A - C' }],
  ['the last code lost after its row was refused', '00', [scan('A'), scan('B'), ['2']], { position: 2, isComplete: true, hasScans: true, shown: '0 2', stored: 'A -' }],
  ['a code soiled after it was scanned at another armrest', '000', [scan('B'), ['1'], scan('C')], { position: 3, isComplete: true, hasScans: true, shown: '0 1 0', stored: '- - C' }],
  ['a row of one code', '1', [scan('A')], { position: 1, isComplete: true, hasScans: true, shown: '0', stored: 'A' }]
])('%s', (_, codes, steps, expected) => {
  const row = shallowRef(rowOf(codes))
  const check = useRowCheck(() => row.value)
  for (const step of steps) check.handle(...step)
  const now = () => ({
    position: check.position,
    isComplete: check.isComplete,
    hasScans: check.hasScans,
    shown: codesOf(check.row!).map(({ damageType }) => damageType).join(' '),
    stored: check.results.map(result => ('qrCode' in result ? result.qrCode : '-')).join(' ')
  })
  expect(now()).toEqual(expected)
  // A reload brings a new row with the old states. The outcome must not change, because the steps
  // are kept by position and not in the row.
  row.value = rowOf(codes)
  expect(now()).toEqual(expected)
})
