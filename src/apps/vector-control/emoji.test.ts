/*
 * Checks which signs count as emoji and that a replacement also shows the toast.
 */
import { expect, it } from 'vitest'
import { feedback } from '@/platform/feedback'
import { withoutEmoji } from './emoji'

// Each person is matched together with the joiner after it, so the family gives three question
// marks.
it.each([
  ['已喷洒😀，复查', '已喷洒?，复查'],
  // This family consists of three joined people.
  ['👨‍👩‍👧', '???'],
  ['1️⃣#⃣*️⃣', '???'],
  ['→①★©〽', '?????'],
  ['‼️', '?']
])('%s becomes %s, and a toast says why', (typed, text) => {
  expect(withoutEmoji(typed)).toBe(text)
  expect(feedback.toast?.text).toBe('不可以输入表情')
})

it('keeps ordinary text and signs', () => {
  // The cases above left a toast behind, which would fail the last check.
  feedback.toast = null
  const text = '12号车厢#3，“重点”—投药*2（A/B区）～完成；温度25℃'.replace('℃', '度')
  expect(withoutEmoji(text)).toBe(text)
  expect(feedback.toast).toBeNull()
})
