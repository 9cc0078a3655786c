/*
 * Tests the station search, the ticking rules, the facts of a medium and the splitting of picture
 * addresses on small examples.
 */
import { expect, it, test } from 'vitest'
import { distance, nearest, picturesIn, sectionsOf, type Branch, type MediumDetail } from './media'
import { isBranchTicked, isDisabled, noTicks, tickBranch, tickLeaf } from './ticks'

const at = (stationId: number, latitude: number, longitude: number) => ({ stationId, stationName: `${stationId}`, latitude, longitude })

it('finds the nearest station, and the first of two at the same distance', () => {
  const here = at(0, 30, 114)
  // One degree along a meridian is 6371 × π / 180 ≈ 111.19 km.
  expect(distance(here, at(1, 31, 114))).toBeCloseTo(111.19, 2)
  // Stations 2 and 3 are both one degree away. The strict `<` in `nearest` keeps the earlier one.
  expect(nearest([at(1, 32, 114), at(2, 31, 114), at(3, 29, 114)], here)?.stationId).toBe(2)
  expect(nearest([at(1, 31, 114), at(2, NaN, NaN), at(3, 40, 114)], here)?.stationId).toBe(1)
  expect(nearest([], here)).toBeUndefined()
})

test('only entries of one branch can be ticked', () => {
  const [hall, platform, roof]: [Branch, Branch, Branch] = [
    { dicValue: '候车厅', childDic: [{ dicId: 1, dicValue: '东' }, { dicId: 2, dicValue: '西' }] },
    { dicValue: '站台', childDic: [{ dicId: 3, dicValue: '一站台' }] },
    { dicValue: '屋顶' }
  ]
  const [east, west] = hall.childDic!
  const one = tickLeaf(noTicks, hall, west!)
  expect([isBranchTicked(one, hall), isDisabled(one, platform), isDisabled(one, hall)]).toEqual([false, true, false])
  // A refused tick returns the same object, not just an equal one.
  expect(tickBranch(one, platform)).toBe(one)
  expect(tickLeaf(one, platform, platform.childDic![0]!)).toBe(one)
  const both = tickLeaf(one, hall, east!)
  // The leaves follow the order of the branch, although west was ticked first.
  expect(both.leaves).toEqual([east, west])
  expect(isBranchTicked(both, hall)).toBe(true)
  expect(tickBranch(both, hall)).toEqual(noTicks)
  // Unticking the last leaf also releases the branch, so the other branches become available
  // again.
  expect(tickLeaf(one, hall, west!)).toEqual(noTicks)
  // With no leaves to tick, `branch` alone records the tick.
  expect(tickBranch(noTicks, roof)).toEqual({ branch: roof, leaves: [] })
})

it('lists the facts of a medium, with the contract only if it is sold', () => {
  const medium: MediumDetail = { mediaLength: 0, mediaLocation: '候车厅', saleStatus: '2', contractNo: 'HT-7', priceHistoryVOList: [{ id: 1, yearPrice: 9000 }] }
  const { abovePictures, belowPictures } = sectionsOf(medium)
  // The length 0 appears as an empty text, and the status arrives as the text '2' but still counts
  // as sold.
  expect(abovePictures.flat()).toEqual(expect.arrayContaining([['媒体长度（米）', ''], ['媒体位置-物理方位', '候车厅'], ['合同编号', 'HT-7']]))
  expect(belowPictures.flat()).toContainEqual(['年刊例价（元)', 9000])
  // Only the four basic sections remain.
  expect(sectionsOf({ ...medium, saleStatus: 1 }).abovePictures).toHaveLength(4)
})

it('splits addresses', () => {
  expect([picturesIn('a,b'), picturesIn(''), picturesIn(null)]).toEqual([['a', 'b'], [], []])
})
