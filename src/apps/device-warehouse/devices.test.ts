/*
 * Checks how device data from differing replies becomes display values: age bands, type names,
 * states and rating plates.
 */
import { expect, test } from 'vitest'
import { ageBand, modelOf, partOf, ratingFacts, stateOf } from './devices'

test.each([
  [0, 'new'], [6, 'new'], [7, 'aging'], ['8', 'aging'], [9, 'old'], [-1, undefined], [null, undefined], [undefined, undefined], ['', undefined]
])('%s years are %s', (years, band) => {
  // The bands change at 7 and above 8, so 8 is still aging and 9 is old. Texts are parsed first.
  expect(ageBand(years)).toBe(band)
})

test('the type is read from its own record or from the device', () => {
  // The type's record wins over the device's own 旧.
  expect(modelOf({ inspItemInfo: { itemClass: '厨房电器', modelNumbers: 'EG823' }, itemClass: '旧' })).toBe('厨房电器/EG823')
  expect(modelOf({ itemClass: '厨房电器', modelNumber: 'EG823' })).toBe('厨房电器/EG823')
  expect(modelOf({ inspItemInfo: null, itemClass: '' })).toBe('未知/未知')
  expect([{ equipName: '微波炉' }, { itemName: '微波炉' }, { equipName: '微波炉支架' }].map(partOf)).toEqual(['变压器', '变压器', '部件'])
})

test('unknown states and missing rating plates show nothing', () => {
  expect(stateOf(7)).toBeUndefined()
  expect(stateOf('3')?.text).toBe('故障')
  expect(ratingFacts({ lotNumber: '1' })).toEqual([])
  // The voltage alone decides: with it all six rows appear, even those without a value.
  expect(ratingFacts({ ratedVoltageFrequency: '220V/50Hz' })).toHaveLength(6)
})
