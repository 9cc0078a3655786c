import { expect, test } from 'vitest'
import { isOrderOf, kindOf, stateOf, trainOf, type NewOrder, type Order } from './orders'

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

test.each([
  ['PASSENGER_VIP', 'RECEIVE_ORDERING', 'VIP', false, true],
  ['VIP_ORDERING', '', 'VIP', false, true],
  ['', 'RECEIVE_ORDERING', '赠餐', true, true],
  ['', null, 'VIP', false, false]
])('an order with the service type "%s" and the comment "%s" is shown as %s', (serviceType, commend, label, prices, quantities) => {
  const kind = kindOf({ serviceType, commend })
  expect([kind.label, Boolean(kind.showsPrices), Boolean(kind.showsQuantities)]).toEqual([label, prices, quantities])
})

test('a train is shown with its day, if that is known', () => {
  expect(trainOf({ startStationTime: '2024-05-01 08:30:00', transportTrainNo: 'G1025' })).toBe('2024-05-01 G1025')
  expect(trainOf({ transportTrainNo: 'G1025' })).toBe('G1025')
})

test.each([
  ['the same goods', {}, true],
  ['another train', { transportTrainNo: 'G1026' }, false],
  ['another day of use', { useDate: '2024-05-02 00:00:00' }, false],
  ['another quantity', { itemList: [{ masterName: '套餐', skuItem: [{ sku: 'VC0101', itemprice: 45, itemQuantity: 1 }, { sku: 'VC0107', itemprice: 32, itemQuantity: 1 }] }] }, false],
  ['fewer goods', { itemList: [{ masterName: '套餐', skuItem: [{ sku: 'VC0101', itemprice: 45, itemQuantity: 2 }] }] }, false],
  ['no goods', { itemList: null }, false]
])('a new order is found again by its train, day and goods: %s', (_, fields: Partial<Order>, found) => {
  const sent = { useDate: '2024-05-01', trainStartTime: '2024-05-01', transportTrainNo: 'G1025', itemList: [{ sku: 'VC0107', itemQuantity: 1 }, { sku: 'VC0101', itemQuantity: 2 }] }
  const stored = {
    useDate: '2024-05-01 00:00:00', startStationTime: '2024-05-01 08:30:00', transportTrainNo: 'G1025',
    itemList: [{ masterName: '套餐', skuItem: [{ sku: 'VC0101', itemprice: 45, itemQuantity: 2 }, { sku: 'VC0107', itemprice: 32, itemQuantity: 1 }] }]
  }
  expect(isOrderOf(sent as NewOrder, { ...stored, ...fields } as Order)).toBe(found)
})
