/*
 * Checks how absences are coloured, shortened to a period and looked up by day, with emphasis on
 * missing fields, since the service may leave them out.
 */
import { expect, test } from 'vitest'
import { absencesOn, colourOf, periodOf, type Absence } from './absences'

const lin: Absence = { pname: '林安', pnumber: 'E07', billType: '年休假', leaveLength: 3, remark: '天', beginTime: '2024-05-01 08:00:00', endTime: '2024-05-03 17:30:00' }

test('the colour depends on the last digit of the staff number, if there is one', () => {
  // 'E07' ends in 7 and takes the colour at index 7, and 10 takes index 0. A last character that
  // isn't a digit gives NaN, which matches no colour.
  expect(['E07', 10, 'E0X', '', null].map(pnumber => colourOf({ pnumber }))).toEqual(['#FF812A', '#FE5D47', undefined, undefined, undefined])
})

test('a period is shown without years', () => {
  expect(periodOf(lin)).toBe('05/01 08:00:00～05/03 17:30:00')
  expect(periodOf({ ...lin, endTime: null })).toBe('05/01 08:00:00～--')
})

test('only the first record of a day counts', () => {
  const days = [{ date: '2024-05-01', hrBillVoList: [lin] }, { date: '2024-05-01', hrBillVoList: [] }, { date: '2024-05-02' }]
  expect([absencesOn('2024-05-01', days), absencesOn('2024-05-02', days), absencesOn('2024-05-03', days)]).toEqual([[lin], [], []])
})
