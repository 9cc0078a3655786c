import { beforeEach, expect, it, vi } from 'vitest'
import { depotCache } from '@/common/utils/storage'
import { isUserUnknown, userLoader, type UserInfo } from '@/utils/user'
import { keepLaunch } from './launch'

const start = (token: string) => keepLaunch({ token, environment: 'product' }, { keptForUser: ['cart', 'room'] })
const signIn = (user?: UserInfo) => userLoader(async () => ({ statusCode: 200, data: { data: { user } }, header: {} }))()
const kept = () => [depotCache.get('cart'), depotCache.get('room'), depotCache.get('other')]

beforeEach(async () => {
  localStorage.clear()
  vi.spyOn(console, 'log').mockImplementation(() => {})
  start('first')
  expect(isUserUnknown()).toBe(false)
  await signIn({ userId: 5 })
  depotCache.put('cart', ['A'])
  depotCache.put('other', 1)
  // An expired login names nobody, and takes its token along.
  await signIn()
  depotCache.remove('token')
})

it('keeps a user\'s things through a new login, and shows them once he is back', async () => {
  start('second')
  expect([isUserUnknown(), ...kept()]).toEqual([true, undefined, undefined, undefined])
  // That login ends before anybody has learned whose it is.
  start('third')
  depotCache.put('room', 'chosen since')
  await signIn({ userId: 5 })
  expect([isUserUnknown(), ...kept()]).toEqual([false, ['A'], 'chosen since', undefined])
})

it('drops them with anybody else\'s login', async () => {
  start('second')
  await signIn({ userId: 6 })
  expect(kept()).toEqual([undefined, undefined, undefined])
  start('third')
  await signIn({ userId: 5 })
  expect(kept()).toEqual([undefined, undefined, undefined])
})
