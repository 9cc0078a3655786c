/*
 * Follows the work on a station's media, from the list of orders through photographing to
 * submission, and checks what happens when requests are refused, delayed or lost. Most tests begin
 * on the first page and reach a station through openStation; one opens a day's photos directly by
 * its address. A photo is first uploaded to the store and then registered with its order, so many
 * checks count the registrations. Messages are collected over a whole test, so a later check needs
 * a text that hasn't appeared before.
 */
import type { Locator, Page } from '@playwright/test'
import { chooseFiles, expect, photo, test, toast, type Phone } from './fixtures'

const SUBMIT = '/submitToAudit'
const REGISTER = '/point-publish-attachment/add'

async function addPhoto(card: Locator, ...photos: ReturnType<typeof photo>[]) {
  await chooseFiles(card.getByRole('button', { name: /添加图片/ }), ...photos)
}
/**
 * The inner locator starts from the page because Playwright looks it up within each card. One that
 * started from front would be searched for inside the card and match nothing.
 */
const card = (front: Locator, title: string) => front.locator('.card').filter({ has: front.page().getByRole('heading', { name: title }) })

/**
 * Expects the first page, and takes the first order in the list. It confirms the dialog without
 * picking a station, so one has to be preselected.
 */
async function openStation(page: Page, front: Locator) {
  await front.getByRole('button', { name: /待处理/ }).click()
  await front.getByRole('button', { name: '进行作业' }).first().click()
  await page.getByRole('dialog', { name: '选择' }).getByRole('button', { name: '确定' }).click()
  await expect(front.getByText('作业创建日期')).toBeVisible()
}

/** Goes back from a station, page by page, and out of the mini-app. */
async function goOut(front: Locator, phone: Phone) {
  // Waiting for the page after a step keeps the next step from overtaking it. The last step isn't
  // awaited, as the mini-app may either close or ask first; the callers check that.
  await phone.back()
  await expect(front.getByRole('button', { name: '进行作业' }).first()).toBeVisible()
  await phone.back()
  await expect(front.getByRole('button', { name: /待处理/ })).toBeVisible()
  await phone.back()
}

test('a station\'s media are photographed and submitted, and the order is found in the records', async ({ open, page, front, backEnd, messages }) => {
  await open('station-media-posting')
  // The submission has to bring this down to 24 at the end.
  await expect(front.getByRole('button', { name: /待处理/ })).toContainText('25')
  await openStation(page, front)
  const send = front.getByRole('button', { name: '审核' })
  // Submitting is checked in stages: first the station's own photos, then that there are media.
  await send.click()
  await expect.poll(messages).toContainEqual(toast('请检查所有图片是否上传！'))

  await addPhoto(card(front, '画布阻燃实验照片'))
  await addPhoto(card(front, '作业过程抓拍照片'))
  // The photos may be registered in either order, so the types are sorted before comparing.
  await expect.poll(async () => (await backEnd.requests(REGISTER)).map(({ body }) => (body as { attachType: number }).attachType).sort()).toEqual([0, 5])
  // A registration that has reached the back end may not have been answered on the page yet. The
  // tap is repeated until the check of the photos passes and the next one complains.
  await expect(async () => {
    await send.click()
    expect(await messages()).toContainEqual(toast('请检查是否存在媒体点位！'))
  }).toPass()

  await front.getByRole('button', { name: '+ 添加媒体点位' }).click()
  const picker = page.getByRole('dialog', { name: '选择' })
  await picker.getByRole('checkbox', { name: '全选' }).click()
  await picker.getByRole('button', { name: '确定' }).click()
  for (const number of ['YD-DX-0001', 'YD-DX-0002']) await addPhoto(card(front, number))
  // Two photos of the station and one for each of the two media make four.
  await expect.poll(async () => (await backEnd.requests(REGISTER)).length).toBe(4)
  // Repeated for the same reason: the page may still be waiting for the last answer.
  await expect(async () => {
    await send.click()
    await expect(page.getByText('确定审核所选媒体点位的作业结果吗?')).toBeVisible({ timeout: 1000 })
  }).toPass()
  await page.getByRole('button', { name: '确定' }).click()
  await expect(front.getByRole('button', { name: '进行作业' }).first()).toBeVisible()
  // Repeated taps must not submit twice: the array has to hold exactly one request, with both
  // media.
  expect((await backEnd.requests(SUBMIT)).map(({ body }) => body)).toMatchObject([{ workOrderType: 1, mediaNumList: ['YD-DX-0001', 'YD-DX-0002'] }])

  await page.goBack()
  await expect(front.getByRole('button', { name: /待处理/ })).toContainText('24')
  await front.getByRole('button', { name: /相关记录/ }).click()
  await front.getByText('SKZY20261201').click()
  await expect(front.getByText('完成进度：2/2')).toBeVisible()
  // A finished order can be looked at but not worked on again.
  await expect(front.getByRole('button', { name: '进行作业' })).toHaveCount(0)
})

test('a photo that can\'t be registered is deleted from the store, and doesn\'t count', async ({ open, page, front, backEnd, messages }) => {
  await open('station-media-posting')
  await openStation(page, front)
  // The upload itself succeeds, and only its registration is refused.
  await backEnd.reply({ path: REGISTER, body: { returnCode: '500', returnMsg: '作业单已锁定' } })
  await addPhoto(card(front, '画布阻燃实验照片'))
  await expect(front.getByText(/作业单已锁定/)).toBeVisible()
  // The file is already in the store, where it would remain without belonging to any order.
  await expect.poll(async () => (await backEnd.requests('/oss-kelpie/delete')).length).toBe(1)
  await addPhoto(card(front, '作业过程抓拍照片'))
  // One registration was refused and one accepted, so the station still lacks a photo and
  // submitting is turned down.
  await expect.poll(async () => (await backEnd.requests(REGISTER)).length).toBe(2)
  await front.getByRole('button', { name: '审核' }).click()
  await expect.poll(messages).toContainEqual(toast('请检查所有图片是否上传！'))
  // A tap on a failed photo sends it again.
  await front.getByText(/作业单已锁定/).click()
  // The third registration gets the usual answer, and the error disappears.
  await expect.poll(async () => (await backEnd.requests(REGISTER)).length).toBe(3)
  await expect(front.getByText(/作业单已锁定/)).toHaveCount(0)
})

test('photos keep uploading after leaving their page: leaving the mini-app asks first, and the user finds them on returning', async ({ open, page, front, backEnd, phone }) => {
  await open('station-media-posting')
  await openStation(page, front)
  // Two uploads are held back for 4 seconds, which leaves time to go out while they run. The third
  // is refused.
  await backEnd.reply({ path: '/oss-kelpie/upload', delay: 4000, times: 2 }, { path: '/oss-kelpie/upload', body: { returnCode: '500', returnMsg: '磁盘已满' } })
  await addPhoto(card(front, '画布阻燃实验照片'), photo('1.png'), photo('2.png'), photo('3.png'))
  await expect(front.getByText('%')).toHaveCount(3)
  await goOut(front, phone)
  // Staying is chosen, so the mini-app must not have been left.
  await page.getByRole('alertdialog').getByRole('button', { name: '继续上传' }).click()
  expect(await phone.left()).toBe(false)

  // Takes the same order and station again, where the photos have to be found as they are now, not
  // as they were on leaving.
  await openStation(page, front)
  const photos = card(front, '画布阻燃实验照片')
  await expect(photos.getByText('%').first()).toBeVisible()
  // Sends the refused photo again. With the two delayed ones, that makes three registrations.
  await photos.getByText(/磁盘已满/).click()
  await expect.poll(async () => (await backEnd.requests(REGISTER)).length).toBe(3)
  await expect(photos.getByText('%')).toHaveCount(0)
  await expect(photos.getByRole('button', { name: /^查看第/ })).toHaveCount(3)
  // Nothing is pending or failed any more, so this time the way out is free.
  await goOut(front, phone)
  await expect.poll(() => phone.left()).toBe(true)
})

test('a refused list of stations shows the reason, and opens no work', async ({ open, page, front, phone, backEnd, messages }) => {
  await open('station-media-posting')
  await front.getByRole('button', { name: /待处理/ }).click()
  // Queued after the list of orders was opened, so it meets the request for the stations.
  await backEnd.reply({ path: '/getStationSelectionList', body: { returnCode: '500', returnMsg: '车站数据维护中' } })
  await front.getByRole('button', { name: '进行作业' }).first().click()
  await expect.poll(messages).toContainEqual(toast('车站数据维护中'))
  const picker = page.getByRole('dialog', { name: '选择' })
  await picker.getByRole('button', { name: '重试' }).click()
  await expect(picker.getByRole('option')).toHaveText(['云州南站'])
  await picker.getByRole('button', { name: '取消' }).click()

  // The order still opens, and leads to the same choice.
  await backEnd.reply({ path: '/getStationSelectionList', body: { returnCode: '500', returnMsg: '车站数据同步中' } })
  await front.getByRole('button', { name: '查看详情' }).first().click()
  await expect.poll(messages).toContainEqual(toast('车站数据同步中'))
  await expect(front.getByText('完成进度：0/2')).toBeVisible()
  // The stations were refused before, so the tap has to ask for them again rather than offer an
  // empty choice.
  await front.getByRole('button', { name: '进行作业' }).click()
  await expect(picker.getByRole('option')).toHaveText(['云州南站'])

  // What failed to refresh is still shown.
  await picker.getByRole('button', { name: '确定' }).click()
  await expect(front.getByText('作业创建日期')).toBeVisible()
  // Going back refreshes the order. When this is refused, the progress loaded earlier has to stay
  // on the screen.
  await backEnd.reply({ path: '/getOperationDetail', body: { returnCode: '500', returnMsg: '工单同步中' } })
  await phone.back()
  await expect.poll(messages).toContainEqual(toast('工单同步中'))
  await expect(front.getByText('完成进度：0/2')).toBeVisible()
})

test('media ticked before a search are added too, and a double tap removes only one', async ({ open, page, front }) => {
  await open('station-media-posting')
  await openStation(page, front)
  await front.getByRole('button', { name: '+ 添加媒体点位' }).click()
  const picker = page.getByRole('dialog', { name: '选择' })
  await picker.getByRole('checkbox', { name: 'YD-DX-0001' }).click()
  await picker.getByPlaceholder('请输入媒体点位').fill('0002')
  await picker.getByPlaceholder('请输入媒体点位').press('Enter')
  // The box 全选 and the one match make two. YD-DX-0001 is hidden by the search but stays ticked.
  await expect(picker.getByRole('checkbox')).toHaveCount(2)
  await picker.getByRole('checkbox', { name: 'YD-DX-0002' }).click()
  await picker.getByRole('button', { name: '确定' }).click()
  const remove = front.getByRole('button', { name: '移除' })
  await expect(remove).toHaveCount(2)
  // After the first click, the next medium can move up under the pointer, where the second click
  // would remove it as well.
  await remove.first().dblclick()
  await expect(card(front, 'YD-DX-0002')).toBeVisible()
  await expect(remove).toHaveCount(1)
})

test('a medium is removed with its failed photos, so leaving asks nothing', async ({ open, page, front, backEnd, phone }) => {
  await open('station-media-posting')
  await openStation(page, front)
  await front.getByRole('button', { name: '+ 添加媒体点位' }).click()
  const picker = page.getByRole('dialog', { name: '选择' })
  await picker.getByRole('checkbox', { name: 'YD-DX-0001' }).click()
  await picker.getByRole('button', { name: '确定' }).click()
  // The registration gets no answer at all, so there is no reason to show, only the request to
  // upload again.
  await backEnd.reply({ path: REGISTER, drop: true })
  await addPhoto(card(front, 'YD-DX-0001'))
  await expect(front.getByText('重新上传！')).toBeVisible()
  await front.getByRole('button', { name: '移除' }).click()
  // A failed photo that outlived its medium would make the mini-app ask before closing, with
  // nothing left on the page to repair.
  await goOut(front, phone)
  await expect.poll(() => phone.left()).toBe(true)
})

test('each search narrows the stations of the last one, and stations of a previous order aren\'t offered', async ({ open, page, front, backEnd }) => {
  await open('station-media-posting')
  await front.getByRole('button', { name: /待处理/ }).click()
  // Opens the choice of stations for the order at this place in the list, counted from 0.
  const work = (place: number) => front.getByRole('button', { name: '进行作业' }).nth(place).click()
  const picker = page.getByRole('dialog', { name: '选择' })
  const search = async (word: string) => {
    await picker.getByPlaceholder('请输入').fill(word)
    await picker.getByPlaceholder('请输入').press('Enter')
  }
  await work(2)
  await expect(picker.getByRole('option')).toHaveCount(3)
  await search('云')
  await expect(picker.getByRole('option')).toHaveText(['云州站'])
  // Searches within the last result: 云州站 doesn't contain 南, so nothing is left, and there is
  // nothing to confirm.
  await search('南')
  await expect(picker.getByRole('option')).toHaveCount(0)
  await expect(picker.getByRole('button', { name: '确定' })).toHaveCount(0)
  // An empty word lifts the restriction and brings back all three stations.
  await search('')
  await expect(picker.getByRole('option')).toHaveCount(3)
  await picker.getByRole('button', { name: '取消' }).click()

  await backEnd.reply({ path: '/getStationSelectionList', body: { returnCode: '500', returnMsg: '车站数据维护中' } })
  await work(3)
  // The new order's stations were refused. If those of the previous order were still kept, 云州站
  // would match this word.
  await search('云')
  await picker.getByRole('button', { name: '重试' }).click()
  // The retry loads 澜江站, but the word still applies and hides it until the search is emptied.
  await expect(picker.getByRole('option')).toHaveCount(0)
  await search('')
  await expect(picker.getByRole('option')).toHaveText(['澜江站'])
})

test('a day\'s photos are saved without gaps, and submitted only as saved', async ({ open, front, backEnd, messages }) => {
  const address = (name: string) => `http://store/${name}.jpg`
  // One station with two days of work. On the first day, one medium was rejected with a reason and
  // the other has a different status; the second day has no photos.
  const stationList = JSON.stringify([{
    stationId: 41001, stationName: '云州南站', operationInfos: [
      {
        operateDate: '2026-12-30', operateFlag: 1, canvasFlameRetardantExperimentUrls: [address('a'), address('b')], workCaptureImgUrls: [address('c')],
        mediaImgInfos: [
          { mediaNum: 'YD-DX-0001', operationStatus: 3, operationStatusDesc: '审核不通过', auditOpinionDetail: '画面反光', mediaPointImgUrls: [address('d')] },
          { mediaNum: 'YD-DX-0002', operationStatus: 1, mediaPointImgUrls: [address('e')] }
        ]
      },
      { operateDate: '2026-12-29', operateFlag: 0 }
    ]
  }])
  // URLSearchParams encodes the JSON text, whose quotes and brackets couldn't stand in an address
  // as they are.
  const query = new URLSearchParams({ stationList, channel: 'waitHandle', operationNum: 'SKZY20261201', workOrderNum: 'SK20265301' })
  await open('station-media-posting', { page: `/pages/waitHandle/updateInfo?${query}` })
  const subject = (name: string) => front.getByRole('group', { name })
  await expect(subject('媒体点位: YD-DX-0001 (审核不通过)')).toContainText('审核原因: 画面反光')
  // With operationStatus 1, the medium's photos can be neither deleted nor added to, unlike those
  // of the rejected one.
  await expect(subject('YD-DX-0002').getByRole('button', { name: /删除|添加/ })).toHaveCount(0)
  // Two days are listed, but just the one with operateFlag 1 can be saved.
  await expect(front.getByRole('button', { name: '保存' })).toHaveCount(1)

  await subject('画布阻燃试验照片').getByRole('button', { name: '删除第1张' }).click()
  const handIn = front.getByRole('button', { name: '审核', exact: true })
  // The deletion hasn't been saved yet, so submitting is refused.
  await handIn.click()
  await expect.poll(messages).toContainEqual(toast('请先保存再审核！'))
  // The first added photo fails and the second succeeds. The failed one must not leave an empty
  // place in the saved list.
  await backEnd.reply({ path: '/oss-kelpie/upload', body: { returnCode: '500', returnMsg: '存储已满' } })
  await addPhoto(subject('画布阻燃试验照片'))
  await expect(front.getByText(/存储已满/)).toBeVisible()
  await addPhoto(subject('画布阻燃试验照片'))
  await expect(front.getByText('%')).toHaveCount(0)
  await front.getByRole('button', { name: '保存' }).click()
  await expect.poll(messages).toContainEqual(toast('保存成功！'))
  // Photo a was deleted, so b moves to the front and the new address follows directly. YD-DX-0002
  // can't be changed and isn't sent.
  expect((await backEnd.requests('/point-publish-operation/add')).map(({ body }) => body)).toMatchObject([{
    stationId: 41001, operationTime: '2026-12-30', addType: '1', parentWorkOrderNo: 'SK20265301',
    canvasFlameRetardantExperimentUrls: [address('b'), expect.stringContaining('/files/')], mediaImgInfos: [{ mediaNum: 'YD-DX-0001', mediaPointImgUrls: [address('d')] }]
  }])

  await subject('画布阻燃试验照片').getByRole('button', { name: '删除第2张' }).click()
  await backEnd.reply({ path: SUBMIT, body: { returnCode: '200' } })
  await handIn.click()
  await expect.poll(messages).toContainEqual(toast('审核成功！'))
  // The comparison is exact: the request names the day and both media, but carries no photos. What
  // is submitted is therefore what was saved before.
  expect((await backEnd.requests(SUBMIT)).map(({ body }) => body)).toEqual([{ workOrderType: 1, workOrderNum: 'SK20265301', operationTime: '2026-12-30', mediaNumList: ['YD-DX-0001', 'YD-DX-0002'] }])
})

test('counts may be text or missing, and photos may no longer exist', async ({ open, front, phone, backEnd }) => {
  const COUNT = '/getToDoOperationCount'
  // The first answer is for the opening, the second for the return to the first page.
  await backEnd.reply({ path: COUNT, body: { returnCode: '200', data: '7' } }, { path: COUNT, body: { returnCode: '200', data: null } })
  await open('station-media-posting')
  const toDo = front.getByRole('button', { name: /待处理/ })
  await expect(toDo).toContainText('7')
  await toDo.click()
  // Neither attachment has an address, so the medium has to say that it has no pictures, and offer
  // no button to view them.
  const medium = { mediaNum: 'DX-1', dwAttachmentList: [{ attachUrl: null }], attachmentList: [{ attachUrl: '' }] }
  // One quantity is a text and the other a number. Compared strictly, '3' and 3 would differ, and
  // the finished station wouldn't be marked as good.
  const station = { stationName: '云州站', completedQuantity: '3', sumQuantity: 3, pointPublishOperationStationMediaDetailVOList: [medium] }
  const order = { workOrderNum: 'SK1', pointPublishOperationStationMediaVOList: [station] }
  await backEnd.reply({ path: '/getOperationDetail', body: { returnCode: '200', data: order } })
  await front.getByRole('button', { name: '查看详情' }).first().click()
  await expect(front.getByText('完成进度：3/3')).toHaveClass(/good/)
  await expect(front.getByText('暂无图片')).toBeVisible()
  await expect(front.getByRole('button', { name: '查看画面图片' })).toHaveCount(0)
  await phone.back()
  await expect(front.getByRole('button', { name: '查看详情' }).first()).toBeVisible()
  await phone.back()
  // The count is now null, and the 7 from before must not remain.
  await expect(toDo).not.toContainText('7')
})
