/*
 * Follows a train master through boarding, filling a cart, ordering and paying, and checks what
 * survives a restart, a failed request or an expired login. Most tests start from a boarding
 * handed over at launch, and open the page under test directly. The cart and the known user
 * outlast a second `open` within a test, and several tests rely on that. Replies are queued per
 * path and used up in order, so each has to be set before the action that sends its request.
 */
import type { Locator, Page } from '@playwright/test'
import { dayText, daysFromNow } from '../simulator/framework'
import { userWith } from '../simulator/samples'
import { answer, expect, row, test } from './fixtures'

/**
 * `place` lets the same helpers work on the menu and in the cart sheet, where a meal can appear at
 * the same time.
 */
const quantity = (place: Locator, name: string) => place.getByRole('group', { name, exact: true })
const add = (place: Locator, name: string) => quantity(place, name).getByRole('button', { name: '增加' })
/**
 * Compares the whole text, so both the number of kinds and the number of pieces must be right. It
 * returns a promise, which callers have to await.
 */
const totals = (front: Locator, text: string) => expect(front.getByRole('button', { name: /共计/ })).toHaveText(text)

/** The boarding record in the launch text while 孙丽娜 is on board. */
const board = {
  name: '孙丽娜', userId: userWith('meal-master')!.user.userId, positionId: 'LCZ', positionName: '列车长', segment: '云州客运段', team: '高铁一队',
  bottomNo: 'CRH380A-2641', foremanName: '薛丽华', routingDate: '2024-05-01', routingNo: 'R01', transportTrainNo: 'G1025', transportTrainDate: dayText()
}
/**
 * Spread into the options of `open`. Spreading is shallow, so a test that needs another launch
 * value has to give `launch` in full, including the board.
 */
const onBoard = { launch: { board } }

/**
 * Searches by the last four characters, 2641 for CRH380A-2641, but picks the result by its full
 * number.
 */
async function chooseSet(page: Page, front: Locator, set: string) {
  await row(front, '车底号').getByRole('button').first().click()
  await page.getByPlaceholder('请输入车底号').fill(set.slice(-4))
  await page.getByRole('dialog').getByRole('button', { name: set }).click()
}
/**
 * Expects the form to be open with a train set chosen that runs as G1025 today.
 */
async function boardTrain(page: Page, front: Locator) {
  await row(front, '车次').getByRole('button').click()
  await page.getByRole('dialog').getByRole('button', { name: 'G1025' }).click()
  await front.getByRole('button', { name: '确定' }).click()
  await answer(page, '已确认')
}
async function chooseArea(page: Page, front: Locator) {
  await row(front, '类别').getByRole('button').click()
  await page.getByRole('dialog').getByRole('button', { name: '餐吧车服务' }).click()
  // Waits until the choice has reached the form; otherwise the next step could send the order
  // without a category.
  await expect(row(front, '类别')).toHaveText(/餐吧车$/)
}

test('a train master boards, orders, pays, and finds the order again after a restart', async ({ open, page, front, backEnd, phone }) => {
  await open('meal-collection')
  await expect(front.getByText('未登乘 请先登乘')).toBeVisible()
  await front.getByRole('button', { name: 'VIP领用' }).click()
  // The home shows the same words anyway, so only the status message proves that the tap was
  // answered.
  await expect(page.getByRole('status').getByText('未登乘 请先登乘')).toBeVisible()
  await front.getByRole('button', { name: '登乘', exact: true }).click()
  await chooseSet(page, front, 'CRH380A-2641')
  await boardTrain(page, front)
  await expect(front.getByText('车底号：CRH380A-2641')).toBeVisible()
  await expect(front.getByRole('button', { name: '登乘', exact: true })).toBeHidden()

  await front.getByRole('button', { name: 'VIP领用' }).click()
  await add(front, '香菇滑鸡套餐').click()
  await add(front, '香菇滑鸡套餐').click()
  await add(front, '番茄牛腩面').click()
  await totals(front, '共计 2种/3件')
  await front.getByRole('button', { name: '确定' }).click()
  await chooseArea(page, front)
  // Keeps the order under way while the back key is pressed below; the result must be shown all
  // the same.
  await backEnd.reply({ path: '/createOrderForTrainMaster', delay: 1000 })
  await front.getByRole('button', { name: '确认领用' }).click()
  await answer(page, '确认下单')
  await phone.back()
  await expect(page.getByRole('alertdialog')).toContainText('下单成功')
  // Two meals at 45 make 90, and the single one adds 42 to reach 132. The full price is reported,
  // while what the customer pays stays 0.
  expect((await backEnd.requests('/createOrderForTrainMaster'))[0]!.body).toMatchObject({
    totalPrice: 132, actualPrice: 0, serviceType: 'PASSENGER_VIP', area: '餐吧车', bottomNumber: 'CRH380A-2641', routes: 'R01',
    itemList: [{ sku: 'VC0101', itemName: '香菇滑鸡套餐', itemQuantity: 2, itemPrice: 45, customerPrice: 0 }, { sku: 'VC0104', itemQuantity: 1 }]
  })
  // The order number is made by the back end, so the test reads it from the payment request.
  const { orderId, payordernum } = (await backEnd.requests('/paySyncNotify'))[0]!.body as Record<string, string>
  // The sample orders and their payments have the same numbers.
  expect(payordernum).toBe(orderId!.replace('DD', 'ZF'))
  await expect(page.getByRole('alertdialog')).toContainText(orderId!)
  // The form must not open again, or the order could be sent twice.
  await phone.back()
  // The first attempt to leave fails, and the dialog must stay usable for a second one.
  await phone.failNextQuit()
  await answer(page, '返回首页')
  expect(await phone.left()).toBe(false)
  await answer(page, '返回首页')
  expect(await phone.left()).toBe(true)

  // `open` was given no boarding, so the one shown after the restart is the one made above.
  await page.reload()
  await expect(front.getByText('车底号：CRH380A-2641')).toBeVisible()
  await front.getByText(`订单号：${orderId}`).click()
  await expect(front.getByRole('heading', { name: '待配送' })).toBeVisible()
  await expect(front.getByRole('button', { name: '支付' })).toBeHidden()
})

test.describe('boarding', () => {
  const FORM = '/pages/home/enterTrainInfo'

  test('works under the user\'s own name while a colleague is still on board', async ({ open, page, front, backEnd, phone }) => {
    await open('meal-collection', { user: 'meal-relief' })
    await front.getByRole('button', { name: '登乘', exact: true }).click()
    await expect(row(front, '姓名')).toContainText('高建军')
    // The train set of the colleague's boarding must not be filled in for this user.
    await expect(row(front, '车底号')).toContainText('请选择车底号')
    await front.getByRole('button', { name: '取消登乘' }).click()
    // The boarding to be cancelled is the colleague's, so the question names them. Declining
    // leaves it in place, and the user can still board.
    await expect(page.getByText('确定要取消孙丽娜的登乘？')).toBeVisible()
    await answer(page, '取消')
    await chooseSet(page, front, 'CRH380A-2641')
    await boardTrain(page, front)
    await expect(front.getByText('车底号：CRH380A-2641')).toBeVisible()
    expect((await backEnd.requests('/trainMasterBoarding'))[0]!.body).toMatchObject({ name: '高建军', positionKey: 'LCZ', transportTrainNo: 'G1025' })
    // The array also fixes the length: boarding leads to a single plugin call.
    expect(await phone.plugins()).toMatchObject([{ name: 'VipModule', method: 'saveTrainMasterBoarding' }])
  })

  test('is cancelled with the values it started with', async ({ open, page, front, backEnd, phone }) => {
    await open('meal-collection', { ...onBoard, page: FORM })
    await expect(row(front, '车次')).toContainText('G1025')
    // Another train set clears the chosen train, but the cancellation below must still name the
    // set and train of the actual boarding.
    await chooseSet(page, front, 'CRH2G-4107')
    await expect(row(front, '车次')).toContainText('请选择车次')
    await backEnd.reply({ path: '/trainMasterExitBoarding', drop: true })
    await front.getByRole('button', { name: '取消登乘' }).click()
    await answer(page, '确定')
    await expect(page.getByText('取消登乘操作失败，请稍后重试。')).toBeVisible()
    await front.getByRole('button', { name: '取消登乘' }).click()
    await answer(page, '确定')
    // The first attempt got no answer and may have taken effect, so repeating it needs a second
    // confirmation.
    await answer(page, '仍要提交')
    await expect(page.getByText('登乘已取消，即将返回首页...')).toBeVisible()
    expect((await backEnd.requests('/trainMasterExitBoarding')).at(-1)!.body).toEqual(
      { transportTrainNo: 'G1025', routingDate: '2024-05-01', routingNo: 'R01', bottomNo: 'CRH380A-2641', positionKey: 'LCZ' }
    )
    expect((await phone.plugins()).at(-1)!.values).toEqual([{ data: '' }])
    await answer(page, '确定')
    expect(await phone.left()).toBe(true)
  })

  test('opens once the user is known', async ({ open, front, backEnd }) => {
    await backEnd.reply({ path: '/getInfoByJson', drop: true })
    await open('meal-collection', { page: FORM })
    await front.getByRole('button', { name: '重试' }).click()
    await expect(row(front, '姓名')).toContainText('孙丽娜')
    await expect(row(front, '角色')).toContainText('列车长')
  })

  test('finds the train set by a bar counter\'s code, and leaves the choice as it was if refused', async ({ open, page, front, phone }) => {
    await open('meal-collection', { page: FORM })
    // Waits for the user to be loaded before anything is scanned.
    await expect(row(front, '角色')).toContainText('列车长')
    const scan = front.getByRole('button', { name: '扫码' })
    await scan.click()
    // This code has another type and names no train set. It must be refused, and the scan button
    // must work again afterwards.
    await phone.scan('https://codes.example/s?CHN=orderfood&type=ARMRSET&qrCode=1')
    await expect(page.getByText('请扫描正确的二维码！')).toBeVisible()
    await scan.click()
    await phone.scan('https://codes.example/s?CHN=orderfood&type=BAR&bottomNo=CRH380A-2641')
    await expect(row(front, 'Corvane始发交路号')).toContainText('R01')

    await chooseSet(page, front, 'CRH2A-2088')
    // The dialog stays open so that another set can be picked. Going back closes only the dialog,
    // and the scanned set remains.
    await expect(page.getByText('该车底今日没有配餐交路')).toBeVisible()
    await expect(page.getByRole('dialog')).toBeVisible()
    await phone.back()
    await expect(row(front, '车底号')).toContainText('CRH380A-2641')
    // A train set alone isn't enough; the train itself hasn't been chosen yet.
    await front.getByRole('button', { name: '确定' }).click()
    await expect(page.getByText('请填写登乘信息')).toBeVisible()
  })
})

test.describe('the home', () => {
  const orders = (front: Locator) => front.getByText('订单号：')

  test('keeps its orders if a page or a refresh fails, and tells above them that they may be old', async ({ open, page, front, backEnd, phone }) => {
    await open('meal-collection')
    await expect(orders(front)).toHaveCount(10)
    // The second page of ten gets no answer. The first ten stay, and the retry appends to them: 10
    // + 10 = 20.
    await backEnd.reply({ path: '/getOrderListByTrainMaster', drop: true })
    await front.getByRole('main').evaluate(main => main.scrollTo(0, main.scrollHeight))
    await front.getByRole('button', { name: '加载失败，点击重试' }).click()
    await expect(orders(front)).toHaveCount(20)

    await backEnd.reply({ path: '/getOrderListByTrainMaster', body: { success: false, returnCode: '500', returnMsg: '系统繁忙', data: null } })
    await front.getByRole('main').evaluate(main => main.scrollTo(0, 0))
    // Pulling down refreshes only from the top of the list, hence the scroll before it.
    await phone.swipe({ x: 180, y: 260 }, { x: 180, y: 520 })
    await expect(page.getByText('系统繁忙')).toBeVisible()
    await expect(orders(front)).toHaveCount(20)
    const note = front.getByText('内容未能更新')
    await expect(note).toBeInViewport()
    await note.getByRole('button', { name: '重试' }).click()
    await expect(note).toBeHidden()

    // Orders in a reply are shown, whatever its other fields say.
    const orderList = [{ orderId: 'DD1', orderStatus: 'WAIT_PAY' }]
    // One order replaces the twenty, which shows that the reply was used despite `success: false`.
    await backEnd.reply({ path: '/getOrderListByTrainMaster', body: { success: false, returnCode: '200', data: { orderList, lastPage: true } } })
    await phone.swipe({ x: 180, y: 260 }, { x: 180, y: 520 })
    await expect(orders(front)).toHaveCount(1)
  })

  test('loads the user after a change of login, and only then shows whether they have boarded', async ({ open, front, backEnd, phone }) => {
    await open('meal-collection', onBoard)
    await expect(orders(front).first()).toBeVisible()
    await expect(front.getByText('未登乘 请先登乘')).toBeVisible()
    // At the first start the home doesn't ask for the user, so it can't tell that the boarding is
    // theirs and shows them as not boarded.
    expect(await backEnd.requests('/getInfoByJson')).toEqual([])

    const { userId } = userWith('meal-relief')!.user
    await backEnd.reply({ path: '/getInfoByJson', delay: 1500 })
    await open('meal-collection', { user: 'meal-relief', launch: { board: { ...board, userId } } })
    await expect(front.getByRole('region', { name: '登乘信息' })).toHaveText('加载中')
    // Set while the first request is still running: a second request for the user would get this
    // error, so the tap below can only succeed by waiting for the first.
    await backEnd.reply({ path: '/getInfoByJson', status: 500 })
    // An earlier tap waits for the answer.
    await front.getByRole('button', { name: '赠餐' }).click()
    await expect(front.getByText('梅菜扣肉饭')).toBeVisible()
    await phone.back()
    await expect(front.getByText('车底号：CRH380A-2641')).toBeVisible()
  })
})

test.describe('the cart', () => {
  const MENU = '/pages/vip/index'

  test('respects the stock, removes what is swiped away, and is restored after a restart', async ({ open, page, front, backEnd, phone }) => {
    await open('meal-collection', { ...onBoard, page: MENU })
    // The search goes by the initials of the pinyin: "et" finds 儿童, er tong.
    await front.getByPlaceholder('请输入首字母检索').fill('et')
    await expect(front.getByRole('group')).toHaveCount(1)
    await add(front, '儿童营养套餐').click()
    // With a stock of 5, the 12 is cut down to 5 instead of being refused, and a message gives the
    // allowed range.
    await quantity(front, '儿童营养套餐').getByRole('textbox').fill('12')
    await expect(page.getByText('儿童营养套餐数量需要在0和5之间。')).toBeVisible()
    await totals(front, '共计 1种/5件')
    // This empties the search field, not the cart. The other meals can be found again, and the
    // five pieces are still there at the end.
    await front.getByRole('button', { name: '清空' }).click()
    await add(front, '重庆小面').click()
    await add(front, '番茄牛腩面').click()

    await front.getByRole('button', { name: /共计/ }).click()
    const sheet = page.getByRole('dialog')
    // Going from 1 to 0 keeps the row in the sheet, so that a mistaken tap can be undone, but the
    // meal no longer counts in the total.
    await quantity(sheet, '重庆小面').getByRole('button', { name: '减少' }).click()
    await expect(sheet.getByText('重庆小面')).toBeVisible()
    const { x, y, width } = (await sheet.getByText('番茄牛腩面').boundingBox())!
    // Starts at the right end of the name and moves 70 pixels to the left, which uncovers the
    // delete button.
    await phone.swipe({ x: x + width, y }, { x: x + width - 70, y })
    await sheet.getByRole('button', { name: '删除' }).last().click()
    await expect(sheet.getByText('番茄牛腩面')).toBeHidden()
    await phone.back()
    await totals(front, '共计 1种/5件')

    // After the restart only 3 are in stock, so the 5 that were stored are cut to 3.
    const list = [{ materialType2Number: '0110', materialType2: 'VIP餐食', sku: [{ number: 'VC0106', name: '儿童营养套餐', qty: 3, price: 36.5 }] }]
    await backEnd.reply({ path: '/materialinfo/list', body: { success: true, returnCode: '200', data: { list } } })
    await page.reload()
    await totals(front, '共计 1种/3件')
  })

  test('can be filled while the menu reloads', async ({ open, front, backEnd, phone }) => {
    await open('meal-collection', { ...onBoard, page: MENU })
    await add(front, '重庆小面').click()
    await front.getByRole('button', { name: '确定' }).click()
    await expect(front.getByText('配送商品')).toBeVisible()
    // The menu takes 4000 ms to reload, while the click below may take at most 3000, so it has to
    // land on the menu already shown.
    await backEnd.reply({ path: '/materialinfo/list', delay: 4000 })
    await phone.back()
    await add(front, '重庆小面').click({ timeout: 3000 })
    await expect(front.locator('.reloading')).toBeVisible()
    await expect(front.locator('.reloading')).toBeHidden()
    // One piece from before and one added during the reload: the arriving menu must not put the
    // old quantity back.
    await totals(front, '共计 1种/2件')
  })

  test('keeps what changed after the boarding ended at midnight for the next boarding of the same run', async ({ open, page, front }) => {
    // The clock must be installed before the page opens. Ten minutes to midnight plus the twenty
    // minutes below make 00:10 of the next day, when the boarding has ended.
    await page.clock.install({ time: `${dayText()}T23:50:00+08:00` })
    await open('meal-collection', { ...onBoard, page: MENU })
    await add(front, '重庆小面').click()
    await page.clock.fastForward('20:00')
    await add(front, '重庆小面').click()
    await totals(front, '共计 1种/2件')
    // Only the date differs from the first boarding, so the cart is found again, including the
    // piece added after midnight.
    await open('meal-collection', { launch: { board: { ...board, transportTrainDate: dayText(daysFromNow(1)) } }, page: MENU })
    await totals(front, '共计 1种/2件')
  })

  test('survives an expired login and a refused menu', async ({ open, page, front, backEnd }) => {
    await open('meal-collection', { ...onBoard, page: MENU })
    await add(front, '重庆小面').click()
    await totals(front, '共计 1种/1件')
    const expired = { success: false, code: 401, returnCode: 401, returnMsg: '登录状态已失效，请重新登录', data: null }
    // Neither the failed user request nor the refused menu may be taken for an empty menu, which
    // would clear the stored cart.
    await backEnd.reply({ path: '/getInfoByJson', body: expired }, { path: '/materialinfo/list', body: { success: false, returnCode: '200', returnMsg: '菜单更新中', data: null } })
    await page.reload()
    await answer(page, '取消')
    await front.getByRole('button', { name: '重试' }).click()
    await totals(front, '共计 1种/1件')
  })

  test('is kept for its owner if the login expires, and restored together with the boarding', async ({ open, page, front, backEnd, phone }) => {
    const list = [{ materialType2Number: '0110', materialType2: 'VIP餐食', sku: [{ number: 'VC0107', name: '重庆小面', qty: 9 }] }]
    const success = (path: string, data: object) => ({ path, body: { success: true, returnCode: '200', data } })
    // These replies stand in for one successful visit; after the reload the back end answers by
    // itself and rejects the token.
    await backEnd.reply(success('/getInfoByJson', { user: userWith('meal-master')!.user }), success('/materialinfo/list', { list }))
    await open('meal-collection', { launch: { board, token: 'expires-soon' }, page: MENU })
    await add(front, '重庆小面').click()
    // The service doesn't know this token.
    await page.reload()
    await answer(page, '确定')
    await expect.poll(() => phone.left()).toBe(true)

    // A new start with a valid login has to bring back both the boarding and the cart.
    await open('meal-collection', onBoard)
    await expect(front.getByText('车底号：CRH380A-2641')).toBeVisible()
    await front.getByRole('button', { name: 'VIP领用' }).click()
    await totals(front, '共计 1种/1件')
  })
})

test.describe('an order', () => {
  // `body` is spread last, so a caller can add a reason or override the defaults.
  const refusal = (path: string, body: object) => ({ path, body: { success: false, returnCode: '500', ...body } })
  const dialog = (page: Page) => page.getByRole('alertdialog')

  // Stops after the confirmation, because the callers expect different dialogs next.
  async function confirm(page: Page, front: Locator) {
    await front.getByRole('button', { name: '确认赠餐' }).click()
    await answer(page, '确认下单')
  }

  test('names missing fields, and isn\'t sent without them', async ({ open, page, front, backEnd }) => {
    // With boarding and goods both missing, the boarding is named first; once it is there, the
    // goods are.
    await open('meal-collection', { page: '/pages/give/confirmPage' })
    await front.getByRole('button', { name: '确认赠餐' }).click()
    await expect(dialog(page)).toContainText('未登乘 请先登乘')
    await open('meal-collection', { ...onBoard, page: '/pages/give/confirmPage' })
    await front.getByRole('button', { name: '确认赠餐' }).click()
    await expect(dialog(page)).toContainText('请选择商品')
    expect(await backEnd.requests('/createOrderForTrainMaster')).toEqual([])
  })

  test('that fails says which step failed, and empties the cart only once it is created', async ({ open, page, front, backEnd, phone }) => {
    await open('meal-collection', { ...onBoard, page: '/pages/give/index' })
    // The cart filled here is used after the second `open`, where the menu is entered from the
    // home.
    await add(front, '现磨咖啡').click()
    // The user is known by now.
    await open('meal-collection', onBoard)
    await front.getByRole('button', { name: '赠餐' }).click()
    await front.getByRole('button', { name: '确定' }).click()
    await confirm(page, front)
    await expect(dialog(page)).toContainText('请选择类别')
    await answer(page, '知道了')
    await chooseArea(page, front)

    const create = '/createOrderForTrainMaster'
    const made = { orderId: 'DD1', paymentId: 'ZF1' }
    // One reply for each round of the loop: a refusal with a reason, a reply that still counts as
    // failed although it carries both numbers, and no answer at all.
    await backEnd.reply(refusal(create, { returnMsg: '现磨咖啡库存不足' }), { path: create, body: { success: true, returnCode: 200, data: made } }, { path: create, drop: true })
    for (const reason of ['现磨咖啡库存不足', '订单创建失败', '没有收到下单结果']) {
      await confirm(page, front)
      await expect(dialog(page)).toContainText(reason)
      await answer(page, '知道了')
    }
    // None of the three failures may lead to a payment.
    expect(await backEnd.requests('/paySyncNotify')).toEqual([])
    await phone.back()
    await totals(front, '共计 1种/1件')

    await front.getByRole('button', { name: '确定' }).click()
    // The category isn't kept when the form is opened again, so it has to be chosen once more.
    await chooseArea(page, front)
    // This time the order is created and only the payment is refused, which is enough to empty the
    // cart.
    await backEnd.reply(refusal('/paySyncNotify', { returnMsg: '余额不足' }))
    await confirm(page, front)
    // The order without an answer may exist, although its page was closed meanwhile.
    await answer(page, '仍要提交')
    await expect(dialog(page)).toContainText('订单创建成功，支付失败，失败原因：余额不足')
    await answer(page, '知道了')
    expect((await backEnd.requests('/createOrderForTrainMaster')).at(-1)!.body).toMatchObject({ serviceType: 'VIP_ORDERING' })
    await expect(front.getByRole('heading', { name: '待支付' })).toBeVisible()
    await expect(front.getByRole('button', { name: '支付' })).toBeEnabled()
    // The menu request gets no answer either, so the total of 0 can't come from a fresh menu.
    await backEnd.reply({ path: '/materialinfo/list', drop: true })
    await phone.back()
    await totals(front, '共计 0种/0件')
    await phone.back()
    await expect(front.locator('.record').first()).toContainText('现磨咖啡')
    await expect(front.locator('.record').first()).toContainText('待支付')
  })

  test('that is unpaid can be paid from its page', async ({ open, page, front, backEnd, phone }) => {
    await open('meal-collection')
    await front.getByText('待支付').first().click()
    const send = front.getByRole('button', { name: '支付' })
    // A refusal without a reason: the page puts its own text where the reason would stand, which
    // is why 支付失败 appears twice below.
    await backEnd.reply(refusal('/paySyncNotify', {}))
    await send.click()
    await answer(page, '确认')
    await expect(dialog(page)).toContainText('支付失败，失败原因：支付失败，可以在订单详情页重新支付。')
    await answer(page, '知道了')
    await send.click()
    await answer(page, '确认')
    await expect(dialog(page)).toContainText('Corvane配送交路:')
    // The back key must not close the result; its button is still needed to return home.
    await phone.back()
    await answer(page, '下单成功，返回首页')
    await expect(front.getByText('我的订单')).toBeVisible()
    // The user fields and the time are checked separately below; the rest is compared as one
    // object.
    const { dcid, password, tradeTime, ...notice } = (await backEnd.requests('/paySyncNotify')).at(-1)!.body as Record<string, unknown>
    expect(notice).toMatchObject({ channel: '10', operateType: 'PLACE', user: '孙丽娜' })
    expect([dcid, password]).toEqual([board.userId, board.userId])
    expect(tradeTime).toMatch(/^\d{4}-\d\d-\d\d \d\d:\d\d:\d\d$/)
  })

  test('whose payment got no answer shows whether it is paid', async ({ open, page, front, backEnd }) => {
    await open('meal-collection')
    await front.getByText('待支付').first().click()
    // Unlike a dropped request, this one takes effect and only its answer is missing. The page has
    // to load the order again to find it paid, and must then hide the button so that it isn't paid
    // twice.
    await backEnd.reply({ path: '/paySyncNotify', lost: true })
    await front.getByRole('button', { name: '支付' }).click()
    await answer(page, '确认')
    await expect(dialog(page)).toContainText('操作可能已经生效，请先核对')
    await answer(page, '知道了')
    await expect(front.getByRole('heading', { name: '待配送' })).toBeVisible()
    await expect(front.getByRole('button', { name: '支付' })).toBeHidden()
  })
})
