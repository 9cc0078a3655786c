/*
 * Checks the validators, the filters for input fields and `deepClone`. The clock stands at noon on
 * 10 May 2024, because the birth dates are compared with today.
 */
import { afterEach, beforeEach, expect, it, test, vi } from 'vitest'
import { check, formatUtils, validators } from './validators'

beforeEach(() => void vi.useFakeTimers({ now: new Date(2024, 4, 10, 12) }))
afterEach(() => void vi.useRealTimers())

// The last case matters because `$` without the `m` flag doesn't match before a final line break.
test.each([
  ['13800138000', true],
  ['11800138000', false],
  ['1380013800', false],
  ['138001380000', false],
  ['+8613800138000', false],
  ['13800138000\n', false]
])('mobile number %j: %s', (text, valid) => {
  expect(validators.phone(text)).toBe(valid)
})

const passed = { status: true, msg: '校验通过' }
const failed = (msg: string) => ({ status: false, msg })

// The numbers are invented, with valid check characters.
test.each([
  ['an adult', '110101199003072113', true, passed],
  ['a child born in 2021', '110101202103070013', true, passed],
  ['born tomorrow', '110101202405110017', false, failed('出生日期不合规')],
  ['a final small x', '11010119900307213x', false, passed],
  ['a wrong last character', '110101199003072114', false, failed('身份证校验码不合规')],
  ['an unknown province', '190101199003072118', true, failed('身份证号码不合规')],
  ['31 February', '110101199002312111', true, failed('出生日期不合规')],
  ['17 characters', '11010119900307211', false, failed('身份证号码不合规')]
])('identity-card number of %s', (_, number, valid, result) => {
  // The two differ on purpose in these cases: `checkIDCard` refuses a small x but checks neither
  // the province nor the length of the month. `idcard` finds 31 February because `Date` turns it
  // into 3 March. For the first number the weighted sum is 174, which leaves 9 when divided by 11
  // and so gives the final 3.
  expect([validators.checkIDCard(number), validators.idcard(number)]).toEqual([valid, result])
})

// Decimals are cut, not rounded. One digit after a leading 0 is removed per call, so "0123"
// becomes "023": the filter is meant to run on each input.
test.each([
  ['12.345', 2, '12.34'],
  ['12.3456', 3, '12.345'],
  ['1.2.3', 2, '1.2'],
  ['.5', 2, '.5'],
  ['0.5', 2, '0.5'],
  ['05', 2, '0'],
  ['0123', 2, '023'],
  ['a1', 2, '']
])('number field %s with %i decimals', (typed, decimals, kept) => {
  expect(formatUtils.formatFixedDigit(typed, decimals)).toBe(kept)
})

it('keeps whole numbers', () => {
  expect(['1.5a', '05', '0'].map(formatUtils.formatNonNegative)).toEqual(['15', '0', '0'])
  // `formatInt` likewise removes a single leading 0.
  expect(['007', '0', 'a10'].map(formatUtils.formatInt)).toEqual(['07', '', '10'])
})

it('converts emoji to entities and back', () => {
  // The thumb and its skin tone are two code points, so they give two entities. The last sign lies
  // below 0x10000 and stays as it is.
  const text = '好👍🏽 &amp; ☺'
  expect(formatUtils.emojiToEntities(text)).toBe('好&#128077;&#127997; &amp; ☺')
  expect(formatUtils.entitiesToEmoji(formatUtils.emojiToEntities(text))).toBe(text)
})

it('copies at every depth', () => {
  const source = { list: [{ id: 1 }], none: null, action: () => 1 }
  const copy = formatUtils.deepClone(source)
  copy.list[0]!.id = 2
  expect(source.list[0]!.id).toBe(1)
  expect([copy.none, copy.action]).toEqual([null, source.action])
  // Null is copied inside a record but refused as the source itself.
  expect(() => formatUtils.deepClone(null)).toThrow('error arguments')
})

// The refused texts lack a capital, a digit or an eighth character, or contain a sign that is
// neither letter nor digit.
test.each([['Abcdefg1', true], ['abcdefg1', false], ['Abcdefgh', false], ['Abcde12', false], ['Abcdefg1!', false]])('password %s: %s', (text, valid) => {
  expect(check.password(text)).toBe(valid)
})
