/*
 * Checks which message is found first for three typed passwords, so it pins the order of the
 * checks as well as their conditions.
 */
import { expect, test } from 'vitest'
import { firstFailure } from '@/composables/checks'
import { checks } from './password'

test.each([
  [['', '', ''], '请输入完整内容'],
  [['old1', 'new，1', 'new，1'], '密码不能为中文'],
  [['', '密码', ''], '密码不能为中文'],
  [['old1', 'new1', 'new2'], '两次输入的新密码不一致'],
  [['old1', 'new&1#=', 'new&1#='], undefined]
])('%j', ([old, fresh, again], failure) => {
  const typed = { old: old!, fresh: fresh!, again: again! }
  // Asked twice, because a pattern with the global flag would keep its position between calls and
  // could answer differently the second time.
  expect([firstFailure(checks(typed)), firstFailure(checks(typed))]).toEqual([failure, failure])
})
