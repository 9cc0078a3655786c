import { expect, test } from './fixtures'

test('a page hands its parameters over unharmed', async ({ open }) => {
  const page = await open('trial')
  await page.getByText('打开表单').click()
  await expect(page.getByText('a&b=c%#')).toBeVisible()
})
