/*
 * Runs the supervision service through its endpoints, as the four roles that handle a problem and
 * as a chief who sees the figures. The first two tests report a new problem and pass it between
 * the roles, checking the numeric status along the way. Each call depends on the state left by the
 * one before it, so their order matters. The last test only reads, and checks the samples and
 * statistics.
 */
import { expect, test } from 'vitest'
import { dayText } from '../../framework'
import { tryOut } from '../../framework/testing'
import service from '.'

const flow = '/problemFlow'
const work = '/problem-work-flow'

/** Reports a problem, and returns it with every user involved. */
async function reportProblem() {
  const as = tryOut(service)
  // The cast restores the four fixed positions, because map returns an array of unknown length.
  // Each role becomes a token such as supervision-inspector.
  const [inspector, section, station, auditor] = ['inspector', 'section', 'station', 'auditor'].map(role => as(`supervision-${role}`)) as [ReturnType<typeof as>, ReturnType<typeof as>, ReturnType<typeof as>, ReturnType<typeof as>]
  // The endpoints return objects from id to name, so this searches them backwards. The id comes
  // back as text, and an unknown name makes the test fail here.
  const idOf = async (path: string, name: string) => Object.entries(await section.get(path)).find(([, known]) => known === name)![0]
  const sectionManagerId = await idOf('/section/getUserBySectionId?id=601', '周文渊')
  const problem = {
    workFlowId: 'KYJC1', applyDate: dayText(), sectionId: '601', sectionManagerId, sectionProblemType: '0', stationId: '41001', problemTypeId: '301', riskDictId: '701', picUrl: '/1.jpg'
  }
  const id = await inspector.post(`${flow}/problemReport`, problem)
  const read = () => section.get(`${flow}/queryProblemInfo/${id}`)
  // The report returns only the id, but the workflow endpoints ask for the workId, so it is read
  // back once.
  const { workId } = await read()
  return { idOf, inspector, section, station, auditor, problem, id, read, workId, state: async () => (await read()).status }
}
/**
 * The page size exceeds the 63 samples and the new problem together, so paging cannot hide the id
 * being looked for.
 */
const pending = async (who: { post(path: string, body: object): Promise<{ list: { id: number }[] }> }) => (await who.post(`${flow}/getPendingProblemList`, { pageSize: 100 })).list.map(({ id }) => id)

test('a problem goes from its section to the station and back, and is accepted with its deduction', async () => {
  const { idOf, inspector, section, station, id, read, workId, state } = await reportProblem()
  expect(await read()).toMatchObject({ status: 2, sectionName: '云州客运段', stationName: '云州南站', problemTypeName: '厕所保洁不达标', deduction: 15 })
  expect(await pending(section)).toContain(id)

  const rectificationReceiverId = await idOf('/station/getAllUserBySectionId?sectionId=601', '沈若溪')
  await section.post(`${work}/problemDesignate`, { workId, rectificationReceiverId })
  // Designating must move the problem from one list to the other, not copy it: the section no
  // longer has it and the station does.
  expect([await pending(section), await pending(station)].map(list => list.includes(id))).toEqual([false, true])
  await station.post(`${work}/stationToStationManager`, { workId, operatorUrls: '/2.jpg' })
  await section.post(`${work}/awaitAuditReject`, { workId })
  // In this state the station can hand in its work again, which the next call does.
  expect(await state()).toBe(7)
  await station.post(`${work}/stationToStationManager`, { workId, operatorUrls: '/2.jpg' })
  await section.post(`${work}/awaitAuditPass`, { workId })
  // The section has already passed the work on, so it can no longer rectify it. The refusal must
  // name the current state, and must add nothing to the history checked below.
  expect(await section.refused(`${work}/problemWorkRectify`, { workId })).toContain('待验收')
  await inspector.post(`${work}/problemWorkPass`, { workId, score: '15.00' })
  // The score was sent as the text 15.00 and must come back as a number.
  expect(await read()).toMatchObject({ status: 4, score: 15 })
  expect((await section.post(`${flow}/overallProgressToMallNew`, { id })).map(({ title }: { title: string }) => title))
    .toEqual(['提交', '流转', '整改完成', '退回', '整改完成', '通过', '通过'])
})

test('a problem that was sent back can be changed and reported again, or deleted', async () => {
  const { inspector, section, auditor, problem, id, workId, state } = await reportProblem()
  await section.post(`${work}/stationMangerToInspector`, { workId })
  // A report without a picture is refused, and the problem must remain editable, because the same
  // id is saved and reported next.
  expect(await inspector.refused(`${flow}/problemReport`, { ...problem, id, picUrl: '' })).toContain('图片')
  await inspector.post(`${flow}/problemSave`, { ...problem, id })
  await inspector.post(`${flow}/problemBatchReport`, [id])
  expect(await state()).toBe(2)

  // The workId from the first report is used again, so reporting a second time must not replace
  // it.
  await section.post(`${work}/stationMangerToInspector`, { workId })
  // A request for deletion can end without one in two ways: the inspector withdraws it or the
  // auditor rejects it. Both must lead back to state 1, from which the next round applies again.
  for (const [back, who] of [['cancelDeleteProblem', inspector], ['rejectDeleteProblem', auditor]] as const) {
    await inspector.post(`${flow}/applyDeleteProblem`, { workId })
    await who.post(`${flow}/${back}`, { workId })
    expect(await state()).toBe(1)
  }
  await inspector.post(`${flow}/applyDeleteProblem`, { workId })
  // The refused attempt must leave the request open, or the auditor could not approve it on the
  // next line.
  expect(await section.refused(`${flow}/auditDeleteProblem`, { workId })).toContain('暂无权限')
  await auditor.post(`${flow}/auditDeleteProblem`, { workId })
  expect(await state()).toBe(6)
})

test('there are samples in every state, and the figures add up', async () => {
  const chief = tryOut(service)('supervision-chief')
  const counts = await Promise.all([2, 3, 4, 5, 6, 7, 8].map(async status => (await chief.post(`${flow}/getProblemReportListForAll`, { status })).list.length))
  // The smallest count is enough: a single state without samples would make it 0.
  expect(Math.min(...counts)).toBeGreaterThan(0)
  const shares = await chief.post(`${flow}/queryProportionBySection`)
  // With 0 digits the sum may differ from 100 by less than 0.5, which leaves room for rounded
  // shares.
  expect(shares.reduce((sum: number, { value }: { value: number }) => sum + value, 0)).toBeCloseTo(100, 0)
  const years = await chief.post(`${work}/queryOneYearSupervise`, { sectionId: '602' })
  expect(years.map(({ stationName }: { stationName: string }) => stationName)).toContain('云州西站')
})
