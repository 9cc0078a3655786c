/*
 * Plays a rider working through the mini-app `rider-dispatch` in a browser, and checks both the
 * messages on screen and the requests recorded by the simulated back end. A test that needs a
 * special reply queues it with `backEnd.reply` before the action that asks for it; once queued
 * replies are used up, the back end gives its own answers again. Most steps end in a dialog, which
 * `answer` reads and closes before the next step can go on. The first test goes through signing
 * in, accepting, collecting and delivering in one run, so its later counts depend on its earlier
 * steps. Other tests open the order list directly as another `user`, which spares them the
 * sign-in.
 */
import type { Locator, Page } from '@playwright/test'
import { dialog, expect, tap, test } from './fixtures'

const ORDERS = '/pages/delivery/orderList/index'
const TOGETHER = '相近时间临近站台存在配送单，请勾选后进行统一配送！'

/**
 * Waiting for the text before clicking keeps the click from closing an earlier dialog that is
 * still on screen. The text may be just a part of the message.
 */
async function answer(page: Page, text: string, button = '我知道了') {
  await expect(dialog(page)).toContainText(text)
  // Without `exact`, a name also matches buttons that merely contain it, as `接单` is contained in
  // `开始接单`.
  await dialog(page).getByRole('button', { name: button, exact: true }).click()
}
/**
 * The name matches as a substring, so a tab is still found when its label also holds a number, as
 * `已完成` does with its 15.
 */
const choose = (front: Locator, tab: string) => front.getByRole('tab', { name: tab }).click()
/**
 * Clicks each box once, so the boxes must be unticked beforehand. The count has to be awaited
 * first: `all()` doesn't wait, and would return too few boxes, or none, while the list is still
 * loading.
 */
async function tickAll(front: Locator, count: number) {
  await expect(front.getByRole('checkbox')).toHaveCount(count)
  for (const box of await front.getByRole('checkbox').all()) await box.click()
}

test('a rider signs in, accepts the orders together, collects the meals and delivers them', async ({ open, page, front, backEnd, phone }) => {
  await open('rider-dispatch')
  await front.getByRole('button', { name: '仓库' }).click()
  await answer(page, '该功能暂未开发')
  await front.getByRole('button', { name: 'Norvel' }).click()
  await expect(front.getByText('临江南站')).toBeVisible()
  // Two quick clicks must lead to a single sign-in, which the count of requests below confirms.
  await front.getByRole('button', { name: '签到打卡' }).dblclick()
  await answer(page, '签到成功', '开始接单')
  expect(await backEnd.requests('/appOrder/signIn')).toHaveLength(1)

  await front.getByRole('checkbox').first().click()
  await tap(front, '接单')
  await answer(page, TOGETHER)
  // Takes back the tick set above; otherwise `tickAll` would untick this box and leave two orders
  // chosen instead of three.
  await front.getByRole('checkbox').first().click()
  await tickAll(front, 3)
  await tap(front, '接单')
  await answer(page, '请按时取餐配送', '好的')
  // The three orders have left this tab, so the same button now finds nothing to accept.
  await tap(front, '接单')
  await answer(page, '暂无订单，下拉刷新列表试试')
  // Reads the first recorded request. Had the refused attempt with one tick been sent, it would
  // come first here, and its ids wouldn't number three.
  const [{ ids }] = (await backEnd.requests('/receivingOrder')).map(({ body }) => body as { ids: number[] }) as [{ ids: number[] }]
  expect(ids).toHaveLength(3)

  await choose(front, '待取餐')
  // The three orders just accepted and one that was waiting here before.
  await tickAll(front, 4)
  await tap(front, '开始配送')
  await answer(page, '取餐成功', '好的')
  // The order of the numbers counts: the accepted ones come first, as they were sent before,
  // followed by the one whose number the test doesn't know.
  expect((await backEnd.requests('/dispatchingBegin'))[0]!.body).toEqual({ deliveryOrderNo: [...ids, expect.any(Number)] })
  await choose(front, '配送中')
  // Four orders just collected join two that were already on their way.
  await tickAll(front, 6)
  await tap(front, '完成')
  await answer(page, '订单已完成', '好的')
  await choose(front, '已完成')
  await expect(front.getByRole('tab', { name: '已完成' })).toContainText('15')
  await expect(front.getByRole('checkbox')).toHaveCount(0)
  await expect(front.getByText(/配送时间 \d\d:\d\d:\d\d - 暂无结束时间/)).toHaveCount(1)

  // A single step back leads from the list to the button where the way in began, not to the
  // sign-in in between.
  await phone.back()
  await expect(front.getByRole('button', { name: 'Norvel' })).toBeVisible()
})

test.describe('an order on its own page', () => {
  test('offers the next step however the success message was closed, and its list is refreshed', async ({ open, page, front, phone, backEnd }) => {
    await open('rider-dispatch', { user: 'rider-working', page: `${ORDERS}?type=edit` })
    await choose(front, '待取餐')
    // Works without `first()` because this tab holds exactly one order; a click on several matches
    // would fail.
    await front.getByText('配送单号').click()
    await expect(front.getByText(/^2\d\d\d\/\d\d\/\d\d$/)).toBeVisible()
    // Refuses one request; the second attempt gets the back end's own answer. The reason is
    // appended to the general message without a separator.
    await backEnd.reply({ path: '/dispatchingBegin', body: { success: false, returnCode: '500', returnMsg: '商户尚未出餐' } })
    await tap(front, '开始配送')
    await answer(page, '订单状态变更失败商户尚未出餐', '请再次尝试')
    await tap(front, '开始配送')
    await expect(dialog(page)).toContainText('请按时配送')
    // Closes the success message with the back key instead of its button. The order must still
    // move on to `完成`.
    await phone.back()
    await tap(front, '完成')
    await answer(page, '订单已完成', '好的')
    expect(await backEnd.requests('/dispatchingBegin')).toHaveLength(2)
    await expect(front.getByRole('button', { name: '完成' })).toHaveCount(0)
    await phone.back()
    // The only order of this tab has moved on, so an empty list proves that it was loaded again
    // after the return.
    await expect(front.getByText('暂无数据 下拉刷新订单列表')).toBeVisible()
  })

  test('can\'t be handled alone if others belong to it', async ({ open, page, front, backEnd }) => {
    await open('rider-dispatch', { user: 'rider-working', page: `${ORDERS}?type=edit` })
    await front.getByText('配送单号').first().click()
    await tap(front, '接单')
    await answer(page, TOGETHER)
    // The refusal comes from the mini-app itself, before anything is sent.
    expect(await backEnd.requests('/receivingOrder')).toEqual([])
  })
})

test('the remaining time follows the clock, even after the phone was asleep, and ends at zero', async ({ open, page, front, backEnd }) => {
  // Months count from zero, so this is 15 May, 14:00, half an hour before the departure below. The
  // clock must be installed before the mini-app is opened, so that its timers use it.
  await page.clock.install({ time: new Date(2024, 4, 15, 14) })
  const order = { id: 1, deliveryOrderNo: 'PS1', trainNumber: 'G1025', platform: '5站台', departureTime: '2024-05-15 14:30:00' }
  await backEnd.reply({ path: '/realtime', body: { success: true, returnCode: 200, data: [order] }, times: 2 })
  await open('rider-dispatch', { user: 'rider-working', page: `${ORDERS}?type=edit` })
  await choose(front, '配送中')
  // The installed clock keeps running, so some seconds may already have passed since 14:00.
  await expect(front.getByRole('timer')).toHaveText(/^00:(30:00|29:\d\d)$/)
  // Jumps ahead and fires due timers at most once, like a phone waking up. A countdown that took
  // off a second per tick would still show about 29 minutes; one that reads the clock shows 10.
  await page.clock.fastForward('20:00')
  await expect(front.getByRole('timer')).toHaveText(/^00:(10:00|09:\d\d)$/)
  // Now it is about 14:40, ten minutes past departure, and the time must not turn negative.
  await page.clock.fastForward('20:00')
  await expect(front.getByRole('timer')).toHaveText('00:00:00')
})

test('the ticks are cleared whenever the orders have been loaded', async ({ open, front, phone, backEnd }) => {
  const order = (id: number) => ({ id, deliveryOrderNo: `PS${id}`, trainNumber: 'G1025', platform: '5站台', departureTime: '14:30:00' })
  const ordersReply = (...ids: number[]) => ({ path: '/realtime', body: { success: true, returnCode: 200, data: ids.map(order) } })
  // Order 2 is in both replies, so its tick must go too, although the order itself stays.
  await backEnd.reply(ordersReply(1, 2), ordersReply(2, 3))
  await open('rider-dispatch', { user: 'rider-working', page: `${ORDERS}?type=edit` })
  await tickAll(front, 2)
  await phone.swipe({ x: 180, y: 300 }, { x: 180, y: 600 })
  // The new order proves that the second reply is on screen before the ticks are counted.
  await expect(front.getByText('PS3')).toBeVisible()
  await expect(front.getByRole('checkbox', { checked: false })).toHaveCount(2)
})

test('a failure keeps what is shown, and says what failed', async ({ open, page, front, backEnd }) => {
  await open('rider-dispatch', { user: 'rider-working', page: `${ORDERS}?type=edit` })
  await tickAll(front, 3)
  await backEnd.reply({ path: '/receivingOrder', body: { success: false, returnCode: 500 } })
  await tap(front, '接单')
  await answer(page, '订单状态变更失败', '请再次尝试')
  await expect(front.getByRole('checkbox', { checked: true })).toHaveCount(3)
  await choose(front, '待取餐')
  await backEnd.reply({ path: '/realtime', body: { success: false, returnCode: 500, returnMsg: '' } })
  await choose(front, '待接单')
  await answer(page, '刷新订单失败，请稍后重试。')
  // The orders stay in spite of the failed load, but the ticks set before changing tabs are gone.
  await expect(front.getByRole('checkbox', { checked: false })).toHaveCount(3)

  await backEnd.reply({ path: '/changeOrderReceivingState', status: 500 })
  await tap(front, '开始接单')
  await answer(page, '确定要开始接单吗？', '确定')
  await answer(page, '暂停接单失败，请重试')
  // The switch shows by itself that the service has carried it out.
  await backEnd.reply({ path: '/changeOrderReceivingState', lost: true })
  // Unlike the failure with status 500, a lost reply leaves the change in force: the message asks
  // to check first, and the button already offers the opposite step.
  await tap(front, '开始接单')
  await answer(page, '确定要开始接单吗？', '确定')
  await answer(page, '操作可能已经生效，请先核对')
  await expect(front.getByRole('button', { name: '暂停接单' })).toBeVisible()

  await tickAll(front, 3)
  // Breaks both the acceptance and the loading of the list that follows it. The retry then finds
  // all three orders, so the broken request accepted none.
  await backEnd.reply({ path: '/receivingOrder', drop: true }, { path: '/realtime', drop: true })
  await tap(front, '接单')
  await answer(page, '订单状态变更失败', '请再次尝试')
  // The list tells by itself that it couldn't be reloaded.
  await tap(front, '加载失败，点击重试')
  await expect(front.getByRole('checkbox', { checked: false })).toHaveCount(3)
})

test('a refused sign-in shows the reason if it is meant for the rider', async ({ open, page, front, backEnd, phone }) => {
  await open('rider-dispatch')
  await front.getByRole('button', { name: 'Norvel' }).click()
  const refusal = { success: false, returnMsg: '不在签到时间内' }
  // The replies are used in this order, one per attempt. The same text is shown with code `10000`
  // but replaced by a general one with code `500`, and a bare status 500 gives the general one as
  // well.
  await backEnd.reply({ path: '/signIn', body: { ...refusal, returnCode: '10000' } }, { path: '/signIn', body: { ...refusal, returnCode: '500' } }, { path: '/signIn', status: 500 })
  for (const reason of [refusal.returnMsg, '打卡失败', '打卡失败']) {
    await front.getByRole('button', { name: '签到打卡' }).click()
    await answer(page, reason)
  }
  await front.getByRole('button', { name: '签到打卡' }).click()
  await expect(dialog(page)).toContainText('签到成功')
  // Leaving the success message with the back key doesn't undo the sign-in, so the next attempt is
  // turned down.
  await phone.back()
  await front.getByRole('button', { name: '签到打卡' }).click()
  await answer(page, '已签到，无法再次签到')
})

test.describe('the delivery post', () => {
  test('only shows the orders to a rider who has signed out', async ({ open, front }) => {
    await open('rider-dispatch', { user: 'rider-off' })
    await front.getByRole('button', { name: 'Norvel' }).click()
    await expect(front.getByText('配送单号')).toHaveCount(3)
    await expect(front.getByRole('checkbox')).toHaveCount(0)
    await front.getByText('配送单号').first().click()
    await expect(front.getByText('本站发车时间')).toBeVisible()
    // The pattern covers accepting as well as starting and pausing, as all these labels contain
    // `接单`.
    await expect(front.getByRole('button', { name: /接单/ })).toHaveCount(0)
  })

  test('stays closed without the permission, but a lost connection doesn\'t count as a missing permission', async ({ open, page, front, backEnd }) => {
    await open('rider-dispatch', { user: 'rider-barred' })
    await front.getByRole('button', { name: 'Norvel' }).click()
    await answer(page, '您没有该功能的权限，请联系管理员')
    // The permission is settled first; without it, the rider's data isn't even asked for.
    expect(await backEnd.requests('/riderInfo')).toEqual([])

    await backEnd.reply({ path: '/getInfoByJson', status: 500, times: 2 }, { path: '/riderInfo', drop: true })
    await open('rider-dispatch', { user: 'rider-working' })
    // Holds back the first click until the requests made on opening have been recorded.
    await expect.poll(async () => (await backEnd.requests('/getInfoByJson')).length).toBeGreaterThan(2)
    await front.getByRole('button', { name: 'Norvel' }).click()
    // Each click gets one step further: first the permission can't be read, then the rider's data
    // gets no answer, and at last both succeed. The first failure must not appear as a dialog,
    // which is how a missing permission is told.
    await expect(page.getByText('服务异常，请稍后再试！')).toBeVisible()
    await expect(dialog(page)).toHaveCount(0)
    await front.getByRole('button', { name: 'Norvel' }).click()
    await expect(page.getByText('获取骑手信息失败，请退出当前页面稍后重试')).toBeVisible()
    await front.getByRole('button', { name: 'Norvel' }).click()
    await expect(front.getByText('配送单号').first()).toBeVisible()
  })
})
