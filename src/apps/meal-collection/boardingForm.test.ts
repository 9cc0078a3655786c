/*
 * Tests the pure steps behind the boarding form: how it opens, what choosing a train set changes,
 * and how train numbers and scanned codes are read.
 */
import { expect, test } from 'vitest'
import type { BoardingRecord } from './boarding'
import { bottomNoIn, formFor, startsOf, withRoute } from './boardingForm'

/**
 * The id is a number here and the text "7" in one record below, because ids are compared as texts.
 */
const user = { userId: 7, userName: '高建军', dept: { parentName: '云州客运段', deptName: '高铁一队' } }
const record: BoardingRecord = { name: '孙丽娜', userId: 5, segment: '临江客运段', bottomNo: 'CRH380A-2641' }
/**
 * Only the date's format is checked, since `formFor` takes the current day.
 */
const fresh = { name: '高建军', segment: '云州客运段', team: '高铁一队', transportTrainDate: expect.stringMatching(/^\d{4}-\d\d-\d\d$/) }

test.each([
  ['nobody has boarded', user, null, fresh],
  ['the record is the user\'s', user, { ...record, userId: '7' }, { ...record, userId: '7' }],
  ['the record names no user', user, { ...record, userId: undefined }, { ...record, userId: undefined }],
  ['the record is a colleague\'s', user, record, fresh]
])('the form when %s', (_, user, record, form) => {
  expect(formFor(user, record)).toEqual(form)
})

// The route is spread last, so R07 replaces R01, while the foreman stays because the route names
// none.
test('a route fills the form, keeps the fields that it lacks, and clears the train', () => {
  const form = { ...record, foremanName: '薛丽华', routingNo: 'R01', transportTrainNo: 'G1025', transportTrainDate: '2024-05-01' }
  expect(withRoute(form, 'CRH2G-4107', { routingNo: 'R07' })).toEqual({
    ...record, bottomNo: 'CRH2G-4107', foremanName: '薛丽华', routingNo: 'R07', transportTrainNo: undefined, transportTrainDate: undefined
  })
})

// The later entry wins by its place in the list, without a comparison of dates. G1 keeps its first
// position, as a `Map` doesn't move a key that is set again.
test('a train that is listed twice starts on its last day', () => {
  const trainInfoList = [['G1', '2024-05-01'], ['G2', '2024-05-01'], ['G1', '2024-05-02']].map(([no, date]) => ({ transportTrainNo: no!, transportTrainDate: date! }))
  expect([...startsOf({ trainInfoList })]).toEqual([['G1', '2024-05-02'], ['G2', '2024-05-01']])
})

// Text from a second question mark on is ignored, which leaves A1 rather than B2. The value ends
// at its first equals sign and stays URI-encoded.
test.each([
  ['https://codes.example/s?CHN=orderfood&type=BAR&bottomNo=CRH380A-2641', 'CRH380A-2641'],
  ['https://codes.example/s?bottomNo=A%2F1=x&type=BAR', 'A%2F1'],
  ['https://codes.example/s?bottomNo=A1?bottomNo=B2', 'A1'],
  ['https://codes.example/s?qrCode=264103121&type=ARMRSET', undefined],
  ['CRH380A-2641', undefined]
])('%s contains the train set %s', (text, bottomNo) => {
  expect(bottomNoIn(text)).toBe(bottomNo)
})
