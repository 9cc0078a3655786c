/*
 * Follows a user's stored values through several logins: `keepLaunch` puts the listed keys aside
 * when the token changes, and loading the user then restores or drops them. Each test begins after
 * user 5's login has expired.
 */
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
  // The login expires: the service returns no user, and the token is deleted.
  await signIn()
  // The environment stays stored, so the next launch doesn't pass for the first one, and the
  // values are put aside.
  depotCache.remove('token')
})

it('restores a user\'s values after a new login, once it is known to be the same user', async () => {
  start('second')
  expect([isUserUnknown(), ...kept()]).toEqual([true, undefined, undefined, undefined])
  // The second login ends before its user is known.
  start('third')
  // A value stored in the meantime must survive the restoring.
  depotCache.put('room', 'chosen since')
  await signIn({ userId: 5 })
  expect([isUserUnknown(), ...kept()]).toEqual([false, ['A'], 'chosen since', undefined])
})

it('deletes them when another user signs in', async () => {
  start('second')
  await signIn({ userId: 6 })
  expect(kept()).toEqual([undefined, undefined, undefined])
  start('third')
  // User 6 has ended the claim to the values, so even their owner doesn't get them back.
  await signIn({ userId: 5 })
  expect(kept()).toEqual([undefined, undefined, undefined])
})
