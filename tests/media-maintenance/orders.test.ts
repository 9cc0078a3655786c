/*
 * Opens single pages of the app, often directly by address, and checks how they cope with sparse,
 * failed or outdated data. Where a test needs exact data, it queues made-up replies before the
 * page loads, and addressOf() passes the records that a list would otherwise hand over. The
 * results are read from the screen, from the recorded requests or, for the export, from the
 * downloaded file.
 */
import { readFile } from 'node:fs/promises'
import { chooseFiles, expect, test, toast } from '../fixtures'

/**
 * Writes each parameter as encoded JSON, so { dataModel: { id: 1 } } becomes
 * ?dataModel=%7B%22id%22%3A1%7D. Without the encoding, a & or = inside a value would split the
 * address.
 */
const addressOf = (path: string, parameters: Record<string, unknown>) =>
  `${path}?${Object.entries(parameters).map(([name, value]) => `${name}=${encodeURIComponent(JSON.stringify(value))}`).join('&')}`
const ok = (data: unknown) => ({ returnCode: '200', data })

test('a firm can report its work without a manager to confirm it, and under a contract without prices', async ({ open, front, backEnd, messages }) => {
  const fault = { id: 90001, deptId: 3110, warrantyExpiration: 1, contractId: 7101 }
  const refused = { path: '/faultOrderBussinessManager', method: 'POST', body: { returnCode: '500', returnMsg: '未配置经理' } }
  const accepted = { path: '/createOperationOrder', method: 'POST', body: ok(null) }
  // The manager is refused, the contract has an empty price list and the time limit gets no
  // answer. None of the three may block the report.
  await backEnd.reply(refused, accepted, { path: '/getPriceConfigByContractId', method: 'GET', body: ok([]) }, { path: '/timeLimitCheck', method: 'POST', drop: true })
  await open('media-maintenance', {
    user: 'media-maintenance-maintenance', page: addressOf('/pages/waitHandle/audit-gz', { dataModel: { faultOrderId: 90001 }, detail: fault })
  })
  await expect.poll(messages).toContainEqual(toast('未配置经理'))
  await front.getByPlaceholder('请填写故障原因').fill('驱动电源老化')
  await front.getByPlaceholder('请填写故障处置结果').fill('更换驱动电源')
  for (const place of [0, 1]) {
    await chooseFiles(front.getByRole('button', { name: '添加图片' }).nth(place))
  }
  await front.getByPlaceholder('请填写维保单位名称').fill('恒光')
  await front.getByPlaceholder('请填写本次维保负责人').fill('罗大伟')
  await front.getByPlaceholder('请填写其他项目').fill('更换卡扣')
  await front.getByRole('group', { name: '现场人员' }).click()
  // The picker is confirmed without clicking an option, so its options have to be there first.
  await expect(front.getByRole('option').first()).toBeVisible()
  await front.getByRole('button', { name: '确定' }).click()
  await expect(front.getByRole('dialog')).toBeHidden()
  // Both uploads must be over before the report is submitted.
  await expect(front.getByRole('status')).toBeHidden()
  await front.getByRole('button', { name: '提交' }).click()
  // The unknown manager is sent as empty texts and the prices as an empty list. The single body
  // also shows that the report went out once.
  await expect.poll(async () => (await backEnd.requests('/createOperationOrder')).map(({ body }) => body))
    .toEqual([expect.objectContaining({ businessReviewerId: '', businessReviewerName: '', otherItems: '更换卡扣', mediaWblxVOList: [] })])
  // The reason is told when the page opens, and must not be repeated by the submit.
  expect((await messages()).filter(({ text }) => text === '未配置经理')).toHaveLength(1)
})

test('a folded area shows eight pictures, and the large view all of them', async ({ page, open, front, backEnd }) => {
  // Ten pictures are two more than the folded area shows, so the two counts below differ.
  const led = Array.from({ length: 10 }, (_, index) => `/picture${index}.png`)
  await backEnd.reply({ path: '/dailypatrolinspectionDetail', method: 'POST', body: ok({ id: 1, workOrderId: 1, otherType: '无其他情况', led }) })
  // The record has no submission time or department on purpose, for the checks of their labels
  // below.
  await open('media-maintenance', { user: 'media-maintenance-manager', page: addressOf('/pages/dataManage/detail', { dataModel: { id: 1, submitterName: '陈晓峰' }, current: 0 }) })
  const pictures = front.getByRole('list', { name: 'LED大屏巡检图片' }).getByRole('button')
  await expect(pictures).toHaveCount(8)
  // A value missing in the list is shown as missing, and not left out.
  await expect(front.getByText('提交时间')).toBeVisible()
  await expect(front.getByText('巡检部门')).toBeVisible()
  // The last button is the eighth picture, and the large view must count it among all ten, hence 8
  // / 10.
  await pictures.last().click()
  await expect(page.getByRole('dialog', { name: '查看图片' })).toContainText('8 / 10')
})

test('a repair whose report failed to load still shows who did it, and when', async ({ open, front, backEnd }) => {
  const item = {
    processName: '等待维保单位维修', processStatus: 'OPERATION_ORDER', processorName: '罗大伟', createTime: '2027-01-01 08:00:00', faultOrderId: 1, resultJson: { id: 5 }
  }
  // The report gets no answer while the time limit does. The name checked below can therefore only
  // come from the item in the address.
  await backEnd.reply({ path: '/correctiveOrderId', method: 'POST', drop: true }, { path: '/timeLimitCheck', method: 'POST', body: ok(true) })
  await open('media-maintenance', { page: addressOf('/pages/relativeRecord/components/records/record', { item }) })
  await expect(front.getByText('重试')).toBeVisible()
  await expect(front.getByText('罗大伟')).toBeVisible()
})

test('text that was typed but not searched for is cleared with its tab', async ({ open, front, backEnd }) => {
  await open('media-maintenance', { user: 'media-maintenance-manager', page: '/pages/waitCancel/index' })
  const search = front.getByPlaceholder('可搜索任务关键字')
  // Typed without pressing Enter, so the text never became a search. The request at the end must
  // carry an empty keyword together with the new tab and period.
  await search.fill('云州南站')
  await front.getByRole('tab', { name: '已完成' }).click()
  await expect(search).toHaveValue('')
  await front.getByRole('button', { name: '近两月' }).click()
  await front.getByRole('button', { name: '本年' }).click()
  await expect.poll(async () => (await backEnd.requests('/cancelNumber/pageList')).at(-1)!.body).toMatchObject({ keyword: '', queryTime: 'YEAR', queryType: '已完成' })
})

test('an export contains the marked orders that still exist, with their current data', async ({ open, front, backEnd, phone }) => {
  const row = (id: number, processName: string) => ({ id, processName, submitterName: `巡检员${id}`, submitTime: '2027-01-01', isCheckOk: 1, workType: '', deptName: '', stationName: '' })
  const list = (...rows: object[]) => ({ path: '/queryRmWorkOderList', method: 'POST', body: ok({ list: rows, isLastPage: true }) })
  // The first answer has both orders waiting. The second, for the load after coming back, has lost
  // order 2 and moved order 1 on to 已完结.
  await backEnd.reply(list(row(1, '等待审核'), row(2, '等待审核')), list(row(1, '已完结')))
  const page = await open('media-maintenance', { user: 'media-maintenance-manager', page: '/pages/dataManage/index' })
  await expect(front.getByText('巡检员2')).toBeVisible()
  // all() takes the checkboxes present at that moment without waiting, which is why the second
  // inspector is awaited above.
  for (const mark of await front.getByRole('checkbox', { name: '选择' }).all()) await mark.click()
  await expect(front.getByText('已选2条')).toBeVisible()
  await front.getByText('巡检员1').click()
  await expect(front.getByRole('heading', { name: '详情' })).toBeVisible()
  await phone.back()
  // The mark of the vanished order has to go with it, so the count falls from 2 to 1.
  await expect(front.getByText('已选1条')).toBeVisible()
  await front.getByRole('button', { name: '导出' }).click()
  await page.getByRole('alertdialog').getByRole('button', { name: '导出' }).click()
  await front.getByRole('checkbox', { name: '当前审批节点' }).click()
  // Listens before the click that starts the download, which could otherwise be missed.
  const download = page.waitForEvent('download')
  await front.getByRole('button', { name: '确定' }).click()
  // The file starts with a byte order mark, which lets spreadsheet programs recognise UTF-8, and
  // its lines end in CRLF. Its one row has the step from the second answer, not the 等待审核 that was
  // marked.
  expect(await readFile(await (await download).path(), 'utf8')).toBe('\uFEFF当前审批节点\r\n已完结\r\n')
})

test('going back right after a close-out leads to the list, not to the old state', async ({ open, front, backEnd, phone, messages }) => {
  await open('media-maintenance', { user: 'media-maintenance-salesman' })
  await front.getByRole('button', { name: '待销号' }).click()
  const waiting = front.locator('.record')
  await waiting.first().click()
  await front.getByRole('button', { name: '销号', exact: true }).click()
  await chooseFiles(front.getByRole('button', { name: '添加图片' }))
  await front.getByPlaceholder('请填写销号说明').fill('已移开')
  // The picture has to be uploaded before confirming, or the form would lack it.
  await expect(front.getByRole('status')).toBeHidden()
  await backEnd.reply({ path: '/cancelNumber/audit', method: 'POST', body: ok(null) })
  await front.getByRole('button', { name: '确认' }).click()
  await expect.poll(messages).toContainEqual(toast('销号成功！'))
  await phone.back()
  // The limit of 700 ms makes the test fail if going back stops at the old order first and the
  // list follows late.
  await expect(front.getByRole('heading', { name: '待销号' })).toBeVisible({ timeout: 700 })
})
