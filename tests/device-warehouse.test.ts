import { expect, test } from './fixtures'

const VERSION = '/getLatestVersionByAppCode'
const launch = { environment: 'test', user: JSON.stringify({ userId: 1, userLoginName: 'W01', userName: '云州仓' }) }
const newer = (downloadUrl: string) => ({ data: { appVersion: '1.0.10', appVersionDesc: '盘点时不再丢失条码', downloadUrl } })

test('a newer version is offered, and only "取消" declines it', async ({ open, page, phone, backEnd }) => {
  await backEnd.reply({ path: VERSION, body: newer('/host/phone.js'), times: 2 })
  await open('device-warehouse', { launch })
  await page.getByRole('button', { name: '取消' }).click()
  await expect(page.getByText('盘点时不再丢失条码')).toBeHidden()
  expect(await phone.plugins()).not.toContainEqual(expect.objectContaining({ method: 'install' }))

  await page.reload()
  await expect(page.getByText('更新提示')).toBeVisible()
  await phone.back()
  await expect.poll(phone.plugins).toContainEqual(expect.objectContaining({ method: 'install' }))
  await expect(page.getByRole('progressbar')).toBeHidden()
})

test('a package that does not arrive is neither installed nor shown as fetched', async ({ open, page, phone, backEnd }) => {
  await backEnd.reply({ path: VERSION, body: newer('/nowhere') })
  await open('device-warehouse', { launch })
  await page.getByRole('button', { name: '确定' }).click()
  await expect(page.getByText('下载失败，请返回后重试')).toBeVisible()
  await expect(page.getByRole('progressbar')).toHaveAttribute('aria-valuenow', '0')
  expect(await phone.plugins()).not.toContainEqual(expect.objectContaining({ method: 'install' }))
})

test('the environment is chosen for the next start', async ({ open, page, front }) => {
  await open('device-warehouse', { launch, page: '/pages/dev/dev' })
  await expect(front.getByRole('radio', { name: /^test/ })).toBeChecked()
  await front.getByRole('radio', { name: /^dev/ }).click()
  await front.getByRole('button', { name: '保存设置' }).click()
  await expect(page.getByText('设置Host成功，请重启App后生效')).toBeVisible()
})
