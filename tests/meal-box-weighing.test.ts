/*
 * Checks how meal weights are entered, judged against standards and submitted, both from the list
 * of waiting meals and from a form where the meal is chosen freely. With standards the page works
 * out the verdict from the weights; without them the user picks it, and it has to stay as picked.
 * Replies queued for one path are used up in order, one per request, after which the simulated
 * back end answers by itself, so a failure set here is followed by a working retry.
 */
import type { Locator } from '@playwright/test'
import { chooseFiles, expect, test, toast } from './fixtures'

const LIST = '/kinddeePos/weightInspectList'
const SUBMIT = '/kinddeePos/weightInspectSubmit'

/**
 * Leaving a field is what makes the page store its weight, hence the blur after each fill. The
 * keys are the names shown in the field labels, so an ingredient must be chosen or typed before it
 * can be weighed by its name.
 */
async function weigh(front: Locator, weights: Record<string, string>) {
  for (const [name, weight] of Object.entries(weights)) {
    await front.getByRole('textbox', { name: `${name}称重` }).fill(weight)
    await front.getByRole('textbox', { name: `${name}称重` }).blur()
  }
}
/**
 * Without `exact`, 达标 would also match 不达标, which contains it.
 */
const verdict = (front: Locator, name: string) => front.getByRole('radio', { name, exact: true })

test('a batch is weighed and judged by its weights, and then listed as done', async ({ open, page, front, backEnd, phone, messages }) => {
  await open('meal-box-weighing')
  await expect(front.getByRole('tab', { name: '待完成' })).toContainText('3')
  await expect(front.getByRole('button', { name: '称重' })).toHaveCount(4)
  await front.getByRole('button', { name: '称重' }).first().click()

  await front.getByRole('button', { name: '主材一' }).click()
  await page.getByRole('button', { name: '鸡丁：150g / 花生米：30g' }).click()
  // One ingredient can make up for another, but not if it is a gram lighter.
  await weigh(front, { 总量: '420', 鸡丁: '140', 花生米: '40' })
  await expect(verdict(front, '达标')).toBeChecked()
  // Weights are cut to two decimals, not rounded: 39.999 becomes 39.99, and 140 + 39.99 = 179.99
  // stays below 180. Rounding up to 40 would turn this into a pass.
  await weigh(front, { 花生米: '39.999' })
  await expect(front.getByRole('textbox', { name: '花生米称重' })).toHaveValue('39.99')
  await expect(verdict(front, '不达标')).toBeChecked()
  // A plain click, because `check()` would itself fail when the radio doesn't stay checked.
  await verdict(front, '达标').click()
  await expect(verdict(front, '不达标')).toBeChecked()
  expect(await messages()).toContainEqual(toast('称重不达标，无法改成达标'))

  await chooseFiles(front.getByRole('button', { name: '添加图片 0/3' }))
  await expect(front.getByRole('button', { name: '查看第1张' })).toBeVisible()
  await expect.poll(messages).toContainEqual(toast('上传成功'))

  // On some phones the focus stays in the field, so its weight isn't stored yet.
  await front.getByRole('textbox', { name: '花生米称重' }).fill('40')
  // A dispatched event doesn't move the focus as a real click would, so the page has to pick up
  // the 40 by itself before it judges and sends the weights.
  await front.getByRole('button', { name: '提交' }).dispatchEvent('click')
  // The delay keeps the submission under way while the back key is pressed; the meal must still be
  // gone from the list afterwards.
  await backEnd.reply({ path: SUBMIT, delay: 800 })
  await page.getByRole('button', { name: '确定' }).click()
  await phone.back()
  await expect(front.getByRole('tab', { name: '待完成' })).toBeVisible()
  await expect(front.getByRole('button', { name: '称重' })).toHaveCount(3)
  const [sent] = await backEnd.requests(SUBMIT)
  // The batch form sends weights as text with two decimals, so 420 becomes '420.00'. Picture
  // fields that weren't used are sent empty, not left out.
  expect(sent!.body).toMatchObject({
    supplierNumber: 'GYS0031',
    materialList: [{ materialNumber: 'SP1001', totalWeight: '420.00', main2Weight: '40.00', isCompliance: '1', picture1: expect.stringContaining('/files/'), picture2: '' }]
  })
  await front.getByRole('tab', { name: '已完成' }).click()
  await front.getByRole('button', { name: /宫保鸡丁套餐 达标/ }).first().click()
  await expect(front.getByText('420.00')).toBeVisible()
  await expect(front.getByRole('button', { name: '提交' })).toHaveCount(0)
})

test('a sample is taken from a warehouse; a refused one shows the reason and can be tried again', async ({ open, page, front, backEnd }) => {
  await open('meal-box-weighing')
  await front.getByRole('button', { name: '抽样' }).click()
  await expect(page.getByRole('dialog')).toContainText('云州配餐基地冷链仓')
  // Only the first attempt is refused; the second gets the ordinary answer and raises the count on
  // the tab from 3 to 4.
  await backEnd.reply({ path: '/weightInspectSample', body: { success: false, returnCode: '500', returnMsg: '仓库盘点中，暂不能抽样' } })
  await page.getByRole('button', { name: '开始抽样' }).click()
  await expect(page.getByText('仓库盘点中，暂不能抽样')).toBeVisible()
  await page.getByRole('button', { name: '确认' }).click()
  await page.getByRole('button', { name: '开始抽样' }).click()
  await expect(page.getByText(/^抽样完成/)).toBeVisible()
  await page.getByRole('button', { name: '确认' }).click()
  await expect(front.getByRole('tab', { name: '待完成' })).toContainText('4')
  await front.getByRole('tab', { name: '抽样日志' }).click()
  await expect(front.getByText(/^抽样完成/)).toBeVisible()
})

test('a list that failed to load says so, and is loaded again together with the user', async ({ open, front, backEnd }) => {
  await backEnd.reply({ path: '/getInfoByJson', drop: true })
  await open('meal-box-weighing')
  await expect(front.getByText('加载失败')).toBeVisible()
  // The full text is compared, so the tab must not show a count, not even 0, while the number is
  // unknown.
  await expect(front.getByRole('tab', { name: '待完成' })).toHaveText('待完成')
  await front.getByRole('button', { name: /重试/ }).click()
  await expect(front.getByRole('button', { name: '称重' })).toHaveCount(4)
  await expect(front.getByText('已全部加载完毕')).toBeVisible()
  await front.getByRole('tab', { name: '已完成' }).click()
  await expect(front.getByText('填报时间')).toHaveCount(15)
  expect((await backEnd.requests(LIST)).at(-1)!.body).toMatchObject({ status: 1, pageNum: 1, pageSize: 15 })

  // A locator is looked up anew at each use, so this is the first group of whichever tab is open,
  // and the two expectations below are about different tabs.
  const first = front.locator('[aria-expanded]').first()
  await first.click()
  await front.getByRole('tab', { name: '待完成' }).click()
  await expect(first).toHaveAttribute('aria-expanded', 'true')
  await front.getByRole('tab', { name: '已完成' }).click()
  await expect(first).toHaveAttribute('aria-expanded', 'false')
})

test('a meal for two trains is listed once for each, even after one of them has been weighed', async ({ open, front, backEnd, phone }) => {
  // The meals share their name and date, so just the number and the train can tell them apart.
  const due = (...meals: [materialNumber: string, routeName: string][]) => {
    const materialList = meals.map(([materialNumber, routeName]) => ({ materialNumber, materialName: '套餐', trainDate: '2027-01-03', routeName }))
    return { path: LIST, body: { success: true, data: { list: [{ supplierName: '云州天和食品有限公司', materialList }], total: 1, count: 1 } } }
  }
  // The first reply serves the opening, the second the reload after going back. By then SP1001 is
  // done for G1025 but still due for G2208, and the order of the meals has changed too.
  await backEnd.reply(due(['SP1001', 'G1025'], ['SP1001', 'G2208'], ['SP1002', 'D5396']), due(['SP1002', 'D5396'], ['SP1001', 'G2208']))
  await open('meal-box-weighing')
  await front.getByRole('button', { name: '称重' }).first().click()
  // Two of the three entries have the number SP1001; merging by number alone would give 2 here.
  await expect(front.getByText('【3/3】套餐')).toBeVisible()
  await phone.back()
  await expect(front.getByText('G1025')).toHaveCount(0)
  await expect(front.getByRole('button', { name: '称重' })).toHaveCount(2)
})

test('without standards, the user decides the result, and later weights don\'t change it', async ({ open, page, front, backEnd }) => {
  const materialList = [{ materialNumber: 'SP1005', materialName: '素什锦套餐', trainDate: '2027-01-03', routeName: 'D5396', weightStdList: [] }]
  await backEnd.reply({ path: LIST, body: { success: true, data: { list: [{ supplierName: '云州天和食品有限公司', materialList }], total: 1, count: 1 } } })
  await open('meal-box-weighing')
  await front.getByRole('button', { name: '称重' }).click()
  // The typed name becomes the label of the weight field, which `weigh` relies on below.
  await front.getByPlaceholder('主材一').fill('什锦蔬菜')
  await verdict(front, '达标').click()
  await weigh(front, { 总量: '400', 什锦蔬菜: '180' })
  await expect(verdict(front, '达标')).toBeChecked()
  await front.getByRole('button', { name: '提交' }).click()
  await expect(page.getByText('称重检查提交成功')).toBeVisible()
  expect((await backEnd.requests(SUBMIT))[0]!.body).toMatchObject({ materialList: [{ isCompliance: '1' }] })
})

test.describe('a freely chosen meal', () => {
  // The options open in a dialog that is looked up on the whole page, not inside `front`.
  const choose = async (front: Locator, label: string, name: string) => {
    await front.getByRole('group', { name: new RegExp(`${label}$`) }).getByRole('button').first().click()
    await front.page().getByRole('dialog').getByRole('button', { name }).click()
  }

  test('is never judged by another meal\'s standards, nor before its own have loaded', async ({ open, page, front, backEnd, messages }) => {
    await open('meal-box-weighing', { page: '/pages/weigh/add' })
    await choose(front, '商品', '香菇滑鸡套餐')
    await front.getByRole('button', { name: '主材一' }).click()
    await page.getByRole('button', { name: '鸡腿肉：160g' }).click()

    // The standards of the second meal get no answer, so the page has nothing to judge it by until
    // they are asked for again.
    await backEnd.reply({ path: '/productStandardList', drop: true })
    await choose(front, '商品', '红烧牛腩套餐')
    // 500 g would pass the former meal's 160 g, so a leftover standard would show up as 达标. The
    // field is called 主材一 again because the ingredient chosen for the former meal is dropped.
    await weigh(front, { 总量: '500', 主材一: '500' })
    await verdict(front, '达标').click()
    await expect(verdict(front, '不达标')).toBeChecked()
    await front.getByRole('button', { name: '提交' }).click()
    expect((await messages()).at(-1)!.text).toBe('主材一名称、总重、主材一重量必填！')
    expect(await backEnd.requests(SUBMIT)).toEqual([])

    await front.getByRole('button', { name: '主材一', exact: true }).click()
    await page.getByRole('button', { name: '牛腩：120g / 胡萝卜：60g' }).click()
    // The 500 typed earlier now counts for the first ingredient, so with 60 more the sum is well
    // above 120 + 60 = 180, and the verdict changes without a tap.
    await weigh(front, { 胡萝卜: '60' })
    await expect(verdict(front, '达标')).toBeChecked()
  })

  test('is stored, and closes the mini-app if it was opened directly', async ({ open, page, front, backEnd, phone }) => {
    await backEnd.reply(
      { path: '/selectProviders', body: { returnCode: 200, data: [{ supplierNumber: 'GYS0058', supplierName: '青岚绿源净菜' }] } },
      { path: '/selectWarehouses', body: { data: [{ warehouseNumber: 'CK02', warehouseName: '临江南站餐料仓' }] } }
    )
    await open('meal-box-weighing', { page: '/pages/weigh/add' })
    await choose(front, '供应商', '青岚绿源净菜')
    await choose(front, '商品', '素什锦套餐')
    await choose(front, '仓库', '临江南站餐料仓')
    await front.getByPlaceholder('主材一').fill('什锦蔬菜')
    await weigh(front, { 总量: '400', 什锦蔬菜: '180.5' })
    await front.getByRole('button', { name: '提交' }).click()
    await expect(front.getByText('请选择素什锦套餐是否达标')).toBeVisible()
    await verdict(front, '不达标').click()
    // A weight changed after the choice must leave it alone: '0' is still sent below.
    await weigh(front, { 总量: '401' })
    // The wheels start at today, which can be confirmed as it is.
    await front.getByRole('group', { name: /生产日期$/ }).click()
    await page.getByRole('dialog').getByRole('button', { name: '确定' }).click()
    await expect(front.getByRole('group', { name: /生产日期$/ })).toContainText(/\d{4}-\d\d-\d\d/)
    await front.getByRole('button', { name: '提交' }).click()
    // There is no earlier page to return to, so a successful submission has to leave the mini-app.
    await expect.poll(phone.left).toBe(true)
    const [sent] = await backEnd.requests(SUBMIT)
    // Unlike the batch form, this one sends weights as numbers: 180.5, not '180.50'.
    expect(sent!.body).toMatchObject({
      supplierName: '青岚绿源净菜', warehouseNumber: 'CK02', employeeId: expect.any(String),
      materialList: [{ materialName: '素什锦套餐', mainMaterial1: '什锦蔬菜', main1Weight: 180.5, totalWeight: 401, isCompliance: '0', picture1: '' }]
    })
  })
})
