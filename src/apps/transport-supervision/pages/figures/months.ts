import type { ChartData } from '@/components/charts/chart'
import type { Figure } from '../../endpoints'

/** A chart of the fixed and the new problems of each month. Missing counts are 0. */
export function monthsOf(rectified: readonly Figure[], found: readonly Figure[]): ChartData {
  const months: Record<string, [number, number]> = {}
  for (const [place, figures] of [rectified, found].entries()) {
    for (const { label, value } of figures) (months[label] ??= [0, 0])[place] = value
  }
  // Objects list numeric keys in ascending order.
  const counts = Object.values(months)
  return {
    names: Object.keys(months),
    series: ['整改', '新增'].map((name, place) => ({ name, values: counts.map(count => count[place]!) }))
  }
}
