import { stateOf, type Refund } from './orders'

export interface RefundView {
  /** The refunded amount. Undefined if there is none. */
  amount?: number
  tip?: string
  steps: RefundStep[]
}

export interface RefundStep {
  text: string
  time?: string | null
  state: 'done' | 'waiting' | 'failed'
}

/** The steps from the application to the outcome. If the application was withdrawn, only the first is left. */
export function viewOf({ commonOrder: order, recordOrderRefundList }: Refund): RefundView {
  const applied: RefundStep = { text: '退款中', time: order.refundApplyTime, state: 'done' }
  const isDone = order.orderStatus === 'REFUNDED'
  const isFailed = order.orderStatus === 'REFUNDED_FAIL'
  const { action, tip } = stateOf(order)
  if (!isFailed && action !== 'progress') return { steps: [applied] }

  // One attempt may have failed while the refund continues.
  const text = isFailed || order.refundStatus === 'REFUNDED_FAIL' ? '退款失败' : '已退款'
  const outcome: RefundStep = {
    text,
    time: isDone || text === '退款失败' ? order.updateTime : undefined,
    state: isFailed ? 'failed' : isDone ? 'done' : 'waiting'
  }
  if (isFailed) return { tip: '您的退款账户出现异常，请核查后联系我们', steps: [applied, outcome] }
  return {
    amount: recordOrderRefundList?.[0]?.refundAmout ?? order.orderAmount,
    tip: isDone ? '退款成功' : tip,
    steps: [applied, outcome]
  }
}
