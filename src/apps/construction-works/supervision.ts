import { time } from '@/common/utils/dates'
import type { Checks } from '@/composables/checks'
import type { PagedListOf } from '@/composables/usePagedList'
import type { Id } from './projects'

export interface Station {
  stationId: Id
  stationName: string
}

/** A day with a record at a station. The construction record and the materials are closed separately: their flag is then 1. */
export interface SupervisionDay {
  supervisionDate: string
  stationId: Id
  constructionRecordFlag?: Id | null
  materialRecordFlag?: Id | null
}

/** The project, station and day of a record. */
export interface DayPlace {
  projectId: Id
  stationId: Id
  constructionDate: string
  projectType?: Id
}

/* ---- access to a day ---- */

export type Access = 'add' | 'view'

interface Choice {
  day: string
  station: Id | undefined
  days: readonly SupervisionDay[]
  /** Whether the user can edit, not only read. */
  mayWrite: boolean
  /** The time until which yesterday can be edited, such as "2024-05-02 12:00:00". */
  cutOff?: string
  /** Such as "2024-05-02 08:00:00". */
  now: string
}

export const isYesterday = (day: string, now: string): boolean => day === time.getLastDayDate(now.slice(0, 10))

/** What the user can do with the construction record and the materials of a day. Undefined if there is nothing to view or add. */
export function accessTo({ day, station, days, mayWrite, cutOff = '', now }: Choice): { construction?: Access; material?: Access } {
  const writes = mayWrite && (day === now.slice(0, 10) || (isYesterday(day, now) && now < cutOff))
  const record = days.filter(({ supervisionDate, stationId }) => supervisionDate === day && String(stationId) === String(station)).at(-1)
  if (!record) return writes ? { construction: 'add', material: 'add' } : {}
  const access = (closed: Id | null | undefined): Access => (writes && Number(closed) !== 1 ? 'add' : 'view')
  return { construction: access(record.constructionRecordFlag), material: access(record.materialRecordFlag) }
}

/** Whether the user sees a day's entries as they are now. Only then can they close the day. */
export const areCurrent = <T>({ rows, state, old }: PagedListOf<T>): boolean => !old.value && (rows.value.length > 0 || state.value === 'end')

/* ---- the construction record ---- */

/** The construction record of a day, including the meetings before and after work. Picture addresses are separated by ";". */
export interface DayRecord {
  id: Id
  projectId: Id
  /** The id of the supervised day. */
  supervisionRecordId: Id
  constructionDate?: string
  constructionCustomerName?: string
  constructionPeopleNumber?: number
  safetyOfficer?: string
  collectionImgUrls?: string
  peopleNumber?: Id
  imgUrls?: string
  qualifiedFlag?: Id
  signatureUrl?: string
}

/** One item of a day's work. */
export interface Work {
  projectId?: Id
  mediaNum?: string
  dicId?: Id
  dicValue?: string
  itemContentList?: WorkItem[] | null
}
export interface WorkItem {
  id?: Id
  /** The kind of work. */
  dicId?: Id
  dicValue?: string
  /** The detail that this item describes. */
  itemDicId?: Id
  itemDicValue?: string
  itemContent?: string
  imgUrls?: string
}
/** A kind of work. `child` lists the details to describe. */
export interface WorkKind {
  dicId: Id
  dicValue: string
  child?: { dicId: Id; dicValue: string }[] | null
}

/** The title of an item. Items without a name are in the same order as the details of their kind of work. */
export const titleOf = ({ itemDicValue }: WorkItem, index: number, { dicId }: Work, kinds: readonly WorkKind[]): string =>
  itemDicValue || kinds.find(kind => String(kind.dicId) === String(dicId))?.child?.[index]?.dicValue || '情况说明'

/** Whether work in such projects has a media number. */
export const hasMediumNumber = (projectType: Id | undefined): boolean => /^[1-4]$/.test(String(projectType))
/** Whether work and materials are chosen from a list. In other projects the user enters a text. */
export const choosesFromList = (projectType: Id | undefined): boolean => /^[125]$/.test(String(projectType))

/* ---- materials ---- */

export interface Material {
  id: Id
  projectId: Id
  stationId: Id
  supervisionDate: string
  dicId?: Id
  dicValue?: string
  ipcModel?: string
  ipcConfig?: string
  quantity?: Id
  remarks?: string
  imgUrls?: string
  attUrl?: string
  attName?: string
  qualifiedFlag?: Id
  signatureUrl?: string
}

/** Whether this type of material has a model and a configuration. Only one type does. */
export const hasModel = (dicId: Id | undefined): boolean => String(dicId) === '10020015'

/* ---- shared by the forms ---- */

export const verdicts = [{ label: '合格', value: '1' }, { label: '不合格', value: '0' }]
export const verdictText = (qualifiedFlag: Id | undefined): string => (Number(qualifiedFlag) === 1 ? '合格' : '不合格')

/** The checks for an entered number of people or pieces. */
export function numberChecks(label: string, typed: Id | undefined, unit = ''): Checks {
  const text = String(typed ?? '')
  return [
    [text, `${label}不能为空`, label],
    [/^[\d.]+$/.test(text) && !Number.isNaN(Number(text)), `${label}只能输入数字`, label],
    [Number(text) >= 1, `${label}最少为1${unit}`, label],
    [!text.includes('.'), `${label}必须为整数！`, label]
  ]
}
