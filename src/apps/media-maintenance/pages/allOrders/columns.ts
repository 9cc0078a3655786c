/*
 * Turns one order into the cells of an export line. `lineOf` looks up each chosen field in a
 * column table and passes the sources to its function, which takes the value from the list row or
 * awaits further data. A source that fails with a `UserError` spoils only the cells that need it
 * and marks the line as broken.
 */
import { sameCode } from '@/common/utils/codes'
import { UserError } from '@/common/utils/messages'
import { type DailyInspectionOrder, type DailyRow, type FaultOrder, type FaultRow, type Step, type WorkReport } from '../../orders'

/** The columns of an export, in the order in which they are offered and written. */

/** The data for the columns. The functions load more than the list contains, and are called only if a chosen column needs them. */
export interface DailySources {
  row: DailyRow
  /**
   * Called once for each chosen column that needs it, possibly at the same time. Nothing here
   * keeps the result, so a source that should load only once has to remember its own promise.
   */
  order(): Promise<DailyInspectionOrder>
}
export interface FaultSources {
  row: FaultRow
  order(): Promise<FaultOrder>
  steps(): Promise<readonly Step[]>
  /** The maintenance firm's report. Undefined if there is none yet. */
  work(): Promise<WorkReport | undefined>
}

/**
 * The key is both the name by which a field is chosen and the lookup key in `lineOf`. A column may
 * return a value or a promise, since `lineOf` awaits either.
 */
export type Columns<Sources> = Record<string, (sources: Sources) => unknown>

/**
 * Object keys are texts, so the codes 2 and '2' find the same entry.
 */
const verdicts: Record<string, string> = { 0: '设备故障', 1: '设备正常', 2: '其他情况' }
export const verdictText = ({ isCheckOk }: Pick<DailyRow, 'isCheckOk'>): string => verdicts[isCheckOk] ?? '状态未知'
export const lateText = ({ isTimeout }: Pick<FaultRow, 'isTimeout'>): string => (sameCode(isTimeout, 0) ? '否' : '是')

const joinLines = (texts: readonly string[] | null | undefined) => (texts ?? []).join('\n')

function opinion({ resultJson }: Step): string {
  const { attitude } = resultJson ?? {}
  // Compared with null and undefined explicitly because 0 is a decision, the rejection.
  if (attitude === undefined || attitude === null) return ''
  return sameCode(attitude, 0) ? '不同意' : '同意'
}
/**
 * Empty parts are dropped before joining, so a step without opinion and remark leaves no trailing
 * spaces.
 */
const stepText = (step: Step) => [step.createTime, step.processName, step.processorName, opinion(step), step.resultJson?.remark].filter(Boolean).join(' ')
/**
 * An empty or zero `updateTime` means that there was no review yet. The cell then stays empty
 * instead of showing the pending step as a result.
 */
const reviewText = ({ updateTime, processName, remark }: DailyInspectionOrder) => (updateTime ? [processName, remark].filter(Boolean).join(' ') : '')

export const dailyColumns: Columns<DailySources> = {
  提交人: ({ row }) => row.submitterName,
  提交时间: ({ row }) => row.submitTime,
  当前审批节点: ({ row }) => row.processName,
  巡检日期: async ({ order }) => (await order()).inspectDate,
  巡检作业分类: ({ row }) => row.workType,
  巡检情况: ({ row }) => verdictText(row),
  单位: async ({ order }) => (await order()).companyName,
  所属部门: ({ row }) => row.deptName,
  巡检车站: ({ row }) => row.stationName,
  现场定位: async ({ order }) => (await order()).address,
  审批结果: async ({ order }) => reviewText(await order()),
  提交审批人: async ({ order }) => (await order()).reviewerName,
  LED大屏巡检照片: async ({ order }) => joinLines((await order()).led),
  候车室巡检照片: async ({ order }) => joinLines((await order()).room),
  站台层巡检照片: async ({ order }) => joinLines((await order()).platform),
  到达层巡检照片: async ({ order }) => joinLines((await order()).arrive),
  展位巡检照片: async ({ order }) => joinLines((await order()).table),
  配电柜巡检照片: async ({ order }) => joinLines((await order()).electric)
}

export const faultColumns: Columns<FaultSources> = {
  提交人: ({ row }) => row.submitterName,
  提交时间: ({ row }) => row.submitTime,
  当前审批节点: ({ row }) => row.processName,
  提报日期: async ({ order }) => (await order()).inspectDate,
  故障分类: ({ row }) => row.workType,
  具体故障描述: ({ row }) => row.remark,
  单位: async ({ order }) => (await order()).companyName,
  所属部门: ({ row }) => row.deptName,
  巡检车站: ({ row }) => row.stationName,
  设备编号: async ({ order }) => (await order()).deviceCode,
  是否超时进场维保: ({ row }) => lateText(row),
  提报维保部门: async ({ order }) => (await order()).operatorDeptName,
  设备故障照片: async ({ order }) => joinLines((await order()).faultUrl),
  // Without a report the cell is undefined, which doesn't count as a failure.
  维保部门确认故障情况描述: async ({ work }) => (await work())?.faultReason,
  进场处理日期: async ({ work }) => (await work())?.workDate,
  故障处理完毕确认照片: async ({ work }) => joinLines((await work())?.afterFixUrls),
  进场维保超时原因: async ({ work }) => (await work())?.timeoutReason,
  维保单位: async ({ work }) => (await work())?.operationCompany,
  本次维保负责人: async ({ work }) => (await work())?.operator,
  提报经营部经理: async ({ work }) => (await work())?.businessReviewerName,
  提报工程部专职: async ({ work }) => (await work())?.engineerReviewerName,
  // Pending steps are left out, as nobody has acted on them; the others give one line each.
  审批情况: async ({ steps }) => joinLines((await steps()).filter(({ processStatus }) => processStatus !== 'EMPTY').map(stepText))
}

export interface Line {
  cells: unknown[]
  /** Whether something couldn't be loaded. The cells then contain the error text. */
  broken: boolean
}

/** Reads the chosen columns of one order. */
export async function lineOf<Sources>(columns: Columns<Sources>, fields: readonly string[], sources: Sources): Promise<Line> {
  let broken = false
  // `Promise.all` keeps the order of `fields` whichever column finishes first. Errors are caught
  // per field, so one failed cell doesn't discard the others.
  const cells = await Promise.all(fields.map(async field => {
    try {
      // The `await` is needed for the `catch` below to see a rejected promise. Each field must be
      // a key of `columns`; an unknown one throws a `TypeError`, which rejects the whole line.
      return await columns[field]!(sources)
    } catch (error) {
      if (!(error instanceof UserError)) throw error
      broken = true
      // An error without a message gives just 读取失败, without the colon.
      return ['读取失败', error.message].filter(Boolean).join('：')
    }
  }))
  return { cells, broken }
}
