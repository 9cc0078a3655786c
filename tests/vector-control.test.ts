/*
 * Drives the vector-control app for the staff who report treatments of trains and for the
 * conductors who confirm them. Tests act on the page by role and text, then compare the recorded
 * requests or the counts on the home page's tiles. Failing, slow or unusual replies are prepared
 * just before the action that needs them. Messages are read from two places, the page itself and
 * the messages fixture, depending on where the app shows them.
 */
import type { Locator } from '@playwright/test'
import { answer, chooseFiles, expect, row, test } from './fixtures'

/** A form row. Required ones say so before their label. */
const texts = async (messages: () => Promise<{ text: string }[]>) => (await messages()).map(({ text }) => text)
/**
 * The name is matched as a part, because a tile's text may continue with its count or a dash, as
 * in 普快未确认–.
 */
const tile = (front: Locator, title: string) => front.getByRole('button', { name: title }).first()

test('a treatment of a normal-speed train is reported, kept after a refusal, and cancelled', async ({ open, page, front, backEnd, messages }) => {
  await open('vector-control')
  await tile(front, '普速').click()
  await expect(row(front, '服务单位')).toContainText('云州客运段')
  await row(front, '配属车队').getByRole('button').click()
  await page.getByRole('dialog').getByRole('button', { name: '高铁二队' }).click()
  // The fleet belongs to the unit, so changing the unit must clear 高铁二队. The report below
  // accordingly has an empty allocatedFleetCode.
  await row(front, '服务单位').getByRole('button').click()
  await page.getByRole('dialog').getByRole('button', { name: '临江客运段' }).click()
  await expect(row(front, '配属车队')).toContainText('请选择配属车队')

  const today = await row(front, '作业时间').getByRole('button').innerText()
  await row(front, '作业时间').click()
  // Picks the year after the one shown: a date starting with 2030 leads to 2031. Such a date lies
  // in the future and must be refused, leaving the old value in place.
  await page.getByRole('listbox', { name: '年' }).getByText(String(Number(today.slice(0, 4)) + 1)).click()
  await page.getByRole('dialog').getByRole('button', { name: '确定' }).click()
  await expect.poll(() => texts(messages)).toContain('作业日期不能大于今天')
  await expect(row(front, '作业时间')).toContainText(today)
  // The emoji takes two UTF-16 units but must become a single question mark. The report carries
  // the replaced text as well.
  await front.getByRole('textbox', { name: '备注' }).fill('餐车已处理😀')
  await expect(front.getByRole('textbox', { name: '备注' })).toHaveValue('餐车已处理?')

  // A running upload isn't left out.
  await backEnd.reply({ path: '/minio/upload', body: { returnCode: '200', data: { url: '/files/1.jpg', name: '1.jpg' } }, delay: 1200 })
  await chooseFiles(front.getByRole('button', { name: /添加图片/ }))
  const send = front.getByRole('button', { name: '确认上报' })
  // Tapped while the upload still needs its 1.2 seconds. The app must answer with a message, and
  // the total of two reports below proves that nothing was sent here.
  await send.click()
  await expect(page.getByText(/上传中的图片/).first()).toBeVisible()
  await expect(page.getByText('上传成功')).toBeVisible()

  await backEnd.reply({ path: '/normalEliminateReportInfoCommit', body: { returnCode: '500', returnMsg: '作业区域已锁定' } })
  await send.click()
  await expect(page.getByText('作业区域已锁定')).toBeVisible()
  // The form and its values must outlast the refusal, so that the user can send the same report
  // again.
  await expect(front.getByRole('radio', { name: '常规服务' })).toBeChecked()
  // Both clicks run in one script call, so the page has no time to disable the button in between.
  // Together they may send one report.
  await send.evaluate((button: HTMLElement) => [button, button].forEach(tapped => tapped.click()))
  await expect(page.getByText('保存成功')).toBeVisible()
  const sent = await backEnd.requests('/normalEliminateReportInfoCommit')
  // One is the refused report and the other the accepted one. A third would mean that the double
  // tap was sent twice.
  expect(sent).toHaveLength(2)
  // toEqual checks the complete body, so fields left blank must be present as empty text and not
  // be missing.
  expect(sent[1]!.body).toEqual({
    trainType: 0, trainTypeDesc: '普速', matchingLibrary: '云州客车整备所', unitServiceCode: '临江客运段', allocatedFleetCode: '', vehiclesNumber: 1,
    workAreaCode: '客车整备所', itemPointCode: '鼠蟑臭虫防制', handover: '', handoverTime: '', operationCondition: 0, operationTime: today,
    recordDesc: '餐车已处理?', eliminateAttachmentInfoList: [{ attachmentUrl: '/files/1.jpg', fileName: '1.jpg' }]
  })

  await front.getByText('查看上报记录').click()
  // No train number was filled in, so the record is listed under 未填车次.
  await front.getByRole('heading', { name: '未填车次' }).first().click()
  await front.getByRole('button', { name: '取消上报' }).click()
  // Declining the question must send nothing, which the next check confirms before the
  // cancellation is really carried out.
  await page.getByRole('alertdialog').getByRole('button', { name: '取消', exact: true }).click()
  expect(await backEnd.requests('/normalEliminateReportInfoCancel')).toEqual([])
  await front.getByRole('button', { name: '取消上报' }).click()
  await answer(page, '确认')
  await expect(front.getByRole('tab', { name: '已取消' })).toBeVisible()
  expect(await backEnd.requests('/normalEliminateReportInfoCommit')).toHaveLength(2)
  expect(await texts(messages)).toContain('提交成功')
})

test('a train set is read from its code, and its groups are loaded if they are unknown', async ({ open, page, front, phone, backEnd, messages }) => {
  await open('vector-control')
  await tile(front, '动车').click()
  // Sets what the phone's scanner returns before the button is tapped, as the tap starts the scan.
  const scan = async (text: string | null) => {
    await phone.scan(text)
    await front.getByRole('button', { name: '扫码' }).click()
  }
  // A code that doesn't belong to a train set must give a hint and leave the field empty.
  await scan('https://ticket.example/8821')
  await expect(page.getByText('请再次扫描二维码奥~')).toBeVisible()
  await expect(row(front, '车底')).toContainText('请选择车底号')

  // The service names the train set but not its number of groups, so the app can't fill that in
  // and has to ask for it.
  await backEnd.reply({ path: '/getPqInfoByPqCode', body: { returnCode: '200', data: { cdh: 'CR300BF-5016' } } })
  await scan('https://host.example/s?CHN=orderfood&qrCode=5016BAR1')
  await expect(row(front, '车底')).toContainText('CR300BF-5016')
  await front.getByRole('button', { name: '确认上报' }).click()
  await expect.poll(() => texts(messages)).toContain('请选择作业组数')

  await row(front, '车底').getByRole('button', { name: 'CR300BF-5016' }).click()
  await page.getByPlaceholder('请输入车底号').fill('2541')
  await page.getByRole('dialog').getByRole('button', { name: 'CRH380AL-2541' }).click()
  // Here the groups are filled in without a choice by the user, and the report sends them as the
  // number 2.
  await expect(front.getByRole('radio', { name: '2' })).toBeChecked()
  await front.getByRole('button', { name: '确认上报' }).click()
  await expect(page.getByText('保存成功')).toBeVisible()
  // A train set's report has trainType 1 and a dash in both handover fields, while the
  // normal-speed one above has 0 and empty texts.
  expect((await backEnd.requests('/eliminateReportInfoCommit'))[0]!.body).toMatchObject({
    trainType: 1, underCar: 'CRH380AL-2541', operationNum: 2, operationPerson: '姚敏', matchingLibrary: '云州客车整备所', handover: '-', handoverTime: '-'
  })
})

test('a conductor confirms a report, and sees the success even if reloading fails', async ({ open, page, front, backEnd, phone }) => {
  await open('vector-control', { user: 'vector-conductor' })
  // This count is the starting point: it has to fall from 7 to 6 by the end of the test.
  await expect(tile(front, '普快未确认')).toContainText('7')
  await tile(front, '普快未确认').click()
  await front.getByRole('heading', { name: 'T168' }).first().click()
  const button = front.getByRole('button', { name: '确认', exact: true })
  await expect(button).toBeVisible()
  await expect(front.getByRole('button', { name: '取消上报' })).toHaveCount(0)
  // Set after the detail page has loaded, so it hits the reload that follows the confirmation and
  // not the first load.
  await backEnd.reply({ path: '/queryNormalEliminateReportInfoDetail', drop: true })
  await button.click()
  await expect(page.getByText('确认成功')).toBeVisible()
  await expect(front.getByText('内容未能更新')).toBeVisible()
  await front.getByRole('button', { name: '重试' }).click()
  await expect(front.getByRole('heading', { name: '已确认' })).toBeVisible()
  await expect(button).toHaveCount(0)
  // The retry may repeat just the loading. Confirming once more would send a second request for
  // the same report.
  expect(await backEnd.requests('/normalEliminateReportInfoConfirm')).toHaveLength(1)
  await expect(front.getByText('确认时间')).toBeVisible()
  await phone.back()
  // Waits until the detail page is gone, so that the second step back leaves the list and not the
  // detail page.
  await expect(front.getByText('确认时间')).toBeHidden()
  await phone.back()
  await expect(tile(front, '普快未确认')).toContainText('6')
})

test('a conductor without a train set searches for one', async ({ open, page, front, backEnd }) => {
  // The reply that tells whether a train set is bound comes three seconds late, so the tile can be
  // tapped before the app knows.
  await backEnd.reply({ path: '/obtainBindUnconfirmedOrderCount', delay: 3000 })
  await open('vector-control', { user: 'vector-relief' })
  await expect(front.getByText('已确认记录')).toBeVisible()
  await tile(front, '动车未确认').click()
  await row(front, '车底').getByRole('button').first().click()
  const sheet = page.getByRole('dialog')
  // No train sets are offered until something is typed.
  await expect(sheet.getByRole('button', { name: /^CR/ })).toHaveCount(0)
  await sheet.getByPlaceholder('请输入车底号检索').fill('5016')
  await expect(sheet.getByText('没有匹配的车底')).toBeVisible()
  // The first search has no match here. Changing the text must replace that result without
  // reopening the dialog.
  await sheet.getByPlaceholder('请输入车底号检索').fill('2655')
  await sheet.getByRole('button', { name: 'CRH380A-2655' }).click()
  await front.getByRole('button', { name: '查询' }).click()
  await expect(front.getByRole('heading', { name: 'CRH380A-2655' }).first()).toBeVisible()
})

test('codes and counts may be text, and null means no train set', async ({ open, page, front, backEnd }) => {
  const reply = (path: string, data: unknown) => ({ path, body: { returnCode: '200', success: true, data } })
  // The number and status codes are given as text and isBind as null. A strict comparison with
  // numbers would misread them.
  await backEnd.reply(
    reply('/obtainNormalBindUnconfirmedOrderCount', { num: '0' }), reply('/obtainBindUnconfirmedOrderCount', { num: '3', isBind: null }),
    reply('/queryNormalEliminateReportInfoForTrainConductor', [{ orderId: 'BMFZ1', trainType: '0', recordStatus: '0', handover: 'K1025' }])
  )
  await open('vector-control', { user: 'vector-relief' })
  await expect(front.getByText('已确认记录')).toBeVisible()
  // toHaveText compares the whole text, so a loaded count of 0 shows neither a digit nor the dash
  // that marks a failed one.
  await expect(tile(front, '普快未确认')).toHaveText('普快未确认')
  await tile(front, '动车未确认').click()
  // With no train set bound, the page offers a search instead of going straight to the records.
  await expect(front.getByRole('button', { name: '查询' })).toBeVisible()
  await page.goBack()
  await tile(front, '普快未确认').click()
  await expect(front.getByRole('heading', { name: 'K1025' })).toBeVisible()
})

test('a count that failed to load doesn\'t mean that nothing is pending', async ({ open, front, phone, backEnd }) => {
  await backEnd.reply({ path: '/obtainNormalBindUnconfirmedOrderCount', drop: true })
  await open('vector-control', { user: 'vector-conductor' })
  // The dash means unknown. Without it, the tile would look the same as one with nothing pending.
  await expect(tile(front, '普快未确认')).toHaveText('普快未确认–')
  await phone.swipe({ x: 180, y: 200 }, { x: 180, y: 520 })
  await expect(tile(front, '普快未确认')).toContainText(/\d/)
})

test('a count that failed to load doesn\'t mean that the conductor has no train set', async ({ open, front, backEnd }) => {
  // This reply also says whether a train set is bound. If it is missing, the app must not conclude
  // that there is none and offer a search.
  await backEnd.reply({ path: '/obtainBindUnconfirmedOrderCount', drop: true })
  await open('vector-control', { user: 'vector-conductor' })
  await expect(tile(front, '动车未确认')).toHaveText('动车未确认–')
  await tile(front, '动车未确认').click()
  await expect(front.getByRole('heading', { name: 'CRH380A-2641' }).first()).toBeVisible()
})

test('the home page stops refreshing when both counts fail, and says if the permission is missing', async ({ open, page, front, phone, backEnd }) => {
  await open('vector-control', { user: 'vector-reader' })
  await expect(page.getByText('该用户无权限')).toBeVisible()
  await expect(front.getByText('查看上报记录')).toBeVisible()
  // Prepared after the page has opened, so both failures hit the refresh started by the swipe and
  // not the first load.
  await backEnd.reply(...['/obtainNormalBindUnconfirmedOrderCount', '/obtainBindUnconfirmedOrderCount'].map(path => ({ path, drop: true })))
  await phone.swipe({ x: 180, y: 200 }, { x: 180, y: 520 })
  // The locator must match a single element, so two failed counts may not leave two messages on
  // the page.
  await expect(page.getByText('服务异常，请稍后再试！')).toBeVisible()
  // The refresh has to end even though neither request succeeded, or its indicator would stay on
  // the page.
  await expect(front.getByText('正在刷新')).toHaveCount(0)
})
