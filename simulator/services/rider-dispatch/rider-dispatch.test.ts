/*
 * Runs the rider service through the test client as riders in different situations. The first test
 * follows a batch of orders from state 3 to state 7, with the refusals on the way; the second
 * checks what riders may not do after signing out or without permission.
 */
import { expect, test } from 'vitest'
import { tryOut, type Data } from '../../framework/testing'
import service from '.'

const ordersOf = async (rider: ReturnType<ReturnType<typeof tryOut>>, orderStatus: number): Promise<Data[]> => rider.post('/realtime', { orderStatus })

test('a rider signs in once, and moves orders in the same state together from step to step', async () => {
  const rider = tryOut(service)('rider-new')
  const ids = (await ordersOf(rider, 3)).map(({ id }) => id)
  expect(await rider.refused('/receivingOrder', { ids })).toBe('请先签到')
  await rider.post('/signIn')
  expect(await (await rider.send('POST', '/signIn')).json()).toMatchObject({ success: false, code: 10000 })
  expect(await rider.post('/riderInfo')).toMatchObject({ checkInTime: expect.any(String), signOutTime: null })

  // This order is already one step further. Mixed into the batch it makes the whole call fail, and
  // the unchanged count below shows that the other orders were not moved.
  const [fetched] = await ordersOf(rider, 4)
  expect(await rider.refused('/receivingOrder', { ids: [...ids, fetched.id] })).toContain('状态已变化')
  expect((await ordersOf(rider, 3)).length).toBe(ids.length)
  await rider.post('/receivingOrder', { ids })
  await rider.post('/dispatchingBegin', { deliveryOrderNo: ids })
  await rider.post('/dispatchingFinish', { deliveryOrderNo: ids })
  const done = (await ordersOf(rider, 7)).filter(({ id }) => ids.includes(id))
  // The ids are mapped in their first order, so this also checks that the list keeps that order.
  expect(done).toEqual(ids.map(id => expect.objectContaining({ id, startTime: expect.any(String), finishTime: expect.any(String) })))
})

test('a rider who has signed out can only look, and one without permission sees nothing', async () => {
  const as = tryOut(service)
  const [order] = await ordersOf(as('rider-off'), 3)
  expect(await as('rider-off').refused('/receivingOrder', { ids: [order.id] })).toContain('已签退')
  expect(await as('rider-barred').refused('/riderInfo')).toContain('暂无权限')
})
