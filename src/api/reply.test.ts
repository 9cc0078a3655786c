/*
 * Pins down how replies become data or an error text for the user. The first tests cover the
 * standard reader, with the default texts, a single text or a set of texts from the screen. The
 * later ones cover readers with their own success rule, and `anyDataOf`, which also looks at the
 * content of a reply.
 */
import { expect, it } from 'vitest'
import { feedback } from '@/platform/feedback'
import { createClient, RequestFailure, type Envelope, type Reply } from './client'
import { anyDataOf, bodyOf, bySuccessOrCode, dataOf, replyReader, type Words } from './reply'
import { depotRule } from './rules'

const reply = (data: Envelope<string[]>, statusCode = 200): Reply<Envelope<string[]>> => ({ statusCode, data, header: {} })
/**
 * Differs from the service's and the default texts, so a result shows where its text came from.
 */
const own: Words = { refused: '没有成功', status: '接口异常', broken: '没有网络' }

// A single string replaces even the service's reason, while a set of words only fills in where the
// service gave none. Without words, an error status or a missing answer yields an empty message,
// since the client has already told the user.
it.each([
  ['a refusal, in the service\'s words', reply({ returnCode: 500, returnMsg: '任务不存在', msg: '失败' }), undefined, '任务不存在'],
  ['a refusal in its other words', reply({ returnCode: '500', msg: '失败' }), own, '失败'],
  ['a refusal without a reason', reply({}), undefined, '服务异常，请稍后再试！'],
  ['a web page instead of a reply', reply('<html>登录无线网络</html>' as Envelope<string[]>), own, '没有成功'],
  ['a refusal, in the screen\'s words', reply({ returnCode: '500', returnMsg: 'E-17' }), '保存失败', '保存失败'],
  ['an error status that the client has reported', reply({ returnCode: 200 }, 502), undefined, ''],
  ['an error status in the screen\'s words', reply({ returnCode: 200 }, 502), own, '接口异常'],
  ['no answer, which the client has reported', null, undefined, ''],
  ['no answer, in the screen\'s words', null, own, '没有网络'],
  ['an expired login', reply({ code: 401, returnMsg: 'E-17' }), own, '登录状态已失效,请重新登录!'],
  ['an expired login, by returnCode', reply({ returnCode: 40002, returnMsg: 'E-17' }), own, '登录状态已失效,请重新登录!'],
  ['an expired login, by status', reply({}, 401), own, '登录状态已失效,请重新登录!']
])('throws the text for the user: %s', async (_, answer, words, text) => {
  // A null answer stands for a broken connection, which the client reports as a rejection.
  const call = answer ? Promise.resolve(answer) : Promise.reject(new RequestFailure({ errMsg: 'request:fail' }))
  await expect(dataOf(call, words)).rejects.toMatchObject({ message: text })
})

it('has no text for an expired login if a dialog reports it', async () => {
  // The client turns the null data into an empty record, so the status alone marks the login as
  // expired.
  window.host = { send: async () => ({ statusCode: 401, data: null, header: {} }) }
  const client = createClient({ base: () => '', replyRule: depotRule })
  await expect(dataOf(client.request({ method: 'GET', url: '/path', header: {} }))).rejects.toMatchObject({ message: '' })
  // `feedback` is shared, so the dialog is answered to keep it from staying open for later tests.
  feedback.dialogs[0]!.answer('dismiss')
  delete window.host
})

it('keeps the reason that the client has found in the reply', async () => {
  const refused = reply({ returnCode: '500' })
  await expect(dataOf(Promise.reject(new RequestFailure(refused, '库存不足')), own)).rejects.toThrow('库存不足')
  // Without a message in the failure the text for a missing answer is used, although this one
  // carries a reply with status 200.
  await expect(dataOf(Promise.reject(new RequestFailure(refused)), own)).rejects.toThrow('没有网络')
})

it('reads the success from the field that the service uses', async () => {
  expect(await dataOf(Promise.resolve(reply({ returnCode: '200', data: ['1车'] })))).toEqual(['1车'])
  const byCode = replyReader(({ code }) => code === 200)
  expect(await byCode.bodyOf(Promise.resolve(reply({ code: 200 })))).toEqual({ code: 200 })
  // The same reply fails with the standard reader, which goes by `returnCode`.
  await expect(bodyOf(Promise.resolve(reply({ code: 200 })))).rejects.toThrow('服务异常')
})

// Content wins over a refusing code: the list with one entry counts despite `success: false`.
// Empty or absent data passes only where no field reports a refusal.
it.each<Envelope>([
  { returnCode: '200', data: ['1车'] },
  { code: 200, msg: '操作成功', data: ['1车'] },
  { data: ['1车'] },
  { success: false, returnCode: '500', data: { list: ['1车'], total: 1 } },
  { returnCode: '0', data: '[{"moneryTotal":120}]' },
  { returnCode: '200', data: { list: [], total: 0 } },
  { code: 200, msg: '操作成功' },
  { success: true },
  { data: [] }
])('takes %j for data, whatever the code, or for an empty list', async body => {
  expect(await anyDataOf(Promise.resolve({ statusCode: 200, data: body, header: {} }))).toEqual(body.data)
})

// Here nothing usable outweighs the refusal: null, empty lists, a record whose list is empty, the
// text `[]` and a plain word all count as no data.
it.each<Envelope>([
  { success: false, returnCode: '200', data: null },
  { success: false, data: [] },
  { code: 500 },
  { returnCode: 500, data: [] },
  { returnCode: '500', data: { orderList: [], lastPage: true } },
  { returnCode: '500', data: 'E-17' },
  { returnCode: '500', data: '[]' }
])('takes %j for a refusal, not for an empty list', async body => {
  await expect(anyDataOf(Promise.resolve({ statusCode: 200, data: { ...body, msg: '查询失败' }, header: {} }))).rejects.toThrow('查询失败')
})

// `success` takes precedence over `returnCode` when both are there, in either direction. An empty
// reply is no success.
it.each<[Envelope, boolean]>([
  [{ success: true }, true],
  [{ success: 1, returnCode: '0' }, true],
  [{ returnCode: 200 }, true],
  [{ success: false, returnCode: '200' }, false],
  [{ returnCode: '500' }, false],
  [{}, false]
])('%j is a success: %s', (data, isSuccess) => {
  expect(bySuccessOrCode.accepted({ statusCode: 200, data, header: {} })).toBe(isSuccess)
})

it('reads replies with any status for a client that tells the user nothing', async () => {
  // With `anyStatus` the rule itself judges the status: 404 with code 10000 passes, 500 with the
  // same code doesn't. The `instead` function supplies the refusal text, so a 401 gives the
  // service's words here, but a string passed with the call still replaces them.
  const own = replyReader(({ code }, status) => status < 500 && code === 10000, { anyStatus: true, words: { instead: ({ msg }) => msg || '请求失败', broken: '没有网络' } })
  expect(await own.dataOf(Promise.resolve(reply({ code: 10000, data: ['1车'] }, 404)))).toEqual(['1车'])
  await expect(own.dataOf(Promise.resolve(reply({ code: 401, msg: '请登录' }, 401)))).rejects.toThrow('请登录')
  await expect(own.dataOf(Promise.resolve(reply({ code: 10000 }, 500)))).rejects.toThrow('请求失败')
  await expect(own.dataOf(Promise.resolve(reply({ code: 500, msg: 'E-17' })), '保存失败')).rejects.toThrow('保存失败')
  await expect(own.dataOf(Promise.reject(new RequestFailure({ errMsg: 'request:fail' })))).rejects.toThrow('没有网络')
})
