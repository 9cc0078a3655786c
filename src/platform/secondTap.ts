/** The second half of a double tap comes within so many milliseconds, and within half a finger's breadth. */
export const QUICK = 500
const NEAR = 22

export interface Spot {
  x: number
  y: number
}
export const isNear = (one: Spot, other: Spot): boolean => Math.abs(one.x - other.x) < NEAR && Math.abs(one.y - other.y) < NEAR
