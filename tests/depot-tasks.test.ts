/*
 * Drives the depot-tasks app as a user would and checks both sides of each step: what the page
 * then shows and which requests reached the service. Controls inside the app are found through
 * `front`, while confirmations, pickers and messages are mostly looked up on `page`, because they
 * lie on top of it. A reply given to `backEnd.reply` takes the place of the ordinary answer for
 * its path, so it has to be set before the tap that causes the request. Once it is used up, the
 * ordinary answers return, and the retries in these tests depend on that.
 */
import type { Locator, Page } from '@playwright/test'
import { chooseFiles, expect, tap, test } from './fixtures'

/**
 * The text may match any part of a row, so it has to be specific enough to pick out one train or
 * problem. A locator is looked up again at each use, which is why `train` can be kept while the
 * list is redrawn.
 */
const card = (front: Locator, text: string) => front.locator('.card, .record').filter({ hasText: text })
/** A tap anywhere on a record opens it. */
const openRecord = (record: Locator) => record.getByRole('heading').click()
/**
 * In these tests the captain chooses among teams, the team leader starts trains and keeps rosters,
 * and the checker completes inspections and rechecks the answers.
 */
const CAPTAIN = { user: 'depot-captain' }
const LEADER = { user: 'depot-team-leader' }
const CHECKER = { user: 'depot-checker' }

test.describe('the board', () => {
  test('starts and finishes a train, each once', async ({ open, page, front, backEnd }) => {
    await open('depot-tasks', LEADER)
    const train = card(front, 'CRH2A-2088')
    await tap(train, '开工')
    // A cancelled confirmation must send nothing. The list of statuses at the end proves it, since
    // a request from here would be a fourth entry.
    await tap(page, '取消')
    await tap(train, '开工')
    // The refusal is in the body's returnCode. The row has to stay at 未开始, so the new state can't
    // be shown before the service has agreed.
    await backEnd.reply({ path: '/changeStatus', body: { returnCode: 500, returnMsg: '作业时间未到' } })
    await tap(page, '确定')
    await expect(page.getByText('作业时间未到')).toBeVisible()
    await expect(train).toContainText('未开始')

    await tap(train, '开工')
    const confirm = page.getByRole('button', { name: '确定' })
    // The event is dispatched as soon as the button exists, without the checks for visibility and
    // stability that an ordinary click waits for.
    await confirm.dispatchEvent('click')
    await expect(train).toContainText('未完成')
    await tap(train, '完工')
    await tap(page, '确定')
    await expect(train).toContainText('待质检员检查')
    const changes = await backEnd.requests('/changeStatus')
    // The first '2' is the refused start, the second the accepted one, and '3' is the finish. A
    // doubled tap would make the list longer.
    expect(changes.map(({ body }) => (body as { taskStatus: string }).taskStatus)).toEqual(['2', '2', '3'])
    // The accepted start is compared in full, so an additional field with a value would fail too.
    // The date varies from day to day and is only checked to be a string.
    expect(changes[1]!.body).toEqual({ emuId: 'CRH2A-2088', teamId: 101, planDate: expect.any(String), taskStatus: '2', shift: 2 })
    await expect(card(front, 'CRH5A-5041').getByRole('button', { name: '开工' })).toBeDisabled()
  })

  test('keeps the new state if an older answer arrives after the start', async ({ open, page, front, backEnd, phone }) => {
    await open('depot-tasks', LEADER)
    const train = card(front, 'CRH2A-2088')
    await openRecord(train)
    await expect(front.getByText('作业班组')).toBeVisible()
    const older = [{ id: 1, emuId: 'CRH2A-2088', taskStatus: '1', dispatchFlag: true }]
    // Going back to the board asks for the list before the start is sent, but this answer, still
    // with the old taskStatus '1', arrives three seconds later.
    await backEnd.reply({ path: '/findList', delay: 3000, body: { returnCode: 200, data: older } })
    await phone.back()
    await tap(train, '开工')
    await tap(page, '确定')
    await expect(train).toContainText('未完成')
    // The row already shows the new state, so checking again at once would prove nothing. After
    // 3100 ms the answer delayed by 3000 ms has arrived and had its chance to overwrite the row.
    await page.waitForTimeout(3100)
    await expect(train).toContainText('未完成')
  })

  test('asks whether the team accepts the deep cleaning; both answers start the train, closing the question doesn\'t', async ({ open, page, front, backEnd }) => {
    await open('depot-tasks', LEADER)
    const train = card(front, 'CRH380AL-2541')
    await tap(train, '开工')
    const items = page.getByRole('dialog').getByRole('listitem')
    await expect(items.first()).toHaveText('座椅套整车更换清洗')
    await tap(page.getByRole('dialog'), '关闭')
    await expect(train).toContainText('未开始')

    await tap(train, '开工')
    // Declining takes two confirmations: one for refusing the ticked items, then the usual one for
    // the start.
    await tap(page.getByRole('dialog'), '拒绝')
    await expect(page.getByText('是否确认拒绝上方勾选的深度保洁项点？')).toBeVisible()
    await tap(page, '确定')
    await expect(page.getByText('确认是否执行开工操作？')).toBeVisible()
    await tap(page, '确定')
    await expect(train).toContainText('未完成')
    await expect(page.getByRole('dialog')).toBeHidden()
    // An array has to match in length as well, so exactly one request was sent. The question that
    // was closed earlier therefore sent none, and the refusal travels as acceptStatus 2 together
    // with the start.
    expect((await backEnd.requests('/changeStatus')).map(({ body }) => body)).toMatchObject([{ taskStatus: '2', acceptStatus: 2 }])
  })

  test('ignores taps on the deep cleaning question before the user can have read it', async ({ open, page, front, backEnd }) => {
    await open('depot-tasks', LEADER)
    const items = '/deepcleaningitemList'
    // The first load gets no answer. The second claims success but carries returnCode '500' and an
    // empty list, which must count as a failure and not as a train without items. The third gets
    // the ordinary answer.
    await backEnd.reply({ path: items, drop: true }, { path: items, body: { success: true, returnCode: '500', data: [] } })
    await tap(card(front, 'CRH380AL-2541'), '开工')
    const sheet = page.getByRole('dialog')
    await expect(sheet.getByText('加载失败')).toBeVisible()
    await tap(sheet, '重试')
    await expect(page.getByText('获取深度保洁项点失败')).toBeVisible()
    // Neither answer may be given while the items are unknown, or the team would accept or refuse
    // something it hasn't seen.
    for (const name of ['接受', '拒绝']) await expect(sheet.getByRole('button', { name })).toBeDisabled()
    await tap(sheet, '重试')
    await expect(sheet.getByRole('button', { name: '接受' })).toBeEnabled()
  })

  test('shows the chosen teams, the searched train and the other shift, and no old rows if a shift fails to load', async ({ open, page, front, backEnd }) => {
    // It is a function, so that `expect.poll` can ask again until a newer query has arrived. At
    // least one query must have been sent before it is called.
    const lastQuery = async () => (await backEnd.requests('/findList')).at(-1)!.body
    await open('depot-tasks', CAPTAIN)
    await expect(card(front, 'CR400AF-2013')).toBeVisible()
    // Without a choice, the captain's query names the six teams one by one.
    expect(await lastQuery()).toMatchObject({ shift: 2, teamList: [101, 102, 103, 104, 105, 106] })

    await front.getByRole('button', { name: '临江动车所' }).click()
    await page.getByText('保洁一班').click()
    await page.getByText('保洁二班').click()
    await tap(page, '确定')
    await expect(front.getByText('已选择2组')).toBeVisible()
    // The text on the button may change before the new query is sent, hence the polling.
    await expect.poll(lastQuery).toMatchObject({ teamList: [101, 102] })

    // The search is typed in lower case although the train numbers are in capitals, so it has to
    // ignore case.
    await front.getByRole('searchbox').fill('380b')
    await tap(front, '搜索')
    await expect(front.locator('.card, .record')).toHaveCount(2)

    await backEnd.reply({ path: '/findList', drop: true })
    await front.getByRole('button', { name: /夜班/ }).click()
    await page.getByText('白班').click()
    await tap(page, '确认')
    await expect(page.getByText('[获取任务列表:getTasks]服务异常 数据获取失败')).toBeVisible()
    await expect(front.getByText('|白班')).toBeVisible()
    // The heading has already changed to the day shift. Rows left over from the night shift would
    // be taken for its work.
    await expect(front.locator('.card, .record')).toHaveCount(0)
    await front.getByRole('button', { name: '重试' }).click()
    await expect(front.getByText('您暂时还没有任务哦~')).toBeVisible()
    // The earlier search isn't part of the new query, so the empty list is really that of the
    // whole day shift for the chosen teams.
    expect(await lastQuery()).not.toHaveProperty('emuId')
  })

  test('takes the teams from their list, whatever other fields the service sends', async ({ open, front, backEnd }) => {
    // The reply has no code or message beside its data. The single team in it must still be used,
    // so the query names 102 alone.
    await backEnd.reply({ path: '/teamList', body: { data: [{ teamId: 102, teamName: '保洁二班' }] } })
    await open('depot-tasks', CAPTAIN)
    await expect(card(front, 'CR300AF-1008')).toBeVisible()
    expect((await backEnd.requests('/findList')).at(-1)!.body).toMatchObject({ teamList: [102] })
  })

  test('shows the work of all teams if their list is missing', async ({ open, page, front, backEnd }) => {
    // Up to nine attempts fail, so the list can't be obtained by repeating the request.
    await backEnd.reply({ path: '/teamList', drop: true, times: 9 })
    await open('depot-tasks', CAPTAIN)
    await expect(page.getByText('[获取班组列表:getTeamList]服务异常 数据获取失败')).toBeVisible()
    await expect(card(front, 'CR300AF-1008')).toBeVisible()
    // An empty teamList stands for no restriction, so the board remains usable without the list.
    expect((await backEnd.requests('/findList')).at(-1)!.body).toMatchObject({ teamList: [] })
  })

  test('needs two permissions for the recheck', async ({ open, page, front, backEnd }) => {
    // The user holds the recheck permission itself but is still refused, so a permission that
    // isn't among these two is needed as well.
    await backEnd.reply({ path: '/getInfo', times: 9, body: { code: 200, permissions: ['appTeam:plan:list', 'cleaning:feedback:recheck'] } })
    await open('depot-tasks', { user: 'depot-administrator' })
    await tap(card(front, 'CRH380B-3711'), '复检')
    await expect(page.getByText('权限不足，请联系管理员')).toBeVisible()
    await expect(front.getByText('搜索结果')).toBeVisible()
  })
})

test.describe('the roster', () => {
  test('can be copied from another train, changed, and saved for this one', async ({ open, page, front, backEnd, phone }) => {
    await open('depot-tasks', LEADER)
    await tap(card(front, 'CR400AF-2013'), '排班')
    await tap(front, '保存')
    await expect(page.getByText('请先设置值班人员')).toBeVisible()

    await tap(front, '排班表 CR400AF-2013')
    await page.getByRole('button', { name: 'CR400BF-B-5102' }).first().click()
    // No cell may still ask for a choice after copying. The match is exact, so that longer texts
    // containing these words don't count.
    await expect(front.getByText('点击选择', { exact: true })).toHaveCount(0)
    // The other train has seventeen carriages, this one eight.
    await front.getByRole('row').nth(3).getByRole('button').first().click()
    await tap(page.getByRole('dialog'), '徐海燕')
    await tap(front, '保存')
    await expect(page.getByText('保存成功')).toBeVisible()
    await expect(front.getByRole('row').nth(3)).toContainText('徐海燕')
    const { postA, postB } = (await backEnd.requests('/addDispatchAb'))[0]!.body as Record<'postA' | 'postB', unknown[]>
    // Copying brings in a roster for seventeen carriages. What is saved has to be cut to this
    // train's eight, for both posts.
    expect([postA.length, postB.length]).toEqual([8, 8])

    await phone.back()
    await expect(card(front, 'CR400AF-2013').getByRole('button', { name: '开工' })).toBeEnabled()
  })

  test('can\'t be changed or saved before it has loaded, and is saved once', async ({ open, page, front, backEnd, messages }) => {
    await open('depot-tasks', LEADER)
    const task = card(front, 'CRH2A-2088')
    // The record is opened only to learn the task's id from the request it causes, since the
    // address of the roster request ends with that id.
    await openRecord(task)
    await expect(front.getByText('作业班组')).toBeVisible()
    const id = (await backEnd.requests()).find(({ path }) => path.includes('/getListInfo/'))!.path.split('/').at(-1)
    await tap(page.locator('.page:visible'), '返回')

    await backEnd.reply({ path: `/system/ab/${id}`, drop: true })
    await tap(task, '排班')
    await expect(page.getByText('[获取排班人员安排信息:getTaskEmployee]服务异常， 数据获取失败')).toBeVisible()
    // After a failed load, neither empty cells nor the save button may appear. Otherwise an
    // existing roster could be overwritten with an empty one.
    await expect(front.getByText(/点击选择|保存/)).toHaveCount(0)
    await tap(front, '重试')
    // One row of headings and eight carriages make nine rows.
    await expect(front.getByRole('row')).toHaveCount(9)

    // Nothing can be chosen until the answer has arrived, even if the user dismisses the busy overlay.
    await backEnd.reply({ path: `/system/ab/${id}`, delay: 1000 })
    await tap(front, '刷新')
    await page.getByLabel('加载中').click()
    const first = front.getByRole('row').nth(1).getByRole('button').first()
    // The order of the two checks matters: the cell is disabled while the answer is held back for
    // a second, and the next check then waits for it to arrive.
    await expect(first).toBeDisabled()
    await expect(first).toBeEnabled()
    await first.click()
    await tap(page.getByRole('dialog'), '徐海燕')
    const save = front.getByRole('button', { name: '保存' })
    await save.click()
    // A forced click doesn't wait for the button to be enabled or uncovered, so two more taps land
    // while the first save may still be running.
    for (const _ of [2, 3]) await save.click({ force: true })
    await expect.poll(async () => (await messages()).at(-1)?.text).toBe('保存成功')
    const saved = await backEnd.requests('/addDispatchAb')
    expect(saved).toHaveLength(1)
    expect((saved[0]!.body as { postA: unknown[] }).postA).toHaveLength(8)
  })

  test('is refreshed only when all of its data has loaded', async ({ open, page, front, backEnd, messages }) => {
    await open('depot-tasks', LEADER)
    await tap(card(front, 'CRH2A-2088'), '排班')
    await expect(front.getByText('李秀英').first()).toBeVisible()
    // The failure comes late, so the other requests can finish first. A success message that
    // didn't wait for the carriages would then be shown too early.
    await backEnd.reply({ path: '/getCarriages', status: 500, delay: 400 })
    await tap(front, '刷新')
    await expect(page.getByText('[获取车厢号:getCarriages]接口异常 请稍后重试')).toBeVisible()
    // Without the carriage list, the roster falls back to 21 rows. The successful refresh below
    // brings it back to nine.
    await expect(front.getByRole('row')).toHaveCount(21)
    // The log of messages is searched, because a message that came and went would be missed on the
    // page.
    expect((await messages()).map(({ text }) => text)).not.toContain('刷新成功')
    await tap(front, '刷新')
    await expect(page.getByText('刷新成功')).toBeVisible()
    await expect(front.getByRole('row')).toHaveCount(9)
  })
})

test.describe('a review', () => {
  // Fills in one problem. The type comes before the item, since the items on offer depend on it.
  // Two problems filled in this way differ only in their text, which the test with the lost answer
  // relies on.
  const fill = async (page: Page, problem: Locator, text: string) => {
    await problem.getByText('请选择车厢号').click()
    await tap(page.getByRole('dialog'), '5')
    await problem.getByText('日常保洁').click()
    await problem.getByText('请选择具体检查项目').click()
    await page.getByPlaceholder('可直接输入问题描述').fill('地面')
    await tap(page, '车厢地面清洁')
    await problem.getByPlaceholder('请输入详细的描述').fill(text)
  }

  test('keeps a problem that wasn\'t stored, and closes once all are', async ({ open, page, front, backEnd }) => {
    await open('depot-tasks', LEADER)
    await tap(card(front, 'CR400BF-B-5102'), '检查')
    await tap(front, '添加问题')
    await tap(front, '新增')
    await tap(front, '提交')
    // Both empty problems are reported in one message, each with the first field that is missing.
    await expect(page.getByText('第1个问题：车厢号不能为空 第2个问题：车厢号不能为空')).toBeVisible()
    await tap(page, '我知道了')
    await fill(page, card(front, '问题1'), '有水渍')
    await fill(page, card(front, '问题2'), '有鞋印')

    // Only the first problem is refused. The second one gets the ordinary answer and has to leave
    // the form, while the first stays with its input.
    await backEnd.reply({ path: '/addForTeamLeader', body: { returnCode: 500, returnMsg: '记录已锁定' } })
    await tap(front, '提交')
    await tap(page, '确定')
    await expect(page.getByText('第1个问题：记录已锁定')).toBeVisible()
    await tap(page, '我知道了')
    await expect(front.locator('.card, .record')).toHaveCount(1)
    await expect(front.getByPlaceholder('请输入详细的描述')).toHaveValue('有水渍')

    // An expired login is reported once, and the input is kept.
    await backEnd.reply({ path: '/addForTeamLeader', status: 401 })
    await tap(front, '提交')
    await tap(page, '确定')
    await expect(page.getByText('登录状态已失效,请重新登录!')).toBeVisible()
    await tap(page, '取消')
    await expect(page.getByRole('alertdialog')).toHaveCount(0)

    await tap(front, '提交')
    await tap(page, '确定')
    await expect(page.getByText('所有问题创建成功')).toBeVisible()
    await expect(card(front, '车厢地面清洁')).toHaveCount(2)
    const sent = (await backEnd.requests('/addForTeamLeader')).map(({ body }) => (body as { desc: string }).desc)
    // The first text was refused, then met the expired login and was finally stored, which makes
    // three requests. The second text was stored at once and must never be sent again.
    expect(sent).toEqual(['有水渍', '有鞋印', '有水渍', '有水渍'])
  })

  test('stores a problem once if its answer was lost, even beside another one in the same place', async ({ open, page, front, backEnd }) => {
    await open('depot-tasks', LEADER)
    await tap(card(front, 'CR400BF-B-5102'), '检查')
    await tap(front, '添加问题')
    await tap(front, '新增')
    await fill(page, card(front, '问题1'), '有水渍')
    await fill(page, card(front, '问题2'), '有鞋印')
    // The first problem is stored but its answer is lost, and the list that could settle the
    // matter doesn't load either. The app can't know the outcome and has to say so.
    await backEnd.reply({ path: '/addForTeamLeader', lost: true }, { path: '/system/feedback/list', drop: true })
    await tap(front, '提交')
    await tap(page, '确定')
    await expect(page.getByRole('alertdialog')).toContainText('操作可能已经生效，请先核对')
    await tap(page, '我知道了')
    await expect(front.getByPlaceholder('请输入详细的描述')).toHaveValue('有水渍')
    await tap(front, '提交')
    await tap(page, '确定')
    await expect(page.getByText('所有问题创建成功')).toBeVisible()
    // One record for each problem. Sending the first one again without comparing would give three,
    // and comparing only carriage and item would confuse it with the second.
    await expect(card(front, '车厢地面清洁')).toHaveCount(2)
  })

  test('can load missing check items again, and keeps the chosen item if its type is tapped again', async ({ open, page, front, backEnd }) => {
    await open('depot-tasks', LEADER)
    await tap(card(front, 'CR400BF-B-5102'), '检查')
    await tap(front, '添加问题')
    await backEnd.reply({ path: '/getCheckTypeStandardDict/1', drop: true })
    await front.getByText('整备作业').click()
    await expect(page.getByText('[获取问题类型:getCheckTypeStandardDict]服务异常 数据提交失败')).toBeVisible()
    // Tapping the empty item field loads the list again, so the type needn't be changed to recover
    // from the failure.
    await front.getByText('请选择具体检查项目').click()
    await tap(page, '卷纸补充')
    await front.getByText('整备作业').click()
    await expect(front.getByText('卷纸补充')).toBeVisible()
  })

  test('can be completed only with the current problems', async ({ open, page, front, backEnd }) => {
    await open('depot-tasks', CHECKER)
    await tap(card(front, 'CRH380B-3711'), '检查')
    const complete = front.getByRole('button', { name: '完成检查' })
    await expect(complete).toBeEnabled()
    await openRecord(front.locator('.card, .record').first())
    // The first return to the list is answered after a second, the next one not at all.
    await backEnd.reply({ path: '/feedback/list', delay: 1000 }, { path: '/feedback/list', drop: true })
    await tap(front, '返回')
    await expect(complete).toBeDisabled()
    await expect(complete).toBeEnabled()
    await openRecord(front.locator('.card, .record').first())
    await tap(front, '返回')
    await expect(page.getByText('[获取质量反馈记录]服务异常， 数据获取失败')).toBeVisible()
    // Completing sends the listed problems along, so it stays blocked as long as the list couldn't
    // be refreshed.
    await expect(complete).toBeDisabled()
  })

  test('is completed by the checker, who then rechecks the answers', async ({ open, page, front, backEnd }) => {
    await open('depot-tasks', CHECKER)
    await tap(card(front, 'CRH380B-3711'), '检查')
    await expect(front.locator('.card, .record')).toHaveCount(10)
    await tap(front, '完成检查')
    await tap(page, '确定')
    await expect(page.getByText('完成检查记录提交')).toBeVisible()
    // The body holds one entry for each of the ten records on the page.
    expect((await backEnd.requests('/completeInspection'))[0]!.body).toHaveLength(10)

    await page.getByRole('button', { name: '返回' }).last().click()
    await expect(card(front, 'CRH380B-3711')).toContainText('需反馈')
    await tap(card(front, 'CRH380B-3711'), '反馈')
    await expect(card(front, '头枕片更换')).toBeVisible()
    await expect(front.getByText('待整改')).toHaveCount(0)
    await openRecord(card(front, '头枕片更换'))
    await tap(front, '提交')
    await expect(page.getByText('请选择处理意见', { exact: true })).toBeVisible()
    await front.getByText('不通过').click()
    await front.getByPlaceholder('请输入详细的处理原因描述').fill('仍有污渍')
    await tap(front, '提交')
    await expect(page.getByText('质检员复检数据提交成功')).toBeVisible()
    // A rechecked record leaves the list, even when the answer was rejected.
    await expect(card(front, '头枕片更换')).toHaveCount(0)
  })
})

test('spare parts are recorded with a picture and the time of the tap', async ({ open, page, front, backEnd }) => {
  await open('depot-tasks', { user: 'depot-spare-parts' })
  await tap(card(front, 'CRH1A-A-1187'), '备品')
  await expect(front.getByText('暂时还没有备品哦~')).toBeVisible()
  await tap(front, '添加备品')
  await front.getByText('请选择车厢号').click()
  await tap(page, '2')
  await front.getByText('请选择备品补充项').click()
  await tap(page, '卷纸补充')
  await front.getByPlaceholder('请输入详细的操作内容').fill('补充卷纸4卷')
  await tap(front, '提交')
  await expect(page.getByRole('status').getByText('您必须上传至少一张图片')).toBeVisible()

  await backEnd.reply({ path: '/minio/upload', body: { code: 500, msg: '磁盘已满' } })
  // More than one picture has to be chosen here: one upload is refused and removed, yet the later
  // submission meets the rule of at least one picture.
  await chooseFiles(front.getByRole('button', { name: '添加图片' }))
  const refused = front.getByRole('button', { name: '上传失败： 磁盘已满' })
  await expect(refused).toBeVisible()
  await tap(front, '提交')
  await expect(page.getByRole('status').getByText('存在上传中的图片或上传失败的图片，请确认后重新提交！')).toBeVisible()
  // Tapping a failed picture removes it, which is the way out of the blocked submission.
  await refused.click()
  await expect(front.locator('.picture__note')).toHaveCount(0)
  // The book then shows that they were stored.
  await backEnd.reply({ path: '/addForSupply', lost: true })
  await tap(front, '提交')
  // The lost answer must lead neither to a missing record nor to a second one.
  await expect(card(front, '补充卷纸4卷')).toHaveCount(1)
  expect((await backEnd.requests('/addForSupply'))[0]!.body).toMatchObject({
    projectType: 1, checkContent: '卷纸补充', carriageNo: 2, company: '动车所内', startTime: expect.stringMatching(/^\d{4}-\d\d-\d\d \d\d:\d\d:\d\d$/)
  })
})

test('a page opened without its task says so, and sends no request', async ({ open, page, backEnd }) => {
  for (const target of ['schedul/detail', 'schedul/index', 'feedback/detailBefore']) {
    // Leaving for a blank page makes the next `open` a full start, so nothing is carried over from
    // the previous target.
    await page.goto('about:blank')
    await open('depot-tasks', { ...LEADER, page: `/pages/${target}` })
    await expect(page.getByText('获取排班信息错误，请稍后重试')).toBeVisible()
  }
  // Apart from the request for the user's own data, nothing may be asked for, since there is no
  // task to ask about.
  expect((await backEnd.requests()).filter(({ path }) => !path.endsWith('/getInfo'))).toEqual([])
})

test('a problem that failed to load isn\'t shown as empty, and can be loaded again', async ({ open, page, front, backEnd }) => {
  await open('depot-tasks', LEADER)
  await tap(card(front, 'CRH380A-2641'), '反馈')
  await backEnd.reply({ path: '/feedBackDetail', drop: true })
  await openRecord(front.locator('.card, .record').first())
  await expect(page.getByText('[获取任务详情:getFeedBackDetail]服务异常， 数据获取失败')).toBeVisible()
  // 暂无 would claim that the problem has no content, although it is merely unknown.
  await expect(front.getByText('暂无')).toHaveCount(0)
  await tap(front, '重试')
  await expect(front.getByText('地面积水，旅客反映湿滑。')).toBeVisible()
})
