/*
 * Checks the password cipher against a fixed result, the order of the warehouse list, and how
 * launches affect the login. The launch tests set up the environment and the host first, then
 * reset the modules and import the app afresh, so that no login state carries over from an earlier
 * case.
 */
import { expect, test, vi } from 'vitest'
import { encryptPassword } from './cipher'
import { lastFirst } from './session'

test('a password is encrypted the way the service expects it', () => {
  expect(encryptPassword('Abc123!x', 'ABCDEFGHIJKLMNOPQRSTUVWX')).toBe('UJ19FJ9X9KHy+vJm37LdiQ==')
})

test('the warehouse that signed in last comes first', () => {
  const [a, b, c, gone] = ['A', 'B', 'C', 'D'].map(name => ({ id: name, code: name, name })) as [never, never, never, never]
  expect(lastFirst([a, b, c])).toEqual([a, b, c])
  expect(lastFirst([a, b, c], b)).toEqual([b, a, c])
  // `gone` matches no name, so `findIndex` gives -1, nothing is filtered out, and the list grows
  // from two entries to three.
  expect(lastFirst([a, b], gone)).toEqual([gone, a, b])
})

test.each([
  ['inside the staff app', 'false', { user: '{"userLoginName":"W01"}' }, true],
  ['inside it without a user', 'false', { user: 'nobody' }, false],
  ['on its own', 'true', { user: '{"userLoginName":"W01"}' }, false]
])('%s, the warehouse is signed in only with the account from the launch text', async (_, alone, launch, signedIn) => {
  vi.spyOn(console, 'log').mockImplementation(() => {})
  vi.stubEnv('APP_WAREHOUSE_ALONE', alone)
  vi.resetModules()
  // This promise never settles, so no reply can change the login before it is checked.
  window.host = { send: () => new Promise(() => {}) }
  const { default: miniApp, $store } = await import('./app')
  // `user` is itself a JSON text inside the launch text; "nobody" can't be parsed and must not
  // sign anybody in.
  miniApp.launch(JSON.stringify({ token: 'login-1', ...launch }))
  expect($store.hasLogin).toBe(signedIn)
})

test('a remembered login ends with another staff login, but the warehouse\'s name stays', async () => {
  vi.spyOn(console, 'log').mockImplementation(() => {})
  vi.stubEnv('APP_WAREHOUSE_ALONE', 'false')
  vi.resetModules()
  const secrets = new Map<string, string>()
  window.host = {
    send: () => new Promise(() => {}),
    secrets: { get: async name => secrets.get(name) ?? null, set: async (name, text) => void secrets.set(name, text), remove: async name => void secrets.delete(name) }
  }
  const { default: miniApp } = await import('./app')
  const { lastWarehouse, remember, rememberedLogin } = await import('./session')
  const start = (token?: string) => miniApp.launch(JSON.stringify({ token }))

  start('staff-a')
  await remember({ id: 1, code: 'W01', name: '云州仓' }, 'warehouse-1')
  // `JSON.stringify` drops an undefined token, so the second launch carries none. That must not
  // count as another staff login.
  for (const token of ['staff-a', undefined, 'staff-a']) {
    start(token)
    expect(await rememberedLogin()).toBe('warehouse-1')
  }
  start('staff-b')
  expect([await rememberedLogin(), lastWarehouse()?.name]).toEqual([null, '云州仓'])
})
