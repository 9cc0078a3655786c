import { chartOf, type ChartData, type Figure } from '@/components/charts'

/** Chart data with one red column for each row. */
export const redColumns = <Row>(rows: readonly Row[], name: (row: Row) => string | null, value: (row: Row) => Figure, title = ''): ChartData => {
  const { names, series } = chartOf(rows, name, { [title]: value })
  return { names, series: series.map(one => ({ ...one, color: '#fc0201' })) }
}
