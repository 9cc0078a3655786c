import { time } from '@/common/utils/dates'
import type { Checks } from '@/composables/checks'
import type { Id } from './projects'

export interface Station {
  stationId: Id
  stationName: string
}

/** A day at a station of which there is a record; each half of it is closed for itself. */
export interface SupervisionDay {
  supervisionDate: string
  stationId: Id
  constructionRecordFlag?: Id | null
  materialRecordFlag?: Id | null
}

/** Where and when something is recorded. */
export interface DayPlace {
  projectId: Id
  stationId: Id
  constructionDate: string
  projectType?: Id
}

/* ---- what a day allows ---- */

export type Access = 'add' | 'view'

interface Choice {
  day: string
  station: Id | undefined
  days: readonly SupervisionDay[]
  /** The user may write there, and not only read. */
  mayWrite: boolean
  /** Until then yesterday is open, such as "2024-05-02 12:00:00". */
  cutOff?: string
  /** Such as "2024-05-02 08:00:00". */
  now: string
}

/** Yesterday is open for some hours. */
export const isYesterday = (day: string, now: string): boolean => day === time.getLastDayDate(now.slice(0, 10))

/** What the user can do with the construction record and with the materials of a day; nothing where there is none to see or to write. */
export function accessTo({ day, station, days, mayWrite, cutOff = '', now }: Choice): { construction?: Access; material?: Access } {
  const writes = mayWrite && (day === now.slice(0, 10) || (isYesterday(day, now) && now < cutOff))
  const record = days.findLast(({ supervisionDate, stationId }) => supervisionDate === day && String(stationId) === String(station))
  if (!record) return writes ? { construction: 'add', material: 'add' } : {}
  const access = (closed: Id | null | undefined): Access => (writes && Number(closed) !== 1 ? 'add' : 'view')
  return { construction: access(record.constructionRecordFlag), material: access(record.materialRecordFlag) }
}

/* ---- the construction record ---- */

/** A day's construction, from the meeting before the work to that after it. Pictures are addresses with ";" between them. */
export interface DayRecord {
  id: Id
  projectId: Id
  /** The day to which it belongs. */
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

/** A piece of work of a day. */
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
  /** What is told about it. */
  itemDicId?: Id
  itemDicValue?: string
  itemContent?: string
  imgUrls?: string
}
/** A kind of work, with what is to be told about it. */
export interface WorkKind {
  dicId: Id
  dicValue: string
  child?: { dicId: Id; dicValue: string }[] | null
}

/** What an item tells about. Where it does not say so itself, its place does: a work's items stand in the order of its kind's. */
export const titleOf = ({ itemDicValue }: WorkItem, place: number, { dicId }: Work, kinds: readonly WorkKind[]): string =>
  itemDicValue || kinds.find(kind => String(kind.dicId) === String(dicId))?.child?.[place]?.dicValue || '情况说明'

/** Work at media names its medium. */
export const namesMedium = (projectType: Id | undefined): boolean => /^[1-4]$/.test(String(projectType))
/** Work and materials are chosen from a list; elsewhere the user writes what they are. */
export const isListed = (projectType: Id | undefined): boolean => /^[125]$/.test(String(projectType))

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

/** The one type that has a model and a configuration. */
export const hasModel = (dicId: Id | undefined): boolean => String(dicId) === '10020015'

/* ---- what the forms share ---- */

export const verdicts = [{ label: '合格', value: '1' }, { label: '不合格', value: '0' }]
export const verdictText = (qualifiedFlag: Id | undefined): string => (Number(qualifiedFlag) === 1 ? '合格' : '不合格')

/** A number of people or pieces, as it was typed. */
export function numberChecks(label: string, typed: Id | undefined, unit = ''): Checks {
  const text = String(typed ?? '')
  return [
    [text, `${label}不能为空`, label],
    [/^[\d.]+$/.test(text) && !Number.isNaN(Number(text)), `${label}只能输入数字`, label],
    [Number(text) >= 1, `${label}最少为1${unit}`, label],
    [!text.includes('.'), `${label}必须为整数！`, label]
  ]
}
