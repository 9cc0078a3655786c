// @vitest-environment node
import { expect, test } from 'vitest'
import { freshDepot } from './testing'

test('the user record has name, department and permissions', async () => {
  const { leader } = freshDepot()
  // toMatchObject lets the reply carry further fields, and arrayContaining asks for one permission
  // among possibly more.
  expect(await (await leader.send('GET', '/getInfo?appPath=quorlet-server')).json()).toMatchObject({
    code: 200,
    depotName: '临江动车所',
    deptName: '保洁一班',
    permissions: expect.arrayContaining(['appTeam:plan:list']),
    user: { nickName: '李秀英', phonenumber: expect.stringMatching(/^\d{11}$/) }
  })
})

// Both users are signed in, so the refusal concerns a missing permission and not an expired login.
test('a user without the permission is refused with a message', async () => {
  const { newcomer, leader } = freshDepot()
  const noRight = '暂无权限，请联系管理员'
  expect(await newcomer.refused('/system/plan/findList')).toBe(noRight)
  expect(await leader.refused('/system/feedback/recheck', { id: 1 })).toBe(noRight)
})
