import { NO_REASON } from '@/api/reply'
import { UserError } from '@/common/utils/messages'
import { useSubmit } from '@/composables/useSubmit'
import { dialog, topDialog } from '@/platform/feedback'
import { platformName } from '@/platform/host'
import { log } from '@/platform/log'
import { onShow, usePage } from '@/platform/page'
import { pay, type PaymentProvider } from '@/platform/phone'
import { payApi, payments } from './app'
import { insistUnpaid, orderPaid, type PaidOrder } from './paidOrders'

export type PaymentChannel = 'WECHAT' | 'ALIPAY'

interface Way {
  provider: PaymentProvider
  create: typeof payApi.createPaymentForWx
  report: PaidOrder['report']
}
const ways: Record<PaymentChannel, Way> = {
  WECHAT: { provider: 'wxpay', create: payApi.createPaymentForWx, report: 'payReturnForWx' },
  ALIPAY: { provider: 'alipay', create: payApi.createPaymentForAl, report: 'payReturnForAl' }
}

/** Pays an order in the provider's app and shows the result. `leave` shows the orders. */
export function usePayment(orderId: string, leave: () => void) {
  const page = usePage()
  // A quick second tap would start a second payment before the provider's app covers the button.
  // Creating a payment changes nothing yet, so the user can go back meanwhile, and repeat it without a question.
  const { submit, busy, sending } = useSubmit({ pause: 1000, changes: false })

  /** The last payment, unless it has failed. */
  let running: { provider: PaymentProvider } | undefined
  let paid = false

  async function start(channel: PaymentChannel): Promise<void> {
    const { provider, create, report } = ways[channel]
    const payment = await submit({
      before: () => insistUnpaid(orderId),
      async send() {
        const created = await payments.dataOf(create({ orderId }))
        if (!created) throw new UserError(NO_REASON)
        return created
      }
    })
    // Don't pay after the user has left the page, or while they are asked whether to leave it.
    if (!payment || !page.inFront() || topDialog.value) return
    const mine = (running = { provider })
    try {
      await pay(provider, payment.data)
    } catch (error) {
      log.write('payment', error)
      // A newer try is running, or has already paid.
      if (running !== mine || paid) return
      running = undefined
      return tell(false)
    }
    paid = true
    orderPaid({ orderId, paymentId: payment.paymentId, report })
    return tell(true)
  }

  // Here the user may return before the provider reports the result, or without any report.
  onShow(() => {
    if (running && (platformName() === 'ios' || running.provider === 'alipay')) void tell(true)
  })

  let shownResult: { success: boolean; replaced: AbortController } | undefined
  /** Shows the result. A later one replaces the first. */
  async function tell(success: boolean): Promise<void> {
    if (shownResult?.success === success || !page.inFront()) return
    shownResult?.replaced.abort()
    const replaced = new AbortController()
    shownResult = { success, replaced }
    const answer = await dialog({
      icon: success ? 'success' : 'fail',
      content: success ? '支付请求已提交' : '支付请求提交失败',
      cancelText: '重新支付',
      confirmText: '查看订单',
      showCancel: !success,
      signal: replaced.signal
    })
    if (replaced.signal.aborted) return
    shownResult = undefined
    // After a success, always leave, so that the user can't pay twice.
    if (success || answer === 'confirm') leave()
  }

  return { start, busy, sending }
}
