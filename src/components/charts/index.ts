import { whenSeen } from '../whenSeen'

/** Charts draw with a library of their own, fetched when the first one comes into view. */
export const Chart = whenSeen(280, () => import('./Chart.vue'))
export const PieChart = whenSeen(200, () => import('./PieChart.vue'))

export { chartOf, colors, type ChartData, type Figure, type Series, type Slice } from './chart'
