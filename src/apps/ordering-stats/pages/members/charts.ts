import { chartOf, type ChartData, type Figure } from '@/components/charts'
import type { Axis } from '@/components/charts/plot'
import type { Counted, MemberFigures } from '../../figures'
import type { Period } from '../../period'

export interface MemberChart {
  title?: string
  list: keyof MemberFigures
  /** What each line counts, by its name. */
  lines: Record<string, string>
  unit: '人' | '单'
  /** The one name in the legend while there is nothing to show, where there are several lines. */
  emptyName?: string
  axis?: Axis
}

/** Hours name the points of a day, dates those of a longer period. */
export function memberChart({ list, lines, emptyName }: MemberChart, figures: MemberFigures, { queryType }: Period): ChartData {
  const rows: readonly Counted<string>[] = figures[list]
  if (!rows.length && emptyName) return { names: [], series: [{ name: emptyName, values: [] }] }
  const counts = Object.entries(lines).map(([name, field]) => [name, (row: Counted<string>): Figure => row[field]])
  return chartOf(rows, ({ orderHour, orderDate }) => (queryType === 'DAY' ? orderHour : orderDate), Object.fromEntries(counts))
}
