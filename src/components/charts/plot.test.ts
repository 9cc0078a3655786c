import { expect, test } from 'vitest'
import { chartOf } from './chart'
import { apart, bandsOf, highestOf, ticksOf } from './plot'

test('a chart stands whatever a service sends: texts count as numbers, what is missing not at all', () => {
  const data = chartOf([{ sum: '9' }, { sum: 12.5 }, { sum: null }, { sum: '' }], () => '', { 单: ({ sum }) => sum })
  expect(highestOf(data, {})).toBe(12.5)
  expect(highestOf(data, { least: 40 })).toBe(40)
})

test.each([
  ['a step near the end gives way to it', [0, 10, 20, 30, 40], 43, 4, [0, 10, 20, 30, 43]],
  ['one further away stays', [0, 5, 10, 15], 17, 1.5, [0, 5, 10, 15, 17]],
  ['only whole numbers are written', [0, 0.5, 1, 1.5, 2], 2, 0.2, [0, 1, 2]]
])('%s', (_, steps, end, room, ticks) => expect(ticksOf(steps, end, room)).toEqual(ticks))

test('the texts of close points stand apart, also from points above them', () => {
  // Down the screen: a point at 100, one just above it at 95, one far above.
  const [low, near, far] = apart([100, 95, 20]) as [number, number, number]
  expect(low).toBeLessThanOrEqual(95)
  expect(low - near).toBeGreaterThanOrEqual(13)
  expect(far).toBe(20)
  expect(apart([100, 100])).toEqual([100, 100])
})

test.each([
  ['few names share the width', 4, 'line', 10, 75],
  ['many show half a name at the edge', 20, 'line', 10, 300 / 6.5],
  ['as many as wanted, when there is room', 20, 'line', 3, 300 / 3.5]
] as const)('%s', (_, count, kind, inView, band) => {
  const data = chartOf(Array.from({ length: count }, (_, hour) => hour), () => '08:00', { 单: hour => hour })
  expect(bandsOf(data, kind, String, inView, 300).band).toBeCloseTo(band)
})
