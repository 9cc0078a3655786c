/*
 * Drives the crew's attendance pages in a browser: the sign-in in three steps, the user's own
 * code, and the monthly notices. The helpers fillTrip and fillAll bring a test to the second or
 * the last step of the sign-in, and openNotice opens a notice at a fixed date. Special answers are
 * queued per path and used in order, so they have to be queued before the step that sends the
 * request. Several tests hold an answer back and wait a little longer than the delay, to prove
 * that a late answer changes nothing.
 */
import type { Locator, Page } from '@playwright/test'
import { barCode } from '../simulator/railway/trainCodes'
import { colleagues, memberCode } from '../simulator/services/crew-attendance/people'
import { button, chooseFiles, confirm, dialog, expect, row, tap, test, toast, type BackEnd, type Phone } from './fixtures'

const SAVE = '/staffSign/saveSignInfo'
const MONTH = '/queryMonthData'

/**
 * The button is called 拍照 until a photo is stored and 重新拍照 afterwards. The helper doesn't wait for
 * the upload, since some tests act while it is running.
 */
async function takePhoto(front: Locator, name = '拍照') {
  await chooseFiles(button(front, name))
}

/**
 * Fills in the first step and ends on the second, the members. The code is set before the tap on
 * the scan button, which then reads it.
 */
async function fillTrip(page: Page, front: Locator, phone: Phone) {
  await front.getByRole('button', { name: '班组签到打卡' }).click()
  await phone.scan(barCode('CRH380A-2641').text)
  await button(front, '扫描吧台码获取交路').click()
  await expect(front.getByPlaceholder('请输入交路号')).toHaveValue(/^R01/)
  // The routing alone isn't enough: the button stays disabled until 备注 is set too.
  await expect(button(front, '下一步')).toBeDisabled()
  await row(front, '备注').click()
  // Confirms the picker without choosing, which takes the value it offers. The sign-in test finds
  // it in the request as 前联.
  await confirm(page)
  await button(front, '下一步').click()
}

/** Fills in everything up to the last step, including a photo. */
async function fillAll(page: Page, front: Locator, phone: Phone) {
  await fillTrip(page, front, phone)
  // Passes the members without adding anyone, so the crew consists of the user alone.
  await button(front, '下一步').click()
  await takePhoto(front)
  await expect(front.getByAltText('班组合照')).toBeVisible()
}

/**
 * A successful answer. Settings such as delay or times go beside the body, not into it.
 */
const answer = (path: string, data: unknown, more: object = {}) => ({ path, body: { returnCode: '200', success: true, data }, ...more })

test.describe('a crew', () => {
  test('signs in for its train once by scanning codes, and finds its sign-in', async ({ open, page, front, phone, backEnd }) => {
    await open('crew-attendance')
    await fillTrip(page, front, phone)
    // Takes the first and the third colleague and skips the second.
    const [leader, , cleaner] = colleagues
    // Five scans, of which two add somebody: the repeated codes of the leader add nobody, and the
    // foreign address is refused. With the user, who is in the list from the start, that makes
    // three.
    for (const text of [memberCode(leader!), memberCode(cleaner!), memberCode(leader!), memberCode(leader!, 1), 'https://codes.example']) {
      await phone.scan(text)
      await button(front, '扫码签到组员').click()
      // Each scan has to be finished before the next code is set.
      await expect(page.getByRole('dialog')).toHaveCount(0)
    }
    await expect(front.getByText('人员信息（3）')).toBeVisible()
    await expect(page.getByText('扫描的二维码不正确')).toBeVisible()
    await front.getByRole('button', { name: '删除谢军' }).click()
    await page.getByRole('button', { name: '确定' }).click()
    await button(front, '下一步').click()
    await takePhoto(front)
    await front.getByRole('button', { name: '查看合照' }).click()
    await expect(page.getByRole('dialog', { name: '查看图片' })).toBeVisible()
    // Closes the picture and not the step; the next line needs the button behind it.
    await phone.back()

    // Sends the events directly, because click() would wait until the button can be used and so
    // hide a fault that two quick taps would show.
    await button(front, '确认').dispatchEvent('click')
    await button(front, '确认').dispatchEvent('click')
    await expect(page.getByText('打卡成功')).toBeVisible()
    await phone.back()
    await front.getByRole('button', { name: '签到查询' }).click()
    // The header, the user and the one colleague who wasn't removed.
    await expect(front.getByRole('row')).toHaveText(['工号姓名职位', /孙丽娜列车长$/, /罗桂芳领班$/])
    await expect(front.getByAltText('班组合照')).toBeVisible()
    const sent = await backEnd.requests(SAVE)
    // Two taps on 确认, one sign-in.
    expect(sent).toHaveLength(1)
    expect(sent[0]!.body).toMatchObject({ staffSignBaseVo: { routing: expect.stringMatching(/^R01/), remarks: '前联', photoPath: expect.stringMatching(/^\/|^http/) } })
    // Compares the names and their order, so nothing else from the scanned code may be sent along
    // with a member.
    expect(Object.keys((sent[0]!.body as { staffSignDetailVos: object[] }).staffSignDetailVos[1]!)).toEqual(['userName', 'userId', 'userPost', 'employeeId'])
  })

  test('waits for the routing of a scanned code, which would replace one chosen meanwhile', async ({ open, page, front, phone, backEnd }) => {
    await open('crew-attendance', { page: '/pages/teamSign/index' })
    // Two seconds, so that the tap on the busy sign and the wait of 700 milliseconds both end
    // before the answer arrives.
    await backEnd.reply({ path: '/obtainRouting', delay: 2000 })
    await phone.scan(barCode('CRH380A-2641').text)
    await button(front, '扫描吧台码获取交路').click()
    const busy = page.getByRole('status', { name: '加载中' })
    await busy.click()
    // A busy sign that has been tapped away fades out.
    await page.waitForTimeout(700)
    await expect(busy).toBeVisible()
    await expect(front.getByPlaceholder('请输入交路号')).toHaveValue(/^R01/)
  })

  test('isn\'t signed in twice if the user goes back meanwhile; after a refusal, the form can be used again', async ({ open, page, front, phone, backEnd }) => {
    await open('crew-attendance')
    await fillAll(page, front, phone)
    // The refusal takes 800 milliseconds, so the step back below falls into the saving.
    await backEnd.reply({ path: SAVE, body: { returnCode: '500', returnMsg: '该班组已离岗' }, delay: 800 })
    await button(front, '确认').click()
    await phone.back()
    // Stepping back during the saving has no effect. Had it led to an earlier step, the user could
    // have sent the form again while the first request was still open.
    await expect(front.getByText('合照上传').first()).toBeVisible()
    await expect(page.getByText('该班组已离岗')).toBeVisible()
    expect(await backEnd.requests(SAVE)).toHaveLength(1)

    // After the refusal, going back works again, one step at a time, and what was entered is still
    // there.
    await phone.back()
    await expect(front.getByText('人员信息（1）')).toBeVisible()
    await phone.back()
    const routing = front.getByPlaceholder('请输入交路号')
    await expect(routing).toHaveValue(/^R01/)
    // The routing must be editable again, and its list must still offer others.
    await routing.click()
    await routing.fill('R03')
    await expect(front.getByRole('button', { name: /^R03/ })).toBeVisible()
  })

  test('moves one step on by a double tap, which neither skips the members nor signs in', async ({ open, page, front, phone, backEnd }) => {
    await open('crew-attendance')
    await fillAll(page, front, phone)
    // Goes back to the first step with everything filled in. That way 下一步 is enabled in each step
    // and the last step is complete, so a surplus tap would really do harm.
    await phone.back()
    await expect(front.getByText('人员信息（1）')).toBeVisible()
    await phone.back()
    // A point that is on a button in the next step too, but not near the centre of either.
    await button(front, '下一步').dblclick({ position: { x: 200, y: 24 } })
    await expect(front.getByText('人员信息（1）')).toBeVisible()
    // From the members, the second tap could meet 确认 in the last step, which signs the crew in.
    await button(front, '下一步').dblclick()
    await expect(front.getByAltText('班组合照')).toBeVisible()
    // Gives a request sent by mistake the time to show up before the count.
    await page.waitForTimeout(300)
    expect(await backEnd.requests(SAVE)).toEqual([])
  })

  test('keeps its posts if their list fails to load, and can load it again', async ({ open, page, front, phone, backEnd }) => {
    // Two requests for the list stay without an answer; the later one, when the picker is opened
    // again, gets the ordinary one.
    await backEnd.reply({ path: '/crewTypePostNameQuery', drop: true, times: 2 })
    await open('crew-attendance', { user: 'crew-leader' })
    await fillTrip(page, front, phone)
    await row(front, '岗位').click()
    await expect(page.getByRole('dialog').getByText('加载失败')).toBeVisible()
    // Confirming a picker that has no list must not clear the post that the user already has.
    await confirm(page)
    await expect(row(front, '岗位')).toContainText('领班')
    await row(front, '岗位').click()
    await expect(page.getByRole('option', { name: '领班', exact: true })).toHaveAttribute('aria-selected', 'true')
  })

  test('shows the latest photo, whichever upload ends last, and can\'t be sent during an upload', async ({ open, page, front, phone, backEnd }) => {
    await open('crew-attendance')
    await fillTrip(page, front, phone)
    await button(front, '下一步').click()
    // The answers are used in the order of the requests: the first photo gets the slow one, the
    // second the quick one.
    await backEnd.reply(answer('/minio/upload', { url: '/first.jpg' }, { delay: 1500 }), answer('/minio/upload', { url: '/second.jpg' }))
    await takePhoto(front)
    // Makes sure that the first upload has begun, and so taken the slow answer, before the second
    // starts.
    await expect(front.getByText('图片上传中~')).toBeVisible()
    await takePhoto(front)
    await expect(front.getByAltText('班组合照')).toHaveAttribute('src', '/second.jpg')
    // A little longer than the delay of 1.5 seconds, so the first photo's answer has arrived and
    // been ignored.
    await page.waitForTimeout(1600)
    await expect(front.getByAltText('班组合照')).toHaveAttribute('src', '/second.jpg')

    await backEnd.reply({ path: '/minio/upload', drop: true, delay: 800 })
    await takePhoto(front, '重新拍照')
    // Tapped during the upload that is going to fail, so nothing may be sent. The last good photo
    // stays afterwards.
    await button(front, '确认').click()
    await expect(page.getByText('网络超时')).toBeVisible()
    await expect(front.getByAltText('班组合照')).toHaveAttribute('src', '/second.jpg')
    expect(await backEnd.requests(SAVE)).toEqual([])
  })
})

test('a routing counts only when it is selected; the service is asked up to three times', async ({ open, page, front, backEnd, messages }) => {
  const LOOK_UP = '/obtainRoutingByERP'
  await open('crew-attendance', { page: '/pages/teamSign/index' })
  // All three tries are refused, yet the user sees one message, not three.
  await backEnd.reply({ path: LOOK_UP, body: { returnCode: '500', returnMsg: '交路系统忙' }, times: 3 })
  const field = front.getByPlaceholder('请输入交路号')
  await field.click()
  await expect.poll(messages).toEqual([toast('交路系统忙')])
  // A failed search mustn't look like one that found nothing.
  await expect(front.getByText('无可选项')).toHaveCount(0)
  expect(await backEnd.requests(LOOK_UP)).toHaveLength(3)

  // The tap on the field uses up this empty answer; the typed train number then gets the ordinary
  // one, which offers R02.
  await backEnd.reply(answer(LOOK_UP, { routings: [] }))
  await field.click()
  await field.pressSequentially('G1031')
  await expect(front.getByRole('button', { name: /^R02/ })).toBeVisible()
  // An offer in the list changes nothing yet: the date is filled in when a routing is selected.
  await expect(row(front, '始发日期')).toContainText('由交路自动获取')
  await field.blur()
  await expect(front.getByText('请从列表中选择交路')).toBeVisible()
  await field.click()
  // With the keyboard and some time later: the list stays open.
  const offered = front.getByRole('button', { name: /^R02/ })
  // The focus moves from the field to the offer. If leaving the field closed the list, the key
  // pressed half a second later would find no button.
  await offered.focus()
  await page.waitForTimeout(500)
  await offered.press('Enter')
  await expect(field).toHaveValue(/^R02 G1031/)
  await field.fill('R05')
  await field.blur()
  // Typed text that wasn't selected gives way to the last selected routing, so R05 is dropped
  // together with its typing.
  await expect(field).toHaveValue(/^R02 G1031/)
  // The hint seen before has no hyphen, so this shows that a date has taken its place.
  await expect(row(front, '始发日期')).toContainText('-')
})

test.describe('a code of one\'s own', () => {
  test('needs no permission, and a tap renews it', async ({ open, page, front }) => {
    await open('crew-attendance', { user: 'crew-newcomer', launch: { permissions: undefined } })
    await expect(front.getByText('您好')).toHaveCount(0)
    await front.getByRole('button', { name: '二维码签到' }).click()
    const code = front.getByRole('button', { name: '刷新二维码' })
    await expect(code).toHaveAttribute('aria-busy', 'false')
    // Reads the outline of the drawn code, which is enough to tell one drawing from another.
    const drawn = () => code.locator('path').first().getAttribute('d')
    const before = await drawn()
    await code.click()
    expect(await drawn()).not.toBe(before)
    const now = await drawn()
    await code.click()
    // A second tap right after the first changes nothing, so the drawing stays the same.
    expect(await drawn()).toBe(now)
    // After the pause the code must be ready again and not be left busy by the ignored tap.
    await page.waitForTimeout(2100)
    await expect(code).toHaveAttribute('aria-busy', 'false')
  })

  test('never shows a colleague\'s code, whatever the page\'s address says', async ({ open, front }) => {
    const colleague = encodeURIComponent(JSON.stringify({ userName: '同事', userId: 1, employeeId: 'E1' }))
    await open('crew-attendance', { page: `/pages/code/qrCode?data=${colleague}` })
    // The page has loaded its code at this point, so the colleague's absence below means
    // something.
    await expect(front.getByRole('button', { name: '刷新二维码' })).toBeVisible()
    await expect(front.getByText('同事')).toHaveCount(0)
  })

  test('needs a staff number', async ({ open, page, front }) => {
    await open('crew-attendance', { user: 'crew-unregistered' })
    await front.getByRole('button', { name: '二维码签到' }).click()
    await expect(page.getByText('未查询到员工号，请联系管理员')).toBeVisible()
    await expect(front.getByRole('img', { name: '二维码' })).toHaveCount(0)
    // The refusal leaves the user on the start page, where the other notices can still be opened.
    await expect(front.getByRole('button', { name: '奖金公示' })).toBeVisible()
  })
})

test.describe('a month', () => {
  // The service sends the month as a list in a JSON text within its answer. The code given here is
  // what the tests then look for on the page.
  const attendance = (code: string) => JSON.stringify([{ time_1: code, cqt: 21 }])
  // The clock and the answers are set before the app opens, because the page reads both while
  // loading. The clock starts at noon on 20 December 2026 and runs on from there.
  const openNotice = async (open: (name: string) => Promise<Page>, page: Page, front: Locator, title: string, backEnd?: BackEnd, ...replies: Parameters<BackEnd['reply']>) => {
    await page.clock.install({ time: '2026-12-20T12:00:00+08:00' })
    await backEnd?.reply(...replies)
    await open('crew-attendance')
    await front.getByRole('button', { name: title }).click()
  }

  test('is confirmed once, and only while its own days are shown', async ({ open, page, front, backEnd, messages }) => {
    // Status 1 stands for confirmed, 0 for open. The two failures concern additions to the month,
    // which must be shown without them and without a message.
    await openNotice(open, page, front, '考勤公示', backEnd,
      answer(MONTH, attendance('带班')), answer('/queryStatus', '1'), { path: '/showDictType', drop: true }, { path: '/queryExtraField', body: { success: false, returnMsg: '字段未配置' } })
    await expect(front.getByText('带班')).toBeVisible()
    await expect(button(front, '已确认')).toBeDisabled()
    expect(await messages()).not.toContainEqual(toast('字段未配置'))

    // While November is loading, neither the codes nor the button of December are shown.
    await backEnd.reply(answer(MONTH, attendance('年休'), { delay: 1200 }), answer('/queryStatus', '0'))
    // The status comes at once and the days after 1.2 seconds, so the button has to wait for the
    // days as well.
    await button(front, '上一月').click()
    await expect(front.getByText('加载中')).toBeVisible()
    await expect(front.getByText('带班')).toHaveCount(0)
    await expect(button(front, '已确认')).toHaveCount(0)
    await expect(front.getByText('年休')).toBeVisible()

    await backEnd.reply({ path: '/updateStatus', body: { returnCode: '500', returnMsg: '考勤正在核算' } }, answer('/updateStatus', null), answer('/queryStatus', '0'), answer('/queryStatus', '1'))
    await button(front, '考勤确认').click()
    await page.getByRole('alertdialog').getByRole('button', { name: '确定' }).click()
    await expect(page.getByText('考勤正在核算')).toBeVisible()
    // No tap on 考勤确认 comes between the two answers: after a plain refusal, the page puts the
    // question again by itself.
    await page.getByRole('alertdialog').getByRole('button', { name: '确定' }).click()
    await expect(button(front, '已确认')).toBeDisabled()
    // Both requests are for November, the month on the screen, although the clock says December.
    expect((await backEnd.requests('/updateStatus')).map(({ body }) => body)).toEqual(Array(2).fill({ month: '2026-11', number: expect.any(String) }))
    expect((await messages()).filter(({ text }) => text.includes('无法撤销'))).toHaveLength(2)
  })

  test('shows its stored state after a confirmation without an answer, and asks nothing by itself', async ({ open, page, front, backEnd }) => {
    // The status is 0 on opening and after the first failure, then 1, as if the second
    // confirmation had been stored although its answer was lost too.
    await openNotice(open, page, front, '考勤公示', backEnd,
      answer(MONTH, attendance('带班')), answer('/queryStatus', '0', { times: 2 }), answer('/queryStatus', '1'), { path: '/updateStatus', drop: true, times: 2 })
    await button(front, '考勤确认').click()
    // Listens before the tap, since the reload could otherwise be over before the wait begins.
    const reloaded = page.waitForResponse(/queryStatus/)
    await tap(dialog(page), '确定')
    await expect(page.getByText('网络异常，请稍后重试！')).toBeVisible()
    await reloaded
    await expect(button(front, '考勤确认')).toBeEnabled()
    // Without an answer, the page can't know whether the confirmation counted. It shows the stored
    // state and leaves the next step to the user.
    await expect(dialog(page)).toHaveCount(0)

    await button(front, '考勤确认').click()
    await tap(dialog(page), '确定')
    // The first confirmation may have been stored, so sending another takes this extra answer.
    await tap(dialog(page), '仍要提交')
    await expect(button(front, '已确认')).toBeDisabled()
    await expect(dialog(page)).toHaveCount(0)
  })

  test('that failed to load isn\'t shown as empty and can\'t be confirmed; one tap loads everything that is missing', async ({ open, page, front, backEnd }) => {
    await openNotice(open, page, front, '考勤公示', backEnd, { path: MONTH, body: { success: false }, delay: 300 }, { path: '/queryStatus', drop: true }, { path: '/showDictType', drop: true })
    await expect(page.getByText('获取月数据失败！')).toBeVisible()
    // Days that weren't loaded can't be confirmed, and an empty month would look as if there were
    // none.
    await expect(button(front, '考勤确认')).toHaveCount(0)
    await backEnd.reply(answer(MONTH, attendance('带班')), answer('/queryStatus', '0', { times: 2 }))
    await button(front, '重试').click()
    // The button needs both the days and their status, and both had failed, so the one tap has
    // loaded both.
    await expect(button(front, '考勤确认')).toBeVisible()
    await expect(front.getByText('地面工时')).toBeVisible()
    await button(front, '下一月').click()
    await expect(page.getByText('此时间超出可查看范围')).toBeVisible()
    // The month after the current one is refused, and the page stays on December.
    await expect(front.getByText('12 月 2026')).toBeVisible()
  })

  test('shows each day\'s bonus and their sum, never the sum of another month', async ({ open, page, front, backEnd }) => {
    // The amount comes as text with one decimal and is shown with two. Opened on 20 December, the
    // page counts a bonus that starts on 26 November.
    await openNotice(open, page, front, '奖金公示', backEnd, answer('/crewBonusQuery', JSON.stringify([{ startDate: '2026-11-26 00:00:00', moneryTotal: '1234.5' }])))
    await expect(front.getByText('¥1234.50')).toBeVisible()
    await backEnd.reply({ path: '/crewBonusQuery', body: { returnCode: '500', returnMsg: '仅可查询近一年奖金', data: null } })
    await button(front, '上一月').click()
    await expect(page.getByText('仅可查询近一年奖金')).toBeVisible()
    // Neither the 1234.50 of the month before nor a zero, which would read as a real sum.
    await expect(front.getByText('合计--')).toBeVisible()
    await expect(button(front, '重试')).toBeVisible()
  })

  test('shows the shifts, and today\'s in detail', async ({ open, page, front, backEnd }) => {
    // Fills in what the two days have in common. The day off has null in place of a shift's number
    // but still carries the leader's name.
    const shift = (day: string, shiftnumber: string, scheduleshiftid: number | null) => ({ attenddate: `${day} 00:00:00`, shiftnumber, scheduleshiftid, lbnumber: '0838417', lbname: '阿依古丽·热合曼' })
    await openNotice(open, page, front, '排班', backEnd, answer('/querySchedule', [shift('2026-12-20', 'G1025次', 7), shift('2026-12-21', '休', null)]))
    await expect(front.getByRole('heading', { name: 'G1025次' })).toBeVisible()
    await expect(front.getByText('阿依古丽·热合曼')).toBeVisible()
    await front.getByRole('button', { name: /^21/ }).click()
    // The name is in the data for the 21st too, yet a day off shows no details.
    await expect(front.getByText('领班姓名')).toHaveCount(0)
    // The whole month is asked for, from its first day to its last, not just the days from today
    // on.
    expect((await backEnd.requests('/querySchedule'))[0]!.body).toMatchObject({ startDate: '2026-12-01', endDate: '2026-12-31' })
    await button(front, '上一月').click()
    await button(front, '下一月').click()
    // The 21st was chosen before. Leaving the month and coming back selects today again.
    await expect(front.getByRole('button', { name: /^20/ })).toHaveAttribute('aria-pressed', 'true')
  })
})
