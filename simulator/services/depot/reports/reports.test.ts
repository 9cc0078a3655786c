// @vitest-environment node
import { beforeEach, expect, test, vi } from 'vitest'
import { freshDepot } from '../testing'

// Months count from 0, so this is 15 May 2024, 10:30. Only `Date` is faked; real timers keep
// running, so awaited requests are not held up.
vi.useFakeTimers({ toFake: ['Date'], now: new Date(2024, 4, 15, 10, 30) })

let depot: ReturnType<typeof freshDepot>
// Saving adds to the stored reports, so each test gets its own depot and the counts do not depend
// on the order of the tests.
beforeEach(() => { depot = freshDepot() })

const paging = { pageNum: 1, pageSize: 10 }
/**
 * The search comes last and can replace the paging as well as the empty period.
 */
const records = (search = {}) => depot.reporter.post('/turnBackWorkStatistics/queryRecordPage', { ...paging, workStartDate: null, workEndDate: null, ...search })

/** Fills in a record as the form does. */
async function fillIn() {
  // The train's id is sent as `trainInfoId`, and its status is dropped so that it does not pass
  // for the report's.
  const [{ id, status: _status, ...train }] = (await depot.reporter.post('/turnBackWorkTrainInfo/queryPage', { pageNum: 1, pageSize: 10024, status: 0 })).list
  const [formation] = (await depot.reporter.post('/turnBackWorkMarshalling/queryPage', { pageNum: 1, pageSize: 1024 })).list
  // The odd 8 seconds show whether the calculated start time drops them.
  const workDate = '2024-05-15 10:30:08'
  const { startingDate } = await depot.reporter.post('/turnBackWorkStatistics/queryStartingDate', { workDate, workType: train.workType })
  return {
    ...train, trainInfoId: id, workBottomNoOne: 'CRH380A-2641', workBottomNoTwo: null, workDate, startingDate,
    workMarshallingId: formation.id, code: formation.code, note: null, workTrainType: null, trainType: null
  }
}

test('one page holds all trains in service', async () => {
  const { list, total } = await depot.reporter.post('/turnBackWorkTrainInfo/queryPage', { pageNum: 1, pageSize: 10024, status: 0 })
  expect([list.length, total]).toEqual([10024, 10024])
  // Equal lengths alone would not reveal a train listed twice.
  expect(new Set(list.map((train: { trainNoDesc: string }) => train.trainNoDesc)).size).toBe(10024)
})

test('a report is stored as not audited and is listed first', async () => {
  const before = await records()
  const report = await fillIn()
  // 10:30:08 plus 25 minutes for this type of work, with the seconds set to zero.
  expect(report.startingDate).toBe('2024-05-15 10:55:00')
  await depot.reporter.post('/turnBackWorkStatistics/save', report)

  const after = await records()
  expect(after.unAuditMarshallingCount).toBe(before.unAuditMarshallingCount + 1)
  expect(after.auditMarshallingCount).toBe(before.auditMarshallingCount)
  // The list is reversed, so the report just added comes first although it was stored last.
  const [row] = after.pageInfo.list
  expect(row).toMatchObject({ trainNoDesc: 'G1', workMarshallingCode: '08', reportDate: '2024-05-15 10:30:00', status: 2 })
  // The id goes out as text, which the route has to convert before comparing.
  expect(await depot.reporter.post('/turnBackWorkStatistics/queryDetail', { id: String(row.id) }))
    .toMatchObject({ ...report, workMarshallingName: '8辆编组' })
})

// Each case spoils one field of a complete form. The last one picks a formation of two coupled
// trains while the second train set is still null.
test.each([
  ['请选择作业车次', { trainInfoId: null }],
  ['请选择始发时间', { startingDate: null }],
  ['请选择作业编组', { workMarshallingId: null }],
  ['请输入作业车底号一', { workBottomNoOne: null }],
  ['重联编组请输入作业车底号二', { workMarshallingId: 44 }]
])('an incomplete report is refused: %s', async (reason, gap) => {
  expect(await depot.reporter.refused('/turnBackWorkStatistics/save', { ...await fillIn(), ...gap })).toBe(reason)
})

test('without a timetable, the start time has to be chosen', async () => {
  expect(await depot.reporter.refused('/turnBackWorkStatistics/queryStartingDate', { workDate: '2024-05-15 10:30:00', workType: '4' })).toContain('手动选择')
})

test('the period is exact to the second, in the format of the time picker', async () => {
  const all = await records()
  // The 43 sample reports fill four pages and part of a fifth.
  expect([all.pageInfo.pages, all.pageInfo.list.length]).toEqual([5, 10])
  // Parts without leading zeros must be understood. The first bound equals the time of a report,
  // which is included; the second ends one second before the morning report of 13 May, which is
  // not.
  const bounds = { workStartDate: '2024-5-12 9:15:0', workEndDate: '2024-5-13 9:14:59' }
  const { pageInfo, auditMarshallingCount, unAuditMarshallingCount } = await records(bounds)
  expect(pageInfo.list.map((report: { workDate: string }) => report.workDate)).toEqual(['2024-05-12 16:40:00', '2024-05-12 09:15:00'])
  expect(auditMarshallingCount + unAuditMarshallingCount).toBe(2)
  // The period holds two reports, so a second page of ten is empty, not an error.
  expect((await records({ ...bounds, pageNum: 2 })).pageInfo.list).toEqual([])
})
