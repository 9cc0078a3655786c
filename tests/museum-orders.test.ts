/*
 * Checks in a browser how museum staff find visits and confirm entries: by scanning, by searching
 * and from the list of those who are waiting. `phone` stands in for the camera, gestures and the
 * back button, while `backEnd` prepares answers and records requests. Several tests delay or
 * refuse an answer to see that the list and the sheet stay correct in the meantime. Replies and
 * scan results have to be prepared before the tap that needs them.
 */
import { expect, test, toast } from './fixtures'

const LIST = '/museum/order/page/b'
const CONFIRM = '/museum/order/confirm/b'

test('a scanned visit is counted and confirmed once', async ({ open, page, front, phone, backEnd }) => {
  await open('museum-orders')
  await expect(front.getByText('确认进馆').first()).toBeVisible()
  await phone.scan('MV20240001')
  await page.getByRole('button', { name: '扫码' }).click()
  await expect(front.getByRole('heading', { name: '等待游客使用' })).toBeVisible()
  await front.getByRole('button', { name: '确认信息' }).click()

  const sheet = page.getByRole('dialog', { name: '确认人数' })
  // The refusal must leave the sheet open, because the same button is pressed again for the second
  // attempt.
  await backEnd.reply({ path: CONFIRM, body: { code: '500', message: '闸机通讯中，请稍后' } })
  await sheet.getByRole('button', { name: '确定' }).click()
  await expect(page.getByText('闸机通讯中，请稍后')).toBeVisible()
  // Slows down the second attempt, so that the message of the first one can be closed while it is
  // running.
  await backEnd.reply({ path: CONFIRM, delay: 1500 })
  await sheet.getByRole('button', { name: '确定' }).click()
  // Closing the message must not look as if nobody had entered.
  await phone.back()
  // The button stays disabled until the answer arrives, so nobody can be confirmed twice.
  await expect(sheet.getByRole('button', { name: '确定' })).toBeDisabled()
  await expect(page.getByText('确认成功')).toBeVisible()
  await expect(front.getByRole('heading', { name: '游客已使用' })).toBeVisible()
  await expect(front.getByRole('button', { name: '确认信息' })).toHaveCount(0)
  // One refused and one successful attempt. Closing the message added none.
  expect(await backEnd.requests(CONFIRM)).toHaveLength(2)
})

test('an unknown code opens nothing, and shows the reason', async ({ open, page, front, phone }) => {
  await open('museum-orders')
  await expect(front.getByText('取票人').first()).toBeVisible()
  await phone.scan('https://ticket.example/8821')
  await page.getByRole('button', { name: '扫码' }).click()
  await expect(page.getByText('未查询到该订单')).toBeVisible()
  await expect(front.getByRole('tab', { name: '全部' })).toBeVisible()
})

test('further pages of a search use the confirmed text', async ({ open, page, front, backEnd }) => {
  await open('museum-orders')
  await page.getByRole('button', { name: '搜索' }).click()
  const field = front.getByPlaceholder('请输入手机号或服务码进行搜索')
  await field.fill('1')
  await field.press('Enter')
  await expect(front.getByText('取票人').first()).toBeVisible()
  // Typed but not confirmed, so loading more has to go on with the search for "1".
  await field.fill('nobody')
  await front.getByRole('button', { name: /加载更多/ }).scrollIntoViewIfNeeded()
  await expect.poll(async () => (await backEnd.requests(LIST)).map(({ body }) => body))
    .toContainEqual({ keyword: '1', ext_status: '', pageNo: 2, pageSize: 10 })
  // Looks through all recorded requests, as the unconfirmed text must not have been sent in any of
  // them.
  expect(JSON.stringify(await backEnd.requests(LIST))).not.toContain('nobody')
  await field.press('Enter')
  await expect(page.getByText('未能搜索到数据')).toBeVisible()
})

test('the answer to an outdated search is ignored', async ({ open, page, front, backEnd }) => {
  await open('museum-orders')
  await page.getByRole('button', { name: '搜索' }).click()
  const field = front.getByPlaceholder('请输入手机号或服务码进行搜索')
  await backEnd.reply({ path: LIST, body: { code: '000000', data: { list: [], hasNextPage: false } }, delay: 1500 })
  // Waits for the answer to the first search, recognised by its text. The wait has to start before
  // that search is sent.
  const late = page.waitForResponse(reply => reply.url().endsWith(LIST) && reply.request().postData()!.includes('nobody'))
  await field.fill('nobody')
  await field.press('Enter')
  await field.fill('1387')
  await field.press('Enter')
  await expect(front.getByText('取票人').first()).toBeVisible()
  // The empty answer has arrived by now. The check is repeated because the results of the newer
  // search must survive it.
  await (await late).finished()
  await expect(front.getByText('取票人').first()).toBeVisible()
})

test('without permission, no visits are requested; missing permissions can be loaded again', async ({ open, page, front, phone, backEnd, messages }) => {
  await open('museum-orders', { user: 'museum-guest' })
  await expect(front.getByText(/权限/)).toBeVisible()
  await expect(page.getByRole('button', { name: '搜索' })).toHaveCount(0)
  expect(await backEnd.requests(LIST)).toEqual([])
  expect(await messages()).toEqual([])
  // The new permissions take effect with the next load, which the swipe down by 60 pixels causes.
  await backEnd.reply({ path: '/getInfo', body: { returnCode: 200, data: { permissions: ['assistant:museum:query'] } } })
  await phone.swipe({ x: 180, y: 200 }, { x: 180, y: 260 })
  await expect(page.getByRole('button', { name: '搜索' })).toBeVisible()

  await backEnd.reply({ path: '/getInfo', drop: true })
  await open('museum-orders', { user: 'museum-host' })
  await front.getByRole('button', { name: '重试' }).click()
  // A single toast: neither the failed start nor the retry adds another one.
  expect(await messages()).toEqual([toast('服务异常，请稍后再试！')])
  await expect(front.getByText('取票人').first()).toBeVisible()
  await expect(page.getByRole('button', { name: '搜索' })).toBeVisible()
})

test('after an entry was confirmed, the list skips nobody who is still waiting', async ({ open, page, front, phone }) => {
  await open('museum-orders')
  await front.getByRole('tab', { name: '待使用' }).click()
  // Twelve are waiting, ten on each page.
  await front.getByText('郑明轩').first().click()
  await front.getByRole('button', { name: '确认信息' }).click()
  await page.getByRole('dialog', { name: '确认人数' }).getByRole('button', { name: '确定' }).click()
  await expect(front.getByRole('heading', { name: '游客已使用' })).toBeVisible()
  // Eleven are still waiting. If page 2 were simply requested now, the eleventh of the old list
  // would have moved up to page 1 and be missing.
  await phone.back()
  await front.getByRole('button', { name: '加载更多' }).scrollIntoViewIfNeeded()
  await expect(front.getByText('没有更多了')).toBeVisible()
  // Index 5, for example, gives 604812 + 5 × 1327 = 611447. These are the eleven who remain of
  // twelve, and a count of 1 rules out gaps as well as duplicates.
  const codes = [0, 5, 6, 10, 11, 15, 16, 20, 21, 25, 26].map(index => String(604_812 + index * 1327))
  for (const code of codes) await expect(front.getByText(code)).toHaveCount(1)
})
