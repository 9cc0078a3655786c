/*
 * Checks the texts derived from an order's status, kind and train, including the fallbacks for
 * unknown or missing values.
 */
import { expect, test } from 'vitest'
import { kindOf, stateOf, trainOf } from './orders'

// DELIVERED has no entry in the delivery table, so the code itself appears. CREATED with
// HAVE_ORDER shows that a delivery status is ignored until the order is paid.
test.each([
  ['WAIT_PAY', null, '待支付', 'accent'],
  ['REFUNDED', null, '已退款', 'plain'],
  ['PAID', 'HAVE_ORDER', '已完成', 'good'],
  ['PAID', 'DELIVERED', 'DELIVERED', 'plain'],
  ['CREATED', 'HAVE_ORDER', '已创建', 'accent'],
  ['REFUNDED_FAIL', null, 'REFUNDED_FAIL', 'plain']
])('an order that is %s and %s shows as %s', (orderStatus, extStatus, text, tone) => {
  expect(stateOf({ orderStatus, extStatus })).toEqual({ text, tone })
})

// In the first case both fields are filled and the service type wins.
test.each([
  ['PASSENGER_VIP', 'RECEIVE_ORDERING', 'VIP', false, true],
  ['VIP_ORDERING', '', 'VIP', false, true],
  ['', 'RECEIVE_ORDERING', '赠餐', true, true],
  ['', null, 'VIP', false, false]
])('an order with the service type "%s" and the comment "%s" is shown as %s', (serviceType, commend, label, prices, quantities) => {
  const kind = kindOf({ serviceType, commend })
  // `showsPrices` is missing rather than false for the VIP kinds.
  expect([kind.label, Boolean(kind.showsPrices), Boolean(kind.showsQuantities)]).toEqual([label, prices, quantities])
})

test('a train is shown with its day, if that is known', () => {
  expect(trainOf({ startStationTime: '2024-05-01 08:30:00', transportTrainNo: 'G1025' })).toBe('2024-05-01 G1025')
  expect(trainOf({ transportTrainNo: 'G1025' })).toBe('G1025')
})
