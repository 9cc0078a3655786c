import { beforeEach, expect, it, vi } from 'vitest'
import { deviceStore } from '@/platform/store'
import { depotCache, storage } from './storage'

const log = vi.spyOn(console, 'log').mockImplementation(() => {})
beforeEach(() => {
  localStorage.clear()
  log.mockClear()
})

it.each([['a text'], [''], [null], [false], [{ list: [1, '1'] }]])('gives %j back as it was', value => {
  storage.setStorageDataSync('entry', value)
  expect(storage.getStorageDataSync('entry')).toEqual(value)
  expect(depotCache.get('entry', 'fallback')).toEqual(value)
})

it('knows no entry that was never written, was removed, or was written without a value', () => {
  storage.setStorageDataSync('removed', 1)
  storage.removeStorageDataSync('removed')
  storage.setStorageDataSync('empty', 1)
  storage.setStorageDataSync('empty', undefined)
  expect(['never', 'removed', 'empty'].map(key => storage.getStorageDataSync(key))).toEqual([undefined, undefined, undefined])
  expect(depotCache.get('never', 'fallback')).toBe('fallback')
  expect(log).not.toHaveBeenCalled()
})

it('logs an unreadable entry without its text', () => {
  deviceStore.set('token', 'login-1 is no JSON text')
  expect(storage.getStorageDataSync('token')).toBeUndefined()
  expect(log).toHaveBeenCalledOnce()
  expect(JSON.stringify(log.mock.calls)).not.toContain('login-1')
})
