import { count, roundFixed } from '@/common/utils/count'
import type { Option } from '@/common/utils/options'
import type { State } from '@/components/Tag.vue'
import type { Checks } from '@/composables/checks'
import { parsed } from '@/platform/http'
import type { Id } from './projects'

/** A size in metres. A text if the user entered it. */
export type Size = number | string | null
type SizeName = `${'media' | 'frame' | 'polish'}${'Length' | 'Width' | 'Area'}`

export interface ListedPoint {
  id: Id
  mediaNum: string
  /** The previous number of a rebuilt point. */
  oldMediaNum?: string
  mediaStatus?: number
  mediaStatusDesc?: string
}

/** A place for an advertising medium, with its sizes and the history of the work. */
export interface MediaPoint extends ListedPoint, Partial<Record<SizeName, Size>> {
  projectId?: Id
  operationType?: number
  mediaForm?: Id
  mediaFormName?: string
  mediaLocation?: Id
  mediaLocationName?: string
  physicalPosition?: Id
  location?: string
  inkjetMaterialId?: Id
  inkjetMaterial?: string
  region?: string
  /** If set (not 0), the user supervises the point and can't edit it. */
  supervisionFlag?: number | null
  frameImgUrl?: string | null
  frameConfirmRemarks?: string | null
  /** Addresses, separated by ",". */
  constructionCompletionAttUrls?: string | null
  constructionCompletionRemarks?: string | null
  constructionCompletionDate?: string | null
  acceptanceRemarks?: string | null
  acceptanceAttUrl?: string | null
  /** The supervisor's reason for a rejection. */
  supervisionConfirmRemarks?: string | null
  /** The user's next action as JSON; see `actionOf`. */
  extInfo?: string | null
}

/* ---- states ---- */

export const pointStates: Record<number, State & { open?: true }> = {
  0: { text: '待施工单位确认', tone: 'bad', open: true },
  1: { text: '待上传画面', tone: 'bad', open: true },
  2: { text: '待施工作业', tone: 'bad', open: true },
  3: { text: '待监理审核', tone: 'bad' },
  4: { text: '待画面确认', tone: 'bad', open: true },
  5: { text: '待验收', tone: 'bad', open: true },
  6: { text: '验收待整改', tone: 'bad' },
  7: { text: '已完成', tone: 'good' },
  8: { text: '运营中心审核', tone: 'bad', open: true }
}

/** Whether place, sizes and material can still be changed. */
export const isOpen = ({ mediaStatus }: Pick<MediaPoint, 'mediaStatus'>): boolean => Boolean(pointStates[mediaStatus!]?.open)
export const canEdit = (point: Pick<MediaPoint, 'mediaStatus' | 'supervisionFlag'>): boolean => isOpen(point) && !point.supervisionFlag

export const CONFIRM_SIZES = 0
export const REPORT_WORK = 1
export const AUDIT = 2
export interface PointAction {
  kind: number
  name: string
}

/** The user's next action at this point. Undefined if there is none. */
export function actionOf({ extInfo }: Pick<MediaPoint, 'extInfo'>): PointAction | undefined {
  const { bizType, opt } = ((extInfo && parsed(extInfo)) || {}) as { bizType?: Id; opt?: { buttonDesc: string }[] | null }
  return opt?.[0] && { kind: Number(bizType), name: opt[0].buttonDesc }
}

export const operationNames: Record<number, string> = { 1: '新增媒体', 2: '改造媒体', 3: '删除媒体' }

/* ---- sizes ---- */

/** In the service's field names, `Width` is the height. */
export const sizes = [
  { title: '媒体尺寸', length: 'mediaLength', height: 'mediaWidth', area: 'mediaArea' },
  { title: '画面尺寸', length: 'frameLength', height: 'frameWidth', area: 'frameArea' },
  { title: '见光尺寸', length: 'polishLength', height: 'polishWidth', area: 'polishArea' }
] as const satisfies readonly { title: string; length: SizeName; height: SizeName; area: SizeName }[]

/** Whether two values of a field mean the same: inputs and some services give numbers as texts. */
export const isSameValue = (one: unknown, other: unknown): boolean => String(one ?? '') === String(other ?? '') || Number(one) === Number(other)

/** The exact area in square metres with six decimals. 0 if a side is missing. */
export const areaOf = (length: Size | undefined, height: Size | undefined): string | 0 => (length && height ? roundFixed(count.mul(length, height), 6) : 0)

export const sizeChecks = (point: MediaPoint, sides: '长高' | '长宽'): Checks => sizes.map(({ title, length, height }) =>
  [Number(point[length]) && Number(point[height]), `请检查${title}${sides}是否为0或空！`, title])

/* ---- options of the form ---- */

export interface Term {
  dicId: Id
  dicValue: string
  /** Only for places: a keyword. The positions at this place have it in `dicTypeRemark`. */
  dicPingyin?: string
  dicTypeRemark?: string
}
export type Dictionary = Partial<Record<'media_type' | 'phcz' | 'mediaLocation' | 'mediaPhysicalLocation', Term[] | null>>

const termOf = (terms: readonly Term[] | null | undefined, id: Id | undefined) => terms?.find(({ dicId }) => String(dicId) === String(id))
export const choicesOf = (terms: readonly Term[] | null | undefined): Option<Id>[] => (terms ?? []).map(({ dicId, dicValue }) => ({ value: dicId, label: dicValue }))

/** The positions to choose from at a place. */
export function positionsAt({ mediaLocation, mediaPhysicalLocation }: Dictionary, place: Id | undefined): Term[] {
  const chosen = termOf(mediaLocation, place)
  return chosen ? (mediaPhysicalLocation ?? []).filter(({ dicTypeRemark }) => dicTypeRemark === chosen.dicPingyin) : []
}

/** Adds the names of the chosen options to the point. */
export const withNames = (point: MediaPoint, { media_type, phcz, mediaLocation, mediaPhysicalLocation }: Dictionary): MediaPoint => ({
  ...point,
  mediaFormName: termOf(media_type, point.mediaForm)?.dicValue ?? point.mediaFormName,
  mediaLocationName: termOf(mediaLocation, point.mediaLocation)?.dicValue ?? point.mediaLocationName,
  location: termOf(mediaPhysicalLocation, point.physicalPosition)?.dicValue ?? point.location,
  inkjetMaterial: termOf(phcz, point.inkjetMaterialId)?.dicValue ?? point.inkjetMaterial
})

/** Needed whenever the place is sent, because choosing another place clears the position. */
export const positionCheck = ({ physicalPosition }: MediaPoint): Checks[number] => [physicalPosition, '请选择物理方位', '物理方位']

export const fieldChecks = (point: MediaPoint): Checks => [
  [point.mediaNum, '请输入媒体编号', '媒体编号'],
  [point.mediaForm, '请选择媒体形式', '媒体形式'],
  positionCheck(point),
  [point.mediaLocation, '请选择媒体位置', '位置'],
  [point.inkjetMaterialId, '请选择喷绘材质', '喷绘材质']
]
