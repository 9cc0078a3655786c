/*
 * Drives the construction pages in a browser, as a builder and as a supervisor, and checks both
 * what the screen shows and what was sent to the back end. A test queues special answers with
 * backEnd.reply just before the step that should meet them, then reads the recorded bodies with
 * backEnd.requests. Most of the flows sign in through enter, which opens the app afresh, while the
 * back end keeps the state that one role leaves for the other. So the steps within a test depend
 * on their order. The small helpers at the top wait for the page to settle before they return.
 */
import type { Locator, Page } from '@playwright/test'
import { answer, button, chooseFiles, dialog, expect, row, sheet, test, type BackEnd } from './fixtures'

/**
 * The media project has the number 701 in the expected request bodies, and the points that the
 * tests open carry the same number in their names.
 */
const projects = { media: '云州南站候车大厅灯箱新增工程', boxes: '青屏西站广告配电箱整治工程', other: '宁原北站站房标识与广告设施综合维修工程' }
const POINT = 'YZ-701-DX-001'
const BOX = '候车大厅东侧1号配电箱'
/**
 * Builds a refusal by the service. Some pages show returnMsg as it is, others replace it with a
 * text of their own, so a test must know which of the two to look for.
 */
const refusal = (path: string, returnMsg: string) => ({ path, body: { returnCode: '500', returnMsg } })

/** Required fields say so before their label. */
const card = (front: Locator, title: string) => front.locator('.record', { hasText: title })

/** Whoever reads only that the list failed to reload enters the same again. */
const savedText = (page: Page) => page.getByRole('status').getByText('保存成功！')

/**
 * The default pattern fits the buttons whose names start with 添加; the sheets and rows for
 * documents need their own name, 选择文件. The search stays within the given place, because a page can
 * have several such buttons.
 */
async function addPhoto(place: Locator, add: string | RegExp = /^添加/) {
  await chooseFiles(place.getByRole('button', { name: add }))
  // No status may be left in this place, so the upload has ended when the helper returns. A failed
  // upload passes here too, which the test of the supervisor's log relies on.
  await expect(place.getByRole('status')).toHaveCount(0)
}
/**
 * For pickers that take the choice with one tap. The calendar needs a confirmation as well and has
 * its own helper, chooseToday. The text may be just a part of the button's name.
 */
async function choose(page: Page, field: Locator, text: string) {
  await field.getByRole('button').click()
  await page.getByRole('dialog').getByRole('button', { name: text }).click()
}
async function sign(page: Page, front: Locator) {
  await button(front, '点击签名').click()
  const paper = page.getByLabel('签名区')
  // A sheet ignores taps until it has settled.
  await paper.click({ trial: true })
  // The mouse works with page coordinates, so the box is measured after the trial click; measured
  // while the sheet still moves, the stroke would land elsewhere. The trial click has also proved
  // that the area is visible, so the box can't be null.
  const area = (await paper.boundingBox())!
  await page.mouse.move(area.x + 40, area.y + 60)
  await page.mouse.down()
  // Five steps give the pad a line and not just two ends: from (40, 60) to (160, 90) the pointer
  // moves by 24 and 6 pixels at a time.
  await page.mouse.move(area.x + 160, area.y + 90, { steps: 5 })
  await page.mouse.up()
  await sheet(page, '电子签名').getByRole('button', { name: '保存' }).click()
  // The sheet's own button stores the signature. Waiting for the picture keeps the caller from
  // confirming the form before it is there.
  await expect(front.getByAltText('电子签名')).toBeVisible()
}

test('projects can be filtered by period, and documents uploaded and downloaded', async ({ open, page, front, backEnd }) => {
  await open('construction-works')
  await expect(front.getByRole('button', { name: /^待处理/ })).toContainText('5')
  await button(front, '工程项目').click()
  await button(front, '全部').click()
  await page.getByRole('dialog').getByRole('button', { name: '近两月' }).click()
  await front.getByRole('button', { name: projects.media }).click()
  const all = { keywords: '', queryTime: null, offset: null, pageNum: 1, pageSize: 9999 }
  // Exactly two queries: one without a period when the list opens, and one after 近两月, which is
  // sent as the unit MONTH with offset -2. Opening the choice with 全部 sends none.
  expect((await backEnd.requests('/info/queryPageList')).map(({ body }) => body)).toEqual([all, { ...all, queryTime: 'MONTH', offset: -2 }])

  await button(front, '上传施工方案').click()
  const form = sheet(page, '上传文件')
  await form.getByRole('button', { name: '提交' }).click()
  await expect(page.getByText('请检查文件是否上传！').first()).toBeVisible()
  // The code says 200 but success is false, so the upload must count as failed. The address in
  // this answer must not be used either: the body checked below needs one with http, which
  // /files/1 doesn't have.
  await backEnd.reply({ path: '/oss-kelpie/upload', body: { success: false, returnCode: '200', data: { url: '/files/1' } } })
  await addPhoto(form, '选择文件')
  // The queued answer has been used up, so the second try gets the ordinary one. The file chosen
  // before is sent again without another choice.
  await form.getByRole('button', { name: '重新上传' }).click()
  await expect(page.getByText('上传成功')).toBeVisible()
  await form.getByRole('button', { name: '提交' }).click()
  await expect(form).toHaveCount(0)
  // The first request already has the file, which shows that the earlier tap on 提交 without a file
  // sent nothing.
  expect((await backEnd.requests('/attachments/upload'))[0]!.body).toEqual({ projectId: 701, attrName: 'photo.png', attrUrl: expect.stringContaining('http'), attrType: 1 })
  await button(front, '项目资料').click()
  await front.getByRole('button', { name: '施工方案（photo.png）' }).click()
  await expect(page.getByText(/^文件已保存：/)).toBeVisible()
})

test.describe('works', () => {
  // Assigned before each test, since it needs that test's own page. It is declared out here so
  // that openPoint and the tests can share it.
  let enter: (who: 'builder' | 'supervisor', project: string, task: string | RegExp) => Promise<void>
  test.beforeEach(({ open, front }) => {
    // Opens the app anew under the given user, then walks through the project list to a task.
    // Called again in the middle of a test, it changes the role while the project's progress stays
    // in the back end.
    enter = async (who, project, task) => {
      await open('construction-works', { user: `works-${who}` })
      await button(front, '工程项目').click()
      await front.getByRole('button', { name: project }).click()
      await front.getByRole('button', { name: task }).click()
    }
  })
  /** Signs in and opens the sample point. */
  const openPoint = async (front: Locator, who: 'builder' | 'supervisor', task: string) => {
    // The bracket after the name matters: 媒体施工 alone would also fit the supervisor's 媒体施工审核. The
    // number within the brackets is left open, as it changes with the work done.
    await enter(who, projects.media, new RegExp(`^${task}\\(`))
    await front.getByRole('button', { name: POINT }).click()
    await expect(row(front, '媒体编号')).toContainText(POINT)
  }

  // The point's card goes from 待上传画面 to 待监理审核, after the rejection to 待施工作业, then to 待监理审核 again
  // and finally to 待画面确认. Each part needs the state that the part before it has left.
  test('a media point is measured, built, rejected once, and accepted', async ({ page, front, phone, backEnd }) => {
    await openPoint(front, 'builder', '媒体施工')
    await button(front, '尺寸确认').click()
    await expect(page.getByText('请检查见光尺寸长宽是否为0或空！').first()).toBeVisible()
    // The length is cut to three decimals, not rounded: 12.345 × 2 gives 24.690000, while 12.346
    // would give 24.692000 and the full input 24.691200. The area always has six decimals here.
    await row(front, '见光尺寸').getByRole('textbox', { name: /长/ }).fill('12.3456')
    await row(front, '见光尺寸').getByRole('textbox', { name: /高/ }).fill('2')
    await expect(row(front, '见光尺寸')).toContainText('24.690000')
    await button(front, '尺寸确认').click()
    await sheet(page, '同意').getByRole('button', { name: '确认' }).click()
    await expect(card(front, POINT)).toContainText('待上传画面')

    // Used for the first report and again after the rejection. It signs in as the builder itself,
    // so the role before doesn't matter, and it ends on the list, where the card shows the new
    // state.
    const report = async (remark: string) => {
      await openPoint(front, 'builder', '媒体施工')
      await button(front, '施工完成').click()
      const form = sheet(page, '施工完成')
      await form.getByRole('button', { name: '提交' }).click()
      await expect(page.getByText('请上传作业图片！').first()).toBeVisible()
      await addPhoto(form)
      // On a small screen, the missing field scrolls into view, and the close button stays visible.
      await page.setViewportSize({ width: 320, height: 400 })
      // The photo is there now and the remark isn't, so this submission must fail at the text
      // field and bring all of it into view.
      await form.getByRole('button', { name: '提交' }).click()
      await expect(form.getByRole('textbox')).toBeInViewport({ ratio: 1 })
      await expect(form.getByRole('button', { name: '取消' })).toBeInViewport({ ratio: 1 })
      // The size stays until it is set again, so the small screen would otherwise last for the
      // rest of the test.
      await page.setViewportSize({ width: 375, height: 812 })
      await form.getByRole('textbox').fill(remark)
      await form.getByRole('button', { name: '提交' }).click()
      await expect(card(front, POINT)).toContainText('待监理审核')
    }
    await report('安装完成')

    await openPoint(front, 'supervisor', '媒体施工审核')
    // The supervisor sees the measured sizes but can't change them.
    await expect(row(front, '见光尺寸').getByRole('textbox').first()).toBeDisabled()
    await button(front, '驳回').click()
    await sheet(page, '驳回').getByRole('button', { name: '提交' }).click()
    await expect(page.getByText('请填写驳回原因').first()).toBeVisible()
    await sheet(page, '驳回').getByRole('textbox').fill('边框漏光')
    // The reason stays when its sheet is closed, and the page asks before it drops it.
    await sheet(page, '驳回').getByRole('button', { name: '取消' }).click()
    // The sheet is closed already, so this step back concerns the page itself, which still holds
    // the unsent reason and therefore asks.
    await phone.back()
    await page.getByRole('alertdialog').getByRole('button', { name: '继续填写' }).click()
    await button(front, '驳回').click()
    // Nothing is typed again before this tap. It succeeds only because the reason was kept, as the
    // same button without one was refused above.
    await sheet(page, '驳回').getByRole('button', { name: '提交' }).click()
    await expect(card(front, POINT)).toContainText('待施工作业')

    await openPoint(front, 'builder', '媒体施工')
    await expect(row(front, '驳回原因')).toContainText('边框漏光')
    await report('已补打密封胶')
    await openPoint(front, 'supervisor', '媒体施工审核')
    await button(front, '同意').click()
    await sheet(page, '同意').getByRole('button', { name: '确认' }).click()
    await expect(card(front, POINT)).toContainText('待画面确认')
    // Two reviews for three taps on the buttons that send them: the rejection without a reason
    // never left the page. Flag 0 rejects and carries the remark, flag 1 accepts and has none.
    expect((await backEnd.requests('/supervisionAudit')).map(({ body }) => body)).toEqual([
      { auditFlag: 0, remark: '边框漏光', mediaNum: POINT, projectId: 701 }, { auditFlag: 1, mediaNum: POINT, projectId: 701 }
    ])
  })

  test('a media point at another place needs a position, even before its sizes are confirmed', async ({ page, front, backEnd }) => {
    await openPoint(front, 'builder', '媒体施工')
    // The new place makes the old 物理方位 invalid, so both buttons must refuse until one that belongs
    // to the new place is chosen.
    await choose(page, row(front, '位置'), '一层出站通道')
    for (const name of ['尺寸确认', '提交点位信息']) {
      await button(front, name).click()
      await expect(page.getByText('请选择物理方位').last()).toBeVisible()
    }
    await choose(page, row(front, '物理方位'), '通道南墙')
    await row(front, '见光尺寸').getByRole('textbox', { name: /长/ }).fill('3')
    await row(front, '见光尺寸').getByRole('textbox', { name: /高/ }).fill('2')
    await button(front, '提交点位信息').click()
    await expect(front.getByRole('button', { name: POINT })).toBeVisible()
    // The two places are easily confused: 位置 goes into mediaLocation and mediaLocationName, 物理方位
    // into physicalPosition and location. The area is text, 3 × 2 as 6.000000. Being the first
    // request, it also shows that the refused taps sent nothing.
    expect((await backEnd.requests('/media/modify'))[0]!.body).toMatchObject({
      mediaLocation: 202, mediaLocationName: '一层出站通道', physicalPosition: 311, location: '通道南墙', polishArea: '6.000000', operationType: 1, mediaQuantity: 1
    })
  })

  test('neither a correction nor a report is lost when the other one closes the page', async ({ page, front, backEnd }) => {
    await enter('builder', projects.media, /^媒体施工\(/)
    await front.getByRole('button', { name: 'YZ-701-DX-004' }).click()
    await button(front, '施工完成').click()
    await sheet(page, '施工完成').getByRole('textbox').fill('安装完成')
    await sheet(page, '施工完成').getByRole('button', { name: '取消' }).click()
    // From here on there are two unsent pieces of work: the remark in the closed sheet and this
    // height in the page.
    await row(front, '媒体尺寸').getByRole('textbox', { name: /高/ }).fill('1.6')
    // Each pair names the button that is tapped and the work that it would drop, which belongs to
    // the other button. Without as const the pairs would be plain arrays of strings.
    for (const [name, lost] of [['施工完成', '修改的点位信息'], ['提交点位信息', '施工完成的图片和备注']] as const) {
      await button(front, name).click()
      await expect(dialog(page)).toContainText(`${lost}还没有提交`)
      // Declining must keep both pieces, or the second round would have nothing to warn about.
      await answer(page, '取消')
    }
    // Neither button got past its question: no sheet was opened and no correction sent.
    await expect(sheet(page)).toHaveCount(0)
    expect(await backEnd.requests('/media/modify')).toEqual([])
  })

  test('points can be viewed one by one; if one fails to load, the previous one isn\'t shown', async ({ page, front, backEnd }) => {
    await enter('builder', projects.media, /^点位逐个查看/)
    // A locator is looked up again at each use, so this one also serves for the next point after
    // the change.
    const length = row(front, '见光尺寸').getByRole('textbox', { name: /长/ })
    await length.fill('1.2345')
    // This page keeps two decimals, where the point opened from the list keeps three: 1.2345
    // becomes 1.23, and 1.23 × 2 gives 2.46.
    await expect(length).toHaveValue('1.23')
    await row(front, '见光尺寸').getByRole('textbox', { name: /高/ }).fill('2')
    // The pattern ends right after 2.46, so the area mustn't be filled up with zeros as on the
    // other page.
    await expect(row(front, '见光尺寸')).toContainText(/2\.46$/)
    await backEnd.reply(refusal('/getMediaDetail', '点位数据维护中'))
    await choose(page, row(front, '媒体编号'), 'YZ-701-DX-004')
    // The sizes typed above haven't been sent, so the page asks before it changes to another
    // point.
    await page.getByRole('button', { name: '放弃' }).click()
    await expect(page.getByText('点位数据维护中')).toBeVisible()
    // A button left over from the previous point would act under the name of the one just chosen.
    await expect(button(front, '尺寸确认')).toHaveCount(0)
    await button(front, '重试').click()
    await expect(button(front, '施工完成')).toBeVisible()
    // The second point is past its measuring: it offers 施工完成, and its sizes are locked.
    await expect(length).toBeDisabled()
  })

  test('a distribution box is filled in, submitted only when complete, and rejected', async ({ page, front, backEnd }) => {
    // The first number in the brackets is the work still open. It falls from 2 to 1 when the box
    // has been submitted further down.
    await enter('builder', projects.boxes, /^配电箱施工\(2\/5\)/)
    const finish = button(front, '完成配电箱作业')
    await finish.click()
    await expect(page.getByText('请检查信息是否填写完整！').first()).toBeVisible()
    // all() doesn't wait but takes the fields that exist at this moment. The message awaited just
    // before shows that the form is already in use.
    for (const field of await front.getByPlaceholder('请输入').all()) await field.fill('12.345')
    // Cut to two decimals, not rounded up to 12.35.
    await expect(row(front, '电压(V)').getByRole('textbox')).toHaveValue('12.34')
    for (const name of ['三相平衡度', '系统图', '配电箱照片']) await addPhoto(row(front, name))
    await button(front, '保存').click()
    await expect(page.getByText('保存成功！')).toBeVisible()
    await finish.click()
    // The sheet opens only now that the form is complete; the same button gave a message at the
    // start.
    await expect(sheet(page, '施工完成')).toBeVisible()
    expect(((await backEnd.requests('/distributionBoxConfig/modify'))[0]!.body as { boxCircuitResultList: object[] }).boxCircuitResultList).toHaveLength(3)
    await addPhoto(sheet(page, '施工完成'))
    await sheet(page, '施工完成').getByRole('textbox').fill('已通电')
    await sheet(page, '施工完成').getByRole('button', { name: '提交' }).click()
    await expect(front.getByRole('button', { name: /^配电箱施工\(1\/5\)/ })).toBeVisible()

    await enter('supervisor', projects.boxes, /^配电箱审核\(2\/5\)/)
    // What the builder entered reaches the supervisor with the same two decimals.
    await expect(row(front, '电压(V)')).toContainText('12.34')
    await button(front, '驳回').click()
    await sheet(page, '驳回').getByRole('textbox').fill('接地电阻过大')
    await backEnd.reply(refusal('/distributionBoxConfig/supervisionAudit', '锁定'))
    await sheet(page, '驳回').getByRole('button', { name: '确认' }).click()
    // On this page the service's own text, 锁定, isn't what the user gets, but a general request to
    // try again.
    await expect(page.getByText('提交失败，请稍后重试！')).toBeVisible()
    // Quick repeated taps are ignored.
    await expect(async () => {
      // The refused review is the first request, so a count of 2 means that this tap was sent. If
      // it came too soon and was ignored, the poll gives up after a second and the tap is
      // repeated. The sheet is still open with its reason, which isn't typed again.
      await sheet(page, '驳回').getByRole('button', { name: '确认' }).click()
      await expect.poll(async () => (await backEnd.requests('/distributionBoxConfig/supervisionAudit')).length, { timeout: 1000 }).toBe(2)
    }).toPass()
    await expect(front.getByRole('button', { name: /^配电箱审核\(1\/5\)/ })).toBeVisible()
  })

  test('if a box fails to load, neither the previous one nor any action is shown', async ({ page, front, backEnd }) => {
    await enter('supervisor', projects.boxes, /^配电箱审核/)
    await choose(page, row(front, '配电箱名称'), '出站通道广告配电箱')
    // The action must have been there for one box, or its absence after the failed change would
    // prove nothing.
    await expect(button(front, '同意')).toBeVisible()
    await backEnd.reply(refusal('/getBoxDetail', '配电箱数据维护中'))
    await choose(page, row(front, '配电箱名称'), BOX)
    await expect(page.getByText('配电箱数据维护中')).toBeVisible()
    // The failure takes the buttons of the previous box away, so that nobody approves one box
    // while looking at the name of another.
    await expect(button(front, '同意')).toHaveCount(0)
    await button(front, '重试').click()
    await expect(row(front, '电压(V)')).toContainText('--')
  })

  test('boxes are set up and confirmed together', async ({ page, front, backEnd }) => {
    await enter('builder', '云州北站商业配电箱新装工程', '配电箱配置')
    // With no box in the list, confirming is refused on the page; the check at the end finds a
    // single request.
    await button(front, '确认提交').click()
    await expect(page.getByText('请检查是否存在配置！')).toBeVisible()
    await button(front, '新增配电箱').click()
    const form = sheet(page, '新增配电箱')
    await form.getByPlaceholder('请输入配电箱名称').fill('站台')
    await form.getByRole('button', { name: '取消' }).click()
    // A name alone is enough to make the sheet ask before it drops the input.
    await page.getByRole('alertdialog').getByRole('button', { name: '放弃' }).click()
    await expect(form).toHaveCount(0)
    // An empty sheet closes without a question.
    await button(front, '新增配电箱').click()
    await form.getByRole('button', { name: '取消' }).click()
    await expect(form).toHaveCount(0)
    await button(front, '新增配电箱').click()
    await form.getByPlaceholder('请输入配电箱名称').fill('站台1号')
    await form.getByPlaceholder('请输入回路数').fill('201a3')
    // The letter and what follows it are gone, which leaves 201, one more than allowed. The field
    // accepts it, and the limit is checked on confirming.
    await expect(form.getByPlaceholder('请输入回路数')).toHaveValue('201')
    await form.getByRole('button', { name: '确认' }).click()
    await expect(page.getByText('回路数不能超过200！').first()).toBeVisible()
    // The limit itself is allowed: 200 passes where 201 didn't.
    await form.getByPlaceholder('请输入回路数').fill('200')
    // Saving works and just the reload of the list fails. The user must be told both, or would
    // enter the same box twice.
    await backEnd.reply(refusal('/distributionBoxConfig/getList', '系统繁忙'))
    await form.getByRole('button', { name: '确认' }).click()
    await expect(savedText(page)).toBeVisible()
    // This loads the list again and must not save again.
    await button(front, '重试').click()
    await expect(card(front, '站台1号')).toContainText('200')
    await button(front, '确认提交').click()
    await expect(front.getByText('项目阶段')).toBeVisible()
    expect((await backEnd.requests('/confirmSubmit')).map(({ body }) => body)).toEqual([{ projectId: 707 }])
    // Each time the project is shown, its tasks are loaded once.
    await expect(button(front, '配电箱配置')).toBeEnabled()
    // Once on entering and once on returning after the confirmation. The button awaited above
    // shows that the second load has ended; counting earlier could miss a surplus request.
    expect(await backEnd.requests('/getExtInfo')).toHaveLength(2)
  })

  test('change orders are sent with all their files, and only once these are stored', async ({ page, front, backEnd }) => {
    await enter('builder', projects.media, /^工程变更单/)
    await button(front, '上传工程变更单').click()
    const form = sheet(page, '上传文件')
    // The wait starts before the tap that opens the chooser and is awaited later. Started after
    // the tap, it could miss the event.
    const chooser = page.waitForEvent('filechooser')
    // One upload is held back for 1.5 seconds, so the first tap on 提交 falls into it.
    await backEnd.reply({ path: '/oss-kelpie/upload', delay: 1500 })
    await form.getByRole('button', { name: '选择文件' }).click()
    const pdf = { name: '变更单.pdf', mimeType: 'application/pdf', buffer: Buffer.from('%PDF') }
    // The same file twice, so the names can't tell the two uploads apart.
    await (await chooser).setFiles([pdf, pdf])
    await form.getByRole('button', { name: '提交' }).click()
    await expect(page.getByText('请等待上传完成再操作！').first()).toBeVisible()
    expect(await backEnd.requests('/changeRecord/add')).toEqual([])
    await expect(form.getByText('上传进度')).toHaveCount(0)
    // The warning must go by itself once its reason has passed.
    await expect(form.getByText('请等待上传完成再操作！')).toHaveCount(0)
    await form.getByRole('button', { name: '取消' }).click()
    await page.getByRole('alertdialog').getByRole('button', { name: '继续填写' }).click()
    await form.getByRole('button', { name: '提交' }).click()
    await expect(card(front, '变更单.pdf,变更单.pdf')).toContainText('待监理审核')
    const { fileUrl } = (await backEnd.requests('/changeRecord/add'))[0]!.body as { fileUrl: string }
    // The addresses are sent as one text with commas between them. Two different ones show that
    // neither upload was dropped or took the other's place, although the names are equal.
    expect(new Set(fileUrl.split(',')).size).toBe(2)

    await enter('supervisor', projects.media, /^工程变更单审核\(2\)/)
    await expect(button(front, '上传工程变更单')).toHaveCount(0)
    await front.getByRole('button', { name: '变更单.pdf,变更单.pdf' }).click()
    await button(front, '下载工程变更单').click()
    // Each file is reported in a dialog of its own, and the next one appears after the answer.
    // Both have the same text, as the names are equal.
    for (const _ of [1, 2]) {
      await expect(dialog(page)).toContainText('文件已保存：/下载/变更单.pdf')
      await answer(page, '我知道了')
    }
    await button(front, '驳回').click()
    await sheet(page, '驳回').getByRole('button', { name: '确认' }).click()
    await expect(page.getByText('请填写【驳回原因】！').first()).toBeVisible()
    await sheet(page, '驳回').getByRole('textbox').fill('缺少附图')
    await sheet(page, '驳回').getByRole('button', { name: '确认' }).click()
    await expect(card(front, '变更单.pdf,变更单.pdf')).toContainText('缺少附图')
  })

  /* ---- the supervisor's log ---- */

  const chooseToday = async (page: Page, front: Locator) => {
    await row(front, '日期').getByRole('button').click()
    await page.getByRole('dialog').getByRole('button', { name: '确认' }).click()
  }
  // Gives undefined if nothing was sent to the path, so a comparison with an expected body fails
  // instead of breaking off here.
  const lastBody = async (backEnd: BackEnd, path: string) => (await backEnd.requests(path)).at(-1)?.body

  test('a day is opened without the user\'s department if the service refuses it', async ({ open, front, backEnd }) => {
    await backEnd.reply(refusal('/common/getUserInfo', '用户中心维护中'))
    // Opened directly by its address, with project, station and day in the query, so no earlier
    // page could have loaded the user's data.
    await open('construction-works', { page: '/pages/construction/safeExpect?projectId=701&stationId=1&constructionDate=2027-01-02' })
    await row(front, '施工人数').getByRole('textbox').fill('3')
    await row(front, '安全员').getByRole('textbox').fill('史建设')
    await addPhoto(row(front, '集合照片'))
    await button(front, '提交').click()
    // Nothing on the screen is awaited after the submission, so the request itself is polled for.
    // The number of people is sent as a number, not as text.
    await expect.poll(() => lastBody(backEnd, '/addRecord')).toMatchObject({ constructionPeopleNumber: 3 })
  })

  test('a day is opened, filled in, and closed with a signature; then it is read-only', async ({ page, front, backEnd }) => {
    await enter('supervisor', projects.media, '监理日志')
    await chooseToday(page, front)
    await button(front, '新增施工记录').click()
    // The field takes the fraction; it is refused on submission.
    await row(front, '施工人数').getByRole('textbox').fill('2.5')
    await row(front, '安全员').getByRole('textbox').fill('史建设')
    await button(front, '提交').click()
    await expect(page.getByText('施工人数必须为整数！').first()).toBeVisible()
    await row(front, '施工人数').getByRole('textbox').fill('15')
    await backEnd.reply(refusal('/oss-kelpie/upload', '存储繁忙'))
    await addPhoto(row(front, '集合照片'))
    await button(front, '提交').click()
    await expect(page.getByText('存在上传中的图片或上传失败的图片，请确认后重新提交！').first()).toBeVisible()
    // A tap on the failure's text starts the upload again. The refusal was queued for one request,
    // so this time it succeeds.
    await front.getByText('存储繁忙').click()
    await expect(front.getByText('存储繁忙')).toHaveCount(0)
    // Without this wait, the submission could still meet the running upload and be refused with
    // the same message as before.
    await expect(front.getByRole('status')).toHaveCount(0)
    await button(front, '提交').click()

    await button(front, '新增施工内容').click()
    // The tap above had to wait for the next page, so the record has been sent by now. The pattern
    // allows no semicolon: the failed upload mustn't leave a second entry beside the good one.
    expect(await lastBody(backEnd, '/addRecord')).toMatchObject({ constructionPeopleNumber: 15, deptName: '工程监理部', collectionImgUrls: expect.stringMatching(/^http[^;]+$/) })
    await choose(page, row(front, '媒体编号'), POINT)
    await choose(page, row(front, '施工内容'), '灯箱安装')
    await row(front, '箱体固定').getByRole('textbox').fill('已固定')
    // Without an answer, the kinds of work are loaded again. The form doesn't depend on that.
    await backEnd.reply({ path: '/saveItemRecord', drop: true }, { path: '/supervisionConstruction/getSelectionList', drop: true })
    await button(front, '确认').click()
    await expect(front.getByText('内容未能更新')).toBeVisible()
    // After a submission without an answer, the next one asks first, since the record might
    // already be stored.
    await button(front, '确认').click()
    // Queued before the question is answered, so that it meets the reload that follows the saving.
    await backEnd.reply(refusal('/getMediaRecordList', '系统繁忙'))
    await answer(page, '仍要提交')
    await expect(savedText(page)).toBeVisible()
    await button(front, '重试').click()
    await front.getByRole('button', { name: `灯箱安装(${POINT})` }).click()
    await choose(page, row(front, '施工内容'), '现场清理')
    // The fields belong to the kind of work, so those of 灯箱安装 must go when another kind is chosen.
    await expect(row(front, '箱体固定')).toHaveCount(0)
    await row(front, '清理情况').getByRole('textbox').fill('已清扫')
    await button(front, '确认').click()
    await expect(front.getByRole('button', { name: `现场清理(${POINT})` })).toBeVisible()
    // The kind of work has changed, so the old one is sent along to tell the service which record
    // is meant.
    expect(await lastBody(backEnd, '/updateItemRecord')).toMatchObject({ oldDicId: 501, projectId: 701, mediaNum: POINT })

    await button(front, '完成施工').click()
    await row(front, '在场人数').getByRole('textbox').fill('12')
    await addPhoto(row(front, '在场照片'))
    // Without exact, the name would also fit 不合格, which contains it.
    await front.getByRole('radio', { name: '合格', exact: true }).click()
    await sign(page, front)
    await button(front, '确认').click()
    // Closing the record leads back to the log with no day chosen, so the day has to be picked
    // again below.
    await expect(row(front, '日期')).toContainText('请选择')
    // Here the number of people is text, unlike constructionPeopleNumber in the record that opened
    // the day.
    expect(await lastBody(backEnd, '/supervisionConstruction/updateCompletionRecord')).toMatchObject({ peopleNumber: '12', qualifiedFlag: '1', signatureUrl: expect.stringContaining('http') })

    await chooseToday(page, front)
    // Closing the construction record leaves the day's materials open: they are a record of their
    // own.
    await expect(button(front, '新增材料进场记录')).toBeVisible()
    await button(front, '查看施工记录').click()
    await expect(row(front, '是否合格')).toContainText('合格')
    await expect(front.getByAltText('电子签名')).toBeVisible()
    await expect(button(front, '删除')).toHaveCount(0)
  })

  test('after a step without an answer, the page shows the new state and what the user has entered', async ({ page, front, backEnd }) => {
    await enter('builder', projects.boxes, /^配电箱施工/)
    const voltage = row(front, '电压(V)').getByRole('textbox')
    await voltage.fill('380')
    // The saving takes effect but its answer is lost, so the page loads the box again. That answer
    // is held back for a second, long enough for the user to type 381 before it arrives.
    await backEnd.reply({ path: '/distributionBoxConfig/modify', lost: true }, { path: '/getBoxDetail', delay: 1000 })
    await button(front, '保存').click()
    await expect(page.getByText('操作可能已经生效，请先核对')).toBeVisible()
    await voltage.fill('381')
    // The first request came from opening the box, the second is the reload after the lost answer.
    await expect.poll(async () => (await backEnd.requests('/getBoxDetail')).length).toBe(2)
    // Waits beyond the one-second delay. Checked at once, the value would be right even if the
    // late answer overwrote it afterwards.
    await page.waitForTimeout(1500)
    await expect(voltage).toHaveValue('381')

    await openPoint(front, 'builder', '媒体施工')
    await row(front, '见光尺寸').getByRole('textbox', { name: /长/ }).fill('3')
    await row(front, '见光尺寸').getByRole('textbox', { name: /高/ }).fill('2')
    await button(front, '尺寸确认').click()
    await backEnd.reply({ path: '/confirmMediaSize', lost: true })
    await sheet(page, '同意').getByRole('button', { name: '确认' }).click()
    // The confirmation did take effect, so the page must show the new state and drop the button,
    // not invite the user to confirm again.
    await expect(row(front, '媒体状态')).toContainText('待上传画面')
    await expect(button(front, '尺寸确认')).toHaveCount(0)
    await expect(sheet(page)).toHaveCount(0)

    await enter('supervisor', projects.boxes, /^配电箱审核/)
    await choose(page, row(front, '配电箱名称'), '出站通道广告配电箱')
    await button(front, '同意').click()
    await backEnd.reply({ path: '/distributionBoxConfig/supervisionAudit', lost: true })
    await sheet(page, '同意').getByRole('button', { name: '确认' }).click()
    // The same for a review: the box is finished, and no action is left that could contradict the
    // approval.
    await expect(row(front, '配电箱名称')).toContainText('已完成')
    await expect(button(front, '驳回')).toHaveCount(0)
  })

  test('materials are added with their documents, and the day\'s record is closed', async ({ page, front, backEnd }) => {
    await enter('supervisor', projects.media, '监理日志')
    await chooseToday(page, front)
    await button(front, '新增材料进场记录').click()
    await expect(front.getByText('列表为空')).toBeVisible()
    await button(front, '新增材料进场').click()
    await choose(page, row(front, '材料类型'), '工控机')
    await row(front, '型号').getByRole('textbox').fill('IPC-610')
    await row(front, '配置').getByRole('textbox').fill('8G')
    await choose(page, row(front, '材料类型'), '电缆')
    // Changing the kind removes the fields of 工控机. Their values must go too: the body checked
    // below has ipcModel and ipcConfig empty, not IPC-610 and 8G.
    await expect(row(front, '型号')).toHaveCount(0)
    await row(front, '数量').getByRole('textbox').fill('30')
    await addPhoto(row(front, '照片记录'))
    await button(front, '确认').click()
    await expect(page.getByText('请上传附件！').first()).toBeVisible()
    // Queued after the photo, so that it meets the attachment. It has no returnCode, and success
    // alone makes it count as stored; its address is sent on unchanged as attUrl.
    await backEnd.reply({ path: '/oss-kelpie/upload', body: { success: true, data: { url: '/files/1' } } })
    await addPhoto(row(front, '附件'), '选择文件')
    await backEnd.reply(refusal('/supervisionMaterial/getRecordList', '系统繁忙'))
    await button(front, '确认').click()
    await expect(savedText(page)).toBeVisible()
    await button(front, '重试').click()
    await expect(front.getByRole('button', { name: '电缆' })).toBeVisible()
    expect(await lastBody(backEnd, '/supervisionMaterial/saveRecord')).toMatchObject({ dicValue: '电缆', ipcModel: '', ipcConfig: '', quantity: '30', attUrl: '/files/1', attName: 'photo.png' })

    // The list still has the old record, so the form waits for the new one.
    const quantity = row(front, '数量').getByRole('textbox')
    await button(front, '电缆').click()
    await quantity.fill('40')
    await backEnd.reply({ path: '/supervisionMaterial/getRecordList', delay: 2000 })
    await button(front, '确认').click()
    // Tapped while the list is still on its way for up to two seconds. Filled from the old record,
    // the form would show 30.
    await button(front, '电缆').click()
    await expect(quantity).toHaveValue('40')
    await page.goBack()

    await button(front, '完成材料进场').click()
    await button(front, '确认').click()
    await expect(page.getByText('是否合格不能为空').first()).toBeVisible()
    await front.getByRole('radio', { name: '不合格' }).click()
    await button(front, '确认').click()
    await chooseToday(page, front)
    await button(front, '查看材料进场记录').click()
    await front.getByRole('button', { name: '电缆' }).click()
    await expect(row(front, '是否合格')).toContainText('不合格')
  })

  test('materials can\'t be changed once they are reviewed, even if the answer to the review was lost', async ({ open, front, backEnd }) => {
    const constructionDate = '2027-01-02'
    // The service's list says that this day's materials are closed. Station and date must equal
    // those in the page's address, or the entry wouldn't concern this page.
    const days = { path: '/supervision/getRecordList', body: { returnCode: '200', data: [{ stationId: 1, supervisionDate: constructionDate, materialRecordFlag: 1 }] } }
    await backEnd.reply(days)
    await open('construction-works', { user: 'works-supervisor', page: `/pages/material/index?projectId=701&stationId=1&constructionDate=${constructionDate}` })
    // Waits until the list is loaded. Before that, the button's absence would prove nothing.
    await expect(front.getByText('列表为空')).toBeVisible()
    await expect(button(front, '新增材料进场')).toHaveCount(0)
  })

  test('a day can\'t be opened until the station\'s records are loaded, nor if loading fails', async ({ page, front, backEnd }) => {
    // Two refusals for two different paths: the first meets the log on entering, the second waits
    // until a day is opened.
    await backEnd.reply(refusal('/supervision/getRecordList', '日志数据维护中'), refusal('/supervisionConstruction/getRecordDetail', '施工记录查询失败'))
    await enter('supervisor', projects.other, '监理日志')
    await expect(page.getByText('日志数据维护中')).toBeVisible()
    await chooseToday(page, front)
    // The pattern covers both 新增施工记录 and 查看施工记录, as the page can't know yet which of them is
    // right.
    await expect(button(front, /施工记录/)).toHaveCount(0)
    await button(front, '重试').click()
    await button(front, '新增施工记录').click()
    await expect(page.getByText('施工记录查询失败')).toBeVisible()
    // The failed opening leaves the user on the log with the day still chosen, so the next tap can
    // simply try again.
    await expect(row(front, '日期')).toBeVisible()
    await button(front, '新增施工记录').click()
    await expect(row(front, '施工人数')).toBeVisible()
  })

  test('the chosen station and day stay when the phone is put away', async ({ page, front, phone }) => {
    await enter('supervisor', projects.boxes, '监理日志')
    await choose(page, row(front, '车站'), '宁原北站')
    await chooseToday(page, front)
    await phone.putAway()
    // Both choices must survive: the station in its row, and the day, without which the button
    // wouldn't be offered.
    await expect(row(front, '车站')).toContainText('宁原北站')
    await expect(button(front, '新增施工记录')).toBeVisible()
  })

  test('yesterday can\'t be opened until its deadline is known', async ({ page, front, backEnd }) => {
    // Fixes the page's clock at eight in the morning of the current day. The test's own Date isn't
    // affected, but both agree on the day.
    await page.clock.setFixedTime(new Date().setHours(8, 0))
    await backEnd.reply(refusal('/supervision/getDate', '截止时间查询失败'))
    await enter('supervisor', projects.other, '监理日志')
    await row(front, '日期').getByRole('button').click()
    const calendar = page.getByRole('dialog')
    // On the first of a month, yesterday is on the calendar's previous page.
    if (new Date().getDate() === 1) await calendar.getByRole('button', { name: '上一月' }).click()
    const yesterday = new Date(Date.now() - 86_400_000).getDate()
    // The word boundary keeps a short number from fitting a longer one: 3 must not find 30 or 31.
    await calendar.getByRole('button', { name: new RegExp(`^${yesterday}\\b`) }).click()
    await calendar.getByRole('button', { name: '确认' }).click()
    // Yesterday can be chosen in the calendar; what stays closed until the deadline is loaded is
    // the record.
    await expect(row(front, '日期')).not.toContainText('请选择')
    await expect(button(front, /施工记录/)).toHaveCount(0)
    await button(front, '重试').click()
    await expect(button(front, '新增施工记录')).toBeVisible()
  })
})
