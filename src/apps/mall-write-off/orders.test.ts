/*
 * Checks how mall orders are labelled and how their amounts and attributes are shown. Unknown or
 * unreadable input must give an empty text, so that one bad field doesn't keep an order from
 * opening.
 */
import { expect, it, test } from 'vitest'
import { attributesOf, discountOf, isWrittenOff, listState, orderState, priceOf, type OrderDetail } from './orders'

it.each([
  ['WAIT_PAY', '待支付', '待支付'],
  ['PAID', '待核销', '待发货'],
  ['DELIVERED', '已发货', '待收货'],
  ['REFUND_AUDIT', '退款中', '退款中'],
  ['UNHEARD_OF', '', '']
])('%s is shown as %s in the list and as %s in the details', (orderStatus, list, order) => {
  expect([listState({ orderStatus }), orderState({ orderStatus })]).toEqual([list, order])
})

it.each([[1, true], ['1', true], [true, true], [0, false], ['0', false], [null, false]])('an order with the flag %j is written off: %s', (verificationFlag, written) => {
  expect(isWrittenOff({ verificationFlag })).toBe(written)
})

// The change counts by its size, not its sign: 5 + 2.5 + 1.2 = 8.7 either way. Null counts as 0.
it.each([[-1.2, 8.7], [1.2, 8.7], [null, 7.5]])('the discount includes a seller\'s change of %s', (sellerChangeAmount, sum) => {
  expect(discountOf({ promotionAmount: 5, couponAmount: '2.5', sellerChangeAmount } as OrderDetail)).toBe(sum)
})

test('an item shows its attributes and its price', () => {
  expect(attributesOf({ productAttr: '[{"value":"大杯"},{"value":"少糖"}]' })).toBe('大杯 少糖')
  // '{' can't be parsed; '{}' can, but isn't a list. Both end in the same catch.
  expect([attributesOf({ productAttr: null }), attributesOf({ productAttr: '{' }), attributesOf({ productAttr: '{}' })]).toEqual(['', '', ''])
  expect(priceOf({ productName: '', productPrice: 19.9, productQuantity: 3 })).toBe('59.70')
  // The thousands separator makes the price invalid, so no price is shown instead of a wrong one.
  expect(priceOf({ productName: '', productPrice: '1,200.00', productQuantity: 3 })).toBe('')
})
