/*
 * Checks in a browser the statistics of train catering: the dashboard, the choice of a period, the
 * trains of a route and the charts. The clock is fixed before each test, so the expected dates can
 * be written out. `success` and `refused` build answers that are queued for a path and used up in
 * order, and `requestBodies` shows which periods were really requested. Many tests let an answer
 * fail or come late, to see that figures are never shown under the wrong period or route.
 */
import type { Locator, Page } from '@playwright/test'
import { expect, test, type BackEnd, type PreparedReply } from './fixtures'

/**
 * The name occurs twice: "month_bill" becomes "/pages/statement/month_bill/month_bill".
 */
const addressOf = (name: string) => `/pages/statement/${name}/${name}`
const requestBodies = async (backEnd: BackEnd, path: string) => (await backEnd.requests(path)).map(({ body }) => body)
/**
 * `more` comes last, so it can add a delay or replace the body.
 */
const success = (path: string, data: unknown, more: Partial<PreparedReply> = {}): PreparedReply => ({ path, body: { returnCode: 200, returnMsg: '操作成功', data }, ...more })
/**
 * The refusal is in the body alone. To the network, the request has succeeded.
 */
const refused = (path: string, returnMsg = '统计服务维护中'): PreparedReply => ({ path, body: { returnCode: 500, returnMsg, data: null } })
const day = (queryValue: string) => ({ queryType: 'DAY', queryValue })

/**
 * The heading is looked up from the page, because `has` searches inside each card. A locator based
 * on `front` would look for the whole front within the card and find nothing.
 */
const card = (front: Locator, title: string) => front.locator('.card', { has: front.page().getByRole('heading', { name: title }) }).first()
/** Chooses rows in the open wheels and confirms. */
async function choose(page: Page, ...rows: string[]) {
  // One wheel after the other, in the given order. `exact` keeps a row from matching a longer one
  // that contains its text.
  for (const row of rows) await page.getByRole('option', { name: row, exact: true }).click()
  await page.getByRole('button', { name: '确定' }).click()
}

// Only the date stands still. Timers go on, so delays and timeouts work as usual. Today is 5 March
// and yesterday 4 March.
test.beforeEach(({ page }) => page.clock.setFixedTime('2024-03-05T10:30:00+08:00'))

test.describe('the dashboard', () => {
  // Amounts come partly as numbers and partly as text, and the page has to cope with both.
  const sale = (histKey: string, yuan: number) =>
    ({ histKey, histValue: yuan, actuallyOrders: yuan / 100, actuallyAmount: String(yuan), averageAmount: '100.5', wx: 1, ali: 2, yl: 3, pos: 4, cash: '5.50' })

  test('shows the totals of the day and the comparison with yesterday', async ({ open, front, backEnd }) => {
    await backEnd.reply(
      success('/liveData/total', { totalMoney: '8123456.7', todayTotalMoney: 5210.5, currentMonthTotalMoney: '98000' }, { delay: 300 }),
      success('/customerOperation', { dayTotalNum: 328, homePageNewRate: '-3.2%' })
    )
    await open('ordering-stats')
    await expect(front).toContainText('昨日顾客328人')
    // The minus sign of "-3.2%" is shown as an arrow down.
    await expect(front).toContainText('同比增长率3.2%↓')
    // The total is filled up to two decimals: "8123456.7" becomes 8123456.70.
    await expect(front).toContainText('截止03月05日所有客运点餐实收8123456.70元')
    await expect(card(front, '日营业数据')).toContainText('5210.5元')
    // The sales are requested for today, the customers for yesterday.
    expect(await requestBodies(backEnd, '/liveData/total')).toEqual([day('2024-03-05')])
    expect(await requestBodies(backEnd, '/customerOperation')).toEqual([day('2024-03-04')])
  })

  test('loads the latest days once, and shows the day whose column is tapped', async ({ open, front, backEnd }) => {
    // The first request gets no answer, the second one three days across the end of a month.
    await backEnd.reply({ path: '/liveDayData', drop: true }, success('/liveDayData', { histogramList: [sale('2024-02-29', 123_456), sale('2024-03-01', 55_500), sale('2024-03-02', 98_765)] }))
    await open('ordering-stats')
    const days = card(front, '日营业数据')
    const fold = days.getByRole('button', { name: /日营业数据/ })
    await fold.click()
    await expect(days.getByText('加载失败')).toBeVisible()
    // The link is independent of the figures, so it has to be there although they failed to load.
    await expect(days.getByRole('button', { name: '列车营业额对比' })).toBeVisible()
    // Opening it again retries after a failure.
    await fold.click()
    await fold.click()
    // The latest day is selected at first. Its 98765 yuan are shown in units of ten thousand:
    // 9.8765, rounded to 9.88. For 29 February, 123456 becomes 12.35.
    await expect(days).toContainText('￥9.88')
    await expect(days).toContainText('2024年03月')
    await days.getByText('29日').click()
    await expect(days).toContainText('￥12.35')
    await expect(days).toContainText('2024年02月')
    await expect(days).toContainText('现金5.50元')
    // Folding and unfolding keeps the chosen day.
    await fold.click()
    await expect(days.getByText('付款方式')).toBeHidden()
    await fold.click()
    await expect(days).toContainText('￥12.35')
    // The failed request and its repetition. Unfolding the loaded card again sent nothing.
    expect(await requestBodies(backEnd, '/liveDayData')).toEqual([{}, {}])
  })

  test('leads to every report', async ({ open, front, phone }) => {
    await open('ordering-stats')
    const entries = front.locator('.tile')
    // `allTextContents` doesn't wait, so the tiles have to be complete before their titles are
    // read.
    await expect(entries).toHaveCount(12)
    for (const title of await entries.allTextContents()) {
      // The titles were read as plain texts beforehand, so the loop goes on after each return to
      // the dashboard.
      await entries.getByText(title, { exact: true }).click()
      await expect(front.getByRole('heading', { level: 1 })).toHaveText(title)
      await expect(front.getByRole('button', { name: /^2024-0/ })).toBeVisible()
      await expect(front.locator('.card').first()).toBeVisible()
      await phone.back()
    }
    await card(front, '会员数据').getByRole('button', { name: '更多数据' }).click()
    await expect(front.getByRole('heading', { level: 1 })).toHaveText('会员数据')
  })

  test('retries at each return if the user failed to load', async ({ open, front, backEnd, phone, messages }) => {
    await open('ordering-stats')
    await expect(front.locator('.tile')).toHaveCount(12)
    // Prepared between the two starts, so that the first one still gets the permissions and the
    // second one doesn't.
    await backEnd.reply(refused('/getInfo'))
    await open('ordering-stats', { launch: { vipRoomId: 1 } })
    await expect(front.getByText('数据没有更新')).toBeVisible()
    // The toast is a general text. The reason in the refusal isn't shown.
    expect((await messages()).map(({ text }) => text)).toEqual(['用户查询失败'])
    // The two starts have sent two requests, so the first return makes it three and the second one
    // four.
    for (const times of [3, 4]) {
      // Until then, the permissions of the last start apply.
      await front.getByText('月账单').click()
      await phone.back()
      await expect.poll(async () => (await backEnd.requests('/getInfo')).length).toBe(times)
    }
    await expect(front.getByText('数据没有更新')).toBeHidden()
  })

  test('shows only the sales to users without the permission', async ({ open, front, backEnd }) => {
    await open('ordering-stats', { user: 'stats-trainee' })
    await expect(front.getByText('权限不足')).toBeVisible()
    await card(front, '月营业数据').getByRole('button', { name: /月营业数据/ }).click()
    await expect(front.getByText('列车营业额对比')).toBeVisible()
    await expect(front.locator('.tile')).toHaveCount(0)
    // The totals aren't just hidden: they aren't even requested.
    expect(await backEnd.requests('/liveData/total')).toEqual([])
  })
})

test.describe('a period', () => {
  test('can be chosen from wheels or step by step, with one request each', async ({ open, page, front, backEnd }) => {
    await open('ordering-stats', { page: addressOf('business_analysis') })
    await expect(front.getByRole('heading', { name: '日营业概况' })).toBeVisible()
    // The report starts with yesterday, the latest day that can be chosen.
    await expect(front.getByRole('button', { name: '下一日' })).toBeHidden()
    await front.getByRole('tab', { name: '周' }).click()
    // A tap on the sheet beside its controls mustn't close it, as the cancel button is needed
    // next.
    await page.locator('.sheet').click({ position: { x: 20, y: 20 } })
    await page.getByRole('button', { name: '取消' }).click()
    // Cancelling the wheels also takes back the change of the tab.
    await expect(front.getByRole('tab', { name: '日' })).toHaveAttribute('aria-selected', 'true')

    await front.getByRole('tab', { name: '周' }).click()
    // Weeks run from Friday to Thursday. This one starts on 31 December 2021 but is listed under
    // 2022, the year in which it ends.
    await choose(page, '2022年', '12月31日-1月6日')
    await expect(front.getByRole('heading', { name: '周营业概况' })).toBeVisible()
    await expect(front.getByText('同比上周')).toBeVisible()
    await front.getByRole('button', { name: '下一周' }).click()
    await expect(front.getByText('2022-01-07~2022-01-13')).toBeVisible()
    await front.getByRole('button', { name: '上一周' }).click()
    // The first week of 2022 is the earliest one, so there is no step back from it.
    await expect(front.getByRole('button', { name: '上一周' })).toBeHidden()
    const week = (queryValue: string) => ({ queryType: 'WEEK', queryValue })
    // The complete list, in order: the cancelled choice sent nothing, and a week visited before is
    // requested again.
    await expect.poll(() => requestBodies(backEnd, '/businessOperation')).toEqual([
      day('2024-03-04'), week('2021-12-31~2022-01-06'), week('2022-01-07~2022-01-13'), week('2021-12-31~2022-01-06')
    ])
  })

  test('that fails to load leaves the figures of the previous one, with its name', async ({ open, front, backEnd, messages }) => {
    await open('ordering-stats', { page: addressOf('business_analysis') })
    const summary = card(front, '日营业概况')
    // Kept as plain text, to compare the card before and after the failure.
    const before = await summary.textContent()
    await backEnd.reply(refused('/businessOperation'))
    await front.getByRole('button', { name: '上一日' }).click()
    await expect(front.getByText('以下仍是 2024-03-04 的数据')).toBeVisible()
    expect(await summary.textContent()).toBe(before)
    expect((await messages()).map(({ text }) => text)).toEqual(['统计服务维护中'])
    await front.getByRole('button', { name: '重试' }).click()
    await expect(front.getByText('以下仍是')).toBeHidden()
    // The retry loads the day that failed, 3 March, and not the one still shown.
    expect(await summary.textContent()).not.toBe(before)
  })

  test('that fails because of an expired login leads back to the staff app', async ({ open, page, front, backEnd, phone }) => {
    await open('ordering-stats', { page: addressOf('business_analysis') })
    await expect(front.getByRole('heading', { name: '日营业概况' })).toBeVisible()
    // The login is reported as expired in the body, not by the HTTP status.
    await backEnd.reply({ path: '/businessOperation', body: { returnCode: 401, data: null } })
    await front.getByRole('button', { name: '上一日' }).click()
    await expect(page.getByText('登录状态已失效,请重新登录!')).toBeVisible()
    // Closing the message doesn't leave the report. That takes the button below.
    await phone.back()
    await expect(front.getByText('以下仍是 2024-03-04 的数据')).toBeVisible()
    await front.getByRole('button', { name: '返回重新登录' }).click()
    await expect.poll(phone.left).toBe(true)
  })

  test('that failed in every part of a report is loaded for all of them with one retry', async ({ open, front, backEnd }) => {
    await backEnd.reply(...['/orderPieSumMoney', '/hotFoods', '/unsalableFoods'].map(path => ({ path, drop: true })))
    await open('ordering-stats', { page: addressOf('order_food_data') })
    const again = front.getByRole('button', { name: '重试' })
    // Each of the three parts shows its own failure, but tapping one button repeats all three
    // requests.
    await expect(again).toHaveCount(3)
    await again.first().click()
    await expect(front.locator('.bars')).toHaveCount(2)
    await expect(card(front, '渠道比例')).toContainText('元')
  })

  test('that the monthly bill refuses shows the reason from either of two fields', async ({ open, front, backEnd, messages }) => {
    // `fields` comes last and adds one or both of the texts.
    const refusal = (fields: object) => ({ path: '/getMonthBill', body: { returnCode: '500', data: null, ...fields } })
    await backEnd.reply(refusal({ returnMsg: '账单生成中' }), refusal({ returnMsg: 'error', message: '账单尚未结算' }))
    await open('ordering-stats', { page: addressOf('month_bill') })
    await front.getByRole('button', { name: '重试' }).click()
    // In the second refusal `returnMsg` is just "error", so the text is taken from `message`.
    await expect.poll(async () => (await messages()).map(({ text }) => text)).toEqual(['账单生成中', '账单尚未结算'])
    await front.getByRole('button', { name: '上一月' }).click()
    await expect(card(front, '订单量走势')).toBeVisible()
    // One step back leads to February, so the bill starts with the current month, unlike the daily
    // reports.
    expect((await requestBodies(backEnd, '/getMonthBill')).at(-1)).toEqual({ queryType: 'MONTH', queryValue: '2024-02' })
  })

  test('chosen last is the one shown', async ({ open, front, backEnd }) => {
    await open('ordering-stats', { page: addressOf('order_qrcode_ratio') })
    await expect(card(front, '渠道比例')).toBeVisible()
    const ratio = (totalPosMoney: number, delay: number) => success('/orderPieSumMoney', { totalQrTimes: 1, totalPosTimes: 2, totalQrMoney: 3, totalPosMoney }, { delay })
    // The first step back gets its answer after 900 ms, the second one at once, so the answers
    // arrive in reverse order.
    await backEnd.reply(ratio(111, 900), ratio(222, 0))
    const back = front.getByRole('button', { name: '上一日' })
    await back.click()
    await back.click()
    await expect(card(front, '渠道比例')).toContainText('222元')
    // Longer than the 900 ms of the outdated answer, which has arrived by then and must not have
    // replaced 222.
    await front.page().waitForTimeout(1000)
    await expect(card(front, '渠道比例')).toContainText('222元')
  })
})

test.describe('the trains of a route', () => {
  const LIST = '/dayTrainReportAmount'
  const TRAINS = '/getTrainInfoByRoute'
  // The names contain characters with a meaning in web addresses. They have to reach the requests
  // unchanged, and "%20" must not turn into a space.
  const routes = [{ routeDate: '2024-03-05', routes: 'G1/G2&G3', payAmount: '310.50' }, { routeDate: '2024-03-05', routes: 'D7%20', payAmount: 90 }]
  const trains = (trainNum: string, delay = 0) => success(TRAINS, { trainInfoList: [{ trainNum, payAmount: 45 }] }, { delay })

  test('are never shown below another route, however late they load', async ({ open, front, backEnd }) => {
    // The trains of the first route come 900 ms late, when the second route is already open.
    await backEnd.reply(success(LIST, routes), trains('G1', 900), trains('D7'))
    await open('ordering-stats', { page: addressOf('business_contrast') })
    await front.getByRole('button', { name: '310.50元' }).click()
    await front.getByRole('button', { name: '90元' }).click()
    // "D7" and "45元" without a space between them, as the two texts of one entry.
    await expect(front.getByRole('listitem')).toHaveText(['D745元'])
    await front.page().waitForTimeout(1000)
    await expect(front.getByRole('listitem')).toHaveText(['D745元'])

    await backEnd.reply(refused(TRAINS))
    await front.getByRole('button', { name: '310.50元' }).click()
    await expect(front.getByText('加载失败')).toBeVisible()
    // The trains of the route opened before must be gone, even though the new ones couldn't be
    // loaded.
    await expect(front.getByRole('listitem')).toHaveCount(0)
    // The second tap closes the route, and its failure goes with it.
    await front.getByRole('button', { name: '310.50元' }).click()
    await expect(front.getByText('加载失败')).toBeHidden()
    // Closing a route also sends a request.
    await expect.poll(async () => (await backEnd.requests(TRAINS)).length).toBe(4)
  })

  test('open with the first tap of a double tap, though the second one hits another route', async ({ open, front }) => {
    await open('ordering-stats', { page: addressOf('business_contrast') })
    const arrows = front.getByRole('button', { name: /元$/ })
    await arrows.first().click()
    await expect(front.getByRole('listitem').first()).toBeVisible()
    // Opening the third route closes the first, whose trains take up space above. The rows move
    // up, and the second tap meets another one.
    await arrows.nth(2).dblclick({ position: { x: 20, y: 20 } })
    await expect(arrows.nth(2)).toHaveAttribute('aria-expanded', 'true')
  })

  test('and its figures are requested for the period of the list', async ({ open, front, backEnd }) => {
    // The list loads for 5 March. The step back to 4 March is refused, so the old list stays.
    await backEnd.reply(success(LIST, routes), refused(LIST))
    await open('ordering-stats', { page: addressOf('business_contrast') })
    await front.getByRole('button', { name: '上一日' }).click()
    await expect(front.getByText('以下仍是 2024-03-05 的数据')).toBeVisible()
    await front.getByRole('button', { name: '310.50元' }).click()
    // The date is that of the list on the screen, not that of the failed step.
    await expect.poll(() => requestBodies(backEnd, TRAINS)).toEqual([{ ...day('2024-03-05'), routes: 'G1/G2&G3', routeDate: '2024-03-05' }])

    await backEnd.reply(success('/dayTrainReportDetail', { salesTotalMoney: '0.00', refundSum: 0 }))
    // The tap on the name opens the details of the route, while the amount beside it unfolds the
    // trains.
    await front.getByText('D7%20').click()
    // A refund count of 0 is a figure and has to be shown, not treated as missing.
    await expect(card(front, '销售金额')).toContainText('退款单数0')
    expect(await requestBodies(backEnd, '/dayTrainReportDetail')).toEqual([{ ...day('2024-03-05'), routes: 'D7%20', routeDate: '2024-03-05' }])
  })
})

test.describe('a chart', () => {
  test('of a month shows ten days at once, including the highest value, within its frame', async ({ open, front, backEnd }) => {
    // `day` starts at 0, so "03-3" has 1400 + 2 = 1402, the highest value, and "03-4" has 1400
    // again. The values lie close together and far from zero.
    const orderSum = Array.from({ length: 31 }, (_, day) => ({ orderHour: `03-${day + 1}`, payAliTimes: 1400 + (day % 3), payWechatTimes: 1399, payUnTimes: 1390 }))
    await backEnd.reply(success('/membersData', { orderSum, orderNum: [], reportOrderNum: [], newCustomers: [] }))
    await open('ordering-stats', { page: addressOf('order_contrast') })
    await expect(front.getByText('03-10', { exact: true })).toBeInViewport()
    await expect(front.getByText('03-12', { exact: true })).not.toBeInViewport()
    const plot = (await front.locator('.chart__plot').boundingBox())!
    const highest = (await front.locator('.chart__value').filter({ hasText: '1402' }).first().boundingBox())!
    // Allows two pixels above the plot, for the height of the text.
    expect(highest.y).toBeGreaterThanOrEqual(plot.y - 2)
    await front.getByText('03-4', { exact: true }).click()
    await expect(front.getByRole('status').filter({ hasText: '支付宝' })).toContainText('03-4 支付宝:1400人')
  })

  // The last text of the axis is the upper end of the scale.
  const top = (front: Locator) => front.locator('.chart__axis text').last()
  // The hour at 08:00 always has one customer, so the one at 09:00 decides the scale.
  const hours = (totalOldCustomers: number | string) => ({ reportOrderNum: [{ orderHour: '08:00', totalOldCustomers: 1 }, { orderHour: '09:00', totalOldCustomers }], orderNum: [], orderSum: [], newCustomers: [] })

  test('of members keeps its scale from day to day, and ignores data in a refusal', async ({ open, front, backEnd, messages }) => {
    // One answer for each period, from 4 March backwards: 3, 40 as text, 5 and a refusal.
    await backEnd.reply(success('/membersData', hours(3)), success('/membersData', hours('40')), success('/membersData', hours(5)), refused('/membersData'))
    await open('ordering-stats', { page: addressOf('repeat_order') })
    await expect(top(front)).toHaveText('6')
    const back = front.getByRole('button', { name: '上一日' })
    await back.click()
    await expect(top(front)).toHaveText('40')
    await back.click()
    await expect(front.locator('.chart__value').filter({ hasText: '5' })).toBeVisible()
    // 5 alone would need a smaller scale. It stays at 40, so that the columns of different days
    // can be compared.
    await expect(top(front)).toHaveText('40')
    await front.getByText('09:00').click()
    await expect(front.getByRole('status').filter({ hasText: '重复下单' })).toHaveText('09:00 重复下单:5人')

    await back.click()
    // The third step, to 1 March, was refused, so the figures of 2 March remain. This page tells
    // it without a toast.
    await expect(front.getByText('以下仍是 2024-03-02 的数据')).toBeVisible()
    expect(await messages()).toEqual([])
  })

  test('of members without orders still has its titles', async ({ open, front, backEnd }) => {
    await backEnd.reply(success('/membersData', { ...hours(0), reportOrderNum: [] }))
    await open('ordering-stats', { page: addressOf('vip_data') })
    // The title of a card and the name in its legend, which differ for the last two.
    for (const [title, name] of [['点餐客流', '点餐客流'], ['重复下单', '重复下单'], ['客流下单对比', '支付方式'], ['新增用户数', '新增用户']] as const) {
      await card(front, title).scrollIntoViewIfNeeded()
      await expect(card(front, title)).toContainText('暂无数据')
      await expect(card(front, title).getByRole('button')).toHaveText([name])
    }
  })

  test('of dishes grows with their number, and a refusal isn\'t shown as an empty list', async ({ open, front, backEnd }) => {
    const dishes = [{ itemName: '话梅', orderTimes: 0 }, { itemName: '黑椒牛柳意大利面', orderTimes: '7' }, { itemName: '黑椒牛柳意大利面饭', orderTimes: 28 }]
    // The refusal contains an empty list. If it were used, three dishes would turn into none.
    await backEnd.reply(success('/unsalableFoods', dishes), { path: '/unsalableFoods', body: { returnCode: 500, data: [] } })
    await open('ordering-stats', { page: addressOf('unsalable_foods') })
    const bars = front.locator('.bars i i')
    // The widths are shares of the highest count: 0, 7 of 28 and 28 of 28. The "7" is text and
    // still counts as a number.
    await expect.poll(() => bars.evaluateAll(bars => bars.map(bar => (bar as HTMLElement).style.width))).toEqual(['0%', '25%', '100%'])
    // The tallest column stays within the frame.
    await expect.poll(() => front.locator('.chart__plot rect').last().getAttribute('y').then(Number)).toBeGreaterThan(0)
    await front.getByRole('button', { name: '上一日' }).click()
    await expect(front.getByText('以下仍是 2024-03-04 的数据')).toBeVisible()
    await expect(front.locator('.bars li')).toHaveCount(3)
  })

  test('of best-selling dishes cuts names after eight characters, and can show a dish without a name', async ({ open, front, backEnd }) => {
    // The second name has exactly eight characters and stays whole. The first one has nine, so it
    // loses the last and gets three dots.
    await backEnd.reply(success('/hotFoods', [{ itemName: '黑椒牛柳意大利面饭', orderTimes: 28 }, { itemName: '黑椒牛柳意大利面', orderTimes: 7 }, { itemName: null, orderTimes: 1 }]))
    await open('ordering-stats', { page: addressOf('hotsale_foods') })
    await expect(front.locator('.bars span')).toHaveText(['1.黑椒牛柳意大利面...', '2.黑椒牛柳意大利面', '3.--'])
  })
})
