/*
 * Checks the calculations behind the charts with fixed numbers: the end and steps of the value
 * axis, the places of values written at lines, and the layout of the names. Nothing is drawn, so
 * the sizes are plain pixel numbers.
 */
import { expect, test } from 'vitest'
import { chartOf } from './chart'
import { bandsOf, figuresOf, highestOf, roundedEnd, ticksOf, type Point } from './plot'

test('texts count as numbers, and missing values are ignored', () => {
  const data = chartOf([{ sum: '9' }, { sum: 12.5 }, { sum: null }, { sum: '' }], () => '', { 单: ({ sum }) => sum })
  expect(highestOf(data, {})).toBe(12.5)
  expect(highestOf(data, { least: 40 })).toBe(40)
})

// For 43, the step is 10, and 40 is left out because it is only 3 from the end, less than the room
// of 4. For 17, the step is 5, and 15 stays because 2 is more than 1.5.
test.each([
  ['a step near the end is left out', 43, 4, [0, 10, 20, 30, 43]],
  ['a step further away stays', 17, 1.5, [0, 5, 10, 15, 17]],
  ['there are no fractions', 2, 0.2, [0, 1, 2]]
])('%s', (_, end, room, ticks) => expect(ticksOf(end, 5, room)).toEqual(ticks))

// Rounding can change the step, so it repeats: 15 first becomes 16 with steps of 2, then 20 with
// steps of 5.
test.each([[1, 1], [7, 7], [15, 20], [36, 40], [1234, 1400], [98_765, 100_000]])('an axis up to %i ends at %i', (end, rounded) => expect(roundedEnd(end, 5)).toBe(rounded))

test('values of close lines don\'t overlap, stay inside the chart, and include the highest one', () => {
  // The lines are 4 pixels apart and the values wider than a band, so many of them compete for the
  // same space. The first point has the smallest `y` and thus the highest value.
  const lines = [22, 26, 30].map(top => Array.from({ length: 10 }, (_, index): Point => ({ x: 12 + index * 24, y: top + (index % 3), width: 28 })))
  const figures = figuresOf(lines, { band: 24, ground: 190 })
  expect(figures.length).toBeGreaterThan(10)
  expect(figures).toContainEqual(expect.objectContaining({ line: 0, index: 0 }))
  for (const [index, { x, y }] of figures.entries()) {
    // `x` is the centre of a value and `y` its baseline, so these are its left and upper edges.
    expect(Math.min(x - 14, y - 10)).toBeGreaterThanOrEqual(0)
    for (const other of figures.slice(index + 1)) expect(Math.abs(x - other.x) >= 28 || Math.abs(y - other.y) >= 12).toBe(true)
  }
})

test('equal points share one value, and missing points have none', () => {
  const point = (y: number): Point => ({ x: 50, y, width: 7 })
  // The value stands 8 pixels above its point: 100 - 8 = 92.
  expect(figuresOf([[point(100)], [point(100)], [point(NaN)]], { band: 100, ground: 190 })).toEqual([{ line: 0, index: 0, x: 50, y: 92 }])
})

// '08:00' is 5 × 7 = 35 pixels wide and needs 41 with its gap. With 24 points, a band of 12.5 is
// too narrow for turned names, so 41 / 12.5 is rounded up to every fourth. For columns, 300 / 41 -
// 0.5 is rounded down to 6, plus half a name at the edge.
test.each([
  ['a few points fill the width', 'line', 4, 10, { band: 75, names: 'lying', step: 1 }],
  ['ten of many points are visible, with turned names and half of the next one', 'line', 20, 10, { band: 300 / 10.5, names: 'turned', step: 1 }],
  ['24 points only show every fourth name', 'line', 24, 100, { band: 12.5, names: 'lying', step: 4 }],
  ['columns are as wide as their names', 'column', 20, 10, { band: 300 / 6.5, names: 'lying', step: 1 }],
  ['no more columns are visible than wanted', 'column', 20, 3, { band: 300 / 3.5, names: 'lying', step: 1 }]
] as const)('%s', (_, kind, count, inView, bands) => {
  const data = chartOf(Array.from({ length: count }, (_, hour) => hour), () => '08:00', { 单: hour => hour })
  expect(bandsOf(data, kind, String, inView, 300)).toEqual(bands)
})
