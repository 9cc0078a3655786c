/*
 * Opens the entry page of each mini-app in the catalogue, then the screens listed for it, and runs
 * axe on each of them. Where a screen shows a record that can be opened, the state after the tap
 * is checked too. Findings are collected softly, so one run reports the problems of all screens of
 * a mini-app. A separate test covers what axe can't judge from a still page: that the outcome of a
 * search reaches a status text.
 */
import { readFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import type Axe from 'axe-core'
import { catalogue } from '@/apps/catalogue'
import { expect, test } from './fixtures'

/** The main screens of each mini-app besides its entry page. For a list, also its first record. */
const screens: Record<string, string[]> = {
  'ordering-stats': ['/pages/statement/vip_data/vip_data', '/pages/statement/month_bill/month_bill'],
  'meal-collection': ['/pages/home/enterTrainInfo'],
  'meal-box-weighing': ['addWeigh'],
  'rider-dispatch': ['/pages/delivery/signIn/index', '/pages/delivery/orderList/index'],
  'staff-meal-booking': ['/pages/chooseDate', '/pages/list/list'],
  'train-service': ['/pages/order/list'],
  'dining-room-office': ['/pages/goods/detail'],
  'media-maintenance': ['waitHandle', 'repairs', 'conditions'],
  'station-media-posting': ['waitHandle'],
  'train-media-posting': ['waitHandle'],
  'media-library': ['list'],
  'construction-works': ['waitHandle', 'safeExpect'],
  'train-qr-assistant': ['/pages/qrInspection/qrInspection', '/pages/bulletTrain/pages/bulletTrain'],
  'depot-tasks': ['/pages/jobReview/jobReview'],
  'depot-stats': ['/pages/schedul/index', '/pages/schedul/detail'],
  'depot-feedback': ['/pages/jobReview/jobReview'],
  'transport-supervision': ['/pages/supervision/statistic', '/pages/supervision/inspectionTable'],
  'vector-control': ['/pages/issue', '/pages/listForStaff'],
  'device-warehouse': ['/pages/statistics/statistics', '/pages/Inventory/InventoryList', '/pages/login/login'],
  'headset-stock': ['/pages/purchaseInbound/index'],
  'crew-attendance': ['/pages/teamSign/index', '/pages/attendance/index'],
  'museum-orders': ['/pages/museum/orderSearch'],
  'shop-epidemic-control': ['bindCode']
}

/**
 * Read as source text, because the library has to run inside the page, not in the test process.
 */
const axe = readFileSync(createRequire(import.meta.url).resolve('axe-core/axe.min.js'), 'utf8')
/**
 * Only axe rules with one of these tags run, so its best-practice rules don't count.
 */
const standard = ['wcag2a', 'wcag2aa', 'wcag21a', 'wcag21aa', 'wcag22aa']

// Elements that fade in would fail the contrast check.
test.use({ contextOptions: { reducedMotion: 'reduce' } })

for (const { name } of catalogue) {
  test(`${name} is accessible`, async ({ open, page, front }) => {
    async function check(screen: string) {
      // While data loads, axe would judge the placeholders instead of the content.
      await expect(page.locator('.spinner, .skeleton').filter({ visible: true })).toHaveCount(0)
      // This function runs in the browser and can't see variables of the test, so the tags are
      // passed in. It returns plain texts, since only serializable values come back.
      const found = await page.evaluate(async tags => {
        const { violations } = await (window as unknown as { axe: typeof Axe }).axe.run({ runOnly: tags })
        return violations.map(({ help, nodes }) => `${help}: ${nodes.map(({ html }) => html.slice(0, 200)).join('\n')}`)
      }, standard)
      expect.soft(found, screen).toEqual([])
    }

    // An init script runs in every document loaded afterwards, so it is registered once, before
    // the first screen opens.
    await page.addInitScript(axe)
    // The empty text stands for the entry page. A mini-app without an entry in `screens` gets only
    // that one, while "depot-stats" gets three rounds.
    for (const screen of ['', ...screens[name] ?? []]) {
      // Changing only the hash wouldn't load the page.
      await page.goto('about:blank')
      await open(name, { page: screen })
      await check(screen || 'entry page')
      const record = front.locator('.record__title:is(button)').first()
      // `isVisible` doesn't wait. That is enough here, because `check` has already waited for the
      // loading signs to go.
      if (!await record.isVisible()) continue
      await record.click()
      await check(`${screen}, first record`)
    }
  })
}

test('status messages are announced', async ({ open, page, front }) => {
  await open('transport-supervision', { page: '/pages/supervision/issueSearch' })
  await front.getByRole('searchbox').fill('没有这样的问题')
  await page.keyboard.press('Enter')
  await expect(page.locator('.unseen')).toHaveText('未搜索到结果')
})
