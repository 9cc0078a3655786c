import { formatDateNumber, formatDateTime } from '@/common/utils/dates'

/** Year, month (1 to 12), day, hour, minute and second, up to the precision of the choice. */
export type DateParts = number[]

const depth = { month: 2, day: 3, minute: 5, second: 6 }
export type Precision = keyof typeof depth

/** Settings of a `DateWheel`. */
export interface DateSettings {
  to?: Precision
  /** Preselected if there is no date yet; now by default. */
  preset?: Date | string
  /** Ten years ago by default. */
  earliest?: Date
  /** In ten years by default. */
  latest?: Date
  /** Turning a wheel resets those after it to their first row. */
  restart?: boolean
}

/** Returns the parts of a date, or of a text such as "2024-05-01 08:30". Missing parts get their lowest value. */
export function partsOf(moment: Date | string, precision: Precision): DateParts {
  const text = moment instanceof Date ? formatDateTime(moment) : moment
  const found = (text.match(/\d+/g) ?? []).map(Number)
  return [...found, ...[0, 1, 1, 0, 0, 0].slice(found.length)].slice(0, depth[precision])
}

/** Returns a text such as "2024-05-01 08:30:00", shorter if there are fewer parts. */
export const textOf = (parts: DateParts): string =>
  parts.map((part, index) => ['', '-', '-', ' ', ':', ':'][index] + formatDateNumber(part)).join('')

/** Returns the range of each part, which depends on the parts before it, and the parts limited to these ranges. */
export function ranged(parts: DateParts, earliest: DateParts, latest: DateParts) {
  const within: DateParts = []
  const ranges = parts.map((part, index) => {
    const [year, month] = within
    const first = [1, 1, 1, 0, 0, 0][index]!
    const last = [9999, 12, index === 2 ? new Date(year!, month!, 0).getDate() : 0, 23, 59, 59][index]!
    const range = {
      first: within.every((chosen, before) => chosen === earliest[before]) ? earliest[index]! : first,
      last: within.every((chosen, before) => chosen === latest[before]) ? latest[index]! : last
    }
    within.push(Math.min(Math.max(part, range.first), range.last))
    return range
  })
  return { parts: within, ranges }
}
