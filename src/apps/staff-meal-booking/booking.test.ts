/*
 * Checks how a delivery day is split, how many meals still fit into an order, and what a selection
 * sends to the service.
 */
import { expect, it, test } from 'vitest'
import { bookDate, roomIn, selectionOf, type Dish } from './booking'

const dishes: Dish[] = [{ id: 1, name: '红烧牛肉饭', imgUrl: '/1' }, { id: 2, name: '清炖羊肉面', imgUrl: '/2' }]

test('a day is passed on in its parts and as a text', () => {
  expect(bookDate('2024-05-01')).toEqual({ year: '2024', month: '05', day: '01', result: '2024-05-01' })
})

// Three meals with a limit of 2 leave 0, not -1. A missing limit counts as 0, so nothing can be
// added before the terms are known; only a negative limit means no limit.
it.each([
  [0, 2, 2], [2, 2, 0], [3, 2, 0], [0, 0, 0], [40, -1, Infinity], [0, undefined, 0]
])('an order of %i meals with the limit %s has room for %s', (total, maxOrderNum, room) => {
  expect(roomIn(total, { maxOrderNum })).toBe(room)
})

test('a selection has the order of the menu, the exact amount, and the pictures of its buttons', () => {
  // Dish 2 comes first here, but the result must follow the order of `dishes`.
  const wanted = new Map([[2, 2], [1, 1]])
  const chosen = { itemPrice: 12.1, redStatus: expect.stringContaining('reduce') }
  expect(selectionOf(dishes, wanted, { staffPrice: 12.1, maxOrderNum: 4 })).toEqual({
    total: 3,
    amount: 36.3,
    items: [
      { ...chosen, itemId: 1, itemName: '红烧牛肉饭', itemImgUrl: '/1', itemNum: 1, addStatus: '/static/add.png' },
      { ...chosen, itemId: 2, itemName: '清炖羊肉面', itemImgUrl: '/2', itemNum: 2, addStatus: '/static/add.png' }
    ]
  })
  // Three meals with a limit of 3 leave no room, so the add button of each chosen dish gets the
  // disabled picture.
  expect(selectionOf(dishes, wanted, { staffPrice: 12.1, maxOrderNum: 3 }).items[0]!.addStatus).toContain('disabled')
  expect(selectionOf(dishes, new Map([[1, 0]]), {})).toEqual({ items: [], total: 0, amount: 0 })
})
