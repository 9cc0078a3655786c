/*
 * Opens small pages with `openPage`, drives `submit` through taps, back steps and answers that a
 * test settles itself, and then reads the shared `feedback` and `livePages` to see what the user
 * would get. Time stands still until a test advances it, while promises run on their own:
 * `flushPromises` lets answers arrive, `vi.advanceTimersByTime` lets delays end. Messages and the
 * delay before `after` come first, then leaving during a request, then what follows a lost answer.
 * Since `feedback` outlives a single page, several tests empty the toast or answer an open dialog
 * before they go on.
 */
import { flushPromises } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { defineComponent, h, ref } from 'vue'
import { RequestFailure } from '@/api/client'
import { dataOf } from '@/api/reply'
import { confirm, notice, UserError } from '@/common/utils/messages'
import { feedback, toast } from '@/platform/feedback'
import { useDraft } from '@/platform/page'
import { back, confirmDiscard, livePages, push, relaunch, userBack } from '@/platform/pages'
import { openPage } from '../../tests/openPage'
import { useFormRow } from './useForm'
import { useLoaded, type Loaded } from './useLoaded'
import { useSubmit, type SubmitOptions } from './useSubmit'

// Only these three are faked. Faking more could stop `flushPromises`, which needs the real
// scheduler to let pending answers through.
beforeEach(() => void vi.useFakeTimers({ toFake: ['performance', 'setTimeout', 'clearTimeout'] }))
afterEach(() => void vi.useRealTimers())

/**
 * Undefined when no toast is shown, so a test can also check that a message has gone.
 */
const shownText = () => feedback.toast?.text
/**
 * Both the text of `refused` and the one expected when a failure brings no text of its own.
 */
const sorry = '服务异常，请稍后再试！'
/**
 * A function, so that each attempt gets its own rejection and none exists before it is handled.
 */
const refused = () => Promise.reject(new UserError(sorry))

type Form = ReturnType<typeof useSubmit>

/**
 * `form` is assigned while the page runs its setup, so it can only be returned once `openPage` has
 * finished.
 */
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
  // These two taps come in the same tick, before any answer. The third follows after the flush,
  // when the answer is in but the delay before `after` is still running.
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
  // Goes back while the timer for `after` is still waiting. Advancing by 0 ms runs only what is
  // already due, so the first count can't come from that delay; the further 1000 ms show that the
  // old timer doesn't run `after` again.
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
  // The answer is in, but no time passes, so the page stays in its wait for `after`. The second
  // form never sent anything itself: its `busy` must come from the page.
  await forms[0]!.submit({ send: async () => ({}), after: () => {} })
  expect(forms[1]!.busy.value).toBe(true)
  await forms[1]!.submit({ send: () => expect.unreachable() })
})

// Each row gives a way to fail and the text that must remain. The fourth raises its toast before
// it throws an error without a text, so that toast has to stay; in the last, the back step during
// the request raises a toast that has to give way.
test.each([
  ['a refusal', async () => { throw new UserError('已被他人处理') }, '已被他人处理'],
  ['a failure without a message', async () => { throw new UserError() }, sorry],
  ['an error in the program', async () => { throw new TypeError() }, sorry],
  ['a failure that the client has already reported', async () => { toast('网络异常', { yields: true }); throw new UserError() }, '网络异常'],
  ['a failure after the message that the user can\'t go back yet', async () => { await userBack('bar'); throw new UserError() }, sorry]
])('after %s the button works again', async (_, send, text) => {
  // The previous row's toast would otherwise still be there and could pass for the result of this
  // one.
  feedback.toast = null
  const form = await openForm()
  // Swallows a rejection, so that the checks below run whichever way `submit` ends for this error.
  await form.submit({ send, success: '提交成功！', after: () => expect.unreachable() }).catch(() => {})
  expect(shownText()).toBe(text)
  expect(form.busy.value).toBe(false)
})

const timedOut = () => Promise.reject(new RequestFailure({ errMsg: 'request:fail timeout' }))
/**
 * This one resolves: the request itself succeeded, and only `dataOf` turns the status 504 into a
 * failure.
 */
const gateway = async () => ({ statusCode: 504, data: {}, header: {} })
const texts = { status: '保存失败', broken: '保存失败' }
/**
 * Goes through `dataOf`, so the message starts with 保存失败. A bare `timedOut` has no such text and
 * leads to the general one.
 */
const unanswered = () => dataOf(timedOut(), texts)

// The patterns are anchored at both ends, so a missing or an additional line fails. The last row
// loses its answer in `before`, when nothing has been sent yet: its message must not have the
// second line.
test.each([
  ['a change may have been made', { send: unanswered }, /^保存失败\n操作可能已经生效，请先核对$/],
  ['the gateway got no answer either', { send: () => dataOf(gateway(), texts) }, /^保存失败\n操作可能已经生效，请先核对$/],
  ['the client has already told the reason', { send: () => { toast('网络异常', { yields: true }); return timedOut() } }, /^网络异常\n操作可能已经生效，请先核对$/],
  ['a look-up before the change has failed', { before: unanswered as () => Promise<void>, send: refused }, /^保存失败$/]
])('without an answer: %s', async (_, submission, text) => {
  const form = await openForm()
  await form.submit({ ...submission, success: '保存成功' })
  // The text is read only after 1.5 seconds, so a message that vanished sooner would fail here.
  vi.advanceTimersByTime(1500)
  expect(shownText()).toMatch(text)
})

test('a failure shown in a dialog also says that the change may have been made', async () => {
  const form = await openForm({ tell: notice })
  // This await ends while the dialog is still open, so `submit` must not wait for the user to
  // close it.
  await form.submit({ send: unanswered, success: '保存成功' })
  const dialog = feedback.dialogs[0]!
  expect(dialog.content).toMatch(/^保存失败\n.*可能已经生效/)
  dialog.answer('confirm')
})

test('a question in `before` doesn\'t replace the message about a failure', async () => {
  const form = await openForm()
  // Not awaited yet, because `submit` waits for the question. The next line answers it without a
  // flush, so `before` has to open its dialog in the same tick.
  const done = form.submit({ before: () => confirm(), send: refused })
  feedback.dialogs[0]!.answer('confirm')
  await done
  expect(shownText()).toBe(sorry)
})

test('the reason of a failure disappears when the next attempt succeeds without a message', async () => {
  const form = await openForm()
  await form.submit({ send: refused, done() {} })
  expect(shownText()).toBe(sorry)
  // The second attempt has neither a `success` text nor a failure, so nothing would replace the
  // old toast: it has to be removed.
  await form.submit({ send: async () => ({}), done() {} })
  expect(shownText()).toBeUndefined()
})

test('with a `pause`, taps are ignored for that time even after a refusal', async () => {
  const form = await openForm({ pause: 2000 })
  const send = vi.fn(refused)
  await form.submit({ send })
  // Still at 0 ms: the refusal has arrived, yet the pause of 2000 ms counts on, so `send` stays at
  // one call.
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
  // No time is advanced after this. The delay ended behind the other page, so the return itself
  // must run `after`.
  back()
  expect(after).toHaveBeenCalledOnce()
})

// `held` is the number of back steps that are blocked. With 1, the first step shows the message
// and closes nothing, and the second closes: 1 call in total. With 0, both steps close: 2 calls.
test.each([
  ['keeps the user on the page until the answer arrives, and says so', {}, 1],
  ['that only looks something up lets the user leave', { changes: false }, 0]
])('a call %s', async (_, options, held) => {
  const form = await openForm(options)
  // On the only page, the system's back step ends in `window.close`, which is replaced so that it
  // can be counted without closing the test's window.
  const quit = vi.spyOn(window, 'close').mockReturnValue()
  let answer!: (reply: object) => void
  const done = form.submit({ send: () => new Promise<object>(resolve => (answer = resolve)), success: '保存成功' })
  await flushPromises()
  // Drops any toast from sending, so that only the back step can cause the one checked next.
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

/* ---- leaving while a form is being sent ---- */

const questions = () => feedback.dialogs.map(({ content }) => content)
async function goBack(): Promise<void> {
  // Not awaited, because the step may be waiting for the answer to a question that the test gives
  // only later.
  void userBack('bar')
  await flushPromises()
}

/** Opens a filled-in form on top of another page. */
async function openFilledIn(): Promise<Form> {
  // The second component belongs to `/above`, so `form` is assigned only after the `push`. A later
  // `push` of the same page assigns it again, but the caller keeps the form that was returned.
  let form!: Form
  await openPage({ render: () => h('p') }, {}, defineComponent(() => {
    // Counts as filled in only while exactly two pages are open. With a third on top, the draft is
    // unchanged, so going back from that one asks nothing.
    useDraft({ isChanged: () => livePages.length === 2 })
    form = useSubmit()
    return () => h('p')
  }))
  push('/above')
  await flushPromises()
  return form
}

/** A promise that the test settles. */
function pending<T>() {
  // The executor runs at once, so `resolve` is set before the function returns.
  let resolve!: (value: T) => void
  const promise = new Promise<T>(settle => (resolve = settle))
  return { promise, resolve }
}

test('after ten seconds without an answer, the user may leave after a question, which closes with the answer', async () => {
  const form = await openFilledIn()
  const answer = pending<object>()
  // `done` opens a third page when the answer comes. That shows the question is gone and doesn't
  // hold up the new page.
  void form.submit({ send: () => answer.promise, done: () => push('/above') })
  await flushPromises()
  vi.advanceTimersByTime(10_000)
  await goBack()
  expect(questions()).toEqual(['提交还没有收到答复，确定离开吗？'])
  answer.resolve({})
  await flushPromises()
  // The answer closed the question without a choice by the user, and `done` went from 2 pages to
  // 3.
  expect([questions(), livePages.length]).toEqual([[], 3])
  await goBack()
  expect(livePages).toHaveLength(2)
})

test('a question left open on a covered page doesn\'t block the way back from the page above', async () => {
  await openFilledIn()
  await goBack()
  push('/above')
  await goBack()
  expect(livePages).toHaveLength(2)
  feedback.dialogs[0]!.answer('cancel')
})

test('a form that was discarded during its look-ups is not sent', async () => {
  const form = await openFilledIn()
  const lookUp = pending<void>()
  void form.submit({ before: () => lookUp.promise, send: () => expect.unreachable() })
  // The request hasn't started, as `before` is still waiting, so the usual question about the
  // draft appears and confirming it closes the page.
  await goBack()
  feedback.dialogs[0]!.answer('confirm')
  await flushPromises()
  expect(livePages).toHaveLength(1)
  lookUp.resolve()
  await flushPromises()
})

test('a form that was sent behind the question can\'t be discarded any more', async () => {
  const form = await openFilledIn()
  const lookUp = pending<void>()
  const answer = pending<object>()
  void form.submit({ before: () => lookUp.promise, send: () => answer.promise })
  await goBack()
  // The look-up ends while the question is open, so the form goes out before the user confirms. By
  // then confirming must keep both pages and show the waiting message instead.
  lookUp.resolve()
  await flushPromises()
  feedback.dialogs[0]!.answer('confirm')
  await flushPromises()
  expect([livePages.length, shownText()]).toEqual([2, '正在提交中，请稍后'])
  answer.resolve({})
  await flushPromises()
})

test('after leaving, the user learns of a success, but not of a check that failed before anything was sent', async () => {
  const lookUp = pending<void>()
  const answer = pending<object>()
  const dropped = await openFilledIn()
  const checked = dropped.submit({ before: () => lookUp.promise.then(refused), send: () => expect.unreachable() })
  // `back` leaves directly, without the question that `userBack` would raise for the filled-in
  // form.
  back()
  feedback.toast = null
  lookUp.resolve()
  await checked
  expect(shownText()).toBeUndefined()

  const sent = await openFilledIn()
  // `after` belongs to the page that was left, so it must not run. The user gets a neutral text to
  // check the result instead.
  const done = sent.submit({ send: () => answer.promise, after: () => expect.unreachable() })
  await flushPromises()
  back()
  answer.resolve({})
  await done
  expect(shownText()).toBe('提交已有答复，请核对')
})

test('a lost answer is told on the next page, apart from a question that is open there', async () => {
  const form = await openForm()
  const answer = pending<void>()
  // Rejects without passing through `dataOf`, so the first line of the message is the general
  // text.
  const done = form.submit({ send: () => answer.promise.then(timedOut) })
  await flushPromises()
  push('/above')
  const question = confirm('确认提醒登车？')
  answer.resolve()
  await done
  // The question stays the only dialog and keeps its own text, while the failure goes to the
  // toast.
  expect([questions(), shownText()]).toEqual([['确认提醒登车？'], `${sorry}\n操作可能已经生效，请先核对`])
  feedback.dialogs[0]!.answer('cancel')
  await question
})

/* ---- after a lost answer ---- */

/** Whether the page can be left without a question. */
async function leavesFreely(): Promise<boolean> {
  // Not awaited before the next line, since an open question would never be answered. Without a
  // question it yields true; otherwise the dismissal makes it false. No other dialog may be open,
  // because the first one is answered.
  const leaves = confirmDiscard(livePages.at(-1)!.drafts)
  feedback.dialogs[0]?.answer('dismiss')
  return leaves
}

test('the next change on the page is sent only if the user insists, whichever button it is', async () => {
  let forms: Form[] = []
  await openPage(defineComponent(() => {
    forms = [useSubmit(), useSubmit(), useSubmit({ changes: false })]
    return () => h('p')
  }))
  const [first, second, lookUp] = forms as [Form, Form, Form]
  await first.submit({ send: unanswered })
  const send = vi.fn(async () => ({}))
  const submitAnd = async (answer: 'confirm' | 'dismiss') => {
    const done = second.submit({ send })
    await flushPromises()
    expect(feedback.dialogs[0]!.content).toBe('上次提交没有收到答复，可能已经生效。请先核对。')
    feedback.dialogs[0]!.answer(answer)
    await done
  }

  // A look-up is neither held up by the doubt nor does it settle it: the next change is still
  // asked about.
  await lookUp.submit({ send: async () => ({}) })
  // Dismissing sends nothing and keeps the doubt, so the following attempt asks again. Confirming
  // sends, and that answer ends the doubt.
  await submitAnd('dismiss')
  expect(send).not.toHaveBeenCalled()
  await submitAnd('confirm')
  expect(send).toHaveBeenCalledOnce()
  // That one was answered.
  await second.submit({ send })
  expect(send).toHaveBeenCalledTimes(2)
})

test('a lost answer concerns only its own record', async () => {
  const form = await openForm()
  const send = vi.fn(async () => ({}))
  await form.submit({ record: '设备1', send: unanswered })
  // Goes out without a question although 设备1 is in doubt. Otherwise this await would hang on an
  // open dialog.
  await form.submit({ record: '设备2', send })
  expect(send).toHaveBeenCalledOnce()
  const again = form.submit({ record: '设备1', send })
  await flushPromises()
  expect(questions()).toHaveLength(1)
  feedback.dialogs[0]!.answer('dismiss')
  await again
  expect(send).toHaveBeenCalledOnce()
})

test('a lost answer is remembered when the page is opened again for the same record, whatever its state is then', async () => {
  let form!: Form
  await openPage({ render: () => h('p') }, {}, defineComponent(() => {
    form = useSubmit()
    return () => h('p')
  }))
  // Each `push` runs the setup again, so `form` then belongs to the order just opened.
  const openOrder = async (order: object) => {
    push('/above', { order })
    await flushPromises()
  }
  await openOrder({ orderId: 1, state: '待登车' })
  await form.submit({ send: unanswered })
  back()

  const send = vi.fn(async () => ({}))
  await openOrder({ orderId: 2, state: '待登车' })
  await form.submit({ send })
  expect(send).toHaveBeenCalledOnce()
  back()
  // Same `orderId`, other `state`: the order must be recognised although its parameters differ.
  // Order 2 had the same state as the first, and was sent without a question.
  await openOrder({ orderId: 1, state: '已登车' })
  const again = form.submit({ send })
  await flushPromises()
  expect(questions()).toHaveLength(1)
  feedback.dialogs[0]!.answer('dismiss')
  await again
  expect(send).toHaveBeenCalledOnce()
})

test('who leaves a form before its answer, and opens it again, is asked before the same goes out twice, until the answer comes', async () => {
  const answer = pending<object>()
  const left = await openFilledIn()
  const sent = left.submit({ send: () => answer.promise })
  await flushPromises()
  // The request goes on after its page has closed, so its record counts as unanswered for the form
  // opened next.
  back()

  const form = await openFilledIn()
  const send = vi.fn(async () => ({}))
  const again = form.submit({ send })
  await flushPromises()
  expect(questions()).toHaveLength(1)
  feedback.dialogs[0]!.answer('dismiss')
  await again
  expect(send).not.toHaveBeenCalled()
  answer.resolve({})
  await sent
  // The first answer has come meanwhile, so this attempt needs no question and `send` reaches its
  // first call.
  await form.submit({ send })
  expect(send).toHaveBeenCalledOnce()
})

/** A page that shows an order and fills a form from it. */
async function openOrder(load: () => Promise<{ state: string }>) {
  const input = ref('')
  let opened!: { form: Form; order: Loaded<{ state: string }> }
  await openPage(defineComponent(() => {
    // Keeps the objects of the first setup, should the component be set up again.
    opened ??= { order: useLoaded(load, { fill: ({ state }) => (input.value = state) }), form: useSubmit() }
    return () => h('p')
  }))
  return { ...opened, input }
}

test('what the page shows is reloaded, and what the user has entered stays', async () => {
  // One state for each load: the second is handed out only if the lost answer causes a reload.
  const states = ['待登车', '已登车']
  const { form, order, input } = await openOrder(async () => ({ state: states.shift()! }))
  expect(input.value).toBe('待登车')
  input.value = '改过'
  await form.submit({ send: unanswered })
  await flushPromises()
  expect([order.record.value.state, input.value]).toEqual(['已登车', '改过'])
})

test('the user isn\'t asked about the input of a step that turns out to be done', async () => {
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
  // The focus comes before the new value, as when a user types. It bubbles, so that listeners on
  // parent elements get it too.
  input.dispatchEvent(new Event('focusin', { bubbles: true }))
  input.value = '5车'
  await form.submit({ send: unanswered })
  // The row still counts as changed here. Once the reload brings 已登车, the row is removed, and its
  // input must no longer raise a question.
  expect(await leavesFreely()).toBe(false)
  await flushPromises()
  expect(page.querySelector('input')).toBeNull()
  expect(await leavesFreely()).toBe(true)
})

// `timesAbove` counts the loads of the upper page: 1 for its opening, and 1 more if the lost
// answer makes it reload itself.
test.each([
  ['a change', async () => ({}), 1],
  ['a change without an answer', unanswered, 2]
])('after %s, the page below reloads when the user returns to it', async (_, send, timesAbove) => {
  const load = vi.fn(async () => ({ state: '待登车' }))
  const loadAbove = vi.fn(async () => ({ state: '待登车' }))
  const above = defineComponent(() => {
    useLoaded(loadAbove)
    const { submit } = useSubmit()
    void submit({ send })
    return () => h('p')
  })
  await openPage(defineComponent(() => {
    useLoaded(load)
    return () => h('p')
  }), {}, above)
  push('/above')
  await flushPromises()
  // The covered page must not reload yet. Its second load comes with `back`, in the same tick.
  expect([load.mock.calls.length, loadAbove.mock.calls.length]).toEqual([1, timesAbove])
  back()
  expect(load).toHaveBeenCalledTimes(2)
})

test('a failed reload doesn\'t cover the message about a success', async () => {
  const answers = [async () => ({ state: '待登车' }), () => Promise.reject(new UserError('查询超时'))]
  const { form, order } = await openOrder(() => answers.shift()!())
  // `done` starts the reload that takes the second answer and fails, right when the success is
  // being shown.
  await form.submit({ send: async () => ({}), success: '保存成功', done: () => void order.reload() })
  await flushPromises()
  expect(order.outdated.value).toBe(true)
  vi.advanceTimersByTime(500)
  expect(shownText()).toBe('保存成功')
  // After 3.5 seconds in all the success has gone, and the failed reload must not have put its own
  // text in its place.
  vi.advanceTimersByTime(3000)
  expect(shownText()).toBe(undefined)
})
