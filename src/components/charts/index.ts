import { whenSeen } from '../whenSeen'

/** The charts and their drawing library are loaded when the first one is scrolled into view. */
export const Chart = /* @__PURE__ */ whenSeen(280, () => import('./Chart.vue'))
export const PieChart = /* @__PURE__ */ whenSeen(200, () => import('./PieChart.vue'))

export { chartOf, colors, type ChartData, type Figure, type Slice } from './chart'
