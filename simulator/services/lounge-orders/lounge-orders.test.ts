/*
 * Checks the lounge service through its endpoints as the host. One test reads lists and compares
 * paging, filters and ID numbers with the samples; the other takes a waiting order through a whole
 * visit, where each call relies on the state left by the one before.
 */
import { expect, test } from 'vitest'
import { validators } from '@/common/utils/validators'
import { tryOut } from '../../framework/testing'
import service from '.'

const query = { pageNum: 1, pageSize: 10, orderStatus: '', extStatus: '', isRemind: '', keyWord: '', vipRoomId: '6' }
const waiting = { orderStatus: 'PAID', extStatus: 'WAIT_SERVICE' }

test('each lounge has its own orders, searchable by state, code and contact', async () => {
  const host = tryOut(service)('lounge-host')
  const list = (more = {}) => host.post('/stationOrderPageList', { ...query, ...more })
  // With 25 orders and pages of 10, the third page holds 5. The other lounge is asked for with a
  // number, which must match the stored text.
  const pages = [await list(), await list({ pageNum: 3 }), await list({ vipRoomId: 7 })]
  expect(pages.map(({ records, total }) => [records.length, total])).toEqual([[10, 25], [5, 25], [4, 4]])
  const [order] = (await list(waiting)).records
  expect((await list({ keyWord: order.serviceCode })).records).toEqual([order])
  for (const { idNo } of pages[0].records.flatMap((entry: { vipRoomOrderCustomerList: object[] }) => entry.vipRoomOrderCustomerList)) {
    expect(validators.checkIDCard(idNo), idNo).toBe(true)
  }
})

test('a guest is let in, reminded once, and let out', async () => {
  const host = tryOut(service)('lounge-host')
  // Picks any order that is paid and waiting, so the test doesn't depend on a fixed order number.
  const { records: [{ orderId }] } = await host.post('/stationOrderPageList', { ...query, ...waiting })
  const order = { orderId, vipRoomId: '6' }
  const state = async () => {
    const { extStatus, isRemind, serviceStartTime, serviceEndTime } = await host.post('/getOrderDetailInfoForStation', order)
    return [extStatus, isRemind, Boolean(serviceStartTime), Boolean(serviceEndTime)]
  }
  // A reminder before entry must fail and change nothing, as confirmIn still has to succeed
  // afterwards.
  expect(await host.refused('/boardedRemind', order)).toContain('不在厅内')
  await host.post('/confirmIn', order)
  expect(await state()).toEqual(['SERVICING', 'N', true, false])
  await host.post('/boardedRemind', order)
  expect(await host.refused('/boardedRemind', order)).toContain('请勿重复发送')
  await host.post('/confirmOut', order)
  expect(await state()).toEqual(['SERVICE_COMPLETE', 'Y', true, true])
  // The order is still PAID at this point, so the finished visit alone causes the refusal.
  expect(await host.refused('/orderRefundAudit', { orderId, refundReason: '人数不足' })).toContain('不能退款')
})
