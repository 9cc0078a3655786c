/*
 * Checks the lists of days and half hours, the search for the nearest station and the flattening
 * of a tree. Only the days depend on the clock, so that test sets it and the hook restores it.
 */
import { afterEach, expect, it, test, vi } from 'vitest'
import { flatTree, getAfterDays, getAfterDays_y_m_d, getRecentlyStation, getTimes, getTimes_detail } from './lists'

afterEach(() => void vi.useRealTimers())

it('lists days across the end of a year', () => {
  vi.useFakeTimers({ now: new Date(2023, 11, 31, 23, 59) })
  expect(getAfterDays_y_m_d(-1, 3)).toEqual(['2023-12-30', '2023-12-31', '2024-01-01'])
  expect(getAfterDays(0, 1)).toEqual(['12月31日'])
  // A negative count is raised to 0, so the list is empty rather than an error.
  expect(getAfterDays(0, -1)).toEqual([])
})

// From 09:40 to 11:20 the points run from 09:00 to 11:30. Minute 40 drops 09:00, minute 20 keeps
// 11:30, and neighbouring points form the four slots.
test.each([
  ['9:00', '11:00', ['09:00-09:30', '09:30-10:00', '10:00-10:30', '10:30-11:00']],
  ['09:40', '11:20', ['09:30-10:00', '10:00-10:30', '10:30-11:00', '11:00-11:30']],
  ['10:00', '10:30', ['10:00-10:30']],
  ['10:30', '10:30', []],
  ['10:30', '10:00', []],
  ['11:00', '09:00', []]
])('half hours from %s to %s', (start, end, slots) => {
  expect(getTimes(start, end)).toEqual(slots)
  expect(getTimes_detail(start, end)).toEqual(slots.map(slot => slot.replace('-', ' - ')))
})

it('finds the nearest station that has a position', () => {
  const nowhere = { name: '总部', latitude: 0, longitude: 0 }
  const far = { name: '昆明南', latitude: 24.87, longitude: 102.86 }
  const near = { name: '大理', latitude: 25.59, longitude: 100.25 }
  expect(getRecentlyStation([nowhere, far, near], 1, 1)).toBe(near)
  // The search starts with the first station as its result, so a list without any known position
  // still returns that one.
  expect(getRecentlyStation([nowhere], 1, 1)).toBe(nowhere)
  expect(getRecentlyStation([], 1, 1)).toBeUndefined()
})

it('flattens a tree without changing it', () => {
  // A missing list of children and a null one both count as empty.
  const tree = [{ id: 1, childrenList: [{ id: 2, childrenList: [{ id: 3 }] }] }, { id: 4, childrenList: null }]
  const before = structuredClone(tree)
  expect(flatTree<{ id: number; childrenList?: unknown }>(tree, 'childrenList').map(node => node.id)).toEqual([1, 2, 3, 4])
  expect(tree).toEqual(before)
})
