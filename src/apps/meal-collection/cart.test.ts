/*
 * Checks which quantities of a stored cart `restored` brings back, given the run and the current
 * menu.
 */
import { expect, test } from 'vitest'
import { restored, type CartEntry } from './cart'

const entry = (number: string, qty: number, shoppingNum = 0): CartEntry =>
  ({ number, name: number, qty, shoppingNum, pinyinStr: number, materialType2Number: '0110', materialType2: 'VIP餐食' })
const run = { transportTrainNo: 'G1025', routingDate: '2024-05-01', routingNo: 'R01' }
/**
 * The stored `qty` of 9 must not matter: A falls from 8 to the menu's 5. The last two have no
 * stock and disappear.
 */
const kept = [entry('C', 9, 3), entry('A', 9, 8), entry('gone', 9, 1), entry('sold', 9, 1)]
const menu = [entry('A', 5), entry('B', 5), entry('C', 5), entry('sold', 0)]
const whole = [['C', 3], ['A', 5]]

// One differing field of the run is enough to drop everything.
test.each<[what: string, now: typeof run | null, cart: unknown]>([
  ['is restored in its order, up to the stock', run, whole],
  ['is dropped for another train', { ...run, transportTrainNo: 'G1026' }, []],
  ['is dropped for another day', { ...run, routingDate: '2024-05-02' }, []],
  ['is dropped after the boarding', null, []]
])('a stored cart %s', (_, now, cart) => {
  expect(restored(kept, run, now, menu)).toEqual(cart)
})
