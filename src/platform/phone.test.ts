/*
 * Checks that dialling keeps only digits, "+", "," and "-", and that host functions may return
 * plain values instead of promises.
 */
import { expect, it, vi } from 'vitest'
import { dial, lockOrientation } from './phone'
import { secretStore } from './secrets'

it.each([
  ['+86 138-1392 6058', '+86138-13926058'],
  ['0271-5550160,2', '0271-5550160,2'],
  ['**21*13813926058#', '2113813926058'],
  [13813926058, '13813926058']
])('%s is dialled as %s', (text, number) => {
  const phone = { dial: vi.fn() }
  window.host = phone
  dial(text)
  expect(phone.dial).toHaveBeenCalledWith(number)
})

it('bears a host whose functions return no promise', async () => {
  window.host = { lockOrientation: vi.fn(), secrets: { get: vi.fn(() => 'login' as never), set: vi.fn(), remove: vi.fn() } }
  // The mock returns undefined, on which a direct `.catch` would throw, so `lockOrientation` wraps
  // the result in a promise first.
  expect(() => lockOrientation()).not.toThrow()
  expect(await secretStore.get('login')).toBe('login')
  await expect(secretStore.set('login', 'A')).resolves.toBeUndefined()
})
