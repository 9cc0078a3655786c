import { h } from 'vue'
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { openPage } from '../../tests/openPage'
import { usePage } from './page'
import { pause, relaunch, resume } from './pages'

describe('a repeated action', () => {
  beforeEach(() => void vi.useFakeTimers())
  afterEach(() => void vi.useRealTimers())

  const action = vi.fn()
  async function openRepeating() {
    action.mockClear()
    let stop!: () => void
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

  it('runs until it is stopped, and no longer than its page', async () => {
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

  it('never begins once its page has closed, such as with a late answer', async () => {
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
    relaunch('/trial')
    page.later(800, action)
    page.every(1000, action)
    vi.advanceTimersByTime(3000)
    expect(action).not.toHaveBeenCalled()
  })

  it('is made up for at once when the phone has slept', async () => {
    await openRepeating()
    pause()
    vi.setSystemTime(Date.now() + 60_000)
    resume()
    expect(action).toHaveBeenCalledOnce()
    pause()
    resume()
    expect(action).toHaveBeenCalledOnce()
  })
})
