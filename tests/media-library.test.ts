/*
 * Drives a media search by station, with a back end whose answers and recorded requests the tests
 * can use. One test walks the normal path from choosing positions to the history of a medium,
 * while the others delay the position or refuse the station list. Each sets its disturbance up
 * before opening the app, since the position and the stations are asked for at the start.
 */
import { expect, test, toast } from './fixtures'

const QUERY = '/queryPageList'

test('the nearest station can be searched by position and state, and a medium shows its history', async ({ open, page, front, backEnd }) => {
  await open('media-library')
  await expect(front.getByRole('heading', { name: '云州东站' })).toBeVisible()
  await front.getByText('媒体位置-物理方位').click()
  const sheet = page.getByRole('dialog', { name: '选择物理方位' })
  // Confirming with nothing ticked is refused with a toast, and the sheet stays open for the
  // clicks that follow.
  await sheet.getByRole('button', { name: '确定' }).click()
  await expect(page.getByText('请勾选！')).toBeVisible()
  await sheet.getByRole('button', { name: '候车厅' }).click()
  await sheet.getByRole('checkbox', { name: '东侧墙面' }).click()
  await expect(sheet.getByRole('checkbox', { name: '站台' })).toBeDisabled()
  await sheet.getByRole('checkbox', { name: '检票口上方' }).click()
  await sheet.getByRole('button', { name: '确定' }).click()
  await expect(front.getByText('东侧墙面,检票口上方')).toBeVisible()
  await front.getByRole('button', { name: '查询' }).click()

  await expect(front.getByText('YD-DX-0001')).toBeVisible()
  const [sent] = await backEnd.requests(QUERY)
  // The two ticked positions arrive as the ids 3001 and 3003, and filters left alone are sent as
  // null or an empty list, not left out.
  expect(sent!.body).toEqual({ station: 41008, mediaNum: null, mediaFormList: [], physicalPositionList: [3001, 3003], saleStatusTypes: [], pageNum: 1, pageSize: 10 })
  await front.getByText('YD-DX-0001').click()
  await expect(front.getByText('候车厅-东侧墙面')).toBeVisible()
  await front.getByRole('tab', { name: '历史上刊' }).click()
  await expect(front.getByText('工单类型: 上刊')).toBeVisible()
  await front.getByRole('tab', { name: '维保记录' }).click()
  await expect(front.getByText('暂无数据')).toBeVisible()
})

test('a station chosen by the user stays if the phone finds its position later', async ({ open, page, front, backEnd }) => {
  // Must be registered before open(), because the setter has to exist when the page assigns
  // window.host.
  await page.addInitScript(() => {
    let host: { locate?: () => Promise<unknown> }
    Object.defineProperty(window, 'host', {
      get: () => host,
      set(value) {
        host = value
        const locate = host.locate!
        // The promise stays pending until the test calls window.found(), and the real locate()
        // runs only then.
        host.locate = () => new Promise(resolve => Object.assign(window, { found: () => resolve(locate()) }))
      }
    })
  })
  await open('media-library')
  await expect(front.getByRole('heading', { name: 'Tarnby站' })).toBeVisible()
  await front.getByRole('button', { name: /Tarnby站/ }).click()
  const sheet = page.getByRole('dialog', { name: '选择车站' })
  await sheet.getByPlaceholder('请输入车站').fill('云州南')
  await page.keyboard.press('Enter')
  await expect(sheet.getByRole('option')).toHaveCount(1)
  await sheet.getByRole('button', { name: '确定' }).click()
  await page.evaluate(() => (window as unknown as { found(): void }).found())
  // The distance shows that the late position has arrived. Without this wait, the heading could be
  // checked too early and prove nothing.
  await expect(front.getByText(/距离当前位置[\d.]+km/)).toBeVisible()
  await expect(front.getByRole('heading', { name: '云州南站' })).toBeVisible()
  await front.getByRole('button', { name: '查询' }).click()
  await expect.poll(async () => (await backEnd.requests(QUERY))[0]?.body).toMatchObject({ station: 41001 })
})

test('a refused list of stations shows the reason, and is loaded again when the user opens the choice', async ({ open, page, front, backEnd, messages }) => {
  // The refusal is used up by the first load, so opening the choice below gets the real list.
  await backEnd.reply({ path: '/getStationList', body: { returnCode: '500', returnMsg: '车站数据维护中' } })
  await open('media-library')
  await expect.poll(messages).toContainEqual(toast('车站数据维护中'))
  await expect(front.getByText('正在定位')).toHaveCount(0)
  await front.getByRole('button', { name: /Tarnby站/ }).click()
  await expect(page.getByRole('dialog', { name: '选择车站' }).getByRole('option', { name: '云州东', exact: true })).toBeVisible()
})
