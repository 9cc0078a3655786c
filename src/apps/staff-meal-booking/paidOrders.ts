import { hasNoAnswer } from '@/api/failure'
import { replyReader } from '@/api/reply'
import { signedOut } from '@/api/signedOut'
import { UserError } from '@/common/utils/messages'
import { log } from '@/platform/log'
import { $storage, PAID_ORDERS, payApi } from './app'

/**
 * The service treats an order as unpaid until its payment is reported. Payments that it hasn't accepted are stored on the
 * device and reported again before orders are loaded. Otherwise the user could pay an order twice.
 */
export interface PaidOrder {
  orderId: string
  paymentId: string
  report: 'payReturnForWx' | 'payReturnForAl'
  /** The service has refused the report once. It may only have been busy. */
  refused?: boolean
}

let unreported: PaidOrder[] | undefined
const kept = () => (unreported ??= $storage.getStorageDataSync<PaidOrder[]>(PAID_ORDERS) ?? [])
function keep(orders: PaidOrder[]): void {
  // In memory too, because the device's storage may be full.
  unreported = orders
  $storage.setStorageDataSync(PAID_ORDERS, orders)
}

/** The service may confirm a report in any of its ways. */
const reports = replyReader(({ returnCode, code }) => [returnCode, code].some(sent => ['200', '000000'].includes(String(sent))))

async function report(paid: PaidOrder): Promise<void> {
  const { paymentId } = paid
  try {
    await reports.bodyOf(payApi[paid.report]({ paymentId }))
  } catch (error) {
    log.error('payment report', error)
    if (hasNoAnswer(error) || signedOut.value) return
    if (!paid.refused) return keep(kept().map(other => (other.paymentId === paymentId ? { ...other, refused: true } : other)))
  }
  // A payment that is refused twice goes too. Otherwise its order could never be paid or cancelled.
  keep(kept().filter(other => other.paymentId !== paymentId))
}

const running = new Map<string, Promise<void>>()

/** Reports all unreported payments. Resolves when each has been answered or has failed. */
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

/** Throws if the service may not know yet that the order has been paid. Call it before anything that would cost the user money: a second payment, or a cancellation. */
export async function insistUnpaid(orderId: string): Promise<void> {
  await reportPaidOrders()
  if (kept().some(paid => paid.orderId === orderId)) throw new UserError('订单已支付，正在等待系统确认')
}
