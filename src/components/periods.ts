/** A span of time up to now, as the media services take it: a calendar unit, and how many of them back; 0 is the current one. */
export interface Period {
  label: string
  value: string
  unit: string
  offset: number | ''
}

const period = (label: string, unit: string, offset: number | ''): Period => ({ label, value: `${unit}${offset}`, unit, offset })

/** No bound at all. */
export const everTime = period('全部', '', '')
export const lastTwoMonths = period('近两月', 'MONTH', -2)

export const periods: readonly Period[] = [
  period('近一年', 'YEAR', -1),
  period('本年', 'YEAR', 0),
  lastTwoMonths,
  period('本月', 'MONTH', 0),
  period('本周', 'WEEK', 0),
  period('本日', 'DAY', 0)
]
