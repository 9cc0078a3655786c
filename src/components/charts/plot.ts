import { amount, type ChartData, type Figure } from './chart'

/** How far the axis of values goes; to the next round number, unless something is set. */
export interface Axis {
  /** At least so far. */
  least?: number
  /** So much further than the largest value. */
  margin?: number
  /** Never less far than for earlier data, so that periods can be compared. */
  keeps?: boolean
  /** About so many steps. */
  divisions?: number
  hidden?: boolean
  /** Above it, such as "(份)". */
  title?: string
}

/** The largest value, or what the axis must reach at least. */
export const highestOf = ({ series }: ChartData, { least = 0 }: Axis): number =>
  Math.max(least, ...series.flatMap(({ values }) => values.map(amount)).filter(Number.isFinite))

/** Whole numbers at equal steps, and the axis' end; a step nearer to the end than `room` gives way to it. */
export const ticksOf = (steps: readonly number[], end: number, room: number): number[] =>
  [...steps.filter(step => Number.isInteger(step) && end - step > room), end]

/** Roughly, in pixels, at the size of a chart's texts. */
export const widthOf = (text: string): number => [...text].reduce((width, sign) => width + (sign > '\u2e80' ? 12 : 7), 0)

const widest = (texts: readonly string[]) => Math.max(0, ...texts.map(widthOf))

/** How the names stand below the axis: side by side, turned, or as columns of signs; of lying ones perhaps only each so many-th. */
export interface Bands {
  /** The room of each name along the axis. */
  band: number
  names: 'lying' | 'turned' | 'standing'
  step: number
}

/** A turned name needs so much of the axis. */
const TURNED = 17

/** The names of columns all stand below them, as wide as their figures want. */
function columnBands(names: readonly string[], figures: number, inView: number, width: number): Bands {
  const lying = widest(names) <= 44
  const least = Math.max(lying ? widest(names) + 6 : 28, figures)
  const fits = names.length <= inView && names.length * least <= width
  const seen = fits ? names.length : withEdge(Math.max(1, Math.min(inView, Math.floor(width / least - 0.5))))
  return { names: lying ? 'lying' : 'standing', step: 1, band: width / seen }
}

/** Half a name at the edge tells that there are more. */
const withEdge = (names: number) => names + 0.5

/** As many points as wanted are in view; their names make do with the room. */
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

/* ---- the figures of lines ---- */

/** A point of a line, and how wide its figure is; heights grow downwards. */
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
const meet = (one: Box, other: Box) => one.left < other.right && other.left < one.right && one.top < other.bottom && other.top < one.bottom

/** Whether the line between two points runs through a figure. */
function crosses([from, to]: readonly [Point, Point], { left, right, top, bottom }: Box): boolean {
  if (to.x <= left || from.x >= right) return false
  const at = (x: number) => from.y + ((to.y - from.y) * (Math.min(Math.max(x, from.x), to.x) - from.x)) / (to.x - from.x)
  const [start, end] = [at(left), at(right)]
  return Math.max(start, end) > top && Math.min(start, end) < bottom
}

/** The ways from a point to the foot of its figure, which may also end or begin at the point; the best first. */
const ABOVE = [[0, -8], [-1, -6], [1, -6]] as const
const BELOW = [[0, 17], [1, 15], [-1, 15]] as const
const FURTHER = [[0, -21], [0, 30]] as const

/** How far a point lies below the line between its neighbours. */
function dip(points: readonly Point[], place: number): number {
  const beside = [points[place - 1], points[place + 1]].flatMap(point => (point && Number.isFinite(point.y) ? point.y : []))
  return beside.length ? points[place]!.y - beside.reduce((sum, y) => sum + y, 0) / beside.length : 0
}

/**
 * Where the figures of lines stand: near their points, inside the picture, on no other figure or point, and on a line only where there is no better place.
 * The highest has the first choice, then the turns of the lines; one that finds no room is left out, as a touch tells it.
 */
export function figuresOf(lines: readonly (readonly Point[])[], { band, ground }: { band: number; ground: number }): { line: number; place: number; x: number; y: number }[] {
  const width = band * Math.max(0, ...lines.map(({ length }) => length))
  const wanting = lines.flatMap((points, line) => points.map((point, place) => ({ ...point, line, place, dip: dip(points, place) })))
    .filter(({ y }) => Number.isFinite(y))
  const highest = Math.min(...wanting.map(({ y }) => y))
  wanting.sort((one, other) => Number(other.y === highest) - Number(one.y === highest) || Math.abs(other.dip) - Math.abs(one.dip))

  const parts = lines.flatMap(points => points.slice(1).map((point, place) => [points[place]!, point] as const))
  const taken: Box[] = wanting.map(({ x, y }) => ({ left: x - 4, right: x + 4, top: y - 4, bottom: y + 4 }))
  const told = new Set<string>()
  return wanting.flatMap(({ line, place, x, y, width: own, dip }) => {
    // Equal points have one figure: it says the same.
    if (told.has(`${x} ${y}`)) return []
    const ways = [...(dip > 6 ? [...BELOW, ...ABOVE] : [...ABOVE, ...BELOW]), ...FURTHER]
    const boxes = ways.map(([aside, away]) => {
      const middle = Math.min(Math.max(x + aside * (own / 2 + 2), own / 2), width - own / 2)
      return { left: middle - own / 2 - 1, right: middle + own / 2 + 1, top: y + away - 10, bottom: y + away + 2 }
    }).filter(box => box.top >= 0 && box.bottom <= ground && !taken.some(other => meet(box, other)))
    // Between few points, one on a line can still be read.
    const box = boxes.find(box => !parts.some(part => crosses(part, box))) ?? (own < 2 * band ? boxes[0] : undefined)
    if (!box) return []
    taken.push(box)
    told.add(`${x} ${y}`)
    return { line, place, x: (box.left + box.right) / 2, y: box.bottom - 2 }
  })
}
