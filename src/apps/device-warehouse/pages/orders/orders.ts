import { sameCode } from '@/common/utils/codes'
import type { Option } from '@/common/utils/options'
import type { Tone } from '@/components/Tag.vue'
import { parsed } from '@/platform/http'
import type { RatingPlate } from '../../devices'

/** A train's request for a device from the warehouse. */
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
  /** 1 if the applicant has sent a reminder. */
  remindMark?: number | string | null
  /** The reason for a refusal. */
  reason?: string | null
  /** The applicant's description and pictures, as a JSON text. */
  json?: string | null
  itemName?: string | null
  itemClass?: string | null
  modelNumber?: string | null
  manufacturerEquipId?: string | null
}

/** An order as its page receives it. */
export interface OpenedOrder extends Omit<WorkOrder, 'json'> {
  /** `REVIEW` if the order waits for this warehouse's decision. */
  id: typeof REVIEW | typeof VIEW
  memo: string
  bximg: string | string[]
}
export const REVIEW = 200
const VIEW = 300

export type Tab = 0 | 1 | 2
export const tabs: (Option<Tab> & { query: { type: number; pageNum?: number; pageSize?: number } })[] = [
  { value: 0, label: '待审核', query: { type: 3, pageNum: 1, pageSize: 64 } },
  { value: 1, label: '待处理', query: { type: 1 } },
  { value: 2, label: '已处理', query: { type: 2 } }
]

type OrderStates = Partial<Record<'dealState' | 'checkState' | 'remindMark', number>>
/** For each tab, the labels of an order's states. The first match counts. */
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

/** If the application can't be read, the order is opened without it. */
export function toOpenedOrder({ json, ...order }: WorkOrder, tab: Tab): OpenedOrder {
  const application = parsed(json ?? '') as { memo?: string; image?: string | string[] } | string | null
  const { memo, image } = typeof application === 'object' && application ? application : {}
  return { ...order, memo: memo ?? '', bximg: image ?? '', id: tab === 0 ? REVIEW : VIEW }
}

/** Returns the first five pictures. Empty addresses count, but are left out. */
export function applicationPictures(bximg: OpenedOrder['bximg'] | undefined): string[] {
  if (!bximg || bximg === 'undefined') return []
  return (Array.isArray(bximg) ? bximg : bximg.split(',')).slice(0, 5).filter(Boolean)
}

export const reasons = ['仓库设备紧缺', '仓库人员紧缺', '时间紧急']
