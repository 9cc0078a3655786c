/*
 * Opens the leave overview on a fixed day in November 2026 and checks how it shows, changes and
 * reloads a month. Where a test needs a failure, it queues one answer for the month's query before
 * the action that sends the request. The three dots of a crowded day serve as the sign that a
 * month's data has arrived.
 */
import { expect, test } from './fixtures'

const MONTH = '/queryAttendanceData'

test('a day shows the first three absent people by their initials, and a tap shows all', async ({ open, page, front, phone }) => {
  await page.clock.setFixedTime('2026-11-20T12:00:00+08:00')
  await open('leave-overview')
  const twelfth = front.getByRole('button', { name: /^12/ })
  // The text is the day, three characters that aren't digits and three dots. The dots are due
  // because five people are absent, as the sheet shows.
  await expect(twelfth).toHaveText(/^12\D{3}\.\.\.$/)
  await twelfth.click()
  const sheet = page.getByRole('dialog')
  await expect(sheet.getByRole('listitem')).toHaveCount(5)
  await expect(sheet.getByText('11/12 08:00:00～11/15 17:30:00')).toBeVisible()
  await phone.back()
  await expect(sheet).toHaveCount(0)
  // Nobody is absent on this day, so a tap must open nothing.
  await front.getByRole('button', { name: '30', exact: true }).click()
  await expect(sheet).toHaveCount(0)
})

test('a swipe opens the next month, and a late answer for another month is ignored', async ({ open, page, front, phone, backEnd }) => {
  await page.clock.setFixedTime('2026-11-20T12:00:00+08:00')
  await open('leave-overview')
  await expect(front.getByText('...')).toBeVisible()
  // This answer goes to December, the month after the next swipe. It arrives a second later, when
  // January is already in view.
  await backEnd.reply({ path: MONTH, body: { success: false, returnMsg: '忙' }, delay: 1000 })
  await phone.swipe({ x: 300, y: 300 }, { x: 150, y: 300 })
  await expect(front.getByText('2026年12月')).toBeVisible()
  await phone.swipe({ x: 300, y: 300 }, { x: 150, y: 300 })
  await expect(front.getByText('2027年01月')).toBeVisible()
  await expect(front.getByText('...')).toBeVisible()
  await page.waitForTimeout(1000)
  await expect(front.getByText('...')).toBeVisible()
  await expect(page.getByText('获取月数据失败！')).toHaveCount(0)
})

test('a month that failed to load says so, and can be loaded again', async ({ open, page, front, backEnd }) => {
  // A success of 0 has to count as a failure, just like false. Only one request gets this answer,
  // so the retry succeeds.
  await backEnd.reply({ path: MONTH, body: { success: 0 } })
  await open('leave-overview')
  await expect(page.getByText('获取月数据失败！')).toBeVisible()
  await front.getByRole('button', { name: '重试' }).click()
  await expect(front.getByText('...')).toBeVisible()
})

test('a month that fails because of an expired login leads back to the staff app for a new one', async ({ open, front, phone, backEnd }) => {
  await backEnd.reply({ path: MONTH, status: 401, body: {} })
  await open('leave-overview')
  await front.getByRole('button', { name: '返回重新登录' }).click()
  await expect.poll(phone.left).toBe(true)
})
