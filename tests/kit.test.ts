/*
 * Every test begins on a newly opened kit page, because a hook opens it and waits for a known
 * text. The tests then find rows by their accessible group name, wheels by their place among the
 * listboxes and a chosen row by its selected state, so roles and names are checked along with
 * behaviour. Tests that depend on the date fix the clock and reload, since the page is already
 * open by then. Swipes, double taps and the back key go through the phone fixture, other input
 * through Playwright's page. Assertions that retry absorb the time that scrolling and sheets need
 * to settle.
 */
import type { Locator, Page } from '@playwright/test'
import { confirm, expect, test, type Phone } from './fixtures'

/** Tests the shared components on the gallery page, as far as they need a real browser. */

const wheel = (page: Page, place = 0) => page.getByRole('listbox').nth(place)
/**
 * The locator is looked up anew at each assertion, so it follows the selection while the wheel
 * turns.
 */
const selectedRow = (wheel: Locator) => wheel.getByRole('option', { selected: true })
const row = (page: Page, label: string) => page.getByRole('group', { name: label })

/**
 * The hook has already opened the page, so the new time reaches code that runs at startup only
 * through the reload. A fixed time stops the date but leaves timers running, so wheels and sheets
 * still move.
 */
async function openAt(page: Page, time: string) {
  await page.clock.setFixedTime(time)
  await page.reload()
}

/** Turns a wheel by some rows, like a finger. It then settles on a row. */
async function turn(phone: Phone, wheel: Locator, rows: number) {
  // A sheet ignores taps until it has settled.
  await wheel.click({ trial: true })
  // The box is null for an invisible element. The trial click has waited until the wheel is
  // visible and stands still, so the box exists and its position is final.
  const { x, y, width, height } = (await wheel.boundingBox())!
  // The swipe starts at the centre and goes up to reach later rows. Rows are 44 pixels high, so 2
  // rows take 2 * 44 + 8 = 96 pixels.
  const finger = { x: x + width / 2, y: y + height / 2 }
  // The first pixels only start the swipe.
  await phone.swipe(finger, { ...finger, y: finger.y - rows * 44 - 8 })
  // A remainder of 0 means that the wheel rests exactly on a row. Without this wait, a following
  // step could meet a wheel that is still moving.
  await expect.poll(() => wheel.evaluate(element => element.scrollTop % 44)).toBe(0)
}

test.beforeEach(async ({ open }) => {
  const page = await open('kit')
  await expect(page.getByText('分页列表')).toBeVisible()
})

// The gap is the distance from the lower edge of the last card to the upper edge of the foot; a
// negative value means that the foot covers the card. Each poll scrolls to the end again, because
// the reachable end can move when the buttons come or go.
test('the buttons at the bottom hide nothing, even if they appear late', async ({ page }) => {
  const content = page.locator('main')
  const lastCard = page.locator('.card').last()
  const gap = async () => {
    // The browser limits scrollTop to the largest possible value, so the full height is a simple
    // way to reach the end.
    await content.evaluate(element => (element.scrollTop = element.scrollHeight))
    const { y, height } = (await lastCard.boundingBox())!
    const foot = await page.locator('.page__foot').boundingBox()
    return foot!.y - (y + height)
  }
  const toggle = page.getByRole('button', { name: '底部按钮' })
  await toggle.click()
  await expect(page.getByRole('button', { name: '提交', exact: true })).toBeHidden()
  await expect.poll(gap).toBeGreaterThanOrEqual(0)
  await toggle.click()
  await expect(page.getByRole('button', { name: '提交', exact: true })).toBeVisible()
  await expect.poll(gap).toBeGreaterThanOrEqual(0)
})

test('title bar buttons appear and disappear', async ({ page }) => {
  const toggle = page.getByRole('button', { name: '标题栏按钮' })
  // Names match by substring, and the page also has a button 连续扫码. Without the limit to the
  // banner, the locator would find that one too.
  const scan = page.getByRole('banner').getByRole('button', { name: '扫码' })
  await toggle.click()
  await scan.click()
  await expect(page.getByRole('status').getByText('扫码')).toBeVisible()
  await toggle.click()
  await expect(scan).toBeHidden()
})

test('the busy overlay appears at once and disappears half a second after the work', async ({ page }) => {
  const overlay = page.getByLabel('加载中')
  const work = page.getByRole('button', { name: '忙碌遮罩' })
  // The page must be ready before the clock is taken over. Once it is paused, the page's time
  // advances only through runFor.
  await work.waitFor()
  await page.clock.install({ time: '2024-05-01T08:00:00' })
  await page.clock.pauseAt('2024-05-01T08:01:00')

  await work.click()
  await expect(overlay).toBeVisible()
  // The overlay has to go between 1900 and 2100 ms after the click. With the half second from the
  // test's name, that leaves about 1500 ms for the work itself.
  await page.clock.runFor(1900)
  await expect(overlay).toBeVisible()
  await page.clock.runFor(200)
  await expect(overlay).toBeHidden()

  // The next work starts just before the overlay disappears.
  await work.click()
  await page.clock.runFor(1700)
  // At 1700 ms the first work is over but its overlay still shows. Playwright clicks only what
  // really receives the tap, so the overlay must let it through by now. At 2700 ms the overlay is
  // still expected, although the first work alone would have removed it at about 2000.
  await work.click()
  await page.clock.runFor(1000)
  await expect(overlay).toBeVisible()

  // The second work began at 1700 ms, so its overlay would last until about 3700. It must be gone
  // at 3200, which shows that a tap on the overlay ends it early.
  await overlay.click()
  await page.clock.runFor(500)
  await expect(overlay).toBeHidden()
})

test('a refused form marks its invalid fields until the user edits them', async ({ page }) => {
  const check = page.getByRole('button', { name: '检查必填项' })
  // Only the card that contains the check button counts, so invalid fields in other cards can't
  // change the numbers below.
  const wrong = page.locator('.card', { has: check }).locator('.field--wrong')
  const works = page.locator('.card--wrong')
  const work = page.getByRole('checkbox', { name: '巡查', exact: true })
  await work.click()
  await check.click()
  await expect(wrong).toHaveCount(5)
  await expect(wrong.first()).toContainText('车组号')
  await expect(wrong.first()).toBeInViewport()
  // The accessible name must end with the error message, so that a screen reader reads it together
  // with the label.
  await expect(wrong.first().getByRole('textbox')).toHaveAccessibleName(/车组号 请输入车组号$/)
  await expect(works).toContainText('请选择作业分类')

  await wrong.first().getByRole('textbox').fill('CRH380A-2641')
  // A second click on the same box counts as an edit and clears the mark of the whole card,
  // without another check.
  await work.click()
  await expect(works).toHaveCount(0)
  await check.click()
  // One of the five fields is filled now, so four remain. The view must move to the new first one.
  await expect(wrong).toHaveCount(4)
  await expect(wrong.first()).toContainText('检查类别')
  await expect(wrong.first()).toBeInViewport()
})

test('an amount keeps every digit typed, except for a leading 0', async ({ page }) => {
  const weight = page.getByRole('group', { name: '重量' }).getByRole('textbox')
  // The keys are typed one by one, because fill would set the whole text at once and skip what the
  // field does at each key.
  await weight.pressSequentially('08.5')
  await weight.blur()
  await expect(weight).toHaveValue('8.5')
  await weight.fill('300')
  await weight.press('Home')
  // This leaves 00 for a moment. A field that dropped leading zeros at each key would end with 50
  // or 5 instead of 500, so the zeros have to survive until the 5 stands before them.
  await weight.press('Delete')
  await weight.pressSequentially('5')
  await weight.blur()
  await expect(weight).toHaveValue('500')
})

test('an ID card number accepts the X, which the number keyboard lacks', async ({ page }) => {
  const number = row(page, '证件号').getByRole('textbox')
  await number.click()
  // The text has 14 digits, a space and 3 digits. The space is dropped, which leaves 17 digits and
  // room for the X as the 18th character.
  await number.pressSequentially('11010119900307 123')
  const x = row(page, '证件号').getByRole('button', { name: 'X' })
  await x.click()
  await expect(number).toHaveValue('11010119900307123X')
  // The X button must not take the focus from the field, or typing would be interrupted.
  await expect(number).toBeFocused()
  await expect(x).toBeHidden()
  // An x before the last place is dropped like any other wrong character, and the remaining 21
  // digits are cut to 18.
  await number.fill('1101011990x03071234567')
  await expect(number).toHaveValue('110101199003071234')
})

test('a wheel depends on the previous one, and the selected rows are chosen', async ({ page, phone }) => {
  await row(page, '提交人').click()
  await turn(phone, wheel(page, 1), 2)
  await expect(selectedRow(wheel(page, 1))).toHaveText('欧阳建国')
  // Another group in the first wheel brings other people into the second one, so the person chosen
  // before can't stay selected.
  await wheel(page).getByText('客运保洁二组').click()
  await expect(selectedRow(wheel(page, 1))).toHaveText('吴敏')
  await wheel(page, 1).getByText('赵子龙').click()
  await confirm(page)
  await expect(row(page, '提交人')).toContainText('赵子龙')
})

test('a wheel of ten thousand rows opens at once, turns to its end and can be searched while typing', async ({ page }) => {
  await row(page, '作业车次').click()
  await expect(selectedRow(wheel(page))).toHaveText('G1')
  // Only the rows near the visible part may exist in the page; ten thousand elements would make
  // opening slow.
  expect(await wheel(page).getByRole('option').count()).toBeLessThan(50)

  // As far as a hard fling would scroll, ending between two rows.
  await wheel(page).evaluate(element => (element.scrollTop = 7000 * 44 + 15))
  // Rows count from 0, so offset 7000 * 44 = 308000 belongs to G7001. The extra 15 pixels are less
  // than half a row, so the wheel has to settle back on 308000.
  await expect(selectedRow(wheel(page))).toHaveText('G7001')
  await expect.poll(() => wheel(page).evaluate(element => element.scrollTop)).toBe(7000 * 44)

  await page.getByPlaceholder('请输入车次').fill('g99')
  await expect(selectedRow(wheel(page))).toHaveText('G99')
  // Nothing matches this text, so confirming must choose nothing and the row keeps its
  // placeholder.
  await page.getByPlaceholder('请输入车次').fill('没有的车次')
  await confirm(page)
  await expect(row(page, '作业车次')).toContainText('请选择车次')
})

test('a list in a sheet can be searched while typing, and a tap chooses', async ({ page }) => {
  await row(page, '车底').click()
  await page.getByPlaceholder('请输入车底号').fill('cr400bf-29')
  // An array demands exactly these texts in this order, so a record that doesn't match the search
  // would fail the test. The search ignores case.
  await expect(page.getByRole('dialog').getByText(/^C/)).toHaveText(['CR400BF-2902', 'CR400BF-2923', 'CR400BF-2944', 'CR400BF-2965', 'CR400BF-2986'])
  await page.getByText('CR400BF-2944').click()
  await expect(row(page, '车底')).toContainText('CR400BF-2944')
})

test('a date can be chosen to the second, and never a day that its month lacks', async ({ page, phone }) => {
  await openAt(page, '2024-01-31T08:05:09+08:00')
  await row(page, '始发时间').click()
  await page.getByRole('listbox', { name: '月' }).getByText('02').click()
  // The day was 31. February 2024 has 29 days, so the day moves back to the last one that exists.
  await expect(selectedRow(page.getByRole('listbox', { name: '日' }))).toHaveText('29')
  await turn(phone, page.getByRole('listbox', { name: '时' }), 1)
  await expect(selectedRow(page.getByRole('listbox', { name: '时' }))).toHaveText('09')
  // Quick taps on the row below the mark.
  const minutes = page.getByRole('listbox', { name: '分' })
  const { x, y, width, height } = (await minutes.boundingBox())!
  // Raw taps don't wait for the wheel to stand still, unlike a locator's click. Each of the five
  // must still count as one row, from minute 05 to 10.
  for (const _ of [1, 2, 3, 4, 5]) await page.touchscreen.tap(x + width / 2, y + height / 2 + 44)
  await expect(selectedRow(minutes)).toHaveText('10')
  await confirm(page)
  await expect(row(page, '始发时间')).toContainText('2024-02-29 09:10:09')
})

test('the calendar keeps the chosen day while other months are shown', async ({ page }) => {
  await openAt(page, '2024-01-31T08:05:09+08:00')
  await row(page, '工作日期').click()
  const calendar = page.getByRole('dialog')
  const chosen = calendar.locator('[aria-pressed=true]')
  await calendar.getByRole('button', { name: '15', exact: true }).click()
  await calendar.getByRole('button', { name: '上一月' }).click()
  await expect(calendar).toContainText('2023年12月')
  // December has a 15th too, but the chosen day belongs to another month and must not be marked
  // here. Confirming now still takes the day chosen before.
  await expect(chosen).toHaveCount(0)
  await confirm(page)
  await expect(row(page, '工作日期')).toContainText('-15')

  await row(page, '工作日期').click()
  await expect(chosen).toHaveText('15')
  // The exact name matters, since 3 is also part of 13, 23, 30 and 31. Cancelling has to drop this
  // choice and keep the 15th.
  await calendar.getByRole('button', { name: '3', exact: true }).click()
  await calendar.getByRole('button', { name: '取消' }).click()
  await expect(row(page, '工作日期')).toContainText('-15')
})

test('a double tap opens a choice or a picture, and doesn\'t close it again', async ({ page, phone }) => {
  const picture = row(page, '原媒体图片').getByRole('button', { name: '查看第1张' })
  // The viewer's code is loaded at its first use.
  await picture.click()
  await expect(page.getByRole('dialog')).toBeVisible()
  await phone.back()
  for (const opener of [row(page, '提交人'), picture]) {
    await expect(page.getByRole('dialog')).toBeHidden()
    await phone.doubleTap(opener)
    // If the second tap closed what the first one opened, that could take a moment. Checking at
    // once would pass too early.
    await page.waitForTimeout(500)
    await expect(page.getByRole('dialog')).toBeVisible()
    await phone.back()
  }
})

test('the focus moves into a sheet, a question or a page, and returns to the button that opened it', async ({ page, phone }) => {
  const focused = page.locator(':focus')
  // Each opener is paired with the role that must get the focus itself, not an element inside it.
  for (const [name, role] of [['询问', 'alertdialog'], ['输入车次', 'dialog'], ['连续扫码', 'main']] as const) {
    await page.getByRole('button', { name }).click()
    await expect(focused).toHaveRole(role)
    await phone.back()
    await expect(focused).toHaveText(name)
  }
})

test('with the keyboard, the focus moves to the neighbour of a deleted picture, and returns from the large view', async ({ page }) => {
  const focused = page.locator(':focus')
  const photos = row(page, '故障照片')
  await photos.getByRole('button', { name: '删除第2张' }).press('Enter')
  await expect(photos.getByRole('button', { name: /查看/ })).toHaveCount(2)
  // The former third picture moves up and is now called the second, so the focus is on the
  // neighbour and not lost with the deleted one.
  await expect(focused).toHaveAccessibleName('查看第2张')
  // The viewer's code is loaded at its first use.
  await focused.press('Enter')
  await expect(page.getByRole('dialog', { name: '查看图片' })).toBeVisible()
  await page.keyboard.press('Escape')
  await expect(focused).toHaveAccessibleName('查看第2张')

  await page.getByRole('searchbox').first().fill('CRH')
  await page.getByRole('button', { name: '清空' }).press('Enter')
  await expect(focused).toHaveRole('searchbox')
})

test('each sheet can be closed without any effect', async ({ page }) => {
  await page.getByRole('button', { name: '输入车次' }).click()
  const keys = page.getByRole('dialog')
  // A key is pressed first, so that there is some input for the closing to discard.
  await keys.getByRole('button', { name: 'G 高铁' }).click()
  await keys.getByRole('button', { name: '关闭' }).click()
  await expect(keys).toBeHidden()
  await expect(page.getByRole('button', { name: '输入车次' })).toBeVisible()
})

test('the focus stays in an open sheet or question, and Escape closes it', async ({ page }) => {
  for (const name of ['询问', '输入车次']) {
    const button = page.getByRole('button', { name })
    await button.click()
    const popup = page.locator('[aria-modal=true]')
    await expect(popup).toBeFocused()
    for (let stop = 0; stop < 25; stop++) {
      await page.keyboard.press('Tab')
      // The focus may be on the body, inside the popup or on the back button, but on no other
      // control of the page behind. The popup itself doesn't match, so the first Tab has to move
      // on from it.
      expect(await page.evaluate(() => document.activeElement!.matches('body, [aria-modal=true] *, [aria-label=返回]'))).toBe(true)
    }
    await page.keyboard.press('Escape')
    await expect(popup).toBeHidden()
    await expect(button).toBeFocused()
  }
})
