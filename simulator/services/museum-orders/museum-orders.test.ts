/*
 * Tries out the museum service through its POST routes, as a host who may confirm entries and as a
 * viewer who may only search. The first test reads the 28 sample visits page by page and searches
 * them. The second follows one waiting visit through a refused attempt, a successful confirmation
 * and a repeated one, so its steps depend on their order.
 */
import { expect, test } from 'vitest'
import { tryOut } from '../../framework/testing'
import service from '.'

const query = { keyword: '', order_status: '', ext_status: '', pageNo: 1, pageSize: 10 }

test('visits can be searched by state, phone number and service code, page by page', async () => {
  const host = tryOut(service)('museum-host')
  const list = (more = {}) => host.post('/api/museum/order/page/b', { ...query, ...more })

  // 28 samples at 10 per page give 10, 10 and 8, and only the last page has no next one.
  const pages = [await list(), await list({ pageNo: 2 }), await list({ pageNo: 3 })]
  expect(pages.map(page => [page.list.length, page.hasNextPage])).toEqual([[10, true], [10, true], [8, false]])
  // The set ignores how many rows come back, but an empty list would still fail, as its set is
  // empty.
  const waiting = await list({ order_status: 'PAID', ext_status: 'WAIT_SERVICE' })
  expect(new Set(waiting.list.map((visit: { ext_status: string }) => visit.ext_status))).toEqual(new Set(['WAIT_SERVICE']))

  // Taken from the second page, so finding it on page one of a search shows that the keyword is
  // applied before paging.
  const [visit] = pages[1]!.list
  expect((await list({ keyword: visit.service_code })).list).toEqual([visit])
  expect((await list({ keyword: visit.visitor_phone })).list).toEqual([visit])
})

test('an entry can be confirmed once, and only with the permission', async () => {
  const as = tryOut(service)
  const host = as('museum-host')
  const { list: [{ order_id }] } = await host.post('/api/museum/order/page/b', { ...query, ext_status: 'WAIT_SERVICE' })
  const state = async () => (await host.post('/api/museum/order/detail/b', { order_id })).extOrder.extStatus

  // The state is read again after the refusal, to show that the refused request changed nothing.
  expect(await as('museum-viewer').refused('/api/museum/order/confirm/b', { order_id })).toContain('暂无权限')
  expect(await state()).toBe('WAIT_SERVICE')
  await host.post('/api/museum/order/confirm/b', { order_id })
  expect(await state()).toBe('SERVICE_COMPLETE')
  expect(await host.refused('/api/museum/order/confirm/b', { order_id })).toContain('不能确认进馆')
  // A text scanned from another system's code is looked up like any order id and simply not found.
  expect(await host.refused('/api/museum/order/detail/b', { order_id: 'https://ticket.example/8821' })).toBe('未查询到该订单')
})
