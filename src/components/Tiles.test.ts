/*
 * Checks which tiles appear, what count they show and where a tap leads, without and with a
 * handler for refused tiles.
 */
import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import Tiles, { type Tile } from './Tiles.vue'

const tiles: Tile[] = [
  { title: '待处理', icon: '', count: 100 },
  { title: '巡检', icon: '', right: 'patrol', count: 0 },
  { title: '更新', icon: '', right: 'update', count: 3 }
]
/**
 * Grants one of the two rights in use; '待处理' names no right and needs none.
 */
const may = (right: string) => right === 'patrol'

test('shows the tiles that the user may open, with their counts', () => {
  const home = mount(Tiles, { props: { tiles: [...tiles, { title: '退回', icon: '', count: null }], may } })
  // 100 becomes '99+', 0 is still written, and null becomes '–'. '更新' is left out because its
  // right is refused.
  expect(home.findAll('button').map(tile => tile.text())).toEqual(['待处理99+', '巡检0', '退回–'])
})

test('with `onRefuse`, a tile without permission stays visible, but shows no count and doesn\'t open', async () => {
  const refused: Tile[] = []
  const home = mount(Tiles, { props: { tiles, may, onRefuse: (tile: Tile) => refused.push(tile) } })
  for (const tile of home.findAll('button')) await tile.trigger('click')
  expect(home.findAll('button').at(-1)!.text()).toBe('更新')
  expect(refused).toEqual([tiles[2]])
  expect(home.emitted('open')).toEqual([[tiles[0]], [tiles[1]]])
})
