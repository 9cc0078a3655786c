/** A value as services send it: a number, or a text with a number. */
export type Figure = number | string | null | undefined

export interface Series {
  /** Shown in the legend and before a tapped value. May be empty. */
  name: string
  /** One value for each name of the chart. */
  values: readonly Figure[]
  /** By default the next one of `colors`. */
  color?: string
}

/** The data of a line or column chart. Without names, the chart shows "暂无数据". */
export interface ChartData {
  /** The texts along the axis, such as days or dishes. */
  names: readonly string[]
  series: readonly Series[]
}

/** Creates chart data from rows: a name for each row, and a series for each entry of `series`, which reads its value from a row. */
export const chartOf = <Row>(rows: readonly Row[], name: (row: Row) => string | null | undefined, series: Record<string, (row: Row) => Figure>): ChartData => ({
  names: rows.map(row => String(name(row) ?? '')),
  series: Object.entries(series).map(([name, value]) => ({ name, values: rows.map(value) }))
})

export interface Slice {
  name: string
  value: Figure
  color?: string
}

/** Colour-blind people can distinguish them, and they are dark enough for text. */
export const colors = ['#1a5fd0', '#c2540a', '#0c7a43', '#7a3fb0', '#8a6400', '#c02a5e', '#0b7285', '#8b4513', '#1b3a8a', '#4f596b'] as const

/** Converts a value to a number. Missing values become NaN, so that nothing is drawn for them. */
export const amount = (value: Figure): number => (value === null || value === undefined || value === '' ? NaN : Number(value))
