import type { Page } from '@playwright/test'
import { barCode } from '../simulator/railway/trainCodes'
import { expect, test, type BackEnd } from './fixtures'

const SET = 'CRH2A-2088'

/** A code on its armrest, as it is read out: "3排2号扶手 正常". */
const code = (page: Page, name: string | RegExp) => page.locator('.page:visible').getByRole('button', { name })
const bodies = async (backEnd: BackEnd, path: string) => (await backEnd.requests(path)).map(({ body }) => body)

test.describe('the home', () => {
  test('binds a train set, by the left button alone', async ({ open, page, front, backEnd, phone, messages }) => {
    await open('train-qr-assistant', { user: 'code-beginner' })
    await expect(front.getByText('暂无车底信息，请先绑定')).toBeVisible()
    await expect(front.getByRole('button', { name: '报损' })).toBeHidden()
    await front.getByRole('button', { name: '未绑定' }).click()
    await front.getByPlaceholder('请输入车底号').pressSequentially('380al', { delay: 30 })
    await front.getByRole('button', { name: 'CRH380AL-2541' }).click()
    await expect(front.getByPlaceholder('请输入车底号')).toHaveValue('CRH380AL-2541')
    expect(await bodies(backEnd, '/queryBottomInfoByBottomNo')).toEqual([{ bottomNoSuffix: '380al' }])

    const question = page.getByRole('alertdialog')
    await front.getByRole('button', { name: '确定' }).click()
    await expect(question).toContainText('您确定绑定CRH380AL-2541车底号吗？')
    await phone.back()
    await expect(question).toBeHidden()
    await front.getByRole('button', { name: '确定' }).click()
    await question.getByRole('button', { name: '取消' }).click()
    expect(await backEnd.requests('/inspector/bind')).toEqual([])

    await front.getByRole('button', { name: '扫码' }).click()
    await phone.scan(barCode(SET).text)
    await expect(front.getByPlaceholder('请输入车底号')).toHaveValue(SET)
    await front.getByRole('button', { name: '确定' }).click()
    await question.getByRole('button', { name: '确定' }).click()
    await expect(front.getByText('当前工作车底')).toContainText(SET)
    expect((await messages()).filter(({ kind }) => kind === 'toast')).toEqual([])
  })

  test('shows the history page by page, and asks again for one that failed', async ({ open, front, backEnd }) => {
    await open('train-qr-assistant', { page: '/pages/home/pages/history_deatils' })
    await expect(front.getByText('补码数量')).toBeVisible()
    await backEnd.reply({ path: '/queryPersonSupplementCodeDetail/b', body: { success: false, returnMsg: '系统繁忙' } })
    const toEnd = () => front.getByRole('main').evaluate(page => page.scrollTo(0, page.scrollHeight))
    await expect.poll(async () => (await toEnd(), front.getByText('加载失败，点击重试').isVisible())).toBe(true)
    await front.getByText('加载失败，点击重试').click()
    await expect.poll(async () => (await toEnd(), front.getByText('暂无更多数据！').isVisible())).toBe(true)
    expect((await bodies(backEnd, '/queryPersonSupplementCodeDetail/b')).map(body => (body as { pageNum: number }).pageNum)).toEqual([1, 2, 2, 3])
  })
})

test('a tap reports a code as soiled, the next one as normal, and counters of the dining car by themselves', async ({ open, page, front, backEnd }) => {
  await open('train-qr-assistant')
  await front.getByRole('button', { name: '报损', exact: true }).click()
  await code(page, '2排3号扶手 正常').click()
  await expect(code(page, '2排3号扶手 污损')).toBeVisible()
  await backEnd.reply({ path: '/changeQrCodeState', body: { success: false, returnMsg: '二维码已停用' } })
  await code(page, '2排3号扶手 污损').click()
  await expect(page.getByText('二维码已停用')).toBeVisible()
  await expect(code(page, '2排3号扶手 正常')).toBeVisible()

  await front.getByRole('tab', { name: '餐车' }).click()
  await front.getByRole('button', { name: '吧台码 污损' }).click()
  await expect(front.getByRole('button', { name: '吧台码 正常' })).toHaveCount(2)
  const place = { bottomNo: SET, coachNo: '01', fsName: '3号扶手', seatRow: 2 }
  expect(await bodies(backEnd, '/changeQrCodeState')).toEqual([
    { ...place, damageType: '1' }, { ...place, damageType: '0' }, { bottomNo: SET, damageType: '0', qrCode: '2088BAR2' }
  ])
  await front.getByRole('tab', { name: '01' }).click()
  await expect(code(page, '2排3号扶手 污损')).toBeVisible()
})
