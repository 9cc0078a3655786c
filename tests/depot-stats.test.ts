/*
 * Checks the report form and the table of its records in the browser, with the answers of the back
 * end set by each test that needs special ones. `chooseTrain` and `chooseDay` operate the pickers;
 * the tests then compare the rows of the form with the bodies sent to `/save` and
 * `/queryRecordPage`. Much of it is about order in time: a start time is looked up for the chosen
 * train and may arrive after another train, a date set by hand or a tap on send. Tests that expect
 * exact times fix the clock before `open`, because the form takes its working time when it opens.
 */
import type { Locator, Page } from '@playwright/test'
import { confirm, expect, row, test } from './fixtures'

const FORM = '/pages/schedul/detail'
const RECORDS = '/pages/schedul/index'

const selectedRow = (page: Page) => page.getByRole('option', { selected: true })

/**
 * Confirms whatever the search has found, without checking it. The case of the input doesn't
 * matter ('d12' finds D12), and a search without a result closes the picker and leaves the earlier
 * train in place.
 */
async function chooseTrain(page: Page, front: Locator, number: string) {
  await row(front, '作业车次').click()
  await page.getByPlaceholder('请输入要搜索的车次名称').fill(number)
  await confirm(page)
}

/** Chooses a day of the month in an open date picker. */
async function chooseDay(page: Page, day: string) {
  // Day names have two digits, such as '04'. The local `row` hides the imported helper of the same
  // name inside this function.
  const row = page.getByRole('listbox', { name: '日' }).getByRole('option', { name: day, exact: true })
  await row.click()
  // Confirming takes the selected row, so the selection has to be complete first, or the previous
  // day would be taken.
  await expect(row).toHaveAttribute('aria-selected', 'true')
  await confirm(page)
}

test.describe('a report', () => {
  test('is filled in, sent once, and returns to the home page, where the records show it first', async ({ open, page, front, backEnd, phone }) => {
    // Fixes what the page reads as the current time while its timers keep running, so `workDate`
    // is exactly 10:30:08.
    await page.clock.setFixedTime('2024-05-15T10:30:08+08:00')
    await open('depot-stats')
    await front.getByRole('button', { name: '列车工作统计' }).click()
    await chooseTrain(page, front, 'g5396')
    await expect(row(front, '作业地点')).toContainText('云溪东站')
    await expect(row(front, '始发时间')).toContainText('2024-05-15 11:10:00')
    await row(front, '作业编组').getByRole('button').click()
    await page.getByRole('option', { name: '16辆编组' }).click()
    await confirm(page)
    await expect(row(front, '作业编组代码')).toContainText('16')
    await front.getByPlaceholder('请输入').first().fill('CRH380A-2641')
    await front.getByRole('textbox', { name: '备注' }).fill('卫生间重点保洁')

    const send = front.getByRole('button', { name: '确认上报' })
    // Sends the events without waiting for the button to be ready, so the second one can arrive
    // during the first request. A third follows after the success; still, one request is allowed
    // in total.
    await send.dispatchEvent('click')
    await send.dispatchEvent('click')
    await expect(page.getByText('上报成功')).toBeVisible()
    await send.dispatchEvent('click')
    await expect(front.getByText('查看上报记录')).toBeVisible()
    const sent = await backEnd.requests('/save')
    expect(sent).toHaveLength(1)
    // Compares the whole body: the place, section and type of work come with the train, the code
    // '16' with the chosen formation, and a field left empty is sent as null.
    expect(sent[0]!.body).toEqual({
      trainInfoId: 305396, trainNoDesc: 'G5396', workBottomNoOne: 'CRH380A-2641', workBottomNoTwo: null,
      workDate: '2024-05-15 10:30:08', startingDate: '2024-05-15 11:10:00', workMarshallingId: 42, workTrainType: null,
      note: '卫生间重点保洁', code: '16', trainType: null, workPlaceDesc: '云溪东站', workPlace: '2',
      passengerInterval: '3', passengerIntervalDesc: '青岚客运段', workType: '3', workTypeDesc: '上水吸污'
    })

    await front.getByText('查看上报记录').click()
    // Row 0 is the header, so row 1 is the newest record, recognised by its note.
    await front.getByRole('row').nth(1).click()
    await expect(front.getByText('卫生间重点保洁')).toBeVisible()
    await phone.back()
    await expect(front.getByRole('table')).toBeVisible()
    await phone.back()
    await expect(front.getByText('查看上报记录')).toBeVisible()
    // One more step back leaves the app from the home page. If the sent form were still in the
    // history, it would show up here instead.
    await phone.back()
    expect(await phone.left()).toBe(true)
  })

  test('that is untouched only contains the time of opening', async ({ open, page, front, backEnd }) => {
    await page.clock.setFixedTime('2024-05-15T10:30:08+08:00')
    await open('depot-stats', { page: FORM })
    await front.getByRole('button', { name: '确认上报' }).click()
    await expect(page.getByText('请选择作业车次', { exact: true })).toBeVisible()
    // Comparing the strings also fixes the order of the fields and rules out additional ones:
    // without a train, `workPlace` and the like are missing, not null. The request goes out even
    // though no train is chosen.
    expect(JSON.stringify((await backEnd.requests('/save'))[0]!.body)).toBe(JSON.stringify({
      trainInfoId: null, trainNoDesc: null, workBottomNoOne: null, workBottomNoTwo: null, workDate: '2024-05-15 10:30:08',
      startingDate: null, workMarshallingId: null, workTrainType: null, note: null, code: null, trainType: null
    }))
  })

  test('that is refused keeps its input and can be sent again', async ({ open, front, backEnd, messages }) => {
    await open('depot-stats', { page: FORM })
    await front.getByPlaceholder('请输入').first().fill('CRH380A-2641')
    // The answers are used up in this order, one for each round of the loop. After the dropped one
    // nobody knows whether the report was saved, so its message has a second line asking to check
    // first.
    await backEnd.reply({ path: '/save', status: 500 }, { path: '/save', body: { success: false, msg: '作业时间已锁定' } }, { path: '/save', drop: true })
    for (const text of ['接口异常 请稍后重试', '作业时间已锁定', '服务异常， 数据获取失败\n操作可能已经生效，请先核对']) {
      await front.getByRole('button', { name: '确认上报' }).click()
      await expect.poll(async () => (await messages()).at(-1)?.text).toBe(text)
    }
    await expect(front.getByPlaceholder('请输入').first()).toHaveValue('CRH380A-2641')
  })

  test('ignores the start time of a train that is no longer chosen, and never overwrites one set by hand', async ({ open, page, front, backEnd }) => {
    await page.clock.setFixedTime('2024-05-15T10:30:08+08:00')
    await open('depot-stats', { page: FORM })
    const answer = (startingDate: string, delay: number) => ({ path: '/queryStartingDate', body: { success: true, data: { startingDate } }, delay })
    // In order, these answer G1, G2 and G3. The one for G1 arrives long after the one for G2, and
    // the one for G3 after the day has been set by hand.
    await backEnd.reply(answer('2024-05-01 01:00:00', 1500), answer('2024-05-02 02:00:00', 100), answer('2024-05-03 03:00:00', 1500))
    await chooseTrain(page, front, 'G1')
    await chooseTrain(page, front, 'G2')
    await expect(row(front, '始发时间')).toContainText('2024-05-02 02:00:00')
    await chooseTrain(page, front, 'G3')
    await row(front, '始发时间').click()
    await chooseDay(page, '04')
    // Outlasts the 1500 ms of G3. The result keeps day 04 with 10:30:08 from the fixed clock;
    // 03:00:00 would mean that the late answer had won.
    await page.waitForTimeout(2000)
    await expect(row(front, '始发时间')).toContainText('2024-05-04 10:30:08')
  })

  test('keeps a start time set before the train was chosen if the service knows none', async ({ open, page, front, backEnd }) => {
    await page.clock.setFixedTime('2024-05-15T10:30:08+08:00')
    await open('depot-stats', { page: FORM })
    await row(front, '始发时间').click()
    await chooseDay(page, '04')
    await backEnd.reply({ path: '/queryStartingDate', body: { success: false, msg: '请手动选择' } })
    await chooseTrain(page, front, 'G1')
    await expect(page.getByText('请手动选择')).toBeVisible()
    // A time set by hand survives an unsuccessful lookup. One that came from the service for an
    // earlier train doesn't, as the next test shows.
    await expect(row(front, '始发时间')).toContainText('2024-05-04 10:30:08')
  })

  test('waits for the start time of its own train before it is sent', async ({ open, page, front, backEnd, messages }) => {
    await open('depot-stats', { page: FORM })
    await chooseTrain(page, front, 'G2')
    // The colon shows that a time has arrived; '正在查询' and '请选择' have none.
    await expect(row(front, '始发时间')).toContainText(':')
    await backEnd.reply({ path: '/queryStartingDate', drop: true, delay: 800 })
    await chooseTrain(page, front, 'G3')
    await expect(row(front, '始发时间')).toContainText('正在查询')
    // Tapped during the lookup, so sending waits. When the lookup fails, the time of G2 must not
    // be sent for G3: the field is empty again and nothing goes to `/save`.
    await front.getByRole('button', { name: '确认上报' }).click()
    await expect(row(front, '始发时间')).toContainText('请选择')
    // Gives a request sent by mistake time to appear before the list is checked for being empty.
    await page.waitForTimeout(300)
    expect((await messages()).map(({ text }) => text)).toEqual(['服务异常， 数据获取失败'])
    expect(await backEnd.requests('/save')).toEqual([])

    await backEnd.reply({ path: '/queryStartingDate', body: { success: true, data: { startingDate: '2024-05-01 01:00:00' } }, delay: 800 })
    await chooseTrain(page, front, 'G1')
    await front.getByRole('button', { name: '确认上报' }).click()
    await expect.poll(async () => (await backEnd.requests('/save'))[0]?.body).toMatchObject({ startingDate: '2024-05-01 01:00:00' })
  })

  test('keeps its train if a search finds none, and doesn\'t look up the start time again after a new date', async ({ open, page, front, backEnd }) => {
    await page.clock.setFixedTime('2024-05-15T10:30:08+08:00')
    await open('depot-stats', { page: FORM })
    await chooseTrain(page, front, 'd12')
    await expect(row(front, '作业车次')).toContainText('D12')
    await chooseTrain(page, front, '没有的车次')
    await expect(page.getByRole('dialog')).toBeHidden()
    await expect(row(front, '作业车次')).toContainText('D12')

    await row(front, '作业时间').click()
    await page.getByRole('dialog').getByRole('button', { name: '20', exact: true }).click()
    await confirm(page)
    // A newly chosen day starts at midnight, unlike the 10:30:08 taken at opening.
    await expect(row(front, '作业时间')).toContainText('2024-05-20 00:00:00')
    // The one lookup is for D12. Neither the search without a result nor the new date may cause
    // another.
    expect(await backEnd.requests('/queryStartingDate')).toHaveLength(1)
  })

  test('can be filled in by hand if the trains fail to load', async ({ open, page, front, backEnd }) => {
    await backEnd.reply({ path: '/turnBackWorkTrainInfo/queryPage', drop: true })
    await open('depot-stats', { page: FORM })
    await expect(page.getByText('服务异常， 数据获取失败')).toBeVisible()
    await row(front, '作业编组').getByRole('button').click()
    // The formations don't depend on the list of trains, so their picker still opens, with a row
    // already selected.
    await expect(selectedRow(page)).toHaveText('8辆编组')
  })
})

test.describe('the records', () => {
  const asked = async (backEnd: { requests(path: string): Promise<{ body: unknown }[]> }) =>
    (await backEnd.requests('/queryRecordPage')).map(({ body }) => body)
  const pager = (front: Locator) => front.getByRole('navigation')

  test('are shown page by page, and a failed page can be loaded again', async ({ open, page, front, backEnd }) => {
    await backEnd.reply({ path: '/queryRecordPage', drop: true })
    await open('depot-stats', { page: RECORDS })
    // Must not show 0 before the figures have loaded.
    await expect(front.getByText('--')).toHaveCount(2)
    await front.getByRole('button', { name: '重试' }).click()
    await expect(pager(front)).toContainText('1 / 5')
    await expect(front.getByRole('button', { name: '上一页' })).toBeDisabled()
    // Kept to prove that a failed page change leaves the old rows standing.
    const first = await front.getByRole('row').nth(1).textContent()

    // The text in the body must not reach the user, who gets the general message instead.
    await backEnd.reply({ path: '/queryRecordPage', status: 500, body: { msg: 'SQL' } })
    const next = front.getByRole('button', { name: '下一页' })
    await next.click()
    await expect(page.getByText('接口异常 请稍后重试')).toBeVisible()
    await expect(pager(front)).toContainText('1 / 5')
    expect(await front.getByRole('row').nth(1).textContent()).toBe(first)

    // Starts at 2 because the failed attempt must not have moved the page number on.
    for (const number of [2, 3, 4, 5]) {
      await next.click()
      await expect(pager(front)).toContainText(`${number} / 5`)
    }
    await expect(next).toBeDisabled()
    // The header and three records: with ten on each of the four pages before, that makes 43. The
    // numbering starts again on every page, so the first row here begins with 1, not 41.
    await expect(front.getByRole('row')).toHaveCount(4)
    await expect(front.getByRole('row').nth(1)).toContainText(/^1/)
  })

  test('start at page 1 for a new period, once both of its ends are set', async ({ open, page, front, backEnd }) => {
    await page.clock.setFixedTime('2024-05-15T10:30:08+08:00')
    await open('depot-stats', { page: RECORDS })
    await front.getByRole('button', { name: '下一页' }).click()
    await expect(pager(front)).toContainText('2 / ')
    await row(front, '开始时间').click()
    await chooseDay(page, '01')
    // Half a period doesn't filter yet.
    await front.getByRole('button', { name: '下一页' }).click()
    await expect(pager(front)).toContainText('3 / ')
    await row(front, '结束时间').click()
    await chooseDay(page, '02')
    await expect(front.getByText('暂无更多数据')).toBeVisible()
    const all = { pageSize: 10, workStartDate: null, workEndDate: null }
    // The period covers whole days, from the first second of the start day to the last of the end
    // day, whatever the time on the clock. It asks for page 1 although page 3 was open.
    const period = { pageNum: 1, pageSize: 10, workStartDate: '2024-05-01 00:00:00', workEndDate: '2024-05-02 23:59:59' }
    expect(await asked(backEnd)).toEqual([{ ...all, pageNum: 1 }, { ...all, pageNum: 2 }, { ...all, pageNum: 3 }, period])
  })

  test('show only the results of the last query', async ({ open, page, front, backEnd }) => {
    await open('depot-stats', { page: RECORDS })
    await expect(pager(front)).toContainText('1 / 5')
    // Holds back page 2 until the period has been set, so the two answers arrive in the wrong
    // order.
    await backEnd.reply({ path: '/queryRecordPage', delay: 1500 })
    await front.getByRole('button', { name: '下一页' }).click()
    await page.getByLabel('加载中').click()
    await row(front, '开始时间').click()
    await confirm(page)
    await row(front, '结束时间').click()
    await confirm(page)
    await expect(front.getByText('暂无更多数据')).toBeVisible()
    // By now the old answer has arrived. Its rows must not replace the empty result of the newer
    // query.
    await page.waitForTimeout(1800)
    await expect(front.getByText('暂无更多数据')).toBeVisible()
  })
})
