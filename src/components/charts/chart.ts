/** A value as a service sends it: a number, or its text. */
export type Figure = number | string | null | undefined

export interface Series {
  /** Stands in the legend and before a touched value; may be empty. */
  name: string
  /** One for each name below the axis. */
  values: readonly Figure[]
  /** One of the house's when absent. */
  color?: string
}

/** What a chart of lines or columns shows. Without any names it says "暂无数据". */
export interface ChartData {
  /** Along the axis, such as days or dishes. */
  names: readonly string[]
  series: readonly Series[]
}

/** One name for each row, in the order in which they came, and one series for each way to read a value from it. */
export const chartOf = <Row>(rows: readonly Row[], name: (row: Row) => string | null | undefined, series: Record<string, (row: Row) => Figure>): ChartData => ({
  names: rows.map(row => String(name(row) ?? '')),
  series: Object.entries(series).map(([name, value]) => ({ name, values: rows.map(value) }))
})

export interface Slice {
  name: string
  value: Figure
  color?: string
}

/** Told apart by those who see few colours, and dark enough to write with. */
export const colors = ['#1a5fd0', '#c2540a', '#0c7a43', '#7a3fb0', '#8a6400', '#c02a5e', '#0b7285', '#8b4513', '#1b3a8a', '#4f596b'] as const

/** Not a number for what is missing, so that nothing is drawn for it. */
export const amount = (value: Figure): number => (value === null || value === undefined || value === '' ? NaN : Number(value))
