/*
 * Runs a small sample service through `serviceApi` and compares the replies with what a screen
 * would receive. Each test that sends requests calls `start()` for its own API, so rows added in
 * one test can't reach another. Sample data lives inside `routes`, which runs again after a reset.
 * The last two tests need no service and call the paging and date helpers directly.
 */
import { expect, test, vi } from 'vitest'
import { fileStore } from '../files/store'
import { serviceApi } from './api'
import { createBackEnd } from './createBackEnd'
import { get, keepUpload, open, paged, post, readMoment, refuse, within, type Service } from '.'

/**
 * The two users share no permission: the first holds one exact key, the second only the wildcard,
 * so each proves a different way past the permission check.
 */
const users = [
  { token: 'keeper', role: '', miniApps: [], user: { userId: 7, userName: '马国强' }, permissions: ['stock:add'] },
  { token: 'chief', role: '', miniApps: [], user: { userId: 8, userName: '陈志远' }, permissions: ['*:*:*'] }
]

const service: Service = {
  path: '/stock',
  routes(backEnd) {
    // Must be created inside `routes`: at module level, pushed boxes would survive a reset.
    const boxes = ['耳机', '餐盒']
    return [
      get('/boxes', () => boxes),
      get<{ id: number; full: string }>('/boxes/{id}', sent => sent),
      post<{ name: string }>('/boxes', ['stock:add', 'stock:all'], ({ name }) => void boxes.push(name ?? refuse('请输入名称', '10003'))),
      post<string[]>('/boxes/names', names => names.length),
      post<object>('/form', sent => sent),
      post('/upload', keepUpload(backEnd)),
      post('/broken', () => { throw new Error('a fault of the service itself') }),
      open(get('/version', (_, { user }) => Response.json({ version: 3, user: user.userName })))
    ]
  }
}

function start() {
  const { api, reset } = serviceApi([service], () => createBackEnd(users, fileStore(() => '')))
  const send = (method: string, path: string, body?: BodyInit, token = 'keeper') =>
    Promise.resolve(api.request(`/stock${path}`, { method, body, headers: { Authorization: `Bearer ${token}` } }))
  // For replies in JSON; use `send` where the HTTP status matters too.
  const ask = async (...call: Parameters<typeof send>) => (await send(...call)).json()
  return { send, ask, reset }
}

test('a handler\'s result is the data of a success, a refusal has its reason and code', async () => {
  const { ask } = start()
  expect(await ask('GET', '/boxes')).toEqual({ success: true, returnCode: '200', returnMsg: '操作成功', data: ['耳机', '餐盒'] })
  // Without a name, `refuse` throws before `push` runs, so the list stays unchanged.
  expect(await ask('POST', '/boxes', '{}')).toEqual({ success: false, returnCode: '10003', returnMsg: '请输入名称', data: null })
  expect(await ask('POST', '/boxes', '{')).toMatchObject({ success: false, returnMsg: '请求参数格式错误' })
})

test('a handler receives fields from query, path and body', async () => {
  const { ask } = start()
  // Path and query values arrive as strings: the type argument converts nothing, so the id is '7',
  // not 7.
  expect((await ask('GET', '/boxes/7?full=yes')).data).toEqual({ id: '7', full: 'yes' })
  expect((await ask('POST', '/form?a=1', '{"b":null}')).data).toEqual({ a: '1', b: null })
  expect((await ask('POST', '/form', new URLSearchParams({ c: '李&雷' }))).data).toEqual({ c: '李&雷' })
  // An array body reaches the handler as the array itself, not as merged fields.
  expect((await ask('POST', '/boxes/names', '["a","b"]')).data).toBe(2)
})

test('an unknown user has to sign in again, except on open routes', async () => {
  const { ask } = start()
  // The code is the number 401 here, while other replies carry strings such as '200'.
  expect(await ask('GET', '/boxes', undefined, 'yesterday')).toMatchObject({ returnCode: 401, code: 401, success: false, data: null })
  expect((await ask('GET', '/boxes?token=keeper', undefined, '')).success).toBe(true)
  // A handler that returns a `Response` bypasses the usual wording, and an open route sees an
  // empty user name.
  expect(await ask('GET', '/version', undefined, '')).toEqual({ version: 3, user: '' })
})

test('any one of a route\'s permissions is enough, and so is the key for everything', async () => {
  const { ask } = start()
  expect((await ask('POST', '/boxes', '{"name":"餐具"}')).success).toBe(true)
  expect((await ask('POST', '/boxes', '{"name":"餐具"}', 'chief')).success).toBe(true)
})

test('a reset restores the samples', async () => {
  const { ask, reset } = start()
  await ask('POST', '/boxes', '{"name":"餐具"}')
  expect((await ask('GET', '/boxes')).data).toHaveLength(3)
  reset()
  expect((await ask('GET', '/boxes')).data).toHaveLength(2)
})

test('an uploaded file gets its own address; a missing or too large file is refused', async () => {
  const { send } = start()
  const upload = (file?: File) => {
    const form = new FormData()
    form.append('type', '1')
    if (file) form.append('file', file)
    return send('POST', '/upload', form)
  }
  const picture = (size: number) => new File([new Uint8Array(size)], '站台.jpg')
  // Same name and content, sent together: the address can't be derived from either alone.
  const [one, other] = await Promise.all([picture(10), picture(10)].map(async file => (await (await upload(file)).json()).data))
  expect(one).toEqual({ name: '站台.jpg', url: expect.stringMatching(/^\/files\/.+\.jpg$/) })
  expect(one.url).not.toBe(other.url)
  expect(await (await upload()).json()).toMatchObject({ success: false })
  // One byte over the limit, since a file of exactly 20 MB still passes.
  const large = await upload(picture(20 * 1024 * 1024 + 1))
  expect([large.status, (await large.json()).returnCode]).toEqual([413, '413'])
})

// Page 2 of size 5 ends at row 10 of 12, so more follow. Page 3 of size 6 starts after row 12: it
// is empty, yet counts as the last.
test.each([
  [{}, [1, 2, 3, 4, 5, 6, 7, 8, 9, 10], false],
  [{ pageNum: '2', pageSize: 5 }, [6, 7, 8, 9, 10], false],
  [{ pageNo: 2, pageSize: 10 }, [11, 12], true],
  [{ pageNum: 3, pageSize: 6 }, [], true]
])('a page of twelve rows: %o', (paging, list, isLastPage) => {
  const rows = Array.from({ length: 12 }, (_, index) => index + 1)
  expect(paged(rows, paging)).toMatchObject({ list, total: 12, isLastPage, hasNextPage: !isLastPage })
})

test('dates are parsed in every format that screens send', () => {
  // Months count from 0, so 4 is May.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2024, 4, 15, 10, 30) })
  expect(readMoment('2024/5/1 8:5')).toEqual(new Date(2024, 4, 1, 8, 5))
  expect(readMoment('今天')).toBeUndefined()
  // An end date without a time includes that whole day; midnight of the next day is outside. A
  // null start sets no lower limit.
  expect(within('2024-05-15 23:59:00', '2024-5-1', '2024-05-15')).toBe(true)
  expect(within('2024-05-16 00:00:00', null, '2024-05-15')).toBe(false)
  vi.useRealTimers()
})
