import type { Option } from '@/common/utils/options'

/** Periods up to now, in the format of the media services: a calendar unit, and how many of them to go back. 0 is the current one. */
export const everTime: Option<string> = { label: '全部', value: '' }
export const lastTwoMonths: Option<string> = { label: '近两月', value: 'MONTH-2' }

export const periods: readonly Option<string>[] = [
  { label: '近一年', value: 'YEAR-1' },
  { label: '本年', value: 'YEAR0' },
  lastTwoMonths,
  { label: '本月', value: 'MONTH0' },
  { label: '本周', value: 'WEEK0' },
  { label: '本日', value: 'DAY0' }
]

/** Splits a period into unit and offset. Both are empty for "全部". */
export function spanOf(period: string): { unit: string; offset: number | '' } {
  const [, unit = '', offset = ''] = /^([A-Z]+)(.+)$/.exec(period) ?? []
  return { unit, offset: offset && Number(offset) }
}
