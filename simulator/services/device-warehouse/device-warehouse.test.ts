/*
 * Tests the device warehouse service through its endpoints: receiving and entering devices,
 * counting them, reporting repairs and signing in. Each test calls `tryOut` for itself and relies
 * on unchanged samples: N7001 is added in the first test and has to be unknown in the second. Most
 * checks compare a reading from before an action with one from after it.
 */
import { createCipheriv } from 'node:crypto'
import { expect, test } from 'vitest'
import { tryOut } from '../../framework/testing'
import { dayText } from '../../framework'
import { settings } from '../../settings'
import { known } from './devices'
import { captchaAt } from './warehouses'
import service from '.'

const OWN = 'YZDCK'
const today = dayText()

test('receiving a device changes its warehouse and state, and the counters follow', async () => {
  const warehouse = tryOut(service)('warehouse-east')
  // A function, so that each call reads the counters again while `before` keeps the first reading.
  const counters = () => warehouse.get(`/inspEquipInfo/countEquipState?storageCode=${OWN}`)
  const before = await counters()
  await warehouse.get(`/inspEquipInfo/update/cdh?equipPqCode=${known.foreign}&cdh=${OWN}&equipState=4`)
  expect(await warehouse.get(`/inspEquipInfo/get/pqCode?equipPqCode=${known.foreign}`)).toMatchObject({ storageName: '云州东设备仓库', equipState: 4 })
  // Compares the whole object, so receiving a device in state 4 may raise `invalid` by one but
  // must leave the other counters alone.
  expect(await counters()).toEqual({ ...before, invalid: before.invalid + 1 })

  expect(await warehouse.get('/inspEquipInfo/get/pqCode?equipPqCode=N7001')).toBeNull()
  const entry = `/inspEquipInfo/addEq?equipPqCode=N7001&storageCode=${OWN}&equipState=3`
  // The refused entry must not store anything, or the same number couldn't be entered with a valid
  // type right after it.
  expect(await warehouse.refused(`${entry}&itemId=0`)).toContain('设备类型')
  await warehouse.post(`${entry}&itemId=11`)
  expect(await counters()).toMatchObject({ fault: before.fault + 1 })
  expect(await warehouse.refused(`${entry}&itemId=11`)).toContain('请勿重复录入')
})

test('a count accepts the warehouse\'s own devices, once their maker\'s number is known', async () => {
  const warehouse = tryOut(service)('warehouse-east')
  const count = { jlDate: today, cdh: OWN }
  // Three refusals with different reasons: the device is unknown, it isn't part of this
  // warehouse's count, or its maker's number is missing.
  expect(await warehouse.refused('/check/checked', { ...count, equipPqCode: 'N7001' })).toBe('该设备未录入')
  expect(await warehouse.refused('/check/checked', { ...count, equipPqCode: known.foreign })).toBe('当前巡检任务无该设备')
  expect(await warehouse.refused('/check/checked', { ...count, equipPqCode: known.numberless })).toContain('设备厂家出厂编号')
  const { equipId } = await warehouse.get(`/inspEquipInfo/get/pqCode?equipPqCode=${known.numberless}`)
  await warehouse.get(`/inspEquipInfo/updateEquipProdInfo?equipId=${equipId}&productionDate=2020-01-01&manufacturerEquipId=SN1`)
  await warehouse.post('/check/checked', { ...count, equipPqCode: known.numberless })
  const { equipList } = await warehouse.get(`/check/list?jlDate=${today}&cdh=${OWN}`)
  // Exactly one finished row also shows that the refused attempts marked nothing.
  expect(equipList.filter((row: { checkFinished: number }) => row.checkFinished)).toHaveLength(1)
})

test('a repair that is sent twice is stored once, for the warehouse that did it', async () => {
  const warehouse = tryOut(service)('warehouse-east')
  const repairs = async () => (await warehouse.get(`/report/innerWorkOrderList?storageCode=${OWN}&date=${today}~${today}`)).rows
  const before = await repairs()
  const { equipId } = await warehouse.get(`/inspEquipInfo/get/pqCode?equipPqCode=${known.foreign}`)
  const repair = { uniqueKey: 'K1', equipId, storageName: '云州东设备仓库', reasonType: '0', jsonString: '{"memo":""}', items: [] }
  // Both requests carry the same `uniqueKey`, by which the second is recognized as a repeat.
  for (const _ of [1, 2]) await warehouse.post('/api/manage/innerFixV1', repair)
  expect(await repairs()).toHaveLength(before.length + 1)
})

test('a warehouse signs in with its encrypted password and the result of the captcha', async () => {
  const stranger = tryOut(service)('')
  // The captcha depends on the `time` in the request, so `captchaAt(11)` below knows the answer to
  // this one.
  const { uuid } = await (await stranger.send('GET', '/captcha/captchaImage?time=11')).json()
  // AES-192 needs a key of 24 bytes. ECB mode has no initialization vector, hence the null.
  const cipher = createCipheriv('aes-192-ecb', settings.APP_WAREHOUSE_LOGIN_KEY, null)
  // The padded last block comes from `final`, so both parts are needed for a complete password.
  const password = cipher.update('Wanghai-2024!', 'utf8', 'base64') + cipher.final('base64')
  const login = { username: 'WHXCK', password, uuid, validateCode: captchaAt(11).answer }
  expect(await stranger.refused('/login', { ...login, validateCode: '0' })).toContain('验证码')
  // The captcha is right this time, but the password belongs to the other warehouse.
  expect(await stranger.refused('/login', { ...login, username: OWN })).toBe('仓库密码错误')
  expect(await stranger.post('/login', login)).toEqual({ token: 'warehouse-alone' })
})
