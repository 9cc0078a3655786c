/*
 * Tests `trainsWith` on four trains, one without a number: the empty word keeps that train, other
 * words drop it.
 */
import { expect, it } from 'vitest'
import { trainsWith, type Train } from './report'

const trains = ['G1', 'G12', 'D312', null].map((trainNoDesc, id) => ({ id, trainNoDesc }) as Train)

it.each([
  ['', [0, 1, 2, 3]],
  ['12', [1, 2]],
  ['g1', [0, 1]],
  ['D3', [2]],
  ['K', []]
])('"%s" finds the trains %j', (word, found) => {
  expect(trainsWith(word, trains).map(({ id }) => id)).toEqual(found)
})
