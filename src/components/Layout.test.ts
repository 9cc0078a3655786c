/*
 * Checks that a tap can dismiss the overlay of a loading page, but not that of a form being sent,
 * although both reach the layout through the same `loading` prop.
 */
import { flushPromises } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { defineComponent, h, ref } from 'vue'
import { useSubmit } from '@/composables/useSubmit'
import { openPage } from '../../tests/openPage'
import Layout from './Layout.vue'

test('a tap hides the loading overlay, but not while a form is being sent', async () => {
  const loads = ref(true)
  let form!: ReturnType<typeof useSubmit>
  const page = await openPage(defineComponent(() => {
    form = useSubmit()
    return () => h(Layout, { loading: loads.value || form.sending.value })
  }))
  const sign = () => page.querySelector<HTMLElement>('.busy:not(.busy--over)')
  const tap = async () => {
    sign()!.click()
    await flushPromises()
  }
  expect(sign()!.querySelector('.icon')).not.toBeNull()
  await tap()
  expect(sign()).toBeNull()
  expect(page.querySelector('.reloading')).not.toBeNull()

  // The page is still loading.
  let answer!: () => void
  // The promise stays open until `answer()` is called. `loads` is still true, so `loading` doesn't
  // change here: the dismissed overlay has to return because of the sending alone.
  void form.submit({ send: () => new Promise<void>(resolve => (answer = resolve)) })
  await flushPromises()
  expect(sign()!.querySelector('.icon')).toBeNull()
  await tap()
  expect(sign()).not.toBeNull()

  answer()
  // Both must end, since either of them keeps `loading` true.
  loads.value = false
  await flushPromises()
  expect(sign()).toBeNull()
})
