/*
 * Turns repairs into report rows, both for the samples and for repairs that are sent in. A repair
 * has no record of its own: it exists as one or more rows with the same id, so whoever changes a
 * repair has to change all its rows. The spare parts serve as the list on offer and as the source
 * of the parts used in the samples.
 */
import type { Repair, RepairRow, SparePart, UsedPart } from '@/apps/device-warehouse/pages/repairs/repairs'
import { daysFromNow, momentText } from '../../framework'
import type { Device } from './devices'
import { warehouses } from './warehouses'

/**
 * The samples refer to these parts by position (0, 3, 5 and 7), so a part added anywhere but at
 * the end changes what they used.
 */
export const spareParts: SparePart[] = [
  ['磁控管', '2M219J', '微波炉配件', '个'],
  ['高压变压器', 'MD-801EMR-1', '微波炉配件', '个'],
  ['转盘电机', 'SM-16E', '微波炉配件', '个'],
  ['高压保险丝', '5KV-0.8A', '通用电料', '根'],
  ['不锈钢加热管（带温度保险与防干烧探头）', 'TCL-25-JR-380V-6KW', '开水炉配件', '根'],
  ['门封条', 'LC-120-MF', '冷藏柜配件', '米'],
  ['温控器', 'KSD301-85', '通用电料', '个'],
  ['人工费', '', '工费', '小时']
].map(([itemName, modelNumbers, itemClass, unit]) => ({ itemName, modelNumbers, itemClass, unit }))

const used = (part: number, amount: number): UsedPart => ({ ...spareParts[part]!, amount })

/** One row for each spare part, as in the report, or a single row without parts. */
export function rowsOf(id: number, device: Device, at: Date, { storageName, reasonType, jsonString, items }: Pick<Repair, 'storageName' | 'reasonType' | 'jsonString' | 'items'>): RepairRow[] {
  // The fields that all rows of the repair share. Text in `jsonString` that can't be parsed throws
  // here, before any row exists.
  const repair: RepairRow = {
    work_order_id: id,
    work_order_name: `${device.equipName}仓库维修`,
    work_order_dst_storage_name: String(storageName),
    equip_code: device.equipCode,
    equip_name: device.equipName,
    equip_item_class: device.type.itemClass,
    equip_model_numbers: device.type.modelNumbers,
    work_order_create_time: momentText(at),
    reason_type: Number(reasonType),
    memo: (JSON.parse(jsonString) as { memo: string }).memo
  }
  if (!items.length) return [repair]
  // Three parts give three rows that differ only in the part and its amount.
  return items.map(({ itemName, modelNumbers, itemClass, unit, amount }) => ({ ...repair, item_name: itemName, model_numbers: modelNumbers, item_class: itemClass, unit, amount }))
}

/** Two repairs from today, one of them deleted, and one from yesterday. */
export function sampleRepairs(devices: Device[]): RepairRow[] {
  // `device` is a position in the sample list, not an id: 3 is a microwave, 18 a water boiler and
  // 26 a display fridge.
  const repair = (id: number, device: number, at: Date, reasonType: string, memo: string, ...items: UsedPart[]) =>
    rowsOf(id, devices[device]!, at, { storageName: warehouses[0].name, reasonType, jsonString: JSON.stringify({ memo }), items })
  const deleted = repair(71_202, 18, daysFromNow(0, '00:20'), '3', '').map(row => ({ ...row, refuse_mark: 1 }))
  // Newest first, the order that new repairs keep by being put in front. The first repair used
  // three parts, so there are five rows in all.
  return [
    ...repair(71_203, 3, daysFromNow(0, '00:40'), '2', '更换磁控管与保险丝，试机 10 分钟正常', used(0, 1), used(3, 2), used(7, 1)),
    ...deleted,
    ...repair(71_198, 26, daysFromNow(-1, '15:12'), '9', '更换门封条', used(5, 3))
  ]
}
