import { symbol, symbolCircle, symbolDiamond, symbolSquare, symbolTriangle } from 'd3-shape'

const marks = [symbolCircle, symbolSquare, symbolTriangle, symbolDiamond].map(kind => symbol(kind, 36)()!)

/** Returns the shape of a series' points, as an SVG path. It distinguishes the series without colours. */
export const markOf = (series: number): string => marks[series % marks.length]!
