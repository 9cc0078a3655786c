import { amount, type ChartData, type Figure } from './chart'

/** Settings of the value axis. By default it ends at the next round number. */
export interface Axis {
  /** The lowest value at which the axis may end. */
  least?: number
  /** Ends the axis this much above the largest value. */
  margin?: number
  /** Never shortens the axis for new data, so that periods can be compared. */
  keeps?: boolean
  /** The approximate number of steps; 5 by default. */
  divisions?: number
  hidden?: boolean
  /** A text above the axis, such as "(份)". */
  title?: string
}

/** Returns the largest value, or `least` if that is larger. */
export const highestOf = ({ series }: ChartData, { least = 0 }: Axis): number =>
  Math.max(least, ...series.flatMap(({ values }) => values.map(amount)).filter(Number.isFinite))

/** Returns the distance between the numbers at the axis: 1, 2 or 5 times a power of ten. */
function stepOf(end: number, divisions: number): number {
  const exact = Math.max(1, end / divisions)
  const power = 10 ** Math.floor(Math.log10(exact))
  const square = (exact / power) ** 2
  return power * (square < 2 ? 1 : square < 10 ? 2 : square < 50 ? 5 : 10)
}

/** Extends the axis to a whole number of steps. */
export function roundedEnd(end: number, divisions: number): number {
  const step = stepOf(end, divisions)
  const rounded = Math.ceil(end / step) * step
  return rounded === end ? end : roundedEnd(rounded, divisions)
}

/** Returns the numbers to write at the axis: all steps, and its end. Steps closer to the end than `room` are left out. */
export function ticksOf(end: number, divisions: number, room: number): number[] {
  const step = stepOf(end, divisions)
  return [...Array.from({ length: Math.ceil(end / step) }, (_, index) => index * step).filter(tick => end - tick > room), end]
}

/** Estimates the width of a text in a chart, in pixels. */
export const widthOf = (text: string): number => [...text].reduce((width, sign) => width + (sign > '\u2e80' ? 12 : 7), 0)

const widest = (texts: readonly string[]) => Math.max(0, ...texts.map(widthOf))

/** How the names are written below the axis. */
export interface Bands {
  /** The width for each name, in pixels. */
  band: number
  /** "lying": horizontal. "turned": by 45 degrees. "standing": vertical. */
  names: 'lying' | 'turned' | 'standing'
  /** Only every nth name is written. */
  step: number
}

/** The width that a turned name needs, in pixels. */
const TURNED = 17

/** Columns show all names. They are at least as wide as their names and values. */
function columnBands(names: readonly string[], figures: number, inView: number, width: number): Bands {
  const lying = widest(names) <= 44
  const least = Math.max(lying ? widest(names) + 6 : 28, figures)
  const fits = names.length <= inView && names.length * least <= width
  const seen = fits ? names.length : withEdge(Math.max(1, Math.min(inView, Math.floor(width / least - 0.5))))
  return { names: lying ? 'lying' : 'standing', step: 1, band: width / seen }
}

/** Shows half of the next name at the edge, so that the user sees that there are more. */
const withEdge = (names: number) => names + 0.5

/** Lines show the wanted number of points, and turn or leave out names that don't fit. */
function lineBands(names: readonly string[], inView: number, width: number): Bands {
  const band = width / (names.length <= inView ? names.length : withEdge(inView))
  const room = widest(names) + 6
  if (room > band && band >= TURNED) return { names: 'turned', step: 1, band }
  return { names: 'lying', step: Math.ceil(room / band), band }
}

export function bandsOf({ names, series }: ChartData, kind: 'line' | 'column', text: (value: Figure) => string, inView: number, width: number): Bands {
  if (names.length < 2) return { names: 'lying', step: 1, band: width }
  if (kind === 'line') return lineBands(names, inView, width)
  return columnBands(names, series.length * (Math.max(0, ...series.map(({ values }) => widest(values.map(text)))) + 4), inView, width)
}

/* ---- the values written at lines ---- */

/** A point of a line, and the width of its written value. `y` grows downwards. */
export interface Point {
  x: number
  y: number
  width: number
}
interface Box {
  left: number
  right: number
  top: number
  bottom: number
}
const overlap = (one: Box, other: Box) => one.left < other.right && other.left < one.right && one.top < other.bottom && other.top < one.bottom

/** Whether the line between two points crosses a box. */
function crosses([from, to]: readonly [Point, Point], { left, right, top, bottom }: Box): boolean {
  if (to.x <= left || from.x >= right) return false
  const at = (x: number) => from.y + ((to.y - from.y) * (Math.min(Math.max(x, from.x), to.x) - from.x)) / (to.x - from.x)
  const [start, end] = [at(left), at(right)]
  return Math.max(start, end) > top && Math.min(start, end) < bottom
}

/**
 * Possible positions of a value relative to its point, best first. The first number aligns the value: centred, ending or
 * starting at the point. The second is the distance from the point to the baseline, in pixels.
 */
const ABOVE = [[0, -8], [-1, -6], [1, -6]] as const
const BELOW = [[0, 17], [1, 15], [-1, 15]] as const
const FURTHER = [[0, -21], [0, 30]] as const

/** How far a point is below the average of its neighbours. */
function dip(points: readonly Point[], index: number): number {
  const beside = [points[index - 1], points[index + 1]].flatMap(point => (point && Number.isFinite(point.y) ? point.y : []))
  return beside.length ? points[index]!.y - beside.reduce((sum, y) => sum + y, 0) / beside.length : 0
}

/**
 * Finds positions for the values of lines: near their points, inside the chart, and without covering other values or points.
 * They cover a line only if there is no better position. The highest value comes first, then the peaks and dips. Values that
 * don't fit are left out; the user can tap to see them.
 */
export function figuresOf(lines: readonly (readonly Point[])[], { band, ground }: { band: number; ground: number }): { line: number; index: number; x: number; y: number }[] {
  const width = band * Math.max(0, ...lines.map(({ length }) => length))
  const candidates = lines.flatMap((points, line) => points.map((point, index) => ({ ...point, line, index, dip: dip(points, index) })))
    .filter(({ y }) => Number.isFinite(y))
  const highest = Math.min(...candidates.map(({ y }) => y))
  candidates.sort((one, other) => Number(other.y === highest) - Number(one.y === highest) || Math.abs(other.dip) - Math.abs(one.dip))

  const parts = lines.flatMap(points => points.slice(1).map((point, index) => [points[index]!, point] as const))
  const taken: Box[] = candidates.map(({ x, y }) => ({ left: x - 4, right: x + 4, top: y - 4, bottom: y + 4 }))
  const written = new Set<string>()
  return candidates.flatMap(({ line, index, x, y, width: own, dip }) => {
    // Several lines can have the same point: write its value once.
    if (written.has(`${x} ${y}`)) return []
    const ways = [...(dip > 6 ? [...BELOW, ...ABOVE] : [...ABOVE, ...BELOW]), ...FURTHER]
    const boxes = ways.map(([aside, away]) => {
      const middle = Math.min(Math.max(x + aside * (own / 2 + 2), own / 2), width - own / 2)
      return { left: middle - own / 2 - 1, right: middle + own / 2 + 1, top: y + away - 10, bottom: y + away + 2 }
    }).filter(box => box.top >= 0 && box.bottom <= ground && !taken.some(other => overlap(box, other)))
    // If there are few points, a value on a line is still readable.
    const box = boxes.find(box => !parts.some(part => crosses(part, box))) ?? (own < 2 * band ? boxes[0] : undefined)
    if (!box) return []
    taken.push(box)
    written.add(`${x} ${y}`)
    return { line, index, x: (box.left + box.right) / 2, y: box.bottom - 2 }
  })
}
