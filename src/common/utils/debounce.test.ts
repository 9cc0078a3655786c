/*
 * Checks both modes of `debounce` on fake timers: running at once, and running after the wait.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { debounce } from './debounce'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

it('runs the first of several quick taps at once, separately for each button', () => {
  const saved = vi.fn()
  const save = debounce(saved, 500, true)
  const add = debounce(saved, 500, true)
  save('a')
  add('b')
  vi.advanceTimersByTime(400)
  save('c')
  vi.advanceTimersByTime(400)
  // 800 ms after "a", but only 400 ms after "c": ignored calls restart the wait, too. "e" runs
  // after 500 quiet ms.
  save('d')
  vi.advanceTimersByTime(500)
  save('e')
  expect(saved.mock.calls.flat()).toEqual(['a', 'b', 'e'])
})

it('runs the last call after the wait', () => {
  const search = vi.fn()
  const type = debounce(search, 300)
  type('G')
  vi.advanceTimersByTime(299)
  // Restarts the 300 ms, so the call is due at 599 ms.
  type('G1')
  vi.advanceTimersByTime(299)
  expect(search).not.toHaveBeenCalled()
  vi.advanceTimersByTime(1)
  expect(search.mock.calls).toEqual([['G1']])
})
