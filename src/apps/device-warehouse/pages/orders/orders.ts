import { sameCode } from '@/common/utils/codes'
import type { Option } from '@/common/utils/options'
import type { Tone } from '@/components/Tag.vue'
import { parsed } from '@/platform/http'
import type { RatingPlate } from '../../devices'

/** A device that a train asks of the warehouse. */
export interface WorkOrder extends RatingPlate {
  workOrderNo: string
  workOrderName?: string | null
  image?: string | null
  equipCode?: string | null
  storageName?: string | null
  /** The train set. */
  cdh?: string | null
  jlCc?: string | null
  jlDate?: string | null
  createTime?: string | null
  applyUser?: string | null
  applyTime?: string | null
  dealState?: number | string | null
  checkState?: number | string | null
  /** 1: the applicant has urged it. */
  remindMark?: number | string | null
  /** Why it was refused. */
  reason?: string | null
  /** What the applicant wrote and photographed, as a JSON text. */
  json?: string | null
  itemName?: string | null
  itemClass?: string | null
  modelNumber?: string | null
  manufacturerEquipId?: string | null
}

/** An order as its own page gets it. */
export interface OpenedOrder extends Omit<WorkOrder, 'json'> {
  /** Whether it waits for this warehouse's word. */
  id: typeof REVIEW | typeof VIEW
  memo: string
  bximg: string | string[]
}
export const REVIEW = 200
export const VIEW = 300

export type Tab = 0 | 1 | 2
export const tabs: (Option<Tab> & { query: { type: number; pageNum?: number; pageSize?: number } })[] = [
  { value: 0, label: '待审核', query: { type: 3, pageNum: 1, pageSize: 64 } },
  { value: 1, label: '待处理', query: { type: 1 } },
  { value: 2, label: '已处理', query: { type: 2 } }
]

type OrderStates = Partial<Record<'dealState' | 'checkState' | 'remindMark', number>>
/** By tab: the first whose states the order is in names it. */
const states: Record<Tab, [wanted: OrderStates, text: string, tone: Tone][]> = {
  0: [
    [{ dealState: 0, remindMark: 1 }, '待审核(催单)', 'bad'],
    [{ dealState: 0 }, '待审核', 'warn']
  ],
  1: [
    [{ checkState: 0 }, '处理中', 'accent'],
    [{ checkState: 1 }, '待交接', 'warn']
  ],
  2: [
    [{ dealState: -1, checkState: 1 }, '失败', 'bad'],
    [{ dealState: 0, checkState: -1 }, '拒单', 'bad'],
    [{ dealState: 1 }, '成功', 'good'],
    [{ dealState: 0, checkState: 0 }, '工单关闭', 'plain'],
    [{ dealState: 0, checkState: 1 }, '工单关闭', 'plain']
  ]
}
export function orderState(tab: Tab, order: WorkOrder) {
  const isIn = (wanted: OrderStates) => Object.entries(wanted).every(([name, state]) => sameCode(order[name as keyof OrderStates], state))
  const [, text, tone] = states[tab].find(([wanted]) => isIn(wanted)) ?? []
  return text ? { text, tone } : undefined
}

/** An order whose application can't be read opens without one. */
export function opened({ json, ...order }: WorkOrder, tab: Tab): OpenedOrder {
  const application = parsed(json ?? '') as { memo?: string; image?: string | string[] } | string | null
  const { memo, image } = typeof application === 'object' && application ? application : {}
  return { ...order, memo: memo ?? '', bximg: image ?? '', id: tab === 0 ? REVIEW : VIEW }
}

/** There is room for five pictures; an empty address leaves its place free. */
export function applicationPictures(bximg: OpenedOrder['bximg'] | undefined): string[] {
  if (!bximg || bximg === 'undefined') return []
  return (Array.isArray(bximg) ? bximg : bximg.split(',')).slice(0, 5).filter(Boolean)
}

export const reasons = ['仓库设备紧缺', '仓库人员紧缺', '时间紧急']
