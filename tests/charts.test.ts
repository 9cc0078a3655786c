/*
 * Operates the charts of the "kit" page as a user would and reads the results from their texts.
 * Each test finds its chart through the title of the card around it. The QR code is the exception:
 * it is photographed and decoded, which shows that the drawing itself can be scanned.
 */
import { readFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import type { Locator } from '@playwright/test'
import { prepareZXingModule, readBarcodes } from 'zxing-wasm/reader'
import { expect, test } from './fixtures'

/** Charts, the month calendar and QR codes. Their texts are in the page, so that tests can read them. */

let card: (title: string) => Locator
test.beforeEach(async ({ open }) => {
  const page = await open('kit')
  // Looks for the heading inside the card, so a title that merely appears in another card's text
  // doesn't match. The title may be just a part of the heading, hence the first hit.
  card = title => page.locator('.card', { has: page.locator('h2', { hasText: title }) }).first()
})

test('lines: a tap shows the values, the legend hides a line, and the axis never shrinks', async () => {
  const chart = card('折线图')
  await chart.scrollIntoViewIfNeeded()
  await expect(chart.locator('.chart__axis text').last()).toHaveText('42')

  // A tap on the time label opens the tooltip for that time, with one line per visible series. A
  // tap elsewhere, here on the heading, closes it.
  await chart.getByText('08:00').click()
  const tooltip = chart.getByRole('status')
  await expect(tooltip.locator('p')).toHaveText(['08:00 支付宝:1单', '08:00 微信:4单', '08:00 银联:2单'])
  await chart.getByRole('heading').click()
  await expect(tooltip).toBeHidden()

  await chart.getByRole('button', { name: '微信' }).click()
  await chart.getByText('08:00').click()
  // The hidden series is missing from the tooltip, and the others keep their order.
  await expect(tooltip.locator('p')).toHaveText(['08:00 支付宝:1单', '08:00 银联:2单'])

  // All values of the other period are below 13.
  await chart.getByRole('button', { name: '另一时段' }).click()
  await expect(tooltip).toBeHidden()
  // The label stays at 42 although the new values would fit a much smaller axis, so the two
  // periods can be compared by eye.
  await expect(chart.locator('.chart__axis text').last()).toHaveText('42')
})

test('columns: the latest ones are in view, and a tap or a key selects one without moving the others', async ({ page }) => {
  const chart = card('柱状图')
  await chart.scrollIntoViewIfNeeded()
  await expect(chart.getByText('12日', { exact: true })).toBeInViewport()
  await expect(chart.getByText('01日')).not.toBeInViewport()
  // The chart opens at its latest columns, so the view is moved to the start to reach the second
  // day.
  await chart.locator('.chart__view').evaluate(view => (view.scrollLeft = 0))
  await chart.getByText('02日').click()
  await expect(chart.locator('p')).toHaveText(/^02日/)
  await expect(chart.getByText('02日', { exact: true })).toBeInViewport()
  // Tab moves on from the column tapped last, so Enter selects the third day.
  await page.keyboard.press('Tab')
  await page.keyboard.press('Enter')
  await expect(chart.locator('p')).toHaveText(/^03日/)
  // If a tap selects, series can't be hidden.
  await card('菜品').scrollIntoViewIfNeeded()
  await expect(card('菜品').locator('.legend')).toHaveText('热销菜品')
  await expect(card('菜品').locator('.legend button')).toHaveCount(0)
})

test('without data, a chart says so and keeps its title', async () => {
  await card('无数据').scrollIntoViewIfNeeded()
  await expect(card('无数据')).toContainText('暂无数据')
  await expect(card('无数据').getByRole('button')).toHaveText('重复下单')
})

test('pie: a tap on a name shows its slice, however thin', async () => {
  await card('饼图').scrollIntoViewIfNeeded()
  // Tapping the name instead of the slice works even if the slice is too thin to hit.
  await card('饼图').getByRole('button', { name: '现金' }).click()
  await expect(card('饼图').getByRole('status')).toHaveText('现金:96元')
})

test('a drawn QR code can be read', async () => {
  const decoder = createRequire(import.meta.url).resolve('zxing-wasm/reader/zxing_reader.wasm')
  // The decoder gets its WebAssembly file from the installed package, so it doesn't have to fetch
  // it over the network.
  prepareZXingModule({ overrides: { wasmBinary: readFileSync(decoder).buffer } })
  const [code] = await readBarcodes(await card('签到码').getByRole('img').screenshot())
  // Only these two fields are compared; the code may carry more.
  expect(JSON.parse(code!.text)).toMatchObject({ userName: '欧阳建国', employeeId: '0093518' })
})
