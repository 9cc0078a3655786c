import type { ChartData } from '@/components/charts/chart'
import type { Figure } from '../../endpoints'

/** The problems put right and the new ones of each month. A month that only one of them has counts none of the other. */
export function monthsOf(rectified: readonly Figure[], found: readonly Figure[]): ChartData {
  const months: Record<string, [number, number]> = {}
  for (const [place, figures] of [rectified, found].entries()) {
    for (const { label, value } of figures) (months[label] ??= [0, 0])[place] = value
  }
  // A record has its numbers first, from the lowest.
  const counts = Object.values(months)
  return {
    names: Object.keys(months),
    series: ['整改', '新增'].map((name, place) => ({ name, values: counts.map(count => count[place]!) }))
  }
}
