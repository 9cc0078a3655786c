/*
 * Checks which replies `dataOf` accepts when they come through a real `supervisionClient`, with
 * only the host replaced by a fake.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import type { Envelope } from '@/api/client'
import { dataOf, supervisionClient } from '.'

// `void` matters: Vitest would call a function returned from `beforeEach` as cleanup, and the spy
// is a function.
beforeEach(() => void vi.spyOn(console, 'log').mockImplementation(() => {}))
afterEach(() => delete window.host)

function ask(data: Envelope, statusCode = 200) {
  window.host = { send: async () => ({ statusCode, data, header: {} }) }
  return dataOf(supervisionClient().request({ method: 'POST', url: '/path', header: {} }))
}

it.each<[how: string, body: Envelope, statusCode?: number]>([
  ['by returnCode', { returnCode: '200' }],
  ['by code alone', { code: 200, msg: '操作成功' }],
  ['with another status', { code: '200' }, 201]
])('reads a success that is told %s', async (_, body, statusCode) => {
  expect(await ask({ ...body, data: ['1车'] }, statusCode)).toEqual(['1车'])
})

it('doesn\'t accept a refusal as a success', async () => {
  // `returnCode` takes precedence: '500' || 200 gives '500', so the 200 in `code` doesn't count.
  await expect(ask({ code: 200, returnCode: '500', returnMsg: '已提交过' })).rejects.toThrow('已提交过')
})
