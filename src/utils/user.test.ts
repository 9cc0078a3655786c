/*
 * Tests how the signed-in user is stored, read back and dropped, with functions in place of the
 * service. The first three tests go through `userLoader` and the two getters, the last one through
 * `signedInUser`, which keeps its own copy.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import type { Envelope, Reply } from '@/api/client'
import { $getPermission, $getUserInfo, forgetUser, signedInUser, userLoader, type SignedIn, type UserInfo } from './user'

const answering = (data: Envelope<SignedIn>) => async (): Promise<Reply<Envelope<SignedIn>>> => ({ statusCode: 200, data, header: {} })
const offline = async (): Promise<never> => Promise.reject(new Error('offline'))

// Stored users outlive a test, so without this the first expectation of null would depend on the
// order of the tests.
beforeEach(() => {
  localStorage.clear()
  vi.spyOn(console, 'log').mockImplementation(() => {})
})

it('stores the user and the permission keys', async () => {
  expect([$getUserInfo(), $getPermission()]).toEqual([null, null])
  await userLoader(answering({ data: { user: { userId: 5 }, permissions: ['a:b:c'] } }))()
  expect([$getUserInfo(), $getPermission()]).toEqual([{ userId: 5 }, ['a:b:c']])
})

// The loader doesn't look at the return code. An answer without data is stored as "{}" and "[]",
// so the getters return empty values here, not null as they do before any load.
it('stores an empty user without permissions if the service returns none', async () => {
  await userLoader(answering({ returnCode: 500 }))()
  expect([$getUserInfo(), $getPermission()]).toEqual([{}, []])
})

// The steps build on each other. User 5 survives two failed loads, because the loader writes only
// once an answer has arrived. Without a handler the failure is swallowed, `rethrow` passes it on,
// and `forgetUser` removes the entry.
it('lets each mini-app decide what happens to the stored user after a failure', async () => {
  const rethrow = (error: unknown) => { throw error }
  await userLoader(answering({ data: { user: { userId: 5 } } }))()
  await userLoader(offline)()
  await expect(userLoader(offline, rethrow)()).rejects.toThrow('offline')
  expect($getUserInfo()).toEqual({ userId: 5 })
  await userLoader(offline, forgetUser)()
  expect($getUserInfo()).toBeNull()
})

it('loads a missing user again, and rejects if there is still none', async () => {
  const ask = vi.fn(async (): Promise<UserInfo | undefined> => undefined)
  const user = signedInUser(ask)
  await expect(user.needed()).rejects.toThrow('获取用户信息失败')
  ask.mockResolvedValue({ userId: 5 })
  expect(await user.needed()).toEqual({ userId: 5 })
  // Two calls for three uses: the first found no user, the second stored user 5, and the third was
  // answered from storage.
  expect([await user.needed(), ask.mock.calls.length]).toEqual([{ userId: 5 }, 2])
})
