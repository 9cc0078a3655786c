/*
 * Plays whole booking stories against the staff meal service with the clock held at a fixed
 * moment. start gives a user's client with shortcuts for creating, paying and reading an order.
 * Tests move the clock with minutesLater and then read the order again, since its state catches up
 * when it is read.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { tryOut, type Data } from '../../framework/testing'
import service from '.'

// Only Date is replaced, so real timers go on working for asynchronous calls. Months count from 0:
// this is 15 May 2024, 10:00 local time, and the dates in the tests depend on it.
beforeEach(() => void vi.useFakeTimers({ toFake: ['Date'], now: new Date(2024, 4, 15, 10) }))
afterEach(() => void vi.useRealTimers())

/**
 * The amount of 0.01 is wrong on purpose: the price must come from the service.
 */
const order = (itemNum: number, more = {}) => ({ bookDate: '2024-05-17', trainNo: 'G1025', addrType: '前联', items: [{ itemId: 501, itemNum }], itemAmt: 0.01, ...more })
const minutesLater = (minutes: number) => vi.setSystemTime(Date.now() + minutes * 60_000)

function start(token = 'booking-master') {
  const user = tryOut(service)(token)
  const call = (path: string, body?: object) => user.post(`/order/${path}`, body)
  return {
    ...user,
    call,
    // Two portions, which at the 12.5 of booking-master come to 25.
    create: async (more = {}): Promise<string> => (await call('create', order(2, more))).orderId,
    stateOf: async (orderId: string): Promise<string> => (await call('detail', { orderId })).orderStatus,
    // Both halves of a payment: opening it and reporting its return.
    async pay(orderId: string) {
      const { paymentId } = await user.post('/payment/createPaymentForWx', { orderId })
      await user.post('/payment/payReturnForWx', { paymentId })
    }
  }
}

test('an order is paid at the service\'s price; its refund is requested, withdrawn, requested again and paid', async () => {
  const { call, create, stateOf, pay, refused } = start()
  const orderId = await create()
  expect(await call('detail', { orderId })).toMatchObject({ orderStatus: 'WAIT_PAY', realPay: 25 })
  await pay(orderId)
  expect(await call('detail', { orderId })).toMatchObject({ orderStatus: 'PAID', payChannel: 'WECHAT' })
  expect(await refused('/payment/createPaymentForAl', { orderId })).toContain('请勿重复付款')

  await call('applyRefund', { orderId })
  expect(await stateOf(orderId)).toBe('REFUNDING')
  await call('undoApplyRefund', { orderId })
  expect(await stateOf(orderId)).toBe('PAID')
  await call('applyRefund', { orderId })
  // More than the one minute after which a requested refund is paid.
  minutesLater(2)
  expect(await stateOf(orderId)).toBe('REFUNDED')
  expect(await refused('/order/undoApplyRefund', { orderId })).toContain('不能取消')
})

test('an unpaid order is closed after twenty minutes, or cancelled earlier', async () => {
  const { create, stateOf, send, refused } = start()
  const [left, cancelled] = [await create(), await create()]
  expect(await (await send('POST', '/order/cancel', { orderId: cancelled })).json()).toMatchObject({ code: 200 })
  // One minute past the limit. The cancelled order must keep its state, as only waiting orders are
  // closed.
  minutesLater(21)
  expect([await stateOf(left), await stateOf(cancelled)]).toEqual(['CLOSED', 'CANCELED'])
  expect(await refused('/payment/createPaymentForWx', { orderId: left })).toContain('不能付款')
})

test('no refund from 15:00 on the day before', async () => {
  const { create, pay, refused } = start()
  // A meal on the 16th puts the deadline at 15:00 on the 15th, the day of the fixed clock.
  const orderId = await create({ bookDate: '2024-05-16' })
  await pay(orderId)
  // From 10:00 to exactly 15:00, the first moment that is too late.
  minutesLater(5 * 60)
  expect(await refused('/order/applyRefund', { orderId })).toContain('已超过退款时间')
})

test('each user has their own conditions', async () => {
  const guard = start('booking-guard')
  expect(await guard.refused('/order/create', order(2))).toBe('每单最多可订1份')
  // The price is 0, so the order is paid without any payment call.
  expect(await guard.stateOf((await guard.call('create', order(1))).orderId)).toBe('PAID')
  expect(await start('booking-trainee').refused('/order/create', order(1))).toContain('没有点餐权限')
  // The day before the fixed date.
  expect(await guard.refused('/order/getTrainList', { bookDate: '2024-05-14' })).toContain('过去')
})

test('45 orders come in three pages, and only their owner sees them', async () => {
  const list = async (token: string, pageNo: number, orderStatus = ''): Promise<Data[]> =>
    (await start(token).call('myOrderList', { pageNo, pageSize: 20, orderStatus })).orderList
  // 20 + 20 + 5 make 45, and a page past the end is empty rather than refused.
  expect(await Promise.all([1, 2, 3, 4].map(async page => (await list('booking-steward', page)).length))).toEqual([20, 20, 5, 0])
  // The sample is three minutes old, so it hasn't timed out.
  expect((await list('booking-steward', 1, 'WAIT_PAY')).length).toBe(1)
  expect(await list('booking-guard', 1)).toEqual([])
})
