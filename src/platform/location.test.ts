/*
 * Checks position and address lookup against a fake host, then the browser fallback without one.
 * Fake timers let the 20-second limit pass at once.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { locate, locateAddress } from './location'

const shanghai = { latitude: 31.1774276, longitude: 121.5272106 }

beforeEach(() => {
  vi.useFakeTimers()
  window.host = { locate: async () => shanghai, addressOf: async ({ latitude }) => `北纬${latitude}度` }
})
afterEach(() => {
  vi.useRealTimers()
  delete window.host
})

it('gives the address of the fix', async () => {
  expect(await locateAddress()).toBe('北纬31.1774276度')
})

it.each([locate, locateAddress])('gives up after 20 seconds: %#', async ask => {
  // A promise that never settles stands for a phone that gives no answer, so only the timeout can
  // end the wait.
  window.host!.locate = () => new Promise(() => {})
  const answer = ask().catch((error: Error) => error.message)
  await vi.advanceTimersByTimeAsync(19_999)
  // The race yields 'waiting' only while `answer` is pending; a settled `answer` comes first in
  // the list and would win.
  expect(await Promise.race([answer, 'waiting'])).toBe('waiting')
  await vi.advanceTimersByTimeAsync(1)
  expect(await answer).toBe('locate:fail timeout')
})

it('fails with the fix and with the address', async () => {
  window.host!.addressOf = undefined
  await expect(locateAddress()).rejects.toThrow('No map service')
  window.host!.locate = async () => Promise.reject(new Error('refused'))
  await expect(locate()).rejects.toThrow('refused')
})

it('shifts a browser position to the datum of the maps', async () => {
  vi.useRealTimers()
  delete window.host
  const coords = { ...shanghai, accuracy: 20, altitude: null }
  vi.stubGlobal('navigator', { geolocation: { getCurrentPosition: (done: (position: object) => void) => done({ coords }) } })
  const { latitude, longitude } = await locate()
  // Undone before the comparison, so a mismatch can't leave the stub in place.
  vi.unstubAllGlobals()
  expect([latitude.toFixed(4), longitude.toFixed(4)]).toEqual(['31.1753', '121.5315'])
})
