/*
 * Plays through the write-off screen in a simulated app, and checks what the user sees together
 * with the request bodies the back end recorded. A code is handed to the simulated phone before
 * the scan button is tapped, the order then opens in a sheet, and confirming there sends the
 * write-off. Replies set with `backEnd.reply` must be in place before the request they are meant
 * for.
 */
import { expect, test } from './fixtures'

const LIST = '/order/verify/list'
const WRITE_OFF = '/order/verify/verifyCode'

test('a scanned order is checked and written off once', async ({ open, page, front, phone, backEnd }) => {
  await open('mall-write-off')
  await expect(front.getByText('云州东站咖啡（二层候车厅店）').first()).toBeVisible()
  expect((await backEnd.requests(LIST))[0]!.body).toEqual({ queryTimeType: 0, verificationFlag: false, orderStatus: 'PAID', pageNum: 1, pageSize: 10 })

  await phone.scan('MALL20270001')
  await front.getByRole('button', { name: '扫一扫' }).click()
  const sheet = page.getByRole('dialog', { name: '订单详情' })
  await expect(sheet).toContainText('待发货')
  await expect(sheet).toContainText('¥ 59.70')
  await sheet.getByRole('button', { name: '复制' }).click()
  expect(await phone.plugins()).toContainEqual({ name: 'clipboard', method: 'copy', values: ['MALL20270001'] })
  const confirm = sheet.getByRole('button', { name: '确认核销' })
  // The second click of the pair must not send a second write-off: the list of bodies compared
  // below has exactly one entry.
  await confirm.dblclick()
  await expect(sheet).toBeHidden()
  // The test types no verification code, so the page itself has to supply 385201 along with the
  // order number.
  await expect.poll(async () => (await backEnd.requests(WRITE_OFF)).map(({ body }) => body)).toEqual([{ orderId: 'MALL20270001', verificationCode: '385201' }])

  await phone.scan('MALL20270001')
  await front.getByRole('button', { name: '扫一扫' }).click()
  await expect(sheet).toContainText('已核销')
  await expect(confirm).toHaveCount(0)
})

test('if an order fails to load, the previous one isn\'t shown, and nothing can be written off', async ({ open, page, front, phone, backEnd }) => {
  await open('mall-write-off')
  await phone.scan('MALL20270001')
  await front.getByRole('button', { name: '扫一扫' }).click()
  const sheet = page.getByRole('dialog', { name: '订单详情' })
  await expect(sheet).toContainText('MALL20270001')
  await sheet.getByRole('button', { name: '取消' }).click()

  await backEnd.reply({ path: '/detail/MALL20270002', body: { code: '500', message: '系统繁忙' } })
  await phone.scan('MALL20270002')
  await front.getByRole('button', { name: '扫一扫' }).click()
  await expect(sheet.getByRole('button', { name: '重试' })).toBeVisible()
  // The shared prefix covers both orders, so neither the previous number nor the failed one may be
  // left in the sheet.
  await expect(sheet).not.toContainText('MALL2027')
  await expect(sheet.getByRole('button', { name: '确认核销' })).toHaveCount(0)
  await sheet.getByRole('button', { name: '重试' }).click()
  await sheet.getByRole('button', { name: '确认核销' }).click()
  await expect.poll(async () => (await backEnd.requests(WRITE_OFF)).map(({ body }) => body)).toMatchObject([{ orderId: 'MALL20270002' }])
})

test('the next order can be scanned only after the last write-off has finished', async ({ open, page, front, phone, backEnd }) => {
  await open('mall-write-off')
  const scan = async (code: string) => {
    await phone.scan(code)
    await front.getByRole('button', { name: '扫一扫' }).click()
  }
  const confirm = page.getByRole('button', { name: '确认核销' })
  // The answer takes 2000 ms and the trial click below gives up after 600 ms, so the write-off is
  // still running when the button is tried.
  await backEnd.reply({ path: WRITE_OFF, body: { code: '200' }, delay: 2000 })
  await scan('MALL20270001')
  await confirm.click()
  // A tap on the busy overlay doesn't uncover the scan button.
  await page.getByRole('status', { name: '加载中' }).click()
  await expect(front.getByRole('button', { name: '扫一扫' }).click({ trial: true, timeout: 600 })).rejects.toThrow('intercepts pointer events')
  // An ordinary click waits until nothing covers the button, so this scan goes through once the
  // first write-off is done.
  await scan('MALL20270002')
  await confirm.click()
  await expect.poll(async () => (await backEnd.requests(WRITE_OFF)).map(({ body }) => body)).toMatchObject([{ orderId: 'MALL20270001' }, { orderId: 'MALL20270002' }])
})

test('another filter reloads the list, and "全部" means any state', async ({ open, page, front, backEnd }) => {
  await open('mall-write-off')
  await front.getByRole('button', { name: '待核销' }).click()
  await page.getByRole('dialog').getByRole('button', { name: '全部' }).click()
  // `null` has to be sent explicitly; a missing field wouldn't match.
  await expect.poll(async () => (await backEnd.requests(LIST)).at(-1)!.body).toMatchObject({ orderStatus: null, pageNum: 1 })
})
