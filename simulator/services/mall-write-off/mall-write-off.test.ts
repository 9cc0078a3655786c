/*
 * Checks two rules of the counter service from a user's side: an order yields only to its own code
 * and only once, and the list follows the period and state it is given. The order of calls in the
 * first test matters, because the success after the wrong code shows that a refusal leaves the
 * order open.
 */
import { expect, test } from 'vitest'
import { tryOut } from '../../framework/testing'
import service from '.'

test('an order can be written off only with its own code, and only once', async () => {
  const counter = tryOut(service)('mall-counter')
  const order = await counter.get('/detail/MALL20270001')
  const { verificationCode: another } = await counter.get('/detail/MALL20270002')
  const writeOff = (verificationCode: string) => ({ orderId: order.orderId, verificationCode })
  expect(await counter.refused('/verifyCode', writeOff(another))).toBe('核销码不正确')
  await counter.post('/verifyCode', writeOff(order.verificationCode))
  expect(await counter.refused('/verifyCode', writeOff(order.verificationCode))).toBe('该订单已核销，请勿重复核销')
})

test('the list is filtered by period and state', async () => {
  const counter = tryOut(service)('mall-counter')
  // The caller's query is spread last, so a test names just the fields that differ from these
  // defaults.
  const list = async (query: object) => counter.post('/list', { queryTimeType: 0, verificationFlag: false, orderStatus: 'PAID', pageNum: 1, pageSize: 10, ...query })
  expect(await list({})).toMatchObject({ totalPage: 2, list: { length: 10 } })
  expect((await list({ verificationFlag: true, orderStatus: null })).list).toEqual([])
  // Only the period differs from the call above, so the rows found here must lie outside period 0.
  expect((await list({ verificationFlag: true, orderStatus: null, queryTimeType: 3 })).list.length).toBeGreaterThan(0)
})
