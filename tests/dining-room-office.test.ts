/*
 * Runs the dining-room-office mini app on a simulated phone and checks both sides of each action:
 * what the page shows, and which request bodies reached the back end. Tests steer the answers with
 * backEnd.reply, which can delay, drop or replace the answer to a coming request on a path; each
 * such reply serves one request, so a retry afterwards gets the normal answer. Most lists and
 * forms are entered through a tile of the home, which needs a chosen dining room first. Requests
 * are compared in the order sent, so an extra or missing load fails a test just as a wrong field
 * does.
 */
import type { Locator, Page } from '@playwright/test'
import { answer, chooseFiles, dialog, expect, row, tap, test, toast, type Phone, type SeenRequest } from './fixtures'

/**
 * hasText matches any part of a row's text, so the name must occur in one row only wherever the
 * result is clicked or measured.
 */
const entry = (front: Locator, name: string) => front.locator('.swipe-row', { hasText: name })
/**
 * Picks an option in a form row that has a .select. The options are looked up in the page's
 * dialog, not inside the row.
 */
const choose = async (page: Page, front: Locator, label: string, option: string) => {
  await row(front, label).locator('.select').click()
  await tap(page.getByRole('dialog'), option)
}
/**
 * Submits a form whose input is valid: 保存 leads to a question that 确定 confirms. The message about
 * the result stays open for the caller. Tests of refused input tap 保存 directly, because the
 * complaint then comes in place of that question.
 */
async function save(page: Page, front: Locator) {
  await tap(front, '保存')
  await answer(page, '确定')
}
/**
 * The cast checks nothing at run time. The order of the requests is kept, so an index or at(-1)
 * picks a certain attempt.
 */
const bodies = (requests: SeenRequest[]) => requests.map(({ body }) => body as Record<string, unknown>)

// The three parts build on each other: the category needs the new shop, and the goods need both.
// Each part picks the record just added from a chooser, which proves that the choices were loaded
// again and not just the list.
test('a manager adds a shop and its goods, and finds each change in the lists and choices', async ({ open, page, front, backEnd, phone }) => {
  await open('dining-room-office')
  await tap(front, '我工作的店家')
  await tap(page.getByRole('dialog', { name: '请选择主题餐厅' }), '望海餐厅')
  await expect(front.getByText('暂无数据 下拉刷新')).toBeVisible()
  await tap(front, '立即开店')
  await expect(row(front, '所属餐厅')).toContainText('望海餐厅')
  // Nothing but the dining room is filled in yet. The exact list of requests below has a single
  // entry, so this attempt must not have sent anything.
  await tap(front, '保存')
  await expect(dialog(page)).toContainText('请检查是否有必填项为空')
  await answer(page, '我知道了')
  await front.getByPlaceholder('请输入店铺名称').fill('海风小馆')
  await choose(page, front, '经营类型', '合营')
  await save(page, front)
  await expect(dialog(page)).toContainText('保存成功,即将返回店铺列表页')
  // Each switch travels twice, as '0' or '1' and as a boolean. Untouched optional fields are sent
  // as null and not left out.
  expect(bodies(await backEnd.requests('/addShop'))).toEqual([{
    name: '海风小馆', diningRoomId: 803, diningRoomName: '望海餐厅', businessType: 'JOINTLY_OPERATED', businessTypeName: '合营',
    isOpened: '0', openStatus: false, isMemberCardDiscount: '0', isMemberCardDiscountStatus: false, address: null, picture: null
  }])
  // Closing the message in any way leaves the form, so that the shop isn't added again.
  await phone.back()
  await expect(entry(front, '海风小馆')).toContainText('未营业')

  await phone.back()
  await tap(front, '商品分类管理')
  await tap(front, '请选择店铺')
  await tap(page.getByRole('dialog'), '海风小馆')
  await tap(front, '添加分类')
  // The shop picked as the filter of the list is carried over into the new form, so the test
  // doesn't choose it again.
  await expect(row(front, '所属店铺')).toContainText('海风小馆')
  await front.getByPlaceholder('请输入分类名称').fill('热饮')
  await save(page, front)
  await answer(page, '我知道了')
  await expect(entry(front, '热饮')).toContainText('海风小馆')

  await phone.back()
  await tap(front, '商品管理')
  await tap(front, '全部店铺')
  await tap(page.getByRole('dialog'), '海风小馆')
  await tap(front, '添加商品')
  await expect(row(front, '所属店铺')).toContainText('海风小馆')
  await choose(page, front, '所属商品分类', '热饮')
  await front.getByPlaceholder('请输入商品名称').fill('姜茶')
  await choose(page, front, '结账单位', '盒')
  // The three prices break one rule each: the first is missing, 12.345 has three decimals, and
  // 999999.01 is 0.01 above the maximum.
  for (const price of ['', '12.345', '999999.01']) {
    await front.getByPlaceholder('请输入单价').fill(price)
    await tap(front, '保存')
    await expect(row(front, '单价（元）').getByText('单价：0~999999，小数点后最多两位')).toBeAttached()
  }
  await front.getByPlaceholder('请输入单价').fill('12.30')
  await tap(front, '扫描条形码')
  // A code with letters and a hyphen is refused. The next scan follows without another tap on the
  // button, so scanning has to go on after a refusal.
  await phone.scan('YZ8010-2001')
  await expect(page.getByText('识别条码错误，请重新扫码')).toBeVisible()
  await phone.scan('0069211')
  // The code is kept as text: as a number, 0069211 would lose its leading zeros.
  await expect(row(front, '商品条形码').getByRole('textbox')).toHaveValue('0069211')
  await chooseFiles(row(front, '商品图片').getByRole('button', { name: /添加/ }))
  await expect(page.getByText('上传成功')).toBeVisible()
  await save(page, front)
  await answer(page, '我知道了')
  await expect(entry(front, '姜茶')).toContainText('￥12.30')
  const [sent] = bodies(await backEnd.requests('/addGoods'))
  // The price typed as 12.30 is sent as '12.3', while the list shows two decimals again. The
  // category's id is given by the back end, so just its type is checked.
  expect(sent).toMatchObject({ shopId: '202', goodsClassId: expect.any(Number), price: '12.3', unit: '盒', barCode: '0069211', isListing: '0', isListingStatus: false })
  // toMatchObject ignores additional fields, so fields that must not be sent need checks of their
  // own.
  expect(sent).not.toHaveProperty('id')
  expect(sent).not.toHaveProperty('diningRoomId')
  // The stored picture must be an address that can really be fetched, not a local preview.
  expect((await page.request.get(sent!.picture as string)).ok()).toBe(true)
})

test.describe('the home', () => {
  test('opens nothing before a dining room is chosen, and a reload doesn\'t open a page by itself', async ({ open, page, front, backEnd, phone }) => {
    await open('dining-room-office')
    // Without a dining room, a tile opens the chooser instead of its page. Cancelling must also
    // forget the tile, or the choice made from the bar below would open the members.
    await tap(front, '会员管理')
    await page.getByRole('dialog').getByRole('button', { name: '取消' }).click()
    await tap(front, '请选择餐厅')
    await tap(page.getByRole('dialog'), '云州东站主题餐厅')
    // The bar has little room: it shows the first two characters of the name and three dots.
    await expect(front.locator('.bar-chooser')).toHaveText('云州...')
    await expect(page.getByRole('dialog')).toHaveCount(0)
    await phone.swipe({ x: 180, y: 200 }, { x: 180, y: 400 })
    // One request comes from the start and one from the pull. Polling is needed because the pull's
    // request is sent some time after the swipe.
    await expect.poll(async () => (await backEnd.requests('/myDiningRoomList')).length).toBe(2)
    await expect(front.getByText('加载中')).toHaveCount(0)
    // The home must still be in front once the reload is done. The tile tapped next then opens its
    // page directly, as a room is now chosen.
    await expect(front.getByRole('heading', { name: '主题餐厅' })).toBeVisible()
    await tap(front, '会员管理')
    await expect(front.getByText('共计 32 人')).toBeVisible()
  })

  test('keeps the choice for the next start, and tells users without a dining room', async ({ open, page, front, backEnd }) => {
    // This user starts with a room already chosen, so the name shows without a tap.
    await open('dining-room-office', { user: 'dining-keeper' })
    await expect(front.getByRole('button', { name: '云州东站主题餐厅' })).toBeVisible()
    // If the dining rooms fail to load, the choice stays, and nothing opens.
    await backEnd.reply({ path: '/myDiningRoomList', status: 500 })
    await open('dining-room-office', { user: 'dining-keeper' })
    await expect(front.getByText('加载失败，请下拉刷新')).toBeVisible()
    // A tile tapped after the failure gives a message and starts another load, rather than opening
    // a page for a room that couldn't be confirmed.
    await tap(front, '付款方式')
    await expect(page.getByText('餐厅加载失败，正在重新加载')).toBeVisible()
    await expect(front.getByRole('button', { name: '云州东站主题餐厅' })).toBeVisible()
    await open('dining-room-office', { user: 'dining-trainee' })
    await expect(dialog(page)).toContainText('您还未绑定主题餐厅，无法操作')
  })

  test('keeps the choice after a new login, without waiting for the user\'s record', async ({ open, page, front, backEnd }) => {
    // The saved room is the second of the two, so falling back to the first one would be noticed.
    const rooms = [{ id: 801, name: '云州东站主题餐厅' }, { id: 802, name: '云州南站主题餐厅' }]
    const success = (path: string, data: unknown, delay = 0) => ({ path, delay, body: { success: true, returnCode: '200', data } })
    for (const token of ['former-login', 'new-login']) {
      // The user's record takes 20 seconds, far beyond Playwright's default wait of 5 seconds for
      // an expectation. The room can therefore appear in time only if it doesn't depend on that
      // record. Both replies are set again for each login, as each serves one request.
      await backEnd.reply(success('/myDiningRoomList', rooms), success('/getInfoByJson', { user: { userId: 7 } }, 20_000))
      await open('dining-room-office', { launch: { token } })
      // The room is chosen during the first login only. The second round has a new token and must
      // find the choice already made.
      if (token === 'former-login') {
        await tap(front, '请选择餐厅')
        await tap(page.getByRole('dialog'), '云州南站主题餐厅')
      }
      await expect(front.locator('.room')).toContainText('云州南站主题餐厅')
    }
  })
})

/** Opens a page with the first dining room chosen. */
async function openList(path: string, { open, front }: { open: (miniApp: string, opening: object) => Promise<unknown>; front: Locator }) {
  await open('dining-room-office', { user: 'dining-keeper' })
  // The tap has to wait for the room: a tile tapped earlier would open the chooser and not the
  // page.
  await expect(front.getByRole('button', { name: '云州东站主题餐厅' })).toBeVisible()
  // Here path is the caption of a tile, such as 付款方式, and not a URL.
  await tap(front, path)
}

test.describe('a list', () => {
  /** The finger moves slightly down while it swipes left. */
  async function remove(phone: Phone, front: Locator, name: string) {
    // boundingBox gives null for a row that isn't visible, so the row must be on screen before it
    // is removed.
    const { x, y, width } = (await entry(front, name).boundingBox())!
    // In a row 360 pixels wide, the finger goes from x + 300 to x + 100, which is 200 to the left
    // and 12 down. The row must take this as a sideways swipe and not as scrolling.
    await phone.swipe({ x: x + width - 60, y: y + 20 }, { x: x + 100, y: y + 32 })
    await tap(entry(front, name), '删除')
  }

  test('deletes the record whose name was confirmed, and says why a record can\'t be deleted', async ({ open, page, front, backEnd, phone }) => {
    await openList('我工作的店家', { open, front })
    await remove(phone, front, '云味斋')
    await expect(dialog(page)).toHaveText(/^确定要删除店铺云味斋吗？/)
    await answer(page, '取消')
    expect(await backEnd.requests('/deleteShop')).toEqual([])
    // There is no new swipe here: after 取消 the row is still open and its button can be tapped
    // again.
    await tap(entry(front, '云味斋'), '删除')
    await answer(page, '删除')
    // The back end refuses to delete a shop that still has goods, and its reason must reach the
    // user.
    await expect(dialog(page)).toContainText('该店铺还有8个商品')
    await answer(page, '我知道了')
    await remove(phone, front, '站台流动餐车')
    await answer(page, '删除')
    await expect(dialog(page)).toContainText('站台流动餐车 删除成功')
    await answer(page, '我知道了')
    await expect(front.locator('.swipe-row')).toHaveCount(5)
    // Typing alone narrows the list, without a search button: two of the five remaining shops
    // match.
    await front.getByPlaceholder('请输入店铺名称').fill('店')
    await expect(front.locator('.swipe-row')).toHaveCount(2)
  })

  test('is refreshed by a short pull, and shows no rows that failed to load again', async ({ open, page, front, backEnd, phone }) => {
    await openList('付款方式', { open, front })
    await expect(front.locator('.swipe-row')).toHaveCount(6)
    // A pull of 40 pixels is too short and one of 55 is enough. With the first load, that makes
    // two requests; a third would mean that the short pull counted as well.
    await phone.swipe({ x: 180, y: 200 }, { x: 180, y: 240 })
    await phone.swipe({ x: 180, y: 200 }, { x: 180, y: 255 })
    await expect.poll(async () => (await backEnd.requests('/paymentMethodList')).length).toBe(2)
    // No second pull while one is running.
    await expect(front.locator('.pull')).toBeEmpty()
    // The failure is told by returnCode inside the answer, not by an HTTP status. The rows give
    // way to 重试, whose request gets the normal answer.
    await backEnd.reply({ path: '/paymentMethodList', body: { returnCode: '500', returnMsg: '收银系统维护中' } })
    await phone.swipe({ x: 180, y: 200 }, { x: 180, y: 255 })
    await expect(dialog(page)).toContainText('收银系统维护中')
    await answer(page, '我知道了')
    await tap(front, '重试')
    await expect(front.locator('.swipe-row')).toHaveCount(6)
  })

  test('of shops never starts with those of another dining room', async ({ open, page, front, backEnd, phone }) => {
    await open('dining-room-office')
    const enter = async (room: string) => {
      await front.locator('.bar-chooser').click()
      await tap(page.getByRole('dialog'), room)
      await tap(front, '我工作的店家')
    }
    await enter('云州东站主题餐厅')
    await expect(entry(front, '云味斋')).toBeVisible()
    await phone.back()
    // The first delay is for reopening the list of the same room, the second for the list of the
    // other room, which is thus opened while its own shops are still on their way.
    await backEnd.reply({ path: '/shopList', delay: 800 }, { path: '/shopList', delay: 800 })
    await tap(front, '我工作的店家')
    // The wait of 500 ms is shorter than the delay of 800 ms, so this row can come only from the
    // shops kept from the last visit.
    await expect(entry(front, '云味斋')).toBeVisible({ timeout: 500 })
    await phone.back()
    await enter('云州南站风味餐厅（站前广场店）')
    await expect(entry(front, '云味斋')).toHaveCount(0)
    await expect(entry(front, '南站风味小馆')).toBeVisible()
  })
})

test.describe('the goods', () => {
  // Reduces each request to page, page size, shop and category. A null means that the filter isn't
  // set.
  const pagesRequested = async (requests: Promise<SeenRequest[]>) => bodies(await requests).map(({ pageNum, pageSize, shopId, goodsClassId }) => [pageNum, pageSize, shopId, goodsClassId])

  test('reload with one request after a form was saved, and the next page fits them', async ({ open, page, front, backEnd, phone }) => {
    await openList('商品管理', { open, front })
    const end = front.locator('.list__foot')
    // Bringing the foot of the list into view loads the next page of 10, so the rows grow from 10
    // to 20 and then to 30.
    for (const count of [20, 30]) {
      await end.scrollIntoViewIfNeeded()
      await expect(front.locator('.swipe-row')).toHaveCount(count)
    }
    await front.locator('main').evaluate(main => main.scrollTo(0, 0))
    // A row has several buttons, among them the one for deleting; the first opens the record.
    await entry(front, '梅菜扣肉饭').getByRole('button').first().click()
    await expect(row(front, '所属商品分类')).toContainText('盖浇饭')
    // Going back from the form reloads the goods, even though nothing was saved here. The delay
    // keeps that reload running while the test scrolls to the end again.
    await backEnd.reply({ path: '/goodsList', delay: 500 })
    await phone.back()
    // The end of the list is drawn anew when the reload is done.
    await expect(() => end.scrollIntoViewIfNeeded()).toPass()
    await expect(front.locator('.swipe-row')).toHaveCount(40)
    await end.scrollIntoViewIfNeeded()
    await expect(front.getByText('商品已全部加载')).toBeVisible()
    // With 30 rows shown, the reload asks for page 1 with a size of 30 instead of three pages of
    // 10. Paging then goes on with page 30 / 10 + 1 = 4 at the old size, so that no goods are
    // skipped or doubled.
    expect((await pagesRequested(backEnd.requests('/goodsList'))).map(([pageNum, pageSize]) => [pageNum, pageSize])).toEqual([[1, 10], [2, 10], [3, 10], [1, 30], [4, 10], [5, 10]])
    await expect(page.getByText('欢迎茶点')).toBeAttached()
  })

  test('of another shop load once, with all its categories, even if these fail', async ({ open, page, front, backEnd }) => {
    await openList('商品管理', { open, front })
    await tap(front, '全部分类')
    await tap(page.getByRole('dialog'), '面食')
    // The categories of the new shop fail to load, which must neither hold up its goods nor repeat
    // their request.
    await backEnd.reply({ path: '/goodsClassList', body: { returnCode: '500' } })
    await tap(front, '全部店铺')
    await tap(page.getByRole('dialog'), '云味斋')
    await expect(entry(front, '桂花糕')).toBeVisible()
    await expect(front.getByRole('button', { name: '全部分类' })).toBeVisible()
    // The requests are the first load, the one for category 302, and the one for shop 103. The
    // last has no category, since a category of one shop means nothing in another.
    expect(await pagesRequested(backEnd.requests('/goodsList'))).toEqual([[1, 10, null, null], [1, 10, null, 302], [1, 10, 103, null]])
    await backEnd.reply({ path: '/goodsClassList', drop: true })
    await tap(front, '全部分类')
    // The chooser itself offers the retry and then shows the loaded categories without being
    // opened again.
    await tap(page.getByRole('dialog'), '重试')
    await tap(page.getByRole('dialog'), '粥品')
    await expect(front.getByText('商品已全部加载')).toBeVisible()
    await expect(front.locator('.swipe-row')).toHaveCount(3)
  })

  test('of the old filter are gone if loading with a new one fails; the next attempt starts with its first page', async ({ open, page, front, backEnd, messages }) => {
    await openList('商品管理', { open, front })
    await expect(front.locator('.swipe-row')).toHaveCount(10)
    await backEnd.reply({ path: '/goodsList', drop: true })
    await tap(front, '全部商品')
    await tap(page.getByRole('dialog'), '未上架')
    // The exact list also proves that the failure is told once, without a second, general message.
    await expect.poll(messages).toEqual([toast('刷新商品列表失败，请重新下拉刷新')])
    await expect(front.locator('.swipe-row')).toHaveCount(0)
    await tap(front, '重试')
    await expect(front.locator('.swipe-row', { hasText: '未上架' }).first()).toBeVisible()
    await expect(front.locator('.swipe-row', { hasText: '已上架' })).toHaveCount(0)
    // The first load, the failed one and the retry all ask for page 1. Had the failed attempt
    // advanced the paging, the retry would ask for page 2 and miss the first goods.
    expect(bodies(await backEnd.requests('/goodsList')).map(({ pageNum }) => pageNum)).toEqual([1, 1, 1])
  })
})

test.describe('a form', () => {
  test('can\'t be saved if its record never loaded, and keeps its input if a reload fails', async ({ open, page, front, backEnd }) => {
    await openList('商品管理', { open, front })
    await backEnd.reply({ path: '/goodsDetail', body: { returnCode: '500', returnMsg: '商品服务繁忙' } })
    await entry(front, '红烧牛肉饭').getByRole('button').first().click()
    await answer(page, '我知道了')
    // Without the stored record the form would be saved with empty fields, so there is no 保存 until
    // a retry has loaded it.
    await expect(front.getByRole('button', { name: '保存' })).toHaveCount(0)
    await tap(front, '重试')
    await front.getByPlaceholder('请输入商品名称').fill('红烧牛腩饭')
    await save(page, front)
    await expect(dialog(page)).toContainText('保存成功,即将刷新当前页面')
    // Closing the message about the save starts a reload of the record, and that reload is the one
    // dropped here.
    await backEnd.reply({ path: '/goodsDetail', drop: true })
    await answer(page, '我知道了')
    await expect(page.getByText('服务异常，请稍后再试！')).toBeVisible()
    await expect(front.getByPlaceholder('请输入商品名称')).toHaveValue('红烧牛腩饭')
    await save(page, front)
    await answer(page, '我知道了')
    const [first, second] = bodies(await backEnd.requests('/updateGoods'))
    expect(first!.picture).toMatch(/^http/)
    // Both saves must send the same body, picture included: a failed reload may not clear or alter
    // any field, even one the user doesn't see change.
    expect(second).toEqual(first)
  })

  test('takes no input that the reload after saving would overwrite', async ({ open, page, front, backEnd }) => {
    await openList('商品管理', { open, front })
    await entry(front, '红烧牛肉饭').getByRole('button').first().click()
    const name = front.getByPlaceholder('请输入商品名称')
    await name.fill('红烧牛腩饭')
    await backEnd.reply({ path: '/goodsDetail', delay: 2000 })
    await save(page, front)
    await answer(page, '我知道了')
    // A tap closes the busy sign, so that the form can be seen.
    await page.getByRole('status', { name: '加载中' }).click()
    // Playwright's click and fill wait until the field is enabled. If the form took input during
    // the reload of 2 seconds, the new name would be typed at once and then overwritten, and the
    // second request would carry the old one.
    await name.click()
    await name.fill('牛腩饭')
    await save(page, front)
    await answer(page, '我知道了')
    expect(bodies(await backEnd.requests('/updateGoods')).map(({ name }) => name)).toEqual(['红烧牛腩饭', '牛腩饭'])
  })

  test('gets the stored record when a failed refresh is tried again', async ({ open, front, backEnd, phone }) => {
    await openList('商品管理', { open, front })
    await entry(front, '红烧牛肉饭').getByRole('button').first().click()
    const name = front.getByPlaceholder('请输入商品名称')
    await expect(name).toHaveValue('红烧牛肉饭')
    // The refresh is dropped, and the retry gets a name changed elsewhere, which must replace the
    // one shown. The returnCode is a number here and a string in other replies; both count as
    // success.
    await backEnd.reply({ path: '/goodsDetail', drop: true }, { path: '/goodsDetail', body: { returnCode: 200, data: { id: 1, name: '红烧牛腩饭' } } })
    await phone.swipe({ x: 180, y: 200 }, { x: 180, y: 400 })
    await tap(front, '重试')
    await expect(name).toHaveValue('红烧牛腩饭')
  })

  test('keeps its input if refused, and waits for its picture', async ({ open, page, front, backEnd, messages }) => {
    await openList('我工作的店家', { open, front })
    await entry(front, '联合餐饮').getByRole('button').first().click()
    // The returnCode says '200', but success is false: the upload must still be taken as failed.
    await backEnd.reply({ path: '/image/upload', body: { success: false, returnCode: '200', returnMsg: '图片含有二维码' } })
    await chooseFiles(row(front, '店铺图片').getByRole('button', { name: /添加/ }))
    await expect(dialog(page)).toContainText('图片含有二维码')
    await answer(page, '我知道了')
    // A picture that failed to upload blocks saving before the question, so save() can't be used
    // here.
    await tap(front, '保存')
    await expect(dialog(page)).toContainText('图片还没有上传成功')
    await answer(page, '我知道了')
    // The failed picture is itself a button labelled with the reason, and a click uploads it
    // again.
    await row(front, '店铺图片').getByRole('button', { name: /图片含有二维码/ }).click()
    await expect(dialog(page)).toContainText('上传成功，点击保存按钮更新店铺信息')
    await answer(page, '我知道了')

    await front.getByPlaceholder('请输入店铺名称').fill('云味斋')
    await save(page, front)
    await expect(dialog(page)).toContainText('已有名为“云味斋”的店铺')
    await answer(page, '我知道了')
    await backEnd.reply({ path: '/updateShop', drop: true })
    await save(page, front)
    await expect(dialog(page)).toContainText('保存失败，请稍后重试')
    // The form reports the lost answer in its own dialog, so the general message for network
    // errors must not appear as well.
    expect(await messages()).not.toContainEqual(toast('服务异常，请稍后再试！'))
    await answer(page, '我知道了')
    await expect(front.getByPlaceholder('请输入店铺名称')).toHaveValue('云味斋')
    await front.getByPlaceholder('请输入店铺名称').fill('联合餐饮二号店')
    await save(page, front)
    // This save asks a second question after 确定, and the form is stored once that is answered too.
    await answer(page, '仍要提交')
    await expect(dialog(page)).toContainText('保存成功')
    await answer(page, '我知道了')

    await row(front, '店铺图片').getByRole('button', { name: '删除第1张' }).click()
    await expect(dialog(page)).toContainText('店铺图片删除成功,点击保存按钮更新店铺信息')
    const sent = bodies(await backEnd.requests('/updateShop')).at(-1)!
    // Deleting the picture removes the file at once, before the shop is saved, and must name the
    // same address that the last save sent.
    expect(bodies(await backEnd.requests('/image/delete'))).toEqual([{ fileUrl: sent.picture }])
  })

  test('of a payment method or a card checks its limits, and sends all fields of the record', async ({ open, page, front, backEnd, phone }) => {
    await openList('付款方式', { open, front })
    await tap(front, '添加付款方式')
    await expect(front.getByRole('heading', { name: '添加付款方式' })).toBeVisible()
    await front.getByPlaceholder('请输入付款方式名称').fill('数字人民币')
    await choose(page, front, '支付类型', '现金')
    // The switch goes from '0' to '1'. The body below must show the change in both forms of this
    // field, and leave the other switch as it was.
    await row(front, '是否计入实收').getByRole('switch').click()
    await backEnd.reply({ path: '/addPaymentMethod', delay: 800 })
    await save(page, front)
    // The user can't leave without reading the message, and so won't add it again.
    await phone.back()
    await expect(dialog(page)).toContainText('保存成功')
    await answer(page, '我知道了')
    await expect(entry(front, '数字人民币')).toContainText('收入计入实收')
    expect(bodies(await backEnd.requests('/addPaymentMethod'))).toEqual([{
      name: '数字人民币', type: 'CASH', sort: null, isIncludedActual: '1', isIncludedActualStatus: true, isAutoOpenCashBox: '0', isAutoOpenCashBoxStatus: false, diningRoomId: 801
    }])

    // The sort order arrives as the string '7'. It must be raised as a number: joined as text, 7
    // and 1 would give 71 and not 8.
    await backEnd.reply({ path: '/paymentMethodDetail', body: { returnCode: 200, data: { id: 601, name: '现金收款', type: 'CASH', sort: '7' } } })
    await entry(front, '现金收款').getByRole('button').first().click()
    await row(front, '排序').getByRole('button', { name: '增加' }).click()
    await expect(row(front, '排序').getByRole('textbox')).toHaveValue('8')
    await phone.back()
    // The raised number wasn't saved, so going back asks first, and 放弃 leaves without storing it.
    await answer(page, '放弃')

    await phone.back()
    await tap(front, '会员卡管理')
    await entry(front, '金卡会员').getByRole('button').first().click()
    await expect(front.getByRole('heading', { name: '会员卡修改' })).toBeVisible()
    // 32 is one above the maximum of 31. Filling the next field takes the focus away and so
    // triggers the check. The 0 entered later is the lowest value allowed.
    await front.getByPlaceholder('请输入打折次数').fill('32')
    await front.getByPlaceholder('填写折扣，格式6.0').fill('10')
    // The error appears as soon as the field loses focus.
    await expect(front.getByText('请输入打折次数：0~31')).toBeVisible()
    await tap(front, '保存')
    await expect(dialog(page)).toContainText('请检查填写数据是否符合规范')
    await answer(page, '我知道了')
    await front.getByPlaceholder('请输入打折次数').fill('0')
    await save(page, front)
    // The pattern is anchored at both ends: the message must announce neither a return nor a
    // refresh.
    await expect(dialog(page)).toHaveText(/^保存成功我知道了$/)
    expect(bodies(await backEnd.requests('/updateMemberCardType'))).toEqual([{ id: 702, name: '金卡会员', discountFrequency: '0', discount: '10', remark: '', diningRoomId: 801 }])
    // The list still shows the old values; the next change must not restore them.
    await answer(page, '我知道了')
    // The row is opened while the list is still reloading, when it may hold the values from before
    // the save.
    await backEnd.reply({ path: '/memberCardTypeList', delay: 800 })
    await phone.back()
    await entry(front, '金卡会员').getByRole('button').first().click()
    await expect(front.getByPlaceholder('填写折扣，格式6.0')).toHaveValue('10')
  })

  for (const [tile, path, record] of [
    ['商品分类管理', '/goodsClassList', { id: 303, name: '饮品', shopId: 101, shopName: '云州东站一号店', remark: '' }],
    ['会员卡管理', '/memberCardTypeList', { id: 702, name: '金卡会员', discountFrequency: 10, discount: 8.8, remark: '' }]
  ] as const) {
    // Runs for two lists. The record is opened once, left, and opened again during the reload that
    // leaving has started.
    test(`opened while the list behind ${tile} reloads keeps what a colleague has changed`, async ({ open, front, backEnd, phone }) => {
      await openList(tile, { open, front })
      const remark = front.getByPlaceholder('请输入备注')
      const edit = () => entry(front, record.name).getByRole('button').first().click()
      await edit()
      await expect(remark).toBeVisible()
      // The new remark exists only in this delayed answer. The form opened from the old row must
      // therefore take it over when the list arrives.
      await backEnd.reply({ path, delay: 1000, body: { returnCode: 200, data: [{ ...record, remark: '仅限周末' }] } })
      await phone.back()
      await edit()
      await expect(remark).toHaveValue('仅限周末')
    })
  }

  // Each entry holds a tile, its button for adding, the path of the request, the options to choose
  // by row label, and the texts to fill in by placeholder. Just the fields needed for a valid
  // record are listed.
  const additions: [tile: string, button: string, path: string, choices: Record<string, string>, texts: Record<string, string>][] = [
    ['我工作的店家', '立即开店', '/addShop', { 经营类型: '合营' }, { 请输入店铺名称: '海风小馆' }],
    ['商品分类管理', '添加分类', '/addGoodsClass', { 所属店铺: '云味斋' }, { 请输入分类名称: '热饮' }],
    ['商品管理', '添加商品', '/addGoods', { 所属店铺: '云味斋', 所属商品分类: '粥品', 结账单位: '盒' }, { 请输入商品名称: '姜茶', 请输入单价: '12.30' }],
    ['付款方式', '添加付款方式', '/addPaymentMethod', { 支付类型: '现金' }, { 请输入付款方式名称: '数字人民币' }],
    ['会员卡管理', '添加会员卡', '/addMemberCardType', {}, { 请输入会员卡名称: '蓝卡会员', 请输入打折次数: '3', '填写折扣，格式6.0': '9.0' }],
    ['部门管理', '添加部门', '/addDepartment', {}, { 请输入部门名称: '外卖部' }]
  ]
  for (const [tile, button, path, choices, texts] of additions) {
    test(`behind ${button} stores a new record`, async ({ open, page, front, backEnd }) => {
      await openList(tile, { open, front })
      await tap(front, button)
      // Object.entries keeps the order written above, which matters for goods: the shop must be
      // chosen before a category, because the categories belong to a shop.
      for (const [label, option] of Object.entries(choices)) await choose(page, front, label, option)
      for (const [hint, text] of Object.entries(texts)) await front.getByPlaceholder(hint).fill(text)
      await save(page, front)
      await expect(dialog(page)).toContainText('保存成功,即将返回')
      expect(await backEnd.requests(path)).toHaveLength(1)
    })
  }

  test('of a department offers departments above it, but none below it', async ({ open, page, front, backEnd }) => {
    await openList('部门管理', { open, front })
    await front.getByPlaceholder('请输入部门').fill('热菜')
    await tap(front, '搜索')
    // The search result is below another department.
    await front.locator('.dept', { hasText: '热菜组' }).click()
    // The form must name the parent even though the department was reached through a search and
    // not through its parent.
    await expect(row(front, '上级部门')).toContainText('后厨部')
    await front.getByPlaceholder('请输入部门名称').fill('热菜班')
    await save(page, front)
    await expect(dialog(page)).toHaveText(/^保存成功/)
    // Only the name was edited, but the parent is sent along with its id and name, so that the
    // department keeps its place.
    expect(bodies(await backEnd.requests('/updateDepartment'))).toEqual([
      { id: 905, name: '热菜班', parentId: '904', parentName: '后厨部', remark: '', diningRoomId: 801 }
    ])
  })
})

test.describe('a member', () => {
  test('stays in the form after a lost answer, even if reloading fails', async ({ open, page, front, backEnd }) => {
    await openList('会员管理', { open, front })
    await front.getByText('沈一鸣').click()
    await tap(front, '编辑')
    // The department row opens with a button and its dialog lists departments as plain text, so
    // choose(), which needs a .select, doesn't fit.
    await row(front, '所属部门').getByRole('button').click()
    await page.getByRole('dialog').getByText('仓储部').click()
    // The save gets no answer, and the reload that follows the message fails after 2 seconds. The
    // second message thus comes while the form is open, and closing it must neither leave the form
    // nor undo the chosen department.
    await backEnd.reply({ path: '/updateMember', drop: true }, { path: '/memberInfo', drop: true, delay: 2000 })
    await save(page, front)
    await answer(page, '我知道了')
    await expect(dialog(page)).toContainText('未获取会员信息')
    await answer(page, '我知道了')
    await expect(row(front, '所属部门')).toContainText('仓储部')
  })

  test('can be found, edited and shown as saved; a member without a gender becomes female', async ({ open, page, front, backEnd, phone }) => {
    await openList('会员管理', { open, front })
    await front.getByPlaceholder('请输入手机号、姓名或部门').fill('沈一鸣')
    await tap(front, '搜索')
    await expect(front.getByText('共计 1 人')).toBeVisible()
    await front.getByText('沈一鸣').click()
    await tap(front, '编辑')
    await front.getByPlaceholder('请输入电话').fill('12345')
    await tap(front, '保存')
    await expect(dialog(page)).toContainText('请检查必填项及格式')
    await answer(page, '我知道了')
    await front.getByPlaceholder('请输入电话').fill('13971520400')
    await row(front, '所属部门').getByRole('button').click()
    await page.getByRole('dialog').getByText('仓储部').click()
    await save(page, front)
    await answer(page, '我知道了')
    // The test never touches the gender, yet gender '1' and sex false are sent. Comparing with an
    // array of one also proves that the attempt with the short phone number sent nothing.
    expect(bodies(await backEnd.requests('/updateMember'))).toMatchObject([{ gender: '1', sex: false, departmentName: '仓储部', diningRoomId: 801 }])
    await phone.back()
    // The page below the form must show the saved values without a pull. The phone number is
    // grouped into 3, 4 and 4 digits.
    await expect(front.getByText('电话：139 7152 0400')).toBeVisible()
    await expect(front.getByText('部门：仓储部')).toBeVisible()
  })

  test('has bills by month; if they fail to load, their page closes', async ({ open, page, front, backEnd }) => {
    await openList('会员管理', { open, front })
    await front.getByText('郑明轩').click()
    await tap(front, '余额明细')
    await expect(front.getByText('余额明细已全部加载')).toBeVisible()
    await page.goBack()
    await backEnd.reply({ path: '/memberCardBalanceDetailList', status: 502 })
    await tap(front, '余额明细')
    await expect(dialog(page)).toContainText('未获取会员账单信息，请稍后重试')
    await answer(page, '我知道了')
    // Seeing the phone line again shows that closing the message led back to the member and didn't
    // leave an empty page of bills.
    await expect(front.getByText('电话：')).toBeVisible()
  })
})
