import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { codesInView } from './inView'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

// The three reads after `count` span 6000 ms, yet all are resting: each read renews the time, so
// only a single gap of 4000 ms or more ends the rest.
test('a code counts once in its row, and in the next one only after it has left the camera', () => {
  const inView = codesInView()
  const sights = (...waits: number[]) => waits.map(wait => (vi.advanceTimersByTime(wait), inView.sight('A')))
  expect(sights(0)).toEqual(['new'])
  inView.count('A')
  expect(sights(2000, 2000, 2000, 9000)).toEqual(['resting', 'resting', 'resting', 'again'])
  // Storing the last row took a long time.
  vi.advanceTimersByTime(9000)
  // Renews the times. Otherwise the next read would come 11000 ms after the last one, and the code
  // would count as new in the next row.
  inView.nextRow()
  expect(sights(2000, 2000, 9000)).toEqual(['resting', 'resting', 'new'])
})
