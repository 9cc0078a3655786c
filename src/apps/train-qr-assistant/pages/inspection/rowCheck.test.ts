import { expect, test } from 'vitest'
import type { FoundCode } from '../../endpoints'
import { allOutcomes, changesNothing, hasScans, newCheck, withOutcome } from './rowCheck'

const scan = (qrCode: string): FoundCode => ({ qrCode, bottomNo: 'CRH2A-2088', coachNo: '02', seatRow: 3, fsName: '1号扶手', damageType: '0' })
const check = (count: number, ...outcomes: (Record<string, never> | FoundCode)[]) => outcomes.reduce(withOutcome, newCheck(count))

test.each([
  ['the first of three codes', check(3, scan('A')), 2, ['A', undefined, undefined]],
  ['scan, skip, scan', check(3, scan('A'), {}, scan('C')), 3, ['A', undefined, 'C']],
  ['the last code marked as soiled after its row was refused', check(2, scan('A'), scan('B'), {}), 2, ['A', undefined]],
  ['the last code scanned again', check(2, {}, scan('A'), scan('B')), 2, [undefined, 'B']],
  ['a row of one code', check(1, scan('A')), 1, ['A']]
])('%s', (_, now, position, codes) => {
  expect(now.position).toBe(position)
  expect(allOutcomes(now).map(outcome => 'qrCode' in outcome ? outcome.qrCode : undefined)).toEqual(codes)
})

test('a row without scans has nothing to store', () => {
  expect([check(2, {}, {}), check(2), check(2, {}, scan('A'))].map(hasScans)).toEqual([false, false, true])
})

test('choosing the same status again changes nothing, unless it was refused', () => {
  expect(changesNothing(newCheck(2), '0')).toBe(true)
  expect(changesNothing({ ...newCheck(2), status: '2', refused: true }, '2')).toBe(false)
})
