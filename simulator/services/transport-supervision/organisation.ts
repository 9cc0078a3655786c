/*
 * Builds the fixed cast of the supervision simulator: people, units with their stations and staff,
 * problem types, risks and toilets. The units come from the railway's shared sections and
 * stations, which are joined by position in their lists, so the order of those lists decides who
 * belongs where. Ids are also derived from list positions, and the samples and tests refer to some
 * of them directly.
 */
import type { Category, Risk } from '@/apps/transport-supervision/endpoints'
import { sections } from '../../railway/organisation'
import { employee, person } from '../../railway/people'
import { stations } from '../../railway/stations'
import { inTurn, same } from '../../framework'

/** Who is responsible for what, and the types of problems. */

export const inspector = person('白雪峰')
export const colleague = person('江月')
export const manager = employee('周文渊', '站段管理员', '安全监察科', '云州客运段')
export const stationMaster = employee('沈若溪', '车站值班站长', '客运车间', '云州南站')
export const auditor = employee('顾长林', '客运监察主管', '客运部', '铁路局')

export interface Unit {
  id: number
  name: string
  stations: { id: number; stationName: string }[]
  managers: { userId: number; userName: string }[]
  /** The staff of its stations and crew teams. */
  staff: { userId: number; userName: string }[]
}

/**
 * Matched to sections by index, so each section needs an entry here: spreading a missing one into
 * the staff below would throw.
 */
const managers = [[manager, employee('邵佳音', '站段管理员', '技术科', '云州客运段')], [employee('覃海燕', '站段管理员', '安全科', '临江客运段')], [employee('骆宾', '站段管理员', '安全科', '望海客运段')], [employee('古丽娜尔·买买提江', '站段管理员', '安全科', '青岚客运段')]]

/**
 * Stations are dealt out in rotation: with four sections, places 0, 4 and 8 go to the first unit.
 * The crew is two posts times two teams, so the first unit gets 贾立新（一队） through 贾晓彤（二队）, and the
 * one station master is on every unit's staff.
 */
export const units: Unit[] = sections.map(({ sectionId, sectionName }, index) => ({
  id: sectionId,
  name: sectionName,
  stations: stations.filter((_, place) => place % sections.length === index).map(({ stationId, stationName }) => ({ id: stationId, stationName })),
  managers: managers[index]!,
  staff: [...managers[index]!, stationMaster, ...['列车长', '列车员'].flatMap(post => ['一队', '二队'].map(team => employee(`${inTurn(['贾', '毕', '褚', '阮'], index)}${post === '列车长' ? '立新' : '晓彤'}（${team}）`, post, team, sectionName)))]
}))
export const unitOf = (id: unknown) => units.find(unit => same(unit.id, id))
export const stationOf = (id: unknown) => units.flatMap(({ stations }) => stations).find(station => same(station.id, id))

export const names = (people: readonly { userId: number; userName: string }[]) => Object.fromEntries(people.map(({ userId, userName }) => [userId, userName]))

/** Each type with the points deducted for it. One has none yet. */
const types: [group: string, types: [name: string, deduction: number | null][]][] = [
  ['环境卫生', [['厕所保洁不达标', 15], ['候车区地面有积水', 30], ['垃圾清运不及时', 22.5]]],
  ['客运服务', [['服务用语不规范', 55], ['重点旅客未按规定交接', 72], ['检票口未按时开检', 60]]],
  ['设备设施', [['引导标识缺失或信息错误', 38], ['无障碍设施被占用，轮椅旅客无法正常通行', 80], ['自动售货机占用通道', null]]],
  ['列车作业', [['车厢温度异常未处置', 45], ['餐车食品标签缺失', 66]]]
]
const flat = types.flatMap(([group, entries]) => entries.map(([name, deduction]) => ({ group, name, deduction })))
/**
 * Ids follow the flattened order, from 301 for 厕所保洁不达标 to 311 for 餐车食品标签缺失. Inserting a type
 * renumbers those after it, and the samples count on the two train types being at indexes 9 and
 * 10.
 */
export const problemTypes = flat.map((type, index) => ({ ...type, id: 301 + index }))
export const categories: Record<string, Category[]> = Object.fromEntries(types.map(([group]) =>
  [group, problemTypes.filter(type => type.group === group).map(({ id, name }) => ({ id, questionName: name, categoryName: name }))]))

export const risks: Risk[] = [
  '厕所蹲位堵塞，地面湿滑，未放置“小心地滑”警示牌', '厕所洗手液用尽超过两小时未补充', '候车厅东侧地面积水，旅客有滑倒风险', '站台端部垃圾桶满溢',
  '检票口晚于规定时间开检，旅客聚集', '客运员解答旅客询问时态度生硬', '轮椅旅客到站后无人接车', '电梯口引导屏显示的检票口与实际不符',
  '无障碍通道堆放保洁工具', '车厢温度低于规定下限，列车长未联系随车机械师处置', '餐车预包装食品未标注生产日期', '应急照明灯故障未及时报修，夜间疏散通道照度不足'
].map((securityRiskDesc, index) => ({ id: 701 + index, securityRiskDesc, problemNo: `KY-${String(index + 1).padStart(3, '0')}` }))

/**
 * Gives six toilets, three kinds on each of two floors. An odd station id puts them on the east
 * side, so 41001 starts with 1层东侧男厕.
 */
export const toiletsOf = (stationId: unknown) => [1, 2].flatMap(floor => ['男厕', '女厕', '无障碍卫生间'].map(kind => ({ toiletNumber: `${floor}层${Number(stationId) % 2 ? '东' : '西'}侧${kind}` })))
