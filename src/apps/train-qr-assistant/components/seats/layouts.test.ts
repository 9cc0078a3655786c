import { expect, test } from 'vitest'
import { layoutWith } from './layouts'

/** The indexes of the seats, with those of the codes in brackets. A code on the seat itself follows without a space. */
const read = (number: number | string) => layoutWith(number)?.parts.map(({ seat, code }) => `${seat ?? ''}${code === undefined ? '' : `(${code})`}`).join(' ')

test.each([
  [0, '0(0)'],
  [1, '(0) 0 (1)'],
  [2, '0 (0) 1'],
  [3, '(0) 0 1 (1)'],
  [4, '(0) 0 (1) 1 (2)'],
  [5, '(0) 0 (1) (2) 1 (3)'],
  [6, '0 1(0) 2'],
  [7, '(0) 0 1 2 (1)'],
  [8, '(0) 0 1(1) 2 (2)'],
  [9, '(0) 0 (1) 1 (2) 2 (3)'],
  ['10', '(0) 0 (1) 1(2) (3) 2 (4)'],
  [11, '(0) 0 (1) (2) 1 (3) (4) 2 (5)'],
  [12, undefined],
  ['', undefined]
])('layout %s has its seats and codes in order', (number, order) => expect(read(number)).toBe(order))
