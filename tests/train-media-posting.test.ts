/*
 * Drives the posting mini-app in a browser and compares what the screen shows with the requests
 * that the simulated service received. The tests share one pattern: open the app, queue an unusual
 * reply in backEnd, act through front, then look at the messages and at backEnd.requests. A reply
 * must be queued before the tap that should meet it, and it is used up by one request. The two
 * kinds of trouble differ: a refusal carries a message, while a lost answer leaves open whether
 * the change was made.
 */
import type { Locator } from '@playwright/test'
import { chooseFiles, expect, photo, tap, test, toast } from './fixtures'

const REGISTER = '/train/media/att/add'
const UPLOAD = '/oss-kelpie/upload'
const SUBMIT_REPORT = '/manage/submit'

/**
 * The to-do region and the record card both hold buttons with titles such as 上下刊, so each of these
 * two helpers searches within its own area.
 */
const card = (front: Locator, title: string) => front.locator('.card').filter({ has: front.page().getByRole('heading', { name: title }) })
const toDo = (front: Locator, title: string) => front.getByRole('region', { name: '相关待办记录' }).getByRole('button', { name: title })

/**
 * Hands over all files in one choice, so that several uploads start together. The add button must
 * be on the screen, and it disappears once an order has as many photos as it takes.
 */
async function addPhotos(front: Locator, ...files: ReturnType<typeof photo>[]) {
  await chooseFiles(front.getByRole('button', { name: /添加图片/ }), ...files)
}

test('a train\'s medium is read, photographed and submitted once, and found in the records', async ({ open, front, backEnd, messages }) => {
  await open('train-media-posting')
  await expect(toDo(front, '上下刊')).toContainText('14')
  await toDo(front, '上下刊').click()
  // Comparing the whole array also proves that the list was asked for once, with the filters at
  // their defaults.
  await expect.poll(async () => (await backEnd.requests('/train/plan/queryPageList')).map(({ body }) => body))
    .toEqual([{ queryTime: '近六月', keywords: '', pageNum: 1, pageSize: 10, operationFinishFlag: 0, statusFlag: 1 }])
  await front.getByText('LCSK20265100').click()

  await expect(front.getByRole('button', { name: '已阅' })).toBeVisible()
  // The visible 已阅 button proves that the detail has loaded, so this absence isn't just a page
  // that is still empty. Photos can't be added before the medium is read.
  await expect(front.getByRole('heading', { name: '作业完成图片' })).toHaveCount(0)
  // The reading itself succeeds, but the reload after it fails. The old detail then stays on the
  // screen, and its 已阅 button must be disabled, or the same order could be read twice.
  await backEnd.reply({ path: '/train/plan/detail', drop: true })
  await front.getByRole('button', { name: '已阅' }).click()
  await expect.poll(messages).toContainEqual(toast('已阅成功！'))
  await expect(front.getByText('内容未能更新')).toBeVisible()
  await expect(front.getByRole('button', { name: '已阅' })).toBeDisabled()
  await tap(front, '重试')
  await addPhotos(front, photo())
  // One photo is enough to fill this order, so the add button goes away.
  await expect(front.getByRole('button', { name: /添加图片/ })).toHaveCount(0)
  const send = front.getByRole('button', { name: '提交作业完成图片' })
  // A tap can come too early to count, so the pair is repeated until the number of to-dos falls
  // from 14 to 13. The short timeouts let a vain attempt end quickly.
  await expect(async () => {
    await send.click({ timeout: 1000 })
    await expect(toDo(front, '上下刊')).toContainText('13', { timeout: 1000 })
  }).toPass()
  expect(await messages()).toContainEqual(toast('提交成功！'))
  const sent = await backEnd.requests('/updateSiteOperator')
  // A single element here proves that the repeated taps above led to one submission.
  expect(sent.map(({ body }) => body)).toEqual([
    { operationAttachUrl: expect.stringContaining('/files/'), id: 1000, parentWorkOrderNo: 'LCSK20265100', parentWorkOrderId: 1000, planType: 1, pubTypeId: 11 }
  ])

  await card(front, '相关记录').getByRole('button', { name: '上下刊' }).click()
  await front.getByText('LCSK20265100').click()
  await expect(front.getByRole('button', { name: '查看第1张' }).last()).toBeVisible()
  // An order opened from the records can be viewed but not changed.
  await expect(front.getByRole('button', { name: /提交|已阅|删除/ })).toHaveCount(0)
})

test('a replacement shows its document, and is submitted with the photo that the service has', async ({ open, page, front, backEnd, messages }) => {
  await open('train-media-posting')
  await toDo(front, '补料').click()
  await front.getByText('SXK20268200').click()
  await front.getByRole('button', { name: '桌板贴补料单.pdf' }).click()
  await expect(page.getByText('文件已保存：/下载/桌板贴补料单.pdf')).toBeVisible()
  await page.getByRole('button', { name: '我知道了' }).click()

  await front.getByRole('button', { name: '提交作业完成图片' }).click()
  await expect.poll(messages).toContainEqual(toast('请上传图片！'))
  await addPhotos(front, photo())
  await expect.poll(async () => (await backEnd.requests('/uploadSiteOperator')).length).toBe(1)
  // The percentage disappears when the upload has ended, and the deletion below needs a finished
  // photo.
  await expect(front.getByText(/^\d+%$/)).toHaveCount(0)
  // The service refuses to delete it, so it appears again.
  await backEnd.reply({ path: '/deleteSiteOperator', body: { returnCode: '500', returnMsg: '附件已归档' } })
  await front.getByRole('button', { name: '删除第1张' }).click()
  await expect.poll(messages).toContainEqual(toast('附件已归档'))
  await expect(front.getByRole('button', { name: '查看第1张' })).toBeVisible()
  // Quick repeated taps are ignored.
  await expect(async () => {
    await front.getByRole('button', { name: '提交作业完成图片' }).click({ timeout: 1000 })
    await expect(toDo(front, '补料')).toContainText('4', { timeout: 1000 })
  }).toPass()
})

test('a report takes three photos: a failed one stays beside the others, and each is deleted by its own id', async ({ open, page, front, backEnd, messages }) => {
  await open('train-media-posting')
  await toDo(front, '经营部').click()
  await front.getByRole('button', { name: '近六月' }).click()
  await page.getByRole('dialog').getByText('本日').click()
  const asked = { keywords: '', pageNum: 1, pageSize: 10, operationFinishFlag: 1, statusFlag: null, trainManageCheckFlag: 0 }
  // The first request comes from opening the list, the second from choosing 本日: dateRangeType
  // changes from 0 to 3 along with queryTime, and the page starts at 1 again.
  await expect.poll(async () => (await backEnd.requests('/manage/queryPageList')).map(({ body }) => body))
    .toEqual([{ ...asked, queryTime: '近六月', dateRangeType: 0 }, { ...asked, queryTime: '本日', dateRangeType: 3 }])
  await front.getByText('LCSK20267101').click()
  // One refusal for three photos: exactly one registration fails, but which photo it hits depends
  // on the order in which they arrive.
  await backEnd.reply({ path: REGISTER, body: { returnCode: '500', returnMsg: '工单已锁定' } })
  await addPhotos(front, photo('1.png'), photo('2.png'), photo('3.png'))
  await expect.poll(async () => (await backEnd.requests(REGISTER)).length).toBe(3)
  await expect(front.getByRole('button', { name: /工单已锁定/ })).toHaveCount(1)
  // Three photos were chosen at most, so a count of five includes pictures that were there before.
  await expect(front.getByRole('button', { name: /^查看第/ })).toHaveCount(5)
  await expect(front.getByText('%')).toHaveCount(0)

  // The failed one was never uploaded.
  await front.locator('.picture', { hasText: '工单已锁定' }).getByRole('button', { name: /删除/ }).click()
  await expect(front.getByText(/工单已锁定/)).toHaveCount(0)
  expect(await backEnd.requests('/att/delete')).toHaveLength(0)
  // Keeps the next tap from being taken for a quick repeat of the last one.
  await page.waitForTimeout(600)
  await front.getByRole('button', { name: '删除第1张' }).click()
  await expect.poll(messages).toContainEqual(toast('删除成功'))

  // An upload delays the submission.
  await backEnd.reply({ path: UPLOAD, body: { returnCode: '200', data: { url: 'http://store/late.png', name: 'late.png' } }, delay: 3000 })
  // The upload takes three seconds, so the tap on the submit button falls into it and must be
  // turned down. The registration follows the upload, which makes it the fourth: 3 + 1.
  await addPhotos(front, photo('4.png'))
  const send = front.getByRole('button', { name: '提交经营部反馈图片' })
  await send.click()
  await expect.poll(messages).toContainEqual(toast('请检查图片是否上传成功！'))
  await expect.poll(async () => (await backEnd.requests(REGISTER)).length).toBe(4)
  await expect(front.getByText('%')).toHaveCount(0)
  await front.getByRole('button', { name: '删除第1张' }).click()
  // The service numbers new photos from 70001. The fourth one stays.
  await expect.poll(async () => (await backEnd.requests('/att/delete')).map(({ body }) => (body as { id: number }).id).sort()).toEqual([70_001, 70_002])
  await expect(async () => {
    await send.click({ timeout: 1000 })
    await expect(toDo(front, '经营部')).toContainText('3', { timeout: 1000 })
  }).toPass()
})

for (const lost of [false, true]) {
  test(`a report can be submitted with a failed photo, and leaving then asks nothing${lost ? ', also after a lost answer' : ''}`, async ({ open, front, backEnd, phone }) => {
    await open('train-media-posting')
    await toDo(front, '经营部').click()
    await front.getByText('LCSK20267101').click()
    await addPhotos(front, photo('1.png'))
    await expect.poll(async () => (await backEnd.requests(REGISTER)).length).toBe(1)
    await expect(front.getByText('%')).toHaveCount(0)
    await backEnd.reply({ path: REGISTER, body: { returnCode: '500', returnMsg: '工单已锁定' } })
    await addPhotos(front, photo('2.png'))
    await expect(front.getByRole('button', { name: /工单已锁定/ })).toBeVisible()
    const submit = front.getByRole('button', { name: '提交经营部反馈图片' })
    // With lost set, the service submits the report but its answer doesn't arrive. The button must
    // disappear in both cases, since another tap could submit the report twice.
    await backEnd.reply({ path: SUBMIT_REPORT, lost })
    await submit.click()
    await expect(submit).toHaveCount(0)
    // After an answer the app returns to the list by itself; without one, the user goes back two
    // pages.
    if (lost) {
      await phone.back()
      await phone.back()
    }
    await expect(toDo(front, '经营部')).toBeVisible()
    // One step back must close the app at once: the failed photo doesn't count as unsaved input
    // after the submission.
    await phone.back()
    await expect.poll(() => phone.left()).toBe(true)
  })
}

test('a photo whose registration got no answer isn\'t registered again, because a reload shows whether the order has it', async ({ open, page, front, backEnd }) => {
  await open('train-media-posting', { page: '/pages/waitHandle/detail?id=2000&type=2' })
  const [register, detail] = ['/clp/uploadSiteOperator', '/clp/detail']
  await expect(front.getByText('补料工单号')).toBeVisible()
  // Both the answer and the reload after it fail, so the app can't know yet whether the order has
  // the photo.
  await backEnd.reply({ path: register, lost: true }, { path: detail, drop: true })
  await addPhotos(front, photo())
  await expect(page.getByText('操作可能已经生效，请先核对')).toBeVisible()
  await tap(front, '重试')
  await expect(front.getByText('内容未能更新')).toBeHidden()
  // The retry loads the detail and sends no second registration. That the photo can then be
  // deleted through the service shows that the order had it.
  expect(await backEnd.requests(register)).toHaveLength(1)
  await front.getByRole('button', { name: '删除第1张' }).click()
  await expect(front.getByRole('button', { name: /添加图片/ })).toBeVisible()
  expect(await backEnd.requests('/clp/deleteSiteOperator')).toHaveLength(1)

  // This time the reload works, so the photo must appear once, as a stored one, and not a second
  // time as a failed upload.
  await backEnd.reply({ path: register, lost: true })
  await addPhotos(front, photo())
  await expect(page.getByText('操作可能已经生效，请先核对')).toBeVisible()
  await expect(front.getByText('重新上传！')).toBeHidden()
  await expect(front.getByRole('button', { name: /^查看第/ })).toHaveCount(1)
})

test('a photo over 5 MB isn\'t sent', async ({ open, front, backEnd, messages }) => {
  await open('train-media-posting', { page: '/pages/waitHandle/detail?id=2000&type=2' })
  // One byte above the limit: 5 * 1024 * 1024 is 5242880, and the file has 5242881 bytes.
  await addPhotos(front, { name: 'large.heic', mimeType: 'image/heic', buffer: Buffer.alloc(5 * 1024 * 1024 + 1) })
  await expect.poll(messages).toContainEqual(toast('图片限制大小5M'))
  await expect(front.getByText(/图片限制大小5M/)).toBeVisible()
  expect(await backEnd.requests(UPLOAD)).toHaveLength(0)
})
