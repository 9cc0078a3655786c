import type { Locator, Page } from '@playwright/test'
import { expect, test } from './fixtures'

const row = (front: Locator, label: string) => front.getByRole('group', { name: label, exact: true })
const answer = (page: Page, button: string) => page.getByRole('alertdialog').getByRole('button', { name: button, exact: true }).click()
const add = (place: Locator, name: string) => place.getByRole('group', { name, exact: true }).getByRole('button', { name: '增加' })

async function boardTrain(page: Page, front: Locator, set: string) {
  await row(front, '车底号').getByRole('button').first().click()
  await page.getByPlaceholder('请输入车底号').fill(set.slice(-4))
  await page.getByRole('dialog').getByRole('button', { name: set }).click()
  await row(front, '车次').getByRole('button').click()
  await page.getByRole('dialog').getByRole('button', { name: 'G1025' }).click()
  await front.getByRole('button', { name: '确定' }).click()
  await answer(page, '已确认')
}

test('a train master boards, orders, pays, and finds the order again after a restart', async ({ open, page, front, backEnd, phone }) => {
  await open('meal-collection')
  await expect(front.getByText('未登乘 请先登乘')).toBeVisible()
  await front.getByRole('button', { name: 'VIP领用' }).click()
  await expect(page.getByRole('status').getByText('未登乘 请先登乘')).toBeVisible()
  await front.getByRole('button', { name: '登乘', exact: true }).click()
  await boardTrain(page, front, 'CRH380A-2641')
  await expect(front.getByText('车底号：CRH380A-2641')).toBeVisible()
  await expect(front.getByRole('button', { name: '登乘', exact: true })).toBeHidden()

  await front.getByRole('button', { name: 'VIP领用' }).click()
  await add(front, '香菇滑鸡套餐').click()
  await add(front, '香菇滑鸡套餐').click()
  await add(front, '番茄牛腩面').click()
  await expect(front.getByRole('button', { name: '共计 2种/3件' })).toBeVisible()
  await front.getByRole('button', { name: '确定' }).click()

  await row(front, '类别').getByRole('button').click()
  await page.getByRole('dialog').getByRole('button', { name: '餐吧车服务' }).click()
  await expect(row(front, '类别')).toContainText('餐吧车')
  await front.getByRole('button', { name: '确认领用' }).click()
  await answer(page, '确认下单')
  await expect(page.getByRole('alertdialog')).toContainText('下单成功')
  const [created] = await backEnd.requests('/createOrderForTrainMaster')
  expect(created!.body).toMatchObject({
    totalPrice: 132, actualPrice: 0, serviceType: 'PASSENGER_VIP', area: '餐吧车', bottomNumber: 'CRH380A-2641', routes: 'R01',
    itemList: [{ sku: 'VC0101', itemName: '香菇滑鸡套餐', itemQuantity: 2, itemPrice: 45, customerPrice: 0 }, { sku: 'VC0104', itemQuantity: 1 }]
  })
  const [paid] = await backEnd.requests('/paySyncNotify')
  const { orderId, payordernum } = paid!.body as { orderId: string; payordernum: string }
  expect(payordernum).toBeTruthy()
  await expect(page.getByRole('alertdialog')).toContainText(orderId)
  await phone.back()
  await answer(page, '返回首页')
  expect(await phone.left()).toBe(true)

  await page.reload()
  await expect(front.getByText('车底号：CRH380A-2641')).toBeVisible()
  await front.getByText(`订单号：${orderId}`).click()
  await expect(front.getByRole('heading', { name: '待配送' })).toBeVisible()
  await expect(front.getByRole('button', { name: '支付' })).toBeHidden()
})
