import { symbol, symbolCircle, symbolDiamond, symbolSquare, symbolTriangle } from 'd3-shape'

const marks = [symbolCircle, symbolSquare, symbolTriangle, symbolDiamond].map(kind => symbol(kind, 36)()!)

/** The form of a series' points, which tells it from the others where colours don't. */
export const markOf = (series: number): string => marks[series % marks.length]!
