/*
 * Drives dialogs, loading indicators and toasts through the module's functions and checks either
 * the rendered page or the shared `feedback` state. That state lives at module level and nothing
 * here resets it, so a dialog left open by one test is still queued in the next.
 */
import { flushPromises } from '@vue/test-utils'
import { expect, it, vi } from 'vitest'
import { openPage } from '../../tests/openPage'
import { dialog, feedback, showLoading, toast } from './feedback'
import { back, push } from './pages'

it('hides and closes dialogs and loading indicators together with their page', async () => {
  const page = await openPage({ render: () => null })
  const shown = async () => {
    await flushPromises()
    return [page.querySelector('.dialog__text')?.textContent, page.querySelector('.loading')?.textContent]
  }
  push('/trial')
  const answered = vi.fn()
  void dialog({ content: '是否强制绑定' }).then(answered)
  const hide = showLoading('正在请求...')
  expect(await shown()).toEqual(['是否强制绑定', '正在请求...'])

  push('/trial')
  expect(await shown()).toEqual([undefined, undefined])
  showLoading('正在查询...')
  // `hide` is bound to the first page, so the newer indicator on the second page stays.
  hide()
  expect(await shown()).toEqual([undefined, '正在查询...'])
  back()
  expect(await shown()).toEqual(['是否强制绑定', undefined])

  // Queued behind the page's own dialog, since the first match in the queue is in front. It
  // appears once that one is dismissed.
  void dialog({ content: '请重新登录', general: true })
  back()
  expect(await shown()).toEqual(['请重新登录', undefined])
  expect(answered).toHaveBeenCalledWith('dismiss')
})

it('removes an old toast when a success dialog opens', () => {
  toast('仓库已锁定')
  void dialog({ content: '是否重试？' })
  expect(feedback.toast?.text).toBe('仓库已锁定')
  // Only the success icon clears the toast; the plain dialog above left it alone.
  void dialog({ content: '入库成功', icon: 'success' })
  expect(feedback.toast).toBeNull()
})

it('keeps a toast that came while another app was in front until the user has returned', async () => {
  await openPage({ render: () => null })
  vi.useFakeTimers()
  const visibility = vi.spyOn(document, 'visibilityState', 'get')
  const turn = (state: DocumentVisibilityState) => {
    visibility.mockReturnValue(state)
    document.dispatchEvent(new Event('visibilitychange'))
  }
  turn('hidden')
  toast('旅客未到')
  // No timer runs while hidden, so this minute uses up none of the toast's 2000 ms.
  vi.advanceTimersByTime(60_000)
  turn('visible')
  vi.advanceTimersByTime(1999)
  expect(feedback.toast?.text).toBe('旅客未到')
  vi.advanceTimersByTime(1)
  expect(feedback.toast).toBeNull()
  visibility.mockRestore()
  vi.useRealTimers()
})
