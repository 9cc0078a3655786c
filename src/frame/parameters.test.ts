/*
 * Checks which page parameters the two conversions change and which they must leave alone.
 */
import { expect, it } from 'vitest'
import { asTexts, parsedRecords } from './parameters'

const encoded = encodeURIComponent('{"id":1}')

it('parses only the JSON of records and lists', () => {
  // `dataModel` starts with "%7B", not a brace, so it stays text. As a number, the 20-digit id
  // would lose digits.
  const parameters = { detail: '{"id":1}', list: '[1]', dataModel: encoded, noticeId: '12345678901234567890', status: true, broken: '{id' }
  expect(parsedRecords(parameters)).toEqual({ ...parameters, detail: { id: 1 }, list: [1] })
})

it('converts everything to text', () => {
  expect(asTexts({ isAdd: true, isGZ: false, projectId: 7, detail: encoded, data: { id: 1 }, absent: undefined }))
    .toEqual({ isAdd: 'true', isGZ: 'false', projectId: '7', detail: encoded, data: '{"id":1}', absent: undefined })
})
