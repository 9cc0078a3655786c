/*
 * Plays the depot feedback through the browser against a back end that can be told how to answer.
 * A problem is reported by one user, answered by another and closed by the first, so what one
 * `open` saves must still be there after the next `open` in the same test. Where a test needs a
 * failure or a late answer, it calls `backEnd.reply` before the tap that causes the request, and
 * it later reads the sent bodies with `backEnd.requests`. `LIST` and `FORM` open a page directly,
 * without the way through the home page. The fixed waits are longer than the delays set before
 * them, so a late answer has arrived by the time the page is checked again.
 */
import type { Locator, Page } from '@playwright/test'
import { chooseFiles, expect, tap, test } from './fixtures'

const LIST = '/pages/jobReview/list?trainNo=CRH380A-2641&trainName=G1025'
const FORM = '/pages/jobReview/jobReview?trainNo=CRH380A-2641&trainName=G1025'

/**
 * Matches by contained text, so several records can fit. Callers that can't rule this out take
 * `.first()`.
 */
const card = (front: Locator, text: string) => front.locator('.card, .record').filter({ hasText: text })
/** The toast; the field also shows its text. */
const toast = (page: Page, text: string) => page.getByRole('status').getByText(text)
/** A tap anywhere on a record opens it. */
const openRecord = (record: Locator) => record.getByRole('heading').click()

/**
 * Returns once the preview button is there and no picture carries a note any more, so the caller
 * can send the form straight away.
 */
async function addPicture(page: Page) {
  await chooseFiles(page.getByRole('button', { name: '添加图片' }))
  await expect(page.getByRole('button', { name: '查看第1张' })).toBeVisible()
  await expect(page.locator('.picture__note')).toHaveCount(0)
}

/**
 * The order matters for the category: the items offered under '请选择检查项目分类' depend on whether '日常保洁'
 * or '整备作业' was tapped before. Nothing is sent here; the caller does that.
 */
async function fillForm(page: Page, front: Locator, text: string) {
  await front.getByText('需返工', { exact: true }).click()
  await front.getByText('请选择车厢号').click()
  await tap(page, '8')
  await front.getByText('日常保洁').click()
  await front.getByText('请选择检查项目分类').click()
  await tap(page, '扶手擦拭')
  await front.getByText('请选择扣分数').click()
  await tap(page, '-1.5')
  await front.getByPlaceholder('请输入详细的描述').fill(text)
}

test('the depot answers a problem of the passenger section, and the section closes it', async ({ open, page, front, backEnd }) => {
  await open('depot-feedback')
  await tap(front, '质量反馈')
  await tap(front, '添加问题')
  await fillForm(page, front, '扶手有口香糖')
  await tap(front, '提交')
  await expect(card(front, '扶手擦拭').first()).toContainText('待整改')
  // Takes the last request and compares just the listed fields. The carriage picked as '8' is sent
  // as a number, while the deduction stays the string '-1.5'.
  expect((await backEnd.requests('/addForPassengerSection')).at(-1)!.body).toMatchObject({
    emuId: 'CRH380A-2641', trainCode: 'G1025', dealInitialOpinion: 0, projectType: '2', carriageNo: 8, deduction: '-1.5', urls: []
  })

  // Continues as another user with the problem saved above, which is why the three parts can't be
  // split into separate tests.
  await open('depot-tasks', { user: 'depot-team-leader' })
  await tap(card(front, 'CRH380A-2641'), '反馈')
  await openRecord(card(front, '扶手擦拭'))
  await expect(front.getByText('扶手有口香糖')).toBeVisible()
  await tap(front, '反馈')
  // Confirming too early twice shows the order of the checks: the missing text is reported first,
  // and the missing picture once there is a text.
  await tap(front, '确认')
  await expect(toast(page, '详细描述不能为空')).toBeVisible()
  await front.getByPlaceholder('请输入详细的反馈内容').fill('已铲除并擦净')
  await tap(front, '确认')
  await expect(toast(page, '请上传图片！')).toBeVisible()
  await addPicture(page)
  await tap(front, '确认')
  // The form has replaced the detail page, so it returns to the list.
  await expect(front.getByText('待反馈列表')).toBeVisible()
  await expect(card(front, '扶手擦拭')).toHaveCount(0)

  await open('depot-feedback', { page: LIST })
  await tap(card(front, '扶手擦拭').first(), '复检')
  await expect(front.getByText('已铲除并擦净')).toBeVisible()
  // Sending without a decision must leave the page open with its message, because the next steps
  // fill in the same form.
  await tap(front, '提交')
  await expect(toast(page, '请选择处理意见')).toBeVisible()
  await front.getByText('通过', { exact: true }).click()
  await front.getByPlaceholder('请输入详细的处理原因描述').fill('整改到位')
  await tap(front, '提交')
  await expect(card(front, '扶手擦拭').first()).toContainText('已完成')
})

test.describe('a form', () => {
  test('is sent once, and going back by hand after the success only goes back once', async ({ open, page, front, backEnd, phone }) => {
    await open('depot-feedback')
    await tap(front, '质量反馈')
    await tap(front, '添加问题')
    await fillForm(page, front, '一次')
    const send = front.getByRole('button', { name: '提交' })
    // `dispatchEvent` doesn't wait until the button can be clicked, as `click` would. The second
    // event therefore follows at once, while the first request may still be running.
    await send.dispatchEvent('click')
    await send.dispatchEvent('click')
    await expect(page.getByText('创建成功')).toBeVisible()
    await send.dispatchEvent('click')
    await phone.back()
    // Leaves time for an automatic return that is still due after the success. If going back by
    // hand didn't cancel it, the page would change a second time.
    await page.waitForTimeout(1200)
    await expect(front.getByText('质量反馈')).toBeVisible()
    expect(await backEnd.requests('/addForPassengerSection')).toHaveLength(1)
  })

  test('offers the items of the last chosen category, and twenty carriages if the service doesn\'t know the number', async ({ open, page, front, backEnd }) => {
    // With no answer about the train, the picker must still reach carriage 20, the last of the
    // fallback numbers.
    await backEnd.reply({ path: '/getCarriages', status: 500 })
    await open('depot-feedback', { page: FORM })
    await expect(page.getByText('[获取车厢号:getCarriages]接口异常 请稍后重试')).toBeVisible()
    await front.getByText('请选择车厢号').click()
    await tap(page, '20')
    // The answer for the category tapped first is held back for 600 ms, so it arrives after the
    // second category has been chosen. The 800 ms below outlast it: if it replaced the items,
    // '垃圾袋更换' would appear in the dialog.
    await backEnd.reply({ path: '/getCheckTypeStandardDict/1', delay: 600 }, { path: '/getCheckTypeStandardDict/2', drop: true })
    await front.getByText('整备作业').click()
    await front.getByText('日常保洁').click()
    await page.waitForTimeout(800)
    await front.getByText('请选择检查项目分类').click()
    await expect(page.getByRole('dialog')).toContainText('扶手擦拭')
    await expect(page.getByRole('dialog')).not.toContainText('垃圾袋更换')
  })
})

test.describe('the list', () => {
  // Goes back one month first if yesterday lies there: on 1 March the day to tap is 28 or 29, in
  // February. It reads the clock of the test process, so it doesn't suit a test that sets the
  // clock of the page.
  const pickYesterday = async (page: Page, front: Locator) => {
    const yesterday = new Date(Date.now() - 86_400_000)
    await front.getByRole('button', { name: /年.*月.*日/ }).click()
    if (yesterday.getMonth() !== new Date().getMonth()) await tap(page, '上一月')
    await tap(page, String(yesterday.getDate()))
    await tap(page, '确认')
  }

  test('shows only the chosen day, ignores late answers, and doesn\'t offer to add problems to a past day', async ({ open, page, front, backEnd }) => {
    await open('depot-feedback', { page: LIST })
    await expect(front.locator('.card, .record')).toHaveCount(10)
    // Must come after the first ten records are shown, so that the delay hits the request caused
    // by scrolling and not the first load.
    await backEnd.reply({ path: '/passengerList', delay: 700 })
    await front.locator('main').evaluate(body => body.scrollTo(0, body.scrollHeight))
    await pickYesterday(page, front)
    await expect(front.locator('.card, .record')).toHaveCount(2)
    // One request for the first load, one for scrolling and one for the chosen day. This proves
    // that the late answer really was under way.
    expect(await backEnd.requests('/passengerList')).toHaveLength(3)
    await page.waitForTimeout(900)
    await expect(front.locator('.card, .record')).toHaveCount(2)
    await expect(front.getByRole('button', { name: '添加问题' })).toBeHidden()
  })

  test('is empty if a day fails to load, and says so', async ({ open, page, front, backEnd }) => {
    await open('depot-feedback', { page: LIST })
    await expect(front.locator('.card, .record')).toHaveCount(10)
    await backEnd.reply({ path: '/passengerList', drop: true })
    await pickYesterday(page, front)
    await expect(page.getByText('[获取质量反馈记录]服务异常， 数据获取失败')).toBeVisible()
    await expect(front.locator('.card, .record')).toHaveCount(0)
    // Trying again must ask for the chosen day, not for today: yesterday has two records, while
    // today starts with ten.
    await front.getByRole('button', { name: '重试' }).click()
    await expect(front.locator('.card, .record')).toHaveCount(2)
  })

  test('opens on today, even if midnight has passed on the previous page', async ({ open, page, front, backEnd }) => {
    // Has to be set before `open`, so that the home page starts at 23:59:50. Twenty seconds later
    // it is 00:00:10 on 1 January, and a date remembered from the home page would be one day, and
    // one year, too old.
    await page.clock.install({ time: new Date('2026-12-31T23:59:50+08:00') })
    await open('depot-feedback')
    await expect(front.getByRole('button', { name: '质量反馈' })).toBeVisible()
    await page.clock.fastForward('00:20')
    await tap(front, '质量反馈')
    await expect(front.getByText('2027年01月01日')).toBeVisible()
    await expect(front.getByRole('button', { name: '添加问题' })).toBeVisible()
    expect((await backEnd.requests('/passengerList'))[0]!.body).toMatchObject({ checkDate: '2027-01-01' })
  })

  test('deletes only after a confirmation, and opens the form only if the service allows it', async ({ open, page, front, backEnd }) => {
    await open('depot-feedback', { page: LIST })
    const doomed = card(front, '座椅网兜清洁')
    await tap(doomed, '删除')
    await tap(page, '取消')
    await tap(doomed, '删除')
    await tap(page, '确定')
    // The locator is evaluated anew here, so it finds nothing once the record has gone. The single
    // request below also proves that '取消' sent none.
    await expect(doomed).toHaveCount(0)
    expect(await backEnd.requests('/feedback/delete')).toHaveLength(1)

    await backEnd.reply({ path: '/checkAddForPassengerSection', body: { success: false, returnMsg: '车底已出库' } })
    await tap(front, '添加问题')
    await expect(page.getByText('车底已出库')).toBeVisible()
    await expect(front.getByText('质量反馈')).toBeVisible()
  })
})

test.describe('the binding', () => {
  test('is created once, with the train suggested for the last typed set, then shown and removed', async ({ open, page, front, backEnd, phone, messages }) => {
    // The 500 is in the body, not the HTTP status: the service uses it to say that nothing is
    // bound. The form must be offered all the same.
    await backEnd.reply({ path: '/getMapping', body: { returnCode: 500, returnMsg: '未查询到绑定信息' } })
    await open('depot-feedback', { user: 'depot-administrator' })
    await tap(front, '输入车底号完成绑定')
    await expect(toast(page, '请输入车次号')).toBeVisible()

    await backEnd.reply({ path: '/findTrain', status: 500 })
    await front.getByRole('textbox', { name: '车底号' }).fill('26')
    // Waits until the request for '26' is out, so that it takes the failure and the delayed answer
    // set next is left for the later input.
    await expect.poll(() => backEnd.requests('/findTrain')).toHaveLength(1)

    await backEnd.reply({ path: '/findTrain', delay: 600 })
    await front.getByRole('textbox', { name: '车底号' }).fill('2641')
    // Replaces '2641' at once. After 800 ms the depot and the suggested 'D6027' must belong to
    // 5041, whichever answer came last.
    await front.getByRole('textbox', { name: '车底号' }).fill('5041')
    await page.waitForTimeout(800)
    await expect(front.getByRole('textbox', { name: '所属所' })).toHaveValue('青岚动车运用所')
    await front.getByRole('textbox', { name: '车次号' }).click()
    await tap(page, 'D6027')

    await backEnd.reply({ path: '/bottomMapping/add', body: { returnCode: 500, returnMsg: '车底已被绑定' } })
    await tap(front, '输入车底号完成绑定')
    await expect(page.getByText('车底已被绑定')).toBeVisible()
    // Makes the reload after the binding slow and unsuccessful. Until the state is known, the
    // button must stay disabled, or the same set could be bound again; '重试' then loads the
    // binding.
    await backEnd.reply({ path: '/getMapping', delay: 600, body: { returnCode: 500, returnMsg: '系统繁忙' } })
    const bind = front.getByRole('button', { name: '输入车底号完成绑定' })
    await phone.doubleTap(bind)
    await expect(page.getByText('绑定成功')).toBeVisible()
    await expect(bind).toBeDisabled()
    await tap(front, '重试')
    await expect(front.getByText('D6027(CRH5A-5041)')).toBeVisible()
    // The failed lookup for '26' and the failed reload add no message, and the double tap yields a
    // single '绑定成功'.
    expect((await messages()).map(({ text }) => text)).toEqual(['未查询到绑定信息', '请输入车次号', '车底已被绑定', '绑定成功'])

    // A removed binding disappears even if reloading fails; the form stays as it was.
    await backEnd.reply({ path: '/getMapping', drop: true })
    await tap(front, '取消绑定')
    await tap(page, '确定')
    await expect(front.getByText('内容未能更新')).toBeVisible()
    await expect(front.getByText('已绑车底')).toHaveCount(0)
    await tap(front, '重试')
    await front.getByRole('textbox', { name: '车次号' }).click()
    await tap(page, 'D6028')
    await expect(bind).toBeVisible()
    await front.getByRole('textbox', { name: '车底号' }).fill('2641')
    // 'D6028' was picked from the suggestions for another set, so it goes when the set changes. A
    // number typed by hand stays, as the test with the late depot shows.
    await expect(front.getByRole('textbox', { name: '车次号' })).toHaveValue('')
  })

  test('can be loaded again if the permissions failed to load', async ({ open, page, front, backEnd }) => {
    await backEnd.reply({ path: '/getInfo', drop: true, times: 9 })
    await open('depot-feedback')
    await expect(toast(page, '[获取用户基本信息: getInfo]服务异常 数据提交失败')).toBeVisible()
    // As long as loading has failed, the page can't know whether a train is bound and mustn't
    // claim that none is.
    await expect(front.getByText('您还没有绑定车底')).toHaveCount(0)
    await backEnd.reset()
    await tap(front, '重试')
    await expect(front.getByText('林晓雯')).toBeVisible()
    await expect(front.getByRole('button', { name: '质量反馈' })).toBeVisible()
  })

  test('is sent with the depot of its own train set, even if that is still being looked up', async ({ open, front, backEnd }) => {
    await open('depot-feedback', { user: 'depot-administrator' })
    await front.getByRole('textbox', { name: '车次号' }).fill('D6027')
    const set = front.getByRole('textbox', { name: '车底号' })
    await set.fill('2641')
    // Makes sure that the depot of '2641' has arrived, as this is the value that could wrongly be
    // sent along with the next set.
    await expect(front.getByRole('textbox', { name: '所属所' })).not.toHaveValue('')
    await backEnd.reply({ path: '/findTrain', delay: 700 })
    await set.fill('CRH5A-5041')
    await expect(front.getByRole('textbox', { name: '所属所' })).toHaveValue('')
    // Tapped while the lookup still takes up to 700 ms. Sending has to wait for it, since the body
    // must contain the depot of CRH5A-5041.
    await tap(front, '输入车底号完成绑定')
    await expect(front.getByText('D6027(CRH5A-5041)')).toBeVisible()
    expect((await backEnd.requests('/bottomMapping/add'))[0]!.body).toMatchObject({ trainHouse: '青岚动车运用所' })
  })

  test('that was made without an answer is shown, and leaves no unsent input behind', async ({ open, page, front, backEnd, phone }) => {
    await open('depot-feedback', { user: 'depot-administrator' })
    await front.getByRole('textbox', { name: '车次号' }).fill('D6027')
    await front.getByRole('textbox', { name: '车底号' }).fill('CRH5A-5041')
    // The binding is stored although its answer never arrives, so the page has to reload to find
    // out, and then drop the input it had kept.
    await backEnd.reply({ path: '/bottomMapping/add', lost: true })
    await tap(front, '输入车底号完成绑定')
    await expect(page.getByText('操作可能已经生效，请先核对')).toBeVisible()
    await expect(front.getByText('D6027(CRH5A-5041)')).toBeVisible()
    await tap(page, '返回')
    await expect.poll(phone.left).toBe(true)
  })

  test('that was removed without an answer makes room for another one, also if the service refuses users without one', async ({ open, page, front, backEnd }) => {
    await open('depot-feedback')
    await expect(front.getByText('已绑车底')).toBeVisible()
    // The refusal is set twice so that '重试' meets it too. It has to count as having no binding,
    // not as a failure, or the form would never come back.
    await backEnd.reply(
      { path: '/bottomMapping/delete', lost: true },
      { path: '/getMapping', body: { returnCode: 500, returnMsg: '未查询到绑定信息' }, times: 2 }
    )
    await tap(front, '取消绑定')
    await tap(page, '确定')
    await tap(front, '重试')
    await expect(front.getByRole('button', { name: '输入车底号完成绑定' })).toBeEnabled()
  })

  test('offers nothing to a user without permissions', async ({ open, front }) => {
    await open('depot-feedback', { user: 'depot-newcomer' })
    await expect(front.getByText('您还没有绑定车底')).toBeVisible()
    // Counts the buttons of the whole page, so a binding form or a menu entry shown by mistake
    // would fail here.
    await expect(front.getByRole('button')).toHaveCount(1)
  })
})
