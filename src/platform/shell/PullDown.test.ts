/*
 * Mounts the component on a bare scroller and drives it with made-up touch events, to check for
 * both values of `short` that a drag during a running refresh changes nothing.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import PullDown from './PullDown.vue'

test.each([['short', true], ['long', false]])('scrolling on after a %s pull starts no second refresh and keeps the loading text', async (_, short) => {
  const scroller = document.createElement('div')
  let end!: () => void
  const refresh = vi.fn(() => new Promise<void>(resolve => (end = resolve)))
  const sign = mount(PullDown, { props: { scroller, refresh, short } })
  const touch = (type: string, clientY: number) => scroller.dispatchEvent(Object.assign(new Event(type), { touches: [{ clientX: 0, clientY }] }))
  const pull = (far: number) => [touch('touchstart', 0), touch('touchmove', far), touch('touchend', far)]

  pull(150)
  // `end` has not been called yet, so this upward drag meets a pending refresh.
  pull(-40)
  await flushPromises()
  expect([refresh.mock.calls.length, sign.text()]).toEqual([1, '加载中'])
  end()
  await flushPromises()
  expect(sign.text()).toBe('')
})
