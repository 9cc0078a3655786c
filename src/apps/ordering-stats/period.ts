import { time } from '@/common/utils/dates'
import { daysOf, monthText, addMonths } from '@/common/utils/month'
import type { Option } from '@/common/utils/options'

export type PeriodKind = 'DAY' | 'WEEK' | 'MONTH'

/** The period of a report. `queryValue` is a day "2024-05-01", a week "2024-05-01~2024-05-07", or a month "2024-05". */
export interface Period {
  queryType: PeriodKind
  queryValue: string
}

/** The last day with figures. */
export type Latest = 'today' | 'yesterday'

export const kinds: readonly Option<PeriodKind>[] = [{ label: '日', value: 'DAY' }, { label: '周', value: 'WEEK' }, { label: '月', value: 'MONTH' }]

/* Days and months are texts in ISO format, so they can be compared directly. */

function addDays(day: string, days: number): string {
  const [year, month, date] = day.split('-').map(Number) as [number, number, number]
  return time.timestampToDate_ymd(new Date(year, month - 1, date + days))
}
const lastDay = (latest: Latest) => addDays(time.getCurrentDate(), latest === 'today' ? 0 : -1)
const weekFrom = (first: string) => `${first}~${addDays(first, 6)}`
/** The first year with figures. */
const firstYear = () => new Date().getFullYear() - 2

/** The initial period of a report. */
export const latestPeriod = (queryType: 'DAY' | 'MONTH', latest: Latest = 'yesterday'): Period =>
  ({ queryType, queryValue: queryType === 'DAY' ? lastDay(latest) : time.getCurrentMonth() })

/** The next or the previous period of the same kind. */
export function adjacentPeriod({ queryType, queryValue }: Period, way: 1 | -1): Period {
  const [first = ''] = queryValue.split('~')
  const [year, month] = first.split('-').map(Number) as [number, number]
  const value = {
    DAY: () => addDays(first, way),
    WEEK: () => weekFrom(addDays(first, way * 7)),
    MONTH: () => monthText(addMonths({ year, month }, way))
  }
  return { queryType, queryValue: value[queryType]() }
}

/** Whether the next or previous period has figures. */
export function canStep({ queryType, queryValue }: Period, way: 1 | -1, latest: Latest): boolean {
  const [first = '', last = first] = queryValue.split('~')
  const year = firstYear()
  if (way < 0) return first > { DAY: `${year}-01-01`, WEEK: `${year - 1}-12-31`, MONTH: `${year}-01` }[queryType]
  return queryType === 'WEEK' ? last <= time.getCurrentDate() : last < (queryType === 'DAY' ? lastDay(latest) : time.getCurrentMonth())
}

/** A row of the wheels: either a final choice with a `value`, or a year or month with more `rows`. */
export interface PeriodChoice {
  label: string
  value?: string
  rows?: PeriodChoice[]
}

const monthsOf = (year: number) =>
  Array.from({ length: 12 }, (_, index) => ({ year, month: index + 1 })).filter(month => monthText(month) <= time.getCurrentMonth())

/** The weeks of a year. Weeks are counted from 31 December before the first year, and belong to the year in which they end. */
function weeksOf(year: number, last: string): PeriodChoice[] {
  const dayText = (day: string) => `${Number(day.slice(5, 7))}月${Number(day.slice(8))}日`
  const weeks: PeriodChoice[] = []
  for (let first = `${firstYear() - 1}-12-31`; first <= addDays(last, 1); first = addDays(first, 7)) {
    const end = addDays(first, 6)
    if (end.startsWith(`${year}-`)) weeks.push({ label: `${dayText(first)}-${dayText(end)}`, value: weekFrom(first) })
  }
  return weeks
}

const withRows = (choices: PeriodChoice[]) => choices.filter(({ rows }) => rows?.length)

/** All periods of a kind, grouped by year. */
export function choicesOf(kind: PeriodKind, latest: Latest): PeriodChoice[] {
  const last = lastDay(latest)
  const rowsOf = {
    DAY: (year: number) => withRows(monthsOf(year).map(month => ({
      label: `${month.month}月`,
      rows: daysOf(month).filter(day => day <= last).map(value => ({ label: `${Number(value.slice(8))}日`, value }))
    }))),
    WEEK: (year: number) => weeksOf(year, last),
    MONTH: (year: number) => monthsOf(year).map(month => ({ label: `${month.month}月`, value: monthText(month) }))
  }
  return withRows([0, 1, 2].map(years => firstYear() + years).map(year => ({ label: `${year}年`, rows: rowsOf[kind](year) })))
}

/** The rows of each wheel, which depend on the choice in the wheels before. */
export function wheelsOf(choices: PeriodChoice[], chosen: readonly number[]): PeriodChoice[][] {
  const { rows } = choices[chosen[0] ?? 0] ?? {}
  return rows ? [choices, ...wheelsOf(rows, chosen.slice(1))] : [choices]
}

/** The indexes of the latest period in the wheels. */
export function latestRows(choices: PeriodChoice[]): number[] {
  const { rows } = choices.at(-1) ?? {}
  return [choices.length - 1, ...(rows ? latestRows(rows) : [])]
}
