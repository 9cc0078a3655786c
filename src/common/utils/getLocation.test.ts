/*
 * Runs `getPosition` and `getLocation` against a fake `window.host` and a fake clock. The hooks
 * build a new host before a test and delete it afterwards, so a test can replace its functions
 * without restoring them. The last test does without a host and a fake clock, and stubs the
 * browser's geolocation instead.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { getLocation, getPosition } from './getLocation'

const shanghai = { latitude: 31.1774276, longitude: 121.5272106 }
const log = vi.spyOn(console, 'log').mockImplementation(() => {})

beforeEach(() => {
  vi.useFakeTimers()
  log.mockClear()
  window.host = { locate: async () => shanghai, addressOf: async ({ latitude }) => `北纬${latitude}度` }
})
afterEach(() => {
  vi.useRealTimers()
  delete window.host
})

it('returns the address of the position, and logs each step', async () => {
  expect(await getLocation()).toBe('北纬31.1774276度')
  // Each line ends with its source position.
  expect(log.mock.calls.map(line => line.slice(0, -1))).toEqual([['发起定位'], ['APP定位成功：', shanghai], ['APP解析城市信息成功', '北纬31.1774276度']])
})

const never = () => new Promise<never>(() => {})

// With a silent `addressOf`, `getPosition` has already succeeded, so here the limit around the
// whole lookup has to end the wait.
it.each([
  [getPosition, { locate: never }],
  [getLocation, { locate: never }],
  [getLocation, { addressOf: never }]
])('gives up after 20 seconds: %#', async (ask, silent) => {
  Object.assign(window.host!, silent)
  // Caught at once, because a rejection while the clock moves on would otherwise count as
  // unhandled.
  const answer = ask().catch((error: Error) => error.message)
  await vi.advanceTimersByTimeAsync(19_999)
  // `answer` comes first in the race, so it would win if it had settled by now.
  expect(await Promise.race([answer, 'waiting'])).toBe('waiting')
  await vi.advanceTimersByTimeAsync(1)
  expect(await answer).toBe('locate:fail timeout')
})

it('rejects without a position or an address', async () => {
  window.host!.addressOf = undefined
  await expect(getLocation()).rejects.toThrow('No map service')
  window.host!.locate = async () => Promise.reject(new Error('refused'))
  await expect(getPosition()).rejects.toThrow('refused')
})

it('converts a browser position to the datum of the maps', async () => {
  vi.useRealTimers()
  delete window.host
  const coords = { ...shanghai, accuracy: 20, altitude: null }
  vi.stubGlobal('navigator', { geolocation: { getCurrentPosition: (done: (position: object) => void) => done({ coords }) } })
  const { latitude, longitude } = await getPosition()
  vi.unstubAllGlobals()
  // The datum shifts the point by about 0.002 degrees south and 0.004 east.
  expect([latitude.toFixed(4), longitude.toFixed(4)]).toEqual(['31.1753', '121.5315'])
})
