/*
 * Types into the search field and checks when the text reaches the filter. The test owns the
 * filter and passes each update back as a prop, so `filter` is what a page would load with.
 */
import { flushPromises } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { defineComponent, h, ref } from 'vue'
import { openPage } from '../../tests/openPage'
import FilterBar from './FilterBar.vue'

test('a search text counts once it is confirmed, an emptied field from the next load on', async () => {
  const filter = ref({ word: '' })
  const load = vi.fn()
  const page = await openPage(defineComponent(() => () =>
    h(FilterBar<{ word: string }>, { 'search': '车站', 'modelValue': filter.value, 'onUpdate:modelValue': now => (filter.value = now), 'onChange': load })))
  const type = async (text: string) => {
    const field = page.querySelector('input')!
    field.value = text
    field.dispatchEvent(new Event('input'))
    await flushPromises()
  }
  await type('宁原')
  expect(filter.value.word).toBe('')
  // Confirms '宁原'. The '云州' typed next is not confirmed, so the filter keeps the older word.
  page.querySelector('form')!.dispatchEvent(new Event('submit'))
  await type('云州')
  expect(filter.value.word).toBe('宁原')
  await type('')
  expect(filter.value.word).toBe('')
  // Emptying the field has changed the filter without asking for a load; the single call belongs
  // to the submit.
  expect(load).toHaveBeenCalledOnce()
})
