/*
 * Runs the picker sheet as a two-level choice, as a list filtered on the spot, and as a search
 * that loads its results. `opened` mounts it with common defaults, which a test overrides through
 * `settings`, and returns helpers that act on the page and read its rows. The test owns the `open`
 * state, so it can close the sheet and open it again.
 */
import { flushPromises } from '@vue/test-utils'
import { expect, it, vi } from 'vitest'
import { defineComponent, h, ref } from 'vue'
import { UserError } from '@/common/utils/messages'
import { openPage } from '../../tests/openPage'
import PickerSheet from './PickerSheet.vue'

interface Branch { name: string; children?: Branch[] }
const teams: Branch[] = [
  { name: '一组', children: [{ name: '陈立新' }, { name: '周海燕' }] },
  { name: '二组', children: [{ name: '吴敏' }] },
  { name: '三组' }
]

/** Opens a picker and lets the test see what was chosen. */
async function opened(settings: object) {
  const open = ref(true)
  const chosen: string[] = []
  const body = await openPage(defineComponent(() => () => h(PickerSheet<Branch>, {
    title: '选择', text: ({ name }) => name, load: async () => teams,
    open: open.value, 'onUpdate:open': now => void (open.value = Boolean(now)), onChoose: ({ name }) => void chosen.push(name),
    ...settings
  })))
  // Lets the first load finish, so that the rows are there when the test starts.
  await flushPromises()
  // Collects the options of all columns in page order, so both levels end up in one list.
  const rows = () => [...body.querySelectorAll('[role=option]')].map(row => row.textContent.trim())
  async function tap(text: string) {
    // Takes the first element with exactly this text. If there is none, the click throws and the
    // test fails.
    const target = [...body.querySelectorAll<HTMLElement>('button, [role=option]')].find(element => element.textContent.trim() === text)
    target!.click()
    await flushPromises()
  }
  async function search(word: string) {
    const input = body.querySelector('input')!
    input.value = word
    input.dispatchEvent(new Event('input'))
    await flushPromises()
    // Returns the confirmation instead of doing it, so that a test can also look at text that is
    // typed but not confirmed.
    return () => input.form!.dispatchEvent(new Event('submit'))
  }
  return { open, chosen, rows, tap, search }
}

it('shows the people of the chosen team, and chooses nobody from an empty one', async () => {
  const picker = await opened({ levels: 2, children: ({ children = [] }: Branch) => children })
  await picker.tap('二组')
  expect(picker.rows()).toEqual(['一组', '二组', '三组', '吴敏'])
  await picker.tap('确定')
  picker.open.value = true
  await flushPromises()
  await picker.tap('三组')
  await picker.tap('确定')
  // '吴敏' was never tapped: confirming takes the person offered for the team. '三组' has no
  // `children`, so confirming it adds nothing.
  expect(picker.chosen).toEqual(['吴敏'])
})

it('filters its rows while the user types', async () => {
  const picker = await opened({ searchHint: '请输入', matches: ({ name }: Branch, word: string) => name.includes(word) })
  await picker.search('三')
  expect(picker.rows()).toEqual(['三组'])
  await picker.tap('确定')
  expect(picker.chosen).toEqual(['三组'])
})

it('searches with a confirmed text, can retry, and keeps the results for the next time it opens', async () => {
  const load = vi.fn(async (word: string) => teams.filter(({ name }) => name.includes(word)))
  const picker = await opened({ searchHint: '请输入', keep: true, load })
  // The load on opening has already run, so this failure hits the search for '二'. It applies once,
  // and the retry filters normally.
  load.mockRejectedValueOnce(new UserError())
  const confirm = await picker.search('二')
  confirm()
  await flushPromises()
  expect(picker.rows()).toEqual([])
  await picker.tap('重试')
  expect(picker.rows()).toEqual(['二组'])
  picker.open.value = false
  await flushPromises()
  picker.open.value = true
  await flushPromises()
  expect(picker.rows()).toEqual(['二组'])
  // The calls are the opening, the failed search and the retry. Opening again adds none, because
  // of `keep`.
  expect(load.mock.calls).toEqual([[''], ['二'], ['二']])
})
