import { expect, test } from 'vitest'
import { cells, isOpen } from './cells'
import { crew } from './crewUser'

test.each([
  ['a post of the crews', '餐饮新员工', [], ['二维码签到', '排班', '考勤公示', '奖金公示']],
  ['a leading post, without any keys', '代领班', undefined, ['二维码签到', '班组签到打卡', '签到查询', '排班', '考勤公示', '奖金公示']],
  ['a key alone', '列车长', ['assistant:hrsign:qrcode'], ['二维码签到']],
  ['the key to everything', '列车长', ['*:*:*'], []]
])('%s opens its cells', (_, userPost, permissions, titles) => {
  Object.assign(crew, { user: { userPost }, permissions })
  expect(cells.filter(isOpen).map(({ title }) => title)).toEqual(titles)
})
