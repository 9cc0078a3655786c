import { is, type DailyRow, type FaultRow, type Step, type WorkReport } from '../../orders'

/** What an export can tell of an order, in the order in which it is offered. */

/** A fault order with what has become of it. */
export interface FaultStory {
  order: FaultRow
  steps: readonly Step[]
  /** What the maintenance firm reported, once it has. */
  work?: WorkReport
}

type Columns<Source> = Record<string, (source: Source) => unknown>

const verdicts: Record<string, string> = { 0: '设备故障', 1: '设备正常', 2: '其他情况' }
export const verdictText = ({ isCheckOk }: Pick<DailyRow, 'isCheckOk'>): string => verdicts[isCheckOk] ?? '状态未知'
export const lateText = ({ isTimeout }: Pick<FaultRow, 'isTimeout'>): string => (is(isTimeout, 0) ? '否' : '是')

const lines = (texts: readonly string[] | null | undefined) => (texts ?? []).join('\n')

function opinion({ resultJson }: Step): string {
  if (resultJson?.attitude === undefined) return ''
  return is(resultJson.attitude, 0) ? '不同意' : '同意'
}
const told = (step: Step) => [step.createTime, step.processName, step.processorName, opinion(step), step.resultJson?.remark].filter(Boolean).join(' ')

export const dailyColumns: Columns<DailyRow> = {
  提交人: order => order.submitterName,
  提交时间: order => order.submitTime,
  当前审批节点: order => order.processName,
  巡检日期: order => order.inspectDate,
  巡检作业分类: order => order.workType,
  巡检情况: verdictText,
  单位: order => order.companyName,
  所属部门: order => order.deptName,
  巡检车站: order => order.stationName,
  现场定位: order => order.address,
  审批结果: ({ updateTime, processName, remark }) => (updateTime ? [processName, remark].filter(Boolean).join(' ') : ''),
  提交审批人: order => order.reviewerName,
  LED大屏巡检照片: order => lines(order.led),
  候车室巡检照片: order => lines(order.room),
  站台层巡检照片: order => lines(order.platform),
  到达层巡检照片: order => lines(order.arrive),
  展位巡检照片: order => lines(order.table),
  配电柜巡检照片: order => lines(order.electric)
}

const reported: Columns<FaultStory> = {
  提交人: ({ order }) => order.submitterName,
  提交时间: ({ order }) => order.submitTime,
  当前审批节点: ({ order }) => order.processName,
  提报日期: ({ order }) => order.inspectDate,
  故障分类: ({ order }) => order.workType,
  具体故障描述: ({ order }) => order.remark,
  单位: ({ order }) => order.companyName,
  所属部门: ({ order }) => order.deptName,
  巡检车站: ({ order }) => order.stationName,
  设备编号: ({ order }) => order.deviceCode,
  是否超时进场维保: ({ order }) => lateText(order),
  提报维保部门: ({ order }) => order.operatorDeptName,
  设备故障照片: ({ order }) => lines(order.faultUrl)
}

/** These take more than the order itself. */
const followed: Columns<FaultStory> = {
  维保部门确认故障情况描述: ({ work }) => work?.faultReason,
  进场处理日期: ({ work }) => work?.workDate,
  故障处理完毕确认照片: ({ work }) => lines(work?.afterFixUrls),
  进场维保超时原因: ({ work }) => work?.timeoutReason,
  维保单位: ({ work }) => work?.operationCompany,
  本次维保负责人: ({ work }) => work?.operator,
  提报经营部经理: ({ work }) => work?.businessReviewerName,
  提报工程部专职: ({ work }) => work?.engineerReviewerName,
  审批情况: ({ steps }) => lines(steps.filter(({ processStatus }) => processStatus !== 'EMPTY').map(told))
}

export const faultColumns: Columns<FaultStory> = { ...reported, ...followed }
export const needsStory = (fields: readonly string[]): boolean => fields.some(field => field in followed)

/** The chosen columns with their heads, one line for each source. */
export const tableOf = <Source>(columns: Columns<Source>, fields: readonly string[], sources: readonly Source[]): unknown[][] => {
  const chosen = Object.entries(columns).filter(([name]) => fields.includes(name))
  return [chosen.map(([name]) => name), ...sources.map(source => chosen.map(([, value]) => value(source)))]
}
