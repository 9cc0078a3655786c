import { formatDateNumber } from './dates'

export interface Month {
  year: number
  /** 1 to 12. */
  month: number
}

export const monthOf = (date: Date): Month => ({ year: date.getFullYear(), month: date.getMonth() + 1 })

/** The month that lies so many months later, or earlier. */
export const addMonths = ({ year, month }: Month, months: number): Month => monthOf(new Date(year, month - 1 + months, 1))

/** "2024-05", as it stands at the start of its days' texts. */
export const monthText = ({ year, month }: Month): string => `${year}-${formatDateNumber(month)}`

/** The days of a month as texts such as "2024-05-01", from one number to another; to its last when absent. */
export function daysOf(month: Month, first = 1, last = new Date(month.year, month.month, 0).getDate()): string[] {
  return Array.from({ length: last - first + 1 }, (_, index) => `${monthText(month)}-${formatDateNumber(first + index)}`)
}

/** The calendar's cells, seven to a row, Sunday first: null before the first day, then each day. */
export const monthCells = (month: Month): (string | null)[] =>
  [...Array<null>(new Date(month.year, month.month - 1, 1).getDay()).fill(null), ...daysOf(month)]

/** The days for which a month's wages are paid: from the 26th of the month before to the 25th. Their rows follow no weekdays. */
export const payPeriodCells = (month: Month): string[] => [...daysOf(addMonths(month, -1), 26), ...daysOf(month, 1, 25)]
