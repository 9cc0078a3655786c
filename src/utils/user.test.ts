import { beforeEach, expect, it, vi } from 'vitest'
import type { Envelope, Reply } from '@/api/client'
import { $getPermission, $getUserInfo, forgetUser, signedInUser, userLoader, type SignedIn, type UserInfo } from './user'

const answering = (data: Envelope<SignedIn>) => async (): Promise<Reply<Envelope<SignedIn>>> => ({ statusCode: 200, data, header: {} })
const offline = async (): Promise<never> => Promise.reject(new Error('offline'))

beforeEach(() => {
  localStorage.clear()
  vi.spyOn(console, 'log').mockImplementation(() => {})
})

it('keeps the user and the keys', async () => {
  expect([$getUserInfo(), $getPermission()]).toEqual([null, null])
  await userLoader(answering({ data: { user: { userId: 5 }, permissions: ['a:b:c'] } }))()
  expect([$getUserInfo(), $getPermission()]).toEqual([{ userId: 5 }, ['a:b:c']])
})

it('keeps nobody without rights when the service knows no user', async () => {
  await userLoader(answering({ returnCode: 500 }))()
  expect([$getUserInfo(), $getPermission()]).toEqual([{}, []])
})

it('lets each mini-app say what a failure does to the user kept before', async () => {
  const rethrow = (error: unknown) => { throw error }
  await userLoader(answering({ data: { user: { userId: 5 } } }))()
  await userLoader(offline)()
  await expect(userLoader(offline, rethrow)()).rejects.toThrow('offline')
  expect($getUserInfo()).toEqual({ userId: 5 })
  await userLoader(offline, forgetUser)()
  expect($getUserInfo()).toBeNull()
})

it('asks again for a user whom a screen needs, and stops who can\'t go on without', async () => {
  const ask = vi.fn(async (): Promise<UserInfo | undefined> => undefined)
  const user = signedInUser(ask)
  await expect(user.needed()).rejects.toThrow('获取用户信息失败')
  ask.mockResolvedValue({ userId: 5 })
  expect(await user.needed()).toEqual({ userId: 5 })
  expect([await user.needed(), ask.mock.calls.length]).toEqual([{ userId: 5 }, 2])
})
