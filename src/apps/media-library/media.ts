import type { Point } from '@/platform/host'

export interface Station extends Point {
  stationId: number | string
  stationName: string
}

/** An entry of a dictionary with its children. */
export interface Branch {
  dicValue: string
  childDic?: Leaf[] | null
}

export interface Leaf {
  dicId: number | string
  dicValue: string
}

/** An advertising medium in the list. */
export interface Medium {
  id: string
  mediaNum: string
  saleStatusDesc: string
  /** Addresses, separated by ",". */
  picture?: string | null
}

type Value = string | number | null | undefined

interface Price {
  id: number | string
  specification?: Value
  yearPrice?: Value
  monthPrice?: Value
  weekPrice?: Value
}

/** The details of a medium. `sectionsOf` lists the other fields with their labels. */
export interface MediumDetail {
  /** 2 if it is sold under a contract. */
  saleStatus?: Value
  mediaLocation?: string | null
  physicalPositionName?: string | null
  /** Addresses of the photos, separated by ",". `bitMapUrl` has those of the location plan. */
  picture?: string | null
  bitMapUrl?: string | null
  frameContent?: string | null
  priceHistoryVOList?: Price[] | null
  [field: string]: unknown
}

export interface Posting {
  attachUrl?: string | null
  workOrderNum?: string
  workOrderTypeDesc?: string
  realUpPrintedTime?: string
}

export interface Project {
  projectName?: string
  projectTypeDesc?: string
  mainDeptName?: string
  createTime?: string
}

export interface Contract {
  contractName?: string
  contractNo?: string
  mangeStartDate?: string
  mangeEndDate?: string
}

export interface Repair {
  faultType?: string
  faultPhenomenon?: string
  submitTime?: string
  submitterName?: string
}

export const picturesIn = (addresses: string | null | undefined): string[] => (addresses ?? '').split(',').filter(Boolean)

/* ---- distance to the stations ---- */

const EARTH_RADIUS = 6371
const radians = (degrees: number) => (degrees * Math.PI) / 180

/** The distance in kilometres. */
export function distance(one: Point, other: Point): number {
  const [latitude, longitude] = [radians(other.latitude - one.latitude), radians(other.longitude - one.longitude)]
  const a = Math.sin(latitude / 2) ** 2 + Math.cos(radians(one.latitude)) * Math.cos(radians(other.latitude)) * Math.sin(longitude / 2) ** 2
  return EARTH_RADIUS * 2 * Math.atan2(Math.sqrt(a), Math.sqrt(1 - a))
}

/** Finds the nearest station. */
export function nearest(stations: readonly Station[], here: Point): Station | undefined {
  let best: Station | undefined
  let least = Infinity
  for (const station of stations) {
    const away = distance(here, station)
    // For stations without coordinates, `away` is NaN and this is false.
    if (away < least) [best, least] = [station, away]
  }
  return best
}

/* ---- facts about a medium ---- */

type Row = [label: string, field: string]

const base: Row[][] = [
  [['媒体编号', 'mediaNum'], ['媒体形式', 'mediaForm'], ['资产性质', 'assetsNature'], ['是否短期临时销售', 'isZyName'], ['报备备注', 'bidRemarks']],
  [
    ['所属车站', 'station'], ['车站类别', 'stationTypeDesc'], ['用电情况（日均）', 'averageElectricityName'], ['媒体位置-物理方位', 'place'],
    ['具体位置', 'location'], ['媒体设备位置', 'equipmentStatus']
  ],
  [
    ['销售状态', 'saleStatusDesc'], ['是否公益', 'publicInterest'], ['经营单位', 'manageUnitName'], ['运维单位', 'operateUnitName'],
    ['媒体所属分公司', 'affiliatedBranchName'], ['资产归属', 'assetsOwnerShip'], ['所属经营部', 'manageCompany']
  ],
  [
    ['媒体长度（米）', 'mediaLength'], ['媒体高度（米）', 'mediaWidth'], ['媒体总面积（平方米)', 'mediaArea'],
    ['画面（喷绘）长度（米）', 'frameLength'], ['画面（喷绘）高度（米）', 'frameWidth'], ['画面（喷绘）面积（平方米）', 'frameArea'],
    ['离地高度（米）', 'groundClearance'], ['喷绘材质', 'inkjetMaterial'], ['画面性质', 'framePropDesc']
  ]
]
const sale: Row[] = [['合同编号', 'contractNo'], ['销售截止日期', 'saleDeadline'], ['备注', 'comments']]
const upkeep: Row[] = [['工程状态', 'projectStatusDesc'], ['质保单位', 'maintenanceCompany'], ['质保期限', 'warrantyStartDate']]
const price: Row[] = [['规格', 'specification'], ['年刊例价（元)', 'yearPrice'], ['月刊例价（元)', 'monthPrice'], ['周刊例价（元)', 'weekPrice']]

const SOLD = 2

/** The facts of a medium in sections, for above and below its pictures. 0 means that a value is unknown. */
export function sectionsOf(medium: MediumDetail) {
  const record = { ...medium, place: [medium.mediaLocation, medium.physicalPositionName].filter(Boolean).join('-') }
  const filled = (rows: Row[], values: object) =>
    rows.map(([label, field]): [string, Value] => [label, (values as Record<string, Value>)[field] || ''])
  return {
    abovePictures: [...base, ...(Number(medium.saleStatus) === SOLD ? [sale] : [])].map(rows => filled(rows, record)),
    belowPictures: [filled(upkeep, record), ...(medium.priceHistoryVOList ?? []).map(entry => filled(price, entry))]
  }
}
