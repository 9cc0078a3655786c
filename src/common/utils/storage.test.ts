/*
 * Checks that `storage` and `depotCache` return what was written, and what happens when an entry
 * is missing, unreadable or can't be saved. Both work on `deviceStore`, so a value written through
 * one can be read through the other. The hook empties `localStorage` and the recorded log lines,
 * as some tests count them.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { deviceStore } from '@/platform/store'
import { depotCache, storage } from './storage'

const log = vi.spyOn(console, 'log').mockImplementation(() => {})
beforeEach(() => {
  localStorage.clear()
  log.mockClear()
})

// An empty text is stored as two quotation marks and null as a word, so neither looks like a
// missing entry. The fallback is used for undefined alone.
it.each([['a text'], [''], [null], [false], [{ list: [1, '1'] }]])('returns %j unchanged', value => {
  storage.setStorageDataSync('entry', value)
  expect(storage.getStorageDataSync('entry')).toEqual(value)
  expect(depotCache.get('entry', 'fallback')).toEqual(value)
})

it('has no entry that was never written, was removed, or was written as undefined', () => {
  storage.setStorageDataSync('removed', 1)
  storage.removeStorageDataSync('removed')
  storage.setStorageDataSync('empty', 1)
  storage.setStorageDataSync('empty', undefined)
  expect(['never', 'removed', 'empty'].map(key => storage.getStorageDataSync(key))).toEqual([undefined, undefined, undefined])
  expect(depotCache.get('never', 'fallback')).toBe('fallback')
  expect(log).not.toHaveBeenCalled()
})

it('logs an unreadable entry without its text', () => {
  // Written past `storage`, so the text isn't turned into JSON and can't be parsed later.
  deviceStore.set('token', 'login-1 is no JSON text')
  expect(storage.getStorageDataSync('token')).toBeUndefined()
  expect(log).toHaveBeenCalledOnce()
  expect(JSON.stringify(log.mock.calls)).not.toContain('login-1')
})

it('never keeps an old value if the device is full: the new one lasts until the mini-app closes', () => {
  storage.setStorageDataSync('token', 'login-1')
  const full = vi.spyOn(localStorage, 'setItem').mockImplementation(() => { throw new DOMException('', 'QuotaExceededError') })
  vi.spyOn(console, 'error').mockImplementation(() => {})
  storage.setStorageDataSync('token', 'login-2')
  full.mockRestore()
  // The length of 0 shows that the old login is gone from the device, though the new one can still
  // be read.
  expect([storage.getStorageDataSync('token'), localStorage.length]).toEqual(['login-2', 0])
  deviceStore.clear()
  expect(storage.getStorageDataSync('token')).toBeUndefined()
})
