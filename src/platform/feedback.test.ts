import { flushPromises } from '@vue/test-utils'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { openPage } from '../../tests/openPage'
import { dialog, feedback, toast } from './feedback'

beforeEach(() => void vi.useFakeTimers({ toFake: ['performance'] }))
afterEach(() => void vi.useRealTimers())

it('takes the second half of a double tap for no answer', async () => {
  const page = await openPage({ render: () => null })
  const answered = vi.fn()
  const tap = (target: Element, x: number) => target.dispatchEvent(new MouseEvent('click', { bubbles: true, clientX: x, clientY: 300 }))
  const confirm = () => page.querySelector('.dialog__confirm')!

  tap(page, 100)
  void dialog({ content: '确定关闭订单吗？' }).then(answered)
  await flushPromises()
  vi.advanceTimersByTime(200)
  tap(confirm(), 104)
  await flushPromises()
  expect(answered).not.toHaveBeenCalled()

  vi.advanceTimersByTime(200)
  tap(confirm(), 180)
  await flushPromises()
  expect(answered).toHaveBeenCalledWith('confirm')
})

it('shows no failure beside a success', () => {
  toast('仓库已锁定')
  void dialog({ content: '是否重试？' })
  expect(feedback.toast?.text).toBe('仓库已锁定')
  void dialog({ content: '入库成功', icon: 'success' })
  expect(feedback.toast).toBeNull()
})
