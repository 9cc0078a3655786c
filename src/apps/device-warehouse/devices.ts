import type { Fact } from '@/components/facts'
import type { State } from '@/components/Tag.vue'

/** A type of device. */
export interface InspItemInfo {
  itemId?: number | string
  itemName?: string | null
  itemClass?: string | null
  itemCode?: string | null
  modelNumbers?: string | null
  itemImage?: string | null
}

/** The rating plate of a microwave oven. */
export interface RatingPlate {
  ratedVoltageFrequency?: string | null
  ratedInputPower?: string | null
  ratedOutputPower?: string | null
  ratedWorkFrequency?: string | null
  lotNumber?: string | null
  productCode?: string | null
}

/** A device. Some replies have its type as a record, others among the device's own fields. */
export interface InspEquipInfo extends RatingPlate {
  equipId?: number | string
  equipCode?: string | null
  equipName?: string | null
  equipState?: number | string | null
  storageCode?: string | null
  storageName?: string | null
  /** The warehouse that it went to. */
  markStorageName?: string | null
  /** A month or a day, or "无". */
  productionDate?: string | null
  otherProductionDate?: string | null
  /** Paths of pictures, separated by ",". */
  productionDateImg?: string | null
  /** The URLs of the same pictures. */
  productionDateImgFullPath?: string | null
  manufacturerEquipId?: string | null
  productionYears?: number | string | null
  inspItemInfo?: InspItemInfo | null
  image?: string | null
  itemName?: string | null
  itemClass?: string | null
  modelNumber?: string | null
}

/** Returns the device with its type as a record. */
export const withType = (device: InspEquipInfo): InspEquipInfo & { inspItemInfo: InspItemInfo } => ({
  ...device,
  inspItemInfo: device.inspItemInfo ?? { itemImage: device.image, itemName: device.itemName, itemClass: device.itemClass, modelNumbers: device.modelNumber }
})

export const modelText = (itemClass?: string | null, model?: string | null): string => `${itemClass || '未知'}/${model || '未知'}`
export const modelOf = (device: InspEquipInfo): string => {
  const { itemClass, modelNumbers } = withType(device).inspItemInfo
  return modelText(itemClass, modelNumbers)
}

/** What the service stores if no date was chosen. */
export const UNPICKED = '选择'
export const pickedDate = (date: string | null | undefined): string => (date === UNPICKED ? '' : date ?? '')

/** The part of a device that has a production date of its own. */
export const partOf = ({ equipName, itemName, inspItemInfo }: InspEquipInfo): string =>
  [equipName, itemName, inspItemInfo?.itemName].includes('微波炉') ? '变压器' : '部件'

const states: Record<string, State> = {
  1: { text: '正常', tone: 'good' },
  2: { text: '闲置', tone: 'plain' },
  3: { text: '故障', tone: 'bad' },
  4: { text: '报废', tone: 'bad' },
  5: { text: '备用', tone: 'accent' },
  6: { text: '丢失', tone: 'warn' }
}
/** Undefined for an unknown state. */
export const stateOf = (equipState: InspEquipInfo['equipState']): State | undefined => states[String(equipState)]

type AgeBand = 'new' | 'aging' | 'old'
/** How old a device is, by its years. Undefined if its age is unknown. */
export function ageBand(years: InspEquipInfo['productionYears']): AgeBand | undefined {
  const age = parseFloat(String(years))
  if (!(age >= 0)) return undefined
  return age > 8 ? 'old' : age >= 7 ? 'aging' : 'new'
}

/** Empty for a device without a rating plate. */
export const ratingFacts = (plate: RatingPlate): Fact[] => plate.ratedVoltageFrequency
  ? [
      ['核定电压/频率', plate.ratedVoltageFrequency], ['核定输入功率', plate.ratedInputPower], ['微波输出功率', plate.ratedOutputPower],
      ['微波工作频率', plate.ratedWorkFrequency], ['产品批号', plate.lotNumber], ['成品编码', plate.productCode]
    ]
  : []

/** The warehouse of a device, and its name, model and code. */
export const deviceFacts = (device: InspEquipInfo): Fact[] => [
  ['仓库名称', device.storageName], ['仓库号', device.storageCode], ['设备名称', device.equipName],
  ['设备型号', modelOf(device)], ['设备二维码', device.equipCode]
]
