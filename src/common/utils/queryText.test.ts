/*
 * Checks both readers of parameters: `urlParmasToObj` needs an address before the "?",
 * `paramsToObj` takes the bare text.
 */
import { expect, test } from 'vitest'
import { paramsToObj, urlParmasToObj } from './queryText'

// A value ends only at "&", so it may contain "=", "?" or a line break. A name without "=" is
// skipped, and the last duplicate wins.
test.each<[unknown, Record<string, string>]>([
  ['https://host.example/a?type=BAR&qrCode=A1&CHN=orderfood', { type: 'BAR', qrCode: 'A1', CHN: 'orderfood' }],
  ['p?a=1?b=2', { a: '1?b=2' }],
  ['p?a=&b', { a: '' }],
  ['p?a&b=2', { b: '2' }],
  ['p?=x&b=2', { b: '2' }],
  ['p?a=1&a=2', { a: '2' }],
  ['p?a=x=y#z\n&b=%20+', { a: 'x=y#z\n', b: '%20+' }],
  ['?a=1', {}],
  ['?a=1?b=2', {}],
  ['p?', {}],
  ['A1', {}],
  ['', {}],
  [undefined, {}],
  [{}, {}]
])('reads the parameters of %j', (text, pairs) => {
  expect(urlParmasToObj(text)).toEqual(pairs)
})

test('without an address, values end at a space', () => {
  expect(paramsToObj('a=1&b c')).toEqual({ a: '1', b: 'c' })
})
