/*
 * Runs the pictures of a form against a fake XMLHttpRequest that stays open until the test answers
 * or aborts it. Answers pass through the service's `read`, which turns them into an address or a
 * failure. At most two transfers run at once, so a further request appears only when one of them
 * has ended.
 */
import { flushPromises } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { usePictures, type PictureService } from './pictures'

/** Uploads that end when the test says so. */
class Request {
  static all: Request[] = []
  upload: { onprogress?: (event: object) => void } = {}
  status = 0
  responseText = ''
  aborted = false
  onload?: () => void
  onabort?: () => void
  /**
   * Requests are listed in the order in which they start, so an index here can differ from the
   * picture's place in the list.
   */
  constructor() { Request.all.push(this) }
  open() {}
  setRequestHeader() {}
  send() {}
  abort() {
    this.aborted = true
    this.onabort?.()
  }

  /**
   * Flushing lets the picture take its result and the next waiting one start before the test goes
   * on.
   */
  answer(status: number, text: string) {
    Object.assign(this, { status, responseText: text })
    this.onload?.()
    return flushPromises()
  }
}

const service: PictureService = {
  to: () => ({ url: '/upload' }),
  read: ({ statusCode, data }) => (statusCode === 200 ? { url: data } : { failure: '重新上传！' })
}

const photo = (name: string) => new File(['x'], name)

beforeEach(() => {
  vi.stubGlobal('XMLHttpRequest', Request)
  Request.all = []
})

async function three() {
  // The scope gives `usePictures` something to tie its clean-up to, as a component would. With
  // `max: 3` the fourth file is cut off.
  const pictures = effectScope().run(() => usePictures({ service, max: 3 }))!
  pictures.add([photo('a'), photo('b'), photo('c'), photo('too many')])
  await flushPromises()
  return pictures
}
afterEach(() => void vi.unstubAllGlobals())

test('deleting one picture stops its own transfer alone, and the others keep their places', async () => {
  const pictures = await three()
  pictures.remove(pictures.list[0]!)
  await flushPromises()
  expect(Request.all.map(({ aborted }) => aborted)).toEqual([true, false, false])
  // The third picture got its turn when the first was aborted. It is answered before the second,
  // yet the addresses follow the list, not the order of arrival.
  await Request.all[2]!.answer(200, '/c')
  expect(pictures.unfinished.value).toBe(true)
  await Request.all[1]!.answer(200, '/b')
  expect(pictures.urls.value).toEqual(['/b', '/c'])
  expect(pictures.unfinished.value).toBe(false)
})

test('a refused picture stays with its reason, is not sent with the form, and can be tried again', async () => {
  const pictures = await three()
  await Request.all[0]!.answer(413, '')
  expect(pictures.list[0]).toMatchObject({ state: 'failed', note: '重新上传！' })
  await Promise.all([Request.all[1]!.answer(200, '/b'), Request.all[2]!.answer(200, '/c')])
  expect(pictures.urls.value).toEqual(['/b', '/c'])
  expect(pictures.unfinished.value).toBe(true)
  // Trying again sends the same record, so '/a' comes first although it is stored last. Its new
  // transfer is the fourth request, index 3.
  pictures.again(pictures.list[0]!)
  await flushPromises()
  await Request.all[3]!.answer(200, '/a')
  expect(pictures.urls.value).toEqual(['/a', '/b', '/c'])
})

test('many pictures go two at a time, and none sets out after it was deleted or its page has closed', async () => {
  const page = effectScope()
  const pictures = page.run(() => usePictures({ service, max: 6 }))!
  pictures.add(['a', 'b', 'c', 'd', 'e', 'f'].map(photo))
  await flushPromises()
  expect(Request.all).toHaveLength(2)
  pictures.remove(pictures.list[2]!)
  await Request.all[0]!.answer(200, '/a')
  // The deleted 'c' gives up its turn without a request, so index 2 belongs to 'd'. Once that is
  // stored, 'e' starts as index 3.
  await Request.all[2]!.answer(200, '/d')
  expect(pictures.urls.value).toEqual(['/a', '/d'])
  page.stop()
  await flushPromises()
  // Closing the page aborts 'b' and 'e', which were under way. There is no fifth entry, because
  // 'f' was still waiting and never starts.
  expect(Request.all.map(({ aborted }) => aborted)).toEqual([false, true, false, true])
})
