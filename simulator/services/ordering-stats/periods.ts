/*
 * Works out which days a report covers and which earlier days it is compared with. Days and months
 * are handled as text, "2024-05-15" and "2024-05", and a Date is used only to step across the ends
 * of months and years. daysOf checks what the client sent before any date is calculated.
 */
import type { Period } from '@/apps/ordering-stats/period'
import { dayText, readMoment, refuse, type Sent } from '../../framework'

const shifted = (day: string, days: number): string => {
  const date = readMoment(day)!
  date.setDate(date.getDate() + days)
  return dayText(date)
}

const daysFrom = (first: string, count: number) => Array.from({ length: count }, (_, index) => shifted(first, index))

/**
 * Steps back one day from the first of the month: "2024-03" leads to 2024-02-29 and so to
 * "2024-02".
 */
const monthBefore = (month: string) => shifted(`${month}-01`, -1).slice(0, 7)

export function daysOfMonth(month: string): string[] {
  const [year, number] = month.split('-').map(Number) as [number, number]
  // Date counts months from 0, so number points to the following month, and day 0 of that is the
  // last day of the wanted one: (2024, 2, 0) is 29 February.
  return daysFrom(`${month}-01`, new Date(year, number, 0).getDate())
}

const forms = { DAY: /^\d{4}-\d\d-\d\d$/, WEEK: /^\d{4}-\d\d-\d\d~\d{4}-\d\d-\d\d$/, MONTH: /^\d{4}-\d\d$/ }

/** The days of a period and of the one to compare it with. */
export function daysOf({ queryType, queryValue }: Sent<Period>): { days: string[]; before: string[] } {
  if (!queryType || !forms[queryType]?.test(queryValue ?? '')) return refuse('请选择统计时间')
  // Takes the first day of a week; a month such as "2024-02" is shorter and stays whole.
  const first = queryValue!.slice(0, 10)
  if (queryType === 'MONTH') return { days: daysOfMonth(first), before: daysOfMonth(monthBefore(first)) }
  const count = queryType === 'DAY' ? 1 : 7
  // A single day is compared with the same weekday a week before, 2024-05-15 with 2024-05-08, and
  // a week with the seven days before it. The end date in a week's value isn't read.
  return { days: daysFrom(first, count), before: daysFrom(shifted(first, -7), count) }
}

/** The latest days, ending with today. */
export const latestDays = (count: number): string[] => daysFrom(shifted(dayText(), 1 - count), count)
export function latestMonths(count: number): string[] {
  const months = [dayText().slice(0, 7)]
  // Adds earlier months at the front, so the list runs from the oldest to the current one.
  while (months.length < count) months.unshift(monthBefore(months[0]!))
  return months
}
