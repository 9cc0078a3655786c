/*
 * Checks in a browser how a manager works with media maintenance data: filtering, exporting and
 * deleting orders, staffing, evaluating problems and saving pictures of media. Each test opens a
 * page through `open`, acts on `front` as a user would, and compares what is shown with the
 * requests that `backEnd` has recorded. A prepared reply has to be queued with `backEnd.reply`
 * before the action that causes its request. Toasts are looked up in the list that `messages`
 * returns, not on the screen.
 */
import { readFile } from 'node:fs/promises'
import { chooseFiles, expect, test, toast } from '../fixtures'

const user = 'media-maintenance-manager'

test('a filter applies to one list only, and an export contains the marked orders with the chosen fields', async ({ open, front, backEnd, messages }) => {
  const page = await open('media-maintenance', { user, page: '/pages/dataManage/index' })
  await front.getByRole('tab', { name: '故障报修' }).click()
  await front.getByRole('button', { name: '筛选' }).click()
  await front.getByRole('textbox', { name: '提交人' }).fill('许诺')
  // Waits for the preselected radio button, so that the form is complete before another category
  // is chosen.
  await expect(front.getByRole('radio', { name: '平面灯箱故障' })).toBeChecked()
  await front.getByRole('radio', { name: '电子设备故障' }).click()
  await front.getByRole('radio', { name: 'LCD刷屏机故障' }).click()
  await front.getByRole('button', { name: '查询' }).click()
  await expect(front.getByText('显示异常——花屏')).toBeVisible()
  // Takes the latest request, so that earlier ones for this list don't matter.
  expect((await backEnd.requests('/queryRmFaultOrderList')).at(-1)!.body).toMatchObject({ page: 1, submitterName: '许诺', faultSmallTypeDicId: 124, isTimeout: '' })

  // Nothing is marked yet, so the export has to stop here, before it asks for a confirmation.
  await front.getByRole('button', { name: '导出' }).click()
  await expect.poll(messages).toContainEqual(toast('请选择数据'))
  await front.getByRole('checkbox', { name: '选择' }).click()
  await front.getByRole('button', { name: '导出' }).click()
  await expect(page.getByRole('alertdialog')).toContainText('本次导出共1条数据')
  await page.getByRole('alertdialog').getByRole('button', { name: '导出' }).click()

  await front.getByRole('button', { name: '确定' }).click()
  await expect.poll(messages).toContainEqual(toast('请选择导出字段'))
  await front.getByRole('checkbox', { name: '本次维保负责人' }).click()
  await front.getByRole('checkbox', { name: '提交人' }).click()
  // The wait starts before the click and isn't awaited yet, as the download could otherwise begin
  // before anyone listens for it.
  const download = page.waitForEvent('download')
  await front.getByRole('button', { name: '确定' }).click()
  // The fields were ticked in the opposite order, so the columns don't follow the clicks. The text
  // starts with a byte order mark, and the last line ends with a line break too.
  expect(await readFile(await (await download).path(), 'utf8')).toBe('\uFEFF提交人,本次维保负责人\r\n许诺,韩磊\r\n')
})

test('an order that fails to load doesn\'t stop the others: it is named, and marked in its row', async ({ open, front, backEnd, messages }) => {
  const page = await open('media-maintenance', { user, page: '/pages/dataManage/index' })
  const marks = front.getByRole('checkbox', { name: '选择' })
  await marks.nth(0).click()
  await marks.nth(1).click()
  await front.getByRole('button', { name: '导出' }).click()
  await page.getByRole('alertdialog').getByRole('button', { name: '导出' }).click()
  await front.getByRole('checkbox', { name: '单位' }).click()
  await front.getByRole('checkbox', { name: '提交审批人' }).click()
  // Prepared once for two marked orders: one detail request gets this refusal, the other one the
  // normal answer.
  await backEnd.reply({ path: '/dailypatrolinspectionDetail', body: { returnCode: '500', returnMsg: '查询超时' } })
  const download = page.waitForEvent('download')
  await front.getByRole('button', { name: '确定' }).click()

  // `trim` removes the last line break, which would add an empty item, and also the byte order
  // mark. The header and one line for each of the two orders remain.
  const lines = (await readFile(await (await download).path(), 'utf8')).trim().split('\r\n')
  expect(lines).toHaveLength(3)
  // The reason fills both chosen columns of the failed order. Counting the matches, instead of
  // comparing positions, allows either order to be the one that fails.
  expect(lines.filter(line => line === '读取失败：查询超时,读取失败：查询超时')).toHaveLength(1)
  expect(lines.filter(line => /^云州分公司,\S+$/.test(line))).toHaveLength(1)
  await expect(page.getByRole('alertdialog')).toContainText('以下数据不完整')
  // Checked after the dialog has appeared, because a check that something is missing passes at
  // once if it runs too early.
  expect((await messages()).map(({ text }) => text)).not.toContain('导出成功')
})

test('only a confirmed deletion deletes, and a refused one is told as failed', async ({ open, front, backEnd, phone, messages }) => {
  const page = await open('media-maintenance', { user, page: '/pages/dataManage/index' })
  const question = page.getByRole('alertdialog')
  // The locator is resolved at each use, so after a reload it means the row that is first by then.
  const remove = front.getByRole('button', { name: '删除', exact: true }).first()
  await remove.click()
  await expect(question).toContainText('确认删除本条数据？')
  // Going back has to count as a no.
  await phone.back()
  await expect(question).toBeHidden()
  expect(await backEnd.requests('/deleteRmWorkOder')).toEqual([])

  // One refusal for two attempts: the first pass of the loop fails, the second gets the normal
  // answer. The toast is a general text and doesn't repeat this reason.
  await backEnd.reply({ path: '/deleteRmWorkOder', body: { returnCode: '500', returnMsg: '该巡检工单已关联故障单，不能删除！' } })
  for (const text of ['删除失败', '删除成功']) {
    await remove.click()
    await question.getByRole('button', { name: '确认' }).click()
    await expect.poll(messages).toContainEqual({ kind: 'toast', title: '', text })
  }
  // Three fits the first load and one reload after each of the two confirmed attempts.
  await expect.poll(() => backEnd.requests('/queryRmWorkOderList')).toHaveLength(3)
})

test('staffing can\'t be saved before it has loaded', async ({ open, front, backEnd }) => {
  // Only the first load fails, so the retry below gets the real rows. If the button were visible
  // now, staffing that was never loaded could be submitted.
  await backEnd.reply({ path: '/selectUserDeployByCompanyAndPosition', status: 500 })
  await open('media-maintenance', { user, page: '/pages/staffing/index' })
  const submit = front.getByRole('button', { name: '提交' })
  await expect(front.getByText('加载失败')).toBeVisible()
  await expect(submit).toBeHidden()

  await front.getByRole('button', { name: '重试' }).click()
  await front.getByRole('group', { name: '云州东站经营部经理' }).click()
  await front.getByRole('option', { name: '云州站经营部' }).click()
  await front.getByRole('option', { name: '孙丽娜' }).click()
  await front.getByRole('button', { name: '确定' }).click()
  await submit.click()
  await expect.poll(() => backEnd.requests('/addUserDeploy')).toHaveLength(1)
  const [sent] = await backEnd.requests('/addUserDeploy')
  const rows = sent!.body as { position: string; userName: string }[]
  // All rows are sent, not just the changed one. The third name is the person chosen above; the
  // two before it were left as loaded.
  expect(rows).toHaveLength(7)
  expect(rows.map(({ userName }) => userName).slice(0, 3)).toEqual(['周文静', '何俊杰', '孙丽娜'])
})

test('after its evaluation, a problem returns to the list, which shows its new state', async ({ open, front }) => {
  await open('media-maintenance', { user, page: '/pages/problem/index' })
  const problem = front.locator('.record', { hasText: '现场管理' })
  await expect(problem).toContainText('待判断')
  await problem.click()
  await front.getByRole('group', { name: '情况类型' }).click()
  await front.getByRole('button', { name: '遗留垃圾' }).click()
  await front.getByRole('button', { name: '提交' }).click()
  await expect(problem).toContainText('已判断')
  // Opened again, the problem shows the chosen type, and offers no second submission.
  await problem.click()
  await expect(front.getByText('遗留垃圾')).toBeVisible()
  await expect(front.getByRole('button', { name: '提交' })).toBeHidden()
})

test('a medium\'s picture can\'t be saved while it is uploading', async ({ open, front, backEnd, messages }) => {
  await open('media-maintenance', { user, page: '/pages/mediaSource/selectView' })
  await front.getByRole('option', { name: '站台层' }).click()
  await front.getByRole('button', { name: '确定' }).click()
  await expect(front.getByRole('button', { name: 'YZN-P1-001' })).toBeVisible()
  await front.getByLabel('媒体编号第3段').fill('003')
  await front.getByLabel('媒体编号第3段').press('Enter')
  // Waits until the filtered list has replaced the first one, so that the next click can't hit a
  // row that is about to go.
  await expect(front.getByRole('button', { name: 'YZN-P1-001' })).toBeHidden()
  await front.getByRole('button', { name: 'YZN-P1-003' }).click()
  await expect(front.getByRole('radio', { name: '无画面' })).toBeChecked()
  await front.getByRole('radio', { name: '商业广告', exact: true }).click()
  // Holds the upload for a second, so that the first submission falls into it.
  await backEnd.reply({ path: '/minio/upload', delay: 1000 })
  await chooseFiles(front.getByRole('button', { name: '添加媒体图' }))
  const submit = front.getByRole('button', { name: '提交' })
  await submit.click()
  await expect.poll(messages).toContainEqual(toast('请等待图片上传完成后再操作！'))
  const mark = front.getByRole('group', { name: '上传媒体图' }).getByText('请等待图片上传完成后再操作！')
  await expect(mark).toBeVisible()
  // Once no percentage is shown, no upload is running. The mark then has to disappear by itself,
  // without another submission.
  await expect(front.getByRole('status').filter({ hasText: '%' })).toHaveCount(0)
  await expect(mark).toHaveCount(0)
  await submit.click()
  await expect(front.getByRole('button', { name: 'YZN-P1-003' })).toContainText('已有媒体图')
  expect((await backEnd.requests('/uploadMediaBitMap'))[0]!.body).toMatchObject({ frameProp: 1, mediaNum: 'YZN-P1-003', url: expect.stringContaining('/files/') })

  // The list is refreshed even if the sheet is closed meanwhile.
  const lists = async () => (await backEnd.requests('/getAdvMediaList')).length
  await front.getByRole('button', { name: 'YZN-P1-003' }).click()
  await backEnd.reply({ path: '/uploadMediaBitMap', delay: 1000 })
  // Counted right before the submission, so that exactly one more request can be put down to it.
  const before = await lists()
  await submit.click()
  await front.getByRole('button', { name: '取消' }).click()
  await expect.poll(lists).toBe(before + 1)

  // After a lost answer the list is refreshed too, and what the user has entered stays.
  await front.getByRole('button', { name: 'YZN-P1-003' }).click()
  await front.getByRole('radio', { name: '无画面' }).click()
  // The save gets no answer, and the reload gets an empty list. That makes the reload visible,
  // since the list had an entry before.
  await backEnd.reply({ path: '/uploadMediaBitMap', lost: true }, { path: '/getAdvMediaList', body: { returnCode: '200', data: { list: [] } } })
  await submit.click()
  await expect(front.getByText('列表为空')).toBeVisible()
  await expect(front.getByRole('radio', { name: '无画面' })).toBeChecked()
})
