/** 1: servicing, 2: daily cleaning. */
export type ProjectType = 1 | 2

export const projectTypes: Record<ProjectType, string> = { 1: '整备作业', 2: '日常保洁' }

/** Servicing, which also covers spare parts: the item, and the problem if it wasn't done. */
const servicing: [item: string, problem: string][] = [
  ['垃圾袋更换', '垃圾袋未更换'],
  ['清洁袋补充', '清洁袋数量不足'],
  ['卷纸补充', '卷纸缺失'],
  ['擦手纸补充', '擦手纸缺失'],
  ['洗手液补充', '洗手液余量不足三分之一'],
  ['头枕片更换', '头枕片有污渍'],
  ['座椅套更换', '座椅套破损'],
  ['一次性纸杯补充', '纸杯缺失'],
  ['服务指南、安全须知补充', '服务指南缺页或缺失'],
  ['座椅转向', '座椅方向不一致'],
  ['窗帘归位', '窗帘未收至顶端'],
  ['小桌板复位', '小桌板未收起'],
  ['马桶垫圈纸补充', '垫圈纸缺失'],
  ['香薰片更换', '香薰片已失效']
]

/** Daily cleaning: position, item, problem, and the points deducted for it. */
const cleaning: [position: string, item: string, problem: string, score: number][] = [
  ['客室', '垃圾桶内外壁清洁', '有油污', 0.5],
  ['客室', '车厢地面清洁', '有水渍、鞋印', 1],
  ['客室', '地毯吸尘', '有碎屑', 0.5],
  ['客室', '座椅表面及缝隙清洁', '缝隙有食物残渣', 1],
  ['客室', '座椅网兜清洁', '网兜内有杂物', 0.5],
  ['客室', '小桌板正反面擦拭', '背面有胶印', 0.5],
  ['客室', '扶手擦拭', '有手印', 0.5],
  ['客室', '车窗玻璃及窗台擦拭', '窗台积尘', 0.5],
  ['客室', '行李架擦拭', '积尘', 0.5],
  ['客室', '大件行李存放处清洁', '有遗留物', 1],
  ['客室', '电源插座周边及座椅下方踏板夹缝清洁（含商务座可躺座椅滑轨）', '夹缝有积尘和纸屑', 1],
  ['卫生间', '洗手台面及镜面擦拭', '台面有水渍', 1],
  ['卫生间', '便器内外壁清洁', '有尿垢', 2],
  ['卫生间', '卫生间地面清洁', '地面积水', 1],
  ['卫生间', '婴儿护理台擦拭', '有灰尘', 0.5],
  ['通过台', '电茶炉及接水盘清洁', '接水盘有茶渍', 1],
  ['通过台', '车门玻璃及踏板清洁', '踏板有泥渍', 0.5],
  ['通过台', '风挡连接处清洁', '有积尘', 0.5],
  ['餐车', '吧台台面清洁', '有油渍', 1],
  ['餐车', '微波炉、冷藏柜外表面擦拭', '有油污', 0.5]
]

export const cleanItems = cleaning.map(([inspectionPosition, operationName, , score], index) =>
  ({ id: 901 + index, operationName, inspectionPosition, score }))

export const itemsOf: Record<ProjectType, string[]> = {
  1: servicing.map(([item]) => item),
  2: cleanItems.map(item => item.operationName)
}

const problems = new Map<string, string>([
  ...servicing,
  ...cleaning.map(([, item, problem]) => [item, problem] as const)
])

/** The usual description of a problem with an item. */
export const usualProblem = (item: string): string => problems.get(item) ?? '不符合作业标准'
