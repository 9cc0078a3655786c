/*
 * Makes ten sample work orders for devices of the first warehouse and pairs each with the list
 * that shows it. Each row of `samples` is joined with a device chosen by position, so the devices
 * have to arrive in the order in which they were made. The list is kept beside the order, not in
 * it, and a later review has to change both.
 */
import type { WorkOrder } from '@/apps/device-warehouse/pages/orders/orders'
import { person } from '../../railway/people'
import { dayText, daysFromNow, inTurn, momentText, type BackEnd } from '../../framework'
import { known, type Device } from './devices'
import { warehouses } from './warehouses'

/** `type` is the list that shows the order. 3: to be reviewed by the warehouse, 1: in progress, 2: done. */
export interface ListedOrder {
  type: 1 | 2 | 3
  order: WorkOrder
}

/**
 * `hours` is the age of the order. `states` is spread last and can replace any field made before
 * it: the fourth order gets a `json` that breaks off in the middle, so reading its memo has to
 * cope with text that can't be parsed.
 */
const samples: [ListedOrder['type'], hours: number, memo: string, pictures: number, states: Partial<WorkOrder>][] = [
  [3, 1, '转盘不转，加热后有焦味，请尽快更换，列车明早 07:20 出库', 2, { dealState: 0, remindMark: 1 }],
  [3, 3, '', 0, { dealState: 0 }],
  [3, 6, '门锁损坏，关不上门', 7, { dealState: 0 }],
  [3, 20, '', 0, { dealState: 0, json: '{"memo":"显示屏乱码' }],
  [1, 26, '接通电源后无反应', 1, { dealState: 0, checkState: 0 }],
  [1, 30, '漏水', 0, { dealState: 0, checkState: 1 }],
  [2, 50, '压缩机不启动', 1, { dealState: 1, checkState: 1 }],
  [2, 75, '更换支架', 0, { dealState: 0, checkState: -1, reason: '仓库设备紧缺,本周内到货' }],
  [2, 99, '加热慢', 1, { dealState: -1, checkState: 1 }],
  [2, 120, '插头松动', 0, { dealState: 0, checkState: 0 }]
]

export function sampleOrders(backEnd: BackEnd, devices: Device[]): ListedOrder[] {
  const first = devices.findIndex(({ equipCode }) => equipCode === known.own)
  return samples.map(([type, hours, memo, pictures, states], index) => {
    // Every fourth device from the first sample code on: positions 0, 4 and so on up to 36. They
    // stay within the 39 devices of the first warehouse and reach all five kinds that have
    // devices. With fewer than 37 devices the last one would be undefined and the next lines would
    // fail.
    const device = devices[first + index * 4]!
    const asked = new Date(Date.now() - hours * 3_600_000)
    // Addresses joined by commas, or '' without pictures. They go into `json` with the memo,
    // whereas the order's own `image` shows the device type.
    const image = Array.from({ length: pictures }, (_, picture) => backEnd.samplePicture(`${device.equipName!.slice(0, 6)}故障 ${picture + 1}`)).join(',')
    // The number ends in 101 to 110, which keeps orders of the same day apart. The day of the
    // journey follows the age in full days: 26 hours give yesterday, 75 hours three days ago, and
    // up to 24 hours today.
    return {
      type,
      order: {
        workOrderNo: `GD${dayText(asked).replaceAll('-', '')}${101 + index}`,
        workOrderName: `${device.equipName}更换申请`,
        image: device.type.itemImage,
        equipCode: device.equipCode,
        storageName: warehouses[0].name,
        cdh: inTurn(['CRH380A-2641', 'CR400AF-B-2118', 'CRH2A-4072'], index),
        jlCc: inTurn(['G1025', 'D5396', 'G2208'], index),
        jlDate: dayText(daysFromNow(hours > 24 ? -Math.floor(hours / 24) : 0)),
        createTime: momentText(asked),
        applyUser: inTurn(['孙丽娜', '高建军', '阿依古丽·热合曼'].map(name => person(name).userName), index),
        applyTime: momentText(asked),
        json: JSON.stringify({ memo, image }),
        itemName: device.equipName,
        itemClass: device.type.itemClass,
        modelNumber: device.type.modelNumbers,
        manufacturerEquipId: device.manufacturerEquipId,
        ...(device.ratedVoltageFrequency && {
          ratedVoltageFrequency: device.ratedVoltageFrequency, ratedInputPower: device.ratedInputPower, ratedOutputPower: device.ratedOutputPower,
          ratedWorkFrequency: device.ratedWorkFrequency, lotNumber: device.lotNumber, productCode: device.productCode
        }),
        ...states
      }
    }
  })
}
