/*
 * Checks the amount, the tip and the steps that `viewOf` derives from a refund, for an order of
 * 30.
 */
import { expect, it } from 'vitest'
import { viewOf } from './refund'

const [applied, updated] = ['2024-05-01 08:00:00', '2024-05-01 09:00:00']
const waiting = '请耐心等待，工作人员正在为您退款'

// Parts of 15 and 10 give 15, neither their sum nor the price of the order. A part of 0 stays 0
// instead of falling back to 30.
it.each([
  ['REFUNDING', 'REFUNDING', [], 30, waiting, ['已退款', undefined, 'waiting']],
  ['REFUND_AUDIT', 'REFUNDED_FAIL', [], 30, waiting, ['退款失败', updated, 'waiting']],
  ['REFUNDED', 'REFUNDED', [15, 10], 15, '退款成功', ['已退款', updated, 'done']],
  ['REFUNDED', 'REFUNDED', [0], 0, '退款成功', ['已退款', updated, 'done']],
  ['REFUNDED_FAIL', '', [15], undefined, '您的退款账户出现异常，请核查后联系我们', ['退款失败', updated, 'failed']],
  ['PAID', 'REFUNDING', [], undefined, undefined, undefined]
])('%s, refund %s, parts %o: %s back, %s', (orderStatus, refundStatus, parts, amount, tip, outcome) => {
  const view = viewOf({
    commonOrder: { orderId: 'YG1', orderStatus, orderAmount: 30, refundApplyTime: applied, updateTime: updated, refundStatus },
    recordOrderRefundList: parts.map(refundAmout => ({ refundAmout }))
  })
  const [first, last] = view.steps
  // The order that is merely paid has no second step, so `last` may be undefined.
  expect([view.amount, view.tip, last && [last.text, last.time, last.state]]).toEqual([amount, tip, outcome])
  // The first step is the same in every row, whatever became of the refund.
  expect(first).toEqual({ text: '退款中', time: applied, state: 'done' })
})
