/*
 * Plays through the construction services as their users would, with requests sent in the name of
 * a builder or a supervisor. The first two tests each follow one item through its states, so the
 * order of their requests matters: every step relies on the state left by the one before. The last
 * test reads the sample data as it stands, and its counts change with the samples.
 */
import { expect, test } from 'vitest'
import { dayText } from '../../framework'
import { tryOut } from '../../framework/testing'
import service from '.'

const projectId = 701

test('a media point goes from its sizes to the review, and returns with the reason if rejected', async () => {
  const as = tryOut(service)
  const [builder, supervisor] = [as('works-builder'), as('works-supervisor')]
  const mediaNum = 'YZ-701-DX-001'
  const read = (who = builder) => who.post('/project/media/getMediaDetail', { projectId, mediaNum })
  // Asking for the classification is more than a read here: after the sizes are confirmed, the
  // point is in state 1 following the first look and in state 2 following the second.
  const look = () => builder.post('/project/media/getMediaStatusClassification', { projectId })
  const report = { projectId, mediaNum, operateUrls: ['a', 'b'], remark: '完成' }

  const point = await read()
  expect([point.mediaStatus, JSON.parse(point.extInfo).bizType]).toEqual([0, 0])
  await builder.post('/project/media/confirmMediaSize', { ...point, polishLength: '3' })
  expect(await builder.refused('/project/media/confirmMediaSize', point)).toContain('已确认')
  await look()
  expect(await read()).toMatchObject({ mediaStatus: 1, polishLength: '3', extInfo: null })
  await look()
  expect(await read()).toMatchObject({ mediaStatus: 2 })

  // The rejection has to come first: it returns the point to state 2, from which construction can
  // be reported again for the second pass. Approval then ends in state 4.
  for (const [auditFlag, mediaStatus] of [[0, 2], [1, 4]]) {
    await builder.post('/project/media/finishConstruction', report)
    expect(JSON.parse((await read(supervisor)).extInfo).bizType).toBe(2)
    expect(await builder.refused('/project/media/supervisionAudit', { projectId, mediaNum, auditFlag })).toContain('监理')
    await supervisor.post('/project/media/supervisionAudit', { projectId, mediaNum, auditFlag, remark: '漏光' })
    // The same remark is sent both times, but it is expected to remain only after the rejection.
    expect(await read()).toMatchObject({ mediaStatus, supervisionConfirmRemarks: auditFlag ? null : '漏光' })
  }
})

test('the first record opens the day, a second one is refused, and a closed day can\'t be changed', async () => {
  const supervisor = tryOut(service)('works-supervisor')
  const where = { projectId, stationId: 41_001, supervisionDate: dayText() }
  const meeting = { ...where, constructionDate: where.supervisionDate, constructionPeopleNumber: 8, safetyOfficer: '史建设', collectionImgUrls: 'a' }
  const record = () => supervisor.post('/project/supervisionConstruction/getRecordDetail', where)

  // Before the first record, the day has no ids yet, just the customer name to fill into the form.
  expect(Object.keys(await record())).toEqual(['constructionCustomerName'])
  await supervisor.post('/project/supervisionConstruction/addRecord', meeting)
  expect(await supervisor.refused('/project/supervisionConstruction/addRecord', meeting)).toContain('已存在')
  expect(await supervisor.refused('/project/supervisionConstruction/addRecord', { ...meeting, constructionDate: '2024-05-01' })).toContain('超过')

  const { id, supervisionRecordId } = await record()
  // The work item is sent with an empty `dicId`; the service is expected to give it a number,
  // which the deletion below needs.
  const content = { projectId, mediaNum: '', constructionRecordId: id, itemList: [{ dicId: '', dicValue: '清理', itemDicValue: '情况说明', itemContent: '完成' }] }
  await supervisor.post('/project/supervisionConstructionItem/saveItemRecord', content)
  const [work] = await supervisor.post('/project/supervisionConstructionItem/getMediaRecordList', { projectId, constructionRecordId: id })
  expect(work).toMatchObject({ projectId, dicId: expect.any(Number), dicValue: '清理' })

  await supervisor.post('/project/supervisionConstruction/updateCompletionRecord', { projectId, supervisionRecordId, peopleNumber: '8', qualifiedFlag: '1' })
  // Completing the day also locks its work items, so this deletion fails although the item exists.
  expect(await supervisor.refused('/project/supervisionConstructionItem/deleteItemRecord', { ...content, oldDicId: work.dicId })).toContain('已完成')
  expect((await supervisor.post('/project/supervision/getRecordList', where)).find((day: { supervisionDate: string }) => day.supervisionDate === where.supervisionDate))
    .toMatchObject({ constructionRecordFlag: 1, materialRecordFlag: 0 })
})

test('builders and supervisors have different pending work', async () => {
  const as = tryOut(service)
  // Both users send the same query, so the difference in the answers comes from the caller alone.
  // The large page size keeps everything on one page.
  const toDo = (who: string) => as(who).post('/project/phaseOperation/reminderQueryPageList', { keywords: '配电箱', pageNum: 1, pageSize: 9999 })
  expect((await toDo('works-builder')).list.map(({ operationDesc }: { operationDesc: string }) => operationDesc)).toEqual(['2个配电箱待施工'])
  expect((await toDo('works-supervisor')).list.map(({ operationDesc }: { operationDesc: string }) => operationDesc)).toEqual(['1个配电箱待审核，1份变更单待审核'])
})
