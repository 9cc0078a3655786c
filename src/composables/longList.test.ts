import { expect, test } from 'vitest'
import { updateVisibleRows, measure, newPlace } from './longList'

const SCREEN = 700

test('of ten thousand rows those near the screen are drawn, and the others keep their room', () => {
  const place = newPlace()
  measure(place, Array(10).fill(100))
  const whole = 10_000 * 100
  for (const scrolled of [0, 40_050, whole - SCREEN]) {
    updateVisibleRows(place, 10_000, -scrolled, SCREEN)
    const { from, to, above, below } = place
    expect(above).toBeLessThanOrEqual(Math.max(0, scrolled - SCREEN))
    expect(above + (to - from) * 100).toBeGreaterThanOrEqual(Math.min(whole, scrolled + 2 * SCREEN))
    expect(above + (to - from) * 100 + below).toBe(whole)
    expect(to - from).toBeLessThan(25)
  }
})

test('rows that were seen keep their own heights, whatever is measured later', () => {
  const place = newPlace()
  measure(place, [150, 50])
  Object.assign(place, { from: 2 })
  measure(place, [300])
  updateVisibleRows(place, 100, -2000, SCREEN)
  expect(place.above).toBe(150 + 50 + 300 + 7 * 100)
})

test('a short list is drawn whole, also on a covered page', () => {
  const place = newPlace()
  updateVisibleRows(place, 50, 0, 0)
  expect(place).toMatchObject({ from: 0, to: 50, above: 0, below: 0 })
})
