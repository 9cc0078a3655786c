/*
 * Checks what each order status shows and offers, the time left to pay, and the deadline for a
 * refund. The current time is always passed in, so no clock has to be faked.
 */
import { expect, it } from 'vitest'
import { canRefund, countdown, secondsToPay, stateOf } from './orders'

it.each([
  ['WAIT_PAY', '待付款', 'cancel', true],
  ['CREATED', '待付款', 'cancel', true],
  ['CLOSED', '已关闭', undefined, true],
  ['CANCELED', '已取消', undefined, true],
  ['PAID', '已订餐', 'refund', undefined],
  ['REFUNDING', '退款中', 'progress', undefined],
  ['REFUND_AUDIT', '退款中', 'progress', undefined],
  ['REFUNDED', '已退款', 'progress', undefined],
  ['DELIVERED', undefined, undefined, undefined]
])('%s is shown as %s and offers %s', (orderStatus, text, action, unpaid) => {
  const state = stateOf({ orderStatus })
  expect([state.text, state.action, state.unpaid]).toEqual([text, action, unpaid])
})

/**
 * Without a time zone the text is read as local time, as is the deadline in `canRefund`.
 */
const at = (time: string) => new Date(`2024-05-01T${time}`).getTime()

// At 08:05:30.400, 869.6 of the 1200 seconds are left, and the fraction is cut off: 14分29秒.
it.each([
  ['08:05:30.400', '14分29秒'],
  ['08:05:31.400', '14分28秒'],
  ['08:19:59.500', '00分00秒'],
  ['08:25:00', '00分00秒'],
  ['08:00:00', '20分00秒']
])('at %s there are %s left for an order of 08:00', (now, text) => {
  expect(countdown(secondsToPay({ createTime: '2024-05-01 08:00:00' }, at(now)))).toBe(text)
})

// The deadline itself is already too late. Only the day counts, with or without leading zeros, and
// a time after it is ignored. An empty day gives an invalid date, which refuses the refund.
it.each([
  ['2024-05-02', '14:59:59', true],
  ['2024-05-02', '15:00:00', false],
  ['2024-05-03', '23:00:00', true],
  ['2024-5-2 11:30:00', '14:00:00', true],
  ['2024-05-01', '08:00:00', false],
  ['', '08:00:00', false]
])('a meal on "%s" can be refunded on May 1st at %s: %s', (deliveryTime, now, can) => {
  expect(canRefund({ deliveryTime }, at(now))).toBe(can)
})
