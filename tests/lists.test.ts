/*
 * Checks long lists in two apps: rendering only what is near the view, keeping a scroll position
 * for each tab, and loading further pages. The tests scroll the main element directly and judge by
 * the records in view, or by the requests that the back end received.
 */
import { expect, test } from './fixtures'

test('ten thousand records can be scrolled, but only a few are rendered, and each tab keeps its position', async ({ open, front }) => {
  await open('kit', { page: '/pages/long' })
  const record = (number: number) => front.getByText(`第${number}条`, { exact: true })
  const scroll = (top: number) => front.locator('main').evaluate((content, top) => (content.scrollTop = top), top)
  await expect(record(1)).toBeInViewport()
  expect(await front.locator('.record').count()).toBeLessThan(40)
  // The value is far beyond the end, and the browser limits it to the last possible position.
  await scroll(9_999_999)
  await expect(record(10_000)).toBeInViewport()
  await expect(front.getByText('没有更多了')).toBeInViewport()

  await scroll(20_000)
  await expect(record(10_000)).toBeHidden()
  // Returns the offset together with the first title more than 100 pixels from the top. The offset
  // alone could be equal while other records stand there.
  const place = () => front.locator('main').evaluate(content => {
    const top = [...content.querySelectorAll('h2 > span')].find(title => title.getBoundingClientRect().top > 100)
    return [content.scrollTop, top?.textContent]
  })
  const left = await place()
  // Playwright's own click may scroll the page, since the tabs are sticky.
  const choose = (name: string) => front.getByRole('tab', { name }).dispatchEvent('click')
  await choose('已完成')
  await expect(record(1)).toBeInViewport()
  await choose('待处理')
  await expect.poll(place).toEqual(left)
})

test('further pages load while the end is in view, and use the confirmed search', async ({ open, front, backEnd }) => {
  const rows = (...ids: number[]) => ids.map(id => ({ id, otherType: `其他情况${id}`, cancellationStatusName: '待销号' }))
  // The answers are used in this order, one for each page. The delay of the second leaves time to
  // type a search text while that page is loading.
  await backEnd.reply(
    { path: '/cancelNumber/pageList', body: { returnCode: '200', data: { list: rows(1, 2), isLastPage: false } } },
    { path: '/cancelNumber/pageList', delay: 1500, body: { returnCode: '200', data: { list: rows(3, 4, 5, 6, 7, 8, 9, 10), isLastPage: false } } },
    { path: '/cancelNumber/pageList', body: { returnCode: '200', data: { list: rows(11), isLastPage: true } } }
  )
  await open('media-maintenance', { page: '/pages/waitCancel/index' })
  await expect(front.getByText('其他情况2')).toBeVisible()
  await front.getByPlaceholder('可搜索任务关键字').fill('云州')
  await expect(front.getByText('其他情况10')).toBeVisible()
  await front.getByText('加载更多').scrollIntoViewIfNeeded()
  await expect(front.getByText('其他情况11')).toBeVisible()
  const asked = await backEnd.requests('/cancelNumber/pageList')
  // The typed text was never confirmed, so all three requests still carry the empty keyword.
  expect(asked.map(({ body }) => body)).toMatchObject([1, 2, 3].map(pageNum => ({ pageNum, pageSize: 10, keyword: '' })))
})
