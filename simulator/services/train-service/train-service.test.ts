/*
 * Tests boarding, the service switches and the steps of an order through the simulated routes.
 * Users taken from the same `tryOut` call act on the same state, which lets one user's action be
 * checked through another's answers. The expected figures for CR400AF-2013 rest on the sample
 * data, with two people on board and 25 waiting orders, and change with it.
 */
import { expect, test } from 'vitest'
import { tryOut } from '../../framework/testing'
import service from '.'

const boarded = 'CR400AF-2013'
const free = 'CRH380A-2641'
/**
 * Gives null for a user who is on no train set.
 */
const bindingOf = async (user: ReturnType<ReturnType<typeof tryOut>>) => (await user.post('/queryBindBottomNo', {})).bindBottomNo

test('a purser joins the people on board, or removes them', async () => {
  const as = tryOut(service)
  const [purser, relieved, crew] = [as('service-purser'), as('service-relieved'), as('service-crew')]
  // The names come in the order of the service's user list.
  expect((await purser.post('/isBottomNoBind', { bottomNo: boarded })).map(({ userName }: { userName: string }) => userName)).toEqual(['高建军', '蒋雨桐'])
  await purser.post('/purserBindBottomNo', { bottomNo: boarded, boardingType: 'JOIN' })
  expect([await bindingOf(purser), await bindingOf(relieved)]).toEqual([boarded, boarded])

  await purser.post('/purserBindBottomNo', { bottomNo: boarded, boardingType: 'FORCE' })
  // FORCE removes the two others, while the purser, already on board since JOIN, stays.
  expect([await bindingOf(purser), await bindingOf(relieved), await bindingOf(crew)]).toEqual([boarded, null, null])
  // The other train set is refused because the purser is still bound to the first one.
  expect(await purser.refused('/purserBindBottomNo', { bottomNo: free, boardingType: 'JOIN' })).toBe(`您已登乘${boarded}，请先解绑`)
  await purser.post('/purserUnbindBottomNo', { bottomNo: boarded })
  // The first request removed the binding, so the second finds nothing to leave.
  expect(await purser.refused('/purserUnbindBottomNo', { bottomNo: boarded })).toBe('您未登乘该车底')
})

test('each call toggles a service', async () => {
  const purser = tryOut(service)('service-relieved')
  // Index 3 is also service type 3, because the list is in the order of the types.
  const isOn = async () => (await purser.post('/queryBindBottomNo', {})).trainServiceList[3].serviceStatus
  const seen = [await isOn()]
  for (let call = 0; call < 2; call++) {
    await purser.post('/operatorPassengerService', { serviceType: 3 })
    seen.push(await isOn())
  }
  expect(seen).toEqual([0, 1, 0])
})

test('an order moves through its steps, and never back', async () => {
  const as = tryOut(service)
  const [purser, crew] = [as('service-relieved'), as('service-crew')]
  const waiting = { bottomNo: boarded, orderStatus: 'WAIT_TAKE_ORDER', pageNum: 1, pageSize: 20 }
  const { list: [{ orderId }, { orderId: other }], total } = await crew.post('/queryOrders', waiting)
  expect(total).toBe(25)
  const operate = (operateType: string, id = orderId) => ({ orderId: id, operateType })

  // A waiting order can't be finished directly; it has to be taken first.
  expect(await crew.refused('/operateOrder', operate('FINISH_ORDER'))).toContain('请刷新')
  await crew.post('/operateOrder', operate('TAKE_ORDER'))
  expect(await purser.refused('/operateOrder', operate('TAKE_ORDER'))).toBe('订单已由蒋雨桐处理，请刷新')
  // The purser finishes the order that the crew member took. That's allowed, and `takeBy` below
  // still names the crew member.
  await purser.post('/operateOrder', operate('FINISH_ORDER'))
  expect(await purser.refused('/operateOrder', operate('CLOSE_ORDER'))).toContain('请刷新')
  expect(await purser.post('/queryOrderDetail', { orderId })).toMatchObject({ orderStatus: 'HAVE_FINISHED', takeBy: '蒋雨桐', finishTime: expect.any(String) })

  await purser.post('/operateOrder', operate('CLOSE_ORDER', other))
  // One order was taken and finished, another closed while waiting: 25 - 2 = 23 waiting, 6 + 1 - 1
  // = 6 accepted, 23 + 1 = 24 finished and 4 + 1 = 5 closed.
  expect(await purser.post('/queryEveryOrderStatusNum', { bottomNo: boarded })).toEqual({ waitTakeOrderNum: 23, haveOrderNum: 6, haveFinishedNum: 24, haveClosedNum: 5 })
  // The order is already finished too, so this text shows that the permission is checked before
  // the state.
  expect(await as('service-safety').refused('/operateOrder', operate('TAKE_ORDER'))).toContain('暂无权限')
})
