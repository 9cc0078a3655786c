import { formatDateNumber } from './dates'

export interface Month {
  year: number
  /** 1 to 12. */
  month: number
}

export const monthOf = (date: Date): Month => ({ year: date.getFullYear(), month: date.getMonth() + 1 })

/** The month that is this many months later, or earlier if negative. */
export const addMonths = ({ year, month }: Month, months: number): Month => monthOf(new Date(year, month - 1 + months, 1))

/** A text like "2024-05". */
export const monthText = ({ year, month }: Month): string => `${year}-${formatDateNumber(month)}`

/** The days of a month as texts like "2024-05-01". Default: all days. */
export function daysOf(month: Month, first = 1, last = new Date(month.year, month.month, 0).getDate()): string[] {
  return Array.from({ length: last - first + 1 }, (_, index) => `${monthText(month)}-${formatDateNumber(first + index)}`)
}

/** The cells of a calendar with seven columns, starting on Sunday. Null for the empty cells before the first day. */
export const monthCells = (month: Month): (string | null)[] =>
  [...Array<null>(new Date(month.year, month.month - 1, 1).getDay()).fill(null), ...daysOf(month)]

/** The days of a month's pay period: from the 26th of the previous month to the 25th. Not aligned to weekdays. */
export const payPeriodCells = (month: Month): string[] => [...daysOf(addMonths(month, -1), 26), ...daysOf(month, 1, 25)]
