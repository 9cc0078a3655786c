/*
 * Follows a personal sign-in code from its creation to the scan that turns it into a team member,
 * then checks the members' posts. The clock stands still at noon on 20 December 2026, so a code's
 * age depends only on its `date`.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { firstFailure } from '@/composables/checks'
import { memberOf, postChecks, signInCode } from './signIn'

const today = new Date(2026, 11, 20, 12).getTime()
const lin = { userName: '林安', userId: 5, userPost: '领班', employeeId: 'E5' }
/**
 * Ids start at 100, so these members never clash with the id 5 of `lin`.
 */
const crewOf = (count: number) => Array.from({ length: count }, (_, index) => ({ ...lin, userId: 100 + index }))
/**
 * Later fields win, and JSON leaves out a field set to undefined, which is how a code without a
 * user is made.
 */
const code = (fields: object = {}) => JSON.stringify({ date: today, ...lin, ...fields })

beforeEach(() => void vi.useFakeTimers({ toFake: ['Date'], now: today }))

test('a personal code contains the user and the time', () => {
  expect(signInCode({ ...lin, userPost: undefined })).toBe(`{"date":${today},"userName":"林安","userId":5,"employeeId":"E5"}`)
  expect(memberOf(signInCode(lin), crewOf(15))).toEqual(lin)
})

// The duplicate case also has an old code and a full list of 16, so it pins that "already added"
// is reported before the other two. Ids are compared with their type: "5" is not 5.
test.each([
  ['a text that is not JSON', 'https://codes.example/s?qrCode=1', crewOf(16), '扫描的二维码不正确'],
  ['null', 'null', [], '扫描的二维码不正确'],
  ['a code without a user', code({ userId: undefined }), [], '扫描的二维码不正确'],
  ['a member who is already in the list, even with an old code', code({ date: 1 }), [...crewOf(15), lin], '林安已添加'],
  ['an id of another type than a member\'s', code({ userId: '5' }), [lin], undefined],
  ['a seventeenth member', code(), crewOf(16), '最多添加16个员工'],
  ['a code made one second before midnight', code({ date: new Date(2026, 11, 19, 23, 59, 59).getTime() }), [], '二维码已过期，请刷新二维码']
])('scanning %s', (_, text, members, reason) => {
  if (reason) expect(() => memberOf(text, members)).toThrow(reason)
  else expect(memberOf(text, members)).toMatchObject({ userName: '林安' })
})

test('the message names the first member without a valid post', () => {
  // Names carry the index, so the message shows which member failed: a later missing post doesn't
  // override an earlier member's failure.
  const failure = (...posts: string[]) => firstFailure(postChecks(posts.map((userPost, index) => ({ ...lin, userName: `${index}号`, userPost }))))
  expect([failure('领班'), failure('领班', '', '服务员'), failure('服务员', '')]).toEqual([undefined, '1号没有选择岗位', '0号需选择 非服务员岗位'])
})
