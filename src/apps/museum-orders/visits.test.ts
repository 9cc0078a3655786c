/*
 * Checks the texts that are derived from a visit: payment channel, number of adults, price and
 * hint. The functions are pure, so partial records are enough and nothing has to be prepared.
 */
import { expect, it, test } from 'vitest'
import { adultsText, paymentOf, priceText, tipFor, type Visit } from './visits'

/**
 * `finishTime` merely repeats the channel as a filler; only the channel is compared.
 */
const payment = (payStatus: string, payType: string, payChannel: string) => ({ payStatus, payType, payChannel, finishTime: payChannel })

// In the first row the refunded payment comes last but doesn't count, so ALIPAY wins over the
// earlier WECHAT.
it.each([
  ['the last successful payment', [payment('PAID', 'PLACE', 'WECHAT'), payment('PAID', 'PLACE', 'ALIPAY'), payment('REFUNDED', 'PLACE', 'UNPAY')], '支付宝支付'],
  ['no payment of another type', [payment('PAID', 'DEPOSIT', 'WECHAT')], ''],
  ['nothing if there are no payments', undefined, '']
])('a visit was paid by %s', (_, payments, channel) => {
  expect(paymentOf({ payments }).channel).toBe(channel)
})

test('the group discount starts at fifteen adults', () => {
  expect([14, 15].map(adult_ticket => adultsText({ adult_ticket } as Visit))).toEqual([14, '15(团体8折)'])
})

test('a free visit has a price, one without an amount has none', () => {
  // 0 is falsy like null, but must still give a price.
  expect(['120.50', 0, null].map(real_amount => priceText({ real_amount } as Visit))).toEqual(['¥ 120.50', '¥ 0', ''])
})

test('only users who may confirm a visit are asked to', () => {
  expect([tipFor('WAIT_SERVICE', false), tipFor('CANCELED', true)]).toEqual(['', ''])
  expect(tipFor('WAIT_SERVICE', true)).toContain('确认信息')
})
