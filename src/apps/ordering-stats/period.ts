import { time } from '@/common/utils/dates'
import { daysOf, monthText, addMonths } from '@/common/utils/month'
import type { Option } from '@/common/utils/options'

export type PeriodKind = 'DAY' | 'WEEK' | 'MONTH'

/** What a report is about: "2024-05-01", the seven days "2024-05-01~2024-05-07", or "2024-05". */
export interface Period {
  queryType: PeriodKind
  queryValue: string
}

/** The last day that has figures. */
export type Latest = 'today' | 'yesterday'

export const kinds: readonly Option<PeriodKind>[] = [{ label: '日', value: 'DAY' }, { label: '周', value: 'WEEK' }, { label: '月', value: 'MONTH' }]

/* Days and months are texts, which compare as their dates do. */

function shifted(day: string, days: number): string {
  const [year, month, date] = day.split('-').map(Number) as [number, number, number]
  return time.timestampToDate_ymd(new Date(year, month - 1, date + days))
}
const lastDay = (latest: Latest) => shifted(time.getCurrentDate(), latest === 'today' ? 0 : -1)
const weekFrom = (first: string) => `${first}~${shifted(first, 6)}`
/** There are figures from this year on. */
const firstYear = () => new Date().getFullYear() - 2

/** The period with which a report opens. */
export const latestPeriod = (queryType: 'DAY' | 'MONTH', latest: Latest = 'yesterday'): Period =>
  ({ queryType, queryValue: queryType === 'DAY' ? lastDay(latest) : time.getCurrentMonth() })

/** The next period of the same kind, or the one before. */
export function stepped({ queryType, queryValue }: Period, way: 1 | -1): Period {
  const [first = ''] = queryValue.split('~')
  const [year, month] = first.split('-').map(Number) as [number, number]
  const value = {
    DAY: () => shifted(first, way),
    WEEK: () => weekFrom(shifted(first, way * 7)),
    MONTH: () => monthText(addMonths({ year, month }, way))
  }
  return { queryType, queryValue: value[queryType]() }
}

/** Whether a step leads to a period that has figures. */
export function mayStep({ queryType, queryValue }: Period, way: 1 | -1, latest: Latest): boolean {
  const [first = '', last = first] = queryValue.split('~')
  const year = firstYear()
  if (way < 0) return first > { DAY: `${year}-01-01`, WEEK: `${year - 1}-12-31`, MONTH: `${year}-01` }[queryType]
  return queryType === 'WEEK' ? last <= time.getCurrentDate() : last < (queryType === 'DAY' ? lastDay(latest) : time.getCurrentMonth())
}

/** A row of the wheels: a year, a month, or what has a value of its own. */
export interface PeriodChoice {
  label: string
  value?: string
  rows?: PeriodChoice[]
}

const monthsOf = (year: number) =>
  Array.from({ length: 12 }, (_, index) => ({ year, month: index + 1 })).filter(month => monthText(month) <= time.getCurrentMonth())

/** Weeks are spans of seven days, one after the other, and belong to the year in which they end. */
function weeksOf(year: number, last: string): PeriodChoice[] {
  const spoken = (day: string) => `${Number(day.slice(5, 7))}月${Number(day.slice(8))}日`
  const weeks: PeriodChoice[] = []
  for (let first = `${firstYear() - 1}-12-31`; first <= shifted(last, 1); first = shifted(first, 7)) {
    const end = shifted(first, 6)
    if (end.startsWith(`${year}-`)) weeks.push({ label: `${spoken(first)}-${spoken(end)}`, value: weekFrom(first) })
  }
  return weeks
}

const withRows = (choices: PeriodChoice[]) => choices.filter(({ rows }) => rows?.length)

/** All periods of a kind, by year. */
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

/** The list of each wheel, for the rows chosen so far. */
export function wheelsOf(choices: PeriodChoice[], chosen: readonly number[]): PeriodChoice[][] {
  const { rows } = choices[chosen[0] ?? 0] ?? {}
  return rows ? [choices, ...wheelsOf(rows, chosen.slice(1))] : [choices]
}

/** Where the wheels stand on the latest period. */
export function latestRows(choices: PeriodChoice[]): number[] {
  const { rows } = choices.at(-1) ?? {}
  return [choices.length - 1, ...(rows ? latestRows(rows) : [])]
}
