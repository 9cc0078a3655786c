/*
 * Checks which home tiles a user sees through their post or a permission key.
 */
import { expect, test } from 'vitest'
import { cells, isVisible } from './cells'
import { crew } from './crewUser'

test.each([
  ['a crew post', '餐饮新员工', [], ['二维码签到', '排班', '考勤公示', '奖金公示']],
  ['a leader\'s post, without any keys', '代领班', undefined, ['二维码签到', '班组签到打卡', '签到查询', '排班', '考勤公示', '奖金公示']],
  ['only a key', '列车长', ['assistant:hrsign:qrcode'], ['二维码签到']],
  ['the wildcard key', '列车长', ['*:*:*'], []]
])('tiles that are visible with %s', (_, userPost, permissions, titles) => {
  // `crew` is shared by all cases, so both fields are replaced each time, even with undefined
  // permissions.
  Object.assign(crew, { user: { userPost }, permissions })
  expect(cells.filter(isVisible).map(({ title }) => title)).toEqual(titles)
})
