import { expect, it, test } from 'vitest'
import { adultsText, paymentOf, priceText, tipFor, type Visit } from './visits'

const payment = (payStatus: string, payType: string, payChannel: string) => ({ payStatus, payType, payChannel, finishTime: payChannel })

it.each([
  ['the last that went through', [payment('PAID', 'PLACE', 'WECHAT'), payment('PAID', 'PLACE', 'ALIPAY'), payment('REFUNDED', 'PLACE', 'UNPAY')], '支付宝支付'],
  ['none for something else', [payment('PAID', 'DEPOSIT', 'WECHAT')], ''],
  ['none at all', undefined, '']
])('a visit was paid by %s', (_, payments, channel) => {
  expect(paymentOf({ payments }).channel).toBe(channel)
})

test('a party begins with fifteen adults', () => {
  expect([14, 15].map(adult_ticket => adultsText({ adult_ticket } as Visit))).toEqual([14, '15(团体8折)'])
})

test('a free visit has a price, one without an amount has none', () => {
  expect(['120.50', 0, null].map(real_amount => priceText({ real_amount } as Visit))).toEqual(['¥ 120.50', '¥ 0', ''])
})

test('only who may confirm is asked to', () => {
  expect([tipFor('WAIT_SERVICE', false), tipFor('CANCELED', true)]).toEqual(['', ''])
  expect(tipFor('WAIT_SERVICE', true)).toContain('确认信息')
})
