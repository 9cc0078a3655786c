/*
 * Checks which text `bodyOf` and `dataOf` stop with when a depot call fails, and which field they
 * take for the success. The calls are ready-made promises, so no client or host is involved.
 */
import { expect, it } from 'vitest'
import { RequestFailure, type Envelope, type Reply } from './client'
import { bodyOf, dataOf } from './depotReplies'

const reply = (data: Envelope<string[]>, statusCode = 200): Reply<Envelope<string[]>> => ({ statusCode, data, header: {} })

// In the expired login cases the message stays empty even if the reply has a `returnMsg`, because
// that check comes before the others.
it.each([
  ['an error status', reply({ returnCode: 200 }, 502), '[取:get]接口异常 请稍后重试'],
  ['a refusal', reply({ returnCode: 500, returnMsg: '任务不存在', msg: '失败' }), '任务不存在'],
  ['a refusal with the other message', reply({ returnCode: '500', msg: '失败' }), '失败'],
  ['a refusal without words', reply({}), '[取:get]响应异常 请稍后重试'],
  ['no answer', null, '[取:get]服务异常， 数据获取失败'],
  ['an expired login, of which a dialog has told', reply({ code: 401, returnCode: '401', returnMsg: '登录状态已过期' }), ''],
  ['an expired login, told by the status', reply({}, 401), '']
])('stops with a text for the user: %s', async (_, answer, text) => {
  const call = answer ? Promise.resolve(answer) : Promise.reject(new RequestFailure({ errMsg: 'request:fail' }))
  await expect(dataOf(call, '[取:get]')).rejects.toMatchObject({ message: text })
})

it('takes the success from the field that the call tells it by', async () => {
  expect(await dataOf(Promise.resolve(reply({ returnCode: '200', data: ['1车'] })), '')).toEqual(['1车'])
  // This reply has no `returnCode`, so without the third argument it would be refused.
  expect(await bodyOf(Promise.resolve(reply({ code: 200 })), '', 'code')).toEqual({ code: 200 })
})
