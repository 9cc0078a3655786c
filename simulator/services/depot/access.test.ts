// @vitest-environment node
import { expect, test } from 'vitest'
import { freshDepot } from './testing'

test('the user record tells name, place and rights', async () => {
  const { leader } = freshDepot()
  expect(await (await leader.send('GET', '/getInfo?appPath=quorlet-server')).json()).toMatchObject({
    code: 200,
    depotName: '临江动车所',
    deptName: '保洁一班',
    permissions: expect.arrayContaining(['appTeam:plan:list']),
    user: { nickName: '李秀英', phonenumber: expect.stringMatching(/^\d{11}$/) }
  })
})

test('a missing right is named', async () => {
  const { newcomer, leader } = freshDepot()
  expect(await newcomer.refused('/system/plan/findList')).toContain('appTeam:plan:list')
  expect(await leader.refused('/system/feedback/recheck', { id: 1 })).toContain('cleaning:feedback:recheck')
})
