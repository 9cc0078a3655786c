/*
 * Plays fault orders, inspections and "other cases" through the hands of several colleagues, and
 * checks both the screens and the request bodies. A test signs in through the pending fixture,
 * finds a card with order(), fills the form and then reads what was sent with bodies(). When the
 * next colleague signs in, the step left by the previous one has to show in the list, so the order
 * of the blocks within a test matters. Replies are queued on backEnd just before the action that
 * should meet them, to try out failures, delays and calls carried out without an answer.
 */
import type { Locator, Page } from '@playwright/test'
import { answer, chooseFiles, expect, row, tap, test as base, toast, type BackEnd } from '../fixtures'

/** A sample user who opens the mini-app's pending list. */
type Colleague = 'inspector' | 'manager' | 'salesman' | 'engineer' | 'engineering-head' | 'maintenance' | 'protector' | 'no-rights'

/**
 * Adds a pending() function that opens the app as the given user and enters one of the lists on
 * the home page. A test may call it repeatedly to change users.
 */
const test = base.extend<{ pending: (user: Colleague, list?: string) => Promise<Page> }>({
  pending: ({ open, front }, use) =>
    use(async (user, list = '待处理') => {
      const page = await open('media-maintenance', { user: `media-maintenance-${user}` })
      await front.getByRole('button', { name: list }).click()
      // Waiting for a card lets callers count or read the list at once. It also means that
      // pending() fails for a user whose list is empty.
      await expect(order(front).first()).toBeVisible()
      return page
    })
})

/**
 * Narrows the cards text by text, so a card must contain all of them: order(front, '云州南站', '陈晓峰')
 * drops a card that has just the station. The result is a lazy locator, looked up anew at each
 * use, so it may be built before the list changes.
 */
const order = (front: Locator, ...texts: string[]) =>
  texts.reduce((cards, hasText) => cards.filter({ hasText }), front.locator('.record').filter({ hasText: '提交时间' }))

/** Opens the picker of a row and chooses the named people. */
async function pick(front: Locator, label: string, ...choices: string[]) {
  await row(front, label).click()
  const picker = front.getByRole('dialog', { name: '选择提交人' })
  // A plain click event, since Playwright would scroll the wheel to find a free spot.
  for (const name of choices) await picker.getByRole('option', { name }).dispatchEvent('click')
  await picker.getByRole('button', { name: '确定' }).click()
  await expect(picker).toBeHidden()
  // The row is expected to show the last choice, such as the person after the firm. At least one
  // choice is therefore required.
  await expect(row(front, label)).toContainText(choices.at(-1)!)
}

/**
 * The place counts from 0 among the add buttons on the screen, so 1 means the second group of
 * pictures. It doesn't wait for the upload to end; callers that depend on it do so themselves.
 */
async function addPhoto(front: Locator, place = 0) {
  await chooseFiles(front.getByRole('button', { name: '添加图片' }).nth(place))
}

/**
 * Returns the bodies of all recorded calls to a path, in a list. Comparing it with a list of one
 * body thus also proves that nothing was sent twice or by a refused attempt.
 */
const bodies = async (backEnd: BackEnd, path: string) => (await backEnd.requests(path)).map(({ body }) => body as Record<string, unknown>)

test('a fault is handled by every colleague until it is completed', async ({ pending, front, backEnd, messages }) => {
  // Five users take turns.
  test.slow()
  const medium = 'YZN-HD-005'
  // Starts a turn: signs the colleague in and opens the first order that has reached the given
  // step. The number of the medium confirms that it is the same fault as before.
  const find = async (user: Colleague, step: string) => {
    const page = await pending(user)
    const waiting = order(front, '云州南站', '陈晓峰', step)
    await waiting.first().click()
    await expect(front.getByText(medium)).toBeVisible()
    return page
  }

  await find('manager', '等待经营部批准')
  await tap(front, '确认')
  await front.getByRole('radio', { name: /已出质保期/ }).click()
  // Submitting without a person must be stopped in the form. The single body expected below shows
  // that this attempt never reached the back end.
  await tap(front, '提交')
  await expect.poll(messages).toContainEqual(toast('请选择【提交人】！'))
  await pick(front, '提交人', '云州恒光标识工程有限公司', '罗大伟')
  await tap(front, '提交')
  await expect(front.getByRole('heading', { name: '待处理' })).toBeVisible()
  expect(await bodies(backEnd, '/businessApprove')).toEqual([
    expect.objectContaining({ reviewerName: '罗大伟', warrantyExpiration: 1, contractId: 7101, engFullUserId: '' })
  ])

  // The limit is asked for again with each submit.
  const limit = { path: '/timeLimitCheck', method: 'POST' }
  // Queues four answers: one that never comes, then false three times, one for each of the three
  // submits below. False means the limit has passed, so the form asks for the reason of the late
  // arrival.
  await backEnd.reply({ ...limit, drop: true }, { ...limit, body: { returnCode: '200', data: false }, times: 3 })
  // Prices that failed to load must not look like none.
  await backEnd.reply({ path: '/getPriceConfigByContractId', method: 'GET', drop: true })
  await find('maintenance', '等待维保单位维修')
  await tap(front, '确认')
  await expect(front.getByText('加载失败')).toBeVisible()
  // With the prices unknown, submitting stays blocked until the retry has loaded them. The dropped
  // reply serves one call, so the retry gets through.
  await expect(front.getByRole('button', { name: '提交' })).toBeDisabled()
  await tap(front, '重试')
  await front.getByPlaceholder('请填写故障原因').fill('驱动电源老化')
  await front.getByPlaceholder('请填写故障处置结果').fill('更换驱动电源')
  await addPhoto(front)
  await addPhoto(front, 1)
  await front.getByPlaceholder('请填写维保单位名称').fill('恒光')
  await front.getByPlaceholder('请填写本次维保负责人').fill('罗大伟')
  // Amounts keep two decimals and are cut, not rounded: 1.567 becomes 1.56, where rounding would
  // give 1.57. The protector's form and its request below both show 1.56.
  await front.getByRole('textbox', { name: '人工' }).fill('1.567')
  // Emptied on purpose: a price row without an amount has to be refused by its name, not sent as
  // blank or zero.
  await front.getByRole('textbox', { name: 'LED光源' }).fill('')
  await pick(front, '现场人员', '吴建平')
  await tap(front, '提交')
  // The form names one gap at a time. The late arrival comes first, and the empty LED光源 is
  // reported once that reason is filled in.
  await expect.poll(messages).toContainEqual(toast('请填写【超期进场原因】!'))
  await front.getByPlaceholder('请填写超期进场原因').fill('备件晚到')
  await tap(front, '提交')
  await expect.poll(messages).toContainEqual(toast('请填写【LED光源】!'))
  await front.getByRole('textbox', { name: 'LED光源' }).fill('2')
  await tap(front, '提交')
  await expect(front.getByRole('heading', { name: '待处理' })).toBeVisible()

  await find('protector', '等待防护员确认')
  await tap(front, '确认')
  await expect(row(front, '实际人工/人日').getByRole('textbox')).toHaveValue('1.56')
  await front.getByRole('radio', { name: '现场作业出现问题' }).click()
  await tap(front, '提交')
  await expect.poll(messages).toContainEqual(toast('请填写【问题详情】！'))
  await tap(front, '新增安全防护')
  await front.getByRole('radio', { name: '未设置作业围挡' }).click()
  await front.getByPlaceholder('请填写问题描述').fill('旅客从梯下穿行')
  await tap(front, '确认')
  await expect.poll(messages).toContainEqual(toast('请上传【现场图片】！'))
  await addPhoto(front)
  // The picture counts for the form only after its upload, so confirming earlier could be refused
  // again for want of a picture.
  await expect.poll(messages).toContainEqual(toast('图片上传成功'))
  // Two quick taps must add the problem once, which the list of one problem in the request below
  // proves.
  await front.getByRole('button', { name: '确认', exact: true }).dblclick()
  await expect(front.getByText('1.未设置作业围挡')).toBeVisible()
  await tap(front, '提交')
  await expect(front.getByRole('heading', { name: '待处理' })).toBeVisible()
  // The days go out as the text '1.56', and worksiteStatus 2 goes with the choice that a problem
  // occurred. The one string in url is the uploaded picture.
  expect(await bodies(backEnd, '/fieldStaffCheck')).toEqual([expect.objectContaining({
    workDays: '1.56', worksiteStatus: 2, concurrentlySxkWork: 0,
    problemList: [expect.objectContaining({ evaluationCategoryLable: '安全防护', evaluationCategoryItemValue: '11', url: [expect.any(String)] })]
  })])

  await find('manager', '等待经营部经理确认')
  await tap(front, '同意')
  await front.getByPlaceholder('请输入意见').fill('已恢复')
  await tap(front, '提交')
  await expect(front.getByRole('heading', { name: '待处理' })).toBeVisible()
  // One card with these texts is still expected after the consent, so the texts don't single out
  // an order. That is why find() takes the first match.
  await expect(order(front, '云州南站', '陈晓峰', '等待经营部经理确认')).toHaveCount(1)
  await tap(front, '返回')
  await front.getByRole('button', { name: '相关记录' }).click()
  await order(front, '已完结').first().click()
  await expect(front.getByText(medium)).toBeVisible()
  await front.getByRole('tab', { name: '审批记录' }).click()
  // Opening the firm's step in the history has to show the result typed in two turns earlier.
  await front.getByRole('button', { name: '等待维保单位维修' }).click()
  await expect(front.getByText('更换驱动电源')).toBeVisible()
})

test('a damaged picture gets a new poster, which the manager can only accept', async ({ pending, front, backEnd }) => {
  await pending('manager')
  await order(front, '阿依努尔', '等待经营部批准').click()
  await tap(front, '同意')
  // The next reviewer is already filled in here, so the manager can submit without opening the
  // picker.
  await expect(row(front, '待审核人')).toContainText('林浩然')
  await tap(front, '提交')
  await expect(front.getByRole('heading', { name: '待处理' })).toBeVisible()

  await pending('engineer')
  await order(front, '云州南站').click()
  await tap(front, '确认')
  await front.getByRole('radio', { name: '分公司承担费用' }).click()
  await tap(front, '提交')
  await expect(front.getByRole('heading', { name: '待处理' })).toBeVisible()
  // Without a chosen reviewer, the id is empty and the placeholder 待选择 is sent as the name. The
  // cost choice 分公司承担费用 becomes costType 2.
  expect(await bodies(backEnd, '/engineerConfirm')).toEqual([
    expect.objectContaining({ handleType: 1, costType: 2, reviewerId: '', reviewerName: '待选择', resultJson: { attitude: 1 } })
  ])

  await pending('manager')
  await order(front, '阿依努尔', '等待经营部经理确认').first().click()
  // Waiting for 同意 first gives the next check its meaning, as 驳回 would also be hidden while the
  // order is still loading.
  await expect(front.getByRole('button', { name: '同意' })).toBeVisible()
  await expect(front.getByRole('button', { name: '驳回' })).toBeHidden()
})

test('engineering sends a firm under a contract, and withdraws the order from it, but not twice unasked', async ({ page, pending, front, phone, backEnd, messages }) => {
  await pending('engineer')
  await order(front, '云州西站').first().click()
  await tap(front, '同意')
  await front.getByRole('radio', { name: /已出质保期/ }).click()
  await tap(front, '确认')
  await expect.poll(messages).toContainEqual(toast('请选择【提交人】！'))
  await pick(front, '提交人', '云州恒光标识工程有限公司', '罗大伟')
  await expect(front.getByText('MTWB-')).toBeVisible()
  // Changing the warranty choice discards the person picked under the other one, so 罗大伟 can't be
  // sent along with the wrong terms.
  await front.getByRole('radio', { name: /未出质保期/ }).click()
  await expect(row(front, '提交人')).toContainText('待选择')
  await pick(front, '提交人', '云州恒光标识工程有限公司', '唐小军')
  // With lost, the call is carried out but its answer never reaches the page, so the app can't
  // tell success from failure. With drop, used elsewhere, the load simply fails.
  await backEnd.reply({ path: '/engineerConfirm', method: 'POST', lost: true })
  // Starts listening before the tap, since the response could otherwise pass before anyone waits
  // for it.
  const reloaded = page.waitForResponse(/faultOrder\/faultOrderId/)
  await tap(front, '确认')
  // The reloaded order has a firm, but the choice stays open until the user has checked.
  await reloaded
  await expect(page.getByText('操作可能已经生效')).toBeVisible()
  await expect(row(front, '提交人')).toContainText('唐小军')
  await tap(front, '取消')
  await tap(front, '返回')
  await expect(front.getByRole('heading', { name: '待处理' })).toBeVisible()

  await tap(front, '返回')
  await front.getByRole('button', { name: '相关记录' }).click()
  // Opens the same order and sends it out again with the same person. It is run twice, and the
  // second run needs the order to be still at the firm's step in this list.
  const dispatchAgain = async () => {
    await order(front, '云州西站', '等待维保单位维修').first().click()
    await tap(front, '重新派单')
    await pick(front, '提交人', '云州恒光标识工程有限公司', '罗大伟')
    await tap(front, '提交')
  }
  await backEnd.reply({ path: '/fallbackEngineerConfirm', method: 'POST', lost: true })
  await dispatchAgain()
  await expect(page.getByText('操作可能已经生效')).toBeVisible()
  // The first back raises the question about the unsent form. Once that is answered with 放弃, the
  // second leaves the order for the list.
  await phone.back()
  await answer(page, '放弃')
  await phone.back()
  await dispatchAgain()
  // The doubt about the first attempt outlives the form: although it was left and opened anew, the
  // second submit asks before sending.
  await answer(page, '仍要提交')
  await expect(front.getByRole('heading', { name: '相关记录' })).toBeVisible()
  const [again] = await bodies(backEnd, '/fallbackEngineerConfirm')
  // The earlier choice 未出质保期 is carried over without being asked for again, as warrantyExpiration
  // 0. No contract applies then, so contractId must be left out altogether, not sent as empty.
  expect(again).toMatchObject({ id: again!.faultOrderId, reviewerName: '罗大伟', warrantyExpiration: 0 })
  expect(again).not.toHaveProperty('contractId')
})

test('an "other case" is handed over, closed out, rejected with a reason and closed out again', async ({ page, pending, front, backEnd, messages }) => {
  const medium = 'YZN-HD-008'
  await pending('manager')
  await order(front, '其他情况', '等待审核').click()
  await tap(front, '待销号')
  await pick(front, '提交人', '刘子昂')
  await tap(front, '提交')
  await expect(front.getByRole('heading', { name: '待处理' })).toBeVisible()

  await pending('salesman')
  await order(front, '云州南站').click()
  await tap(front, '销号')
  await addPhoto(front)
  // The status disappears once the upload is over. The draft must hold the finished picture before
  // the form is closed.
  await expect(front.getByRole('status')).toBeHidden()
  await front.getByLabel('销号说明').getByRole('textbox').fill('已移开')
  // Cancelling closes the form but keeps the draft, so going back asks first. After 继续填写, the
  // reopened form is submitted without typing again, and the body below still has the remark and
  // the picture.
  await tap(front, '取消')
  await tap(front, '返回')
  await answer(page, '继续填写')
  await tap(front, '销号')
  await tap(front, '提交')
  await expect(front.getByRole('heading', { name: '待处理' })).toBeVisible()
  expect(await bodies(backEnd, '/cancelWaitConfire')).toEqual([expect.objectContaining({ remark: '已移开', cancelImgUrl: [expect.any(String)] })])

  await pending('manager', '待销号')
  await order(front, medium).click()
  await expect(front.getByText('已移开')).toBeVisible()
  await tap(front, '驳回')
  await tap(front, '提交')
  await expect.poll(messages).toContainEqual(toast('请填写【驳回原因】！'))
  await front.getByPlaceholder('请填写驳回原因').fill('照片看不清')
  await tap(front, '提交')
  await expect(front.getByRole('heading', { name: '待销号' })).toBeVisible()
  await expect(order(front, medium)).toBeHidden()

  await pending('salesman', '待销号')
  await order(front, medium).click()
  await expect(front.getByText('照片看不清')).toBeVisible()
  await tap(front, '销号')
  await tap(front, '确认')
  await expect.poll(messages).toContainEqual(toast('请上传【销号图片】！'))
  await addPhoto(front)
  await expect.poll(messages).toContainEqual(toast('图片上传成功'))
  // Deleting the sole picture has to bring the requirement back, even though an upload has
  // succeeded before.
  await tap(front, '删除第1张')
  await tap(front, '确认')
  // The list of messages keeps the earlier toasts, so looking for the text would pass at once.
  // Counting two of them proves that the second attempt was refused as well.
  await expect.poll(async () => (await messages()).filter(({ text }) => text === '请上传【销号图片】！')).toHaveLength(2)
  await addPhoto(front)
  await front.getByPlaceholder('请填写销号说明').fill('已重拍')
  // Waits for the second upload in the same way, since the first success is still in the list.
  await expect.poll(async () => (await messages()).filter(({ text }) => text === '图片上传成功')).toHaveLength(2)
  await tap(front, '确认')
  await expect(front.getByRole('heading', { name: '待销号' })).toBeVisible()
})

test('a hand-over without an answer can be checked, and isn\'t told as done for somebody else', async ({ page, pending, front, backEnd, messages }) => {
  // The page's clock has to be replaced before the app loads, so that its timers can be moved on
  // later.
  await page.clock.install()
  await pending('protector')
  // count() doesn't wait, so it relies on pending() having seen a card. The number is compared at
  // the end, when one order must be gone.
  const waiting = await order(front).count()
  await order(front).first().click()
  await front.getByRole('tab', { name: '审批记录' }).click()
  await tap(front, '转交')
  await tap(front, '提交')
  await expect.poll(messages).toContainEqual(toast('请选择【提交人】！'))
  await pick(front, '提交人', '刘子昂')
  await backEnd.reply({ path: '/rm/handOver', method: 'POST', lost: true })
  await front.getByRole('button', { name: '提交', exact: true }).dblclick()
  await expect(page.getByText('操作可能已经生效')).toBeVisible()
  await expect(row(front, '提交人')).toContainText('刘子昂')

  // Picks somebody else although the first hand-over may have worked. If the app took the later
  // refusal for a success, it would name the wrong person.
  await pick(front, '提交人', '陈晓峰')
  await page.clock.fastForward(2000)
  await tap(front, '提交')
  // The tap alone must not send anything: the double click and this submit together still make one
  // call until the user insists.
  expect(await backEnd.requests('/rm/handOver')).toHaveLength(1)
  await answer(page, '仍要提交')
  // The second call is refused because the lost one did take effect. The timeline below therefore
  // names 刘子昂, not 陈晓峰.
  await expect.poll(messages).toContainEqual(toast('该流程已被处理，请刷新列表后重试！'))
  await tap(front, '取消')
  await expect(front.locator('.timeline')).toContainText('刘子昂')
  await tap(front, '返回')
  await answer(page, '放弃')
  await expect(order(front)).toHaveCount(waiting - 1)
})

test('a rejected inspection and a rejected repair are sent back with the reason', async ({ pending, front, backEnd }) => {
  await pending('manager')
  // Both locators are built before the loop, but looked up when clicked, so the second finds its
  // card in the list as it stands after the first rejection.
  const inspection = { waiting: order(front, '设备正常', '等待审核'), call: '/rm/reject', remark: '照片不清晰' }
  const repair = { waiting: order(front, '陈晓峰', '等待经营部经理确认'), call: '/businessConfirm', remark: '仍不亮' }
  for (const { waiting, call, remark } of [inspection, repair]) {
    await waiting.first().click()
    await tap(front, '驳回')
    await front.getByPlaceholder('请填写驳回原因').fill(remark)
    await tap(front, '提交')
    await expect(front.getByRole('heading', { name: '待处理' })).toBeVisible()
    // Both calls take the same shape, with attitude as the text '0'. The consent of the engineer
    // above sends the number 1 instead.
    expect(await bodies(backEnd, call)).toEqual([expect.objectContaining({ resultJson: { remark, attitude: '0' } })])
  }
})

test('leaving a form while it is sent leads to the list once it is accepted', async ({ pending, front, backEnd, messages, phone }) => {
  await pending('protector')
  await order(front).first().click()
  await tap(front, '确认')
  // The delay of one second keeps the call under way while the user goes back.
  await backEnd.reply({ path: '/fieldStaffCheck', method: 'POST', delay: 1000 })
  await tap(front, '提交')
  await phone.back()
  // Comparing the whole list shows that going back during the call gives this one notice and no
  // question about unsaved input.
  await expect.poll(messages).toEqual([toast('正在提交中，请稍后')])
  await expect(front.getByRole('heading', { name: '待处理' })).toBeVisible()
})

test('a step that was done without an answer isn\'t offered again', async ({ page, pending, front, backEnd }) => {
  await pending('protector')
  await order(front).first().click()
  await tap(front, '确认')
  await backEnd.reply({ path: '/fieldStaffCheck', method: 'POST', lost: true })
  await tap(front, '提交')
  await expect(page.getByText('操作可能已经生效')).toBeVisible()
  await tap(front, '返回')
  // The order's content is awaited first, as a page that is still empty would have no 确认 button
  // either.
  await expect(front.getByText('故障现象')).toBeVisible()
  await expect(front.getByRole('button', { name: '确认' })).toHaveCount(0)
})

test('the pending list shows no other orders if a search fails, and keeps its search after an order was opened', async ({ pending, front, backEnd, phone }) => {
  await pending('manager')
  // The failure is queued after the list has loaded, so it meets the search. The cards shown
  // before must then vanish, as they don't match the keyword.
  await backEnd.reply({ path: '/getMyOrderMission', method: 'POST', body: { returnCode: '500', returnMsg: '查询超时' } })
  const search = front.getByPlaceholder('可搜索任务关键字')
  await search.fill('日常巡检')
  await search.press('Enter')
  await expect(front.getByText('加载失败')).toBeVisible()
  await expect(order(front)).toHaveCount(0)
  await tap(front, '重试')
  await expect(order(front)).toHaveCount(3)
  await tap(front, '全部')
  await tap(front, '近两月')
  await order(front).first().click()
  await expect(front.getByText('基本信息')).toBeVisible()
  await phone.back()
  await expect(order(front)).toHaveCount(3)
  // The last request is the one made after coming back, and it must repeat both the keyword and
  // the period: 近两月 is sent as MONTH with offset -2.
  expect((await bodies(backEnd, '/getMyOrderMission')).at(-1)).toEqual({ checkKeyword: '日常巡检', checkTime: 'MONTH', offset: -2 })
})

test('the home page shows what the user may open, even if the permissions load late', async ({ open, front, backEnd, messages, phone }) => {
  // The first load of the permissions fails, yet the tap on 待处理 below still has to lead to the
  // list without reopening the app.
  await backEnd.reply({ path: '/getInfo', method: 'GET', drop: true })
  await open('media-maintenance', { user: 'media-maintenance-inspector' })
  await expect.poll(messages).toContainEqual(toast('服务异常，请稍后再试！'))
  await front.getByRole('button', { name: '待处理' }).click()
  await expect(front.getByRole('heading', { name: '待处理' })).toBeVisible()
  await phone.back()
  await expect(front.getByRole('button', { name: '2 待处理' })).toBeVisible()

  await open('media-maintenance', { user: 'media-maintenance-no-rights' })
  // Something this user does see is awaited first, so that the hidden button isn't merely one not
  // drawn yet.
  await expect(front.getByRole('button', { name: '媒体图片' })).toBeVisible()
  await expect(front.getByRole('button', { name: '抄送记录' })).toBeHidden()
  await front.getByRole('button', { name: '待处理' }).click()
  await expect.poll(messages).toContainEqual(toast('暂无权限！请联系管理员！'))
  await tap(front, '返回')
  await expect.poll(phone.left).toBe(true)
})

test('opening a copy marks it as read', async ({ open, front, phone }) => {
  await open('media-maintenance', { user: 'media-maintenance-manager' })
  await front.getByRole('button', { name: '抄送记录' }).click()
  await expect(order(front, '未读').first()).toBeVisible()
  for (const tab of ['故障报修', '待销号']) {
    // Moves 220 pixels to the left and just 10 down, clearly a sideways swipe. Each one must lead
    // to the next tab.
    await phone.swipe({ x: 300, y: 500 }, { x: 80, y: 510 })
    await expect(front.getByRole('tab', { name: tab, selected: true })).toBeVisible()
  }
  const unread = order(front, '未读').first()
  // The text is saved before the tap, because the locator looks for 未读 and would point to another
  // card once this one is read.
  const text = await unread.innerText()
  await unread.click()
  await expect(front.getByText('定位地址')).toBeVisible()
  await phone.back()
  // The same card must differ in its mark alone. Both sides use the inner text, since the plain
  // text content has other line breaks and would not match.
  await expect(order(front, '已读').first()).toHaveText(text.replace('未读', '已读'), { useInnerText: true })
})

test('an order can be opened by its address, with its id as text', async ({ open, front, backEnd }) => {
  // The id is deliberately a string. The request below must carry '80001' as it came, and the
  // number 80001 would fail the comparison.
  const listed = { processName: '等待审核', processTypeName: '日常巡检', workOrderId: '80001' }
  const dataModel = encodeURIComponent(JSON.stringify(listed))
  await open('media-maintenance', { user: 'media-maintenance-manager', page: `/pages/relativeRecord/detail?dataModel=${dataModel}` })
  await expect(front.getByRole('heading', { name: '等待审核' })).toBeVisible()
  await expect.poll(() => bodies(backEnd, '/dailypatrolinspectionDetail')).toEqual([{ id: '80001' }])
})

test('an inspection that hasn\'t loaded can\'t be judged', async ({ pending, front, backEnd, messages }) => {
  const record = { path: '/dailypatrolinspectionDetail', method: 'POST' }
  await pending('manager')
  // Queues two kinds of failure: no answer at first, then a refusal with a reason. The second
  // retry finds the queue empty and loads the record.
  await backEnd.reply({ ...record, drop: true }, { ...record, body: { returnCode: '500', returnMsg: '查询超时' } })
  await order(front, '日常巡检', '等待审核').first().click()
  await expect(front.getByText('加载失败')).toBeVisible()
  await tap(front, '重试')
  await expect.poll(messages).toContainEqual(toast('查询超时'))
  await expect(front.getByRole('button', { name: '同意' })).toBeHidden()
  await tap(front, '重试')
  await expect(front.getByRole('button', { name: '同意' })).toBeVisible()
})

test('an order closes after a hand-over, even if one of its steps was opened in the last second', async ({ page, pending, front, messages, phone }) => {
  await page.clock.install()
  await pending('protector')
  await order(front).first().click()
  await front.getByRole('tab', { name: '审批记录' }).click()
  await tap(front, '转交')
  await pick(front, '提交人', '刘子昂')
  // Stops the page's clock an hour ahead, as it can be moved forward but not back. From here the
  // app's timers advance just as far as the test lets them.
  await page.clock.pauseAt(Date.now() + 3600_000)
  await tap(front, '提交')
  await expect.poll(messages).toContainEqual(toast('转交成功！'))
  await tap(front, '取消')
  // Lets half a second pass, so that the step is opened after the success but before the order
  // closes by itself.
  await page.clock.runFor(500)
  await front.getByRole('button', { name: '等待经营部批准' }).click()
  await expect(front.getByRole('heading', { name: '等待经营部批准' })).toBeVisible()
  await page.clock.resume()
  // At least 1.5 seconds have now passed since the submit, so the closing falls due while the step
  // is on top. Going back must then reach the list, not the order already handed over.
  await page.clock.fastForward(1000)
  await phone.back()
  await expect(front.getByRole('heading', { name: '待处理' })).toBeVisible()
})
