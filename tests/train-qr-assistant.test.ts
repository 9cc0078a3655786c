/*
 * Drives the QR code mini-app for train seats in a browser, with a simulated service, phone and
 * code scanner. Most tests open the app, feed codes through phone.scan, queue failures with
 * backEnd.reply, and finally compare the bodies that the service received, in their order. Replies
 * must be queued before the action that meets them, and promises for late answers must be created
 * before the reload that causes them. Fixed pauses outlast the time in which the app ignores a
 * repeated code, or give it time to handle a late answer wrongly.
 */
import type { Locator, Page } from '@playwright/test'
import { barCode, seatCode, spareCode } from '../simulator/railway/trainCodes'
import { expect, test, type BackEnd } from './fixtures'

/**
 * The train set that most tests work with. Its number is the start of its seat codes: 208802071 is
 * set 2088, coach 02, row 07, armrest 1.
 */
const SET = 'CRH2A-2088'

/** A code on its armrest, by its accessible name: "3排2号扶手 正常". */
const code = (page: Page, name: string | RegExp) => page.locator('.page:visible').getByRole('button', { name })
/** Deletes a row of the stored seats. */
async function removeRow(page: Page, number: number) {
  // Sends the press without a release, so the row sees a finger that stays down until the question
  // appears. An ordinary click would release it at once.
  await page.getByRole('row', { name: `第${number}排`, exact: true }).dispatchEvent('pointerdown')
  await page.getByRole('alertdialog').getByRole('button', { name: '确定' }).click()
}
/**
 * Keeps the order in which the requests came, so comparing the whole array also shows that no
 * further request was made.
 */
const bodies = async (backEnd: BackEnd, path: string) => (await backEnd.requests(path)).map(({ body }) => body)

test.describe('the home', () => {
  test('binds a train set, and only with the left button', async ({ open, page, front, backEnd, phone }) => {
    await open('train-qr-assistant', { user: 'code-beginner' })
    await expect(front.getByText('暂无车底信息，请先绑定')).toBeVisible()
    await expect(front.getByRole('button', { name: '报损' })).toBeHidden()
    // Inspecting without a train set isn't a failure to load: the page shows the same hint as the
    // home and offers no retry.
    await front.getByRole('button', { name: '巡检' }).click()
    await expect(front.getByText('暂无车底信息，请先绑定')).toBeVisible()
    await expect(front.getByRole('button', { name: '重试' })).toBeHidden()
    await phone.back()
    await front.getByRole('button', { name: '未绑定' }).click()
    // Typed key by key with short gaps, because the suggestions are looked up while typing. The
    // check of the look-ups below expects one request with the complete text, not one for each
    // key.
    await front.getByPlaceholder('请输入车底号').pressSequentially('380al', { delay: 30 })
    await front.getByRole('button', { name: 'CRH380AL-2541' }).click()
    await expect(front.getByPlaceholder('请输入车底号')).toHaveValue('CRH380AL-2541')

    const question = page.getByRole('alertdialog')
    await front.getByRole('button', { name: '确定' }).click()
    await expect(question).toContainText('您确定绑定CRH380AL-2541车底号吗？')
    // Going back closes the question and leaves the page open, so the same button can be tapped
    // again.
    await phone.back()
    await expect(question).toBeHidden()
    await front.getByRole('button', { name: '确定' }).click()
    await question.getByRole('button', { name: '取消' }).click()
    // Neither the step back nor 取消 may bind anything.
    expect(await backEnd.requests('/inspector/bind')).toEqual([])

    await front.getByRole('button', { name: '清空' }).click()
    await expect(front.getByPlaceholder('请输入车底号')).toBeFocused()
    // Choosing a suggestion and clearing the field must not start another look-up.
    expect(await bodies(backEnd, '/queryBottomInfoByBottomNo')).toEqual([{ bottomNoSuffix: '380al' }])
    await front.getByRole('button', { name: '扫码' }).click()
    await phone.scan(barCode(SET).text)
    await expect(front.getByPlaceholder('请输入车底号')).toHaveValue(SET)
    await front.getByRole('button', { name: '确定' }).click()
    await question.getByRole('button', { name: '确定' }).click()
    await expect(front.getByText('当前工作车底')).toContainText(SET)
  })

  test('never uses a colleague\'s train set, and keeps its data if the user fails to load', async ({ open, page, front, backEnd }) => {
    // Reads the stored number as raw text. The app stores it as JSON, so the quotation marks
    // belong to the value, and null means that the key is gone.
    const number = () => page.evaluate(() => localStorage.getItem('train-qr-assistant/qrcodeassociate_bottomNumber'))
    await open('train-qr-assistant', { user: 'code-inspector' })
    await expect(front.getByText('当前工作车底')).toContainText(SET)
    // The user can't be loaded on the second start. The app then doesn't know whose data it holds,
    // and must keep the stored number until a retry has told it.
    await backEnd.reply({ path: '/getInfo', body: { returnCode: 500, returnMsg: 'SQL' } })
    await open('train-qr-assistant', { user: 'code-inspector' })
    await expect(page.getByText('用户查询失败')).toBeVisible()
    await expect(front.getByRole('button', { name: '巡检' })).toBeVisible()
    expect(await number()).toBe(JSON.stringify(SET))
    await front.getByRole('button', { name: '重试' }).click()
    await expect(front.getByText('当前工作车底')).toContainText(SET)

    // A different user signs in on the same phone, so the number stored by the first one must be
    // deleted and not merely hidden.
    await open('train-qr-assistant', { user: 'code-beginner' })
    await expect(front.getByText('暂无车底信息，请先绑定')).toBeVisible()
    expect(await number()).toBeNull()
  })

  test('keeps a train set bound while an earlier answer was loading', async ({ open, page, front, backEnd }) => {
    await open('train-qr-assistant')
    await expect(front.getByText('当前工作车底')).toContainText(SET)
    // Holds the answer about the old train set for four seconds, long enough to bind another one
    // in the meantime.
    await backEnd.reply({ path: '/inspector/queryBound', delay: 4000, body: { success: true, returnCode: '200', data: [{ bottomNo: SET }] } })
    // Created before the reload, since a request made earlier than the wait would be missed.
    const asked = page.waitForRequest(/queryBound/)
    await page.reload()
    await front.getByRole('button', { name: '更改' }).click()
    await front.getByPlaceholder('请输入车底号').fill('CRH380AL-2541')
    await front.getByRole('button', { name: '确定' }).click()
    await page.getByRole('alertdialog').getByRole('button', { name: '确定' }).click()
    await expect(front.getByText('当前工作车底')).toContainText('CRH380AL-2541')
    await (await asked).response()
    // Gives the app time to handle the late answer. Without the pause, the check below could pass
    // before the old number had a chance to replace the new one.
    await page.waitForTimeout(200)
    await expect(front.getByText('当前工作车底')).toContainText('CRH380AL-2541')
  })

  test('doesn\'t change the train set while pages above it are using it', async ({ open, page, front, backEnd }) => {
    await open('train-qr-assistant')
    await expect(front.getByText('当前工作车底')).toContainText(SET)
    // Meanwhile, another one was bound to the user.
    await backEnd.reply({ path: '/inspector/queryBound', delay: 2500, body: { success: true, returnCode: '200', data: [{ bottomNo: 'CRH380AL-2541' }] } })
    // The wait for the answer has to begin before the reload as well. The delay leaves enough time
    // to open the inspection with the stored train set.
    const late = page.waitForResponse(/queryBound/)
    await page.reload()
    await front.getByRole('button', { name: '巡检' }).click()
    await expect(code(page, '7排1号扶手 正常')).toBeVisible()
    await late
    await page.waitForTimeout(200)
    // Opens a further page after the late answer. It must still work with the old train set, or
    // the codes of one set would be stored for another.
    await code(page, '7排1号扶手 正常').click()
    // The label and the number are separate elements, so the check reads their common parent.
    await expect(front.getByText('车底号：').locator('..')).toContainText(SET)
  })

  test('leads to the staff app if the login has expired', async ({ open, page, front, phone }) => {
    await open('train-qr-assistant', { launch: { token: 'expired' } })
    // Declining the question doesn't end the matter: the page stays in its failed state and keeps
    // a button that leaves the mini-app.
    await page.getByRole('alertdialog').getByRole('button', { name: '取消' }).click()
    await front.locator('.failed').getByRole('button', { name: '返回重新登录' }).click()
    await expect.poll(() => phone.left()).toBe(true)
  })

  test('counts the work of a week of exactly seven days', async ({ open, page, front, backEnd }) => {
    // The clock stands still on 15 May, so the default week is predictable: from the 9th to the
    // 15th, which is seven days with both ends counted.
    await page.clock.setFixedTime('2024-05-15T10:30:00+08:00')
    await open('train-qr-assistant')
    await front.getByRole('button', { name: '选择时间' }).click()
    const calendar = page.getByRole('dialog')
    const choose = async (...days: string[]) => {
      for (const name of days) await calendar.getByRole('button', { name, exact: true }).click()
      await calendar.getByRole('button', { name: '确定' }).click()
    }
    // From the 1st to the 8th are eight days with both ends counted, one too many. The calendar
    // stays open after the message, so the next choice can follow directly.
    await choose('1', '8')
    await expect(page.getByText('开始时间和结束时间只能相差一周')).toBeVisible()
    // The later day is chosen first. The request must nevertheless run from the 1st to the 7th,
    // which is exactly seven days.
    await choose('7', '1')
    await expect(calendar).toBeHidden()
    await expect(front.getByText('07日')).toBeVisible()
    const week = (startTimeStr: string, endTimeStr: string) => ({ startTimeStr, endTimeStr })
    // Two requests, one for the default week and one for the accepted choice. The refused choice
    // sent none.
    expect(await bodies(backEnd, '/queryPersonSupplementCodeByDay/b')).toEqual([week('2024-05-09', '2024-05-15'), week('2024-05-01', '2024-05-07')])
  })

  test('loads the history page by page, and can load a failed page again', async ({ open, front, backEnd }) => {
    await open('train-qr-assistant', { page: '/pages/home/pages/history_deatils' })
    await expect(front.getByText('补码数量')).toBeVisible()
    // The first page is already there, so this refusal meets the request for page 2.
    await backEnd.reply({ path: '/queryPersonSupplementCodeDetail/b', body: { success: false, returnMsg: '系统繁忙' } })
    const toEnd = () => front.getByRole('main').evaluate(page => page.scrollTo(0, page.scrollHeight))
    // Scrolls again on each attempt, because the end of the page moves down as entries are added.
    // The comma expression waits for the scrolling and then returns whether the text is visible.
    await expect.poll(async () => (await toEnd(), front.getByText('加载失败，点击重试').isVisible())).toBe(true)
    await front.getByText('加载失败，点击重试').click()
    await expect.poll(async () => (await toEnd(), front.getByText('暂无更多数据！').isVisible())).toBe(true)
    // Page 2 appears twice: the failure must not advance the page number, or its entries would be
    // skipped.
    expect((await bodies(backEnd, '/queryPersonSupplementCodeDetail/b')).map(body => (body as { pageNum: number }).pageNum)).toEqual([1, 2, 2, 3])
  })
})

test('a tap reports a code as soiled, the next one as normal; bar counters have their own buttons', async ({ open, page, front, backEnd, phone }) => {
  await open('train-qr-assistant')
  await front.getByRole('button', { name: '报损', exact: true }).click()
  const path = '/changeQrCodeState'
  await expect(code(page, '2排3号扶手 正常')).toBeVisible()
  // The service makes the change, but neither its answer arrives nor the coach.
  await backEnd.reply({ path, lost: true }, { path: '/queryCoachsInfo', drop: true })
  await code(page, '2排3号扶手 正常').click()
  await expect(page.getByText('操作可能已经生效，请先核对')).toBeVisible()
  // The reload failed too, so the old state is still shown although the service has stored the new
  // one. The next tap therefore sends the same change, and the app asks first.
  await expect(code(page, '2排3号扶手 正常')).toBeVisible()
  await code(page, '2排3号扶手 正常').click()
  await page.getByRole('alertdialog').getByRole('button', { name: '仍要提交' }).click()
  await expect(code(page, '2排3号扶手 污损')).toBeVisible()
  // The service refuses this change back to normal. The mark on the screen changes all the same,
  // while the coach loaded at the end of the test shows 污损 again, which is the state that the
  // service has.
  await backEnd.reply({ path, body: { success: false, returnMsg: '二维码已停用' } })
  await code(page, '2排3号扶手 污损').click()
  await expect(page.getByText('二维码已停用')).toBeVisible()
  await expect(code(page, '2排3号扶手 正常')).toBeVisible()

  // The coach can't be left before the answer, so the code is still marked when it is opened again.
  await backEnd.reply({ path, delay: 1500 })
  // The second tap comes while the first is still waiting for its answer, and must not report the
  // code as normal again. The list below therefore has one entry for row 6.
  await phone.doubleTap(code(page, '6排1号扶手 正常'), 400)
  await front.getByRole('tab', { name: '餐车' }).click()
  await front.getByRole('button', { name: '吧台码 污损' }).click()
  await expect(front.getByRole('button', { name: '吧台码 正常' })).toHaveCount(2)
  const place = { bottomNo: SET, coachNo: '01', fsName: '3号扶手', seatRow: 2 }
  // In order: the report whose answer was lost, the same one sent again, the refused change to
  // normal, the double tap, and the bar counter. A seat code is named by coach, row and armrest, a
  // bar counter by its own qrCode.
  expect(await bodies(backEnd, path)).toEqual([
    { ...place, damageType: '1' }, { ...place, damageType: '1' }, { ...place, damageType: '0' }, { ...place, fsName: '1号扶手', seatRow: 6, damageType: '1' },
    { bottomNo: SET, damageType: '0', qrCode: '2088BAR2' }
  ])
  // Opening the coach again shows what the service has stored, and not what the taps left on the
  // screen.
  await front.getByRole('tab', { name: '01' }).click()
  await expect(code(page, '2排3号扶手 污损')).toBeVisible()
  await expect(code(page, '6排1号扶手 污损')).toBeVisible()
})

test.describe('a row', () => {
  test('is checked code by code, stored as a whole, and followed by the next', async ({ open, page, front, backEnd, phone, messages }) => {
    await open('train-qr-assistant')
    await front.getByRole('button', { name: '巡检' }).click()
    await front.getByRole('tab', { name: '02' }).click()
    // The tapped armrest selects the row but not the place to start: the check begins at 1/6, not
    // at 3/6.
    await code(page, '7排3号扶手 正常').click()
    const press = (name: string) => front.getByRole('button', { name, exact: true }).click()
    const position = (text: string) => expect(front.getByLabel('二维码状态')).toContainText(text)

    await position('1/6')
    // Calling a code normal requires a scan, while the reports and 跳过 work without one.
    await press('正常')
    await expect(page.getByText('请先扫描座位二维码')).toBeVisible()
    // Three kinds of code are told apart here: a foreign one, one from a bar counter and one from
    // a seat. The first two give a message and leave the position alone, the third moves it to
    // 2/6.
    await phone.scan('https://elsewhere.example/s?qrCode=1')
    await expect(page.getByText('扫描的二维码不正确')).toBeVisible()
    await phone.scan(barCode(SET).text)
    await expect(page.getByText('此二维码为吧台码')).toBeVisible()
    await phone.scan(seatCode(SET, '02', 7, 1).text)
    await position('2/6')
    // The same code is still in front of the camera.
    await phone.scan(seatCode(SET, '02', 7, 1).text)
    // Longer than the time in which a repeated scan is ignored, so that a wrongly counted second
    // scan would show up as 3/6.
    await page.waitForTimeout(2500)
    await position('2/6')

    // A refused report must leave the position at 2/6, so that the same armrest can be reported
    // again.
    await backEnd.reply({ path: '/changeQrCodeState', body: { success: false, returnMsg: '二维码已停用' } })
    await press('污损')
    await expect(page.getByText('二维码已停用')).toBeVisible()
    await position('2/6')
    await press('污损')
    await position('3/6')
    // Skips the armrests 3, 4 and 5, which leads from 3/6 to 6/6.
    for (const _ of ['3', '4', '5']) await press('跳过')
    await position('6/6')

    // Finishing the last armrest sends the whole row, so the refusal is queued before that scan.
    await backEnd.reply({ path: '/qrCodeInspection', body: { success: false, returnMsg: '系统繁忙' } })
    await phone.scan(seatCode(SET, '02', 7, 6).text)
    await expect(page.getByText('系统繁忙')).toBeVisible()
    // The row is still at its last armrest after the refusal. Reporting that code as missing now
    // replaces its scan and sends the row a second time.
    await press('报失')
    await expect(front.getByText('02车 8排')).toBeVisible()
    expect((await messages()).at(-1)?.text).toBe('巡检成功')

    const scan = { qrCode: '208802071', bottomNo: SET, coachNo: '02', seatRow: 7, fsName: '1号扶手', damageType: '0' }
    const row = { currentBottomNo: SET, currentCoachNo: '02', currentSeatRow: 7 }
    // There is one entry for each armrest, in order, and those without a scan stay empty objects.
    // The first attempt holds the scans of armrests 1 and 6; in the second, the report has taken
    // the place of the sixth.
    expect(await bodies(backEnd, '/qrCodeInspection')).toEqual([
      { ...row, qrCodeInspectionVoList: [scan, {}, {}, {}, {}, { ...scan, qrCode: '208802076', fsName: '6号扶手' }] },
      { ...row, qrCodeInspectionVoList: [scan, {}, {}, {}, {}, {}] }
    ])
    // Going back shows the coach with the code that was reported as soiled on the way.
    await front.getByRole('button', { name: '返回' }).click()
    await expect(code(page, '7排2号扶手 污损')).toBeVisible()
  })

  test('counts each code once, while the camera still sees it and after a refused report', async ({ open, page, front, backEnd, phone }) => {
    await open('train-qr-assistant')
    await front.getByRole('button', { name: '巡检' }).click()
    await front.getByRole('tab', { name: '02' }).click()
    await code(page, '7排3号扶手 正常').click()
    const position = (text: string) => expect(front.getByLabel('二维码状态')).toContainText(text)
    const scan = (armrest: number) => phone.scan(seatCode(SET, '02', 7, armrest).text)
    // Outlasts the time in which the app ignores further scans, so the next scan is really judged.
    const later = () => page.waitForTimeout(2300)

    await position('1/6')
    // A report moves the position on without a scan. When the camera sees the same code
    // afterwards, it must not count for armrest 2.
    await front.getByRole('button', { name: '报失' }).click()
    await position('2/6')
    await scan(1)
    await later()
    await position('2/6')
    // The refused report doesn't count as handled, so scanning code 2 right after it must still
    // move the position to 3/6.
    await backEnd.reply({ path: '/changeQrCodeState', body: { success: false, returnMsg: '二维码已停用' } })
    await front.getByRole('button', { name: '报失' }).click()
    await expect(page.getByText('二维码已停用')).toBeVisible()
    await scan(2)
    await position('3/6')
    // Both codes are done by now, one by a report and one by a scan. Scanning them again gives a
    // message and leaves the position at 3/6.
    for (const armrest of [1, 2]) {
      await later()
      await scan(armrest)
    }
    await expect(page.getByText('该二维码已处理')).toBeVisible()
    await position('3/6')

    // Resetting also forgets which codes were handled. Code 2 counts again afterwards, and it does
    // so at the first position.
    await front.getByRole('button', { name: '重置' }).click()
    await position('1/6')
    await later()
    await scan(2)
    await position('2/6')
  })

  test('that was refused is sent again before codes of the next one count, also if that can\'t be loaded again', async ({ open, page, front, backEnd, phone }) => {
    await open('train-qr-assistant')
    await front.getByRole('button', { name: '巡检' }).click()
    await front.getByRole('tab', { name: '02' }).click()
    await code(page, '7排3号扶手 正常').click()
    const status = front.getByLabel('二维码状态')
    // Waits for each position before skipping it, so that no tap is lost while the last one is
    // taking effect. The loop stops at 6/6, where the scan below completes the row.
    for (let position = 1; position < 6; position++) {
      await expect(status).toContainText(`${position}/6`)
      await front.getByRole('button', { name: '跳过' }).click()
    }
    await backEnd.reply({ path: '/qrCodeInspection', body: { success: false, returnMsg: '系统繁忙' } })
    await phone.scan(seatCode(SET, '02', 7, 6).text)
    await expect(page.getByText('系统繁忙')).toBeVisible()
    await page.waitForTimeout(2300)
    // A code of row 8 arrives while row 7 is still unsent. The app has to ask about row 7 first,
    // and this scan counts for neither row.
    await phone.scan(seatCode(SET, '02', 8, 1).text)
    // Queued between the question and its answer, so it meets the loading of seats that follows
    // the submission. The next row must open all the same.
    await backEnd.reply({ path: '/querySeatsInfoNew', drop: true })
    await expect(page.getByRole('alertdialog')).toContainText('您扫码的数据还未提交，是否提交')
    await page.getByRole('alertdialog').getByRole('button', { name: '确定' }).click()
    await expect(front.getByText('02车 8排')).toBeVisible()
    await expect(status).toContainText('1/4')
    // The same code again: its first scan only raised the question, so now it moves row 8 from 1/4
    // to 2/4.
    await phone.scan(seatCode(SET, '02', 8, 1).text)
    await expect(status).toContainText('2/4')
    await front.getByRole('button', { name: '跳过' }).click()
    await expect(status).toContainText('3/4')
    // In toMatchObject an empty object accepts any object. What is compared is the row, the number
    // of entries and the sixth code, in both attempts.
    const row = { currentSeatRow: 7, qrCodeInspectionVoList: [{}, {}, {}, {}, {}, { qrCode: '208802076' }] }
    expect(await bodies(backEnd, '/qrCodeInspection')).toMatchObject([row, row])
  })

  test('with a single code can be reset and scanned again after a refusal', async ({ open, page, front, backEnd, phone }) => {
    // With one code, the first position is also the last, so a single scan sends the row. After a
    // refusal there is no other armrest to move to, and a reset has to make the same code
    // acceptable again.
    const only = { qrCode: '208802011', damageType: '0', fsName: '1号扶手', seatRow: 1, seatNo: 'A', index: 1, bottomNo: SET, coachNo: '02' }
    const data = [{ leftFsUseType: 0, rightFsUseType: '', leftSeatsInfo: { rowNo: 1, seatType: '二等座', seatLayout: 'A,B,C' }, leftQrCodeInfo: [only], rightQrCodeInfo: '' }]
    // Repeated five times, because the app may load the seats more than once and must get the same
    // single code each time.
    await backEnd.reply({ path: '/querySeatsInfoNew', times: 5, body: { success: true, data } })
    // Queues the answers in order: the first submission is refused, the second accepted.
    for (const body of [{ success: false, returnMsg: '系统繁忙' }, { success: true }]) await backEnd.reply({ path: '/qrCodeInspection', body })
    await open('train-qr-assistant', { page: '/pages/CheckDetails/CheckDetails?rowNo=1&coachNo=02' })
    await expect(front.getByLabel('二维码状态')).toContainText('1/1')
    await phone.scan(seatCode(SET, '02', 1, 1).text)
    await expect(page.getByText('系统繁忙')).toBeVisible()
    await front.getByRole('button', { name: '重置' }).click()
    // The code was scanned a moment ago, and without the pause it could still be ignored as a
    // repeat.
    await page.waitForTimeout(2300)
    await phone.scan(seatCode(SET, '02', 1, 1).text)
    await expect(page.getByText('巡检成功')).toBeVisible()
  })

  test('keeps its scans when an answer is lost, and drops them when it is left', async ({ open, page, front, backEnd, phone }) => {
    await open('train-qr-assistant')
    await front.getByRole('button', { name: '巡检' }).click()
    await code(page, '10排2号扶手 正常').click()
    const status = front.getByLabel('二维码状态')
    const next = front.getByRole('button', { name: '下一排' })
    const question = page.getByRole('alertdialog')
    await expect(status).toContainText('1/6')
    await phone.scan(seatCode(SET, '01', 10, 1).text)
    await expect(status).toContainText('2/6')
    // Asking for the next row with a scan unsent raises the question. Going back only closes it,
    // so the button has to be tapped again.
    await next.click()
    await phone.back()
    await expect(question).toBeHidden()
    await next.click()
    await backEnd.reply({ path: '/qrCodeInspection', lost: true })
    await question.getByRole('button', { name: '确定' }).click()
    await expect(page.getByText('操作可能已经生效，请先核对')).toBeVisible()
    // Without an answer the row may or may not be stored. Its scans stay, so that it can be sent
    // once more.
    await expect(status).toContainText('2/6')
    await next.click()
    await question.getByRole('button', { name: '确定' }).click()
    // The second question appears because the earlier attempt had no answer: the user confirms
    // that the row may be sent twice.
    await question.getByRole('button', { name: '仍要提交' }).click()
    await expect(front.getByText('01车 11排')).toBeVisible()
    const row = { qrCodeInspectionVoList: [{ qrCode: '208801101' }, {}, {}, {}, {}, {}] }
    // Both attempts carry the same scan, which shows that nothing was dropped after the lost
    // answer.
    expect(await bodies(backEnd, '/qrCodeInspection')).toMatchObject([row, row])

    await phone.scan(seatCode(SET, '01', 11, 1).text)
    await expect(status).toContainText('2/')
    await next.click()
    // Declining means moving on without storing. As row 11 is the last one, there is nowhere to
    // go, and the scan is kept.
    await question.getByRole('button', { name: '取消' }).click()
    await expect(page.getByText('已是最后一排')).toBeVisible()
    await expect(status).toContainText('2/')
    // Leaving the row drops its scan without a question, and the coaches appear right away.
    await phone.back()
    await expect(front.getByRole('tab', { name: '02' })).toBeVisible()
  })
})

test.describe('spare codes', () => {
  const scanner = (front: Locator) => front.getByText('二维码编号')

  test('replace three soiled ones, and appear in the history', async ({ open, page, front, backEnd, phone }) => {
    await open('train-qr-assistant')
    await front.locator('.tile', { hasText: '补录' }).click()
    // The coach can't be changed by its tab here, which is why the button for the next coach is
    // used.
    await expect(front.getByRole('tab', { name: '02' })).toBeDisabled()
    await front.getByRole('button', { name: '下节车厢' }).click()
    await front.getByRole('button', { name: '开始标记' }).click()

    await expect(scanner(front)).toBeVisible()
    // A foreign code must not end the scanning; the pause lets the scanner accept the next code.
    await phone.scan('https://elsewhere.example/advert')
    await page.waitForTimeout(2500)
    await phone.scan(spareCode(2).text)
    await expect(front.getByText('PV000002')).toBeVisible()
    // Discards the second spare code and takes the first one instead. The series therefore begins
    // with PV000001.
    await front.getByRole('button', { name: '重新扫码' }).click()
    await phone.scan(spareCode(1).text)
    await expect(front.getByText('PV000001')).toBeVisible()
    await front.getByRole('button', { name: '开始标记' }).click()

    // Finishing without a marked position is refused.
    await front.getByRole('button', { name: '标记完成' }).click()
    await expect(page.getByText('请标记位置哦~')).toBeVisible()
    // Goes back and then takes the first button of the question, which keeps the page and its
    // marks.
    const stay = async () => {
      await phone.back()
      await page.getByRole('alertdialog', { name: '确定放弃填写的内容吗？' }).getByRole('button').first().click()
    }
    // A marked code gets its place in the order at the end of its name and no longer ends with 污损.
    // The first match is therefore a new code in each round.
    for (let count = 0; count < 3; count++) await code(page, /污损$/).first().click()
    await stay()
    await front.getByRole('button', { name: '标记完成' }).click()
    await expect(code(page, /贴码顺序3$/)).toBeVisible()
    await stay()
    // A lost answer reloads the coach, but not the marks.
    await front.getByRole('button', { name: '返回', exact: true }).last().click()
    await backEnd.reply({ path: '/signFinished', lost: true })
    await front.getByRole('button', { name: '标记完成' }).click()
    await expect(page.getByText('操作可能已经生效，请先核对')).toBeVisible()
    await front.getByRole('button', { name: '标记完成' }).click()
    await page.getByRole('alertdialog').getByRole('button', { name: '仍要提交' }).click()
    await expect(code(page, /贴码顺序3$/)).toBeVisible()
    await front.getByRole('button', { name: '贴码完成' }).click()
    // A seat code isn't accepted as the last spare code. After the message is closed, the scanner
    // takes another one.
    await phone.scan(seatCode(SET, '02', 1, 1).text)
    await page.getByRole('alertdialog', { name: '请扫备用码' }).getByRole('button').click()
    // Three positions were marked and the series began with PV000001, so the last spare code used
    // is PV000003.
    await phone.scan(spareCode(3).text)
    await expect(front.getByText('PV000003')).toBeVisible()
    await front.getByRole('button', { name: '完成补码' }).click()

    await front.getByRole('button', { name: '历史补录' }).click()
    await front.getByRole('tab', { name: '02' }).click()
    await expect(front.getByRole('img', { name: /补码$/ })).toHaveCount(3)
    // Checks the number of marked places and not their content. For single codes isEntireCoach is
    // 0, while the marking of a whole coach sends Y.
    expect((await bodies(backEnd, '/signFinished'))[0]).toMatchObject({ bottomNo: SET, coachNo: '02', isEntireCoach: 0, locationList: { length: 3 } })
    await phone.back()
    await expect(front.getByRole('button', { name: '历史补录' })).toBeVisible()
    await phone.back()
    // The entry's text runs together: the number of the train set is followed directly by the
    // count of 3 codes.
    await expect(front.locator('.supplement').nth(1)).toContainText(`${SET}3`)
  })

  test('go to the coach that was chosen, also while the coaches were reloading or before the phone was put away', async ({ open, page, front, backEnd, phone }) => {
    await open('train-qr-assistant')
    await front.locator('.tile', { hasText: '补录' }).click()
    await front.getByRole('button', { name: '历史补录' }).click()
    await expect(front.getByRole('tab', { name: '01' })).toBeVisible()
    // Slows the loading of the coaches that begins on the return from the history, so that the
    // next coach is chosen before the answer arrives.
    await backEnd.reply({ path: '/queryCoachsInfo', delay: 1500 })
    const late = page.waitForResponse(/queryCoachsInfo/)
    await phone.back()
    await front.getByRole('button', { name: '下节车厢' }).click()
    // Once the late answer has been handled, coach 02 must still be selected and not the first one
    // of the new list.
    await late
    await page.waitForTimeout(200)
    await expect(front.getByRole('tab', { name: '02' })).toHaveAttribute('aria-selected', 'true')
    // The choice must also survive the phone being put away: the scanner asks for the first spare
    // code of coach 02.
    await phone.putAway()
    await front.getByRole('button', { name: '整车补码' }).click()
    await expect(front.getByText('请扫描02车第一个备用码')).toBeVisible()
  })

  test('are bound to a whole coach only after its marking was accepted', async ({ open, page, front, backEnd, phone }) => {
    await open('train-qr-assistant')
    await front.locator('.tile', { hasText: '补录' }).click()
    // Runs from the start page to the marking request. It is called twice, because a refused
    // marking leads back to that page and the first code has to be scanned again.
    const begin = async () => {
      await front.getByRole('button', { name: '整车补码' }).click()
      await phone.scan(spareCode(101).text)
      await expect(front.getByText('PV000101')).toBeVisible()
      await front.getByRole('button', { name: '开始标记' }).click()
    }
    // Two answers for two attempts: the first never arrives, the second is a refusal. Neither may
    // lead on to the binding.
    await backEnd.reply({ path: '/signFinished', drop: true }, { path: '/signFinished', body: { success: false } })
    await begin()
    await expect(page.getByText('网络异常，请稍后重试！')).toBeVisible()
    await page.waitForTimeout(1200)
    await front.getByRole('button', { name: '开始标记' }).click()
    // The first attempt had no answer, so the app asks before it sends the marking again.
    await page.getByRole('alertdialog').getByRole('button', { name: '仍要提交' }).click()
    await expect(page.getByText('提交数据失败~')).toBeVisible()

    await expect(front.getByRole('button', { name: '整车补码' })).toBeVisible()
    await begin()
    // The third attempt is accepted, and just now the step appears in which the last code is
    // scanned.
    await expect(front.getByRole('button', { name: '完成补码' })).toBeVisible()
    await front.getByRole('button', { name: '完成补码' }).click()
    await expect(front.getByText('二维码不能为空')).toBeVisible()
    // The first code is still in front of the camera.
    await phone.scan(spareCode(101).text)
    // Leaves time for the first code to be taken by mistake. It must not become the last code of
    // its own series.
    await page.waitForTimeout(200)
    await expect(front.getByText('PV000101')).toBeHidden()
    await page.locator('.codes').getByRole('button', { name: '备用码 160' }).click()
    await expect(front.getByText('PV000160')).toBeVisible()
    await front.getByRole('button', { name: '完成补码' }).click()
    await expect(page.getByText('正在绑定中，请五分钟后再查看哦~')).toBeVisible()
    await expect(front.getByRole('button', { name: '整车补码' })).toBeVisible()
    const coach = { bottomNo: SET, coachNo: '01' }
    // Three equal markings, one for each attempt, but a single binding with the first and last
    // code of the series: PV000101 to PV000160.
    expect(await bodies(backEnd, '/signFinished')).toEqual(Array(3).fill({ ...coach, isEntireCoach: 'Y' }))
    expect(await bodies(backEnd, '/batchBindVirtualQrCode/b')).toEqual([{ ...coach, firstVirtualCode: 'PV000101', lastVirtualCode: 'PV000160' }])

    await front.getByRole('button', { name: '整车补码' }).click()
    // A seat code in place of the first spare code is turned down, and closing the message leads
    // back to the start page.
    await phone.scan(seatCode(SET, '01', 1, 1).text)
    await page.getByRole('alertdialog', { name: '请扫备用码' }).getByRole('button').click()
    await expect(front.getByRole('button', { name: '整车补码' })).toBeVisible()
  })
})

test('a moved code shows its current armrest, and a new coach requires a new one', async ({ open, page, front, backEnd, phone }) => {
  await open('train-qr-assistant')
  await front.getByRole('button', { name: '更新' }).click()
  const row = (label: string) => front.getByRole('group', { name: label, exact: true })
  // The code's own digits name row 3 and armrest 2 in coach 02, and the look-up fills the form
  // with the place that the service has for it.
  await phone.scan(seatCode(SET, '02', 3, 2).text)
  await expect(page.getByText('扫码成功')).toBeVisible()
  await expect(row('座位号')).toContainText('3排-2号扶手')
  await expect(row('车厢')).toContainText('02车厢')

  await row('车厢').click()
  // A row and armrest belong to a coach. Choosing another coach clears them, so the old seat can't
  // be stored for coach 04 by mistake.
  await page.getByRole('dialog').getByRole('button', { name: '04' }).click()
  await front.getByRole('button', { name: '更新' }).click()
  await expect(page.getByText('座位号不能为空').last()).toBeVisible()
  await row('座位号').click()
  await page.getByRole('option', { name: '3号扶手' }).click()
  // The exact name keeps this from matching other options that contain a 2.
  await page.getByRole('option', { name: '2', exact: true }).click()
  await page.getByRole('dialog').getByRole('button', { name: '确定' }).click()
  await expect(row('座位号')).toContainText('2排-3号扶手')
  await front.getByRole('button', { name: '更新' }).click()
  await expect(front.getByText('当前工作车底')).toBeVisible()
  // One request: the attempt without a seat was stopped before it was sent. The code keeps its
  // number 208802032 although it now belongs to coach 04, row 2, armrest 3.
  expect(await bodies(backEnd, '/createOrUpdateSeatQrCode')).toEqual([{ qrCode: '208802032', bottomNo: SET, coachNo: '04', fsName: '3号扶手', seatRow: 2 }])
})

test('a code can be scanned again if its look-up fails, and the scanner leaves room for the form', async ({ open, page, front, backEnd, phone }) => {
  // A small screen, on which the scanner and the form have to share little height.
  await page.setViewportSize({ width: 320, height: 568 })
  await open('train-qr-assistant')
  await front.getByRole('button', { name: '更新' }).click()
  // The scan itself works but the look-up gets no answer. The form has nothing to show then, and
  // the user must be able to start the scanner again.
  await backEnd.reply({ path: '/getPqInfoByPqCode', drop: true })
  await phone.scan(seatCode(SET, '02', 3, 2).text)
  await expect(page.getByText('网络异常，请稍后重试！')).toBeVisible()
  await front.getByRole('button', { name: '重新扫码' }).click()
  await page.locator('.codes').getByRole('button', { name: '02车1排1号扶手' }).click()
  const seat = front.getByRole('group', { name: '座位号', exact: true })
  await expect(seat).toContainText('1排-1号扶手')
  // Older browsers cut off half a pixel.
  await expect(seat).toBeInViewport({ ratio: 0.98 })
})

test('a code is stored for the train set that was typed and confirmed', async ({ open, page, front, backEnd, phone }) => {
  await open('train-qr-assistant')
  await front.getByRole('button', { name: '录入车底' }).click()
  const field = front.getByRole('textbox', { name: '车底号' })
  // The field opens only after a code was scanned, since there is nothing to store a train set for
  // without one.
  await expect(field).toBeDisabled()
  await phone.scan(seatCode(SET, '02', 3, 2).text)
  // The typed number replaces the one that the scanned code belongs to: the request pairs
  // CRH380AL-2541 with a code of set 2088.
  await field.fill('CRH380AL-2541')
  await front.getByRole('button', { name: '录入' }).click()
  await page.getByRole('alertdialog').getByRole('button', { name: '确定' }).click()
  await expect(front.getByText('当前工作车底')).toBeVisible()
  expect(await bodies(backEnd, '/updateBottomNo')).toEqual([{ bottomNo: 'CRH380AL-2541', qrCode: '208802032' }])
})

test('a report of a coach\'s type takes the train set from a code, and needs no coach', async ({ open, page, front, backEnd, phone }) => {
  await open('train-qr-assistant', { page: '/pages/typeReport/index' })
  const scan = async (text: string | null) => {
    await front.getByRole('button', { name: '扫码' }).click()
    await phone.scan(text)
  }
  // The scanner ends without a text here. The app asks for another scan and keeps the form usable.
  await scan(null)
  await expect(page.getByText('请再次扫描二维码奥~')).toBeVisible()
  await scan(barCode('CRH380AL-2541').text)
  await expect(front.getByText('CRH380AL-2541')).toBeVisible()
  // A seat code also tells the train set and replaces the one taken from the bar counter. The
  // request below must hold this later number.
  await scan(seatCode(SET, '02', 3, 2).text)
  await expect(front.getByText(SET)).toBeVisible()
  await front.getByRole('textbox').fill('座椅布局与系统不符')
  await front.getByRole('button', { name: '提交' }).click()
  await expect(page.getByText('提交成功')).toBeVisible()
  expect(await bodies(backEnd, '/trainTypeReport/add')).toEqual([{ bottomNo: SET, coachNo: '', remark: '座椅布局与系统不符' }])
})

test.describe('the stored seats', () => {
  test('are changed and deleted row by row, but not if their coach failed to load', async ({ open, page, front, backEnd, phone }) => {
    await open('train-qr-assistant')
    await front.getByRole('button', { name: '车型矫正' }).click()
    const row = (number: number) => front.getByRole('row', { name: `第${number}排`, exact: true })
    const question = page.getByRole('alertdialog')
    await expect(row(11)).toBeVisible()

    // Holding down a row raises the question. Cancelling must send nothing, which the list of
    // requests below confirms.
    await row(3).dispatchEvent('pointerdown')
    await expect(question).toContainText('是否确认删除第 3 排数据')
    await question.getByRole('button', { name: '取消' }).click()
    await row(3).dispatchEvent('pointerdown')
    await question.getByRole('button', { name: '确定' }).click()
    // Row 3 was deleted, yet it is number 11 that disappears: the rows behind it move up.
    await expect(row(11)).toBeHidden()

    await front.getByRole('button', { name: '选择', exact: true }).first().click()
    const sheet = page.getByRole('dialog')
    await sheet.getByRole('option', { name: '2', exact: true }).first().click()
    await sheet.getByRole('button', { name: '确 认' }).click()
    // Choosing the first row of the range isn't enough; the sheet stays open until the last one is
    // chosen too.
    await expect(page.getByText('最少选择一排')).toBeVisible()
    await sheet.getByRole('option', { name: '3', exact: true }).last().click()
    await expect(sheet).toContainText('第 2 排 至 第 3 排')
    await sheet.getByRole('button', { name: '确 认' }).click()
    await expect(sheet).toBeHidden()
    // Reduces each request to its row numbers and layouts. Deletion and change use the same path:
    // the first request deletes row 3, the second gives layout 703 to rows 3 and 2, with the
    // higher row first.
    await expect.poll(async () => (await bodies(backEnd, '/updateCoachInfoAndQrcodeInfo')).map(body =>
      (body as { coachInfoList: { rowNo: number; seatLayoutTemplateId: unknown }[] }).coachInfoList.map(({ rowNo, seatLayoutTemplateId }) => [rowNo, seatLayoutTemplateId])
    )).toEqual([[[3, '-10000']], [[3, 703], [2, 703]]])

    // When coach 04 fails to load, the rows of the earlier coach must go and the choice of a
    // layout must be locked. Otherwise a change could be sent for the wrong coach.
    await backEnd.reply({ path: '/getCoachInfoByBottomCoachRowNo', body: { success: false, returnCode: '500', returnMsg: '系统繁忙' } })
    await front.getByRole('group', { name: '选择车厢:' }).getByRole('button').click()
    await sheet.getByRole('button', { name: '04' }).click()
    await expect(row(1)).toBeHidden()
    await expect(front.getByRole('button', { name: '选择', exact: true }).first()).toBeDisabled()
    await front.getByRole('button', { name: '重试' }).click()
    await expect(row(14)).toBeVisible()
    // The selected coach isn't unsaved input.
    await phone.back()
    await expect(front.getByText('当前工作车底')).toBeVisible()
  })

  test('keep a refused change for the next one, whatever its coach, but repeat none without an answer', async ({ open, page, front, backEnd }) => {
    await open('train-qr-assistant')
    await front.getByRole('button', { name: '车型矫正' }).click()
    const path = '/updateCoachInfoAndQrcodeInfo'
    // The first deletion is refused, so it can be sent along later. The second may already have
    // taken effect, so repeating it could delete the row that moved into its place.
    await backEnd.reply({ path, body: { success: false, returnCode: '500', returnMsg: '系统繁忙' } }, { path, lost: true })
    await removeRow(page, 3)
    await expect(page.getByText('系统繁忙')).toBeVisible()
    await front.getByRole('group', { name: '选择车厢:' }).getByRole('button').click()
    await page.getByRole('dialog').getByRole('button', { name: '04' }).click()
    // Waits until coach 04 has replaced the earlier one; otherwise the press could land on row 5
    // of the wrong coach.
    await expect(front.getByRole('row')).toHaveCount(15)
    await removeRow(page, 5)
    await expect(page.getByText('操作可能已经生效，请先核对')).toBeVisible()
    // One row fewer after the reload: the deletion did take effect although its answer was lost.
    await expect(front.getByRole('row')).toHaveCount(14)
    await removeRow(page, 7)
    await page.getByRole('alertdialog').getByRole('button', { name: '仍要提交' }).click()
    await expect(page.getByText('更新成功')).toBeVisible()
    const change = (coachNo: string, rowNo: number) => ({ coachNo, rowNo })
    // The second request carries the refused deletion from coach 01 beside the new one from coach
    // 04. The third holds row 7 alone, so neither the deletion without an answer nor the one sent
    // with it is repeated.
    expect(await bodies(backEnd, path)).toMatchObject([
      { coachInfoList: [change('01', 3)] }, { coachInfoList: [change('04', 5), change('01', 3)] }, { coachInfoList: [change('04', 7)] }
    ])
  })
})

test('train sets are added to the depot\'s table and deleted from it, and lead to their missing codes', async ({ open, page, front, backEnd }) => {
  await open('train-qr-assistant')
  await front.getByRole('button', { name: '查看报损' }).click()
  await front.getByRole('button', { name: '添加' }).click()
  const sheet = page.getByRole('dialog')
  // Confirming an empty field gives a message and leaves the sheet open for typing.
  await sheet.getByRole('button', { name: '确认' }).click()
  await expect(page.getByText('请输入车底号').last()).toBeVisible()
  await sheet.getByRole('textbox').pressSequentially('3711')
  await sheet.getByRole('button', { name: 'CRH380B-3711' }).click()
  await sheet.getByRole('button', { name: '确认' }).click()
  await expect(front.getByRole('row', { name: 'CRH380B-3711' })).toBeVisible()

  await front.getByRole('button', { name: '删除' }).click()
  // Without a ticked row there is nothing to delete, so a message appears in place of the
  // question.
  await expect(page.getByText('请选择需要删除的车底号')).toBeVisible()
  await front.getByRole('checkbox', { name: 'CRH380B-3711' }).check()
  await front.getByRole('checkbox', { name: 'CRH380AL-2541' }).check()
  await front.getByRole('button', { name: '删除' }).click()
  await page.getByRole('alertdialog').getByRole('button', { name: '确定' }).click()
  await expect(front.getByRole('row', { name: 'CRH380B-3711' })).toBeHidden()
  // The numbers aren't sent in the order in which they were ticked: CRH380B-3711 was ticked first.
  expect(await bodies(backEnd, '/deleteBottomNo/b')).toEqual([{ bottomNos: ['CRH380AL-2541', 'CRH380B-3711'] }])
  await front.getByRole('button', { name: '查看' }).first().click()
  await expect(front.getByText(`车底号：${SET}`)).toBeVisible()
  await expect(front.getByRole('row')).toHaveCount(9)
})

test('signing out says so if the mini-app can\'t be closed', async ({ open, page, front, phone }) => {
  await open('train-qr-assistant', { page: '/pages/login/pages/mine' })
  // The mini-app can't close itself this time, and the user must be told how to leave it.
  await phone.failNextQuit()
  await front.getByRole('button', { name: '退出登录' }).click()
  await expect(page.getByText('退出应用失败 请双击系统返回键退出')).toBeVisible()
})

test('signing out or changing the password deletes the user\'s data and closes the mini-app', async ({ open, page, front, backEnd, phone }) => {
  const storedKeys = () => page.evaluate(() => Object.keys(localStorage).filter(key => key.startsWith('train-qr-assistant/')))
  await open('train-qr-assistant')
  await expect(front.getByText('当前工作车底')).toBeVisible()
  // Makes sure that there is stored data at all; without it, the check after the change of
  // password would prove little.
  expect((await storedKeys()).length).toBeGreaterThan(4)
  await open('train-qr-assistant', { user: 'code-inspector', page: '/pages/login/pages/mine' })
  await front.getByText('修改密码').click()
  // The label can match more than the field itself, so the match is narrowed to the input element.
  for (const [label, text] of [['旧的密码', 'old-1'], ['新的密码', 'a&b+c=#'], ['确认密码', 'a&b+c=#']] as const) await front.getByLabel(label).and(page.locator('input')).fill(text)
  await front.getByRole('button', { name: '提交' }).click()
  await expect(page.getByText('密码修改成功,请重新登录')).toBeVisible()
  await expect.poll(() => phone.left()).toBe(true)
  // The environment isn't the user's data and is the one key that stays.
  expect(await storedKeys()).toEqual(['train-qr-assistant/environment'])
  // The password contains &, +, = and #, which have a meaning in an address. It arrives unchanged
  // only if the app encodes it.
  expect((await backEnd.requests('/updatePwd'))[0]!.query).toEqual({ oldPassword: 'old-1', newPassword: 'a&b+c=#' })
})

test('the phone\'s scanner is over its frame, and covers no message, question or sheet', async ({ open, page, front, phone }) => {
  await page.setViewportSize({ width: 320, height: 568 })
  await open('train-qr-assistant')
  await front.getByRole('button', { name: '更新' }).click()
  const picture = page.locator('.codes')
  const placeOf = async (locator: Locator) => (await locator.boundingBox())!
  const placeOfFrame = () => placeOf(front.locator('.finder__frame'))
  // Polls until both left edges agree, since the picture may take its place a little after the
  // frame is drawn.
  await expect.poll(async () => (await placeOf(picture)).x - (await placeOfFrame()).x).toBe(0)
  // The phone is turned and turned back, and its keyboard opens and closes.
  for (const [width, height] of [[568, 320], [320, 308], [320, 568]] as const) {
    await page.setViewportSize({ width, height })
    // Compares position and size at once: x, y, width and height must all agree after each change
    // of the screen.
    await expect.poll(async () => JSON.stringify(await placeOf(picture)) === JSON.stringify(await placeOfFrame())).toBe(true)
  }
  const { y, height } = await placeOf(picture)

  await phone.scan('https://elsewhere.example/advert')
  // The message has to start at or below the lower edge of the picture, because the phone draws
  // its scanner over the page and would hide it.
  expect((await placeOf(page.getByText('扫描的二维码不正确'))).y).toBeGreaterThanOrEqual(y + height)
  await front.getByRole('group', { name: '车厢', exact: true }).click()
  await expect(page.getByRole('dialog')).toBeVisible()
  // A sheet can't be moved out of the way like a message, so the scanner is hidden while it is
  // open and returns when it closes. The same holds for a question.
  await expect(picture).toBeHidden()
  await phone.back()
  await expect(picture).toBeVisible()
  await phone.scan(barCode(SET).text)
  await expect(page.getByRole('alertdialog')).toBeVisible()
  await expect(picture).toBeHidden()
})
