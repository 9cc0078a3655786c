/*
 * Checks how an order's kind and state flags decide its next step and whether photos are shown,
 * and how a page parameter becomes a kind.
 */
import { expect, it } from 'vitest'
import { hasPhotos, kindOf, stepOf, type Kind, type Work } from './works'

/**
 * Covers the rules that are easy to break: flags may be texts, a null `isFinish` counts as read,
 * and kind 2 ignores `isFinish`. Kind 2 is open at `operationFinishFlag` 1, where kind 1 is
 * already closed.
 */
const cases: [kind: Kind, state: Partial<Work>, step: string | undefined, photos: boolean][] = [
  [1, { isFinish: 0, operationFinishFlag: 0 }, 'read', false],
  [1, { isFinish: '0', operationFinishFlag: '0' }, 'read', false],
  [1, { isFinish: 1, operationFinishFlag: 0 }, 'handIn', true],
  [1, { isFinish: null, operationFinishFlag: 0 }, 'handIn', true],
  [1, { isFinish: 1, operationFinishFlag: 1 }, undefined, true],
  [1, { isFinish: 0, operationFinishFlag: 1 }, undefined, false],
  [1, { isFinish: 1, operationFinishFlag: null }, undefined, true],
  [2, { operationFinishFlag: 0 }, undefined, true],
  [2, { operationFinishFlag: 1, isFinish: 0 }, 'handIn', true],
  [2, { operationFinishFlag: 2 }, undefined, true],
  [3, { operationStatus: 0 }, 'read', true],
  [3, { operationStatus: '1', isFinish: 0 }, 'handIn', true],
  [3, { operationStatus: 2 }, undefined, true]
]
// The title uses the first three columns; `photos` appears only in the comparison.
it.each(cases)('the next step of kind %i with %o is %s', (kind, state, step, photos) => {
  const work = { id: 1, ...state }
  expect([stepOf(kind, work), hasPhotos(kind, work)]).toEqual([step, photos])
})

it('accepts a kind as a number or text, and defaults to the first', () => {
  expect(['3', 2, undefined, ''].map(kindOf)).toEqual([3, 2, 1, 1])
})
