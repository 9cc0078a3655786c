/*
 * Finds out which input makes the app ask before the user leaves, and checks that a tap on a row
 * removes a toast. `openForm` builds the page and returns the actions of a user on it. A table
 * entry performs some of these actions, and `isAsked` then goes back and reports whether a dialog
 * came up. The form must be open and the action finished before going back, because the question
 * depends on the state at that moment.
 */
import { flushPromises } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { defineComponent, h, ref, type Component } from 'vue'
import { passes } from '@/composables/checks'
import { useSubmit, type SubmitOptions } from '@/composables/useSubmit'
import { feedback } from '@/platform/feedback'
import { userBack } from '@/platform/pages'
import { openPage } from '../../tests/openPage'
import Field from './Field.vue'
import TextInput from './TextInput.vue'

interface Screen {
  type(text: string): Promise<void>
  send(): Promise<unknown>
  pick(text: string): Promise<void>
  load(text: string): Promise<void>
  close(): Promise<void>
}

/** A form with a text field and a row whose value is picked elsewhere. `of`: the options of its submit; null for no submit. */
async function openForm(of: SubmitOptions | null = {}): Promise<Screen> {
  const text = ref(''), picked = ref(''), shows = ref(true)
  // Assigned in the setup function below, and left undefined if `of` is null. `send` must not be
  // used on such a form.
  let form: ReturnType<typeof useSubmit> | undefined
  const page = await openPage(defineComponent(() => {
    if (of) form = useSubmit(of)
    const rows = () => shows.value ? [
      h(Field, { label: '备注' }, () => h(TextInput as Component, { 'modelValue': text.value, 'onUpdate:modelValue': (typed: string) => (text.value = typed) })),
      h(Field, { label: '车站', value: picked.value, arrow: true })
    ] : []
    return () => h('div', rows())
  }))
  // Changes a value from outside, without an event in the row. `load` is just this, while `pick`
  // taps the row first: that tap is what distinguishes a picked value from a loaded one.
  const set = (target: typeof text) => async (value: string) => {
    target.value = value
    await flushPromises()
  }
  return {
    async type(typed) {
      const input = page.querySelector('input')!
      input.focus()
      input.value = typed
      // Setting `value` from code fires no event, so Vue would not notice the text without this
      // one.
      input.dispatchEvent(new Event('input'))
      await flushPromises()
    },
    async pick(value) {
      page.querySelector<HTMLElement>('.field__value')!.click()
      await set(picked)(value)
    },
    load: set(picked),
    async close() {
      // Removes both rows but keeps the component that owns the submit, so the typed text has to
      // count even though its field is gone.
      shows.value = false
      await flushPromises()
    },
    send: () => form!.submit({ send: async () => ({}) })
  }
}

/**
 * Goes back and watches `window.close`, which is mocked so that the test window stays open. With a
 * dialog, nothing may close until it is confirmed; without one, the window closes at once. Either
 * way there is exactly one call in the end.
 */
const isAsked = async () => {
  const quit = vi.spyOn(window, 'close').mockReturnValue()
  // Not awaited, because the dialog is only answered further down.
  void userBack('system')
  await flushPromises()
  const asked = feedback.dialogs.length > 0
  expect(quit).toHaveBeenCalledTimes(asked ? 0 : 1)
  if (asked) feedback.dialogs[0]!.answer('confirm')
  await flushPromises()
  expect(quit).toHaveBeenCalledOnce()
  quit.mockRestore()
  return asked
}

// The last entry goes to `openForm`. If it is left out, the default `{}` applies; null is passed
// on and means no submit.
test.each<[string, boolean, (form: Screen) => Promise<unknown>, (SubmitOptions | null)?]>([
  ['typed text', true, form => form.type('门已修好')],
  ['a picked value', true, form => form.pick('北京南')],
  ['a step that was replaced by the next one', true, async form => [await form.type('门已修好'), await form.close()]],
  ['an unchanged form', false, async () => {}],
  ['a value that was loaded', false, form => form.load('北京南')],
  ['text that was deleted again', false, async form => [await form.type('门'), await form.type('')]],
  ['input that was sent', false, async form => [await form.type('门已修好'), await form.send()]],
  ['input for a look-up', false, form => form.type('CRH'), { changes: false }],
  ['input without a submit', false, form => form.type('CRH'), null]
])('%s counts as unsent: %s', async (_, asks, act, of) => {
  const form = await openForm(of)
  await act(form)
  expect(await isAsked()).toBe(asks)
})

test('the toast of a failed check disappears when the user taps a marked row', async () => {
  const page = await openPage(defineComponent(() => () => h(Field, { label: '车站', arrow: true })))
  // The checked value is empty, so its message is shown. The third text equals the label of the
  // row above.
  passes([['', '请选择车站', '车站']])
  await flushPromises()
  expect(feedback.toast?.text).toBe('请选择车站')
  page.querySelector<HTMLElement>('.field__value')!.click()
  expect(feedback.toast).toBeNull()
})
