/*
 * Defines the member reports, each of which pairs a loader for a period with the charts that draw
 * its figures. The base charts are written once and copied into the reports with another axis,
 * title or unit, so a change to one affects both the combined report and the chart's own page.
 */
import { $http } from '../../app'
import type { MemberFigures } from '../../figures'
import type { Period } from '../../period'
import { figuresOf, SILENT } from '../../replies'
import type { MemberChart } from './charts'

const passengers: MemberChart = { title: '点餐客流', list: 'orderNum', lines: { 点餐客流: 'totalCustomers' }, unit: '人' }
const returning: MemberChart = { title: '重复下单', list: 'reportOrderNum', lines: { 重复下单: 'totalOldCustomers' }, unit: '人' }
/**
 * Without rows, `memberChart` shows the single name 支付方式 in the legend instead of the three ways
 * to pay.
 */
const orders: MemberChart = {
  title: '客流下单对比', list: 'orderSum', lines: { 支付宝: 'payAliTimes', 微信: 'payWechatTimes', 银联: 'payUnTimes' }, unit: '单', emptyName: '支付方式'
}
const newcomers: MemberChart = { title: '新增用户数', list: 'newCustomers', lines: { 新增用户: 'totalNewCustomers' }, unit: '人' }

const members = (period: Period) => figuresOf($http.membersData(period), SILENT)
async function flow(period: Period) {
  const orderNum = await figuresOf($http.memberFlow(period), SILENT)
  // Wrapped under the key that the `passengers` chart names in its `list`.
  return { orderNum }
}

/** The axis goes up to at least 6, and doesn't shrink when the figures change. */
const axis = { least: 6, keeps: true }

/**
 * `load` may return only some of the lists, so the charts must fit the loader: `flow` supplies
 * just `orderNum`, which is enough for `passengers` but not for the others.
 */
export interface MemberReport {
  load: (period: Period) => Promise<Partial<MemberFigures> | undefined>
  charts: MemberChart[]
}

/**
 * Overrides must follow the spread chart, or the base values would win; this is how `title:
 * undefined` removes a title.
 */
export const reports = {
  all: { load: members, charts: [passengers, returning, orders, newcomers].map(chart => ({ ...chart, axis: { ...axis, margin: 2, divisions: 8 } })) },
  passengers: { load: flow, charts: [{ ...passengers, axis: { ...axis, margin: 3 } }] },
  returning: { load: members, charts: [{ ...returning, title: undefined, axis: { ...axis, divisions: 6 } }] },
  // On its own page, this chart counts people instead of orders.
  orders: { load: members, charts: [{ ...orders, unit: '人', axis: { divisions: 8 } }] },
  newcomers: { load: members, charts: [{ ...newcomers, axis: { ...axis, divisions: 6 } }] }
} satisfies Record<string, MemberReport>

export type MemberReportName = keyof typeof reports
