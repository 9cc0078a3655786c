import { sameCode } from '@/common/utils/codes'
import type { Fact } from '@/components/facts'
import { bin, broom, history, hourglass, paperClosed, paperDone, seatUp, ticket } from '@/components/icons'
import type { State } from '@/components/Tag.vue'

/** A service that a passenger has ordered from their seat. */
export interface ServiceOrder {
  orderId: string
  /** One of `orderTypes`. */
  orderStatus: string
  /** The index in `serviceTypes`, usually as text. */
  serviceType?: string | number | null
  coachNo?: string | null
  seatNo?: string | null
  /** Where to clean. */
  cleanLocation?: string | null
  /** URL-encoded. */
  contactName?: string | null
  phone?: string | null
  remark?: string | null
  /** Picture URLs, separated by ",". */
  photos?: string | null
  createTime?: string | null
  takeBy?: string | null
  orderTakingTime?: string | null
  finishTime?: string | null
  closeBy?: string | null
  closedTime?: string | null
}

/** How many orders there are in each state. */
export interface OrderNumbers {
  waitTakeOrderNum?: number | null
  haveOrderNum?: number | null
  haveFinishedNum?: number | null
  haveClosedNum?: number | null
}

export const serviceTypes = [
  { label: '打扫卫生', icon: broom },
  { label: '垃圾清理', icon: bin },
  { label: '升舱服务', icon: seatUp },
  { label: '补票服务', icon: ticket }
]
/** Whether the order is for one of these services, given by their indexes in `serviceTypes`. */
export const isFor = ({ serviceType }: Pick<ServiceOrder, 'serviceType'>, ...types: number[]): boolean =>
  types.some(type => sameCode(serviceType, type))
export const serviceOf = (order: Pick<ServiceOrder, 'serviceType'>) => serviceTypes.find((_, type) => isFor(order, type))

/** Orders for cleaning and rubbish have a place. The others need the passenger. */
export const isCleaning = (order: Pick<ServiceOrder, 'serviceType'>): boolean => isFor(order, 0, 1)

/* ---- states ---- */

export type OperateType = 'TAKE_ORDER' | 'FINISH_ORDER' | 'CLOSE_ORDER'
export interface Operation {
  operateType: OperateType
  label: string
}

interface OrderType {
  value: string
  label: string
  tone: State['tone']
  icon: string
  countField: keyof OrderNumbers
  /** The next step. */
  step?: Operation
}

/** In the order of the tabs. */
export const orderTypes: OrderType[] = [
  { value: 'WAIT_TAKE_ORDER', label: '待接单', tone: 'bad', icon: hourglass, countField: 'waitTakeOrderNum', step: { operateType: 'TAKE_ORDER', label: '确认接单' } },
  { value: 'HAVE_ORDER', label: '已接单', tone: 'bad', icon: history, countField: 'haveOrderNum', step: { operateType: 'FINISH_ORDER', label: '确认完成' } },
  { value: 'HAVE_FINISHED', label: '已完成', tone: 'good', icon: paperDone, countField: 'haveFinishedNum' },
  { value: 'HAVE_CLOSED', label: '已关闭', tone: 'plain', icon: paperClosed, countField: 'haveClosedNum' }
]
const typeOf = ({ orderStatus }: Pick<ServiceOrder, 'orderStatus'>) => orderTypes.find(({ value }) => value === orderStatus)

/** Unknown states are shown as the service sends them. */
export const stateOf = (order: Pick<ServiceOrder, 'orderStatus'>): State =>
  ({ text: typeOf(order)?.label ?? order.orderStatus, tone: typeOf(order)?.tone })

const closeOperation: Operation = { operateType: 'CLOSE_ORDER', label: '关闭订单' }

/** What the crew can do with an order, the main step last. Once taken, an order can be closed only in the list. */
export function operationsOf(order: Pick<ServiceOrder, 'orderStatus'>, place: 'list' | 'detail'): Operation[] {
  const step = typeOf(order)?.step
  if (!step) return []
  return place === 'list' || step.operateType === 'TAKE_ORDER' ? [closeOperation, step] : [step]
}

/** Who has handled the order, and when. */
export function historyOf({ orderStatus, ...order }: ServiceOrder): Fact[] {
  const isTaken = orderStatus !== 'WAIT_TAKE_ORDER'
  const isClosed = orderStatus === 'HAVE_CLOSED'
  const facts: [applies: unknown, ...Fact][] = [
    [isTaken && order.takeBy, '接单人员', order.takeBy],
    [true, '申请日期', order.createTime],
    [isTaken && order.orderTakingTime, '接单日期', order.orderTakingTime],
    [orderStatus === 'HAVE_FINISHED', '完成时间', order.finishTime],
    [isClosed && order.closeBy, '关闭人员', order.closeBy],
    [isClosed, '关闭时间', order.closedTime]
  ]
  return facts.flatMap(([applies, ...fact]) => (applies ? [fact] : []))
}

/* ---- texts ---- */

/** Decodes the passenger's name. A name that isn't encoded stays as it is. */
export function nameUrlDecode(name: string | null | undefined): string {
  try {
    return decodeURIComponent(name ?? '')
  } catch {
    return name!
  }
}

/** Passengers' emoji arrive as decimal character references. */
export const entitiesToUtf16 = (text: string | null | undefined): string =>
  (text ?? '').replace(/&#(\d+);/g, (reference, code) => (Number(code) <= 0x10ffff ? String.fromCodePoint(Number(code)) : reference))

export const photosOf = ({ photos }: Pick<ServiceOrder, 'photos'>): string[] => photos?.split(',').filter(Boolean) ?? []

export const joinWords = (...parts: (string | null | undefined)[]): string => parts.filter(Boolean).join(' ')
