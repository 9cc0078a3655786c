import { expect, it, test } from 'vitest'
import { entitiesToUtf16, historyOf, isCleaning, nameUrlDecode, operationsOf, photosOf, serviceOf, stateOf } from './orders'

const labels = (orderStatus: string, place: 'list' | 'detail') => operationsOf({ orderStatus }, place).map(({ label }) => label)

it.each([
  ['WAIT_TAKE_ORDER', '待接单', ['关闭订单', '确认接单'], ['关闭订单', '确认接单'], ['申请日期']],
  ['HAVE_ORDER', '已接单', ['关闭订单', '确认完成'], ['确认完成'], ['接单人员', '申请日期', '接单日期']],
  ['HAVE_FINISHED', '已完成', [], [], ['接单人员', '申请日期', '接单日期', '完成时间']],
  ['HAVE_CLOSED', '已关闭', [], [], ['接单人员', '申请日期', '接单日期', '关闭人员', '关闭时间']],
  ['LOCKED', 'LOCKED', [], [], ['接单人员', '申请日期', '接单日期']]
])('an order in the state %s is shown as %s, with its buttons and history', (orderStatus, text, inList, inDetail, told) => {
  const filled = { orderId: 'FW1', orderStatus, takeBy: '蒋雨桐', orderTakingTime: '08:01', finishTime: '08:02', closeBy: '高建军', closedTime: '08:02' }
  expect([stateOf(filled).text, labels(orderStatus, 'list'), labels(orderStatus, 'detail')]).toEqual([text, inList, inDetail])
  expect(historyOf(filled).map(([label]) => label)).toEqual(told)
})

test('an order closed by an unknown person still shows the time', () => {
  expect(historyOf({ orderId: 'FW1', orderStatus: 'HAVE_CLOSED', createTime: '08:00', closedTime: '08:02' })).toEqual([['申请日期', '08:00'], ['关闭时间', '08:02']])
})

it.each([
  ['谢谢&#128591;', '谢谢🙏'],
  ['&#65;&#x41;&amp;', 'A&#x41;&amp;'],
  ['&#55357;&#56911;', '🙏'],
  ['&#1114111;&#1114112;', '\u{10ffff}&#1114112;'],
  [null, '']
])('the remark %s is shown as %s', (remark, text) => {
  expect(entitiesToUtf16(remark)).toBe(text)
})

test('a passenger\'s name and photos may be invalid or missing', () => {
  expect(['%E8%B0%AD%E4%B8%BD', '100%', null].map(nameUrlDecode)).toEqual(['谭丽', '100%', ''])
  expect([photosOf({ photos: '/1,/2' }), photosOf({ photos: '' }), photosOf({})]).toEqual([['/1', '/2'], [], []])
})

it.each([['0', '打扫卫生', true], [0, '打扫卫生', true], [1, '垃圾清理', true], [2, '升舱服务', false], ['4', undefined, false], ['', undefined, false], [null, undefined, false]])(
  'the service %j is shown as %s', (serviceType, label, hasPlace) => {
    expect([serviceOf({ serviceType })?.label, isCleaning({ serviceType })]).toEqual([label, hasPlace])
  })
