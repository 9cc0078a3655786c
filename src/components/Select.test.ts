/*
 * Checks how the select gets its options and what it displays. The first test runs the same steps
 * for both forms of the sheet and loads through `useWholeList`; the others pass fixed options and
 * look at unusual names and at a choice that isn't accepted.
 */
import { flushPromises } from '@vue/test-utils'
import { expect, it } from 'vitest'
import { defineComponent, h } from 'vue'
import { UserError } from '@/common/utils/messages'
import { optionsOf, type Option } from '@/common/utils/options'
import { useWholeList } from '@/composables/usePagedList'
import { openPage } from '../../tests/openPage'
import Select from './Select.vue'

it.each([['a wheel', undefined], ['a list', 1]])('as %s, loads missing options each time it opens, and doesn\'t show a failure as an empty list', async (_, columns) => {
  // Two failures, then one option. `asked` picks the answer and counts the loads at the same time.
  const answers = [async () => { throw new UserError() }, async () => { throw new UserError() }, async () => optionsOf(['卷纸补充'])]
  let asked = 0
  const page = await openPage(defineComponent(() => {
    const options = useWholeList(() => answers[asked++]!())
    return () => h(Select<string>, { options, columns })
  }))
  const sheet = () => page.querySelector('[role=dialog]')
  const tap = async (text: string) => {
    [...page.querySelectorAll('button')].find(button => button.textContent.trim() === text)!.click()
    await flushPromises()
  }

  await tap('请选择')
  expect(sheet()!.textContent).toContain('加载失败')
  await tap('取消')
  await tap('请选择')
  // Opening the sheet a second time has loaded again, as there were still no options. The retry
  // button then starts the third load, which succeeds.
  expect(asked).toBe(2)
  await tap('重试')
  expect(sheet()!.textContent).toContain('卷纸补充')
})

it('shows all options if the name of one is missing or a number', async () => {
  // The cast is needed because the type doesn't allow such names. The option with null must keep
  // its row, with an empty text, so that its value can still be chosen.
  const options = [{ label: '8辆编组', value: 1 }, { label: null, value: 2 }, { label: 16, value: 3 }] as unknown as Option<number>[]
  const page = await openPage(defineComponent(() => () => h(Select<number>, { options, columns: 1 })))
  page.querySelector<HTMLElement>('.select')!.click()
  await flushPromises()
  expect([...page.querySelectorAll('.options button')].map(row => row.textContent.trim())).toEqual(['8辆编组', '', '16'])
})

it('keeps showing the old value if the form doesn\'t accept a choice', async () => {
  // There is no update handler, so `modelValue` stays 1. The displayed name has to follow this
  // prop and not the tapped row.
  const page = await openPage(defineComponent(() => () => h(Select<number>, { modelValue: 1, options: [{ label: '一号店', value: 1 }, { label: '二号店', value: 2 }], columns: 1 })))
  page.querySelector<HTMLElement>('.select')!.click()
  await flushPromises()
  page.querySelectorAll<HTMLElement>('.options button')[1]!.click()
  await flushPromises()
  expect(page.querySelector('.select')!.textContent).toBe('一号店')
})
