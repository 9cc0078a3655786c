import { flushPromises } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { defineComponent, h, ref } from 'vue'
import { RequestFailure } from '@/api/client'
import { dataOf } from '@/api/reply'
import { confirm, notice, UserError } from '@/common/utils/messages'
import { feedback, toast } from '@/platform/feedback'
import { back, confirmDiscard, livePages, push, relaunch, userBack } from '@/platform/pages'
import { openPage } from '../../tests/openPage'
import { useFormRow } from './useForm'
import { useLoaded, type Loaded } from './useLoaded'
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

test('a second tap sends nothing, neither while the first request is running nor before the page has closed', async () => {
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

test('going back before the delay is over runs `after` at once, and only once', async () => {
  const form = await openForm()
  const after = vi.fn()
  await form.submit({ send: async () => ({}), success: '提交成功！', after })
  await userBack('bar')
  vi.advanceTimersByTime(0)
  expect(after).toHaveBeenCalledTimes(1)
  vi.advanceTimersByTime(1000)
  expect(after).toHaveBeenCalledTimes(1)
})

test('no other form of the page can be sent while the page is about to close', async () => {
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
  ['a failure without a message', async () => { throw new UserError() }, sorry],
  ['a failure that the client has already reported', async () => { toast('网络异常'); throw new UserError() }, '网络异常']
])('after %s the button works again', async (_, send, text) => {
  feedback.toast = null
  const form = await openForm()
  await form.submit({ send, success: '提交成功！', after: () => expect.unreachable() })
  expect(shownText()).toBe(text)
  expect(form.busy.value).toBe(false)
})

const lost = (writes: boolean) => () => dataOf(Promise.reject(new RequestFailure({ errMsg: 'request:fail timeout' }, '', writes)), { broken: '保存失败' })
const unanswered = lost(true)

test.each([
  ['a change may have been made', { send: unanswered, success: '保存成功' }, /^保存失败\n.*可能已经生效/],
  ['a change that closes the page may have been made', { send: unanswered, after: () => {} }, /^保存失败\n.*可能已经生效/],
  ['a call that only reads has failed', { send: unanswered }, /^保存失败$/],
  ['a failed look-up within `send` has changed nothing', { send: lost(false), success: '保存成功' }, /^保存失败$/],
  ['a failed call in `before` has changed nothing', { before: unanswered as () => Promise<void>, send: refused, success: '保存成功' }, /^保存失败$/]
])('without an answer: %s', async (_, submission, text) => {
  const form = await openForm()
  await form.submit(submission)
  vi.advanceTimersByTime(1500)
  expect(shownText()).toMatch(text)
})

test('a failure shown in a dialog also says that the change may have been made', async () => {
  const form = await openForm({ tell: notice })
  await form.submit({ send: unanswered, success: '保存成功' })
  const dialog = feedback.dialogs[0]!
  expect(dialog.content).toMatch(/^保存失败\n.*可能已经生效/)
  dialog.answer('confirm')
})

test('a question in `before` doesn\'t replace the message about a failure', async () => {
  const form = await openForm()
  const done = form.submit({ before: () => confirm(), send: refused })
  feedback.dialogs[0]!.answer('confirm')
  await done
  expect(shownText()).toBe(sorry)
})

test('the reason of a failure disappears when the next attempt succeeds without a message', async () => {
  const form = await openForm()
  await form.submit({ send: refused, done() {} })
  expect(shownText()).toBe(sorry)
  await form.submit({ send: async () => ({}), done() {} })
  expect(shownText()).toBeUndefined()
})

test('no failure is shown if a change without an answer turns out to be made', async () => {
  const form = await openForm()
  const send = () => {
    toast('服务异常，请稍后再试！')
    return unanswered()
  }
  await form.submit({ send, isDone: async () => true, done() {} })
  expect(shownText()).toBeUndefined()
})

test('with a `pause`, taps are ignored for that time even after a refusal', async () => {
  const form = await openForm({ pause: 2000 })
  const send = vi.fn(refused)
  await form.submit({ send })
  await form.submit({ send })
  expect(send).toHaveBeenCalledTimes(1)
  vi.advanceTimersByTime(2000)
  await form.submit({ send })
  expect(send).toHaveBeenCalledTimes(2)
})

test('`after` doesn\'t run if the user has left the page', async () => {
  const form = await openForm()
  const after = vi.fn()
  await form.submit({ send: async () => ({}), after })

  relaunch('/trial')
  vi.advanceTimersByTime(1000)
  expect(after).not.toHaveBeenCalled()
})

test('`after` waits while another page is open', async () => {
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
  ['keeps the user on the page until the answer arrives, and says so', {}, 1],
  ['that only looks something up lets the user leave', { changes: false }, 0]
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

test('the message that the user can\'t go back yet doesn\'t replace the message about a failure', async () => {
  const form = await openForm()
  const done = form.submit({ send: async () => {
    await userBack('bar')
    return refused()
  } })
  await done
  expect(shownText()).toBe(sorry)
})

/* ---- after a lost answer ---- */

/** A page that shows an order, and the form that sends its next step. */
async function openOrder(load: () => Promise<{ state: string }>, options?: { below: boolean }): Promise<{ form: Form; order: Loaded<{ state: string }> }> {
  const opened: { form: Form; order: Loaded<{ state: string }> }[] = []
  await openPage(defineComponent(() => {
    const order = useLoaded(load)
    opened.push({ form: useSubmit(), order })
    return () => h('p')
  }))
  if (options?.below) {
    push('/trial')
    await flushPromises()
  }
  return { ...opened.at(-1)!, order: opened[0]!.order }
}

test('the record is reloaded before the button works again', async () => {
  const states = ['待登车', '已登车']
  let arrive!: () => void
  const { form, order } = await openOrder(async () => {
    if (states.length === 1) await new Promise<void>(resolve => (arrive = resolve))
    return { state: states.shift()! }
  })
  const sent = form.submit({ send: unanswered, success: '提醒成功' })
  await flushPromises()
  expect([form.sending.value, form.busy.value]).toEqual([false, true])
  arrive()
  await sent
  expect(order.record.value.state).toBe('已登车')
  expect(form.busy.value).toBe(false)
})

test('if that reload fails, nothing else is sent, and the warning stays visible', async () => {
  const answers = [async () => ({ state: '待登车' }), lost(false), lost(false), async () => ({ state: '已登车' })]
  const { form, order } = await openOrder(() => answers.shift()!() as Promise<{ state: string }>)
  await form.submit({ send: unanswered, success: '提醒成功' })
  expect(shownText()).toMatch(/可能已经生效/)
  expect([order.state.value, order.outdated.value]).toEqual(['arrived', true])

  const send = vi.fn(async () => {})
  await form.submit({ send, success: '提醒成功' })
  expect(order.outdated.value).toBe(true)
  await form.submit({ send, success: '提醒成功' })
  expect(order.record.value.state).toBe('已登车')
  expect(send).not.toHaveBeenCalled()
  // Now the user has seen the new state.
  await form.submit({ send, success: '提醒成功' })
  expect(send).toHaveBeenCalledOnce()
})

test('the page below reloads when the user returns to it', async () => {
  const load = vi.fn(async () => ({ state: '待登车' }))
  const { form } = await openOrder(load, { below: true })
  await form.submit({ send: unanswered, success: '提交成功' })
  const before = load.mock.calls.length
  back()
  await flushPromises()
  expect(load).toHaveBeenCalledTimes(before + 1)
})

test('input stays if the reloaded record hasn\'t changed', async () => {
  const { form, order } = await openOrder(async () => ({ state: '待登车' }))
  order.record.value = { state: '改过' }
  await form.submit({ send: unanswered, success: '保存成功' })
  expect(order.record.value.state).toBe('改过')
})

test.each([
  ['at once', [true]],
  ['at the next attempt, because the service couldn\'t be asked before', [new UserError('网络异常'), true]]
])('a change without an answer that was made counts as a success: %s', async (_, answers) => {
  const form = await openForm()
  const send = vi.fn(unanswered)
  const submission = {
    send,
    isDone: async () => {
      const answer = answers.shift()!
      if (answer instanceof Error) throw answer
      return answer as boolean
    },
    success: '提交成功'
  }
  while (answers.length) await form.submit(submission)
  expect(shownText()).toBe('提交成功')
  expect(send).toHaveBeenCalledOnce()
})

test('after a lost change was found, the form sends the next one', async () => {
  const form = await openForm()
  await form.submit({ send: unanswered, isDone: async () => true, success: '提交成功' })
  const send = vi.fn(async () => {})
  await form.submit({ send, isDone: async () => true, success: '提交成功' })
  expect(send).toHaveBeenCalledOnce()
})

test('a change without an answer that wasn\'t made is an ordinary failure', async () => {
  const form = await openForm()
  await form.submit({ send: unanswered, isDone: async () => false, success: '提交成功' })
  expect(shownText()).toBe('保存失败')
})

test('the user isn\'t asked about the input of a step that turns out to be done after a lost answer', async () => {
  const states = ['待登车', '已登车']
  let form!: Form
  const Row = defineComponent(() => {
    const input = ref<HTMLElement>()
    useFormRow(input)
    return () => h('input', { ref: input })
  })
  const page = await openPage(defineComponent(() => {
    const order = useLoaded(async () => ({ state: states.shift()! }))
    form = useSubmit()
    return () => (order.record.value.state === '待登车' ? h(Row) : h('p'))
  }))
  await flushPromises()
  const input = page.querySelector('input')!
  input.dispatchEvent(new Event('focusin', { bubbles: true }))
  input.value = '5车'
  await form.submit({ send: unanswered, success: '登车成功' })
  expect(page.querySelector('input')).toBeNull()
  expect(await confirmDiscard(livePages.at(-1)!.drafts)).toBe(true)
})

test('a failed reload doesn\'t cover the message about a success', async () => {
  const answers = [async () => ({ state: '待登车' }), () => Promise.reject(new UserError('查询超时'))]
  const { form, order } = await openOrder(() => answers.shift()!())
  await form.submit({ send: async () => ({}), success: '保存成功', done: () => void order.reload() })
  await flushPromises()
  expect(order.outdated.value).toBe(true)
  vi.advanceTimersByTime(500)
  expect(shownText()).toBe('保存成功')
  vi.advanceTimersByTime(3000)
  expect(shownText()).toBe(undefined)
})
