/*
 * Holds the fixed choices for reports as nested lists of codes, labels and values. The dictCode of
 * a main fault type, such as 121, is also the key to its descriptions, which phenomenaOf looks up
 * and filters. The evaluation tree stands apart and uses strings that grow by one digit per level.
 * The sample orders find a fault type by its dictValue and quote description codes directly, so
 * changes here have to be matched there.
 */
import type { FaultType, Phenomenon as OfferedPhenomenon } from '@/apps/media-maintenance/faultTypes'

/** Options to choose from: fault types, descriptions, and categories of safety problems. */

const type = (dictCode: number, dictLabel: string, dictValue = dictLabel): FaultType => ({ dictCode, dictLabel, dictValue })
/** The user types the fault themselves. */
const otherType = (dictCode: number) => type(dictCode, '其他（请补充）', '')

export const faultTypes: (FaultType & { children: FaultType[] })[] = [
  { ...type(121, '灯箱照明故障'), children: [
    type(1211, '平面灯箱故障'), type(1212, '滚动灯箱故障'), type(1213, '挂幅灯箱故障'), type(1214, '黑豆灯箱故障'),
    type(1215, '看牌故障'), type(1216, '站铭牌故障'), type(1217, '展位设备故障'), otherType(1219)
  ] },
  // A charging post (125) isn't an advertising medium and has no media number.
  { ...type(122, '电子设备故障'), children: [
    type(123, '大屏信息屏故障'), type(124, 'LCD刷屏机故障'), type(125, '充电桩故障'), otherType(1229)
  ] },
  { ...type(126, '配电柜故障'), children: [
    type(1261, '漏电保护动作'), type(1262, '空开损坏'), type(1263, '三相电压异常'), otherType(1269)
  ] },
  { ...type(127, '画面破损'), children: [
    type(1271, '灯箱画布破损'), type(1272, '防撞条破损'), type(1273, '玻璃贴画面破损'),
    type(1274, '座椅垫画面破损'), type(1275, '闸机贴画面破损'), type(1276, '灯箱画面不符')
  ] }
]

/** Damage to a medium's picture, which can be solved with a new poster. */
export const pictureDamages = faultTypes.find(each => each.dictCode === 127)!.children.map(child => child.dictValue)

interface Phenomenon extends OfferedPhenomenon {
  /** "2": offered for new reports. "1": only used in old orders. */
  listClass: '1' | '2'
}

/**
 * The code of a part is the parent's code followed by its position: 212 with five parts gives 2121
 * to 2125, and more than nine would leave that block. A part whose label starts with 其他 gets
 * cssClass '2', here 2125, and the rest get '0'.
 */
const phenomenon = (dictCode: number, dictLabel: string, cssClass: Phenomenon['cssClass'] = '0', parts: string[] = []): Phenomenon => ({
  dictCode, dictLabel, dictValue: dictLabel, cssClass, listClass: '2',
  children: parts.map((part, index) => ({
    dictCode: dictCode * 10 + index + 1, dictLabel: part, dictValue: part, cssClass: part.startsWith('其他') ? '2' : '0'
  }))
})
/**
 * listClass comes after the spread so that it replaces the '2' set by phenomenon.
 */
const former = (dictCode: number, dictLabel: string): Phenomenon => ({ ...phenomenon(dictCode, dictLabel), listClass: '1' })

/**
 * Keys are the dictCodes of the main types in faultTypes. A type without an entry here has no
 * descriptions to offer.
 */
const phenomena: Record<number, Phenomenon[]> = {
  121: [
    phenomenon(211, '整箱不亮'),
    phenomenon(212, '局部不亮', '1', ['上部不亮', '下部不亮', '左侧不亮', '右侧不亮', '其他位置']),
    phenomenon(213, '灯光闪烁'),
    phenomenon(214, '箱体损坏', '2'),
    former(219, '亮度不足（2022年前分类）')
  ],
  122: [
    phenomenon(221, '黑屏'),
    phenomenon(222, '显示异常', '1', ['花屏', '偏色', '局部坏点', '其他显示异常']),
    phenomenon(223, '无法开机'),
    phenomenon(224, '外观损坏', '2')
  ],
  126: [
    phenomenon(251, '柜门无法锁闭'),
    phenomenon(252, '指示灯异常', '1', ['电源指示灯不亮', '故障指示灯常亮', '其他指示灯异常']),
    phenomenon(253, '三相电压不平衡', '3', ['A相电压', 'B相电压', 'C相电压']),
    phenomenon(254, '空开跳闸', '2'),
    phenomenon(255, '空开烧毁', '2')
  ],
  127: [
    phenomenon(271, '画面脱落'),
    phenomenon(272, '画面破损', '1', ['破损面积小于10%', '破损面积10%至50%', '破损面积大于50%', '其他破损情况']),
    phenomenon(273, '画面与合同不符', '2')
  ]
}

/**
 * Without a listClass all descriptions are returned: five for 121, but four with 2, since 219 is a
 * former one. Both arguments may be numbers or numeric strings, and an unknown type gives an empty
 * list.
 */
export const phenomenaOf = (faultTypeId: unknown, listClass: unknown) =>
  (phenomena[Number(faultTypeId)] ?? []).filter(each => !listClass || each.listClass === String(listClass))

const branch = <Child>(dictValue: string, dictLabel: string, children: Child[]) => ({ dictLabel, dictValue, children })
/**
 * Appends the position to the parent's value, so '12' with three labels gives '121', '122' and
 * '123'.
 */
const situations = (value: string, ...labels: string[]) =>
  labels.map((dictLabel, index) => ({ dictLabel, dictValue: `${value}${index + 1}` }))

/** The three levels for evaluating safety problems. */
export const evaluationTree = [
  branch('1', '安全防护', [
    branch('11', '未设置作业围挡', situations('11', '旅客稀少区域', '客流密集区域', '站台边缘')),
    branch('12', '未佩戴防护用品', situations('12', '安全帽', '安全带', '反光背心')),
    branch('13', '工具材料侵入站台安全线', situations('13', '已及时清理', '经提醒后清理', '影响列车运行'))
  ]),
  branch('2', '用电作业', [
    branch('21', '未断电作业', situations('21', '低压照明回路', '配电柜回路')),
    branch('22', '临时用电不规范', situations('22', '线路无保护', '私接站房电源'))
  ]),
  branch('3', '现场管理', [
    branch('31', '作业后未清理现场', situations('31', '遗留垃圾', '遗留工具', '遗留易燃物')),
    branch('32', '作业人员与报备不符', situations('32', '人数不符', '人员未报备'))
  ])
]
