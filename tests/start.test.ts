/*
 * Keeps the mini-apps quick to start: their first screens must stay below a compressed size, and a
 * further page must need few files.
 */
import { gzipSync } from 'node:zlib'
import { catalogue } from '@/apps/catalogue'
import { expect, test } from './fixtures'

/** Limits for everything that a mini-app's first screen loads, compressed, in KiB. Phones and networks are slow. */
const limits = {
  trial: 45,
  ...Object.fromEntries(catalogue.map(({ name }) => [name, 70]))
}

for (const [name, limit] of Object.entries(limits)) {
  test(`${name} starts with less than ${limit} KiB`, async ({ page, open }) => {
    const sizes: Promise<number>[] = []
    page.on('response', response => {
      const { pathname } = new URL(response.url())
      // Each body is compressed by itself, and one that can't be read counts as 0.
      if (pathname.startsWith(`/apps/${name}/`)) sizes.push(response.body().then(body => gzipSync(body).length, () => 0))
    })
    await open(name)
    await page.waitForLoadState('networkidle')
    const all = (await Promise.all(sizes)).reduce((sum, size) => sum + size, 0) / 1024
    // Guards the measurement: if no response matched the path, the sum would be 0 and pass the
    // upper limit.
    expect(all).toBeGreaterThan(20)
    expect(all).toBeLessThan(limit)
  })
}

test('a further page needs only a few files, since any of them can get lost', async ({ page, front, open }) => {
  await open('media-maintenance')
  await page.waitForLoadState('networkidle')
  const files: string[] = []
  // Listening starts after the first screen has settled, so its files aren't counted.
  page.on('request', request => void (request.url().includes('/assets/') && files.push(request.url())))
  await front.getByRole('button', { name: /相关记录/ }).click()
  await expect(front.getByRole('heading', { name: '相关记录' })).toBeVisible()
  await page.waitForLoadState('networkidle')
  expect(files.length).toBeGreaterThan(0)
  expect(files.length).toBeLessThan(6)
})
