/*
 * Runs real uploads and picture reductions against a fake `XMLHttpRequest` and a mocked
 * `compress`. A test sets `answer` before it sends, and the fake request hands that back and
 * leaves what it was given in `sent`. The remaining cases call `smaller` directly, where the mock
 * decides how large each copy is.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { UserError } from '@/common/utils/messages'
import { compress } from '@/platform/pictures'
import { sendFile, smaller, type PictureService } from './pictureService'

vi.mock('@/platform/pictures', () => ({ compress: vi.fn() }))

const client = { baseUrl: () => '/base', login: { token: () => 'login-1', forget() {} } }

/** Answers at once, and stores what was sent. */
let answer: { status: number; responseText: string }
let sent: { url: string; header: Record<string, string>; form: FormData }
/**
 * Has just the members that the upload uses. `open` starts a new `sent`, so it always describes
 * the latest request.
 */
class Request {
  upload = {}
  status = 0
  responseText = ''
  onload?: () => void
  onerror?: () => void
  open(_: string, url: string) { sent = { url, header: {}, form: new FormData() } }
  setRequestHeader(name: string, value: string) { sent.header[name] = value }
  send(form: FormData) {
    sent.form = form
    Object.assign(this, answer)
    // The answer comes in a microtask, after `send` has returned, as a real one never comes during
    // the call. Status 0 stands for a broken connection and ends in `onerror`.
    queueMicrotask(() => (answer.status ? this.onload?.() : this.onerror?.()))
  }
}
beforeEach(() => {
  vi.spyOn(console, 'log').mockImplementation(() => {})
  vi.stubGlobal('XMLHttpRequest', Request)
})
afterEach(() => void vi.unstubAllGlobals())

const send = (file: File, service: Partial<PictureService> = {}, kind?: 'file') => sendFile({ client, path: '/upload', ...service }, file, { kind })

it('sends the login and the form fields; photos get a unique name, documents keep theirs', async () => {
  answer = { status: 200, responseText: '{"returnCode":"200","data":{"url":"/files/1"}}' }
  const names = []
  for (const [name, kind] of [['image.JPG'], ['image.JPG'], ['方案.docx', 'file']] as const) {
    expect(await send(new File(['x'], name), { fields: () => ({ workFlowId: '7' }) }, kind)).toEqual({ url: '/files/1' })
    expect(sent).toMatchObject({ url: '/base/upload', header: { Authorization: 'login-1' } })
    expect(sent.form.get('workFlowId')).toBe('7')
    names.push((sent.form.get('file') as File).name)
  }
  expect(names[0]).toMatch(/^\w+\.jpg$/)
  // The two photos have the same name, so three different names prove that the random part of the
  // new name works.
  expect(new Set(names).size).toBe(3)
  expect(names[2]).toBe('方案.docx')
})

// With its own `header`, a 401 is about that header and not about the login. `sendFile` then skips
// its login check and leaves the reply to `read`, whose reason reaches the user.
it('an upload without the login never reports an expired login', async () => {
  answer = { status: 401, responseText: '{"returnMsg":"上传密钥无效"}' }
  const read: PictureService['read'] = async call => { throw new UserError((await call).data.returnMsg) }
  await expect(send(new File(['x'], 'a.jpg'), { header: () => ({ key: 'k' }), read })).rejects.toThrow('上传密钥无效')
})

// The service may report a code as a number or as text, and as the HTTP status or within the
// reply. Size and login are checked before `read`, so a 413 gets its own text even if the body is
// an HTML page.
it.each([
  ['a refusal', 200, '{"returnCode":500,"returnMsg":"存储空间不足"}', '存储空间不足'],
  ['a success without an address', 200, '{"returnCode":200,"data":{}}', '上传失败'],
  ['a reply that isn\'t from the service', 200, '<html>', '上传失败'],
  ['no connection', 0, '', '上传失败'],
  ['a file that is too large', 413, '<html>', '图片太大，上传失败'],
  ['a file that is too large, with status 200', 200, '{"returnCode":"413"}', '图片太大，上传失败'],
  ['an expired login', 200, '{"returnCode":401}', '登录状态已失效,请重新登录!']
])('reports %s', async (_, status, responseText, reason) => {
  answer = { status, responseText }
  await expect(send(new File(['x'], 'a.jpg'))).rejects.toThrow(reason)
})

const pictureOf = (size: number) => new File([new Uint8Array(size)], 'a.jpg')

it.each([
  ['reduces a large photo, in several steps', 5_000_000, undefined, 400_000, 200_000],
  ['leaves a small photo unchanged', 200_000, undefined, 0, 200_000],
  ['compresses a small photo if a quality is set', 200_000, 20, 40_000, 40_000]
])('%s', async (_, size, quality, firstCopy, sent) => {
  // The size falls with the square of the side, as the number of pixels does. The first copy of
  // the large photo has 400,000 bytes, so the side shrinks by the root of one half, and the second
  // copy has 200,000.
  vi.mocked(compress).mockImplementation(async (_, { side }) => pictureOf(Math.round(firstCopy * (side! / 2400) ** 2)))
  expect((await smaller(pictureOf(size), quality)).size).toBeCloseTo(sent, -2)
})

it('leaves a picture unchanged if it can\'t be read', async () => {
  vi.mocked(compress).mockRejectedValue(new Error('unreadable'))
  const picture = pictureOf(5_000_000)
  // The same object, not a copy. The picture has to be over the limit, or `smaller` would return
  // it before it tries to compress.
  expect(await smaller(picture)).toBe(picture)
})
