/*
 * Drives the train service pages in a browser as users with different roles and compares what the
 * page shows with the requests the back end received. A typical test opens the app, scans a code,
 * boards, then works on services or orders. Prepared replies are used up by matching requests in
 * order, so each has to be set before the step that triggers its request. Checks that something
 * did not happen come after a visible result or a fixed wait, since they would otherwise pass too
 * early.
 */
import type { Locator } from '@playwright/test'
import { barCode, formerCode, formerShortCode } from '../simulator/railway/trainCodes'
import { answer, expect, sheet, tap, test, type Phone } from './fixtures'

/**
 * Ends in an open parameter, so a test appends the status whose tab it wants: 0 lists orders with
 * an accept button, 1 those already accepted, 2 the finished ones.
 */
const LIST = '/pages/order/list?bottomNo=CR400AF-2013&orderStatus='
/**
 * An answer that does arrive but says no. The tests look for returnMsg on the page word for word,
 * so a distinct text in each test shows which request was refused.
 */
const refusal = (returnMsg: string) => ({ success: false, returnCode: '500', returnMsg, data: null })

/**
 * The accessible name starts with the state and goes on with more text, such as the number of
 * orders, hence a pattern anchored only at the start. The state goes into the pattern unescaped,
 * so it must not contain regular expression characters.
 */
const tile = (front: Locator, state: string) => front.getByRole('button', { name: new RegExp(`^${state}`) })
const toggle = (front: Locator, service: string) => front.getByRole('switch', { name: service })
const cards = (front: Locator) => front.locator('.record')

/**
 * What the phone will read is set first, because the tap starts the scan. The prompt has to be on
 * screen, so this works only while no train has been chosen; null stands for a scan that yields no
 * code.
 */
async function scan(front: Locator, phone: Phone, text: string | null) {
  await phone.scan(text)
  await tap(front, '请扫描餐车二维码绑定')
}

test('a purser boards, switches a service, accepts and finishes a request, and leaves', async ({ open, page, front, backEnd, phone }) => {
  await open('train-service')
  await expect(front.getByText('孙丽娜')).toBeVisible()
  await front.getByText('查看全部').click()
  await expect(page.getByText('请先绑定列车!')).toBeVisible()
  await scan(front, phone, barCode('CRH380A-2641').text)
  await expect(front.getByText('CRH380A-2641')).toBeVisible()
  await expect(front.locator('[aria-current]')).toHaveCount(1)
  await tap(front, '登乘')
  await expect(page.getByText('登乘成功')).toBeVisible()
  // Comparing the whole list also proves that boarding was requested just once. The type is JOIN
  // because this train raised no question about people on board.
  expect((await backEnd.requests('/purserBindBottomNo')).map(({ body }) => body)).toEqual([{ bottomNo: 'CRH380A-2641', boardingType: 'JOIN' }])

  await expect(toggle(front, '打扫卫生')).toBeChecked()
  await toggle(front, '补票服务').click()
  await expect(page.getByText('补票服务已开启')).toBeVisible()
  await expect(tile(front, '待接单')).toContainText('25')
  await tile(front, '待接单').click()
  await expect(cards(front).first()).toContainText('位置：')
  await expect(cards(front).nth(1)).toContainText('乘客：郑明轩')
  await cards(front).nth(1).click()
  await expect(front.getByText('申请信息')).toBeVisible()
  await tap(front, '确认接单')
  await expect(front.getByRole('heading', { name: '已接单' })).toBeVisible()
  await expect(front.getByText('接单人员')).toBeVisible()
  // A hidden check also passes while nothing is rendered yet, so the new heading is awaited first.
  // The same holds for the finish button below.
  await expect(front.getByRole('button', { name: '关闭订单' })).toBeHidden()
  await tap(front, '确认完成')
  await expect(front.getByRole('heading', { name: '已完成' })).toBeVisible()
  await expect(front.getByRole('button', { name: '确认完成' })).toBeHidden()

  await phone.back()
  await expect(front.getByRole('tab', { name: '待接单' })).toBeVisible()
  await phone.back()
  // One of the 25 waiting orders was accepted, so 24 are left. The number changes only if the page
  // asks again when the user returns from the list.
  await expect(tile(front, '待接单')).toContainText('24')
  await expect(toggle(front, '补票服务')).toBeChecked()
  await front.getByRole('button', { name: '更多' }).click()
  await tap(sheet(page), '解绑')
  await answer(page, '取消')
  // Cancelling must not send anything. The menu is then opened afresh, because the first choice
  // has closed it.
  expect(await backEnd.requests('/purserUnbindBottomNo')).toEqual([])
  await front.getByRole('button', { name: '更多' }).click()
  await tap(sheet(page), '解绑')
  await answer(page, '确定')
  await expect(front.getByText('请扫描餐车二维码绑定')).toBeVisible()
})

test.describe('boarding', () => {
  test('a purser decides about the people on board; after a refusal, the question stays open', async ({ open, page, front, backEnd, phone }) => {
    await open('train-service')
    // The trains are only shown.
    await backEnd.reply({ path: '/getBottomNoRunningTrain', body: refusal('交路查询维护中') })
    await scan(front, phone, barCode('CR400AF-2013').text)
    await expect(page.getByText('交路查询维护中')).toBeVisible()
    // The second tap comes 250 ms after the first, when the question may already be open under the
    // finger. It must neither answer nor dismiss it.
    await phone.doubleTap(front.getByRole('button', { name: '登乘' }), 250)
    await expect(page.getByRole('dialog')).toContainText('当前列车已被用户「 高建军,蒋雨桐 」登乘')
    await backEnd.reply({ path: '/purserBindBottomNo', body: refusal('列车长正在交接') })
    await tap(sheet(page), '强制登乘')
    await expect(page.getByText('列车长正在交接')).toBeVisible()
    await tap(sheet(page), '强制登乘')
    await expect(front.getByRole('button', { name: '更多' })).toBeVisible()
    // Exactly two requests: the refused one and its repetition from the sheet that stayed open. A
    // third would mean that the double tap had confirmed something, and a JOIN that the question
    // had been skipped.
    expect((await backEnd.requests('/purserBindBottomNo')).map(({ body }) => body)).toEqual(Array(2).fill({ bottomNo: 'CR400AF-2013', boardingType: 'FORCE' }))
  })

  test('a crew member boards without a question, by a code in the old format', async ({ open, front, backEnd, phone }) => {
    await open('train-service', { user: 'service-safety' })
    await scan(front, phone, formerCode('CRH380B-3711').text)
    await expect(front.getByText('CRH380B-3711')).toBeVisible()
    // Going back from the chosen train brings the scan prompt up again, which the next scan needs.
    // The train scanned last is the one that is boarded.
    await phone.back()
    await scan(front, phone, formerShortCode('CRH2A-2088').text)
    await expect(front.getByText('CRH2A-2088')).toBeVisible()
    await tap(front, '登乘')
    await expect(tile(front, '待接单')).toBeVisible()
    // A count of zero is true at once on an empty page, so it counts only after the tile above has
    // appeared. This user gets the orders but no service switches.
    await expect(front.getByRole('switch')).toHaveCount(0)
    expect(await backEnd.requests('/isBottomNoBind')).toEqual([])
    expect((await backEnd.requests('/trainMemberBoarding'))[0]!.body).toEqual({ bottomNo: 'CRH2A-2088', boardingType: 'JOIN' })
  })

  test('a code that leads to no train shows the reason', async ({ open, page, front, backEnd, phone, messages }) => {
    await open('train-service')
    const code = barCode('CRH380A-2641').text
    await backEnd.reply({ path: '/getTrainByPqCode', body: { returnCode: 200, returnMsg: '二维码维护中', data: { cdh: 'CRH380A-2641' } } })
    // The first code gets the prepared answer, which has no success flag: its message must be
    // shown despite the code 200 and the train in its data. That answer is then used up, so the
    // second code reaches the simulated train without an open shop, and the third is an address of
    // another site.
    for (const [text, reason] of [[code, '二维码维护中'], [barCode('CRH5A-5041').text, '未开店，无法登乘'], ['https://elsewhere.example/?CHN=1', '扫描的二维码不正确']] as const) {
      await scan(front, phone, text)
      await expect(page.getByText(reason)).toBeVisible()
    }
    // The messages so far are counted, because the loop has already produced some. A scan without
    // a code must add none, and the 300 ms give a wrong one time to show up.
    const before = (await messages()).length
    await scan(front, phone, null)
    await expect(front.getByText('请扫描餐车二维码绑定')).toBeVisible()
    await page.waitForTimeout(300)
    expect(await messages()).toHaveLength(before)
  })

  test('nothing is offered before it is known who is on board, nor without permission', async ({ open, page, front, backEnd }) => {
    // Set before opening, since the page asks who is on board as soon as it loads.
    await backEnd.reply({ path: '/queryBindBottomNo', body: refusal('登乘服务繁忙') })
    await open('train-service', { user: 'service-crew' })
    await expect(page.getByText('登乘服务繁忙')).toBeVisible()
    // A failed lookup is not the same as being on no train. Offering the scan here would let a
    // user who is already on board start boarding again.
    await expect(front.getByText('请扫描餐车二维码绑定')).toBeHidden()
    await tap(front, '重试')
    await expect(tile(front, '已接单')).toContainText('6')

    await open('train-service', { user: 'everybody-guest' })
    await expect(front.getByText('权限不足，请联系管理员')).toBeVisible()
  })
})

test('a user who has just boarded isn\'t asked to scan again while this is looked up', async ({ open, front, backEnd, phone }) => {
  await open('train-service')
  await scan(front, phone, barCode('CRH380A-2641').text)
  // Set after the scan and before boarding, so that the delay hits the lookup that follows
  // boarding and not the one made on opening.
  await backEnd.reply({ path: '/queryBindBottomNo', delay: 2000 })
  await tap(front, '登乘')
  await expect(front.getByText('加载中')).toBeVisible()
  await expect(front.getByText('请扫描餐车二维码绑定')).toBeHidden()
  await expect(tile(front, '待接单')).toBeVisible()
})

test('a user who has left the train stays off it, even if an earlier answer arrives late', async ({ open, page, front, backEnd, phone }) => {
  await open('train-service', { user: 'service-relieved' })
  // The detour through the list is needed because returning from it starts another lookup, and
  // that is the one to be delayed.
  await tile(front, '待接单').click()
  await expect(front.getByRole('tab')).toHaveCount(4)
  const late = { success: true, returnCode: '200', data: { isBind: 1, bindBottomNo: 'CR400AF-2013', trainServiceList: [] } }
  // This answer says the user is still on board. It is requested on the way back, before the user
  // leaves, and arrives only after the leaving is done.
  await backEnd.reply({ path: '/queryBindBottomNo', delay: 2500, body: late })
  await phone.back()
  await front.getByRole('button', { name: '更多' }).click()
  await tap(sheet(page), '解绑')
  await answer(page, '确定')
  await expect(front.getByText('请扫描餐车二维码绑定')).toBeVisible()
  // The wait starts after the lookup was sent, so the late answer is in by the time it ends. If it
  // were applied, the prompt would be replaced by the train.
  await page.waitForTimeout(2500)
  await expect(front.getByText('请扫描餐车二维码绑定')).toBeVisible()
})

test('if the answer to leaving the train is lost, the current state is shown', async ({ open, page, front, backEnd }) => {
  await open('train-service', { user: 'service-relieved' })
  await front.getByRole('button', { name: '更多' }).click()
  await tap(sheet(page), '解绑')
  // With the connection dropped, the page can't tell whether the user has left. It has to look the
  // state up again, and isBind 0 then leads to the scan prompt.
  await backEnd.reply(
    { path: '/purserUnbindBottomNo', drop: true },
    { path: '/queryBindBottomNo', body: { success: true, returnCode: '200', data: { isBind: 0, bindBottomNo: null } } }
  )
  await answer(page, '确定')
  await expect(front.getByText('请扫描餐车二维码绑定')).toBeVisible()
})

test('a switch shows the service\'s state, even after a refusal', async ({ open, page, front, backEnd }) => {
  await open('train-service', { user: 'service-relieved' })
  await expect(toggle(front, '垃圾清理')).toBeChecked()
  await backEnd.reply({ path: '/operatorPassengerService', body: refusal('服务暂不可操作') })
  // The type may be sent as text.
  const trainServiceList = [{ serviceType: '1', serviceStatus: '1' }]
  // A tap on a switch first looks up the current state, and this reply answers that lookup. If the
  // text '1' weren't understood as on, the tap would find the service already off and never reach
  // the refusal.
  await backEnd.reply({ path: '/queryBindBottomNo', body: { success: true, returnCode: '200', data: { isBind: '1', bindBottomNo: 'CR400AF-2013', trainServiceList } } })
  await toggle(front, '垃圾清理').click()
  await expect(page.getByText('服务暂不可操作')).toBeVisible()
  await expect(toggle(front, '垃圾清理')).toBeChecked()

  // The service makes the change, but neither its answer nor the new state arrives.
  await backEnd.reply({ path: '/operatorPassengerService', lost: true }, { path: '/queryBindBottomNo' }, { path: '/queryBindBottomNo', drop: true, times: 2 })
  // The replies are used in this order: the lookup before the change goes through, the change is
  // made but its answer is lost, and the next two lookups fail. The page therefore knows neither
  // the old nor the new state for certain.
  await toggle(front, '垃圾清理').click()
  await expect(page.getByText('操作可能已经生效，请先核对')).toBeVisible()
  await expect(front.getByText('内容未能更新')).toBeVisible()
  // The last known switches stay readable but sit in an inert container, so they can't be operated
  // on the basis of an outdated state.
  for (const service of ['垃圾清理', '打扫卫生']) await expect(toggle(front.locator('[inert]'), service)).toBeVisible()
  // The passengers don't have to wait for that.
  await tile(front, '待接单').click()
  await expect(cards(front).first()).toBeVisible()
  // The lookup on return fails once more, so only the tap on retry brings the real state.
  await backEnd.reply({ path: '/queryBindBottomNo', drop: true })
  await tap(front, '返回')
  await tap(front, '重试')
  // Off, although the page never got a confirmation: the change with the lost answer did take
  // effect.
  await expect(toggle(front, '垃圾清理')).not.toBeChecked()
  // Switching it on again is another change.
  await toggle(front, '垃圾清理').click()
  await expect(page.getByText('垃圾清理服务已开启')).toBeVisible()
  // After a reload the state can come only from the back end, which shows that the switch was not
  // just changed on screen.
  await page.reload()
  await expect(toggle(front, '垃圾清理')).toBeChecked()
})

test('a service that a colleague has switched on meanwhile is not switched off again', async ({ open, page, front, backEnd }) => {
  // Only the first lookup says off; the back end itself has this service on. The tap therefore
  // means switching on, and the lookup it triggers finds that already done.
  const earlier = { isBind: 1, bindBottomNo: 'CR400AF-2013', trainServiceList: [{ serviceType: 0, serviceStatus: 0 }] }
  await backEnd.reply({ path: '/queryBindBottomNo', body: { success: true, returnCode: '200', data: earlier } })
  await open('train-service', { user: 'service-relieved' })
  await toggle(front, '打扫卫生').click()
  await expect(page.getByText('打扫卫生服务已开启')).toBeVisible()
  // Success is reported without any change being sent. A request that merely toggled the service
  // would have switched it off.
  expect(await backEnd.requests('/operatorPassengerService')).toEqual([])
})

test.describe('the orders', () => {
  test('are closed only after a confirmation, and refreshed even if a step is refused', async ({ open, page, front, backEnd }) => {
    await open('train-service', { user: 'service-crew', page: `${LIST}1` })
    await expect(cards(front)).toHaveCount(6)
    await tap(cards(front).first(), '关闭订单')
    await expect(page.getByRole('alertdialog')).toContainText('关闭后将无法撤销操作')
    await answer(page, '取消')
    expect(await backEnd.requests('/operateOrder')).toEqual([])
    await tap(cards(front).first(), '关闭订单')
    await answer(page, '确定')
    await expect(cards(front)).toHaveCount(5)

    await backEnd.reply({ path: '/operateOrder', body: refusal('订单已由高建军处理') })
    // Counted just before the tap, so that the refresh after the refusal is exactly one more. It
    // is polled because the message can appear before the refresh is sent.
    const asked = (await backEnd.requests('/queryOrders')).length
    await tap(cards(front).first(), '确认完成')
    await expect(page.getByText('订单已由高建军处理')).toBeVisible()
    await expect.poll(async () => (await backEnd.requests('/queryOrders')).length).toBe(asked + 1)
    await expect(cards(front)).toHaveCount(5)
  })

  test('move on only one step, however quick the second tap', async ({ open, page, front, phone, backEnd }) => {
    await open('train-service', { user: 'service-crew', page: '/pages/order/detail?id=FW20139000' })
    await phone.doubleTap(front.getByRole('button', { name: '确认接单' }), 250)
    // Leaves time for a second request to arrive. The accept button gives way to the finish
    // button, so an unguarded second tap could complete the order at once.
    await page.waitForTimeout(600)
    expect(await backEnd.requests('/operateOrder')).toHaveLength(1)
    await tap(front, '确认完成')
    await expect(front.getByRole('heading', { name: '已完成' })).toBeVisible()
  })

  test('need one tap each: a quick second tap doesn\'t accept another one', async ({ open, page, front, phone, backEnd }) => {
    await open('train-service', { user: 'service-crew', page: `${LIST}0` })
    // The second card is used because, once its order is accepted, the next card can move up under
    // the finger. The four tabs at the end show that the tap didn't open an order's details
    // either.
    await phone.doubleTap(cards(front).nth(1).getByRole('button').last(), 250)
    await page.waitForTimeout(500)
    expect(await backEnd.requests('/operateOrder')).toHaveLength(1)
    await expect(front.getByRole('tab')).toHaveCount(4)
  })

  test('can be accepted while the last one\'s new state is loading', async ({ open, page, front, backEnd }) => {
    await open('train-service', { user: 'service-crew', page: `${LIST}0` })
    const take = front.getByRole('button', { name: '确认接单' })
    await expect(take).toHaveCount(20)
    // Set after the 20 orders have loaded, so it slows down the refresh that follows the first
    // acceptance. Only the order just accepted may be blocked in the meantime.
    await backEnd.reply({ path: '/queryOrders', delay: 4000 })
    await take.first().click()
    await expect(page.getByText('操作成功')).toBeVisible()
    await expect(take.first()).toBeDisabled()
    await take.nth(1).click()
    await expect.poll(async () => (await backEnd.requests('/operateOrder')).length).toBe(2)
    // The locator is evaluated anew each time, so after the refresh this may be the button of
    // another order.
    await expect(take.first()).toBeEnabled()
  })

  test('stay in their tab, and a failed page can be loaded again', async ({ open, page, front, backEnd }) => {
    // Holds back the finished orders of the first tab until the user is in another one. The four
    // closed orders must still be there afterwards, neither replaced nor added to.
    await backEnd.reply({ path: '/queryOrders', delay: 800 })
    await open('train-service', { user: 'service-crew', page: `${LIST}2` })
    await front.getByRole('tab', { name: '已关闭' }).click()
    await expect(cards(front)).toHaveCount(4)
    await page.waitForTimeout(800)
    await expect(cards(front)).toHaveCount(4)
    await expect(front.getByRole('button', { name: '关闭订单' })).toHaveCount(0)

    // The reply without a body lets page 1 through, so the failure hits page 2, which is loaded on
    // scrolling to the last card.
    await backEnd.reply({ path: '/queryOrders' }, { path: '/queryOrders', drop: true })
    await front.getByRole('tab', { name: '已完成' }).click()
    await cards(front).last().scrollIntoViewIfNeeded()
    await front.getByText('加载失败，点击重试').click()
    await expect(front.getByText('没有更多了')).toBeVisible()
    const asked = (await backEnd.requests('/queryOrders')).map(({ body }) => body as { pageNum: number; orderStatus: string })
    // Page 1 was asked for on opening and again on returning to the tab, page 2 once in vain and
    // once by the retry. Page 1 is not loaded again after the failure.
    expect(asked.filter(({ orderStatus }) => orderStatus === 'HAVE_FINISHED').map(({ pageNum }) => pageNum)).toEqual([1, 1, 2, 2])
  })
})

test('an order shows its details, and keeps them if a refresh fails', async ({ open, page, front, backEnd }) => {
  // The remark is shown as text: the tag stays literal, while the numeric character reference
  // becomes the emoji. The photos come as one comma-separated string, here four pictures, and
  // without a phone number its row is left out.
  const order = { orderId: 'FW1', orderStatus: 'HAVE_ORDER', serviceType: '0', coachNo: '05', seatNo: '12A', cleanLocation: '过道', remark: '<b>快&#128591;', photos: '/a.png,/b.png,/c.png,/d.png' }
  await backEnd.reply({ path: '/queryOrderDetail', body: { success: true, data: order } }, { path: '/queryOrderDetail', body: refusal('查询繁忙') })
  await open('train-service', { user: 'service-crew', page: '/pages/order/detail?id=FW1' })
  await expect(front.getByText('<b>快🙏')).toBeVisible()
  await expect(front.getByRole('button', { name: /^查看第/ })).toHaveCount(4)
  await expect(front.getByText('电话')).toBeHidden()
  await front.getByRole('button', { name: '查看第4张' }).click()
  await expect(page.getByText('4 / 4')).toBeVisible()
  // Going back in the browser closes only the picture view; the order must still be open for the
  // next tap.
  await page.goBack()
  await tap(front, '确认完成')
  await expect(page.getByText('订单不存在')).toBeVisible()
  await expect(front.getByText('内容未能更新')).toBeVisible()
  // The simulated back end doesn't know FW1, so the step is refused, and the refresh after it gets
  // the second prepared reply. The details from the first answer must survive both.
  await expect(front.getByText('过道')).toBeVisible()
})

test('all orders of a train set can be read with the permission', async ({ open, page, front, backEnd }) => {
  const all = '/pages/orderList?bottomNo=CR400AF-2013'
  await open('train-service', { user: 'service-chief', page: all })
  await expect(cards(front).nth(2)).toContainText('手机号：')
  await expect(cards(front)).toHaveCount(10)
  await expect(front.getByRole('button', { name: '确认接单' })).toHaveCount(0)
  // No status is sent, so orders in any state are returned, ten to a page.
  expect((await backEnd.requests('/queryOrders'))[0]!.body).toEqual({ bottomNo: 'CR400AF-2013', pageNum: 1, pageSize: 10 })
  await open('train-service', { user: 'service-crew', page: all })
  await expect(page.getByText('权限不足，请联系管理员').first()).toBeVisible()
  // Still the single request made by the first user: without the permission, the page doesn't even
  // ask for the orders.
  expect(await backEnd.requests('/queryOrders')).toHaveLength(1)
})
