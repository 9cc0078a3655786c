/*
 * Drives the meal booking through a browser, from choosing a day, a train and dishes to paying,
 * refunding and cancelling, and checks both the screen and the requests that reached the back end.
 * The helpers lead to a chosen day, a typed train number or an open menu, and the tests go on from
 * there. Replies queued with backEnd.reply are used up in order by the requests for their path, so
 * they are queued before the tap that causes the request. In the same way, phone.pay sets how a
 * payment ends, before or after it was started. The booking day is computed once and shared by the
 * helpers and the expected request bodies.
 */
import type { Locator, Page } from '@playwright/test'
import { dayText, daysFromNow, momentText } from '../simulator/framework'
import { answer, dialog, expect, sheet, tap, test } from './fixtures'

/**
 * Ends with an open orderId, so that a test appends its own, as in `${PAY}YG1`. The amount 12.5
 * has to appear as ¥12.50.
 */
const PAY = '/pages/pay/pay?orderAmount=12.5&orderId='

/**
 * Refunds close at 15:00 on the day before the meal. Three days ahead keeps them open at whatever
 * hour the tests run, while a meal tomorrow would fail in the afternoon.
 */
const day = dayText(daysFromNow(3))
/**
 * Cuts by position, which relies on the form YYYY-MM-DD: '2024-05-02' gives '2024', '05' and '02',
 * with the leading zeros kept.
 */
const bookDate = { year: day.slice(0, 4), month: day.slice(5, 7), day: day.slice(8), result: day }

/**
 * The dishes' buttons share one name, so the search starts from the group that is named after the
 * dish.
 */
const increaseButton = (front: Locator, dish: string) => front.getByRole('group', { name: dish }).getByRole('button', { name: '增加' })
/**
 * Matches the text anywhere in a record and takes the first one. The locator is evaluated anew at
 * each use, so the same call can find another record once the list has changed.
 */
const orderOf = (front: Locator, text: string) => front.locator('.record', { hasText: text }).first()

async function chooseDay(front: Locator) {
  // On 30 May, the day is 2 June: '2024-06' differs from '2024-05', so the calendar has to be
  // moved on. Three days cross one month boundary at most, so a single tap is enough.
  if (day.slice(0, 7) !== dayText().slice(0, 7)) await tap(front, '下一月')
  // Number drops the leading zero, so '02' is looked up as '2'.
  await tap(front, String(Number(bookDate.day)))
  await tap(front, '确定')
}
/**
 * Finds the field by its text, which is either the placeholder or a number entered before, such as
 * D22. With first(), the field has to come before any other text of that form. Each key is the
 * whole label of a button on the sheet, so 'G 高铁' is one tap.
 */
async function type(page: Page, front: Locator, ...keys: string[]) {
  await front.getByText(/请搜索车次进行查询|^[A-Z]?\d+$/).first().click()
  for (const key of keys) await tap(sheet(page), key)
  await tap(sheet(page), '确认')
}
/**
 * Starts from the first page and needs no search, because choosing the day already loads the
 * trains. It picks the carriage 后联 of the given train and confirms.
 */
async function openMenu(front: Locator, train = 'G1025') {
  await tap(front, '我要点餐')
  await chooseDay(front)
  await front.getByRole('radiogroup', { name: train }).getByRole('radio', { name: '后联' }).click()
  await tap(front, '确定')
}

test('a meal is ordered and paid at the second attempt; its refund is requested and withdrawn', async ({ open, page, front, backEnd, phone }) => {
  await open('staff-meal-booking')
  await expect(front.getByText(/^配餐提醒:用餐日期前一天/)).toBeVisible()
  await tap(front, '我要点餐')
  // Confirming without a day has to be refused with a message, so this comes before chooseDay.
  await tap(front, '确定')
  await expect(page.getByText('请选择日期')).toBeVisible()
  await chooseDay(front)
  // The keys add up to G102, which is only the beginning of a number: three trains are found,
  // G1025 among them.
  await type(page, front, 'G 高铁', '1', '0', '2')
  await tap(front, '搜索')
  await expect(front.getByRole('radiogroup')).toHaveCount(3)
  await front.getByRole('radiogroup', { name: 'G1025' }).getByRole('radio', { name: '前联' }).click()
  await tap(front, '确定')

  // An empty selection must not create an order; the single creation request expected below would
  // reveal it.
  await tap(front, '结算')
  await expect(page.getByText('请先选择餐品')).toBeVisible()
  await increaseButton(front, '红烧牛肉饭').click()
  await increaseButton(front, '红烧牛肉饭').click()
  await increaseButton(front, '清炖羊肉面').click()
  // Two portions at 15 and one at 15 make 45.
  await expect(front.getByText('合计：￥45.00')).toBeVisible()
  await tap(front, '结算')
  // The payment page writes the half-width ¥ and the menu the full-width ￥, so the menu's total
  // can't satisfy this check.
  await expect(front.getByText('¥45.00')).toBeVisible()
  // The rest element collects any further creation requests, and has to stay empty.
  const [created, ...others] = await backEnd.requests('/order/create')
  expect(others).toEqual([])
  // Additional fields are tolerated here, but an array has to have the same length, so exactly two
  // items are sent. The amount is the number 45, not a text.
  expect(created!.body).toMatchObject({
    bookDate: day, trainNo: 'G1025', addrType: '前联', itemAmt: 45, userAccount: expect.stringMatching(/^1\d{10}$/), paymentModel: 'quessapay',
    items: [{ itemName: '红烧牛肉饭', itemNum: 2, itemPrice: 15, addStatus: expect.any(String), redStatus: expect.any(String) }, { itemName: '清炖羊肉面', itemNum: 1 }]
  })

  // The outcome is set first, since the tap on 确定 starts the payment.
  await phone.pay('failure')
  await tap(front, '确定')
  await answer(page, '重新支付')
  // The second attempt uses the other way of paying, so its report must go to /payReturnForAl.
  await front.getByRole('radio', { name: '支付宝支付' }).click()
  await page.waitForTimeout(1000)
  await phone.pay('success')
  await tap(front, '确定')
  await expect(dialog(page)).toContainText('支付请求已提交')
  // The first attempt failed, and a failed payment must not be reported.
  expect(await backEnd.requests('/payReturnForWx')).toEqual([])
  // The optional chaining yields undefined until the report arrives, which lets the poll go on
  // instead of throwing.
  await expect.poll(async () => (await backEnd.requests('/payReturnForAl'))[0]?.headers['content-type']).toBe('application/x-www-form-urlencoded;charset=utf-8')
  // Going back must not lead to the payment again.
  await phone.back()

  await expect(front.getByRole('tab', { name: '全部' })).toHaveAttribute('aria-selected', 'true')
  await orderOf(front, '已订餐').click()
  await expect(front.getByText('支付宝支付')).toBeVisible()
  await tap(front, '申请退款')
  await tap(sheet(page), '申请退款')
  await expect(front.getByText('退款金额 ¥45')).toBeVisible()
  // The order was loaded before the refund was requested, so it has to be refreshed on going back;
  // otherwise it would still be shown as 已订餐.
  await phone.back()
  await expect(front.getByRole('heading', { name: '退款中' })).toBeVisible()
  await tap(front, '取消退款')
  await expect(front.getByRole('heading', { name: '已订餐' })).toBeVisible()
  // From here, three steps back lead to the list, the first page and out of the mini-app. A menu
  // or payment page left in the history would show up in between.
  await phone.back()
  await expect(front.getByRole('tab')).toHaveCount(2)
  await phone.back()
  await expect(front.getByRole('button', { name: '我要点餐' })).toBeVisible()
  await phone.back()
  expect(await phone.left()).toBe(true)
})

test.describe('a train', () => {
  test('has to be chosen again after each search, and a search needs digits', async ({ open, page, front, backEnd }) => {
    await open('staff-meal-booking')
    await tap(front, '我要点餐')
    await chooseDay(front)
    // The two radio buttons belong to different trains. The second choice has to clear the first,
    // since a meal goes to one carriage of one train.
    await front.getByRole('radiogroup', { name: 'G1025' }).getByRole('radio', { name: '后联' }).click()
    await front.getByRole('radiogroup', { name: 'G0033' }).getByRole('radio', { name: '前联' }).click()
    await expect(front.getByRole('radio', { checked: true })).toHaveCount(1)
    // The search gets the refusal and the reload gets the empty list.
    await backEnd.reply({ path: '/getTrainList', body: { code: '500', message: '车次查询维护中' } }, { path: '/getTrainList', body: { code: '000000', data: [] } })
    await tap(front, '搜索')
    await expect(page.getByText('车次查询维护中')).toBeVisible()
    await expect(front.getByText('暂无车次信息')).toBeVisible()
    await tap(front, '重新加载')
    await expect(front.getByText('暂无车次信息')).toBeHidden()
    // The carriage chosen before the search no longer counts, so confirming asks for one.
    await tap(front, '确定')
    await expect(page.getByText('请选择送餐车节')).toBeVisible()

    // A letter alone is refused and not taken over: the field still shows its placeholder.
    await type(page, front, 'G 高铁')
    await expect(page.getByText('请输入有效车次')).toBeVisible()
    await expect(front.getByText('请搜索车次进行查询')).toBeVisible()
    await type(page, front, 'D 动车', '2', '2')
    await tap(front, '搜索')
    await expect(front.getByRole('radiogroup').first()).toHaveAccessibleName(/^D22/)
    await tap(front, '重置')
    // The requests without a number come from choosing the day, the search and the reload. The
    // refused entry adds none, and D22 follows as the fourth.
    expect((await backEnd.requests('/getTrainList')).map(({ body }) => body)).toEqual(['', '', '', 'D22'].map(trainNo => ({ bookDate: day, trainNo })))
  })
})

test.describe('a menu', () => {
  test('stops at the user\'s maximum', async ({ open, page, front }) => {
    await open('staff-meal-booking')
    await openMenu(front)
    // These are 1 + 2 + 1 = 4 portions, the maximum for this user, at a total of 4 × 15 = 60.
    for (const dish of ['红烧牛肉饭', '清炖羊肉面', '清炖羊肉面', '梅菜扣肉饭']) await increaseButton(front, dish).click()
    await expect(increaseButton(front, '红烧牛肉饭')).toHaveAttribute('aria-disabled', 'true')
    // Playwright waits for a button with aria-disabled to become enabled, so the click has to be
    // forced. The tap must bring the message and leave the total at 60.
    await increaseButton(front, '红烧牛肉饭').click({ force: true })
    await expect(page.getByText('您已超过可点的最大数量')).toBeVisible()
    await expect(front.getByText('合计：￥60.00')).toBeVisible()
    // Removing a portion of another dish is enough to go on, because the maximum applies to the
    // sum of all dishes.
    await front.getByRole('group', { name: '清炖羊肉面' }).getByRole('button', { name: '减少' }).click()
    await expect(increaseButton(front, '红烧牛肉饭')).toHaveAttribute('aria-disabled', 'false')
  })

  test('skips the payment if the meal is free', async ({ open, front }) => {
    // This user's meals cost nothing, so settling has to lead straight to the list, with the order
    // already booked.
    await open('staff-meal-booking', { user: 'booking-guard' })
    await openMenu(front)
    await increaseButton(front, '红烧牛肉饭').click()
    await tap(front, '结算')
    await expect(orderOf(front, '已订餐')).toContainText('总价 ￥0.00')
    await tap(front, '返回')
    await expect(front.getByRole('button', { name: '我要点餐' })).toBeVisible()
  })

  test('orders each selection once, even if the payment page didn\'t open at first', async ({ open, page, front, backEnd, phone }) => {
    await open('staff-meal-booking')
    await openMenu(front)
    // Aborts requests with Payment in their address, so the page fails to load after its order has
    // been created.
    await page.route(/Payment/, route => route.abort())
    // The first round orders one dish for 15. The second adds another, which makes a new selection
    // and a new order for 30.
    for (const dish of ['红烧牛肉饭', '清炖羊肉面']) {
      await increaseButton(front, dish).click()
      await tap(front, '结算')
      await expect(front.getByText('页面加载失败，请检查网络')).toBeVisible()
      await phone.back()
    }
    await page.unroute(/Payment/)
    // The selection is the same as in the last round, so its order is used again. A third creation
    // request would make the check below fail.
    await tap(front, '结算')
    await expect(front.getByText('¥30.00')).toBeVisible()
    expect((await backEnd.requests('/order/create')).map(({ body }) => body)).toMatchObject([{ itemAmt: 15 }, { itemAmt: 30 }])
  })

  test('stays closed without permission to order, and can load the user again', async ({ open, page, front, backEnd }) => {
    // Two refusals keep the user unknown when the menu opens; the reload then gets the usual
    // answer.
    await backEnd.reply({ path: '/getInfo', body: { returnCode: 500, returnMsg: '用户中心繁忙' }, times: 2 })
    await open('staff-meal-booking', { user: 'booking-trainee' })
    await openMenu(front)
    await expect(page.getByText('用户中心繁忙')).toBeVisible()
    // Without a user there is nobody whose level could be asked for. Likewise, without permission
    // the menu isn't requested below.
    expect(await backEnd.requests('/queryUserStaffLevel')).toEqual([])
    await tap(front, '重新加载')
    await expect(page.getByText('您还没有点餐权限哦！')).toBeVisible()
    await expect(front.getByText('暂无餐品信息')).toBeVisible()
    expect(await backEnd.requests('/getMenuList')).toEqual([])
  })
})

test.describe('a payment', () => {
  // The id P1 lets a test recognise this payment in the report that is sent later.
  const created = { path: '/createPaymentForWx', body: { returnCode: '200', data: { data: 'order', paymentId: 'P1' } } }

  test('is reported even if its page has been left', async ({ open, page, front, backEnd, phone }) => {
    // The first tap on 确定 is refused, and the second one gets the payment P1.
    await backEnd.reply({ path: '/createPaymentForWx', body: { returnCode: '500', returnMsg: '订单已关闭' } }, created)
    await open('staff-meal-booking', { page: `${PAY}YG1` })
    await expect(front.getByText('¥12.50')).toBeVisible()
    await tap(front, '确定')
    await expect(page.getByText('订单已关闭')).toBeVisible()
    await page.waitForTimeout(1000)
    // The user returns without a result, so the payment stays open: a button tells of it, and no
    // dialog appears by itself.
    await phone.pay('leave')
    await tap(front, '确定')
    await expect(page.getByRole('button', { name: '有一笔支付未完成' })).toBeVisible()
    await expect(dialog(page)).toBeHidden()

    // The first step back brings up the dialog instead of leaving the page, and the second closes
    // it again.
    await phone.back()
    await expect(dialog(page)).toBeVisible()
    await phone.back()
    await expect(dialog(page)).toBeHidden()
    await tap(front, '返回')
    await expect(dialog(page)).toContainText('确定取消支付吗?')
    await answer(page, '确定')
    await expect(front.getByRole('tab')).toHaveCount(2)
    // The payment succeeds while the list is shown. It still has to be reported, exactly once, and
    // without a dialog on a page that has nothing to do with it.
    await phone.pay('success')
    await expect.poll(async () => (await backEnd.requests('/payReturnForWx')).map(({ body }) => body)).toEqual([{ paymentId: 'P1' }])
    await expect(dialog(page)).toBeHidden()
  })

  test('that the service doesn\'t know yet is reported again; meanwhile, its order can be neither paid nor cancelled', async ({ open, page, front, backEnd, phone }) => {
    // Counts anew at each call, so that it can be polled.
    const reports = async () => (await backEnd.requests('/payReturnForWx')).length
    // Six reports get no answer and the seventh does, which gives the 7 at the end. Until then the
    // order is listed as 待付款, although it has been paid.
    await backEnd.reply({ path: '/payReturnForWx', drop: true, times: 6 })
    await open('staff-meal-booking', { page: '/pages/list/list' })
    await phone.pay('success')
    await tap(orderOf(front, '待付款'), '立即支付')
    await tap(front, '确定')
    await expect.poll(reports).toBe(1)
    // Moving on to the order sends the unanswered report again.
    await answer(page, '查看订单')
    await expect.poll(reports).toBe(2)
    await tap(orderOf(front, '待付款'), '立即支付')
    await tap(front, '确定')
    await expect(page.getByText('订单已支付，正在等待系统确认')).toBeVisible()
    // The second attempt stops before a payment is created, so the user can't pay twice.
    expect(await backEnd.requests('/createPaymentForWx')).toHaveLength(1)
    await tap(front, '返回')
    await answer(page, '确定')
    await orderOf(front, '待付款').click()
    await tap(front, '取消订单')
    await tap(sheet(page), '确认取消')
    // The last report is answered, so the order is shown as paid.
    await expect(front.getByRole('heading', { name: '已订餐' })).toBeVisible()
    // The confirmation leads to another report instead of a cancellation, since a paid order must
    // not be cancelled.
    expect(await backEnd.requests('/order/cancel')).toEqual([])
    expect(await reports()).toBe(7)
  })

  test('on an iPhone counts as submitted at once, until it is known to have failed', async ({ open, page, front, backEnd, phone }) => {
    await backEnd.reply(created)
    await open('staff-meal-booking', { page: `${PAY}YG1`, platform: 'ios' })
    // The same outcome as in the first payment test, where it left the payment open without a
    // dialog; on this platform it counts as submitted.
    await phone.pay('leave')
    await tap(front, '确定')
    await expect(dialog(page)).toContainText('支付请求已提交')
    // The result arrives after the dialog has been shown, and has to correct it in place.
    await phone.pay('failure')
    await expect(dialog(page)).toContainText('支付请求提交失败')
    await answer(page, '重新支付')
    await expect(dialog(page)).toBeHidden()
    expect(await backEnd.requests('/payReturnForWx')).toEqual([])
  })
})

test('orders load page by page, and a refused page can be loaded again', async ({ open, page, front, backEnd }) => {
  await backEnd.reply({ path: '/myOrderList', body: { code: '500', message: '订单服务繁忙' } })
  await open('staff-meal-booking')
  await tap(front, '全部订单')
  await expect(page.getByText('订单服务繁忙')).toBeVisible()
  // A refusal must not look like an empty list.
  await expect(front.getByText('您的查询没有相关记录')).toBeHidden()
  await tap(front, '重试')
  await expect(orderOf(front, '待付款')).toBeVisible()
  const end = front.getByText('没有更多了')
  // Each page that loads makes the list longer and moves its end down, so scrolling is repeated.
  // The short timeout brings the next attempt soon.
  await expect(async () => {
    await front.locator('main').evaluate(element => element.scrollTo(0, element.scrollHeight))
    await expect(end).toBeVisible({ timeout: 300 })
  }).toPass()
  await tap(front, '返回顶部')
  await expect(orderOf(front, '待付款')).toBeInViewport()
  await front.getByRole('tab', { name: '待付款' }).click()
  await expect(front.locator('.record')).toHaveCount(1)
  const asked = (await backEnd.requests('/myOrderList')).map(({ body }) => body as { pageNo: number; pageSize: number; orderStatus: string })
  // Page 1 is asked for twice, as the first request was refused; a page number that went up in
  // spite of that would skip 20 orders. The other tab starts again at page 1.
  expect(asked.map(({ pageNo, pageSize, orderStatus }) => [pageNo, pageSize, orderStatus])).toEqual([[1, 20, ''], [1, 20, ''], [2, 20, ''], [3, 20, ''], [1, 20, 'WAIT_PAY']])
})

test.describe('an order', () => {
  const DETAIL = '/pages/list/detail?orderId=YG1&goodsNum=1'
  const order = { orderId: 'YG1', orderStatus: 'WAIT_PAY', deliveryTime: day, totalPrice: 15, realPay: 15, itemList: [] }
  // A code other than '000000' makes a refusal without data. Otherwise the given fields override
  // those of the order.
  const detail = (more: object = {}, code = '000000') => ({ path: '/order/detail', body: { code, message: '订单查询繁忙', data: code === '000000' ? { ...order, ...more } : null } })

  test('keeps what is shown if a refresh fails, and shows whether it was cancelled', async ({ open, page, front, backEnd, messages }) => {
    // The current time keeps the 20 minutes for paying from running out during the test.
    const createTime = momentText()
    // Used in turn by the opening, the retry, the refresh after the failed cancellation and the
    // refresh after the successful one.
    await backEnd.reply(detail({}, '500'), detail({ createTime }), detail({}, '500'), detail({ orderStatus: 'CANCELED', createTime }))
    await open('staff-meal-booking', { page: DETAIL })
    await tap(front, '重试')
    await expect(front.getByText('请在20分钟内付款，超时自动关闭')).toBeVisible()

    // Cancelling succeeds with the number 200. The text '000000', a success for the order's
    // details, counts as a failure here.
    for (const [code, text] of [['000000', '取消失败'], [200, '取消成功']] as const) {
      await backEnd.reply({ path: '/order/cancel', body: { code } })
      await tap(front, '取消订单')
      await tap(sheet(page), '确认取消')
      await expect.poll(async () => (await messages()).map(message => message.text)).toContain(text)
      // After the first attempt, the refresh is refused too, which doesn't cover the result.
      if (code === '000000') {
        await expect(front.getByText('内容未能更新')).toBeVisible()
        expect((await messages()).at(-1)!.text).toBe(text)
        await expect(front.getByText('¥15', { exact: true })).toBeVisible()
      }
    }
    await expect(front.getByRole('heading', { name: '已取消' })).toBeVisible()
    await expect(front.getByRole('button', { name: '立即付款' })).toBeHidden()
  })

  test('counts down by the clock, and is refreshed once when the time is over', async ({ open, page, front, backEnd }) => {
    // Created at 08:00:00, the order closes at 08:20:00, so 14 minutes 30 seconds are left. The
    // clock goes on running while the page loads, hence the pattern for 20 to 29 seconds.
    await page.clock.install({ time: '2024-05-01T08:05:30' })
    await backEnd.reply(detail({ createTime: '2024-05-01 08:00:00' }), detail({ orderStatus: 'CLOSED', createTime: '2024-05-01 08:00:00' }))
    await open('staff-meal-booking', { page: DETAIL })
    await expect(front.getByText(/剩余 14分2\d秒 自动取消/)).toBeVisible()
    // Jumps past the 14 minutes 30 seconds that were left, so the refresh gets the closed order.
    await page.clock.fastForward('14:40')
    await expect(front.getByRole('heading', { name: '已关闭' })).toBeVisible()
    // Another five minutes must not cause a third request.
    await page.clock.fastForward('05:00')
    expect(await backEnd.requests('/order/detail')).toHaveLength(2)
  })

  test('offers a refund until 15:00 on the day before', async ({ open, page, front, backEnd, phone }) => {
    // Fixes what the page reads as the current time, one minute before the deadline for a meal on
    // 2 May.
    await page.clock.setFixedTime('2024-05-01T14:59:00')
    await backEnd.reply(detail({ orderStatus: 'PAID', createTime: '2024-05-01 08:00:00', deliveryTime: '2024-05-02' }))
    await open('staff-meal-booking', { page: DETAIL })
    await expect(front.getByText('2024-05-02')).toBeVisible()
    await tap(front, '申请退款')
    await expect(page.getByRole('dialog').getByRole('button', { name: '申请退款' })).toBeVisible()
    await phone.back()
    await expect(page.getByRole('dialog')).toBeHidden()
    // The page isn't loaded again, so the deadline has to be checked at the tap. 15:00:00 itself
    // is already too late.
    await page.clock.setFixedTime('2024-05-01T15:00:00')
    await tap(front, '申请退款')
    // The list has to match in number and order, so a button 申请退款 can't be among them.
    await expect(page.getByRole('dialog').getByRole('button')).toHaveText(['', /\d+/, '关闭'])
  })

  test('whose refund failed says so, once its page has loaded', async ({ open, page, front, backEnd }) => {
    const commonOrder = { orderId: 'YG1', orderStatus: 'REFUNDED_FAIL', orderAmount: 15, refundApplyTime: '2024-05-01 08:00:00', updateTime: '2024-05-01 09:00:00', refundStatus: 'REFUNDED_FAIL' }
    await backEnd.reply({ path: '/refundDetail', body: { code: '500', message: '退款查询繁忙' } }, { path: '/refundDetail', body: { code: '000000', data: { commonOrder } } })
    await open('staff-meal-booking', { page: '/pages/list/refund?orderId=YG1' })
    await expect(page.getByText('退款查询繁忙')).toBeVisible()
    await tap(front, '重试')
    await expect(front.getByText('您的退款账户出现异常，请核查后联系我们')).toBeVisible()
    // The time of the request and that of the last update become the two steps, in this order.
    await expect(front.getByRole('listitem')).toHaveText(['退款中2024-05-01 08:00:00', '退款失败2024-05-01 09:00:00'])
  })
})
