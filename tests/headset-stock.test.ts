/*
 * Drives the headset-stock mini-app in a browser against the simulated back end, from the home
 * page through list, document, scan sheet and confirmation, and back again. The helpers at the top
 * make these steps, and the tests check screen texts, dialogs and the request bodies that arrive.
 * Order matters throughout: `openDocument` starts from the home page, `scan` and `save` need the
 * sheet that `openLine` opens, and a prepared reply must be in place before the tap that sends its
 * request. Each test starts from fresh sample data, so documents submitted in one don't affect the
 * next.
 */
import type { Page } from '@playwright/test'
import { fresh, goneOut } from '../simulator/services/headset-stock/samples'
import { answer, dialog, expect, sheet, test, type Phone } from './fixtures'

/**
 * The cast only promises the compiler that these entries exist, so that A, B and C are plain
 * strings. Nothing checks it at run time.
 */
const [A, B, C] = fresh as [string, string, string, string]
const TOO_SHORT = '6937241805116'

/**
 * The wording differs by kind of document: a purchase asks with this one, a return with the next.
 * Neither contains the other, so a mix-up fails the test.
 */
const LEAVE = '数据暂未提交，确认要退出当前页面？'
const LEAVE_RETURN = '数据暂未提交，是否确定要退出当前页面'

/** The question or message shown. */
async function answerDialog(page: Page, text: string, button = '确认') {
  // Waiting for the text first matters where one dialog follows another: the tap then can't land
  // on the earlier dialog, as when a refusal follows the question before submitting.
  await expect(dialog(page)).toContainText(text)
  await answer(page, button)
}

/** The sheet with the serial numbers of a line. */
const row = (page: Page, document: string) => page.locator('.page:visible .record').filter({ hasText: document })
/**
 * `place` counts from 0 in the list. The returned number lets a test find the same document again
 * with `row`, wherever it then stands. It is read before the tap, because the list is covered
 * afterwards.
 */
async function openDocument(page: Page, kind: string, place = 0): Promise<string> {
  await page.getByRole('button', { name: kind, exact: true }).click()
  const card = page.locator('.page:visible .record').nth(place)
  // `textContent` waits for the heading, and so for the list to load. The pattern keeps only
  // capitals, a hyphen and digits: "单号：AB-12" would give "AB-12". A heading without such a number
  // makes the test fail here.
  const name = (await card.getByRole('heading').textContent())!.match(/[A-Z]+-\d+/)![0]
  await card.click()
  return name
}
/**
 * `place` counts from 0, while the app's messages count from 1: `openLine(page, 1)` opens the line
 * that a message calls 第2条.
 */
const openLine = (page: Page, place: number) => page.getByRole('button', { name: '扫码入库' }).nth(place).click()
/**
 * Opens the scanner anew for each code, since an accepted code closes it. After a refused code it
 * stays open, so a test then calls `phone.scan` directly.
 */
async function scan(page: Page, phone: Phone, ...codes: string[]) {
  for (const code of codes) {
    await sheet(page).getByRole('button', { name: '扫码' }).click()
    await phone.scan(code)
  }
}
const save = (page: Page) => sheet(page).getByRole('button', { name: '确定' }).click()

test('a purchase is scanned, counted, confirmed and submitted once; then every way back leads to the list', async ({ open, page, front, phone, backEnd, messages }) => {
  await open('headset-stock')
  const document = await openDocument(page, '采购入库')
  await openLine(page, 0)
  await scan(page, phone, TOO_SHORT)
  await expect(page.getByText('识别条码错误，请重新扫码')).toBeVisible()
  await phone.scan(A)
  await expect(sheet(page)).toContainText(A)
  await scan(page, phone, A)
  await answerDialog(page, '当前条码已存在，请重新扫码')
  await scan(page, phone, B)
  // The line holds A and B, which is its full quantity of 2, so the tap brings up a message
  // instead of the scanner. That is why `scan` isn't used. Deleting A then makes room for C, and
  // the line is saved as B, C.
  await sheet(page).getByRole('button', { name: '扫码' }).click()
  await answerDialog(page, '条码数量已达到商品数量')
  await sheet(page).getByRole('button', { name: `删除${A}` }).click()
  await scan(page, phone, C)
  await save(page)
  await expect(sheet(page)).toBeHidden()

  await front.getByRole('button', { name: '提交' }).click()
  await answerDialog(page, '请检查第2条商品的条码数量是否达标')
  await expect(front.getByText('条码数量不达标')).toHaveCount(1)
  await openLine(page, 1)
  await scan(page, phone, A)
  await save(page)
  await expect(front.getByText('条码数量不达标')).toHaveCount(0)
  // The second tap of a double tap must not answer the question that appears.
  await front.getByRole('button', { name: '提交' }).dblclick()
  await expect(front.getByRole('button', { name: '确认提交' })).toBeEnabled()
  await expect(dialog(page)).toHaveCount(0)

  const SUBMIT = '/bosePurinbillSubmit'
  await front.getByRole('button', { name: '确认提交' }).click()
  // Can still be prepared after the tap on 确认提交, because the request is sent only once the
  // question is answered.
  await backEnd.reply({ path: SUBMIT, body: { success: false, returnCode: 500, returnMsg: '仓库正在盘点，请稍后再试' } })
  await answerDialog(page, '确定提交采购入库单吗')
  await answerDialog(page, '仓库正在盘点，请稍后再试')
  // The delay keeps the submission pending long enough for the back key to meet it. The key must
  // then only raise a message and not leave the page.
  await backEnd.reply({ path: SUBMIT, body: { success: true, returnCode: '200' }, delay: 1500 })
  await front.getByRole('button', { name: '确认提交' }).click()
  await answer(page, '确认')
  await phone.back()
  await expect(page.getByText('正在提交中，请稍后')).toBeVisible()
  await expect(dialog(page)).toContainText('提交成功，即将返回订单列表页')
  const sent = await backEnd.requests(SUBMIT)
  expect(sent).toHaveLength(2)
  expect(sent[1]!.body).toMatchObject({ billno: document, materialList: [{ lotnumbers: [B, C] }, { lotnumbers: [A] }] })
  // `toMatchObject` lets extra fields pass, so the keys are compared separately: a line may send
  // nothing but its id and its codes.
  expect(Object.keys((sent[1]!.body as { materialList: object[] }).materialList[0]!)).toEqual(['id', 'lotnumbers'])
  await phone.back()
  await expect(row(page, document)).toBeVisible()
  // Coming back loads the list again from page 1 without a filter.
  expect((await backEnd.requests('/bosePurinbillList')).at(-1)!.body).toMatchObject({ trainDate: null, routingName: null, pageNum: 1, pageSize: 10 })
  expect((await messages()).filter(({ kind }) => kind === 'toast')).toHaveLength(2)

  await phone.back()
  await expect(page.getByRole('button', { name: '采购入库', exact: true })).toBeVisible()
  // Returning to the home page must not ask for the user's details again.
  expect(await backEnd.requests('/getInfoByJson')).toHaveLength(1)
})

test('a return is compared with what was sent out, and may be incomplete', async ({ open, page, front, phone }) => {
  await open('headset-stock', { user: 'headset-receiver' })
  const document = await openDocument(page, '退库入库')
  await openLine(page, 0)
  // One code that was sent out and one that wasn't: two received, which equals the return's
  // quantity, so the question leaves that quantity out. With A deleted it is 1 of 2, and both
  // numbers are shown.
  await scan(page, phone, goneOut[0]!, A)
  await save(page)
  await expect(dialog(page)).toContainText('已收到商品数量：2')
  await expect(dialog(page)).not.toContainText('退库商品数量')
  await answer(page, '取消')
  await sheet(page).getByRole('button', { name: `删除${A}` }).click()
  await save(page)
  await expect(dialog(page)).toContainText('退库商品数量：2')
  await expect(dialog(page)).toContainText('已收到商品数量：1')
  await answer(page, '确认')
  await expect(front.locator('.line').first()).toContainText('SN号校验匹配数量：1已扫码数量：1')

  await phone.back()
  await answerDialog(page, LEAVE_RETURN, '取消')
  // Only one of two codes is there, yet no message about the quantity comes between this tap and
  // the confirmation.
  await front.getByRole('button', { name: '提交' }).click()
  await front.getByRole('button', { name: '确认提交' }).click()
  await answerDialog(page, '确定提交退库入库单吗')
  await answerDialog(page, '提交成功，即将返回订单列表页')
  await expect(row(page, document)).toContainText('已提交')
  await row(page, document).click()
  await expect(front.getByRole('button', { name: 'SN列表' }).first()).toBeVisible()
  // A submitted return opens for reading only. The wait for SN列表 comes first because a count of 0
  // would also hold on a page that hasn't loaded.
  await expect(front.getByRole('button', { name: '提交' })).toHaveCount(0)
})

for (const [kind, question] of [['调拨出库', '确定提交调拨出库单吗'], ['突发补货', '确定提交突发补货单吗']] as const) {
  test(`${kind} can be sent out incomplete only with a tap on "强制出库"`, async ({ open, page, front, phone }) => {
    await open('headset-stock')
    const document = await openDocument(page, kind)
    const submit = front.getByRole('button', { name: '提交', exact: true })
    await submit.click()
    await expect(page.getByRole('button', { name: '强制出库' })).toHaveCount(0)
    await answerDialog(page, '请检查第1、2条商品的条码数量是否达标', '继续扫码')

    await openLine(page, 1)
    await scan(page, phone, A)
    await save(page)
    await submit.click()
    await expect(page.getByRole('button', { name: '强制出库' })).toBeVisible()
    // The back key closes the question and leaves the document open, so it can be submitted again.
    await phone.back()
    await expect(submit).toBeVisible()
    await submit.click()
    await answerDialog(page, '请检查第1条商品的条码数量是否达标', '强制出库')

    await expect(front.getByText(A)).toBeVisible()
    await front.getByRole('button', { name: '确认提交' }).click()
    await answerDialog(page, question)
    await answerDialog(page, '提交成功，即将返回订单列表页')
    await expect(row(page, document)).toContainText('已出库')
    await row(page, document).click()
    await expect(front.getByText('商品数量：').first()).toBeVisible()
    await expect(front.getByText('已扫码数量')).toHaveCount(0)
  })
}

test('a document knows how its submission ended, even if the confirmation was left', async ({ open, page, front, phone, backEnd }) => {
  const SUBMIT = '/boseRequirapplybillSubmit'
  // Must come before the page is opened, so that the app's timers run on the clock that is moved
  // forward later.
  await page.clock.install()
  await open('headset-stock')
  const document = await openDocument(page, '调拨出库')
  await openLine(page, 0)
  await scan(page, phone, A)
  await save(page)
  // Needs at least one scanned code, as 强制出库 isn't offered otherwise. It ends with the answer to
  // the last question, so what follows depends on how the previous submission ended.
  const confirm = async () => {
    await front.getByRole('button', { name: '提交', exact: true }).click()
    await answer(page, '强制出库')
    await front.getByRole('button', { name: '确认提交' }).click()
    await answerDialog(page, '确定提交调拨出库单吗')
  }
  await backEnd.reply({ path: SUBMIT, drop: true })
  await confirm()
  await answerDialog(page, '操作可能已经生效，请先核对')
  await phone.back()

  await confirm()
  // After an unanswered submission the app asks once more before sending, which leaves time to
  // prepare this reply.
  await backEnd.reply({ path: SUBMIT, delay: 3000 })
  await answerDialog(page, '上次提交没有收到答复', '仍要提交')
  // The second request must have arrived before the clock jumps, or the wait that the jump cuts
  // short might not have begun.
  await expect.poll(() => backEnd.requests(SUBMIT)).toHaveLength(2)
  await page.clock.fastForward(10_000)
  await phone.back()
  await answerDialog(page, '提交还没有收到答复', '离开')
  // Meanwhile it can't be submitted a second time, and no codes would be lost by leaving.
  await expect(front.getByText('商品数量：').first()).toBeVisible()
  await expect(front.getByRole('button', { name: '提交', exact: true })).toHaveCount(0)
  await phone.back()
  await expect(row(page, document)).toContainText('已出库')
})

test('going back asks first if there are scanned codes that aren\'t in the document yet', async ({ open, page, front, phone }) => {
  await open('headset-stock')
  await openDocument(page, '采购入库')
  await openLine(page, 0)
  // An empty sheet closes without a question, unlike the one with a code below.
  await phone.back()
  await expect(sheet(page)).toBeHidden()
  await openLine(page, 0)
  await scan(page, phone, A)
  await expect(sheet(page)).toContainText(A)
  await phone.back()
  await answerDialog(page, LEAVE, '取消')
  await expect(sheet(page)).toContainText(A)

  // The scanner's back button lies over the document's.
  await sheet(page).getByRole('button', { name: '扫码' }).click()
  await front.getByRole('button', { name: '返回' }).dblclick()
  await expect(sheet(page)).toContainText(A)
  await phone.back()
  await answerDialog(page, LEAVE)
  await expect(front.getByText('单号').first()).toBeVisible()
})

test('a deleted code only comes back after a question', async ({ open, page, phone }) => {
  await open('headset-stock')
  await openDocument(page, '采购入库')
  await openLine(page, 0)
  await scan(page, phone, A)
  await save(page)
  await openLine(page, 0)
  await sheet(page).getByRole('button', { name: `删除${A}` }).click()
  // The saved line still holds A, so cancelling would bring it back. The app asks first, and 继续填写
  // keeps the sheet open with A deleted.
  await sheet(page).getByRole('button', { name: '取消' }).click()
  await answer(page, '继续填写')
  await expect(sheet(page)).toContainText('暂无SN码')
})

test('the code scanned last is in view, however many there are', async ({ open, page, phone }) => {
  await open('headset-stock')
  await openDocument(page, '采购入库', 2)
  await openLine(page, 0)
  // Makes the sheet too small for all codes at once. Otherwise the first one would stay in view
  // and the last check would fail.
  await page.setViewportSize({ width: 320, height: 320 })
  await scan(page, phone, ...fresh)
  await expect(sheet(page).getByText(fresh.at(-1)!)).toBeInViewport()
  await expect(sheet(page).getByText(A)).not.toBeInViewport()
})

test.describe('the list', () => {
  const LIST = '/boseRequirapplybillList'
  const overlay = (page: Page) => page.getByRole('status', { name: '加载中' })
  // Reads the rows at once without waiting, so a test must first wait for something that shows the
  // list is ready.
  const billnos = (page: Page) => page.locator('.page:visible .record h2').allTextContents()

  test('keeps its rows if a search is refused, and continues with the search\'s first page', async ({ open, page, front, phone, backEnd }) => {
    await open('headset-stock')
    await page.getByRole('button', { name: '调拨出库' }).click()
    await expect(front.getByText('单号').first()).toBeVisible()
    const before = await billnos(page)

    const filter = front.getByRole('button', { name: '筛选' })
    await filter.click()
    await sheet(page).getByPlaceholder('请输入交路').fill('G0011')
    const search = sheet(page).getByRole('button', { name: '搜索' })
    await backEnd.reply({ path: LIST, body: { success: false, returnCode: 500, returnMsg: '查询超时' }, delay: 4000 })
    // The busy overlay ignores the second tap of a double tap, but not a later one.
    await search.dblclick()
    await overlay(page).click()
    await search.click()
    await answerDialog(page, '正在搜索中，请稍等')
    await answerDialog(page, '查询超时')
    await expect(sheet(page)).toBeVisible()
    await phone.back()
    expect(await billnos(page)).toEqual(before)
    const activeFilter = front.getByRole('button', { name: '交路 G0011', exact: true })
    // A refused search must not appear as the active filter while the old rows are still shown.
    await expect(activeFilter).toHaveCount(0)
    // The page is loaded again when its end scrolls into view.
    await front.getByText('加载失败').evaluate(foot => foot.scrollIntoView())
    await expect(front.getByText('单据已全部加载')).toBeVisible()
    await expect(activeFilter).toBeVisible()
    for (const [index] of (await billnos(page)).entries()) await expect(page.locator('.page:visible .record').nth(index)).toContainText('G0011')
    // The retry asks for page 1 of the search, not for the next page of the old list.
    expect((await backEnd.requests(LIST)).at(-1)!.body).toMatchObject({ routingName: 'G0011', pageNum: 1, pageSize: 10 })
  })

  test('shows no outdated rows if it fails to reload', async ({ open, page, front, phone, backEnd }) => {
    await open('headset-stock')
    await openDocument(page, '调拨出库')
    await expect(front.getByText('商品数量：').first()).toBeVisible()
    // Prepared only after the list has loaded once, so that it meets the reload on the way back.
    await backEnd.reply({ path: LIST, drop: true })
    await phone.back()
    await answerDialog(page, '服务异常，请稍后再试！')
    expect(await billnos(page)).toEqual([])
    await front.getByRole('button', { name: '重试' }).click()
    await expect(front.getByText('单号').first()).toBeVisible()
  })
})

test('the home page shows what the user may do, and says why if it can\'t', async ({ open, page, front, phone, backEnd }) => {
  await open('headset-stock', { user: 'headset-receiver' })
  await expect(front.locator('nav').getByRole('button')).toHaveText(['退库入库'])

  await backEnd.reply({ path: '/getInfoByJson', body: { success: false, returnCode: 500, returnMsg: '账号已停用' } })
  await open('headset-stock', { user: 'headset-keeper' })
  await answerDialog(page, '未能获取用户信息：账号已停用')
  // Polled because `left` is read just once per call, and the app may leave a moment after the
  // dialog is answered.
  await expect.poll(() => phone.left()).toBe(true)
})
