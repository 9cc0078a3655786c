/*
 * Tests three calendars of the "kit" page, each found by the name of its region: a shift plan, a
 * bonus overview and a choice of delivery dates. The clock stands still at 20 December 2026, and
 * the expected months and days are counted from there.
 */
import type { Locator } from '@playwright/test'
import { expect, test } from './fixtures'

let month: (name: string) => Locator
test.beforeEach(async ({ open, page }) => {
  // Set before the page opens, so that the calendars already start with this date.
  await page.clock.setFixedTime('2026-12-20T12:00:00+08:00')
  await open('kit')
  month = name => page.getByRole('region', { name })
})

test('a swipe turns to the next month; a short one does nothing', async ({ phone }) => {
  const calendar = month('排班')
  await calendar.scrollIntoViewIfNeeded()
  // Measured after scrolling, because the swipes use positions in the window.
  const { y } = (await calendar.boundingBox())!
  // 80 pixels to the left leave the month as it is; the 150 pixels below turn it, here across the
  // end of the year.
  await phone.swipe({ x: 300, y: y + 200 }, { x: 220, y: y + 200 })
  await expect(calendar).toContainText('2026年12月')
  await phone.swipe({ x: 300, y: y + 200 }, { x: 150, y: y + 200 })
  await expect(calendar).toContainText('2027年1月')
})

test('a tap on the title opens a choice of any month', async ({ page }) => {
  await month('排班').getByRole('button', { name: '2026年12月' }).click()
  await page.getByRole('listbox', { name: '月' }).getByText('11').click()
  await page.getByRole('dialog').getByRole('button', { name: '确定' }).click()
  await expect(month('排班')).toContainText('2026年11月')
})

test('a pay period starts on the 26th, and each day has its own entry', async () => {
  const calendar = month('奖金公示')
  await calendar.getByRole('button', { name: '上一月' }).click()
  await expect(calendar).toContainText('11 月 2026')
  // The November period runs from 26 October to 25 November: 6 days and 25 days make 31. The
  // second cell is therefore 27 October.
  await expect(calendar.locator('.days__day')).toHaveCount(31)
  await expect(calendar.locator('.days__day').nth(1)).toHaveText('2717.50')

  // A month that failed to load must not look empty.
  await calendar.getByRole('button', { name: '下一月' }).click()
  // The first step leads back to December, the second to January, whose data fails to load.
  await calendar.getByRole('button', { name: '下一月' }).click()
  await expect(calendar.getByRole('status')).toHaveText('加载失败重试')
})

test('days before the earliest one can\'t be chosen, and no arrow leads there', async ({ messages }) => {
  const calendar = month('送餐日期')
  await expect(calendar.getByRole('button', { name: '上一月' })).toBeDisabled()
  await expect(calendar.getByRole('button', { name: '19', exact: true })).toBeDisabled()
  // The name must match exactly, since "20" is also part of the year in a title such as
  // "2026年12月".
  await calendar.getByRole('button', { name: '20', exact: true }).click()
  expect((await messages()).at(-1)?.text).toBe('2026-12-20')
})
