import { UserError } from '@/common/utils/messages'
import { log } from '@/platform/log'
import { $storage, PAID_ORDERS, payApi, payments } from './app'

/**
 * The service takes an order for unpaid until it has heard of its payment. What it has not heard yet stays on the
 * device, and is told again before anything is asked of the orders: else one would be offered for a second payment.
 */
export interface PaidOrder {
  orderId: string
  paymentId: string
  report: 'payReturnForWx' | 'payReturnForAl'
}

let unheard: PaidOrder[] | undefined
const kept = () => (unheard ??= $storage.getStorageDataSync<PaidOrder[]>(PAID_ORDERS) ?? [])
function keep(orders: PaidOrder[]): void {
  // Here too, since the device may have no room.
  unheard = orders
  $storage.setStorageDataSync(PAID_ORDERS, orders)
}

async function report(paid: PaidOrder): Promise<void> {
  try {
    await payments.bodyOf(payApi[paid.report]({ paymentId: paid.paymentId }))
    keep(kept().filter(({ paymentId }) => paymentId !== paid.paymentId))
  } catch (error) {
    log.error('payment report', error)
  }
}

const running = new Map<string, Promise<void>>()

/** Ends when the service has taken all that is known to be paid, or has not. */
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

/** Ahead of what would cost the user his money: a second payment, or the cancelling of an order that he has paid. */
export async function insistUnpaid(orderId: string): Promise<void> {
  await reportPaidOrders()
  if (kept().some(paid => paid.orderId === orderId)) throw new UserError('订单已支付，正在等待系统确认')
}
