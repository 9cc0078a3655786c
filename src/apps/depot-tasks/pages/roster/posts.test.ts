/*
 * Checks the helpers of the roster table: finding persons, cutting a roster to the train's length,
 * and assigning. Carriage numbers occur as texts and numbers, so the cases mix both.
 */
import { expect, it } from 'vitest'
import { assigned, rowsOf, withinTrain } from './posts'

const li = { userId: 1, userName: '李秀英' }
const zhang = { userId: 2, userName: '张桂兰' }

it('finds the persons of a carriage, whether its number is a text or a number', () => {
  const rows = rowsOf([1, '2'], { postA: [{ carriageNo: '1', ...li }], postB: [{ carriageNo: 2, ...zhang }] })
  expect(rows.map(({ cells }) => cells.map(({ person }) => person?.userName))).toEqual([['李秀英', undefined], [undefined, '张桂兰']])
})

it('drops carriages that the train set does not have', () => {
  const postA = [3, '8', '9', 21].map(carriageNo => ({ carriageNo, ...li }))
  // The limit itself still fits: of 8 carriages, 3 and '8' stay, while '9' and 21 go.
  expect(withinTrain({ postA, postB: [] }, 8)).toEqual({ postA: postA.slice(0, 2), postB: [] })
})

it('puts a person into a free cell, or replaces the one in it', () => {
  const once = assigned([], 3, li)
  expect(once).toEqual([{ carriageNo: 3, ...li }])
  // The text '3' finds the stored number 3, and the entry keeps its place and its number.
  expect(assigned([...once, { carriageNo: 4, ...li }], '3', zhang)).toEqual([{ carriageNo: 3, ...zhang }, { carriageNo: 4, ...li }])
})
