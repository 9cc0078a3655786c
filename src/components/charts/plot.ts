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

/** The room that each name has along the axis, and whether it lies there; long ones stand. */
export function bandsOf({ names, series }: ChartData, kind: 'line' | 'column', text: (value: Figure) => string, inView: number, width: number) {
  if (names.length < 2) return { lies: true, band: width }
  const lies = widest(names) <= 44
  const figures = Math.max(0, ...series.map(({ values }) => widest(values.map(text))))
  const least = Math.max(lies ? widest(names) + 6 : 28, (figures + 4) * (kind === 'column' ? series.length : 1))
  if (names.length <= inView && names.length * least <= width) return { lies, band: width / names.length }
  // Half a name at the edge tells that there are more.
  return { lies, band: width / (Math.max(1, Math.min(inView, Math.floor(width / least - 0.5))) + 0.5) }
}

/**
 * Where the texts above several points of one name stand, so that none lies on another or on a point; heights grow
 * downwards. Equal points have one text: it says the same.
 */
export function apart(heights: readonly number[]): number[] {
  const moved = new Map<number, number>()
  const points = [...new Set(heights)].sort((one, other) => other - one)
  let below = Infinity
  for (const height of points) {
    let place = Math.min(height, below - 13)
    for (const point of points) if (point < place - 3 && point > place - 22) place = point
    moved.set(height, place)
    below = place
  }
  return heights.map(height => moved.get(height)!)
}
