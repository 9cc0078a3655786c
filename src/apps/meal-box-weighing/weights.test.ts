/*
 * Pins the rules by which a meal's weights meet their standards, and the form in which typed
 * weights are written. Small builders create meals with one or two ingredients, and a table sends
 * each meal through `complies` twice, strictly and balanced. The remaining tests cover the
 * messages of `objection`, what counts as an entered weight, and `weightText`.
 */
import { expect, it } from 'vitest'
import type { Material } from './records'
import { complies, isWeighed, objection, weightText } from './weights'

/**
 * Balanced, the ingredients need at least 120 and 64, and 230 together. The box still needs its
 * full 300.
 */
const standard = { main1WeightStd: 150, main2WeightStd: 80, totalWeightStd: 300 }
/**
 * The weights are `unknown` so that cases can pass texts as well as numbers. `more` is spread last
 * and can therefore replace a standard or a name.
 */
const two = (main1Weight: unknown, main2Weight: unknown, totalWeight: unknown, more = {}) =>
  ({ ...standard, mainMaterial1: '鸡腿', mainMaterial2: '西兰花', main1Weight, main2Weight, totalWeight, ...more }) as Material
/**
 * The second weight of 12 is far below its standard of 80, so these cases pass only if that row is
 * ignored.
 */
const one = (main1Weight: unknown, totalWeight: unknown, more = {}) => two(main1Weight, '12', totalWeight, { mainMaterial2: '', ...more })

// 130 + 101 = 231 reaches the joint 230, while 130 + 99 = 229 doesn't. 119.99 fails despite a
// heavy second ingredient, because it is below 150 × 0.8 = 120.
it.each<[string, Material, strict: boolean, balanced: boolean]>([
  ['every weight on its standard', two('150.00', '80.00', '300.00'), true, true],
  ['one ingredient makes up for the other', two('130.00', '101.00', '300.00'), false, true],
  ['together a gram short', two('130.00', '99.00', '300.00'), false, false],
  ['one short by more than a fifth', two('119.99', '200.00', '400.00'), false, false],
  ['the box too light', two('150.00', '80.00', '299.99'), false, false],
  ['the second not weighed', two('150.00', '', '300.00'), false, false],
  ['a single ingredient, whatever the second row contains', one('150.00', '300.00'), true, true],
  ['a single one that is short', one('149.99', '300.00'), false, false],
  ['an empty standard requires nothing', two('1.00', '1.00', '1.00', { main1WeightStd: null, main2WeightStd: '', totalWeightStd: 0 }), true, true],
  ['a missing standard is never reached', two('150.00', '80.00', '300.00', { totalWeightStd: undefined }), false, false],
  ['no name for the first ingredient', two('150.00', '80.00', '300.00', { mainMaterial1: '' }), false, false]
])('%s', (_, meal, strict, balanced) => {
  expect([complies(meal), complies(meal, { balanced: true })]).toEqual([strict, balanced])
})

// The missing name is reported before the weights are compared. Otherwise the first meal would get
// the general message, although its weights are all on their standards.
it('refuses a verdict that the weights do not support', () => {
  expect(objection(two('150.00', '80.00', '300.00', { mainMaterial1: '' }))).toBe('主材一缺失，无法改成达标')
  expect(objection(two('10.00', '80.00', '300.00'))).toBe('称重不达标，无法改成达标')
  expect(objection(one('150.00', '300.00'))).toBeUndefined()
})

it('accepts the text 0.00 as a weight, but not the number 0 or an empty text', () => {
  expect([one('0.00', '0.00'), one(0, 300), one('', '300.00')].map(isWeighed)).toEqual([true, false, false])
})

// Decimals are cut, not rounded, and everything before the first digit is dropped, including a
// minus sign.
it.each([['12.345', '12.34'], ['12.', '12.00'], ['7', '7.00'], ['-3.5', '3.50'], ['abc', ''], ['', '']])('writes %s as "%s"', (typed, text) => {
  expect(weightText(typed)).toBe(text)
})
