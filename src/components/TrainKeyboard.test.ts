/*
 * Taps the keys of the train keyboard and checks the number it reports, both after each key and
 * when it is finished. `show` mounts the keyboard, collects both kinds of reports in arrays and
 * opens it, so a test can start with `press` at once.
 */
import { h, nextTick, ref } from 'vue'
import { expect, it, test } from 'vitest'
import { feedback } from '@/platform/feedback'
import { userBack } from '@/platform/pages'
import { openPage } from '../../tests/openPage'
import TrainKeyboard from './TrainKeyboard.vue'

async function show(settings = {}) {
  const keyboard = ref<InstanceType<typeof TrainKeyboard>>()
  const finished: unknown[][] = []
  const typed: string[] = []
  const screen = await openPage({
    render: () => h(TrainKeyboard, {
      ref: keyboard,
      onComplete: (...result: unknown[]) => void finished.push(result),
      onTyped: (number: string) => void typed.push(number),
      ...settings
    })
  })
  const open = async () => {
    keyboard.value!.open()
    await nextTick()
    await nextTick()
  }
  /** Taps the keys one after the other, each given by its first character; "删" is the delete key. */
  const press = async (keys: string) => {
    for (const key of keys) {
      const buttons = [...screen.querySelectorAll<HTMLElement>('.train-keys button')]
      // The label goes before the text, so that keys named only by their label are found too. '完'
      // or '确' finds the finish key, depending on `finishText`.
      buttons.find(button => (button.getAttribute('aria-label') ?? button.textContent).startsWith(key))!.click()
      await nextTick()
    }
  }
  await open()
  return { finished, typed, open, press }
}

// A later letter replaces the earlier one: 'G123D' gives 'D123'. Deleting takes the last digit,
// and the letter goes along with the only digit: 'G12删' leaves 'G1', but 'G1删' leaves nothing.
test.each([
  ['完', '', ''],
  ['G完', 'G', ''],
  ['123完', '', '123'],
  ['G123D完', 'D', '123'],
  ['G12删完', 'G', '1'],
  ['G1删完', '', ''],
  ['G删完', '', ''],
  ['G1234567890完', 'G', '1234567890']
])('%s gives the letter "%s" and the digits "%s"', async (keys, borderHead, borderNum) => {
  const { finished, press } = await show()
  await press(keys)
  expect(finished).toEqual([[borderHead + borderNum, { borderHead, borderNum }]])
})

it('opens empty, or with the last number if `keeps` is set', async () => {
  const forgets = await show()
  await forgets.press('G1完')
  await forgets.open()
  await forgets.press('2完')
  expect(forgets.finished.map(([number]) => number)).toEqual(['G1', '2'])

  const keeps = await show({ keeps: true })
  await keeps.press('G1完')
  await keeps.open()
  await keeps.press('2完')
  expect(keeps.finished.map(([number]) => number)).toEqual(['G1', 'G12'])
})

it('refuses a number that is too long, and stays open', async () => {
  const { finished, press } = await show({ longest: 5, finishText: '确认' })
  // The letter counts towards `longest`: 'G12345' has six characters and is refused, and after one
  // deletion 'G1234' fits.
  await press('G12345确')
  expect([finished, feedback.toast?.text]).toEqual([[], '请输入有效车次'])
  await press('删确')
  expect(finished[0]![0]).toBe('G1234')
})

it('reports each key, ignores digits beyond the limit, and drops a letter without digits on closing', async () => {
  const { typed, open, press } = await show({ maxDigits: 2, keeps: true })
  await press('G123')
  // The fourth key is reported although its digit is ignored, so 'G12' appears twice.
  expect(typed).toEqual(['G', 'G1', 'G12', 'G12'])
  await press('删删T')
  await userBack('system')
  // After the first four reports come the two deletions, the 'T', and the empty text reported on
  // closing.
  expect(typed.slice(4)).toEqual(['G1', '', 'T', ''])
  await open()
  await press('5')
  // Even with `keeps`, the dropped 'T' must not come back.
  expect(typed.at(-1)).toBe('5')
})
