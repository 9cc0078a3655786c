/*
 * Opens a sheet with a tap and checks that it ignores a tap on its mask shortly afterwards, but
 * closes on a later one.
 */
import { flushPromises } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { defineComponent, h, ref } from 'vue'
import { openPage } from '../../tests/openPage'
import Sheet from './Sheet.vue'

// Only the clock of `performance` is faked. Timers stay real, so `flushPromises` works as usual
// while the test moves the time.
beforeEach(() => void vi.useFakeTimers({ toFake: ['performance'] }))
afterEach(() => void vi.useRealTimers())

test('a tap on the mask closes it, but not the second half of the tap that has opened it', async () => {
  const open = ref(false)
  const page = await openPage(defineComponent(() => () => [
    h('button', { id: 'opener', onClick: () => (open.value = true) }),
    h(Sheet, { open: open.value, 'onUpdate:open': (now?: boolean) => void (open.value = Boolean(now)) })
  ]))
  const tap = async (target: string) => {
    page.querySelector(target)!.dispatchEvent(new MouseEvent('click', { clientX: 200, clientY: 300, bubbles: true }))
    await flushPromises()
    return open.value
  }
  expect(await tap('#opener')).toBe(true)
  // This tap comes 200 ms after the opening, at the same place, and is ignored. The next one comes
  // at 600 ms and closes the sheet.
  vi.advanceTimersByTime(200)
  expect(await tap('.sheet')).toBe(true)
  vi.advanceTimersByTime(400)
  expect(await tap('.sheet')).toBe(false)
})
