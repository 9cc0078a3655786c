/*
 * Runs the attendance service through tryOut, acting as different users by their tokens. The tests
 * cover signing in, confirming a month, paging through payslips and signing them, and the list of
 * absences. Most steps build on the state left by the step before, so their order within a test
 * matters.
 */
import { expect, test } from 'vitest'
import { tryOut } from '../../framework/testing'
import { dayText } from '../../framework'
import service from '.'

/**
 * Shared by the later tests; the sign-in test makes its own with tryOut.
 */
const as = tryOut(service)
const month = dayText().slice(0, 7)

test('a sign-in is stored once, and each of its crew finds it on its day', async () => {
  const ask = tryOut(service)
  const [conductor, leader, newcomer] = [ask('crew-conductor'), ask('crew-leader'), ask('crew-newcomer')]
  // The newcomer must stay outside the first two users, since the test expects null for someone
  // who isn't in the crew.
  const members = service.users!.slice(0, 2).map(({ user }) => ({ userId: user.userId }))
  const form = { staffSignBaseVo: { routing: 'R01', startDate: dayText() }, staffSignDetailVos: members }
  await conductor.post('/staffSign/saveSignInfo', form)
  // Sends the identical form again, so the refusal comes from the stored sign-in and not from
  // different data.
  expect(await conductor.refused('/staffSign/saveSignInfo', form)).toContain('今日已签到')
  const today = { startDate: dayText() }
  expect(await leader.post('/staffSign/querySignInfo', today)).toMatchObject({ staffSignInfo: { routing: 'R01' }, staffSignDetailedInfos: members })
  expect(await newcomer.post('/staffSign/querySignInfo', today)).toBeNull()
})

test('a month\'s attendance can be confirmed only once', async () => {
  const conductor = as('crew-conductor')
  const query = { month, number: '7' }
  expect(await conductor.post('/wSAttendanceType/queryStatus', query)).toBe('0')
  await conductor.post('/wSAttendanceType/updateStatus', query)
  // The status has to change from '0' to '1' before the repeated update is tried.
  expect(await conductor.post('/wSAttendanceType/queryStatus', query)).toBe('1')
  expect(await conductor.refused('/wSAttendanceType/updateStatus', query)).toContain('已确认')
})

test('payslips come in three pages, and a month can be signed only once', async () => {
  const conductor = as('crew-conductor')
  const periods: string[] = []
  // Each round asks for what follows the last period received, starting with an empty one. The
  // body is Base64 around JSON, so it is decoded before parsing.
  for (let periodParam = '', hasMore = 'Y'; hasMore === 'Y'; periodParam = periods.at(-1)!) {
    const page = JSON.parse(Buffer.from(await conductor.post(`/payslipSign/userPayQuery?periodParam=${periodParam}`), 'base64').toString())
    periods.push(...page.datas.map(({ period }: { period: string }) => period))
    hasMore = page.hasMore
  }
  expect(periods).toHaveLength(12)
  // The Set removes duplicates and the reversed sort gives descending order, so this fails if
  // pages overlap or periods come out of order.
  expect(periods).toEqual([...new Set(periods)].sort().reverse())
  // Uses send to get at the raw response, because the first answer is read from returnMsg and the
  // second from text.
  const sign = () => conductor.send('POST', '/payslipSign/personPayslipSign', { staffNumber: '7', signMonth: month })
  expect((await (await sign()).json()).returnMsg).toContain('签收成功')
  expect((await (await sign()).json()).text).toBe('已签收')
})

test('five people are absent on the 12th, nobody on the 30th', async () => {
  // A fixed month keeps the expected counts independent of the day the test runs.
  const days = await as('crew-conductor').post('/wSAttendanceType/queryAttendanceData', { month: '2026-11' })
  const count = (date: string) => days.find((day: { date: string }) => day.date === date).hrBillVoList.length
  expect([count('2026-11-12'), count('2026-11-30')]).toEqual([5, 0])
})
