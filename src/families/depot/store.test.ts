/*
 * Checks what `showWorkplace` writes to the shared `depotStore`, which keeps its state between the
 * two calls.
 */
import { expect, it } from 'vitest'
import { depotStore, showWorkplace } from './store'

it('shows the depot of the user, and the team unless they can choose several', () => {
  showWorkplace({ depotName: '东所', deptName: '一组', permissions: [] })
  expect([depotStore.station, depotStore.team]).toEqual(['东所', '一组'])
  showWorkplace({ depotName: '西所', deptName: '二组', permissions: ['big:team:list'] })
  // '一组' is left from the first call.
  expect([depotStore.station, depotStore.team]).toEqual(['西所', '一组'])
})
