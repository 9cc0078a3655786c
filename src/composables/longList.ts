import { shallowReactive } from 'vue'

/** So many rows are all drawn. */
const FEW = 50
/** So many are drawn of a list that has just arrived: they tell how high its rows are. */
const FIRST = 10

/** Where a list stands: how far its page was scrolled, and which rows were near the screen. */
export interface ListPosition {
  top: number
  /** Those of the rows drawn so far, and what the others are taken for. */
  heights: number[]
  usual: number
  /** The drawn rows, and the room that the others take above and below them. */
  from: number
  to: number
  above: number
  below: number
}
export const newListPosition = (): ListPosition => shallowReactive({ top: 0, heights: [], usual: 0, from: 0, to: FIRST, above: 0, below: 0 })

/** Keeps the heights of the drawn rows; the others are then taken for their mean, once and for all: they would jump if it changed. */
export function measure(position: ListPosition, drawn: number[]): void {
  // A covered page has no size.
  if (!drawn[0]) return
  drawn.forEach((height, index) => (position.heights[position.from + index] = height))
  position.usual ||= drawn.reduce((sum, height) => sum + height, 0) / drawn.length
}

/** Chooses the rows to draw: those on the screen and a screen's height to either side. The first row stands `start` below its upper edge. */
export function updateVisibleRows(position: ListPosition, count: number, start: number, screen: number): void {
  const { heights, usual } = position
  if (count <= FEW) return void Object.assign(position, { from: 0, to: Math.max(count, FIRST), above: 0, below: 0 })
  if (!screen || !usual) return
  const height = (row: number) => heights[row] ?? usual
  let [from, above] = [0, 0]
  while (from < count - 1 && start + above + height(from) < -screen) above += height(from++)
  let [to, drawn] = [from, 0]
  while (to < count && start + above + drawn < 2 * screen) drawn += height(to++)
  let below = 0
  for (let row = to; row < count; row++) below += height(row)
  Object.assign(position, { from, to, above, below })
}
