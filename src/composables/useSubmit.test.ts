import { flushPromises } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { defineComponent, h } from 'vue'
import { RequestFailure } from '@/api/client'
import { dataOf } from '@/api/reply'
import { confirm, notice, UserError } from '@/common/utils/messages'
import { feedback, toast } from '@/platform/feedback'
import { back, push, relaunch, userBack } from '@/platform/pages'
import { openPage } from '../../tests/openPage'
import { useSubmit, type SubmitOptions } from './useSubmit'

beforeEach(() => void vi.useFakeTimers({ toFake: ['performance', 'setTimeout', 'clearTimeout'] }))
afterEach(() => void vi.useRealTimers())

const shownText = () => feedback.toast?.text
const sorry = '服务异常，请稍后再试！'
const refused = () => Promise.reject(new UserError())

type Form = ReturnType<typeof useSubmit>

async function openForm(options?: SubmitOptions): Promise<Form> {
  let form!: Form
  await openPage(defineComponent(() => {
    form = useSubmit(options)
    return () => h('p')
  }))
  return form
}

test('a second tap sends nothing, neither while the first is on its way nor before the page has closed', async () => {
  const form = await openForm()
  const send = vi.fn(async () => ({}))
  const after = vi.fn()
  const tap = () => form.submit({ send, success: '提交成功！', after })
  void tap()
  void tap()
  await flushPromises()
  void tap()
  expect(send).toHaveBeenCalledTimes(1)
  expect(feedback.toast?.text).toBe('提交成功！')
  vi.advanceTimersByTime(1000)
  expect(after).toHaveBeenCalledTimes(1)
})

test('going back before the success has been read does what the page is about to do, once', async () => {
  const form = await openForm()
  const after = vi.fn()
  await form.submit({ send: async () => ({}), success: '提交成功！', after })
  await userBack('bar')
  vi.advanceTimersByTime(0)
  expect(after).toHaveBeenCalledTimes(1)
  vi.advanceTimersByTime(1000)
  expect(after).toHaveBeenCalledTimes(1)
})

test('no other form of the page goes out once one has been sent that closes it', async () => {
  let forms: Form[] = []
  await openPage(defineComponent(() => {
    forms = [useSubmit(), useSubmit()]
    return () => h('p')
  }))
  await forms[0]!.submit({ send: async () => ({}), after: () => {} })
  expect(forms[1]!.busy.value).toBe(true)
  await forms[1]!.submit({ send: () => expect.unreachable() })
})

test.each([
  ['a refusal', async () => { throw new UserError('已被他人处理') }, '已被他人处理'],
  ['a failure of which nobody has told', async () => { throw new UserError() }, sorry],
  ['a broken call of which the client has told', async () => { toast('网络异常'); throw new UserError() }, '网络异常']
])('%s frees the button', async (_, send, text) => {
  feedback.toast = null
  const form = await openForm()
  await form.submit({ send, success: '提交成功！', after: () => expect.unreachable() })
  expect(shownText()).toBe(text)
  expect(form.busy.value).toBe(false)
})

const lost = (method: string) => () => dataOf(Promise.reject(new RequestFailure({ errMsg: 'request:fail timeout' }, '', method)), { broken: '保存失败' })
const unanswered = lost('POST')

test.each([
  ['what was sent may have been done', { send: unanswered, success: '保存成功' }, /^保存失败\n.*可能已经生效/],
  ['what would have closed the page may have been done', { send: unanswered, after: () => {} }, /^保存失败\n.*可能已经生效/],
  ['what was only to be read has failed', { send: unanswered }, /^保存失败$/],
  ['what was looked up on the way has sent nothing', { send: lost('GET'), success: '保存成功' }, /^保存失败$/],
  ['what was asked ahead of it sent nothing', { before: unanswered as () => Promise<void>, send: refused, success: '保存成功' }, /^保存失败$/]
])('without an answer, %s', async (_, submission, text) => {
  const form = await openForm()
  await form.submit(submission)
  vi.advanceTimersByTime(1500)
  expect(shownText()).toMatch(text)
})

test('a dialog that tells of a lost answer says so too', async () => {
  const form = await openForm({ tell: notice })
  await form.submit({ send: unanswered, success: '保存成功' })
  const dialog = feedback.dialogs[0]!
  expect(dialog.content).toMatch(/^保存失败\n.*可能已经生效/)
  dialog.answer('confirm')
})

test('a question ahead of the call does not count as having told how it ended', async () => {
  const form = await openForm()
  const done = form.submit({ before: () => confirm(), send: refused })
  feedback.dialogs[0]!.answer('confirm')
  await done
  expect(shownText()).toBe(sorry)
})

test('with a pause, taps soon after a sent one are ignored even when it was refused', async () => {
  const form = await openForm({ pause: 2000 })
  const send = vi.fn(refused)
  await form.submit({ send })
  await form.submit({ send })
  expect(send).toHaveBeenCalledTimes(1)
  vi.advanceTimersByTime(2000)
  await form.submit({ send })
  expect(send).toHaveBeenCalledTimes(2)
})

test('what was to follow a success does not, once the user has left', async () => {
  const form = await openForm()
  const after = vi.fn()
  await form.submit({ send: async () => ({}), after })

  relaunch('/trial')
  vi.advanceTimersByTime(1000)
  expect(after).not.toHaveBeenCalled()
})

test.each([['here', undefined], ['gone', '提交成功！']])('a form that closes without a word tells its success to a user who is %s: %s', async (where, told) => {
  feedback.toast = null
  const form = await openForm()
  const sent = form.submit({ send: async () => ({}), unseen: '提交成功！', after: () => {} })
  if (where === 'gone') relaunch('/trial')
  await sent
  expect(shownText()).toBe(told)
})

test('it follows when the user comes back from a page that he has opened meanwhile', async () => {
  const form = await openForm()
  const after = vi.fn()
  await form.submit({ send: async () => ({}), after })
  push('/trial')
  vi.advanceTimersByTime(1000)
  expect(after).not.toHaveBeenCalled()
  back()
  expect(after).toHaveBeenCalledOnce()
})

test.each([
  ['keeps the user, with a word, until it has been answered', {}, 1],
  ['that only looks something up lets him go', { changes: false }, 0]
])('a call %s', async (_, options, held) => {
  const form = await openForm(options)
  const quit = vi.spyOn(window, 'close').mockReturnValue()
  let answer!: (reply: object) => void
  const done = form.submit({ send: () => new Promise<object>(resolve => (answer = resolve)), success: '保存成功' })
  await flushPromises()
  feedback.toast = null
  await userBack('system')
  expect([shownText() === '正在提交中，请稍后', quit.mock.calls.length]).toEqual([Boolean(held), 1 - held])
  answer({})
  await done
  await userBack('system')
  expect(quit).toHaveBeenCalledTimes(2 - held)
  quit.mockRestore()
})

test('a held back does not count as having told how the call ended', async () => {
  const form = await openForm()
  const done = form.submit({ send: async () => {
    await userBack('bar')
    return refused()
  } })
  await done
  expect(shownText()).toBe(sorry)
})
