/*
 * Tests `usePictures` with a fake `XMLHttpRequest`: each upload appears in `Request.all` in the
 * order of its creation and stays open until the test answers it or it is aborted. Uploads start
 * after asynchronous preparation, so tests flush promises between adding files and looking at the
 * requests. Closing a page is played by stopping an effect scope. Tests that set `record` check
 * uploads that outlive their page, and each of them uses a record of its own so that none sees the
 * pictures of another.
 */
import { flushPromises } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { RequestFailure } from '@/api/client'
import { UserError } from '@/common/utils/messages'
import { feedback } from '@/platform/feedback'
import { compress } from '@/platform/pictures'
import { UnsuitableFile, usePictures, type PicturesOptions, type PictureService } from './usePictures'

// Vitest hoists this call above the imports, so `usePictures` gets the mock too. It returns
// undefined until `beforeEach` gives it an implementation, which is set anew each time because one
// test makes it reject.
vi.mock('@/platform/pictures', () => ({ compress: vi.fn() }))

/** Uploads that finish when the test calls `answer`. */
class Request {
  static all: Request[] = []
  upload: { onprogress?: (event: object) => void } = {}
  status = 0
  responseText = ''
  aborted = false
  onload?: () => void
  onabort?: () => void
  constructor() { Request.all.push(this) }
  open() {}
  setRequestHeader() {}
  send() {}
  /**
   * Calls `onabort` at once, so that code waiting for the request learns that it has ended.
   */
  abort() {
    this.aborted = true
    this.onabort?.()
  }

  /**
   * The HTTP status is 200 even for a refusal: `returnCode` carries it, and `returnMsg` the
   * reason. Returns the flush, so that awaiting `answer` also covers the promise steps that
   * follow.
   */
  answer(data?: object, returnCode = 200) {
    Object.assign(this, { status: 200, responseText: JSON.stringify({ returnCode, returnMsg: '磁盘已满', data }) })
    this.onload?.()
    return flushPromises()
  }
}

const service: PictureService<{ url: string; id?: number }> = {
  client: { baseUrl: () => '', login: { token: () => 'login-1', forget() {} } },
  path: '/upload',
  prepare: async file => file
}

const photo = (name: string) => new File(['x'], name)
/**
 * Stays open for the whole file. A test that closes its page makes a scope of its own.
 */
const scope = effectScope()
const field = (options: PicturesOptions<{ url: string; id?: number }> = {}) => scope.run(() => usePictures({ service, ...options }))!

async function fieldWith(names: string, options?: Parameters<typeof field>[0]) {
  const pictures = field(options)
  await pictures.add([...names].map(photo))
  await flushPromises()
  return pictures
}

beforeEach(() => {
  vi.spyOn(console, 'log').mockImplementation(() => {})
  vi.mocked(compress).mockImplementation(async file => file)
  vi.stubGlobal('XMLHttpRequest', Request)
  Request.all = []
  feedback.toast = null
})
afterEach(() => void vi.unstubAllGlobals())

test('removing a picture aborts only its own upload, and the others keep their order', async () => {
  const pictures = await fieldWith('abcd', { max: 3 })
  // The fourth file exceeds `max` and isn't added. Two uploads run at first; removing "a" frees
  // its place for "c", which becomes the third request.
  expect(Request.all).toHaveLength(2)
  await pictures.remove(pictures.list[0]!)
  await flushPromises()
  expect(Request.all.map(({ aborted }) => aborted)).toEqual([true, false, false])
  await Request.all[2]!.answer({ url: '/c' })
  expect(pictures.unfinished).toBe(true)
  await Request.all[1]!.answer({ url: '/b' })
  expect(pictures.urls).toEqual(['/b', '/c'])
  expect(pictures.unfinished).toBe(false)
})

test('a refused picture shows the reason, blocks the form, and can be retried', async () => {
  const pictures = await fieldWith('ab')
  const check = () => pictures.check({ missing: '请上传图片！', unfinished: '请等待图片上传成功！', row: '现场照片' })
  expect(check()).toEqual([false, '请等待图片上传成功！', '现场照片'])
  await Request.all[0]!.answer(undefined, 500)
  expect(pictures.list[0]).toMatchObject({ state: 'failed', note: '上传失败: 磁盘已满' })
  expect(feedback.toast).toMatchObject({ text: '磁盘已满' })
  await Request.all[1]!.answer({ url: '/b' })
  // "b" has arrived, but the failed "a" still counts as unfinished.
  expect(check()).toEqual([false, '请等待图片上传成功！', '现场照片'])
  pictures.retry(pictures.list[0]!)
  await flushPromises()
  await Request.all[2]!.answer({ url: '/a' })
  expect(pictures.urls).toEqual(['/a', '/b'])
  expect(check()[0]).toBe(true)
  pictures.clear()
  expect(check()).toEqual([false, '请上传图片！', '现场照片'])
})

test('pictures are uploaded two at a time, and none starts after it was removed or the page has closed', async () => {
  const page = effectScope()
  const pictures = page.run(() => usePictures({ service }))!
  await pictures.add([...'abcdef'].map(photo))
  await flushPromises()
  expect(Request.all).toHaveLength(2)
  await pictures.remove(pictures.list[2]!)
  await Request.all[0]!.answer({ url: '/a' })
  // Request 2 is "d", because "c" was removed while it waited. This answer lets "e" start as
  // request 3; closing the page then aborts "b" and "e", and "f" gets no request.
  await Request.all[2]!.answer({ url: '/d' })
  expect(pictures.urls).toEqual(['/a', '/d'])
  page.stop()
  await flushPromises()
  expect(Request.all.map(({ aborted }) => aborted)).toEqual([false, true, false, true])
})

test('a stored picture disappears once the service has deleted it, and stays if the service refuses', async () => {
  const remove = vi.fn().mockRejectedValueOnce(new UserError('图片已审核')).mockResolvedValueOnce(undefined)
  const pictures = field({ service: { ...service, remove } })
  pictures.setStored([{ url: '/a', id: 1 }, { url: '/b', id: 2 }])
  // Not awaited yet, to see that the address is left out while the deletion runs. The refusal then
  // puts it back in its old place.
  const removing = pictures.remove(pictures.list[0]!)
  expect(pictures.urls).toEqual(['/b'])
  await removing
  expect(pictures.urls).toEqual(['/a', '/b'])
  expect(feedback.toast).toMatchObject({ text: '图片已审核' })
  await pictures.remove(pictures.list[0]!)
  expect(remove).toHaveBeenLastCalledWith({ url: '/a', id: 1 })
  expect(pictures.urls).toEqual(['/b'])
})

test('after a deletion without an answer, the next one asks first', async () => {
  const remove = vi.fn().mockRejectedValue(new RequestFailure({ errMsg: 'request:fail timeout' }))
  const pictures = field({ service: { ...service, remove } })
  pictures.setStored(['/a'])
  await pictures.remove(pictures.list[0]!)
  expect(feedback.toast?.text).toContain('操作可能已经生效，请先核对')
  // Not awaited yet, because it waits for the dialog that the next line cancels.
  const removing = pictures.remove(pictures.list[0]!)
  feedback.dialogs[0]!.answer('cancel')
  await removing
  expect(remove).toHaveBeenCalledOnce()
  expect(pictures.urls).toEqual(['/a'])
})

test('a picture removed while the service is storing it is deleted there too', async () => {
  // Replaced by the resolver once `read` is called, so the test decides when the service has
  // stored the picture.
  let register = (_: { url: string }) => {}
  const remove = vi.fn(async () => {})
  const read = () => new Promise<{ url: string }>(resolve => (register = resolve))
  const pictures = await fieldWith('a', { service: { ...service, read, remove } })
  await Request.all[0]!.answer({})
  await pictures.remove(pictures.list[0]!)
  // There is no address to delete yet, so the removal has to be remembered until `register`
  // delivers one.
  expect(remove).not.toHaveBeenCalled()
  register({ url: '/a' })
  await flushPromises()
  expect(remove).toHaveBeenCalledWith({ url: '/a' })
  expect(pictures.list).toEqual([])
})

test('reloading a record replaces the stored pictures and keeps running uploads', async () => {
  const pictures = await fieldWith('ab')
  await Request.all[0]!.answer({ url: '/a' })
  const [tile] = pictures.list
  pictures.setStored([{ url: '/a', id: 7 }, { url: '/old', id: 8 }])
  expect(pictures.stored).toEqual([{ url: '/a', id: 7 }, { url: '/old', id: 8 }])
  // The picture is matched by its address and keeps the `src` it had before the reload.
  expect(pictures.list[0]!.src).toBe(tile!.src)
  await Request.all[1]!.answer({ url: '/b' })
  expect(pictures.urls).toEqual(['/a', '/old', '/b'])
})

test('uploads to a record continue without the page, and aren\'t removed by an older answer', async () => {
  const onPage = () => {
    // Each call is a new visit to the same record. The uploads are shared through `record`, not
    // through the scope.
    const page = effectScope()
    return { page, pictures: page.run(() => usePictures({ service: { ...service, record: 'order 7' } }))! }
  }
  const first = onPage()
  await first.pictures.add([...'abc'].map(photo))
  await flushPromises()
  first.page.stop()
  await Request.all[0]!.answer({ url: '/a' })
  const { pictures } = onPage()
  pictures.setStored(['/old'])
  // "/a" is missing from this answer but stays, since the answer may be older than the upload. The
  // later answer has "/b" but not "/a", so "/a" goes, while the failed "c" remains.
  expect(pictures.list.map(({ state }) => state)).toEqual(['stored', 'stored', 'sending', 'sending'])
  await Request.all[1]!.answer({ url: '/b' })
  await Request.all[2]!.answer(undefined, 500)
  pictures.setStored(['/old', '/b'])
  expect(pictures.urls).toEqual(['/old', '/b'])
  expect(pictures.list[2]).toMatchObject({ name: 'c', state: 'failed' })
})

test('once all uploads are finished, a page shows the pictures that the record has, and uploads with its own service', async () => {
  const onPage = (ticket: string) => effectScope().run(() =>
    usePictures({ service: { ...service, record: 'order 10', join: async ({ url }) => ({ url: `${url}?${ticket}` }) } }))!
  const first = onPage('')
  await first.add([photo('a')])
  await flushPromises()
  await Request.all[0]!.answer({ url: '/a' })
  const second = onPage('T1')
  // No upload is running, so the empty answer counts and "/a" disappears. The next upload goes
  // through the `join` of this page, which turns "/b" into "/b?T1".
  second.setStored([])
  await second.add([photo('b')])
  await flushPromises()
  await Request.all[1]!.answer({ url: '/b' })
  expect(second.urls).toEqual(['/b?T1'])
})

test('a picture deleted from its record isn\'t brought back by an older answer, but can be added again', async () => {
  const pictures = field({ service: { ...service, record: 'order 9', remove: async () => {} } })
  pictures.setStored(['/a', '/b'])
  await pictures.remove(pictures.list[0]!)
  // Such an answer may have been requested before the deletion, so "/a" stays hidden until an
  // upload yields the same address again.
  pictures.setStored(['/a', '/b'])
  expect(pictures.urls).toEqual(['/b'])
  await pictures.add([photo('a')])
  await flushPromises()
  await Request.all[0]!.answer({ url: '/a' })
  pictures.setStored(['/a', '/b'])
  expect(pictures.urls).toEqual(['/a', '/b'])
})

test('a photo whose registration got no answer is named in the message, because the user may be elsewhere by now', async () => {
  const join = vi.fn().mockRejectedValue(new RequestFailure({ errMsg: 'request:fail timeout' }))
  const pictures = await fieldWith('a', { service: { ...service, record: 'order 8', join } })
  await Request.all[0]!.answer({ url: '/a' })
  expect(feedback.toast?.text).toBe('图片上传没有收到答复\n操作可能已经生效，请先核对')
  expect(pictures.list[0]).toMatchObject({ state: 'failed', note: '重新上传！' })
})

test('a file that isn\'t a picture is refused, but a photo that only the service can read is accepted', async () => {
  // Rejects for both files, and their contents are equal, so the name decides which one is
  // accepted.
  vi.mocked(compress).mockRejectedValue(new Error('unreadable'))
  const pictures = field()
  await pictures.add([photo('notes.jpg'), photo('IMG_0001.HEIC')])
  expect(pictures.list.map(({ name }) => name)).toEqual(['IMG_0001.HEIC'])
  expect(feedback.toast).toMatchObject({ text: '所选文件不是图片，未添加' })
})

test('refused files aren\'t added', async () => {
  // A reason from `refuse` rejects the whole selection: with 2 files for a room of 1, not even the
  // first is added.
  const pictures = await fieldWith('ab', { max: 1, refuse: (files, _, room) => (files.length > room ? '上传图片不能超过1张' : undefined) })
  expect(pictures.list).toEqual([])
  expect(feedback.toast).toMatchObject({ text: '上传图片不能超过1张' })
})

test('an unsuitable picture can\'t be retried', async () => {
  const prepare = vi.fn(async () => { throw new UnsuitableFile('图片限制大小5M') })
  const pictures = await fieldWith('a', { service: { ...service, prepare } })
  expect(pictures.list[0]).toMatchObject({ state: 'failed', note: '图片限制大小5M' })
  // Has no effect, because the same file would be unsuitable again.
  pictures.retry(pictures.list[0]!)
  expect(prepare).toHaveBeenCalledTimes(1)
})
