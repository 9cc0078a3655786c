import { formatDateNumber, formatDateTime } from '@/common/utils/dates'

/** Year, month (1 to 12), day, hour, minute, second: as many of them as a wheel goes to. */
export type DateParts = number[]

export const depth = { month: 2, day: 3, minute: 5, second: 6 }
export type Precision = keyof typeof depth

/** How a date is chosen from wheels. */
export interface DateSettings {
  to?: Precision
  /** Where the wheels stand while there is no date; now when absent. */
  preset?: Date | string
  /** Ten years ago when absent. */
  earliest?: Date
  /** In ten years when absent. */
  latest?: Date
  /** Turning a wheel sets those after it back to their first row. */
  restart?: boolean
}

/** Of a date, or of a text such as "2024-05-01 08:30", whose missing parts are the first of their kind. */
export function partsOf(moment: Date | string, precision: Precision): DateParts {
  const text = moment instanceof Date ? formatDateTime(moment) : moment
  const found = (text.match(/\d+/g) ?? []).map(Number)
  return [...found, ...[0, 1, 1, 0, 0, 0].slice(found.length)].slice(0, depth[precision])
}

/** "2024-05-01 08:30:00", as far as there are parts. */
export const textOf = (parts: DateParts): string =>
  parts.map((part, place) => ['', '-', '-', ' ', ':', ':'][place] + formatDateNumber(part)).join('')

/** The range that each part has, given those before it; a part outside its range moves to the nearest within. */
export function ranged(parts: DateParts, earliest: DateParts, latest: DateParts) {
  const within: DateParts = []
  const ranges = parts.map((part, place) => {
    const [year, month] = within
    const first = [1, 1, 1, 0, 0, 0][place]!
    const last = [9999, 12, place === 2 ? new Date(year!, month!, 0).getDate() : 0, 23, 59, 59][place]!
    const range = {
      first: within.every((chosen, before) => chosen === earliest[before]) ? earliest[place]! : first,
      last: within.every((chosen, before) => chosen === latest[before]) ? latest[place]! : last
    }
    within.push(Math.min(Math.max(part, range.first), range.last))
    return range
  })
  return { parts: within, ranges }
}
