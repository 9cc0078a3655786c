/*
 * Checks in a browser how inspectors report inspections and faults, from the home page to the
 * request that is sent. The helpers open a report, choose from pickers, add pictures and describe
 * a fault, so each test shows mainly what is special about it. Uploads and lists load in the
 * background, which is why tests wait for a visible sign before they submit. The bodies recorded
 * by `backEnd` then prove what was sent, and how often.
 */
import type { Locator, Page } from '@playwright/test'
import { answer, chooseFiles, dialog, expect, photo, test, toast } from '../fixtures'

/** Opens the picker of a row and confirms the selected row, or the named choice. */
async function pick(front: Locator, row: string, choice?: string) {
  await front.getByRole('group', { name: row }).click()
  const sheet = front.getByRole('dialog')
  // Without a choice, an option has to be visible first, as there would be no selected row to
  // confirm in a list that is still loading.
  if (choice) await sheet.getByRole('option', { name: choice }).click()
  else await expect(sheet.getByRole('option').first()).toBeVisible()
  await sheet.getByRole('button', { name: '确定' }).click()
  // Waits for the sheet to close, so that the next click of the caller doesn't land on it.
  await expect(sheet).toBeHidden()
}

async function addPhotos(front: Locator, label: string, ...names: string[]) {
  // The names are chosen together, as one selection. The helper doesn't wait for the uploads, so
  // callers who submit afterwards have to.
  await chooseFiles(front.getByRole('button', { name: `添加${label}` }), ...names.map(name => photo(name)))
}

/** Opens a report from the home page. */
async function openReport(open: (miniApp: string, opening: { user: string }) => Promise<Page>, front: Locator, title: string, user = 'inspector') {
  // Only the last part of the user name is passed: "third-party" becomes
  // "media-maintenance-third-party".
  const page = await open('media-maintenance', { user: `media-maintenance-${user}` })
  await front.getByRole('button', { name: title }).click()
  return page
}

/** Fills in the part of a fault report that doesn't come from the inspection. */
async function describeFault(front: Locator) {
  await front.getByRole('radio', { name: '配电柜故障' }).click()
  await front.getByLabel('配电柜编号').getByRole('textbox').fill('3号柜')
  await front.getByRole('group', { name: '现象级别' }).click()
  await front.getByRole('option', { name: '三相电压不平衡' }).click()
  // The three voltages end up in the remark of the report, in this order, after the name of the
  // phenomenon.
  for (const [name, value] of [['A相电压', '236'], ['B相电压', '198'], ['C相电压', '221']] as const) await front.getByLabel(name).fill(value)
  await front.getByRole('button', { name: '确认' }).click()
}

test('an inspector reports a day without faults, with pictures of two areas', async ({ open, front, backEnd, messages }) => {
  await openReport(open, front, '日常巡检')
  await pick(front, '巡检车站', '云州北站')
  await front.getByRole('checkbox', { name: '经营部配电柜巡查' }).click()
  await addPhotos(front, 'LED大屏巡检图片', 'a.png', 'b.png')
  await front.getByRole('button', { name: '提交' }).click()
  // The pictures of the other area don't make up for the missing ones: the toast names the area
  // that still needs some.
  await expect.poll(messages).toContainEqual(toast('请上传【配电柜巡检图片】！'))

  await addPhotos(front, '配电柜巡检图片', 'c.png')
  // A report with unfinished uploads is refused, so the test waits until no percentage is left.
  await expect(front.getByRole('status').filter({ hasText: '%' })).toHaveCount(0)
  await front.getByRole('button', { name: '提交' }).click()
  await expect(front.getByRole('button', { name: '日常巡检' })).toBeVisible()

  // `more` has to be empty: the refused attempt sent nothing, and the second one sent a single
  // report.
  const [sent, ...more] = await backEnd.requests('/rm/submit')
  expect(more).toEqual([])
  // The cast describes just the two lists of addresses that are taken out. The rest has values of
  // other types and is compared as a whole.
  const { ledUrls, electricUrls, ...report } = sent!.body as Record<string, string[]>
  expect([ledUrls!.length, electricUrls!.length]).toEqual([2, 1])
  expect(report).toMatchObject({ stationName: '云州北站', reviewerName: '周文静', isCheckOk: 1, address: expect.stringContaining('云州') })
})

test('a fault found during an inspection opens its own report, which ends at the home page', async ({ open, front, backEnd }) => {
  await openReport(open, front, '日常巡检')
  await pick(front, '巡检车站', '云州北站')
  await front.getByRole('checkbox', { name: '经营部日常广告媒体巡查' }).click()
  await front.getByRole('radio', { name: '设备故障' }).click()
  await front.getByRole('button', { name: '提交' }).click()

  // The inspection has been sent by now, and its station is carried over, so only the fault itself
  // remains to be described.
  await expect(front.getByRole('heading', { name: '故障报修' })).toBeVisible()
  await expect(front.getByRole('group', { name: '巡检车站' })).toContainText('云州北站')
  await describeFault(front)
  await front.getByRole('button', { name: '提交' }).click()
  await expect(front.getByRole('button', { name: '故障报修' })).toBeVisible()

  const [inspection] = await backEnd.requests('/rm/submit')
  const [fault] = await backEnd.requests('/faultOrder/createFaultOrder')
  expect(inspection!.body).toMatchObject({ isCheckOk: 0 })
  // `workOrderId` ties the fault to the inspection. The remark joins the phenomenon and the
  // voltages 236, 198 and 221 with dashes.
  expect(fault!.body).toMatchObject({
    workOrderId: expect.any(Number), deviceCode: '3号柜', remark: '三相电压不平衡——236——198——221', faultPhenomenonId: 253, stationName: '云州北站'
  })
})

test('a fault that an inspection found isn\'t reported a second time unasked, after an answer was lost', async ({ open, page, front, backEnd }) => {
  await openReport(open, front, '日常巡检')
  await pick(front, '巡检车站', '云州北站')
  await front.getByRole('checkbox', { name: '经营部日常广告媒体巡查' }).click()
  await front.getByRole('radio', { name: '设备故障' }).click()
  await front.getByRole('button', { name: '提交' }).click()
  await describeFault(front)
  // The request arrives and is recorded, but its answer is lost, so the app can't know whether the
  // fault was created.
  await backEnd.reply({ path: '/createFaultOrder', lost: true })
  await front.getByRole('button', { name: '提交' }).click()
  await expect(page.getByText('操作可能已经生效')).toBeVisible()
  await front.getByRole('button', { name: '返回' }).click()
  await answer(page, '放弃')

  // This time the report is opened from the home page and not by an inspection, but it has the
  // same station and the same fault.
  await front.getByRole('button', { name: '故障报修' }).click()
  await pick(front, '巡检车站', '云州北站')
  await describeFault(front)
  await front.getByRole('button', { name: '提交' }).click()
  await expect(dialog(page)).toContainText('上次提交没有收到答复')
  // Still the one request from before: the second submission waits for the user's decision.
  expect(await backEnd.requests('/createFaultOrder')).toHaveLength(1)
})

test('deleting one picture while several are uploading leaves the others alone', async ({ open, front, backEnd, messages }) => {
  await openReport(open, front, '日常巡检')
  await pick(front, '巡检车站', '云州北站')
  await front.getByRole('checkbox', { name: '经营部日常广告媒体巡查' }).click()
  // All three uploads last 1.5 seconds, so both the deletion and the first submission happen while
  // they are running.
  await backEnd.reply({ path: '/minio/upload', method: 'POST', delay: 1500, times: 3 })
  await addPhotos(front, '候车室巡检图片', 'a.png', 'b.png', 'c.png')
  await front.getByRole('button', { name: '删除第1张' }).click()
  await front.getByRole('button', { name: '提交' }).click()
  await expect.poll(messages).toContainEqual(toast('存在上传中的图片或上传失败的图片，请确认后重新提交！'))

  await expect(front.getByRole('status').filter({ hasText: '%' })).toHaveCount(0)
  await front.getByRole('button', { name: '提交' }).click()
  await expect(front.getByRole('button', { name: '日常巡检' })).toBeVisible()
  const [sent] = await backEnd.requests('/rm/submit')
  // Three pictures less the deleted one leaves two. A result that was stored by its position could
  // end up in the wrong place after the deletion.
  expect((sent!.body as { roomUrls: string[] }).roomUrls).toHaveLength(2)
})

test('a report waits for the station\'s open faults and asks for them again, but goes out if they were refused', async ({ open, front, backEnd, messages }) => {
  const faults = { path: '/getFaultFeedbackOfStation', method: 'POST' }
  await openReport(open, front, '日常巡检')
  await front.getByRole('checkbox', { name: '经营部日常广告媒体巡查' }).click()
  // The answers are used in this order: the first request fails, the second brings the faults
  // after two seconds, and the third is refused after six.
  await backEnd.reply({ ...faults, drop: true }, { ...faults, delay: 2000 }, { ...faults, delay: 6000, body: { returnCode: '500', returnMsg: '查询超时' } })
  await pick(front, '巡检车站', '云州西站')
  await expect(front.getByText('加载失败')).toBeVisible()
  // Submitting asks for the faults again and waits for them. They arrive now, so the report is
  // held back until each has been marked.
  await front.getByRole('button', { name: '提交' }).click()
  await expect.poll(messages).toContainEqual(toast('请检查【站内故障反馈】故障情况是否勾选！'))
  await expect(front.getByRole('radio', { name: '故障未修复' })).not.toHaveCount(0)

  // Choosing the station again leads to the refused answer. The submission that waits for it shows
  // the reason and sends nothing.
  await pick(front, '巡检车站', '云州西站')
  await front.getByRole('button', { name: '提交' }).click()
  await expect.poll(messages).toContainEqual(toast('查询超时'))
  expect(await backEnd.requests('/rm/submit')).toEqual([])
  // After a refusal the next attempt goes out, but without `feedbackList`, since there are no
  // faults to report on.
  await front.getByRole('button', { name: '提交' }).click()
  await expect(front.getByRole('button', { name: '日常巡检' })).toBeVisible()
  expect((await backEnd.requests('/rm/submit'))[0]!.body).not.toHaveProperty('feedbackList')
})

test('a rejected inspection is repeated with its previous values', async ({ open, front, backEnd }) => {
  await open('media-maintenance', { user: 'media-maintenance-inspector' })
  await front.getByRole('button', { name: '待处理' }).click()
  await front.locator('.record').filter({ hasText: '重新巡检' }).click()
  await front.getByRole('button', { name: '重新巡检' }).click()
  await expect(front.getByRole('group', { name: '巡检车站' })).toContainText('云州西站')
  await expect(front.getByRole('checkbox', { name: '经营部日常广告媒体巡查' })).toBeChecked()
  await addPhotos(front, 'LED大屏巡检图片', 'a.png')
  const faults = front.getByRole('radio', { name: '故障未修复' })
  // `all` doesn't wait, and would return an empty list if the faults were still loading.
  await expect(faults).not.toHaveCount(0)
  for (const fault of await faults.all()) await fault.click()
  await expect(front.getByRole('status').filter({ hasText: '%' })).toHaveCount(0)
  await front.getByRole('button', { name: '提交' }).click()
  await expect(front.getByRole('heading', { name: '待处理' })).toBeVisible()

  const [sent] = await backEnd.requests('/rm/submit')
  const { ledUrls, roomUrls, platformUrls, feedbackList, ...report } = sent!.body as Record<string, string[]>
  // One picture was added here. Those of the other two areas come from the rejected inspection.
  expect([ledUrls, roomUrls, platformUrls].map(urls => urls!.length)).toEqual([1, 1, 2])
  expect(feedbackList).toContainEqual(expect.objectContaining({ fixFlag: false }))
  // The `id` shows that the report refers to an existing inspection. A fault marked as not
  // repaired was sent with `fixFlag: false`.
  expect(report).toMatchObject({ id: expect.any(Number), stationName: '云州西站', isCheckOk: 1 })

  await front.getByRole('button', { name: '返回' }).click()
  await front.getByRole('button', { name: '相关记录' }).click()
  await front.locator('.record').filter({ hasText: '云州西站' }).filter({ hasText: '等待审核' }).first().click()
  // A fault's result is shown by a mark, not by a button.
  await front.getByText('故障未修复').first().click()
  await expect(front.getByText('故障大类').first()).toBeHidden()
  // Tapping the numbered title unfolds the details, which tapping the result didn't.
  await front.getByText(/^1、/).click()
  await expect(front.getByText('故障大类').first()).toBeVisible()
})

test('a third-party inspector gets their own report, even before the home page knows where they work', async ({ open, front, backEnd }) => {
  // Both replies are late, so the report is opened before the home page has its answer.
  await backEnd.reply({ path: '/rm/selectLoginUserInfo', delay: 1000, times: 2 })
  await openReport(open, front, '日常巡检', 'third-party')
  await expect(front.getByRole('radio', { name: '设备故障' })).toBeDisabled()
  // A list of texts also checks the number and the order, so no other checkbox may appear.
  await expect(front.getByRole('checkbox')).toHaveText(['客运车站共享充电宝日常巡查', '客运车站刷屏机日常巡查'])
})

test('a user without a department chooses everything, and keeps the input after a refusal', async ({ open, front, backEnd, messages }) => {
  // With all of these empty, nothing can be preselected, so the unit, the department and the
  // station are chosen one after the other.
  const nowhere = { userId: 311001, deptId: null, deptName: null, companyId: null, company: null, thirdDept: null, defaultPositionList: null }
  await backEnd.reply({ path: '/rm/selectLoginUserInfo', body: { returnCode: '200', data: nowhere } })
  await open('media-maintenance', { user: 'media-maintenance-inspector', page: '/pages/repairs/index' })
  await pick(front, '业务单位', '云州分公司')
  await pick(front, '所属经营部', '云州南站经营部')
  await pick(front, '巡检车站', '云州北站')
  await front.getByRole('radio', { name: '其他（请补充）' }).click()
  await front.getByRole('button', { name: '提交' }).click()
  await expect.poll(messages).toContainEqual(toast('请填写【故障小类】补充内容！'))
  const description = front.getByRole('textbox', { name: '故障小类补充内容' })
  await description.fill('立柱灯箱故障')
  // The text has to stay in the field that the refusal pointed to.
  await expect(description).toHaveValue('立柱灯箱故障')
})
