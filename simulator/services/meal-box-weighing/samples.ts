/*
 * Supplies the master data and the starting lists for the weighing service. Suppliers, warehouses
 * and meals are constants, while the lists are built anew on each call, with days counted from
 * today. The caller receives the arrays themselves and may change them, together with the function
 * that makes a further sampled meal. Meals, suppliers and trains are picked by index, so the data
 * is the same on every call apart from times and pictures.
 */
import type { Batch, Material, Sampling, Warehouse, WeightStandard } from '@/apps/meal-box-weighing/records'
import { dayText, daysFromNow, inTurn, momentText, type BackEnd } from '../../framework'

export const suppliers = [
  { supplierNumber: 'GYS0031', supplierName: '云州天和食品有限公司' },
  { supplierNumber: 'GYS0044', supplierName: '临江味来中央厨房餐饮管理有限公司' },
  { supplierNumber: 'GYS0058', supplierName: '青岚绿源净菜' }
]

export const warehouses: Warehouse[] = [
  { warehouseNumber: 'CK01', warehouseName: '云州配餐基地冷链仓' },
  { warehouseNumber: 'CK02', warehouseName: '临江南站餐料仓' }
]

/**
 * Turns short tuples into standards numbered from 1 within the meal. ['鸡腿肉', 160] of SP1003
 * becomes SP1003-1 with an empty second ingredient, no second weight and a total of 420. Defaults
 * replace only undefined, so the null given for SP1006 stays null.
 */
const standardsOf = (code: string, ...standards: [string, number, (string | null)?, number?, number?][]): WeightStandard[] =>
  standards.map(([mainMaterial1, main1WeightStd, mainMaterial2 = '', main2WeightStd, total = 420], index) =>
    ({ productStandardId: `${code}-${index + 1}`, mainMaterial1, mainMaterial2, main1WeightStd, main2WeightStd, totalWeightStd: total }))

/** The meals with their standard weights. The vegetarian one has none yet. */
export const meals: { number: string; name: string; standards: WeightStandard[] }[] = [
  { number: 'SP1001', name: '宫保鸡丁套餐', standards: standardsOf('SP1001', ['鸡丁', 150, '花生米', 30], ['鸡丁', 130, '时蔬', 60, 400]) },
  { number: 'SP1002', name: '红烧牛腩套餐', standards: standardsOf('SP1002', ['牛腩', 120, '胡萝卜', 60, 430]) },
  { number: 'SP1003', name: '香菇滑鸡套餐', standards: standardsOf('SP1003', ['鸡腿肉', 160]) },
  { number: 'SP1004', name: '梅菜扣肉套餐', standards: standardsOf('SP1004', ['扣肉', 140, '梅干菜', 50]) },
  { number: 'SP1005', name: '素什锦套餐', standards: [] },
  { number: 'SP1006', name: '番茄牛肉意面（儿童装）', standards: standardsOf('SP1006', ['牛肉酱', 90, null, 0, 320]) }
]

const routes = ['G1025 云州东—望海', 'D5396 临江南—青岚', 'G2208 云州东—临江南']

export function samplesFor(backEnd: BackEnd) {
  /** A sampled meal. It can't be weighed without a train. */
  function sampled(index: number, train?: string): Material {
    // The standards are passed on as the meal's own array, not as a copy, so changing them on a
    // sampled meal would change the meal for everyone.
    const { number, name, standards } = inTurn(meals, index)
    return {
      materialNumber: number,
      materialName: name,
      picturefield: backEnd.samplePicture(name),
      produceDate: dayText(daysFromNow(-1)),
      weightStdList: standards,
      ...(train && { trainDate: dayText(daysFromNow(1)), routeName: train })
    }
  }

  // The day is an offset from today: 0 is today, -1 yesterday. Supplier and warehouse are indexes
  // into the lists above.
  const batch = (supplier: number, warehouse: number, days: number, materialList: Material[]): Batch =>
    ({ ...inTurn(suppliers, supplier), ...inTurn(warehouses, warehouse), inDate: dayText(daysFromNow(days)), materialList })

  // Newest first, as the service adds new samples at the front. The second and third deliveries
  // contain meals without a train, so both the weighable and the blocked case are present.
  const due: Batch[] = [
    { ...batch(0, 0, 0, [sampled(0, routes[0]), sampled(2, routes[0]), sampled(4, routes[1])]), sampleTime: momentText(daysFromNow(0, '07:42')) },
    { ...batch(1, 0, -1, [sampled(1, routes[2]), sampled(3)]), sampleTime: momentText(daysFromNow(-1, '08:05')) },
    { ...batch(2, 1, -1, [sampled(5)]), sampleTime: momentText(daysFromNow(-1, '08:11')) }
  ]

  const done: Batch[] = Array.from({ length: 31 }, (_, index) => {
    const material = sampled(index, inTurn(routes, index))
    // The vegetarian meal has no standard, so this is undefined there and the fallbacks below
    // apply.
    const standard = material.weightStdList?.[0]
    // Indexes 4, 10, 16, 22 and 28 fail the check; the other entries pass.
    const isCompliance = index % 6 === 4 ? '0' : '1'
    // Shifts the standard weight up by 4.5 if compliant and down by 12 if not, and gives an empty
    // text where there is no standard. Entry 0 has 150, 30 and 420, which become 154.50, 34.50 and
    // 424.50. Entry 4 uses the fallbacks 180 and 400, which become 168.00 and 388.00, with no
    // second weight.
    const weight = (wanted: number | string | null | undefined) => (wanted ? (Number(wanted) + (isCompliance === '1' ? 4.5 : -12)).toFixed(2) : '')
    return {
      ...batch(index, index, -2 - index, [{
        ...material,
        ...standard,
        mainMaterial1: standard?.mainMaterial1 ?? '素什锦',
        main1Weight: weight(standard?.main1WeightStd ?? 180),
        main2Weight: weight(standard?.main2WeightStd),
        totalWeight: weight(standard?.totalWeightStd ?? 400),
        isCompliance,
        otherIssue: isCompliance === '0' ? '主材偏少，已通知供应商补足下一批' : '',
        picture1: backEnd.samplePicture(`${material.materialName}称重`)
      }]),
      auditor: inTurn(['马国强', '姚敏'], index),
      auditdate: momentText(daysFromNow(-1 - index, '10:20'))
    }
  })

  // Two entries a day, the later time first, so that the log runs from newest to oldest. Entry 3
  // is yesterday's at 07:42 and shows a failed sampling; entry 5 reads 6 kinds, 3 sampled.
  const samplings: Sampling[] = Array.from({ length: 14 }, (_, index) => ({
    warehouseName: inTurn(warehouses, index).warehouseName,
    inDate: dayText(daysFromNow(-Math.floor(index / 2))),
    createtime: momentText(daysFromNow(-Math.floor(index / 2), index % 2 ? '07:42' : '08:05')),
    result: index === 3 ? '抽样失败：当日入库商品尚未分配车次，请在配送计划生成后重新抽样' : `共${4 + index % 3}种商品，抽取${1 + index % 3}种`
  }))

  return { due, done, samplings, sampled }
}
