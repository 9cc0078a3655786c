import { chartOf, type ChartData, type Figure } from '@/components/charts'
import type { Axis } from '@/components/charts/plot'
import type { Counted, MemberFigures } from '../../figures'
import type { Period } from '../../period'

export interface MemberChart {
  title?: string
  list: keyof MemberFigures
  /** The name of each line in the legend, with its field. */
  lines: Record<string, string>
  unit: '人' | '单'
  /** Replaces the names of several lines in the legend if there is no data. */
  emptyName?: string
  axis?: Axis
}

/** Converts the figures to chart data. The points are hours for a day, and dates for longer periods. */
export function memberChart({ list, lines, emptyName }: MemberChart, figures: MemberFigures, { queryType }: Period): ChartData {
  const rows: readonly Counted<string>[] = figures[list]
  if (!rows.length && emptyName) return { names: [], series: [{ name: emptyName, values: [] }] }
  const counts = Object.entries(lines).map(([name, field]) => [name, (row: Counted<string>): Figure => row[field]])
  return chartOf(rows, ({ orderHour, orderDate }) => (queryType === 'DAY' ? orderHour : orderDate), Object.fromEntries(counts))
}
