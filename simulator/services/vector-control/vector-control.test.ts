/*
 * Tries out the service through its endpoints as different users, covering the life of a report
 * and which train sets a conductor sees. Each test starts with its own `tryOut`, and the users it
 * creates from that work on the same reports.
 */
import { expect, test } from 'vitest'
import { dayText } from '../../framework'
import { tryOut } from '../../framework/testing'
import service from '.'

const at = (name: string) => `/eliminate-report-info/${name}`
const all = at('queryNormalEliminateReportInfoForTrainConductor')

test('a report can be confirmed or cancelled once, and only with the permission', async () => {
  const as = tryOut(service)
  const reporter = as('vector-reporter')
  const conductor = as('vector-conductor')
  await reporter.post(at('eliminateReportInfoCommit'), { trainType: 1, underCar: 'CRH380A-2641', operationTime: dayText() })
  // Relies on the new report being listed first and on a second unconfirmed one for the same
  // conductor, which is cancelled below.
  const [report, next] = await conductor.post(all, { recordStatus: '0', trainType: '1' })
  expect(report).toMatchObject({ recordStatus: 0, underCar: 'CRH380A-2641' })

  // Must come before the conductor confirms, so that only the missing permission can be the
  // reason.
  expect(await reporter.refused(at('eliminateReportInfoConfirm'), { orderIds: report.orderId })).toContain('暂无权限')
  await conductor.post(at('eliminateReportInfoConfirm'), { orderIds: report.orderId })
  expect(await reporter.refused(at('eliminateReportInfoCancel'), { orderId: report.orderId })).toContain('已确认')
  await reporter.post(at('eliminateReportInfoCancel'), { orderId: next.orderId })
  // Read from the detail endpoint, because the list above was limited to status 0.
  const state = async ({ orderId }: { orderId: string }) => (await conductor.get(`${at('queryEliminateReportInfoDetail')}?orderId=${orderId}`)).recordStatus
  expect([await state(report), await state(next)]).toEqual([1, 2])
})

test('a conductor with their own train set only sees its reports', async () => {
  const as = tryOut(service)
  const sets = async (user: string) => new Set((await as(user).post(all, { recordStatus: '0', trainType: '1', underCar: '' })).map((report: { underCar: string }) => report.underCar))
  expect([...await sets('vector-conductor')]).toEqual(['CRH380A-2641'])
  // The same query gives this user several sets, so the limit depends on the user.
  expect((await sets('vector-relief')).size).toBeGreaterThan(1)
})
