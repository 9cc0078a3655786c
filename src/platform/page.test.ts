/*
 * Checks on a fake clock that a page's timers end with the page and catch up after sleep, and that
 * a page can be loaded again after a failure. The timer tests share one mock, so its calls are
 * cleared before each count.
 */
import { h } from 'vue'
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { openPage } from '../../tests/openPage'
import { usePage } from './page'
import { loadPage, pause, relaunch, resume, startPages, topPage } from './pages'

describe('a repeated action', () => {
  beforeEach(() => void vi.useFakeTimers())
  afterEach(() => void vi.useRealTimers())

  const action = vi.fn()
  async function openRepeating() {
    action.mockClear()
    let stop!: () => void
    // Awaited only after the clock has been advanced, because a fake timer that the opening waits
    // for would not fire by itself.
    const opening = openPage({
      setup() {
        stop = usePage().every(1000, action)
        return () => h('p', '订单')
      }
    })
    await vi.advanceTimersByTimeAsync(0)
    await opening
    return stop
  }

  it('runs until it is stopped or its page closes', async () => {
    const stop = await openRepeating()
    vi.advanceTimersByTime(3000)
    expect(action).toHaveBeenCalledTimes(3)
    stop()
    vi.advanceTimersByTime(3000)
    expect(action).toHaveBeenCalledTimes(3)

    await openRepeating()
    relaunch('/trial')
    vi.advanceTimersByTime(3000)
    expect(action).not.toHaveBeenCalled()
  })

  it('never starts after its page has closed', async () => {
    let page!: ReturnType<typeof usePage>
    const opening = openPage({
      setup() {
        page = usePage()
        return () => h('p', '订单')
      }
    })
    await vi.advanceTimersByTimeAsync(0)
    await opening
    action.mockClear()
    // Takes the page off the stack at once, so both calls below find it closed and set no timer.
    relaunch('/trial')
    page.later(800, action)
    page.every(1000, action)
    vi.advanceTimersByTime(3000)
    expect(action).not.toHaveBeenCalled()
  })

  it('runs at once if the phone has slept for longer than the interval', async () => {
    await openRepeating()
    pause()
    // Moves the date without firing timers, as sleep does. On resuming, 60,000 ms exceed the
    // interval of 1000, so the action runs and resets the time; the second resume finds 0 ms
    // elapsed.
    vi.setSystemTime(Date.now() + 60_000)
    resume()
    expect(action).toHaveBeenCalledOnce()
    pause()
    resume()
    expect(action).toHaveBeenCalledOnce()
  })
})

it('a page opens only if the user is allowed, and can be loaded again after an error', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  const screen = { render: () => h('p', '订单') }
  // Answers in order: an error, then false, then true for the third load.
  const allowed = vi.fn(async () => true).mockRejectedValueOnce(new Error('offline')).mockResolvedValueOnce(false)
  await startPages({ pages: [{ path: '/closed', allowed, load: async () => ({ default: screen }) }] })
  const page = topPage.value!
  expect([page.failure, page.component]).toEqual(['code', null])
  await loadPage(page)
  expect([page.failure, page.component]).toEqual(['barred', null])
  await loadPage(page)
  expect([page.failure, page.component]).toEqual([null, screen])
})
