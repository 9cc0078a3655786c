import { chartOf, type ChartData, type Figure } from '@/components/charts'

/** One column for each row. All are red; where a tap marks one, the others turn pale. */
export const redColumns = <Row>(rows: readonly Row[], name: (row: Row) => string | null, value: (row: Row) => Figure, title = ''): ChartData => {
  const { names, series } = chartOf(rows, name, { [title]: value })
  return { names, series: series.map(one => ({ ...one, color: '#fc0201' })) }
}
