/*
 * Runs a small table of endpoints through a real client and compares what reaches the host with
 * the expected method, address, body and time-out. Only the host's `send` is replaced, so the
 * filling of paths, the merging of fields and the encoding are tested together.
 */
import { expect, it, vi } from 'vitest'
import type { HttpCall } from '@/platform/host'
import { createClient } from './client'
import { endpointFunctions, get, post, put } from './endpoints'
import { plainRule } from './rules'

/**
 * Each line covers another combination of path, flags and argument. The empty `fields` of `all`
 * matter: they make the data an empty record, so `{}` is sent although the caller passes nothing.
 */
const endpoints = {
  list: get<{ keyword?: string; page: number }>('/list'),
  one: get<number | string>('/list/{id}'),
  remove: post<{ id: string }>('/remove?id={id}'),
  all: post('/all', { fields: {} }),
  check: post<{ reason: string }>('/check', { inQuery: true, fields: { flag: 1 } }),
  user: get('/user', { token: true, fields: { appPath: 'a&b' } }),
  password: put<{ newPassword: string }>('/password', { form: true, timeout: 10_000 })
}

it('creates a function for each line of the table', async () => {
  vi.spyOn(console, 'log').mockImplementation(() => {})
  const send = vi.fn(async (_call: HttpCall) => ({ statusCode: 200, data: {}, header: {} }))
  window.host = { send }
  const login = { token: () => 'login-1', forget() {} }
  const http = endpointFunctions(createClient({ base: () => '/base', login, replyRule: plainRule, timeout: 60_000 }), endpoints)

  await http.list({ keyword: undefined, page: 1 })
  await http.one(7)
  await http.one('../../other?a=1#b')
  await http.remove({ id: 'a b' })
  await http.all()
  await http.check({ reason: 'a&b=c' })
  await http.user()
  await http.password({ newPassword: 'a&b' })

  // The undefined `keyword` is left out, `id` goes into both path and body, and fixed fields come
  // before the caller's.
  expect(send.mock.calls.map(([{ method, url, body, timeout }]) => [method, url, body, timeout])).toEqual([
    ['GET', '/base/list?page=1', undefined, 60_000],
    ['GET', '/base/list/7', undefined, 60_000],
    ['GET', '/base/list/..%2F..%2Fother%3Fa%3D1%23b', undefined, 60_000],
    ['POST', '/base/remove?id=a%20b', '{"id":"a b"}', 60_000],
    ['POST', '/base/all', '{}', 60_000],
    ['POST', '/base/check?flag=1&reason=a%26b%3Dc', undefined, 60_000],
    ['GET', '/base/user?token=login-1&appPath=a%26b', undefined, 60_000],
    ['PUT', '/base/password', 'newPassword=a%26b', 10_000]
  ])
  // Encoding leaves dots as they are, so this value is refused before anything is sent.
  await expect(http.one('..')).rejects.toThrow('编号有误')
})
