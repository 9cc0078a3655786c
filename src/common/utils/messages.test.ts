/*
 * Checks how long a toast stays and what `confirm` returns, by reading the shared `feedback` state
 * in place of a screen. The fake clock makes the limits exact to the millisecond.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { closeTopDialog, feedback } from '@/platform/feedback'
import { confirm, timedToast } from './messages'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

it('shows a text long enough to read it', () => {
  // Ten characters at 200 ms each give 2000 ms.
  timedToast('十个字的提示要看两秒')
  vi.advanceTimersByTime(1999)
  expect(feedback.toast?.text).toBe('十个字的提示要看两秒')
  vi.advanceTimersByTime(1)
  expect(feedback.toast).toBeNull()

  timedToast('短', 3000)
  vi.advanceTimersByTime(2999)
  expect(feedback.toast).not.toBeNull()
})

it('returns true only for the confirming button', async () => {
  const answers = [confirm(), confirm('是否确认提交？'), confirm()]
  expect(feedback.dialogs.map(question => question.content)).toEqual(['确认是否继续操作？', '是否确认提交？', '确认是否继续操作？'])
  feedback.dialogs[0]!.answer('confirm')
  // An answered dialog leaves the list, so index 0 is now the second question. The third one is
  // closed without a button, which counts as false.
  feedback.dialogs[0]!.answer('cancel')
  closeTopDialog()
  expect(await Promise.all(answers)).toEqual([true, false, false])
})
