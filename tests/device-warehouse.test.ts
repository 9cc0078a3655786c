/*
 * Runs the device-warehouse app from its start and update check through signing in, receiving,
 * counting, orders and repairs, against a simulated service. The tests scan codes and press the
 * back key through `phone`, replace single answers through `backEnd`, and compare the resulting
 * requests and messages with what the user sees. Known devices come from the simulator's own data,
 * so the expected owner of a code follows from the same source as the answers. Many cases are
 * about uncertain results: a lost answer, a doubled tap or a late reply must neither repeat an
 * action nor hide what happened.
 */
import type { Locator } from '@playwright/test'
import { known } from '../simulator/services/device-warehouse/devices'
import { captchaAt } from '../simulator/services/device-warehouse/warehouses'
import { answer, chooseFiles, confirm, expect, row, test } from './fixtures'

const VERSION = '/getLatestVersionByAppCode'
/**
 * The user is handed over as JSON text and not as an object, as the cases with 'null' and an empty
 * text further down also show.
 */
const launch = { environment: 'test', user: JSON.stringify({ userId: 1, userLoginName: 'W01', userName: '云州仓' }) }
/**
 * The last part of the version has two digits. Compared as text, 1.0.10 would come before 1.0.9,
 * so versions have to be compared number by number.
 */
const newer = (downloadUrl: string) => ({ data: { appVersion: '1.0.10', appVersionDesc: '盘点时不再丢失条码', downloadUrl } })

test('a newer version is offered, and only a tap on "取消" declines it', async ({ open, page, front, phone, backEnd }) => {
  // The page is loaded twice, and each start asks for the version, so the reply is needed twice.
  await backEnd.reply({ path: VERSION, body: newer('/host/phone.js'), times: 2 })
  await open('device-warehouse', { launch })
  await page.getByRole('button', { name: '取消' }).click()
  await expect(page.getByText('盘点时不再丢失条码')).toBeHidden()
  expect(await phone.plugins()).not.toContainEqual(expect.objectContaining({ method: 'install' }))

  await page.reload()
  await expect(page.getByText('更新提示')).toBeVisible()
  // The back key closes the question without declining it, so the installation goes ahead. Only
  // the button 取消 prevents it.
  await phone.back()
  // The package is downloaded before it is installed, so the call to the plugin has to be awaited.
  await expect.poll(phone.plugins).toContainEqual(expect.objectContaining({ method: 'install' }))
  await expect(page.getByRole('progressbar')).toBeHidden()
  // The mini-app has started behind the question.
  await expect(front.getByText('操作列表')).toBeVisible()
})

test('a package that fails to download is neither installed nor shown as complete', async ({ open, page, phone, backEnd }) => {
  await backEnd.reply({ path: VERSION, body: newer('/nowhere') })
  await open('device-warehouse', { launch })
  await page.getByRole('button', { name: '确定' }).click()
  await expect(page.getByText('下载失败，请重新打开应用后再试')).toBeVisible()
  // The bar stays at 0, as a full one would suggest that the package had arrived.
  await expect(page.getByRole('progressbar')).toHaveAttribute('aria-valuenow', '0')
  expect(await phone.plugins()).not.toContainEqual(expect.objectContaining({ method: 'install' }))
})

test('opening the update page by its address installs nothing', async ({ open, page, phone, backEnd }) => {
  // The address names a file that can be downloaded, but the service knows of no newer version.
  // Its answer decides, so a link can't make the app install a package.
  await backEnd.reply({ path: VERSION, body: { data: null } })
  await open('device-warehouse', { launch, page: '/pages/upapp/index?url=/host/phone.js' })
  await expect(page.getByText('已是最新版本')).toBeVisible()
  await expect(page.getByRole('progressbar')).toHaveCount(0)
  expect(await phone.plugins()).not.toContainEqual(expect.objectContaining({ method: 'install' }))
})

test('a chosen environment applies from the next start', async ({ open, page, front }) => {
  await open('device-warehouse', { launch, page: '/pages/dev/dev' })
  // The choice starts with the environment given at launch.
  await expect(front.getByRole('radio', { name: /^test/ })).toBeChecked()
  await front.getByRole('radio', { name: /^dev/ }).click()
  await front.getByRole('button', { name: '保存设置' }).click()
  await expect(page.getByText('设置Host成功，请重启App后生效')).toBeVisible()
})

const LOOK_UP = '/inspEquipInfo/get/pqCode'
const BIND = '/inspEquipInfo/update/cdh'
const ENTER = '/inspEquipInfo/addEq'
/**
 * The device number is the value of a parameter in the scanned address, so the app has to extract
 * it before looking the device up.
 */
const codeOf = (device: string) => `https://equip.example/e?pqcode=${device}`

/**
 * Returns once the files are chosen, not once they are uploaded. Callers that need the stored
 * photo must wait for the status to disappear or for the message.
 */
async function addPhoto(front: Locator, label: string) {
  await chooseFiles(row(front, label).getByRole('button', { name: /^添加/ }))
}

test.describe('signing in', () => {
  test('a warehouse without a staff account signs in once, and again only after signing out', async ({ open, page, front, backEnd, messages }) => {
    await open('device-warehouse', { user: 'warehouse-alone' })
    const captcha = front.getByRole('button', { name: '换一张验证码' })
    // An image element exists even if its picture is broken. A natural height shows that the
    // captcha was really loaded.
    await expect(captcha.locator('img')).toHaveJSProperty('naturalHeight', 56)
    await row(front, '仓库').getByRole('button').click()
    await page.getByRole('option', { name: '望海西设备仓库' }).click()
    await confirm(page)
    // Neither the captcha nor the password has been entered yet. The attempt still reaches the
    // service, which is why two logins are counted below.
    await front.getByRole('button', { name: '登录' }).click()
    await expect.poll(async () => (await messages()).at(-1)?.text).toBe('验证码错误或已失效')

    const [shown] = await backEnd.requests('/captchaImage')
    // The simulator derives a captcha from the `time` parameter of its request, so the test can
    // work out the answer to the picture on display.
    await front.getByPlaceholder('请输入验证码').fill(captchaAt(Number(shown!.query.time)).answer)
    await front.getByPlaceholder('请输入密码').fill('Wanghai-2024!')
    await front.getByRole('button', { name: '登录' }).click()
    await expect(front.getByText('仓库名称 : 望海西设备仓库')).toBeVisible()
    expect((await messages()).at(-1)?.text).toBe('登陆成功')
    // The failed attempt didn't replace the picture, and the same captcha was still good for the
    // second one.
    expect(await backEnd.requests('/captchaImage')).toHaveLength(1)
    // Both logins have to go out without a token in either header.
    expect((await backEnd.requests('/login')).map(({ headers }) => headers.token ?? headers.authorization)).toEqual([undefined, undefined])

    // The list of warehouses is lost at the next start. A tap on the row is then enough to reach
    // the home page, with neither captcha nor password entered again.
    await backEnd.reply({ path: '/api/manage/storage/list', drop: true })
    await page.reload()
    await row(front, '仓库').getByRole('button').click()
    await expect(front.getByText('仓库名称 : 望海西设备仓库')).toBeVisible()
    // The log covers the time since the reload, so the failed list is the only thing that was
    // reported.
    expect((await messages()).map(({ text }) => text)).toEqual(['请求失败'])
    await front.getByRole('button', { name: '退出登录' }).click()
    await answer(page)
    await page.reload()
    await expect(row(front, '仓库')).toContainText('望海西设备仓库')
    // The warehouse is still selected after signing out. The pause gives an unwanted automatic
    // login the time to happen before the login page is checked.
    await page.waitForTimeout(500)
    await expect(front.getByRole('heading', { name: '登录' })).toBeVisible()
  })

  test('the staff app\'s warehouse is signed in at once, and its lists are watched', async ({ open, front, phone }) => {
    await open('device-warehouse')
    await expect(front.getByText('个设备未登记出产日期')).toBeVisible()
    await expect(front.getByRole('button', { name: '退出登录' })).toHaveCount(0)
    // The phone itself watches the two lists, so it needs complete paths that include the
    // warehouse's code.
    expect(await phone.plugins()).toContainEqual(expect.objectContaining({ name: 'INSPPullModule', method: 'startPull', values: [{
      listUrl: '/warehouse/product/api/manage/storage/order/list?type=3&storageCode=YZDCK', cd_listUrl: '/warehouse/product/api/manage/remind/list?storageCode=YZDCK'
    }] }))
  })

  test('without a login, there is no warehouse and no action', async ({ open, front }) => {
    // The text 'null' is valid JSON for no user, so it must be handled after parsing too. The home
    // page then opens without a warehouse.
    await open('device-warehouse', { launch: { user: 'null' } })
    await expect(front.getByText('仓库名称 : 0')).toBeVisible()
    await open('device-warehouse', { launch: { token: '' } })
    await expect(front.getByRole('heading', { name: '登录' })).toBeVisible()
  })

  test('pages behind the login can\'t be opened by their address without one', async ({ open, front, backEnd }) => {
    await open('device-warehouse', { launch: { user: '' }, page: '/pages/history/history' })
    await expect(front.getByRole('alert')).toBeVisible()
    expect(await backEnd.requests('/storage/order/list')).toEqual([])
  })
})

test.describe('receiving devices', () => {
  // The empty `then` drops the result of `open`, so the hook returns a promise without a value.
  test.beforeEach(({ open }) => open('device-warehouse', { page: '/pages/warehousing/warehousing' }).then(() => {}))
  const receive = (front: Locator, way: string) => front.getByRole('button', { name: way }).click()

  test('while a scanned device is looked up, no other can be scanned', async ({ page, front, phone, backEnd }) => {
    // Waits for a number beside the label, so the page has loaded its figures before the slow
    // look-up begins.
    await expect(front.getByText('故障件', { exact: true }).locator('..')).toContainText(/\d/)
    await backEnd.reply({ path: LOOK_UP, delay: 1500 })
    await phone.scan(codeOf(known.own))
    await receive(front, '好件入库')
    await expect.poll(() => backEnd.requests(LOOK_UP)).toHaveLength(1)
    // Both forced taps fall into the look-up: with two pauses of 300 ms they take about 600 ms of
    // its 1500 ms.
    for (const _ of [1, 2]) {
      await front.getByRole('button', { name: '报废件入库' }).click({ force: true })
      await page.waitForTimeout(300)
    }
    // A tap that got through would have opened the scanner for a second device.
    await expect(page.getByRole('dialog', { name: '扫码' })).toHaveCount(0)
    await expect(page.getByText('入库成功')).toBeVisible()
    const sent = await backEnd.requests(BIND)
    // A device in working order is bound with state '1'. Comparing the whole list also proves that
    // it was bound once.
    expect(sent.map(({ query }) => query)).toEqual([{ equipPqCode: known.own, cdh: 'YZDCK', dcUser: '云州东设备仓库', equipState: '1' }])
  })

  test('another warehouse\'s device is only taken over after a confirmation', async ({ page, front, phone, backEnd }) => {
    for (const name of ['取消', '确定']) {
      await phone.scan(codeOf(known.foreign))
      await receive(front, '故障件入库')
      await expect(page.getByText('该设备不属于本仓库，是否强制绑定')).toBeVisible()
      // Checked before each answer. In the second round it also proves that cancelling in the
      // first one bound nothing.
      expect(await backEnd.requests(BIND)).toEqual([])
      await answer(page, name)
    }
    await expect(page.getByText('入库成功')).toBeVisible()
  })

  test('a refused look-up shows its reason, and a broken one doesn\'t claim that the device is unknown', async ({ front, phone, backEnd, messages }) => {
    // Three kinds of failure in the order of the expected messages: a refusal with a reason, one
    // without, and an answer that isn't from the service at all. Only the second may be reported
    // as an unknown device.
    await backEnd.reply(...[{ body: { code: 401, msg: '登录已过期' } }, { body: { code: 500 } }, { status: 502, body: '<html>Bad Gateway</html>' }].map(reply => ({ path: LOOK_UP, ...reply })))
    for (const reason of ['登录已过期', '无法识别该设备', '请求失败']) {
      await phone.scan(codeOf(known.own))
      await receive(front, '好件入库')
      await expect.poll(async () => (await messages()).at(-1)?.text).toBe(reason)
    }
  })

  test('a device that was created but not bound isn\'t created again', async ({ page, front, phone, backEnd, messages }) => {
    // The code comes from a different address and has its own ampersand. The device number is what
    // follows the first equals sign, here N7&v=2, and it must reach the service undivided.
    await phone.scan('https://m.quorro.example/device?id=N7&v=2')
    await receive(front, '故障件入库')
    await answer(page)
    await front.getByRole('radio', { name: /电开水炉/ }).click()
    // Creating the device succeeds and only binding it fails, so the form is left with half of its
    // work done.
    await backEnd.reply({ path: BIND, drop: true })
    const send = front.getByRole('button', { name: '提交' })
    await send.click()
    await expect.poll(async () => (await messages()).at(-1)?.text).toContain('请求失败')
    await send.click()
    // After the unanswered request, the app asks before sending again.
    await answer(page, '仍要提交')
    await expect(page.getByText('入库成功')).toBeVisible()
    // Two submissions but a single entry: the second one must go straight to the binding.
    const [entry, ...more] = await backEnd.requests(ENTER)
    expect(more).toEqual([])
    expect(entry).toMatchObject({ method: 'POST', query: { itemId: '12', equipPqCode: 'N7&v=2', storageCode: 'YZDCK', equipState: '3' } })
    // Going back has to lead to the choice of how to receive a device, not to the form that was
    // just completed.
    await phone.back()
    await expect(front.getByRole('button', { name: '新件入库' })).toBeVisible()
  })

  test('a new device is created only with uploaded photos', async ({ page, front, phone, backEnd, messages }) => {
    // Reads the newest message from the log, so a message that has already faded can still be
    // checked.
    const last = async () => (await messages()).at(-1)?.text
    await phone.scan(codeOf('N8'))
    await receive(front, '新件入库')
    await answer(page)
    const send = front.getByRole('button', { name: '提交' })
    await send.click()
    await expect.poll(last).toBe('请添加设备照片')
    // The upload takes long enough for the next tap on the submit button to fall into it.
    await backEnd.reply({ path: '/uploadMinIoForAll', delay: 1500 })
    await addPhoto(front, '上传设备外观')
    await send.click()
    await expect.poll(last).toBe('请等待图片上传完成后再操作！')
    await expect.poll(last).toBe('上传成功')
    // The form checks its fields in a fixed order: photo, finished uploads, production date, date
    // photo, type. Each round below supplies what the last message asked for.
    await send.click()
    await expect.poll(last).toBe('请选择设备生产日期')
    await row(front, '生产日期').click()
    await confirm(page)
    await addPhoto(front, '出厂日期照片')
    // The status is shown while a photo is being uploaded, so its absence means that the form may
    // be submitted.
    await expect(front.getByRole('status')).toHaveCount(0)
    await send.click()
    await expect.poll(last).toBe('请选择设备类型')
    await front.getByRole('radio', { name: /微波炉/ }).click()
    await send.click()
    await expect(page.getByText('添加成功')).toBeVisible()

    const [upload] = await backEnd.requests('/uploadMinIoForAll')
    // Uploads carry the login in a header of their own and leave out the usual authorization.
    expect(upload!.headers).toMatchObject({ insptoke: '0123456789abcdef0123456789abcdef' })
    expect(upload!.headers.authorization).toBeUndefined()
    const [entry] = await backEnd.requests(ENTER)
    // A new device goes out as GET, unlike the POST for the unknown faulty device above. Neither
    // photo field may contain a comma, so each holds exactly one path.
    expect({ method: entry!.method, ...entry!.query }).toEqual({
      method: 'GET', itemId: '11', equipPqCode: 'N8', storageCode: 'YZDCK', productionDate: expect.stringMatching(/^\d{4}-\d\d$/),
      equipImage: expect.stringMatching(/^files\/[^,]+$/), productionDateImg: expect.stringMatching(/^files\/[^,]+$/)
    })
    await answer(page)
    await expect(front.getByRole('button', { name: '新件入库' })).toBeVisible()
  })

  test('if the service refuses a new device, its form closes with the reason', async ({ page, front, phone, backEnd, messages }) => {
    await phone.scan(codeOf('N8'))
    await receive(front, '新件入库')
    await answer(page)
    for (const photos of ['上传设备外观', '出厂日期照片']) await addPhoto(front, photos)
    await row(front, '生产日期').click()
    await confirm(page)
    await front.getByRole('radio', { name: /微波炉/ }).click()
    await expect(front.getByRole('status')).toHaveCount(0)
    // The refusal is set after the uploads and just before the submission, and concerns the entry
    // alone.
    await backEnd.reply({ path: ENTER, body: { code: 10003, msg: '该设备已报废' } })
    await front.getByRole('button', { name: '提交' }).click()
    await expect(front.getByRole('button', { name: '新件入库' })).toBeVisible()
    // The form is gone by now, so the message is the only place where the user learns the reason.
    expect((await messages()).at(-1)?.text).toBe('该设备已报废')
  })
})

test('a count marks its devices, and asks what to do with the others', async ({ open, page, front, phone, backEnd, messages }) => {
  await open('device-warehouse')
  await front.getByRole('button', { name: '盘库' }).click()
  // A count can be opened only when it is due. The button for 16:00 is therefore shown but
  // disabled.
  await expect(front.getByRole('button', { name: '16点开始' })).toBeDisabled()
  await front.getByRole('button', { name: '盘查' }).click()
  const scan = async (device: string) => {
    await phone.scan(codeOf(device))
    await front.getByRole('button', { name: '扫码' }).click()
  }
  await scan(known.own)
  await expect.poll(async () => (await messages()).at(-1)?.text).toBe('成功')
  await expect(front.getByText('已盘')).toHaveCount(1)

  await scan(known.foreign)
  await expect(page.getByText('该设备不属于本仓库，是否强制绑定')).toBeVisible()
  await answer(page)
  // Taking over a device during a count sends no equipState, in contrast to receiving it. The
  // count knows who owns the device but not its condition.
  await expect.poll(async () => (await backEnd.requests(BIND)).map(({ query }) => query)).toEqual([{ equipPqCode: known.foreign, cdh: 'YZDCK', dcUser: '云州东设备仓库' }])

  await backEnd.reply({ path: '/check/checked', body: { code: 500, msg: '盘库未开始' } })
  await scan(known.own)
  // A refused count shows the service's complete answer as text, and without an icon that would
  // suggest success.
  await expect.poll(async () => (await messages()).at(-1)?.text).toBe('{"code":500,"msg":"盘库未开始"}')
  await expect(page.locator('.toast .icon')).toHaveCount(0)
  // The answer is broken, so it remains open whether the device was marked.
  await backEnd.reply({ path: '/check/checked', status: 502, body: '<html>Bad Gateway</html>' })
  await scan(known.own)
  await expect.poll(async () => (await messages()).at(-1)?.text).toContain('请求失败')

  // The doubt concerned the other device.
  await scan(known.numberless)
  await answer(page)
  // The space and the ampersand have to be encoded, or the number would be cut off and the rest
  // read as another parameter.
  await row(front, '设备厂家出厂编号').getByRole('textbox').fill('SN 7&1')
  await expect(front.getByRole('button', { name: '查看第1张' })).toBeVisible()
  await front.getByRole('button', { name: '提交' }).click()
  await expect(page.getByRole('alertdialog')).toContainText('操作成功')
  // The user is sent as JSON text inside the query.
  expect((await backEnd.requests('/updateEquipProdInfo'))[0]!.query).toMatchObject({ manufacturerEquipId: 'SN 7&1', userInfo: '{"userName":"云州东设备仓库"}' })
  await phone.back()
  // Still one: neither the takeover nor the completed number has marked another device as counted.
  await expect(front.getByText('已盘')).toHaveCount(1)
  await front.getByText(known.numberless).click()
  await expect(row(front, '设备厂家出厂编号')).toContainText('SN 7&1')
  await phone.back()

  // A device that nobody knows can't be counted, so the user is taken to the page for receiving
  // it.
  await scan('N7')
  await answer(page)
  await expect(front.getByRole('button', { name: '新件入库' })).toBeVisible()
})

test('numbers may be sent as text, and a counted device may have no record', async ({ open, front, phone, backEnd }) => {
  // The states arrive as text here, and the device without a record stands beside this one in the
  // same list.
  const inspEquipInfo = { equipId: 1, equipCode: 'D1', equipName: '微波炉', equipState: '1' }
  await backEnd.reply(
    { path: '/countEquipItemMunState', body: { code: 10000, data: [{ itemId: 1, itemName: '微波炉', normal: '3', fault: '1', invalid: null, other: '2' }] } },
    { path: '/getStorageCheckTaskList', body: { code: 10000, data: [{ jl_date: '2027-01-01', checked_state: '1' }] } },
    { path: '/check/list', body: { code: 10000, data: { equipList: [{ checkFinished: 0, inspEquipInfo: null }, { checkFinished: '1', inspEquipInfo }] } } }
  )
  await open('device-warehouse')
  await front.getByRole('button', { name: '仓库设备' }).click()
  // The total is 3 + 1 + 0 + 2 = 6, with the missing number taken as 0. Joining the texts would
  // give a string of digits instead.
  await expect(front.getByRole('heading', { name: /微波炉/ })).toContainText('6件')
  await phone.back()
  await front.getByRole('button', { name: '盘库' }).click()
  await front.getByRole('button', { name: '盘查' }).click()
  // The first entry has neither a record nor a finished count. It must not break the list, and the
  // '1' of the second has to be understood as finished.
  await expect(front.getByText('已盘')).toHaveCount(1)
})

test('a production date is saved with complete photos, and its form closes together with the detail page', async ({ open, page, front, phone, backEnd, messages }) => {
  await open('device-warehouse')
  await front.getByRole('button', { name: '个设备未登记出产日期' }).click()
  const cards = front.getByText('[无出厂日期]')
  await expect(cards.first()).toBeVisible()
  // Counted after the first row is visible, since counting doesn't wait and would give 0 on an
  // empty page.
  const before = await cards.count()
  await front.getByRole('button', { name: /微波炉/ }).first().click()
  await row(front, '出厂日期').click()
  // The three uploads get different paths, so the final request shows which photos were kept.
  // Waiting after each one also fixes their order.
  for (const number of [1, 2, 3]) {
    await backEnd.reply({ path: '/uploadMinIoForAll', body: { code: 10000, data: { path: `p/${number}`, url: `/u/${number}` } } })
    await addPhoto(front, '生产日期照片')
    await expect(front.getByRole('status')).toHaveCount(0)
  }
  // A plain click, because no file chooser opens once the limit of three photos is reached.
  await row(front, '生产日期照片').getByRole('button', { name: /^添加/ }).click()
  await expect.poll(async () => (await messages()).at(-1)?.text).toBe('最多上传3张照片')
  await front.getByRole('button', { name: '删除第2张' }).click()
  const year = page.getByRole('listbox', { name: '年' })
  // Taken from today's date, so the chosen year differs from the current one whenever the test
  // runs.
  const lastYear = String(new Date().getFullYear() - 1)
  await row(front, '生产日期').click()
  await year.getByText(lastYear).click()
  await confirm(page)
  // The picker opens again with the chosen date.
  await row(front, '生产日期').click()
  await expect(year.getByRole('option', { selected: true })).toHaveText(lastYear)
  await confirm(page)
  // The picker has to be gone before the next tap, which it could otherwise catch.
  await expect(year).toHaveCount(0)
  // The button stays in place, even though the date beside it disappears.
  await phone.doubleTap(front.getByRole('button', { name: '没有生产日期' }))
  await front.getByRole('button', { name: '提交' }).click()
  await expect(page.getByText('操作成功')).toBeVisible()
  // The second tap of the pair didn't undo the first, so the date is sent as 无. Of p/1, p/2 and
  // p/3, the deleted second photo is missing.
  expect((await backEnd.requests('/updateEquipProdInfo'))[0]!.query).toMatchObject({ productionDate: '无', otherProductionDate: '选择', productionDateImg: 'p/1,p/3' })
  await phone.back()
  await expect(cards).toHaveCount(before - 1)

  // Without an answer, the detail page closes too: it would still show the old date.
  await front.getByRole('button', { name: /微波炉/ }).first().click()
  await row(front, '出厂日期').click()
  await addPhoto(front, '生产日期照片')
  await front.getByRole('button', { name: '没有生产日期' }).click()
  // The service stores the change but its answer is lost, so the form can't tell the user that it
  // worked.
  await backEnd.reply({ path: '/updateEquipProdInfo', lost: true })
  await front.getByRole('button', { name: '提交' }).click()
  await expect(page.getByText('操作可能已经生效，请先核对')).toBeVisible()
  await phone.back()
  await answer(page, '放弃')
  // Two devices fewer than at the beginning, although the second change was never confirmed: the
  // list is loaded again and shows what was really stored.
  await expect(cards).toHaveCount(before - 2)
})

test('an order is approved, or rejected with a reason, even if its application can\'t be read', async ({ open, page, front, phone, backEnd }) => {
  await open('device-warehouse')
  const orders = front.locator('.record', { hasText: '待审核' })
  await front.getByRole('button', { name: '历史工单' }).click()
  await expect(front.getByText('待审核(催单)')).toBeVisible()
  // The width of a small phone leaves the least room for the number beside its state.
  await page.setViewportSize({ width: 320, height: 568 })
  const heights = await front.getByText(/^GD\d+$/).evaluateAll(numbers => numbers.map(number => number.getClientRects()[0]!.height))
  expect(Math.max(...heights), 'each number stands on one line').toBeLessThan(30)
  await orders.nth(3).click()
  await expect(front.getByText('未填写申请描述')).toBeVisible()
  // The second tap must not open another sheet or send another request. The comparison of requests
  // at the end covers this and the approval.
  await front.getByRole('button', { name: '拒单' }).dblclick()
  const sheet = page.getByRole('dialog', { name: '选择原因' })
  await sheet.getByRole('radio', { name: '仓库人员紧缺' }).click()
  // Without encoding, this reason would add status=1 to the query and could turn the rejection
  // into an approval.
  await sheet.getByRole('textbox').fill('明天&status=1')
  await sheet.getByRole('button', { name: '确定' }).click()
  await expect(page.getByText('操作成功')).toBeVisible()
  await phone.back()

  await expect(orders).toHaveCount(3)
  await orders.filter({ hasText: '催单' }).click()
  await front.getByRole('button', { name: '同意' }).dblclick()
  await answer(page)
  const sent = await backEnd.requests('/work/order/check')
  // The order number comes from the simulator's data and is left out of the comparison. An empty
  // body is turned into null, so both of its forms count as none.
  expect(sent.map(({ query: { workOrderNo: _, ...query }, body }) => ({ query, body: body || null }))).toEqual([
    { query: { status: '0', reason: '仓库人员紧缺,明天&status=1' }, body: null }, { query: { status: '1' }, body: null }
  ])

  await expect(orders).toHaveCount(2)
  await backEnd.reply({ path: '/storage/order/list', body: { code: 500, msg: '系统繁忙' } })
  // Reports a change of visibility, as when the user returns to the app, which makes the page load
  // its list again. If that fails, the rows already shown must stay.
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')))
  await expect(orders).toHaveCount(2)
})

test('a scan on the statistics page opens the device, or shows why it can\'t', async ({ open, front, phone, backEnd, messages }) => {
  await open('device-warehouse', { page: '/pages/statistics/statistics' })
  const scan = async (device: string) => {
    await phone.scan(codeOf(device))
    await front.getByRole('button', { name: '扫码' }).click()
  }
  // The first refusal has a reason and the second none. The third scan gets the ordinary answer
  // for an unknown device, which leads to the same message as the second.
  await backEnd.reply({ path: LOOK_UP, body: { code: 401, msg: '登录已过期' } }, { path: LOOK_UP, body: { code: 500 } })
  for (const [device, reason] of [[known.own, '登录已过期'], [known.own, '二维码未绑定设备请先绑定后操作'], ['N7', '二维码未绑定设备请先绑定后操作']] as const) {
    await scan(device)
    await expect.poll(async () => (await messages()).at(-1)?.text).toBe(reason)
  }
  // Statistics may show a device of another warehouse, and no takeover is offered here.
  await scan(known.foreign)
  await expect(front.getByText(known.foreign)).toBeVisible()
})

test('waiting orders are refreshed automatically, and less often after a change of tab', async ({ open, page, front, backEnd }) => {
  // The clock has to be replaced before the app starts, or its timer would run on real time.
  await page.clock.install()
  await backEnd.reply({ path: '/storage/order/list', delay: 2000 })
  await open('device-warehouse', { page: '/pages/history/history' })
  // Waiting for the foot of the list makes sure that the last request has finished before time is
  // moved on, since a running one suppresses the next.
  const asked = async (times: number) => {
    await expect.poll(async () => (await backEnd.requests('/storage/order/list')).length).toBe(times)
    await expect(front.getByText('没有更多了')).toBeVisible()
  }
  // No new request while one is running.
  await expect.poll(() => backEnd.requests('/storage/order/list')).toHaveLength(1)
  // The first tick at 15 seconds finds the slow request still running and is skipped. The next
  // tick finds the list loaded and sends the second request.
  await page.clock.runFor(15_000)
  await asked(1)
  await page.clock.runFor(15_000)
  await asked(2)
  await front.getByRole('tab', { name: '待处理' }).click()
  await asked(3)
  // A whole minute on the other tab adds nothing: the fourth request comes from changing back.
  await page.clock.runFor(60_000)
  await front.getByRole('tab', { name: '待审核' }).click()
  await asked(4)
  // After the change of tab the interval is a minute. At 59 seconds there are still four requests,
  // and the next second brings the fifth.
  await page.clock.runFor(59_000)
  await asked(4)
  await page.clock.runFor(1000)
  await asked(5)
})

test('an order that arrives automatically is seen at the top of the list, and doesn\'t move the rows further down', async ({ open, page, front, backEnd }) => {
  await page.clock.install()
  // Builds a complete answer from the order numbers alone, newest first, so the three lists below
  // can be compared at a glance.
  const orders = (...numbers: number[]) => ({ path: '/storage/order/list', body: { code: 10000, data: numbers.map(number => ({ workOrderNo: `GD${number}`, workOrderName: '微波炉更换申请', dealState: 0 })) } })
  // The second list adds GD9 at the top. The third adds GD10 and loses GD1, so a row disappears
  // below while another arrives above.
  await backEnd.reply(orders(8, 7, 6, 5, 4, 3, 2, 1), orders(9, 8, 7, 6, 5, 4, 3, 2, 1), orders(10, 9, 8, 7, 6, 5, 4, 3, 2))
  await open('device-warehouse', { page: '/pages/history/history' })
  // Some browsers have no scroll anchoring.
  await page.addStyleTag({ content: '* { overflow-anchor: none !important }' })
  await expect(front.getByText('GD8')).toBeVisible()
  await page.clock.runFor(15_000)
  // The list was at its top when the order arrived, so it has to stay there and show the new row.
  await expect(front.getByText('GD9')).toBeInViewport()

  await front.locator('main').evaluate(content => content.scrollTo(0, content.scrollHeight))
  // GD2 is the lowest row that is in the list both before and after the update. Rounding hides
  // differences of a fraction of a pixel.
  const topOf = async () => Math.round((await front.getByText('GD2', { exact: true }).boundingBox())!.y)
  const before = await topOf()
  await page.clock.runFor(15_000)
  await expect(front.getByText('GD10')).toBeAttached()
  // The new row makes the content above GD2 longer. The scroll position has to be corrected by
  // that height for the row to keep its place.
  await expect.poll(() => topOf()).toBe(before)
  await front.locator('main').evaluate(content => content.scrollTo(0, 0))
  await expect(front.getByText('GD10')).toBeInViewport()
  // Measures the empty space below the foot of the list. Any room added to hold the position must
  // be gone after returning to the top.
  const room = await front.locator('main').evaluate(content => content.scrollHeight - content.querySelector('.list__foot')!.getBoundingClientRect().bottom)
  expect(room).toBeLessThan(100)
})

test('a repair is stored with its parts and photos, but not without a device', async ({ open, page, front, phone, backEnd, messages }) => {
  await open('device-warehouse')
  await front.getByRole('button', { name: '仓库维修' }).click()
  const scan = async (device: string) => {
    await phone.scan(codeOf(device))
    await front.getByRole('button', { name: '扫码' }).click()
  }
  const send = front.getByRole('button', { name: '提交仓库维修' })
  await scan('N7')
  await expect(front.getByText('无法识别该设备')).toBeVisible()
  // The form stays open after the failed look-up, but it must not be sent without a device, so the
  // reason is shown again.
  await send.click()
  await expect.poll(async () => (await messages()).at(-1)?.text).toBe('无法识别该设备')
  await phone.back()

  await scan(known.own)
  await expect(front.getByText(known.own)).toBeVisible()
  await send.click()
  await expect.poll(async () => (await messages()).at(-1)?.text).toBe('请选择故障编码')
  await row(front, '故障编码').getByRole('button').click()
  // Confirming without moving the wheel takes the entry it stands on, which becomes reasonType '0'
  // in the request.
  await confirm(page)
  await front.getByRole('button', { name: /如费用包含工费/ }).click()
  const sheet = page.getByRole('dialog', { name: '维修配件清单' })
  // The part is found by its model in lower case and is listed as 磁控管 in the request.
  await sheet.getByRole('searchbox').fill('2m219j')
  await sheet.getByRole('button', { name: '增加' }).click()
  await sheet.getByRole('searchbox').fill('人工')
  // Two taps mean two units here, so they must not be swallowed as an accidental double tap. The
  // labour item is sent with amount 2.
  await sheet.getByRole('button', { name: '增加' }).dblclick()
  await confirm(page)
  await front.getByRole('textbox', { name: '维修内容' }).fill('更换磁控管')
  await addPhoto(front, '维修照片')
  await expect.poll(async () => (await messages()).at(-1)?.text).toBe('上传完成')
  await send.click()
  await expect(page.getByText('操作成功')).toBeVisible()
  const body = (await backEnd.requests('/innerFixV1'))[0]!.body as { jsonString: string }
  // The key begins with the warehouse's code, followed by fourteen digits and a further number.
  // The fields about a train stay empty, as the repair takes place in the warehouse.
  expect(body).toMatchObject({
    uniqueKey: expect.stringMatching(/^YZDCK—\d{14}-\d+$/), reasonType: '0', equipId: 8001, isFromStorage: false, startDate: 0, trainNumber: '', trainId: '',
    items: [{ itemName: '磁控管', amount: 1 }, { itemName: '人工费', amount: 2 }]
  })
  // Text and photos travel as JSON inside a text field, so they have to be parsed before they can
  // be compared.
  expect(JSON.parse(body.jsonString)).toEqual({ memo: '更换磁控管', image: [expect.stringMatching(/^files\//)] })

  await answer(page)
  const card = front.getByText('更换磁控管', { exact: true })
  await expect(card).toBeVisible()
  await backEnd.reply({ path: '/innerWorkOrderDel', lost: true })
  // Holding the card for 700 ms is a long press, which offers to delete the repair instead of
  // opening it.
  await card.click({ delay: 700 })
  await answer(page)
  // The list has reloaded automatically.
  await expect(front.getByText('已经删除')).toHaveCount(2)
})
