/*
 * Checks that `choicesOf` accepts data with or without a code, and that without data the code
 * decides.
 */
import { expect, it } from 'vitest'
import type { Envelope } from '@/api/client'
import { choicesOf } from './choices'

/**
 * The HTTP status is fixed at 200, so only the body makes a difference.
 */
const answer = (data: Envelope<string[]>) => choicesOf(Promise.resolve({ statusCode: 200, header: {}, data }))

it.each([
  { returnCode: '200', data: ['云州分公司'] },
  { code: 200, msg: '操作成功', data: ['云州分公司'] },
  { data: ['云州分公司'] }
])('offers what has arrived with %j', async body => {
  expect(await answer(body)).toEqual(['云州分公司'])
})

it('tells a refusal', async () => {
  // A successful answer without data gives undefined, so callers have to expect that.
  expect(await answer({ code: 200, msg: '操作成功' })).toBeUndefined()
  await expect(answer({ code: 500, msg: '查询失败' })).rejects.toThrow('查询失败')
  await expect(answer({ returnCode: '500', returnMsg: '查询失败' })).rejects.toThrow('查询失败')
})
