import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { openPage } from '../../tests/openPage'
import { feedback, showLoading } from '@/platform/feedback'
import type { HttpReply } from '@/platform/host'
import { push } from '@/platform/pages'
import { createClient, type Call, type ClientSettings, type ReplyRule } from './client'
import { delayed } from './loading'
import {
  depotRule, diningRoomRule, everyReplyRule, headsetRule, shopRule, status200Rule, successCodeRule, supervisionRule
} from './rules'

const forget = vi.fn()
const quit = vi.fn(async () => {})

/** Sends one call whose answer is given; what it rejects with comes back too. */
function ask(replyRule: ReplyRule, answer: Partial<HttpReply> | Promise<HttpReply>, call: Partial<Call> = {}, settings: Partial<ClientSettings> = {}) {
  window.host = { quit, send: async () => ({ statusCode: 200, data: null, header: {}, ...(await answer) }) }
  const client = createClient({ base: () => '/base', login: { token: () => 'login-1', forget }, replyRule, ...settings })
  return client.request({ method: 'POST', url: '/path', header: {}, ...call }).then(() => 'resolved', (failure: Error) => `refused: ${failure.message}`)
}

const SORRY = '服务异常，请稍后再试！'

beforeEach(() => {
  vi.spyOn(console, 'log').mockImplementation(() => {})
  vi.clearAllMocks()
  Object.assign(feedback, { toast: null, loading: null })
  feedback.dialogs.slice().forEach(dialog => dialog.answer('dismiss'))
})

it.each<[what: string, ReplyRule, Partial<HttpReply>, Partial<Call>, outcome: string, says?: string | null]>([
  ['an expired login told as text is the caller\'s', everyReplyRule, { data: { returnCode: '401' } }, {}, 'resolved'],
  ['a refused status forgets the login without a word', everyReplyRule, { statusCode: 401 }, {}, 'resolved', null],
  ['the depot does not know status 40002', depotRule, { statusCode: 40002 }, {}, 'resolved', SORRY],
  ['nor an expired returnCode', depotRule, { data: { returnCode: 401 } }, {}, 'resolved'],
  ['a success code alone is no success for headsets', headsetRule, { data: { returnCode: 200, success: false, returnMsg: '库存不足' } }, {}, 'refused: 库存不足'],
  ['the dining room passes the service\'s words on', diningRoomRule, { data: { returnCode: '500', returnMsg: '库存不足' } }, {}, 'refused: 库存不足'],
  ['or none', diningRoomRule, { data: { returnCode: '500', returnMsg: null } }, {}, 'refused: '],
  ['an empty body is no success', diningRoomRule, { data: null }, {}, 'refused: '],
  ['a refusal is the media screens\' to tell', status200Rule, { data: { returnCode: 500 } }, {}, 'resolved'],
  ['nor does an expired login pass in silence there', status200Rule, { statusCode: 401 }, {}, 'refused: 登录状态已失效,请重新登录!'],
  ['a success code counts with any status', successCodeRule, { statusCode: 500, data: { code: '200' } }, {}, 'resolved'],
  ['a refusal is toasted in the service\'s words', successCodeRule, { data: { returnCode: 500, returnMsg: '', msg: '已提交过' } }, {}, 'refused: ', '已提交过'],
  ['or in the client\'s', successCodeRule, { data: {} }, {}, 'refused: ', SORRY],
  ['unless the caller judges it', successCodeRule, { data: { returnCode: 500, msg: '无' } }, { judged: true }, 'refused: '],
  ['an error status is toasted all the same', successCodeRule, { statusCode: 500 }, { judged: true }, 'refused: ', SORRY],
  ['a refused login is told there too', successCodeRule, { statusCode: 401 }, {}, 'refused: 登录状态已失效,请重新登录!'],
  ['supervision says why a login was refused', supervisionRule, { statusCode: 401, data: { msg: '请登录' } }, {}, 'refused: ', '请登录'],
  ['with words of its own if need be', supervisionRule, { statusCode: 401 }, {}, 'refused: ', '登录状态已失效,请重新登录!'],
  ['silent calls stay silent', supervisionRule, { statusCode: 401, data: { msg: '请登录' } }, { silent: true }, 'refused: '],
  ['the shop\'s screens know its codes', shopRule, { data: { returnCode: '10005' } }, {}, 'resolved'],
  ['an expired login stops them', shopRule, { data: { code: 401 } }, {}, 'refused: 登录状态已失效,请重新登录!']
])('%s', async (_, rule, answer, call, outcome, says = null) => {
  expect(await ask(rule, answer, call)).toBe(outcome)
  expect(feedback.toast?.text ?? null).toBe(says)
  expect(feedback.dialogs).toHaveLength(0)
})

it.each([
  ['depot', depotRule, { data: { code: 401 } }],
  ['dining room', diningRoomRule, { data: { returnCode: '10401' } }],
  ['headsets', headsetRule, { statusCode: 401 }]
])('asks once for a new login, and leaves only when that is confirmed: %s', async (_, rule, answer) => {
  await Promise.all([ask(rule, answer), ask(rule, answer)])
  expect(feedback.dialogs).toHaveLength(1)
  feedback.dialogs[0]!.answer('cancel')
  await ask(rule, answer)
  expect(quit).not.toHaveBeenCalled()
  expect(forget).not.toHaveBeenCalled()

  feedback.dialogs[0]!.answer('confirm')
  await vi.waitFor(() => expect(quit).toHaveBeenCalledOnce())
  expect(forget).toHaveBeenCalledOnce()
})

it('asks nobody where a success code stands beside the expired one', async () => {
  await ask(status200Rule, { data: { returnCode: 401, code: 200 } })
  expect(feedback.dialogs).toHaveLength(0)
})

it.each([['here', SORRY], ['gone', undefined]])('tells of a broken connection only who is still %s', async (where, says) => {
  await openPage({ render: () => null })
  let lose!: (failure: { errMsg: string }) => void
  const asked = ask(depotRule, new Promise((_, reject) => (lose = reject)))
  if (where === 'gone') push('/trial')
  lose({ errMsg: 'request:fail' })
  await asked
  expect(feedback.toast?.text).toBe(says)
})

describe('the loading indicator', () => {
  beforeEach(() => void vi.useFakeTimers())
  afterEach(() => void vi.useRealTimers())
  const after = (milliseconds: number) => new Promise<HttpReply>(resolve => setTimeout(resolve, milliseconds, {}))
  const at = async (milliseconds: number) => {
    await vi.advanceTimersByTimeAsync(milliseconds)
    return feedback.loading !== null
  }

  it('stays when a screen has shown it, but not with the media rule', async () => {
    showLoading()
    await ask(everyReplyRule, {})
    expect(feedback.loading).not.toBeNull()
    await ask(status200Rule, {})
    expect(feedback.loading).toBeNull()
  })

  it('spares calls that take less than half a second', async () => {
    void ask(shopRule, after(499), { loading: true }, { loading: delayed })
    expect(await at(600)).toBe(false)
    void ask(shopRule, after(900), { loading: true }, { loading: delayed })
    expect([await at(500), await at(400)]).toEqual([true, false])
    void ask(shopRule, after(900), {}, { loading: delayed })
    expect(await at(600)).toBe(false)
  })
})
