/*
 * Tests how `dataOf` tells replies apart: a success gives its data, and anything else rejects with
 * a `Stopped` whose text depends on the kind of failure.
 */
import { expect, it } from 'vitest'
import type { Envelope } from '@/api/client'
import { Stopped } from '@/common/utils/messages'
import { dataOf } from './dataOf'

/**
 * The 502 row has an empty body, so it is refused for lacking `success`, not for its status.
 */
const answer = (data: Envelope, statusCode = 200) => async () => ({ statusCode, data, header: {} })
const broken = () => Promise.reject(new Stopped())

it('gives the data of a success', async () => {
  expect(await dataOf(answer({ success: true, data: [7] })(), () => '')).toEqual([7])
})

it.each([
  ['the reason of the service', answer({ success: false, msg: '作业编组不存在' }), '作业编组不存在'],
  ['its own text where the service gives none', answer({ success: false }), '接口异常'],
  ['its own text for an error status', answer({}, 502), '接口异常'],
  ['nothing more when the login has expired', answer({ code: 401, msg: '请登录' }), ''],
  ['that no answer came', broken, '服务异常， 数据获取失败']
])('tells %s', async (_, call, text) => {
  // If `words` were asked about the expired login, the text would be 请登录 instead of empty.
  await expect(dataOf(call(), said => said || '接口异常')).rejects.toEqual(new Stopped(text))
})
