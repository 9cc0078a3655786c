import type { Locator, Page } from '@playwright/test'
import { expect, photo, test } from './fixtures'

const SUBMIT = '/submitToAudit'
const REGISTER = '/point-publish-attachment/add'

async function addPhoto(page: Page, card: Locator) {
  const chooser = page.waitForEvent('filechooser')
  await card.getByRole('button', { name: /添加图片/ }).click()
  await (await chooser).setFiles(photo())
}
const card = (front: Locator, title: string) => front.locator('.card').filter({ has: front.page().getByRole('heading', { name: title }) })

async function openStation(page: Page, front: Locator) {
  await front.getByRole('button', { name: /待处理/ }).click()
  await front.getByRole('button', { name: '进行作业' }).first().click()
  await page.getByRole('dialog', { name: '选择' }).getByRole('button', { name: '确定' }).click()
  await expect(front.getByText('作业创建日期')).toBeVisible()
}

test('a station is photographed, handed in, and the order is found among the records', async ({ open, page, front, backEnd, messages }) => {
  await open('station-media-posting')
  await expect(front.getByRole('button', { name: /待处理/ })).toContainText('25')
  await openStation(page, front)
  const send = front.getByRole('button', { name: '审核' })
  await send.click()
  await expect.poll(messages).toContainEqual({ kind: 'toast', title: '', text: '请检查所有图片是否上传！' })

  await addPhoto(page, card(front, '画布阻燃实验照片'))
  await addPhoto(page, card(front, '作业过程抓拍照片'))
  await expect.poll(async () => (await backEnd.requests(REGISTER)).map(({ body }) => (body as { attachType: number }).attachType)).toEqual([5, 0])
  await expect(async () => {
    await send.click()
    expect(await messages()).toContainEqual({ kind: 'toast', title: '', text: '请检查是否存在媒体点位！' })
  }).toPass()

  await front.getByRole('button', { name: '+ 添加媒体点位' }).click()
  const picker = page.getByRole('dialog', { name: '选择' })
  await picker.getByRole('checkbox', { name: '全选' }).click()
  await picker.getByRole('button', { name: '确定' }).click()
  for (const number of ['YD-DX-0001', 'YD-DX-0002']) await addPhoto(page, card(front, number))
  await expect.poll(async () => (await backEnd.requests(REGISTER)).length).toBe(4)
  await expect(async () => {
    await send.click()
    await expect(page.getByText('确定审核所选媒体点位的作业结果吗?')).toBeVisible({ timeout: 1000 })
  }).toPass()
  await page.getByRole('button', { name: '确定' }).click()
  await expect(front.getByRole('button', { name: '进行作业' }).first()).toBeVisible()
  expect((await backEnd.requests(SUBMIT)).map(({ body }) => body)).toMatchObject([{ workOrderType: 1, mediaNumList: ['YD-DX-0001', 'YD-DX-0002'] }])

  await page.goBack()
  await expect(front.getByRole('button', { name: /待处理/ })).toContainText('24')
  await front.getByRole('button', { name: /相关记录/ }).click()
  await front.getByText('SKZY20261201').click()
  await expect(front.getByText('完成进度：2/2')).toBeVisible()
  await expect(front.getByRole('button', { name: '进行作业' })).toHaveCount(0)
})

test('a photo that could not be registered is taken back from the store, and does not count', async ({ open, page, front, backEnd, messages }) => {
  await open('station-media-posting')
  await openStation(page, front)
  await backEnd.reply({ path: REGISTER, body: { returnCode: '500', returnMsg: '作业单已锁定' } })
  await addPhoto(page, card(front, '画布阻燃实验照片'))
  await expect(front.getByText(/作业单已锁定/)).toBeVisible()
  await expect.poll(async () => (await backEnd.requests('/oss-kelpie/delete')).length).toBe(1)
  await addPhoto(page, card(front, '作业过程抓拍照片'))
  await expect.poll(async () => (await backEnd.requests(REGISTER)).length).toBe(2)
  await front.getByRole('button', { name: '审核' }).click()
  await expect.poll(messages).toContainEqual({ kind: 'toast', title: '', text: '请检查所有图片是否上传！' })
  // A tap on the failed one sends it again.
  await front.getByText(/作业单已锁定/).click()
  await expect.poll(async () => (await backEnd.requests(REGISTER)).length).toBe(3)
  await expect(front.getByText(/作业单已锁定/)).toHaveCount(0)
})

test('a refused list of stations says why, and opens no work', async ({ open, page, front, backEnd, messages }) => {
  await open('station-media-posting')
  await front.getByRole('button', { name: /待处理/ }).click()
  await backEnd.reply({ path: '/getStationSelectionList', body: { returnCode: '500', returnMsg: '车站数据维护中' } })
  await front.getByRole('button', { name: '进行作业' }).first().click()
  await expect.poll(messages).toContainEqual({ kind: 'toast', title: '', text: '车站数据维护中' })
  await page.getByRole('dialog', { name: '选择' }).getByRole('button', { name: '重试' }).click()
  await expect(page.getByRole('option').first()).toBeVisible()
})
