/*
 * Binds a scanned code to a shop in the mini-app `shop-epidemic-control`, and checks what is shown
 * and stored after success, refusal and broken connections. The first test is one chain in which
 * each binding starts from the one before. The second opens the mini-app as users whose codes give
 * different results.
 */
import { answer, dialog, expect, test } from './fixtures'

test('a free code is bound to a shop, and then to another; a refused binding changes nothing', async ({ open, page, front, phone, backEnd }) => {
  await open('shop-epidemic-control')
  await expect(front.getByText('二维码ID：YZ-0102')).toBeVisible()
  await front.getByRole('button', { name: '绑定店铺' }).click()
  const bind = front.getByRole('button', { name: '绑定店铺' })
  // Nothing is chosen yet, so this must only ask for a station.
  await bind.click()
  await expect(page.getByText('请选择车站').first()).toBeVisible()

  // Picks an entry by searching for it. `b2` finds `B2-002`, so the search ignores case.
  async function choose(row: string, search: string, text: string) {
    await front.getByRole('group', { name: row }).click()
    await page.getByRole('dialog').getByRole('searchbox').fill(search)
    await page.getByRole('dialog').getByRole('button', { name: text }).click()
  }
  await choose('所选车站', '西站', '云州西站')
  await choose('店铺编号', 'b2', 'B2-002')
  // Another station keeps the chosen shop, but only offers its own.
  await backEnd.reply({ path: '/getShopList/b', drop: true })
  await choose('所选车站', '澜江', '澜江站')
  await expect(front.getByText('B2-002')).toBeVisible()
  await front.getByRole('group', { name: '店铺编号' }).click()
  await expect(page.getByRole('dialog').getByRole('button', { name: 'D1-001' })).toBeVisible()
  // Checked after `D1-001` has appeared; an empty list would pass as well.
  await expect(page.getByRole('dialog').getByText('B2-002')).toHaveCount(0)
  await phone.back()

  await bind.click()
  await page.getByRole('button', { name: '确定' }).click()
  await expect(front.getByText('二维码ID：B2-002')).toBeVisible()
  await backEnd.reply({ path: '/bindShop/b', body: { returnCode: '500', returnMsg: '店铺已停业' } })
  // Only one refusal is prepared, so the same steps fail in the first round, leaving `B2-002`, and
  // succeed in the second with `A1-100`.
  for (const [told, bound] of [['绑定失败，请返回重试', 'B2-002'], ['绑定成功', 'A1-100']] as const) {
    await front.getByRole('button', { name: '更换绑定' }).click()
    await choose('所选车站', '云州南站', '云州南站')
    await choose('店铺编号', 'A1-100', 'A1-100')
    await front.getByRole('button', { name: '绑定店铺' }).click()
    await expect(dialog(page)).toContainText(told)
    await answer(page)
    await expect(front.getByText(`二维码ID：${bound}`)).toBeVisible()
  }
  await phone.failNextQuit()
  await phone.back()
  // Leaving failed, so the mini-app is still open and the scanned code is still stored, as JSON
  // and therefore in quotes. The second attempt succeeds and removes it.
  await expect.poll(() => page.evaluate(() => localStorage.getItem('shop-epidemic-control/qrCode'))).toBe('"YZ-0102"')
  await phone.back()
  await expect.poll(phone.left).toBe(true)
  expect(await page.evaluate(() => localStorage.getItem('shop-epidemic-control/qrCode'))).toBe(null)
})

test('the result of a code is shown, even if its check got no answer', async ({ open, page, front, backEnd }) => {
  await open('shop-epidemic-control', { user: 'shop-missing' })
  await expect(front.getByText('扫码无效，请重新扫码')).toBeVisible()
  expect(await backEnd.requests()).toEqual([])
  await open('shop-epidemic-control', { user: 'shop-damaged' })
  await expect(front.getByText('该二维码可能已经破损，请检查二维码信息')).toBeVisible()

  // Breaks the first check; the retry gets the back end's own answer.
  await backEnd.reply({ path: '/checkQrCode/b', drop: true })
  await open('shop-epidemic-control', { user: 'shop-bound' })
  await front.getByRole('button', { name: '重试' }).click()
  await expect(front.getByText('晨露茶铺')).toBeVisible()

  await front.getByRole('button', { name: '更换绑定' }).click()
  // Earlier pages can stay in the document, so the button is sought on the visible one.
  await page.locator('.page:visible').getByRole('button', { name: '取消' }).click()
  await expect(front.getByRole('button', { name: '更换绑定' })).toBeVisible()
})
