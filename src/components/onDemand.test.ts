/*
 * Follows a popup whose code arrives late: opened, cancelled while loading, then opened again. The
 * test holds the promise's `resolve` in `arrive`, and so decides when the code is there.
 */
import { flushPromises } from '@vue/test-utils'
import { expect, it } from 'vitest'
import { defineComponent, h, ref, type Component } from 'vue'
import { livePages, userBack } from '@/platform/pages'
import { openPage } from '../../tests/openPage'
import { onDemand } from './onDemand'

it('shows that it is loading, and doesn\'t open if the user has cancelled', async () => {
  let arrive!: (code: { default: Component }) => void
  const Popup = onDemand<Component>(() => new Promise(resolve => (arrive = resolve)))
  const open = ref(false)
  await openPage(defineComponent(() => () => h(Popup, { open: open.value, 'onUpdate:open': (now: boolean) => (open.value = now) })))
  const busy = () => document.querySelector('[aria-label=加载中]')
  expect(busy()).toBeNull()

  open.value = true
  await flushPromises()
  expect(busy()).not.toBeNull()
  await userBack('system')
  arrive({ default: defineComponent({ props: { open: Boolean }, setup: props => () => props.open && h('p', { class: 'popup' }) }) })
  await flushPromises()
  // One live page means that going back ended the loading and left the page itself open.
  expect([livePages.length, busy(), document.querySelector('.popup')]).toEqual([1, null, null])

  // `arrive` isn't called a second time, so the popup can only appear from the code that came
  // after the cancelling.
  open.value = true
  await flushPromises()
  expect(document.querySelector('.popup')).not.toBeNull()
})
