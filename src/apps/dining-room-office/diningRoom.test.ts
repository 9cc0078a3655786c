/*
 * Checks which room is chosen by default and when storing a room deletes the stored shops.
 * `defaultRoom` depends only on its arguments, while `storeRoom` works on the shared `$httpCache`.
 */
import { beforeEach, expect, it } from 'vitest'
import { $httpCache } from './app'
import { chosenRoom, defaultRoom, storeRoom } from './diningRoom'

const east = { id: 801, name: '云州东站主题餐厅' }
const south = { id: 802, name: '云州南站主题餐厅' }

// `toBe` compares identity, so the result must be the object from `rooms`. That is why the stored
// room with the old name yields `south` itself.
it.each([
  ['the only room, even if another was chosen before', [south], east, south],
  ['the previous room, with its current name', [east, south], { id: 802, name: '旧名' }, south],
  ['none if the previous room no longer exists', [east, south], { id: 803, name: '' }, undefined],
  ['none if the id is a text instead of a number', [east, south], { id: '802', name: '' }, undefined],
  ['none if there was no previous choice', [east, south], undefined, undefined],
  ['none if the user has no rooms', [], south, undefined]
])('chooses %s', (_, rooms, last, room) => {
  expect(defaultRoom(rooms, last)).toBe(room)
})

beforeEach(() => $httpCache.remove('selectedRestaurant'))

it('choosing another room deletes the stored shops', () => {
  const keptShops = () => $httpCache.get('shopList')
  storeRoom(east)
  $httpCache.put('shopList', [{ id: 1 }])
  // The id is still 801, so the shops stay although the name differs.
  storeRoom({ ...east, name: '新名' })
  expect([chosenRoom()?.name, keptShops()]).toEqual(['新名', [{ id: 1 }]])
  storeRoom(south)
  expect(keptShops()).toBeUndefined()
  storeRoom(null)
  expect(chosenRoom()).toBeUndefined()
})
