import type { Month } from '@/common/utils/month'
import type { Fact } from '@/components/facts'

/** A month's attendance: a code for each day in `time_1` to `time_31`, and totals in the other fields. */
export type MonthRow = Record<string, string | number | null>

/** The code of a day. A row's days from the 26th on belong to the previous month. */
export const codeOf = (row: Partial<MonthRow>, day: string) => row[`time_${Number(day.slice(-2))}`]

/** The labels that every summary shows. The service adds others. */
export const defaultLabels = ['出勤天', '月工时', '加班工时']

export const summaryOf = (labels: readonly string[], row: Partial<MonthRow>): Fact[] =>
  labels.map(label => [label, row[allFields[label] ?? '']])

const DAY = 86_400_000

/** Whether the calendar can show a month: it has begun, less than `befLimMonth` × 30 days ago. */
export function isViewable({ year, month }: Month, now = Date.now(), befLimMonth = 12): boolean {
  const age = now - new Date(year, month - 1, 1).getTime()
  return age > 0 && age < 30 * befLimMonth * DAY
}

/** The field behind each label. Some labels share one. */
const allFields: Record<string, string> = {
  /* Month and employee */
  考勤月: 'attendanceMonth', 考勤组织: 'hrOrgUnit', 部门: 'adminOrg', 员工编号: 'empNumber', 姓名: 'empName', 岗位: 'positionname',
  /* Kinds of attendance */
  带班: 'typexl_db', 实作: 'typexl_sz', '带班+2': 'typexl_db2', 艺: 'typexl_y', 疗养: 'typexl_ly', 公派: 'typexl_gp', 公派半天: 'typexl_gpbt',
  助勤: 'typexl_zq', 献血: 'typexl_xx', 培训半天: 'typexl_pxbt', 培: 'typexl_p', 年: 'typexl_n', 年2: 'typexl_n2', 年事: 'typexl_ns',
  年辞: 'typexl_nc', 常态早: 'typexl_ctz', 早: 'typexl_z', 店: 'typexl_d', 新: 'typexl_x', 新辞: 'typexl_xc', 待培: 'typexl_dp',
  复工: 'typexl_fg', 待: 'typexl_dai', '地勤/一口价': 'typexl_dq', 确诊: 'typexl_qz', 疑似: 'typexl_ys', 隔8: 'typexl_g8',
  '隔5.8': 'typexl_g58', 封: 'typexl_f', 隔事: 'typexl_gs', 封事: 'typexl_fs', 输出: 'typexl_sc', 输出开始: 'typexl_scks',
  输出结束: 'typexl_scjs', 婚: 'typexl_h', 婚事: 'typexl_hs', 丧: 'typexl_s', 丧事: 'typexl_ss', 护: 'typexl_hu', 热备: 'typexl_rb',
  备: 'typexl_b', 特备: 'typexl_tb', 检备: 'typexl_jb', 晚点: 'typexl_wd', 专工时: 'typexl_zgs', 专次数: 'typexl_zcs', 试车: 'typexl_sc',
  伤休: 'typexl_sx', 台风: 'typexl_tf', 停: 'typexl_t', 便: 'typexl_bian', 搭车: 'typexl_dc', 乘车: 'typexl_cc', 折: 'typexl_z',
  库折: 'typexl_kz', 病: 'typexl_bing', 孕: 'typexl_y', 事: 'typexl_shi', 产: 'typexl_c', 小产: 'typexl_xc', 旷: 'typexl_k',
  伤: 'typexl_shang', 返校: 'typexl_fx', 轮休: 'typexl_lx', 补休: 'typexl_bx', 调休: 'typexl_tx', 停工: 'typexl_tg', 务工: 'typexl_wg',
  未出乘: 'typexl_wcc', 调: 'typexl_tiao', 空白考勤: 'typexl_kbkq',
  /* Groups of kinds */
  '带班(大类)': 'typedl_db', '公派(大类)': 'typedl_gp', '年休(大类)': 'typedl_nx', '早(大类)': 'typedl_z', '新(大类)': 'typedl_x',
  '隔离(大类)': 'typedl_gl', '输出(大类)': 'typedl_sc', '婚(大类)': 'typedl_h', '丧(大类)': 'typedl_s', '备班(大类)': 'typedl_bb',
  '停(大类)': 'typedl_t', '便乘(大类)': 'typedl_bc', '折返(大类)': 'typedl_zf',
  /* Totals */
  出勤天: 'cqt', 月工时: 'ygs', 加班工时: 'jbgs', 当月假天数: 'jts', 地面工时: 'dmgs', 乘务工时: 'cwgs', 备班工时: 'bbgs', 专补: 'typexl_zb'
}
