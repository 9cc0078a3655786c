/*
 * Checks with real click events and a faked clock when a tap counts as the second half of the one
 * that opened a question: it must be both near and soon.
 */
import { effectScope, nextTick, ref } from 'vue'
import { expect, test, vi } from 'vitest'
import { useOpeningTap } from './secondTap'

test('the second half of the tap that has opened a question is no answer, a tap elsewhere or later is one', async () => {
  vi.useFakeTimers({ toFake: ['performance'] })
  const tap = (clientX: number) => document.body.dispatchEvent(new MouseEvent('click', { clientX, clientY: 300, bubbles: true }))
  const open = ref(false)
  const isSecondHalf = effectScope().run(() => useOpeningTap(() => open.value))!
  tap(200)
  open.value = true
  await nextTick()

  vi.advanceTimersByTime(300)
  tap(205)
  expect(isSecondHalf()).toBe(true)
  tap(100)
  expect(isSecondHalf()).toBe(false)
  // Now 600 ms have passed since the opening tap, so the same place that was refused at 300 ms
  // counts as an answer.
  vi.advanceTimersByTime(300)
  tap(205)
  expect(isSecondHalf()).toBe(false)
})
