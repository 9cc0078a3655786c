import type { Option } from '@/common/utils/options'

/** Spans of time up to now, as the media services take them: a calendar unit, and how many of them back; 0 is the current one. */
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

/** Without a bound both are empty. */
export function spanOf(period: string): { unit: string; offset: number | '' } {
  const [, unit = '', offset = ''] = /^([A-Z]+)(.+)$/.exec(period) ?? []
  return { unit, offset: offset && Number(offset) }
}
