/*
 * Follows guests through the lounge in two apps, lounge-orders and lounge-orders-legacy: they
 * enter, are registered and reminded, leave or get a refund. A test queues special answers for a
 * path, acts on the page or in a dialog, and compares the screen with the requests that the back
 * end recorded. A queued answer serves one request, so it has to be queued just before the action
 * that causes that request. Other requests get answers that follow the steps taken so far. Many
 * tests guard one rule: a step that was sent, or may have been sent, can't be repeated from an
 * outdated list.
 */
import type { Locator } from '@playwright/test'
import { answer, dialog, expect, tap, test } from './fixtures'

const LIST = '/stationOrderPageList'

test('a guest enters, is registered, reminded, and leaves', async ({ open, page, front, phone, backEnd }) => {
  await open('lounge-orders')
  // The scan's result has to be set before the button asks for it.
  await phone.scan('VR20240001')
  await page.getByRole('button', { name: '扫码' }).click()
  await expect(front.getByRole('heading', { name: '等待服务中' })).toBeVisible()
  await front.getByRole('button', { name: '确认进厅' }).click()
  await expect(page.getByText('确认进厅成功!')).toBeVisible()
  await expect(front.getByRole('heading', { name: '正在服务中' })).toBeVisible()

  await front.getByRole('button', { name: '完善资料' }).click()
  // The form is still empty, so confirming must only name the missing field and leave the form
  // open.
  await front.getByRole('button', { name: '确认' }).click()
  await expect(page.getByText('请填写乘车人1姓名!').first()).toBeVisible()
  await front.getByRole('group', { name: '乘车人1' }).getByRole('textbox').fill('欧阳若彤')
  const number = front.getByRole('group', { name: '证件号' }).getByRole('textbox')
  // These are 17 digits; the X button adds the 18th character, as the order's page shows
  // afterwards.
  await number.fill('11010519491231002')
  await front.getByRole('button', { name: 'X', exact: true }).click()
  await front.getByRole('group', { name: '手机号' }).getByRole('textbox').fill('13871520400')
  await front.getByRole('group', { name: '座位' }).getByRole('textbox').fill('03车12A')
  await front.getByRole('group', { name: '提醒时间' }).click()
  // The picker already offers a time, so it can be confirmed without turning a wheel.
  await page.getByRole('dialog', { name: '提醒时间' }).getByRole('button', { name: '确定' }).click()
  await front.getByRole('button', { name: '确认' }).click()
  await expect(front.getByText('欧阳若彤 11010519491231002X')).toBeVisible()
  await expect(front.getByText('13871520400')).toBeVisible()

  await front.getByRole('button', { name: '提醒登车' }).click()
  await page.getByRole('button', { name: '确定发送' }).click()
  await expect(page.getByText('登车提醒成功!')).toBeVisible()
  await expect(front.getByRole('button', { name: '提醒登车' })).toBeDisabled()
  await front.getByRole('button', { name: '确认离厅' }).click()
  await expect(front.getByRole('heading', { name: '服务已完成' })).toBeVisible()
  await expect(front.getByRole('button', { name: '发起退款' })).toHaveCount(0)
  // One tap and one confirmation must lead to exactly one reminder.
  expect(await backEnd.requests('/boardedRemind')).toHaveLength(1)
})

test('a refused refund keeps its input', async ({ open, page, front, backEnd }) => {
  await open('lounge-orders')
  // The tab for this state has the same text, so the second match is the order in the list.
  await front.getByText('待服务', { exact: true }).nth(1).click()
  await front.getByRole('button', { name: '发起退款' }).click()
  const sheet = page.getByRole('dialog', { name: '请输入退款信息' })
  await sheet.getByText('价格不合理').click()
  await sheet.getByPlaceholder('请输入退款说明').fill('旅客改乘下午的车')
  // Only the first request is refused. The second tap on the same sheet sends the same input again
  // without any typing, and the equal bodies below prove it.
  await backEnd.reply({ path: '/orderRefundAudit', body: { returnCode: '500', returnMsg: '财务系统维护中' } })
  await sheet.getByRole('button', { name: '立即申请' }).click()
  await expect(page.getByText('财务系统维护中')).toBeVisible()
  await sheet.getByRole('button', { name: '立即申请' }).click()
  await expect(front.getByRole('heading', { name: '退款中' })).toBeVisible()
  expect((await backEnd.requests('/orderRefundAudit')).map(({ body }) => body)).toEqual(Array(2).fill(
    expect.objectContaining({ refundInstructions: '旅客改乘下午的车', refundPort: '', refundReason: '价格不合理' })))
})

test('after a failed reload, the guest form starts with the values that a colleague has entered since', async ({ open, front, phone, backEnd }) => {
  const order = { orderId: 'VR1', orderStatus: 'PAID', extStatus: 'WAIT_SERVICE', count: 1 }
  const answers = (seatCode: string) => ({ path: '/getOrderDetailInfoForStation', body: { returnCode: 200, data: { ...order, seatCode } } })
  // The first answer fills the page. The second request, caused by the return from the form, gets
  // none. The third comes when the form is opened again, and its seat has to replace the old one.
  await backEnd.reply(answers('03车12A'), { path: '/getOrderDetailInfoForStation', drop: true }, answers('05车01F'))
  await open('lounge-orders', { page: '/pages/order/orderDetail?orderId=VR1' })
  await tap(front, '完善资料')
  const seat = front.getByRole('group', { name: '座位' }).getByRole('textbox')
  await expect(seat).toHaveValue('03车12A')
  await phone.back()
  // This message shows that the reload has failed while the old content stays on the page.
  await expect(front.getByText('内容未能更新')).toBeVisible()
  await tap(front, '完善资料')
  await expect(seat).toHaveValue('05车01F')
})

test('an action in the list is disabled until the order\'s new state has loaded', async ({ open, page, front, phone, backEnd }) => {
  await open('lounge-orders')
  await front.getByRole('tab', { name: '服务中' }).click()
  await expect(front.getByRole('img', { name: '该提醒登车了' }).first()).toBeVisible()
  // The name goes on with the guest, so the pattern finds the buttons of all guests in the list.
  const remind = front.getByRole('button', { name: /^提醒登车/ })
  const before = await remind.count()
  // The list loads again after the reminder. This answer is held back for 700 ms and then fails,
  // so both the waiting and the failure can be checked.
  await backEnd.reply({ path: LIST, delay: 700, drop: true })
  await remind.first().click()
  await page.getByRole('button', { name: '确定发送' }).click()
  await expect(page.getByText('登车提醒成功!')).toBeVisible()
  await expect(remind.first()).toBeDisabled()
  await expect(remind.nth(1)).toBeEnabled()
  await expect(front.getByText('内容未能更新')).toBeVisible()
  // A failed reload brings no new state, so the button has to stay disabled. If it were enabled
  // again, the guest could be reminded twice.
  await expect(remind.first()).toBeDisabled()
  // It loads again as soon as the user sees it.
  await front.getByText('加载失败，点击重试').scrollIntoViewIfNeeded()
  // A reminded guest has no such button any more, so the count falls by one. The reminder from the
  // order's page below takes away another.
  await expect(remind).toHaveCount(before - 1)

  await front.getByText('服务中', { exact: true }).nth(1).click()
  await front.getByRole('button', { name: '提醒登车' }).click()
  await page.getByRole('button', { name: '确定发送' }).click()
  await expect(front.getByRole('heading', { name: '已提醒登车' })).toBeVisible()
  await phone.back()
  await expect(remind).toHaveCount(before - 2)
  expect(await backEnd.requests('/boardedRemind')).toHaveLength(2)
})

test('a guest reminded on the order\'s page can\'t be reminded again from the old list', async ({ open, page, front, phone, backEnd }) => {
  await open('lounge-orders')
  await front.getByRole('tab', { name: '服务中' }).click()
  // The full label names the guest, so this locator keeps pointing to the same person. A position
  // such as the first could pass to someone else after a reload.
  const remind = front.getByRole('button', { name: (await front.getByRole('button', { name: /^提醒登车/ }).first().getAttribute('aria-label'))! })
  await front.getByText('服务中', { exact: true }).nth(1).click()
  await front.getByRole('button', { name: '提醒登车' }).click()
  await answer(page, '确定发送')
  await expect(front.getByRole('heading', { name: '已提醒登车' })).toBeVisible()
  // Going back makes the list load again. That request fails, so the old list with the old button
  // stays on the screen.
  await backEnd.reply({ path: LIST, drop: true })
  await phone.back()
  await expect(front.getByText('内容未能更新')).toBeVisible()
  // After the moment in which a page that has just come to the front ignores taps.
  await page.waitForTimeout(400)
  // A normal click would wait until the button is enabled and time out. The forced one taps
  // regardless, and the test then checks that no question opens.
  await remind.click({ force: true })
  await expect(dialog(page)).toHaveCount(0)
  await tap(front, '重试')
  await expect(remind).toHaveCount(0)
})

test('who leaves an order before its reminder has been answered can\'t send it again from the list', async ({ open, page, front, phone, backEnd }) => {
  // The clock must be under control before the app starts, so that fastForward also reaches the
  // timers that the app sets.
  await page.clock.install()
  await open('lounge-orders')
  await front.getByText('服务中', { exact: true }).nth(1).click()
  await backEnd.reply({ path: '/boardedRemind', delay: 4000 })
  await tap(front, '提醒登车')
  await answer(page, '确定发送')
  // The request must have been sent before the clock jumps and the user leaves, or there would be
  // no open step to ask about.
  await expect.poll(() => backEnd.requests('/boardedRemind')).toHaveLength(1)
  await page.clock.fastForward(10_000)
  await phone.back()
  await answer(page, '离开')
  // Nobody knows yet whether the reminder was sent, so the list has to treat it as if it was.
  await expect(front.getByRole('button', { name: /^提醒登车/ }).first()).toBeDisabled()
  await expect(front.getByRole('button', { name: /^确认离厅/ })).toHaveCount(2)
})

test('while one guest\'s new state is loading, the others can be served', async ({ open, page, front, backEnd }) => {
  await open('lounge-orders')
  await front.getByRole('tab', { name: '待服务' }).click()
  const letIn = front.getByRole('button', { name: /^确认进厅/ })
  await expect(letIn).toHaveCount(6)
  // A step is done only when the guest's own button is disabled, which must happen while the list
  // is still loading.
  const step = async (guest: Locator) => {
    await guest.click()
    await page.getByRole('button', { name: '确认进厅', exact: true }).last().click()
    await expect(guest).toBeDisabled()
  }
  // The reload after the first step takes 3 seconds, so the second step falls into that time.
  await backEnd.reply({ path: LIST, delay: 3000 })
  await step(letIn.first())
  await step(letIn.nth(1))
  // The first answer may be older than the second step.
  await expect(letIn.first()).toBeDisabled()
  // Two of the six guests have entered, so four buttons remain once the list is up to date.
  await expect(letIn).toHaveCount(4)
  expect(await backEnd.requests('/confirmIn')).toHaveLength(2)
})

test('after a step without an answer, the list loads again, even if it is still loading after another step', async ({ open, page, front, backEnd }) => {
  await open('lounge-orders')
  const letIn = front.getByRole('button', { name: /^确认进厅/ })
  const loads = async () => (await backEnd.requests(LIST)).length
  const step = async (guest: Locator) => {
    await guest.click()
    await page.getByRole('button', { name: '确认进厅', exact: true }).last().click()
  }
  await expect(letIn.first()).toBeVisible()
  // This holds the second load open for 9 seconds, longer than the test waits for the third one. A
  // third load that only followed the end of the second would come too late.
  await backEnd.reply({ path: LIST, delay: 9000 })
  await step(letIn.first())
  await expect.poll(loads).toBe(2)
  // The app can't tell whether this step took effect, so it has to warn the user and fetch the
  // real state.
  await backEnd.reply({ path: '/confirmIn', lost: true })
  await step(letIn.nth(1))
  await expect(page.getByText('操作可能已经生效，请先核对')).toBeVisible()
  await expect.poll(loads).toBe(3)
})

test('missing permissions can be loaded again; until then, those of the last start apply', async ({ open, page, front, phone, backEnd }) => {
  // This is the first start, so there are no earlier permissions to fall back on, and the scan
  // button must not appear.
  await backEnd.reply({ path: '/getInfo', drop: true })
  await open('lounge-orders')
  await expect(page.getByRole('button', { name: '扫码' })).toHaveCount(0)
  await front.getByRole('button', { name: '重试' }).click()
  await expect(front.getByText('联系人信息').first()).toBeVisible()
  await expect(page.getByRole('button', { name: '扫码' })).toBeVisible()

  // Now a successful start has gone before. The error is shown, but the earlier permissions keep
  // the orders visible.
  await backEnd.reply({ path: '/getInfo', body: { returnCode: '500', returnMsg: '用户中心维护中' } })
  await page.reload()
  await expect(page.getByText('用户中心维护中')).toBeVisible()
  await expect(front.getByText('联系人信息').first()).toBeVisible()

  // Another user must not inherit the permissions stored for the one before.
  await open('lounge-orders', { user: 'lounge-trainee' })
  await expect(front.getByText(/权限不足/)).toBeVisible()
  await expect(front.getByRole('searchbox')).toHaveCount(0)
  // The user may have got the permission since; without an answer it is unknown.
  await backEnd.reply({ path: '/getInfo', drop: true })
  await page.reload()
  // The stored answer was a refusal. Without a new answer the app offers to try again and doesn't
  // repeat that refusal.
  await expect(front.getByRole('button', { name: '重试' })).toBeVisible()
  await front.getByRole('button', { name: '重试' }).click()
  await expect(front.getByText(/权限不足/)).toBeVisible()
  await backEnd.reply({ path: '/getInfo', body: { returnCode: 200, data: { permissions: ['assistant:vip_room:query_order'] } } })
  // Pulling the page down by 60 pixels asks for the permissions again, so a new right works
  // without a restart.
  await phone.swipe({ x: 180, y: 200 }, { x: 180, y: 260 })
  await expect(front.getByRole('searchbox')).toBeVisible()
})

test('who may only contact guests can open an order by its address', async ({ open, front, backEnd }) => {
  await backEnd.reply({ path: '/getInfo', body: { returnCode: 200, data: { permissions: ['assistant:vip_room:contact_passenger'] } } })
  await open('lounge-orders', { page: '/pages/order/orderDetail?orderId=VR20240001' })
  // With an array, toContainText accepts further buttons in between. The separate check below is
  // therefore needed to rule out the button for entering.
  await expect(front.getByRole('button')).toContainText(['联系乘客', '完善资料', '复制'])
  await expect(front.getByRole('button', { name: '确认进厅' })).toHaveCount(0)
})

test('the legacy version has a list for each state, and the phone\'s back key clears the lounge', async ({ open, page, front, phone, backEnd }) => {
  await open('lounge-orders-legacy')
  await expect(front.getByText('联系人信息').first()).toBeVisible()
  await front.getByRole('tab', { name: '待服务' }).click()
  await front.getByRole('button', { name: '确认进厅' }).first().click()
  await page.getByRole('button', { name: '确认进厅' }).last().click()
  await expect(page.getByText('确认进厅成功!')).toBeVisible()
  // One load comes from the start, one from the opened tab and one from the step itself.
  await expect.poll(async () => (await backEnd.requests(LIST)).length).toBe(3)
  // Only a list that still shows the guest as waiting loads again.
  for (const tab of ['全部', '待服务', '全部']) {
    await front.getByRole('tab', { name: tab }).click()
    await expect(front.getByText('待服务', { exact: true }).nth(1)).toBeVisible()
    // The list of all orders still showed the guest as waiting, so its first return causes the
    // fourth load. The next two changes of tab find lists that are up to date, and the number
    // stays at 4.
    await expect.poll(async () => (await backEnd.requests(LIST)).length).toBe(4)
  }

  // The keys begin with the app's name, so entries of other apps in the same storage don't count.
  const storedKeys = () => page.evaluate(() => Object.keys(localStorage).filter(key => key.startsWith('lounge-orders-legacy/')))
  expect(await storedKeys()).not.toEqual([])
  // If leaving fails, the user stays signed in.
  await phone.failNextQuit()
  await phone.back()
  await expect(page.getByText('退出应用失败')).toBeVisible()
  expect(await phone.left()).toBe(false)
  // After the failed exit the app must still be able to load, so a tab that hasn't been opened yet
  // is tried.
  await front.getByRole('tab', { name: '服务中' }).click()
  await expect(front.getByText('联系人信息').first()).toBeVisible()
  await phone.back()
  await expect.poll(phone.left).toBe(true)
  // The storage may be emptied only by an exit that succeeds.
  expect(await storedKeys()).toEqual([])
})

test('in the legacy version, who has just entered can be reminded in the next tab at once', async ({ open, page, front, backEnd }) => {
  await open('lounge-orders-legacy')
  await front.getByRole('tab', { name: '待服务' }).click()
  const letIn = front.getByRole('button', { name: /^确认进厅/ }).first()
  // The label consists of the action and the guest. Without the action, the rest can find the same
  // guest's button in the next tab.
  const guest = (await letIn.getAttribute('aria-label'))!.replace('确认进厅 ', '')
  await letIn.click()
  await answer(page, '确认进厅')
  await expect(page.getByText('确认进厅成功!')).toBeVisible()
  await front.getByRole('tab', { name: '服务中' }).click()
  // This list must already contain the guest, although the step was taken in another tab.
  await front.getByRole('button', { name: `提醒登车 ${guest}` }).click()
  await answer(page, '确定发送')
  await expect(page.getByText('登车提醒成功!')).toBeVisible()
  expect(await backEnd.requests('/boardedRemind')).toHaveLength(1)
})

test('in the legacy version, a guest reminded on the order\'s page can\'t be reminded again from another tab', async ({ open, page, front, phone, backEnd }) => {
  await open('lounge-orders-legacy')
  await front.getByRole('tab', { name: '服务中' }).click()
  const name = (await front.getByRole('button', { name: /^提醒登车/ }).first().getAttribute('aria-label'))!
  const remind = front.getByRole('button', { name })
  await front.getByRole('tab', { name: '全部' }).click()
  // The card is found by its button, but the tap goes to a plain text in it, because it has to
  // open the order and not start the reminder.
  await front.locator('.card', { has: page.getByRole('button', { name }) }).getByText('乘车时间').click()
  await front.getByRole('button', { name: '提醒登车' }).click()
  await answer(page, '确定发送')
  await expect(front.getByRole('heading', { name: '已提醒登车' })).toBeVisible()
  await phone.back()
  await expect(remind).toHaveCount(0)
  // The tab shown next can't load its list and falls back on the old one, which still has the
  // guest's button. Only what the app remembers of the reminder can disable it.
  await backEnd.reply({ path: LIST, drop: true })
  await front.getByRole('tab', { name: '服务中' }).click()
  await expect(front.getByText('内容未能更新')).toBeVisible()
  await expect(remind).toBeDisabled()
})

test('in the legacy version, each tab keeps its own search text', async ({ open, front, backEnd }) => {
  await open('lounge-orders-legacy')
  const search = front.getByRole('searchbox')
  await search.fill('318204')
  await tap(front, '确认')
  await front.getByRole('tab', { name: '待服务' }).click()
  await expect(search).toHaveValue('')
  await front.getByRole('tab', { name: '全部' }).click()
  await expect(search).toHaveValue('318204')
  // The last change of tab sends nothing: the first tab comes back with its text and its list.
  // That is why there are three requests and not four.
  expect((await backEnd.requests(LIST)).map(({ body }) => (body as { keyWord: string }).keyWord)).toEqual(['', '318204', ''])
})

test('in the legacy version too, the back key asks before it leaves a step without an answer', async ({ open, page, front, phone, backEnd }) => {
  await page.clock.install()
  await open('lounge-orders-legacy')
  // The answer takes 5 seconds, so the step is still open when the back key is pressed.
  await backEnd.reply({ path: '/confirmIn', delay: 5000 })
  await front.getByRole('button', { name: '确认进厅' }).first().click()
  await page.getByRole('button', { name: '确认进厅' }).last().click()
  await expect.poll(() => backEnd.requests('/confirmIn')).toHaveLength(1)
  await page.clock.fastForward(10_000)
  await phone.back()
  // The app closes only after this answer; the back key alone must not leave while the step is
  // open.
  await page.getByRole('button', { name: '离开' }).click()
  await expect.poll(phone.left).toBe(true)
})

test('a password can be changed, and signing out closes the mini-app', async ({ open, page, front, phone, backEnd }) => {
  await open('lounge-orders', { page: '/pages/mine/mine' })
  await expect(front.getByText('贵宾厅主管')).toBeVisible()
  await front.getByText('密码修改').click()
  const save = front.getByRole('button', { name: '确认修改' })
  await save.click()
  await expect(page.getByText('原密码不能为空').first()).toBeVisible()
  // The new password ends with a space, and the request below must contain it unchanged. Trimming
  // would store a password other than the one typed.
  for (const [placeholder, text] of [['输入原密码', 'old 1'], ['输入新密码', 'new 1 '], ['请再次输入新密码', 'new 1 ']]) {
    // The exact match is needed because 输入新密码 is also part of the placeholder for repeating it.
    await front.getByPlaceholder(placeholder!, { exact: true }).fill(text!)
  }
  await save.click()
  await expect(front.getByRole('button', { name: '退出登录' })).toBeVisible()
  expect((await backEnd.requests('/updatePwd'))[0]).toMatchObject({ method: 'PUT', body: { oldPassword: 'old 1', newPassword: 'new 1 ' } })
  await front.getByRole('button', { name: '退出登录' }).click()
  await page.getByRole('button', { name: '确定' }).click()
  await expect.poll(phone.left).toBe(true)
})

test('orders in a reply are shown, whatever its return code', async ({ open, page, front, backEnd }) => {
  const records = [{ orderId: 'VR1', orderStatus: 'PAID', extStatus: 'WAIT_SERVICE', serviceCode: '318204' }]
  // The first answer has orders but no return code, and they are shown. The second has a code of
  // 500 and no orders, so its own message appears. The third claims success without data, which
  // counts as a failure with a general message.
  await backEnd.reply(
    { path: LIST, body: { data: { records, total: 1 } } },
    { path: LIST, body: { returnCode: '500', returnMsg: '厅室不存在', data: {} } },
    { path: LIST, body: { returnCode: 200, returnMsg: '操作成功', data: null } }
  )
  await open('lounge-orders')
  await expect(front.getByText('318204')).toBeVisible()
  await front.getByRole('tab', { name: '待服务' }).click()
  await expect(page.getByText('厅室不存在')).toBeVisible()
  await front.getByRole('button', { name: '重试' }).click()
  await expect(page.getByText('服务异常，请稍后再试！')).toBeVisible()
  await expect(front.getByRole('button', { name: '重试' })).toBeVisible()
})

test('a page that the host opens by redirect has no arrow', async ({ open, front }) => {
  await open('lounge-orders', { page: '/pages/order/orderList?action=redirect' })
  // The tab is awaited first, because a page that hasn't rendered yet would have no arrow either
  // and the next check would prove nothing.
  await expect(front.getByRole('tab', { name: '待服务' })).toBeVisible()
  await expect(front.getByRole('button', { name: '返回' })).toHaveCount(0)
})
