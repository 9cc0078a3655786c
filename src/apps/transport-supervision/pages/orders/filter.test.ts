/*
 * Checks which filters a change clears, what is sent to the service, and how a range of days is
 * shown.
 */
import { expect, it } from 'vitest'
import { narrowed, newFilter, queryOf, spanText } from './filter'

const chosen = { ...newFilter(2), word: 'KYJC', stationId: 41001 }

it.each([
  ['another state', { status: 3 as const }, { stationId: '', trainName: '' }],
  ['a train', { trainName: 'G1025' }, { stationId: '', trainName: 'G1025' }],
  ['another place', { stationId: 41002 }, { stationId: 41002, trainName: '' }],
  ['a span of days', { start: '2024-05-01' }, { stationId: 41001, trainName: '' }]
])('%s drops the places or trains that no longer fit', (_, choice, left) => {
  // `chosen` is the state before, so only the field in `choice` differs: G1025 replaces the empty
  // train, which clears station 41001.
  expect(narrowed({ ...chosen, ...choice }, chosen)).toMatchObject({ ...left, word: 'KYJC' })
})

it('sends the chosen filters', () => {
  // Filters that aren't set are sent as empty texts.
  expect(queryOf({ ...chosen, end: '2024-05-02' })).toEqual({ status: 2, startTime: '', endTime: '2024-05-02', workFlowId: 'KYJC', stationId: 41001, trainName: '', flowTag: '1' })
})

it('shows one end of a range, or both', () => {
  expect([{ start: '', end: '' }, { start: '2024-05-01', end: '' }, { start: '2024-05-01', end: '2024-05-03' }].map(spanText)).toEqual(['', '2024/05/01', '2024/05/01\n2024/05/03'])
})
