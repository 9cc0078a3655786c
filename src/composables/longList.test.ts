/*
 * Checks which rows a long list renders and how much space stands in for the others, with plain
 * numbers instead of a page.
 */
import { expect, test } from 'vitest'
import { updateVisibleRows, storeHeights, newListPosition } from './longList'

const SCREEN = 700

test('only the rows near the screen are rendered, and the list keeps its height', () => {
  const position = newListPosition()
  storeHeights(position, Array(10).fill(100))
  const whole = 10_000 * 100
  // The top, the middle of a row, and the very end. At 40,050 the rows 393 to 414 are rendered,
  // with 39,300 pixels above them.
  for (const scrolled of [0, 40_050, whole - SCREEN]) {
    updateVisibleRows(position, 10_000, -scrolled, SCREEN)
    const { from, to, above, below } = position
    expect(above).toBeLessThanOrEqual(Math.max(0, scrolled - SCREEN))
    expect(above + (to - from) * 100).toBeGreaterThanOrEqual(Math.min(whole, scrolled + 2 * SCREEN))
    expect(above + (to - from) * 100 + below).toBe(whole)
    expect(to - from).toBeLessThan(25)
  }
})

test('rendered rows keep their own heights, whatever is measured later', () => {
  const position = newListPosition()
  storeHeights(position, [150, 50])
  Object.assign(position, { from: 2 })
  storeHeights(position, [300])
  updateVisibleRows(position, 100, -2000, SCREEN)
  // The average stays at 100 from the first two rows, although row 2 measures 300. Rows 3 to 9
  // count with it, which makes 1,200.
  expect(position.above).toBe(150 + 50 + 300 + 7 * 100)
})

test('a short list is rendered completely, even on a covered page', () => {
  const position = newListPosition()
  updateVisibleRows(position, 50, 0, 0)
  expect(position).toMatchObject({ from: 0, to: 50, above: 0, below: 0 })
})
