import type { Reply } from '@/api/client'
import { formatDateTime } from '@/common/utils/dates'

export interface SparePart {
  itemName?: string | null
  modelNumbers?: string | null
  itemClass?: string | null
  unit?: string | null
}
export interface UsedPart extends SparePart {
  amount: number
}

/** A repair that the warehouse has done on one of its devices. */
export interface Repair {
  /** Identifies this submission, see `withUniqueKey`. */
  uniqueKey: string
  reasonType: string
  storageCode?: number | string
  storageName?: number | string
  equipId?: number | string
  /** The description and the photos' paths, as a JSON text. */
  jsonString: string
  username?: number | string
  userNumber?: number | string
  isFromStorage: false
  startDate: 0
  trainNumber: ''
  trainId: ''
  items: UsedPart[]
}

/** The service sends a stored repair as one row for each part, or as a single row without a part. */
export interface RepairRow {
  work_order_id: number | string
  work_order_name?: string | null
  work_order_dst_storage_name?: string | null
  equip_code?: string | null
  equip_name?: string | null
  equip_item_class?: string | null
  equip_model_numbers?: string | null
  work_order_create_time?: string | null
  reason_type?: number | string | null
  memo?: string | null
  /** Set if the repair has been deleted. */
  refuse_mark?: number | string | null
  item_name?: string | null
  model_numbers?: string | null
  item_class?: string | null
  amount?: number | null
  unit?: string | null
}
export interface StoredRepair extends RepairRow {
  parts: RepairRow[]
}

export const faults = ['无', '显示乱码类', '不制热类', '不通电类', '有熔点类', '有焦味类', '插头故障类', '无顶板', '无通风网', '其他']
/** The name of a fault code. Undefined for an unknown code. */
export const reasonTypeDic = (code: RepairRow['reason_type']): string | undefined => (code === null || code === '' ? undefined : faults[Number(code)])

/** Merges consecutive rows with the same number into one repair. */
export function groupRepairs(rows: readonly RepairRow[]): StoredRepair[] {
  const repairs: StoredRepair[] = []
  for (const row of rows) {
    const last = repairs.at(-1)
    if (last?.work_order_id === row.work_order_id) last.parts.push(row)
    else repairs.push({ ...row, parts: [row] })
  }
  return repairs
}

export function searchParts<Part extends SparePart>(parts: readonly Part[], word: string): Part[] {
  const wanted = word.toUpperCase()
  return parts.filter(({ itemName, itemClass, modelNumbers }) => [itemName, itemClass, modelNumbers].some(text => text?.toUpperCase().includes(wanted) ?? !wanted))
}

export const newKey = (code: number | string | undefined, now = new Date(), random = Math.random()): string =>
  `${code}—${formatDateTime(now, 'yyyymmddHHMMss')}-${Math.floor(random * 10_000) + 1}`

/**
 * Sends each repair with a unique key. If there was no reply and the same repair is sent again, it keeps its key, so
 * that the service can recognise it.
 */
export function withUniqueKey<Answer extends Reply>(send: (repair: Repair) => Promise<Answer>) {
  let open = { text: '', uniqueKey: '' }
  return async (repair: Omit<Repair, 'uniqueKey'>): Promise<Answer> => {
    const text = JSON.stringify(repair)
    if (text !== open.text) open = { text, uniqueKey: newKey(repair.storageCode) }
    const answer = await send({ uniqueKey: open.uniqueKey, ...repair })
    // A reply without a code comes from a gateway, and doesn't say whether the repair was stored.
    if (answer.data.code !== undefined) open.text = ''
    return answer
  }
}

export const partText = ({ itemName, modelNumbers, itemClass }: SparePart): string => [itemName, modelNumbers, itemClass].map(text => text ?? '').join('/')
