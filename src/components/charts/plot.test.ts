import { expect, test } from 'vitest'
import { chartOf } from './chart'
import { bandsOf, figuresOf, highestOf, ticksOf, type Point } from './plot'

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

test('figures of close lines stand apart and inside the picture, and the highest is among them', () => {
  const lines = [22, 26, 30].map(top => Array.from({ length: 10 }, (_, place): Point => ({ x: 12 + place * 24, y: top + (place % 3), width: 28 })))
  const figures = figuresOf(lines, { band: 24, ground: 190 })
  expect(figures.length).toBeGreaterThan(10)
  expect(figures).toContainEqual(expect.objectContaining({ line: 0, place: 0 }))
  for (const [index, { x, y }] of figures.entries()) {
    expect(Math.min(x - 14, y - 10)).toBeGreaterThanOrEqual(0)
    for (const other of figures.slice(index + 1)) expect(Math.abs(x - other.x) >= 28 || Math.abs(y - other.y) >= 12).toBe(true)
  }
})

test('equal points have one figure, and one that is missing has none', () => {
  const point = (y: number): Point => ({ x: 50, y, width: 7 })
  expect(figuresOf([[point(100)], [point(100)], [point(NaN)]], { band: 100, ground: 190 })).toEqual([{ line: 0, place: 0, x: 50, y: 92 }])
})

test.each([
  ['few hours share the width', 'line', 4, 10, { band: 75, names: 'lying', step: 1 }],
  ['ten hours turn, with half of the next', 'line', 20, 10, { band: 300 / 10.5, names: 'turned', step: 1 }],
  ['a whole day names every fourth', 'line', 24, 100, { band: 12.5, names: 'lying', step: 4 }],
  ['columns keep the room of their names', 'column', 20, 10, { band: 300 / 6.5, names: 'lying', step: 1 }],
  ['as many columns as wanted, when there is room', 'column', 20, 3, { band: 300 / 3.5, names: 'lying', step: 1 }]
] as const)('%s', (_, kind, count, inView, bands) => {
  const data = chartOf(Array.from({ length: count }, (_, hour) => hour), () => '08:00', { 单: hour => hour })
  expect(bandsOf(data, kind, String, inView, 300)).toEqual(bands)
})
