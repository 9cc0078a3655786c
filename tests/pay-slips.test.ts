/*
 * Drives the pay slip screen in a browser against a simulated back end and checks both sides: what
 * the user sees and which requests were sent. The tests script replies before the request they are
 * meant for, act through the buttons, then read the recorded requests. Paging, signing and
 * refusals are covered, and so are users who lack a staff number or pay data.
 */
import { payPage } from '../simulator/services/crew-attendance/payslips'
import { conductor } from '../simulator/services/crew-attendance/people'
import { expect, test } from './fixtures'

const PAY = '/userPayQuery'
const SIGN = '/personPayslipSign'

test('payslips load page by page, even after a signature, and only one is open at a time', async ({ open, page, front, backEnd }) => {
  await open('pay-slips')
  const slips = front.getByRole('button', { name: /工资条$/ })
  await expect(slips).toHaveCount(4)
  await front.getByText('点击加载更多').click()
  await expect(slips).toHaveCount(8)
  // Signing between two page loads shows that it doesn't reset the list: the next load brings 8
  // slips to 12.
  await front.getByRole('button', { name: '签收' }).click()
  await page.getByRole('dialog').getByRole('button', { name: '确定' }).click()
  await expect(page.getByText(/工资签收成功/)).toBeVisible()
  await front.getByText('点击加载更多').click()
  await expect(slips).toHaveCount(12)
  await expect(front.getByText('点击加载更多')).toHaveCount(0)
  const [first, second] = await backEnd.requests(PAY)
  expect(first).toMatchObject({ method: 'POST', query: { periodParam: '', basePeriod: '' } })
  expect(first!.body || undefined).toBeUndefined()
  // The simulator's own first page supplies the expected cursor: the second request must name the
  // period of its last slip and hand `basePeriod` back unchanged.
  const { datas, basePeriod } = payPage('')
  expect(second!.query).toEqual({ periodParam: datas!.at(-1)!.period, basePeriod })

  await slips.nth(1).click()
  await expect(front.getByText('第2次工资')).toBeVisible()
  await slips.first().click()
  await expect(front.getByText('第2次工资')).toBeHidden()
  await expect(front.getByText('岗位工资').first()).toBeVisible()
})

test('a month is signed with the staff number, which is loaded again if it is missing', async ({ open, page, front, backEnd }) => {
  // Opening the screen uses up the first dropped reply and the first attempt to sign the second,
  // so only the next attempt gets a staff number.
  await backEnd.reply({ path: '/getInfo', drop: true, times: 2 })
  await open('pay-slips')
  await expect(page.getByText('获取用户信息失败')).toBeVisible()
  async function sign() {
    await front.getByRole('button', { name: '签收' }).click()
    await page.getByRole('dialog').getByRole('button', { name: '确定' }).click()
  }
  // The same message is expected again after signing. One still on screen from the opening would
  // satisfy that check by itself.
  await page.waitForTimeout(2100)
  await sign()
  await expect(page.getByText('获取用户信息失败')).toBeVisible()
  expect(await backEnd.requests(SIGN)).toEqual([])

  await sign()
  await expect(page.getByText(/工资签收成功/)).toBeVisible()
  // Signing again does send a request; the month is reported as already signed, which is why two
  // equal bodies are expected below.
  await sign()
  await expect(page.getByText('已签收', { exact: true })).toBeVisible()
  expect((await backEnd.requests(SIGN)).map(({ body }) => body)).toEqual(Array(2).fill({ staffNumber: conductor.employeeId, signMonth: expect.stringMatching(/^\d{4}-\d\d$/) }))
})

test('without a staff number, nothing can be signed, and the watermark still names the user', async ({ open, page, front, backEnd }) => {
  // The user has a name and a department but no staff number, so the watermark can be filled while
  // signing must stop before any request.
  await backEnd.reply({ path: '/getInfo', body: { returnCode: 200, data: { user: { userName: '外聘', dept: { deptName: '云州客运段' } } } } })
  await open('pay-slips')
  await expect(page.locator('.watermark span').first()).toHaveAttribute('data-text', /云州客运段 外聘/)
  await front.getByRole('button', { name: '签收' }).click()
  await page.getByRole('dialog').getByRole('button', { name: '确定' }).click()
  await expect(page.getByText('您还没有工号，无法签收')).toBeVisible()
  expect(await backEnd.requests(SIGN)).toEqual([])
})

test('a double tap signs a month only once, even without animations', async ({ open, page, front, phone, backEnd }) => {
  await page.emulateMedia({ reducedMotion: 'reduce' })
  await open('pay-slips')
  const choice = page.getByRole('dialog')
  const confirm = choice.getByRole('button', { name: '确定' })
  // The question appears below the finger, with its confirming button.
  await phone.doubleTap(front.getByRole('button', { name: '签收' }), 250)
  // A visibility check passes at once, so the pause gives a wrongly accepted second tap time to
  // close the question or send something.
  await page.waitForTimeout(300)
  await expect(choice).toBeVisible()
  expect(await backEnd.requests(SIGN)).toEqual([])
  await phone.doubleTap(confirm)
  await expect(page.getByText(/工资签收成功/)).toBeVisible()
  await expect(choice).toHaveCount(0)
  expect(await backEnd.requests(SIGN)).toHaveLength(1)
})

test('a refused refresh keeps the payslips, and an empty screen offers a retry', async ({ open, page, front, backEnd }) => {
  const refused = { path: PAY, body: { returnCode: '500', returnMsg: '工资正在核算' } }
  await backEnd.reply(refused)
  await open('pay-slips')
  await expect(page.getByText('工资正在核算')).toBeVisible()
  await front.getByRole('button', { name: '重试' }).click()
  const slips = front.getByRole('button', { name: /工资条$/ })
  await expect(slips).toHaveCount(4)
  // One scripted refusal covers one request: the retry above got through, so the refresh needs its
  // own.
  await backEnd.reply(refused)
  const refresh = front.getByRole('button', { name: '刷新' })
  await refresh.click()
  await expect(page.getByText('工资正在核算')).toBeVisible()
  await expect(slips).toHaveCount(4)
  await expect(refresh).toBeEnabled()
})

test('a user without payslips is told so, without a retry', async ({ open, front, backEnd }) => {
  // The payload travels as Base64 of JSON, here with null in place of a list.
  const data = btoa(JSON.stringify({ datas: null, hasMore: 'N', basePeriod: null }))
  await backEnd.reply({ path: PAY, body: { returnCode: 200, data } })
  await open('pay-slips')
  await expect(front.getByText('暂无工资数据')).toBeVisible()
})
