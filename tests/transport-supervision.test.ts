/*
 * Drives the transport-supervision app through its screens and checks both what a user sees and
 * what the back end receives. A test opens the app, optionally as a certain user, acts on visible
 * texts and roles, and then reads the recorded requests by path. Dropped, late or altered replies
 * are prepared with backEnd.reply before the action that triggers the request, so those two steps
 * can't be swapped. The first two tests carry one problem or draft through several users. The
 * later ones cover drafts, lists, the yearly table, videos, statistics and permissions.
 */
import type { Locator, Page } from '@playwright/test'
import { PERMISSIONS } from '@/apps/transport-supervision/permissions'
import { answer, button, chooseFiles, expect, row, test } from './fixtures'

/**
 * Opens the row's first button and picks the option. The option is looked up inside the dialog, so
 * the same text on the form behind it can't be hit by mistake.
 */
async function choose(page: Page, front: Locator, label: string, option: string) {
  await row(front, label).getByRole('button').first().click()
  await button(page.getByRole('dialog'), option).click()
}
/**
 * Returns once the success message is visible. A caller that submits right afterwards therefore
 * has a finished upload, not one that is still running.
 */
async function addPicture(page: Page, front: Locator) {
  await chooseFiles(front.getByRole('button', { name: /添加图片/ }))
  await expect(page.getByText('上传成功')).toBeVisible()
}
/** Opens the page of a step. */
async function openStep(front: Locator, step: string) {
  // The wait for 意见描述 matters to callers: they tap 提交 next, and that tap has to land on the step's
  // form, not on the page that is being left.
  await button(front, step).click()
  await expect(front.getByText('意见描述')).toBeVisible()
}
/** Opens the first problem in this state. */
const openFirst = (front: Locator, state: string) => front.locator('.record', { hasText: state }).first().getByRole('heading').click()

// One problem passes through three users: the inspector reports it, the section passes it on, the
// station solves it, the section checks it, and the inspector accepts it. Each part needs the
// state left by the one before.
test('a problem is reported, passed on, solved, checked, and accepted with its deduction', async ({ open, page, front, backEnd }) => {
  await open('transport-supervision')
  await button(front, '问题上报').click()
  await expect(row(front, '监察人员')).toContainText('白雪峰')
  // The form is submitted almost empty to bring up the prompts. The count below is exact, so a
  // prompt that appears just once in the manager's row fails the test.
  await button(front, '提交').click()
  await expect(row(front, '站段管理员').getByText('请选择站段管理员')).toHaveCount(2)
  await choose(page, front, '问题单位', '望海客运段')
  // The only manager is preselected.
  await expect(row(front, '站段管理员')).toContainText('骆宾')
  // The name alone would not be enough, because containing it doesn't exclude that the prompt is
  // still shown beside it.
  await expect(row(front, '站段管理员')).not.toContainText('请选择站段管理员')
  // Changing the unit has to drop the manager of the previous one. If 骆宾 stayed, the report would
  // name a manager who belongs to another unit.
  await choose(page, front, '问题单位', '云州客运段')
  await expect(row(front, '站段管理员')).toContainText('请选择站段管理员')
  await choose(page, front, '站段管理员', '周文渊')

  // This field is edited within the app's own view, not in a dialog, so its input and its 确定 are
  // looked up in front.
  await row(front, '共检监察').click()
  await front.getByPlaceholder('可直接输入共检监察人员').fill('联合检查组')
  await button(front, '确定').click()
  await expect(row(front, '共检监察')).toContainText('联合检查组')
  await row(front, '问题地点').getByRole('radio', { name: '车站' }).click()
  await choose(page, front, '问题车站', '云州南站')
  await row(front, '问题类型').click()
  // Nothing is picked here, so confirming takes the type that the dialog has selected on opening.
  // The row for the toilet number has to be available after that.
  await page.getByRole('dialog').getByRole('button', { name: '确定' }).click()
  await choose(page, front, '厕所编号', '1层东侧女厕')
  await row(front, '问题描述').click()
  // The typed word is just a part of the wanted entry. Picking the full entry afterwards is what
  // brings the problem number KY-002 into the form.
  await front.getByPlaceholder('可直接输入问题描述').fill('洗手液')
  await button(front, '确定').click()
  await front.getByText('厕所洗手液用尽超过两小时未补充').click()
  await expect(row(front, '问题编号')).toContainText('KY-002')

  // The picture is still missing, so this tap must be refused. A report sent here would be the
  // first one recorded, and the picUrl check below would fail on it.
  await button(front, '提交').click()
  await expect(page.getByText('请上传图片').first()).toBeVisible()
  await addPicture(page, front)
  await button(front, '提交').click()
  await answer(page, '提交')
  await expect(front.getByRole('heading', { name: '站段待整改' })).toBeVisible()
  // Uploads are checked separately from the report, because they have to carry the user's
  // authorization too.
  const [upload] = await backEnd.requests('/minio/upload')
  expect(upload!.headers.authorization).toBe('supervision-inspector')
  const [report] = await backEnd.requests('/problemReport')
  // A submitted problem has status 2, while a saved draft has status 1. The pattern for picUrl
  // allows no comma, so it accepts a single address and not a joined list.
  expect(report!.body).toMatchObject({
    status: '2', sectionId: '601', sectionManagerName: '周文渊', stationName: '云州南站', toiletNumber: '1层东侧女厕', problemTypeName: '厕所保洁不达标', riskDictId: '702',
    workFlowId: expect.stringMatching(/^KYJC/), picUrl: expect.stringMatching(/^http[^,]+\.(png|jpg)$/)
  })
  // toMatchObject ignores additional fields, so the absence of a train needs its own check. The
  // place is a station here, and a train name must not be sent with it.
  expect(report!.body).not.toHaveProperty('trainName')
  // The later steps search for this number, which keeps them on the problem just reported even if
  // the lists hold others in the same state.
  const number = (report!.body as { workFlowId: string }).workFlowId

  /** Opens the problem in this user's pending list, and does a step. */
  async function doStep(user: string, step: string, before = async () => {}) {
    // Opening the app again changes the user. What the previous user did is then visible only
    // through the back end, not through state left in the page.
    await open('transport-supervision', { user })
    await front.getByRole('button', { name: '待处理' }).click()
    const search = front.getByPlaceholder('可根据工单号进行查询')
    await search.fill(number)
    await search.press('Enter')
    // Waiting for exactly one record makes sure that the search result has replaced the full list.
    // The click on the heading also needs a single match.
    await expect(front.locator('.record')).toHaveCount(1)
    await front.locator('.record').getByRole('heading').click()
    await openStep(front, step)
    // Runs with the step's form open and before it is submitted, which is the place for filling in
    // fields or checking what the form shows.
    await before()
    await button(front, '提交').click()
    await answer(page, '提交')
    // The problem's page is shown again, with its new state.
    await expect(front.getByText('问题信息')).toBeVisible()
  }
  await doStep('supervision-section', '流转', async () => {
    await row(front, '流转至').getByRole('button').click()
    // This check comes first because it waits for the names to load. In a dialog that is still
    // empty, the absence of 周文渊 below would prove nothing.
    await expect(page.getByRole('dialog').getByRole('button', { name: '邵佳音' })).toBeVisible()
    // 周文渊 is the manager the problem was reported to, and must not be offered as the one it is
    // passed on to.
    await expect(page.getByRole('dialog').getByRole('button', { name: '周文渊' })).toHaveCount(0)
    await button(page.getByRole('dialog'), '沈若溪').click()
  })
  await doStep('supervision-station', '整改完成', async () => {
    // Solving a problem needs a picture as well. This first tap must be refused and leave the form
    // open, since doStep submits it again after the picture is added.
    await button(front, '提交').click()
    await expect(page.getByText('请上传图片').first()).toBeVisible()
    await addPicture(page, front)
  })
  await doStep('supervision-section', '通过')
  // The deduction must be visible before the inspector accepts. The form shows it as 15.00分, the
  // request carries the text 15.00, and the heading afterwards shortens it to 15分.
  await doStep('supervision-inspector', '通过', () => expect(row(front, '扣分')).toContainText('15.00分'))
  await expect(front.getByRole('heading', { name: '整改完成 / 15分' })).toBeVisible()
  expect((await backEnd.requests('/problemWorkPass'))[0]!.body).toMatchObject({ score: '15.00' })

  await front.getByText('点击查看具体整改进度').click()
  // The s flag lets the dot match line breaks, so other lines may stand between the step's name
  // and 查看详情.
  await front.getByRole('button', { name: /流转.*查看详情/s }).click()
  await expect(front.getByText('接收人')).toBeVisible()
  // This is the person picked when the section passed the problem on, so the choice has to survive
  // until the problem is closed.
  await expect(front.getByText('沈若溪')).toBeVisible()
})

test('a deletion is requested, withdrawn, requested again and granted', async ({ open, page, front, backEnd }) => {
  // Asks for the deletion of an unsubmitted draft and ends on the list. It runs twice, so the
  // withdrawal in between must leave a draft whose deletion can be requested.
  const remove = async () => {
    await open('transport-supervision')
    await front.getByRole('button', { name: '待处理' }).click()
    await openFirst(front, '未提交')
    await button(front, '删除').click()
    await button(front, '提交').click()
    await answer(page, '提交')
    // The problem's own page has closed too.
    await expect(front.getByPlaceholder('可根据工单号进行查询')).toBeVisible()
  }
  await remove()
  const [asked] = await backEnd.requests('/applyDeleteProblem')
  // toEqual allows no further fields, so the request consists of the problem's id as text and the
  // user's id as a number.
  expect(asked!.body).toEqual({ workId: expect.any(String), operatorId: expect.any(Number) })
  // Leaves the pending list for the home page, where the button for 已处理 is.
  await page.goBack()
  await front.getByRole('button', { name: '已处理' }).click()
  await openFirst(front, '删除待审核')
  // The user who asked for the deletion may withdraw the request but gets no button to grant it.
  // Granting is left to the auditor below.
  await expect(button(front, '通过')).toHaveCount(0)
  await button(front, '撤销').click()
  await expect(page.getByText('撤销成功')).toBeVisible()

  await remove()
  await open('transport-supervision', { user: 'supervision-auditor' })
  await front.getByRole('button', { name: '待处理' }).click()
  await openFirst(front, '删除待审核')
  await openStep(front, '通过')
  await button(front, '提交').click()
  await answer(page, '提交')
  await expect(page.getByText('通过成功')).toBeVisible()
  await expect(front.getByPlaceholder('可根据工单号进行查询')).toBeVisible()
  // Two requests have been recorded by now and the first was withdrawn, so the last one is
  // compared.
  const { workId } = (await backEnd.requests('/applyDeleteProblem')).at(-1)!.body as { workId: string }
  // The whole list is compared, not just its last entry. This also proves that the withdrawal sent
  // no audit request and that the grant was sent once.
  expect((await backEnd.requests('/auditDeleteProblem')).map(({ body }) => body)).toEqual([expect.objectContaining({ workId })])
})

test.describe('a draft', () => {
  test('can\'t be edited before it has loaded, and is never sent without its number', async ({ open, front, page, backEnd }) => {
    await open('transport-supervision')
    await front.getByRole('button', { name: '待处理' }).click()
    // Has to be set before the draft is opened, so that its first load fails and the retry gets
    // the real record.
    await backEnd.reply({ path: '/queryProblemInfo/5100', drop: true })
    await openFirst(front, '未提交')
    await expect(button(front, '重试')).toBeVisible()
    // Without the loaded values there must be nothing to save, or an empty form could overwrite
    // the draft. The retry button is awaited first, so the page has settled by now.
    await expect(button(front, '保存')).toHaveCount(0)
    await button(front, '重试').click()
    await expect(row(front, '问题单位')).toContainText('云州客运段')
    await page.goBack()
    // The list has to be back before the next step, otherwise the second goBack could run while
    // the first is still in progress.
    await expect(front.getByPlaceholder('可根据工单号进行查询')).toBeVisible()
    await page.goBack()

    // Two requests for a number get no answer. The app has to keep the text and hold back the save
    // instead of sending a draft without its number.
    await backEnd.reply({ path: '/getWorkFLowId', drop: true, times: 2 })
    await button(front, '问题上报').click()
    await front.getByPlaceholder('请输入不超过500字符的描述').fill('地面积水')
    await button(front, '保存').click()
    // Waits for the second request for a number. Checking /problemSave earlier could pass simply
    // because the app hadn't got that far.
    await expect.poll(async () => (await backEnd.requests('/getWorkFLowId')).length).toBe(2)
    await expect(front.getByPlaceholder('请输入不超过500字符的描述')).toHaveValue('地面积水')
    expect(await backEnd.requests('/problemSave')).toEqual([])
    // Its pictures are stored with the number, too.
    await addPicture(page, front)
    // Both earlier requests for a number were dropped, so the upload can carry one only if the app
    // asked again before sending the picture.
    expect((await backEnd.requests('/minio/upload'))[0]!.body).toMatchObject({ fields: { workFlowId: expect.stringMatching(/^KYJC/) } })
    // Quick repeated taps count as one.
    await page.waitForTimeout(500)
    await button(front, '保存').click()
    await expect(page.getByText('保存成功')).toBeVisible()
    // Status 1 marks a saved draft. The text typed before the failures must arrive together with
    // the number that was obtained later.
    expect((await backEnd.requests('/problemSave'))[0]!.body).toMatchObject({ status: '1', problemDesc: '地面积水', workFlowId: expect.stringMatching(/^KYJC/) })
    await expect(front.getByPlaceholder('可根据工单号进行查询')).toBeVisible()
  })

  test('stays open if saving it got no answer, and its record can\'t be reloaded', async ({ open, page, front, backEnd }) => {
    await open('transport-supervision')
    await front.getByRole('button', { name: '待处理' }).click()
    await openFirst(front, '未提交')
    const description = front.getByPlaceholder('请输入不超过500字符的描述')
    await description.fill('站台积水')
    // Drops the save and also the reload of the record, so the app can find out neither whether
    // the save arrived nor what is stored now.
    await backEnd.reply({ path: '/problemSave', drop: true }, { path: '/queryProblemInfo/5100', drop: true })
    await button(front, '保存').click()
    await expect(front.getByText('内容未能更新')).toBeVisible()
    await description.fill('站台积水，已放置警示牌')
    await button(front, '保存').click()
    // The stored state is unknown after the failed reload, so the second save asks for
    // confirmation before it may overwrite anything.
    await answer(page, '仍要提交')
    await expect(page.getByText('保存成功')).toBeVisible()
    // The dropped save is recorded as well, so the second entry is the confirmed one. It must hold
    // the text as edited after the failure.
    expect((await backEnd.requests('/problemSave'))[1]!.body).toMatchObject({ problemDesc: '站台积水，已放置警示牌' })
  })

  test('shows its saved values, and can load again what failed', async ({ open, page, front, backEnd }) => {
    await open('transport-supervision')
    // Makes one dropped reply per path and passes them as separate arguments. Units and problem
    // types then both fail on the form's first load.
    await backEnd.reply(...['/sectionList', '/problem-category/list'].map(path => ({ path, drop: true })))
    await button(front, '问题上报').click()
    await expect(row(front, '问题单位')).toContainText('与上次填报相同')
    await button(front, '提交').click()
    await expect(row(front, '问题类型')).toContainText('请选择问题类型')
    // Opening the row has to load the failed list again, without leaving the form.
    await row(front, '问题类型').click()
    await expect(page.getByRole('dialog').getByText('环境卫生')).toBeVisible()
    // Closes the dialog without a pick, so the type shown next is the saved one and not a new
    // choice.
    await page.goBack()
    await expect(row(front, '问题类型')).toContainText('服务用语不规范')
  })

  test('can return to its unit even if that is no longer listed', async ({ open, page, front, backEnd }) => {
    // The service lists only 临江客运段, while the draft belongs to 云州客运段. After a switch to the listed
    // unit, the draft's own must still be on offer.
    await backEnd.reply({ path: '/sectionList', body: { returnCode: '200', data: { 602: '临江客运段' } } })
    await open('transport-supervision')
    await front.getByRole('button', { name: '待处理' }).click()
    await openFirst(front, '未提交')
    await choose(page, front, '问题单位', '临江客运段')
    await choose(page, front, '问题单位', '云州客运段')
    await expect(row(front, '问题单位')).toContainText('云州客运段')
    // Picking a station shows that the restored unit is usable and not merely displayed by name.
    await choose(page, front, '问题车站', '云州南站')
  })

  test('gets its train number from a keyboard, which clears it if closed without a digit', async ({ open, page, front }) => {
    await open('transport-supervision')
    await button(front, '问题上报').click()
    await row(front, '问题地点').getByRole('radio', { name: '列车' }).click()
    await row(front, '问题车次').click()
    // A locator is resolved at each use, so this one also serves when the keyboard is opened a
    // second time.
    const keys = page.getByRole('dialog')
    // Names match by substring unless exact is set, so a key such as 1 could otherwise match other
    // buttons that contain it.
    for (const key of ['G 高铁', '1', '0', '2', '5', '确认']) await keys.getByRole('button', { name: key, exact: true }).click()
    await expect(row(front, '问题车次')).toContainText('G1025')
    await row(front, '问题车次').click()
    // Four deletions remove 5, 2, 0 and 1 from G1025 and leave just the letter. Closing the
    // keyboard then must clear the field, as a letter alone is no train number.
    for (let digit = 0; digit < 4; digit++) await button(keys, '删除').click()
    await page.goBack()
    await expect(row(front, '问题车次')).toContainText('请选择车次')
  })
})

test('a quick second tap doesn\'t start a step that was just cancelled', async ({ open, page, front }) => {
  await open('transport-supervision', { user: 'supervision-section' })
  await front.getByRole('button', { name: '待处理' }).click()
  await openFirst(front, '站段待整改')
  await openStep(front, '退回')
  // The first tap closes the form, so the second may land on whatever has appeared beneath it.
  await button(front, '取消').dblclick()
  // Gives a wrongly started step time to open. Without the pause the check could pass before the
  // second tap had any effect.
  await page.waitForTimeout(500)
  await expect(front.getByText('问题信息')).toBeVisible()
})

// The question depends on typed text: the test above leaves the same form with 取消 while the
// opinion is empty, and no question gets in its way.
test('取消 asks before it discards an opinion', async ({ open, page, front }) => {
  await open('transport-supervision', { user: 'supervision-section' })
  await front.getByRole('button', { name: '待处理' }).click()
  await openFirst(front, '站段待整改')
  await openStep(front, '退回')
  await front.getByPlaceholder('请输入内容').fill('缺少照片')
  await button(front, '取消').click()
  await answer(page, '继续填写')
  // Declining must keep both the form and its text. The second round then takes the other answer
  // and leaves the form.
  await expect(front.getByPlaceholder('请输入内容')).toHaveValue('缺少照片')
  await button(front, '取消').click()
  await answer(page, '放弃')
  await expect(front.getByText('问题信息')).toBeVisible()
})

test.describe('the lists', () => {
  const LIST = '/getPendingProblemList'

  test('submit several drafts together, once', async ({ open, page, front, backEnd, phone }) => {
    await open('transport-supervision')
    await front.getByRole('button', { name: '待处理' }).click()
    const send = button(front, '提交')
    await expect(front.getByText('共0条')).toBeVisible()
    // With nothing selected, the tap must give a hint and not open the question.
    await send.click()
    await expect(page.getByText('请选择要提交的工单')).toBeVisible()
    const all = front.getByRole('checkbox', { name: '全选' })
    await all.click()
    // The footer counts selected rows, so the disappearance of 共0条 shows that the selection took
    // effect.
    await expect(front.getByText('共0条')).toHaveCount(0)
    // New rows start without a selection, even if they are the same.
    await front.getByPlaceholder('可根据工单号进行查询').press('Enter')
    await expect(front.getByText('共0条')).toBeVisible()
    await all.click()
    // A reload behind the question doesn't change what is submitted.
    await backEnd.reply({ path: LIST, delay: 3000, body: { returnCode: '200', data: { list: [], totalPage: 1 } } })
    // Starts the reload that takes three seconds. The question has to be opened within that time,
    // while the rows are still listed and selected.
    await phone.swipe({ x: 180, y: 300 }, { x: 180, y: 620 })
    await send.click()
    // The empty reply has arrived behind the open question. Submitting now must still send the
    // drafts that were selected when it was asked.
    await expect(front.locator('.record')).toHaveCount(0)
    await answer(page, '提交')
    await expect(page.getByText('提交成功')).toBeVisible()
    // A dispatched event skips Playwright's checks of whether the button is enabled or covered, so
    // it reaches the app even at a moment when a normal click would wait.
    await send.dispatchEvent('click')
    await expect(front.getByText('共0条')).toBeVisible()
    await expect(page.getByRole('alertdialog')).toHaveCount(0)
    const sent = await backEnd.requests('/problemBatchReport')
    expect(sent).toHaveLength(1)
    // The body is a plain list of numeric ids. 5100 is the draft that was selected before the
    // reload emptied the list.
    expect(sent[0]!.body).toContain(5100)
    expect((await backEnd.requests(LIST)).length).toBeGreaterThan(1)
  })

  test('don\'t offer a submitted draft again while the service still lists it', async ({ open, page, front }) => {
    await open('transport-supervision')
    await front.getByRole('button', { name: '待处理' }).click()
    const draft = front.locator('.record', { hasText: 'G0011' })
    // Selects this single draft by its own checkbox, so the others may stay in the list after the
    // submission.
    await draft.getByRole('checkbox').click()
    await button(front, '提交').click()
    await answer(page, '提交')
    await expect(page.getByText('提交成功')).toBeVisible()
    // The list reloads later.
    await expect(draft).toHaveCount(0, { timeout: 500 })
  })

  test('submit no draft together that was changed since they were loaded', async ({ open, front, backEnd }) => {
    await open('transport-supervision')
    await front.getByRole('button', { name: '待处理' }).click()
    await front.getByRole('checkbox', { name: '全选' }).click()
    await openFirst(front, '未提交')
    await front.getByPlaceholder('请输入不超过500字符的描述').fill('站台积水')
    // Delays the list that is requested after saving. For that time the page still holds the rows
    // from before the edit.
    await backEnd.reply({ path: LIST, delay: 1500 })
    await button(front, '保存').click()
    await expect(front.getByRole('checkbox', { name: '全选' })).toBeVisible()
    // The disabled state lasts only until the late reply arrives, so it has to be checked before
    // the enabled one. Until then a submission could include the draft in its old version.
    await expect(button(front, '提交')).toBeDisabled()
    await expect(button(front, '提交')).toBeEnabled()
  })

  test('load further pages with the current filter, and start again with a new one', async ({ open, page, front, backEnd }) => {
    await open('transport-supervision', { user: 'supervision-chief' })
    await button(front, '所有工单').click()
    const search = front.getByPlaceholder('可根据工单号进行查询')
    await expect(front.locator('.record').first()).toBeVisible()
    // The text is typed but not confirmed with Enter. Loading a further page must go on with the
    // filter in use, so workFlowId stays empty.
    await search.fill('没有确认')
    await front.getByText('加载更多').scrollIntoViewIfNeeded()
    // Returns the bodies of all list requests so far. The checks poll the last one, because a new
    // filter is sent some time after the tap.
    const asked = async () => (await backEnd.requests('/getProblemReportListForAll')).map(({ body }) => body as Record<string, string>)
    await expect.poll(async () => (await asked()).at(-1)).toMatchObject({ workFlowId: '', flowTag: '1' })
    await expect.poll(async () => Number((await asked()).at(-1)!.pageNum)).toBeGreaterThan(1)
    await search.fill('')

    const filter = (title: string) => front.locator('.filter-bar').getByRole('button', { name: title, exact: true })
    await filter('车次').click()
    await button(page.getByRole('dialog'), 'G0011').click()
    await filter('地点').click()
    await button(page.getByRole('dialog'), '云州南站').click()
    // Train and place exclude each other: picking the station empties the trainName that was set
    // just before.
    await expect.poll(async () => (await asked()).at(-1)).toMatchObject({ stationId: '41001', trainName: '' })
    await filter('时间').click()
    const sheet = page.getByRole('dialog')
    // Only an end date is chosen. The range may stay open at its start, which is sent as an empty
    // startTime.
    await sheet.getByText('请选择结束日期').click()
    // The date picker opens on top of the period dialog and both have a 确定, so each is addressed
    // by its name.
    await page.getByRole('dialog', { name: '结束日期' }).getByRole('button', { name: '确定' }).click()
    await page.getByRole('dialog', { name: '提交时间' }).getByRole('button', { name: '确定' }).click()
    await expect.poll(async () => (await asked()).at(-1)).toMatchObject({ startTime: '', endTime: expect.stringMatching(/^\d{4}-\d\d-\d\d$/) })
    await button(page, '重置').click()
    await expect.poll(async () => (await asked()).at(-1)).toMatchObject({ status: '', startTime: '', endTime: '', workFlowId: '', stationId: '', trainName: '' })
  })

  test('open automatically once, if the staff app requested them', async ({ open, front, phone }) => {
    await open('transport-supervision', { launch: { source: 'trainsupervision' } })
    await expect(front.getByPlaceholder('可根据工单号进行查询')).toBeVisible()
    await phone.back()
    await expect(button(front, '问题上报')).toBeVisible()
    // The count shows that the home page has loaded. The check after it would otherwise pass
    // before the list had a chance to open again.
    await expect(front.getByRole('button', { name: '待处理' })).toContainText(/\d/)
    await expect(front.getByPlaceholder('可根据工单号进行查询')).toHaveCount(0)
  })

  test('offer an export only if the service returns a file', async ({ open, page, front, backEnd }) => {
    await open('transport-supervision', { user: 'supervision-auditor' })
    await button(front, '所有工单').click()
    await front.getByPlaceholder('可根据工单号进行查询').fill('KYJC')
    // This reply reports success and even names a csv, but it is JSON and not the file itself, so
    // no download may be offered.
    await backEnd.reply({ path: '/exportProblemReportListForMe', body: { success: true, returnCode: 200, data: { url: 'https://files.example/1.csv' } } })
    await button(page, '导出').click()
    await expect(page.getByText('服务异常，请稍后再试！')).toBeVisible()
    await expect(page.getByRole('dialog')).toHaveCount(0)
    // The prepared reply is used up, so this second export gets the service's usual answer.
    await button(page, '导出').click()
    await expect(page.getByRole('dialog').getByRole('button', { name: /\.csv$/ })).toBeVisible()
    // A number that was typed counts, even without a search.
    expect((await backEnd.requests('/exportProblemReportListForMe'))[1]!.body).toMatchObject({ workFlowId: 'KYJC' })
  })
})

test('if a unit\'s table fails to load, the previous one stays, under its own name', async ({ open, page, front, backEnd }) => {
  await open('transport-supervision', { platform: 'android' })
  await front.getByRole('button', { name: '检查情况' }).click()
  await expect(front.getByRole('rowheader', { name: '云州西站' })).toBeVisible()
  await expect(button(page, '横屏')).toBeVisible()
  // The failure is in the body's returnCode, with a message that the user should see. It hits the
  // next table that is requested, the one for 临江客运段.
  await backEnd.reply({ path: '/queryOneYearSupervise', body: { returnCode: '500', returnMsg: '统计未完成' } })
  const unit = front.locator('.unit')
  const pick = async (name: string) => {
    await unit.getByRole('button').click()
    await button(page.getByRole('dialog'), name).click()
  }
  await pick('临江客运段')
  await expect(page.getByText('统计未完成')).toBeVisible()
  // The old table is still on screen, so the unit must read 全部 again. The new name would label
  // figures that belong to another selection.
  await expect(unit).toContainText('全部')
  await pick('云州客运段')
  await expect(unit).toContainText('云州客运段')
  // The table is checked first, so the missing row below means different content and not an empty
  // page.
  await expect(front.getByRole('table')).toBeVisible()
  await expect(front.getByRole('rowheader', { name: '云州西站' })).toHaveCount(0)
})

test('a video of a problem plays in full size, and a long press offers to save it', async ({ open, page, front }) => {
  await open('transport-supervision', { user: 'supervision-section' })
  await front.getByRole('button', { name: '待处理' }).click()
  await openFirst(front, 'G0007')
  await front.getByRole('list', { name: '视频' }).getByRole('button').click()
  await expect(page.getByRole('dialog', { name: '播放视频' })).toContainText('1 / 1')
  // Holds the mouse down for 700 ms at a distance from where it was pressed. Both calls hold
  // equally long, so only the movement can make the difference.
  const press = async (move: number) => {
    await page.mouse.move(180, 400)
    await page.mouse.down()
    await page.mouse.move(180 + move, 400)
    await page.waitForTimeout(700)
    await page.mouse.up()
  }
  // A slide of 60 pixels is a swipe, not a long press, and must not bring up the question.
  await press(60)
  await expect(page.getByRole('alertdialog')).toHaveCount(0)
  await press(0)
  await expect(page.getByRole('alertdialog')).toContainText('保存到手机相册？')
})

test('the statistics have four sections', async ({ open, front }) => {
  await open('transport-supervision')
  await front.getByRole('button', { name: '查看数据统计' }).click()
  // This section is open from the start, so it is checked before a tab is tapped.
  await expect(front.getByText(/分 \/ 100分/).first()).toBeVisible()
  await front.getByRole('tab', { name: '时间' }).click()
  await expect(front.getByRole('button', { name: '整改' })).toBeVisible()
  await front.getByRole('tab', { name: '类型' }).click()
  await expect(front.getByText('问题分布')).toBeVisible()
})

test('after a look at one step, the problem is shown as before', async ({ open, front, phone, backEnd }) => {
  await open('transport-supervision', { user: 'supervision-station' })
  await front.getByRole('button', { name: '已处理' }).click()
  // The progress fails while the problem itself loads, so the retry concerns just this part of the
  // page.
  await backEnd.reply({ path: '/overallProgressToMallNew', drop: true })
  await front.locator('.record').first().getByRole('heading').click()
  await expect(front.getByText('整改进度加载失败')).toBeVisible()
  await button(front, '重试').click()
  await front.getByText('点击查看具体整改进度').click()
  await front.getByRole('button', { name: /查看详情/ }).first().click()
  await expect(front.getByText('意见描述')).toBeVisible()
  // The problem's id is part of the path, so the requests are filtered by a fragment of it.
  const asked = async () => (await backEnd.requests()).filter(({ path }) => path.includes('/queryProblemInfo/'))
  await phone.back()
  await expect(front.getByText('问题信息')).toBeVisible()
  // The steps are still unfolded after the return, without another tap on 点击查看具体整改进度.
  await expect(front.getByRole('button', { name: /查看详情/ }).first()).toBeVisible()
  // One request in total means that neither the retry of the progress nor the return from the step
  // loaded the problem again.
  expect(await asked()).toHaveLength(1)
})

test('a user without permission for the pending list is told so after saving a problem', async ({ open, page, front, backEnd }) => {
  // Grants every permission except the one for the pending list, so a refusal can come only from
  // that one.
  const { permissions, ...rest } = { permissions: Object.values(PERMISSIONS).filter(key => key !== PERMISSIONS.pending), user: { userId: 1, userName: '白雪峰' } }
  // The reply is prepared for nine requests, so that asking for the permissions again later in the
  // test doesn't bring back the full set.
  await backEnd.reply({ path: '/permission/getInfo', body: { returnCode: '200', data: { ...rest, permissions } }, times: 9 })
  await open('transport-supervision')
  await button(front, '问题上报').click()
  await front.getByPlaceholder('请输入不超过500字符的描述').fill('地面积水')
  await button(front, '保存').click()
  await expect(page.getByText('保存成功')).toBeVisible()
  await expect(front.getByText('权限不足，请联系管理员')).toBeVisible()
  // An empty list would tell the user that nothing is pending, which is not what a missing
  // permission means.
  await expect(front.getByText('暂无数据')).toHaveCount(0)
})

test('a list opened by its address also checks the permissions', async ({ open, front }) => {
  // This address skips the home page and its buttons. The allowed list is opened first, which
  // shows that the refusal below isn't caused by the direct address itself.
  await open('transport-supervision', { user: 'supervision-station', page: '/pages/supervision/list?listProp=wait' })
  await expect(front.locator('.record').first()).toBeVisible()
  await open('transport-supervision', { user: 'supervision-section', page: '/pages/supervision/list?listProp=all' })
  await expect(front.getByText('权限不足，请联系管理员')).toBeVisible()
})

test('a retry on the home page loads both the user and the count', async ({ open, front, backEnd }) => {
  // Both requests of the home page fail, but a single retry has to repeat them. A digit appears on
  // the button only if the count was loaded as well.
  await backEnd.reply(...['/permission/getInfo', '/getMyProblemReportListCount'].map(path => ({ path, drop: true })))
  await open('transport-supervision')
  await button(front, '重试').click()
  await expect(front.getByRole('button', { name: '待处理' })).toContainText(/\d/)
})
