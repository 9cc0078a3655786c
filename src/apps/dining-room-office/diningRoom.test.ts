import { beforeEach, expect, it } from 'vitest'
import { $httpCache } from './app'
import { chosenRoom, keepRoom, roomAmong } from './diningRoom'

const east = { id: 801, name: '云州东站主题餐厅' }
const south = { id: 802, name: '云州南站主题餐厅' }

it.each([
  ['the only one, whatever was chosen last', [south], east, south],
  ['the last one, as the service tells it now', [east, south], { id: 802, name: '旧名' }, south],
  ['none, when the last one is gone', [east, south], { id: 803, name: '' }, undefined],
  ['none, when its id only reads alike', [east, south], { id: '802', name: '' }, undefined],
  ['none at first', [east, south], undefined, undefined],
  ['none, when the user has none', [], south, undefined]
])('stays chosen: %s', (_, rooms, last, room) => {
  expect(roomAmong(rooms, last)).toBe(room)
})

beforeEach(() => $httpCache.remove('selectedRestaurant'))

it('shops kept for one room are dropped with it', () => {
  const keptShops = () => $httpCache.get('shopList')
  keepRoom(east)
  $httpCache.put('shopList', [{ id: 1 }])
  keepRoom({ ...east, name: '新名' })
  expect([chosenRoom()?.name, keptShops()]).toEqual(['新名', [{ id: 1 }]])
  keepRoom(south)
  expect(keptShops()).toBeUndefined()
  keepRoom(null)
  expect(chosenRoom()).toBeUndefined()
})
