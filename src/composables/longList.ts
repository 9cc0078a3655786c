import { shallowReactive } from 'vue'

/** Lists up to this length are rendered completely. */
const SHORT_LIST = 50
/** How many rows of a new list are rendered, to measure their height. */
const FIRST_ROWS = 10

/** The scroll position of a long list, and the rows near the screen, which are the only ones rendered. */
export interface ListPosition {
  top: number
  /** Of the rows rendered so far, by index. */
  heights: number[]
  /** The assumed height of all other rows. */
  averageHeight: number
  /** The first rendered row, and the end of the rendered rows (exclusive). */
  from: number
  to: number
  /** The height of the rows before and after the rendered ones, in pixels. */
  above: number
  below: number
}
export const newListPosition = (): ListPosition => shallowReactive({ top: 0, heights: [], averageHeight: 0, from: 0, to: FIRST_ROWS, above: 0, below: 0 })

/** Stores the heights of the rendered rows. The average is only set once, because the list would jump if it changed. */
export function storeHeights(position: ListPosition, rendered: number[]): void {
  // A covered page has no size.
  if (!rendered[0]) return
  rendered.forEach((height, index) => (position.heights[position.from + index] = height))
  position.averageHeight ||= rendered.reduce((sum, height) => sum + height, 0) / rendered.length
}

/**
 * Chooses the rows to render: those on the screen, and one screen height before and after it. `start` is the distance from
 * the top of the screen to the first row, `screen` the height of the screen, both in pixels.
 */
export function updateVisibleRows(position: ListPosition, count: number, start: number, screen: number): void {
  const { heights, averageHeight } = position
  if (count <= SHORT_LIST) return void Object.assign(position, { from: 0, to: Math.max(count, FIRST_ROWS), above: 0, below: 0 })
  if (!screen || !averageHeight) return
  const heightOf = (row: number) => heights[row] ?? averageHeight
  let [from, above] = [0, 0]
  while (from < count - 1 && start + above + heightOf(from) < -screen) above += heightOf(from++)
  let [to, rendered] = [from, 0]
  while (to < count && start + above + rendered < 2 * screen) rendered += heightOf(to++)
  let below = 0
  for (let row = to; row < count; row++) below += heightOf(row)
  Object.assign(position, { from, to, above, below })
}
