// @vitest-environment node
import { expect, test } from 'vitest'
import { freshDepot } from './testing'
import { tokens } from './users'

test('the user record tells name, place and rights', async () => {
  const { leader } = freshDepot()
  expect(await leader.get('/getInfo?appPath=quorlet-server')).toMatchObject({
    code: 200,
    depotName: '临江动车所',
    deptName: '保洁一班',
    permissions: expect.arrayContaining(['appTeam:plan:list']),
    user: { nickName: '李秀英', phonenumber: expect.stringMatching(/^\d{11}$/) }
  })
})

test('an unknown token is an expired login, whatever is asked', async () => {
  const { as } = freshDepot()
  expect(await as('nobody').get('/getInfo')).toMatchObject({ code: 401 })
  expect(await as('nobody').post('/system/plan/findList')).toMatchObject({ code: 401, success: false })
})

test('a missing right is named', async () => {
  const { newcomer, leader } = freshDepot()
  expect(await newcomer.refused('/system/plan/findList')).toContain('appTeam:plan:list')
  expect(await leader.refused('/system/feedback/recheck', { id: 1 })).toContain('cleaning:feedback:recheck')
})

test('a picture is kept and gets an address; no picture is a refusal', async () => {
  const { upload } = freshDepot()
  const file = new File(['picture'], 'seat.jpg', { type: 'image/jpeg' })
  expect(await upload(tokens.teamLeader, { file })).toMatchObject({ code: 200, data: { url: '/files/seat.jpg' } })
  expect(await upload(tokens.teamLeader, {})).toMatchObject({ code: 500, msg: '请选择要上传的图片' })
})
