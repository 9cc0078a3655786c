import { formatDateNumber } from '@/common/utils/dates'
import type { State } from '@/components/Tag.vue'

export type OrderId = number | string

export interface DispatchOrder {
  id: OrderId
  deliveryOrderNo: string
  trainNumber: string
  platform: string
  /** The departure from this station: "14:30:00", or with its date. */
  departureTime?: string | null
  /** When the delivery began and ended. */
  startTime?: string | null
  finishTime?: string | null
}

export interface DispatchOrderDetail extends Pick<DispatchOrder, 'id' | 'trainNumber' | 'departureTime'> {
  orderStatus: OrderStatus
  /** "2024-05-01" */
  taskDay?: string | null
  stationName: string
  merchantInfos?: MerchantInfo[] | null
}

export interface MerchantInfo {
  id: OrderId
  merchantName: string
  /** How many meals go to each group of carriages, in the order of `carriageGroups`. */
  compartmentResult?: { realOrderQuantity?: number | null }[] | null
}
export const carriageGroups = ['1-4', '5-8', '9-12', '13-16', '其他']

/* ---- status ---- */

export type OrderStatus = 3 | 4 | 6 | 7
export const statuses = [3, 4, 6, 7] as const
export const orderStates: Record<OrderStatus, State & { text: string }> = {
  3: { text: '待接单', tone: 'accent' },
  4: { text: '待取餐', tone: 'accent' },
  6: { text: '配送中', tone: 'warn' },
  7: { text: '已完成', tone: 'good' }
}

/** Shown if the rider hasn't ticked all orders: trains close to each other are served in one trip. */
export const TOGETHER = '相近时间临近站台存在配送单，请勾选后进行统一配送！'

/* ---- times ---- */

/** Whether a time includes its date. */
const isDated = (text: string) => text.length > 8

/** "14:30" */
export const hourOf = (text?: string | null): string => (text ? (isDated(text) ? text.slice(11, 16) : text.slice(0, 5)) : '')

/** "14:30:00", or "14:30" if the service sent no seconds. */
export const timeOf = (text: string | null | undefined, missing: string): string => (text ? (isDated(text) ? text.slice(11) : text) : missing)

/** Seconds until the train leaves. A departure without a date counts as today's. */
export function secondsLeft(departure: string | null | undefined, now: number): number {
  const [hour, minute] = hourOf(departure).split(':').map(Number)
  const day = departure && isDated(departure) ? new Date(departure.slice(0, 10).replaceAll('-', '/')) : new Date(now)
  return Math.max(0, Math.ceil((day.setHours(hour!, minute!, 0, 0) - now) / 1000)) || 0
}

/** "01:05:09" */
export const countdown = (seconds: number): string =>
  [seconds / 3600, (seconds / 60) % 60, seconds % 60].map(part => formatDateNumber(Math.floor(part))).join(':')
