/*
 * Runs each rule of `rules.ts` through a real client whose host is replaced by a fake one, and
 * checks what the user would notice. `ask` turns the outcome into a text, while the toast, the
 * dialogs and the loading indicator are read from the shared `feedback` state. That state and the
 * `asking` flag in `rules.ts` outlive a test, so they are reset before each one. The tables cover
 * the replies, and the later tests cover the sign-in dialog, lost connections and the timing of
 * the loading indicator.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { feedback, hideLoading, showLoading } from '@/platform/feedback'
import type { HttpReply } from '@/platform/host'
import { push } from '@/platform/pages'
import { openPage } from '../../tests/openPage'
import { createClient, type Call, type ClientSettings, type ReplyRule } from './client'
import {
  depotRule, diningRoomRule, everyReplyRule, headsetRule, shopRule, status200Rule, successCodeRule, supervisionRule
} from './rules'

/**
 * Shared by the clients that `ask` creates, so the counts of `forget` and `quit` add up over
 * several calls within a test.
 */
const forget = vi.fn()
const quit = vi.fn(async () => {})

/** Sends a call that gets this answer. Returns how it ended. */
function ask(replyRule: ReplyRule, answer: Partial<HttpReply> | Promise<HttpReply>, call: Partial<Call> = {}, settings: Partial<ClientSettings> = {}) {
  // The answer is spread last and so replaces the defaults. A rejected promise makes `send` itself
  // reject, which stands for a lost connection.
  window.host = { quit, send: async () => ({ statusCode: 200, data: null, header: {}, ...(await answer) }) }
  const client = createClient({ base: () => '/base', login: { token: () => 'login-1', forget }, replyRule, ...settings })
  // Both outcomes become texts, so a refusal never rejects here. A refusal without a message ends
  // as "refused: " with nothing behind the space.
  return client.request({ method: 'POST', url: '/path', header: {}, ...call }).then(() => 'resolved', (failure: Error) => `refused: ${failure.message}`)
}

/**
 * `ask` passes no `failureText`, so this is the client's default text. Spelling it out makes the
 * tests fail if that text changes.
 */
const SORRY = '服务异常，请稍后再试！'

beforeEach(() => {
  vi.spyOn(console, 'log').mockImplementation(() => {})
  vi.clearAllMocks()
  feedback.toast = null
  hideLoading()
  // Answering an open dialog lets `askToSignIn` set `asking` back to false. Without this, a dialog
  // left by one test would keep the next from opening its own. The copy keeps the loop complete
  // even if an answer changes the list.
  feedback.dialogs.slice().forEach(dialog => dialog.answer('dismiss'))
})

// Rows without `says` expect no toast. For example, a supervision reply with status 401 and `msg`
// "请登录" first fails in `successCodeRule` with the fixed text. `supervisionRule` catches that,
// shows "请登录" and throws a refusal without a message, so the row expects "refused: " and the
// toast.
it.each<[what: string, ReplyRule, Partial<HttpReply>, Partial<Call>, outcome: string, says?: string | null]>([
  ['every reply: an expired returnCode as text is left to the caller', everyReplyRule, { data: { returnCode: '401' } }, {}, 'resolved'],
  ['every reply: status 401 deletes the login without a message', everyReplyRule, { statusCode: 401 }, {}, 'resolved', null],
  ['depot: status 40002 is an ordinary error', depotRule, { statusCode: 40002 }, {}, 'resolved', SORRY],
  ['depot: an expired returnCode is left to the caller', depotRule, { data: { returnCode: 401 } }, {}, 'resolved'],
  ['headsets: a success code alone is not a success', headsetRule, { data: { returnCode: 200, success: false, returnMsg: '库存不足' } }, {}, 'refused: 库存不足'],
  ['dining room: a refusal has the service\'s reason', diningRoomRule, { data: { returnCode: '500', returnMsg: '库存不足' } }, {}, 'refused: 库存不足'],
  ['dining room: a refusal without a reason', diningRoomRule, { data: { returnCode: '500', returnMsg: null } }, {}, 'refused: '],
  ['dining room: an empty body is not a success', diningRoomRule, { data: null }, {}, 'refused: '],
  ['status 200: a refusal is left to the caller', status200Rule, { data: { returnCode: 500 } }, {}, 'resolved'],
  ['status 200: an expired login has a message', status200Rule, { statusCode: 401 }, {}, 'refused: 登录状态已失效,请重新登录!'],
  ['success code: it counts with any status', successCodeRule, { statusCode: 500, data: { code: '200' } }, {}, 'resolved'],
  ['success code: a refusal shows the service\'s reason', successCodeRule, { data: { returnCode: 500, returnMsg: '', msg: '已提交过' } }, {}, 'refused: ', '已提交过'],
  ['success code: a refusal without a reason shows the client\'s text', successCodeRule, { data: {} }, {}, 'refused: ', SORRY],
  ['success code: an expired login has a message', successCodeRule, { statusCode: 401 }, {}, 'refused: 登录状态已失效,请重新登录!'],
  ['supervision: an expired login shows the service\'s reason', supervisionRule, { statusCode: 401, data: { msg: '请登录' } }, {}, 'refused: ', '请登录'],
  ['supervision: an expired login without a reason shows a fixed text', supervisionRule, { statusCode: 401 }, {}, 'refused: ', '登录状态已失效,请重新登录!'],
  ['supervision: a silent call shows nothing', supervisionRule, { statusCode: 401, data: { msg: '请登录' } }, { silent: true }, 'refused: '],
  ['shop: a refusal is left to the caller', shopRule, { data: { returnCode: '10005' } }, {}, 'resolved'],
  ['shop: an expired login has a message', shopRule, { data: { code: 401 } }, {}, 'refused: 登录状态已失效,请重新登录!']
])('%s', async (_, rule, answer, call, outcome, says = null) => {
  expect(await ask(rule, answer, call)).toBe(outcome)
  expect(feedback.toast?.text ?? null).toBe(says)
  // The text '401' opens no dialog because `isExpired` compares with numbers. With the number 401
  // in `returnCode`, `everyReplyRule` would ask to sign in.
  expect(feedback.dialogs).toHaveLength(0)
})

// Each rule recognises the expired login by another sign: `code` in the body, a `returnCode` of
// 401 or 10401, or the HTTP status.
it.each([
  ['depot', depotRule, { data: { code: 401 } }],
  ['dining room', diningRoomRule, { data: { returnCode: '10401' } }],
  ['headsets', headsetRule, { statusCode: 401 }]
])('asks once to sign in again, and closes the mini-app only if the user confirms: %s', async (_, rule, answer) => {
  // The first reply sets `asking`, so the second returns from `askToSignIn` before it can open
  // another dialog.
  await Promise.all([ask(rule, answer), ask(rule, answer)])
  expect(feedback.dialogs).toHaveLength(1)
  feedback.dialogs[0]!.answer('cancel')
  // Cancelling has cleared `asking`, so this call can open a new dialog. `forget` and `quit`
  // belong to the confirmation and must not have run yet.
  await ask(rule, answer)
  expect(quit).not.toHaveBeenCalled()
  expect(forget).not.toHaveBeenCalled()

  feedback.dialogs[0]!.answer('confirm')
  // The confirmation runs only after the dialog's promise has resolved, hence the wait. It calls
  // `forget` before `quit`, so the next check needs no wait.
  await vi.waitFor(() => expect(quit).toHaveBeenCalledOnce())
  expect(forget).toHaveBeenCalledOnce()
})

it('does not ask to sign in again if the reply also has a success code', async () => {
  await ask(status200Rule, { data: { returnCode: 401, code: 200 } })
  expect(feedback.dialogs).toHaveLength(0)
})

// Without a toast, `feedback.toast?.text` is undefined rather than null.
it.each([['here', SORRY], ['gone', undefined]])('reports a broken connection only if the user is still on the page: %s', async (where, says) => {
  await openPage({ render: () => null })
  let lose!: (failure: { errMsg: string }) => void
  // The call starts on the first page and its failure is held back, so that the page can change in
  // between. The executor runs at once, so `lose` is set before it is used.
  const asked = ask(depotRule, new Promise((_, reject) => (lose = reject)))
  if (where === 'gone') push('/trial')
  lose({ errMsg: 'request:fail' })
  await asked
  expect(feedback.toast?.text).toBe(says)
})

describe('the loading indicator', () => {
  beforeEach(() => void vi.useFakeTimers())
  afterEach(() => void vi.useRealTimers())
  // The timer hands `{}` to `resolve`, and `ask` fills it up to a reply with status 200.
  const after = (milliseconds: number) => new Promise<HttpReply>(resolve => setTimeout(resolve, milliseconds, {}))
  // Moves the clock on from where it stands, so successive calls add up.
  const at = async (milliseconds: number) => {
    await vi.advanceTimersByTimeAsync(milliseconds)
    return feedback.loading !== null
  }

  it('stays if a screen has shown it, except with `status200Rule`', async () => {
    showLoading()
    await ask(everyReplyRule, {})
    expect(feedback.loading).not.toBeNull()
    // `status200Rule` hides the indicator unconditionally, whereas `everyReplyRule` does so only
    // for calls with `loading`.
    await ask(status200Rule, {})
    expect(feedback.loading).toBeNull()
  })

  it('is not shown for calls that take less than half a second', async () => {
    // This answer comes one millisecond before the indicator is due.
    void ask(shopRule, after(499), { loading: true }, { loadingDelay: 500 })
    expect(await at(600)).toBe(false)
    void ask(shopRule, after(900), { loading: true }, { loadingDelay: 500 })
    // The indicator appears at 500 ms and is gone at 500 + 400 = 900 ms, when the answer arrives.
    // `shopRule` itself never calls `hideLoading`.
    expect([await at(500), await at(400)]).toEqual([true, false])
    // At 600 ms this call is still waiting, but it did not ask for an indicator.
    void ask(shopRule, after(900), {}, { loadingDelay: 500 })
    expect(await at(600)).toBe(false)
  })
})
