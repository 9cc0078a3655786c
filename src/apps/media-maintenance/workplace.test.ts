/*
 * Checks how the workplace and the holders of positions pass through the device store.
 * `keepWorkplace` writes them, `keptWorkplace` and `keptHolder` read them back, and
 * `ensureWorkplace` asks the service only while no `deptId` is stored. Each test begins with an
 * empty store and a launch under the token `first`, so that a later launch counts as the same
 * login or as another one.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { keepLaunch } from '@/frame/launch'
import { ensureWorkplace, keepWorkplace, keptHolder, keptWorkplace } from './workplace'

const place = { userId: 1, deptId: 3110, deptName: '云州南站经营部', companyId: 3100, company: '云州分公司', thirdDept: false }
const holder = (position: string | null, userId: number) => ({ position, userId, userName: `用户${userId}` })

beforeEach(() => {
  localStorage.clear()
  keepLaunch({ token: 'first' })
})

it('stores the last holder of each position, and keeps those missing in a later answer', () => {
  keepWorkplace({ ...place, defaultPositionList: [holder('云州南站经营部经理', 1), holder('工程部专职', 2), holder('工程部主管', 3)] })
  // 经营部经理兼客服部经理 contains two known positions, but only the first match in the table counts. User 4
  // is therefore stored as 经营部经理, not as 客服部经理, and user 5 then takes that place.
  keepWorkplace({ ...place, defaultPositionList: [holder('经营部经理兼客服部经理', 4), holder(null, 6), holder('云州东站经营部经理', 5)] })
  expect(keptWorkplace()).toMatchObject({ deptId: 3110, company: '云州分公司' })
  expect(keptHolder('经营部经理')).toEqual({ id: 5, name: '用户5' })
  expect(keptHolder('工程部专职')).toEqual({ id: 2, name: '用户2' })
  expect(keptHolder('客服部经理')).toBeUndefined()
})

it('is deleted when another login arrives', () => {
  keepWorkplace(place)
  keepLaunch({ token: 'first' })
  expect(keptWorkplace().deptId).toBe(3110)
  keepLaunch({ token: 'second' })
  expect(keptWorkplace()).toEqual({})
})

it('is asked for only once, even if the service leaves out that the user is no third party', async () => {
  const { thirdDept: _, ...own } = place
  const fetch = vi.spyOn(globalThis, 'fetch').mockImplementation(async () => Response.json({ returnCode: '200', data: own }))
  await ensureWorkplace()
  await ensureWorkplace()
  expect(fetch).toHaveBeenCalledOnce()
})
