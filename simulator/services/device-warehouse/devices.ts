/*
 * Builds the sample types and devices, and turns stored devices into the records and counts that
 * the routes answer with. Types have to be made first, since each device keeps a reference to its
 * type and the counts per type compare those references. Warehouse name, age and counts are not
 * stored but worked out on each call, so a change to a stored device shows in the next answer.
 */
import type { InspEquipInfo, InspItemInfo } from '@/apps/device-warehouse/devices'
import { dayText, daysFromNow, inTurn, numbering, type BackEnd } from '../../framework'
import { warehouses } from './warehouses'

/** A device as stored; the other fields of its record are derived. */
export interface Device extends Omit<InspEquipInfo, 'inspItemInfo'> {
  equipCode: string
  equipState: number
  storageCode: string
  type: InspItemInfo
}

/**
 * The order matters: numbers are dealt out along these rows, and the sample orders and repairs
 * pick devices by position. The 17 + 8 + 6 + 5 + 3 = 39 devices go to the first warehouse; a count
 * of 0 leaves a type without devices.
 */
const kinds: [name: string, itemClass: string | null, itemCode: string, model: string | null, count: number][] = [
  ['微波炉', '厨房电器', 'WBL', 'EG823LC7-NR', 17],
  ['电开水炉', '饮水设备', 'KSL', 'TCL-25/380V', 8],
  ['冷藏展示柜', '冷藏设备', 'LCG', 'LC-120L', 6],
  ['商务座多功能客室智能显示终端（含支架与电源适配器）', '客室信息设备', 'XSZD', 'PIS-15.6-HD-V2.1-2019', 5],
  ['保温柜', null, 'BWG', null, 3],
  ['蒸汽烤箱', '厨房电器', 'ZKX', 'ZK-40S', 0]
]

/**
 * Number 41 gives D2001041. It falls behind the 39 devices of the first warehouse, while 1 and 5
 * are among its microwaves, so a changed count in `kinds` can make the sample codes point
 * elsewhere.
 */
const codeOf = (number: number) => `D${2_001_000 + number}`
/** The devices behind the sample codes. */
export const known = { own: codeOf(1), foreign: codeOf(41), numberless: codeOf(5) }

export function sampleTypes(backEnd: BackEnd): InspItemInfo[] {
  return kinds.map(([itemName, itemClass, itemCode, modelNumbers], index) =>
    ({ itemId: 11 + index, itemName, itemClass, itemCode, modelNumbers, itemImage: backEnd.samplePicture(itemName.slice(0, 8)) }))
}

const plate = {
  ratedVoltageFrequency: '220V/50Hz', ratedInputPower: '1300W', ratedOutputPower: '800W', ratedWorkFrequency: '2450MHz', lotNumber: 'LOT-2019-07', productCode: '6901018062118'
}

export function sampleDevices(backEnd: BackEnd, types: InspItemInfo[]): Device[] {
  const next = numbering(0)
  // The 40 extra days make up for leap days, so that `yearsSince` gives the same number back: 11
  // years become 4055 days, and 4055 / 365.25 is 11.1.
  const dateYearsAgo = (years: number) => dayText(daysFromNow(-365 * years - 40))

  function device(type: InspItemInfo, storageCode: string): Device {
    const number = next()
    const isMicrowave = type.itemName === '微波炉'
    // Numbers 4, 10, 16 and so on have no date. The devices with a `markStorageName` (4, 16, 28,
    // 40) are all among them.
    const isDated = number % 6 !== 4
    const years = inTurn([0, 2, 5, 7, 8, 9, 11], number)
    // Spreading false adds nothing, so optional fields are absent rather than empty. The lower
    // limit of 0 keeps the other date of a new microwave from lying 325 days ahead.
    return {
      equipId: 8000 + number,
      equipCode: codeOf(number),
      equipName: type.itemName,
      equipState: inTurn([1, 1, 5, 3, 1, 2, 4, 1, 6], number - 1),
      storageCode,
      type,
      manufacturerEquipId: codeOf(number) === known.numberless ? null : `SN${70_310_000 + number * 37}`,
      ...(number % 12 === 4 && { markStorageName: '已随 CRH380A-2641 车底上线' }),
      ...(isDated && {
        productionDate: dateYearsAgo(years),
        productionDateImg: `plate/${number}`,
        productionDateImgFullPath: backEnd.samplePicture(`设备铭牌 ${codeOf(number)}`),
        ...(isMicrowave && { otherProductionDate: dateYearsAgo(Math.max(0, years - 1)) })
      }),
      ...(isMicrowave && plate)
    }
  }
  const [east, , west] = warehouses
  return [
    ...kinds.flatMap(([, , , , count], index) => Array.from({ length: count }, () => device(types[index]!, east.code))),
    ...[0, 0, 1, 2].map(index => device(types[index]!, west.code))
  ]
}

const YEAR = 365.25 * 24 * 3_600_000
/**
 * Counts full years: 770 days / 365.25 is 2.1 and gives 2. A missing date, or text that doesn't
 * start with a digit, has no age.
 */
const yearsSince = (date: string | null | undefined) => (/^\d/.test(date ?? '') ? Math.floor((Date.now() - new Date(date!).getTime()) / YEAR) : undefined)

/** The full record of a device. */
export const recordOf = ({ type, ...device }: Device): InspEquipInfo => ({
  ...device,
  storageName: warehouses.find(({ code }) => code === device.storageCode)?.name,
  productionYears: yearsSince(device.productionDate),
  inspItemInfo: type
})

/** Some lists have the type's fields in the record itself. */
export function flatRecordOf(device: Device): InspEquipInfo {
  const { inspItemInfo: _, ...record } = recordOf(device)
  const { itemImage: image, itemClass, modelNumbers: modelNumber } = device.type
  return { ...record, image, itemClass, modelNumber }
}

export function countsOf(devices: Device[]) {
  // The states 1, 1, 5, 3, 1, 2, 4, 1, 6 give normal 4, fault 1, invalid 1 and other 3. A state
  // outside 1 to 6 is in none of the counters.
  const count = (...states: number[]) => devices.filter(({ equipState }) => states.includes(equipState)).length
  return { normal: count(1), fault: count(3), invalid: count(4), other: count(2, 5, 6) }
}
