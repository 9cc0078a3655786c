import { replyReader } from '@/api/reply'
import { UserError } from '@/common/utils/messages'
import { log } from '@/platform/log'
import { $storage, PAID_ORDERS, payApi } from './app'
import { stateOf, type ListedOrder } from './orders'

/**
 * The service treats an order as unpaid until its payment is reported. Unreported payments are stored on the device and
 * reported again before orders are loaded. Otherwise the user could pay an order twice.
 */
export interface PaidOrder {
  orderId: string
  paymentId: string
  report: 'payReturnForWx' | 'payReturnForAl'
}

let unreported: PaidOrder[] | undefined
const kept = () => (unreported ??= $storage.getStorageDataSync<PaidOrder[]>(PAID_ORDERS) ?? [])
function keep(orders: PaidOrder[]): void {
  // In memory too, because the device's storage may be full.
  unreported = orders
  $storage.setStorageDataSync(PAID_ORDERS, orders)
}

/** Drops the payments of orders that no longer show as unpaid. */
export function dropSettled(orders: readonly ListedOrder[]): void {
  const isSettled = (paid: PaidOrder) => orders.some(order => order.orderId === paid.orderId && !stateOf(order).unpaid)
  if (kept().some(isSettled)) keep(kept().filter(paid => !isSettled(paid)))
}

/** The service confirms a report by either code. */
const { bodyOf } = replyReader(({ returnCode, code }) => [returnCode, code].some(value => ['200', '000000'].includes(String(value))))

async function report(paid: PaidOrder): Promise<void> {
  try {
    await bodyOf(payApi[paid.report]({ paymentId: paid.paymentId }))
    keep(kept().filter(({ paymentId }) => paymentId !== paid.paymentId))
  } catch (error) {
    log.error('payment report', error)
  }
}

const running = new Map<string, Promise<void>>()

/** Reports all unreported payments. Resolves when each has been accepted or has failed. */
export async function reportPaidOrders(): Promise<void> {
  await Promise.all(kept().map(paid => {
    const { paymentId } = paid
    if (!running.has(paymentId)) running.set(paymentId, report(paid).finally(() => running.delete(paymentId)))
    return running.get(paymentId)
  }))
}

export function orderPaid(paid: PaidOrder): void {
  keep([...kept(), paid])
  void reportPaidOrders()
}

/** Throws if the order has been paid. Call it before anything that would cost the user money: a second payment, or a cancellation. */
export async function insistUnpaid(orderId: string): Promise<void> {
  await reportPaidOrders()
  if (kept().some(paid => paid.orderId === orderId)) throw new UserError('订单已支付，正在等待系统确认')
}
