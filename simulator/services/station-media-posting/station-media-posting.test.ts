/*
 * Drives one open operation of the station service from the to-do list to the records. The
 * operation leads to a station, and both together select the media to hand in. The hand-in is
 * refused while photos are missing, passes once each medium has one, and is refused again as a
 * repeat. The count of open operations is taken before and after, and has to fall by exactly one.
 */
import { expect, test } from 'vitest'
import { tryOut } from '../../framework/testing'
import service from '.'

test('media are submitted once, with their photos, and an order without open media moves to the records', async () => {
  const { get, post, refused } = tryOut(service)('posting-station')
  const count = () => get('/point-publish-operation/getToDoOperationCount')
  const [operation] = (await post('/point-publish-operation/getPageList', { statusFlag: 1, dateRangeType: '0', stationName: '', pageNum: 1, pageSize: 10 })).list
  const waiting = await count()
  // Takes the first station only, so the empty list expected at the end needs an operation with no
  // second open station.
  const [{ station }] = await post('/point-publish-operation/getStationSelectionList', operation)
  const where = { operationNum: operation.operationNum, workOrderNum: operation.workOrderNum, station }
  const mediaNumList = (await post('/point-publish-operation/getMediaSelectionList', where)).map(({ mediaNum }: { mediaNum: string }) => mediaNum)
  const handIn = { ...where, mediaNumList }

  expect(await refused('/point-publish-operation/submitToAudit', handIn)).toBe('媒体点位缺少作业照片')
  for (const mediaNum of mediaNumList) {
    expect(await post('/point-publish-attachment/add', { ...where, mediaNum, attachType: 1, attachUrl: 'http://store/1.jpg' })).toMatchObject({ id: expect.any(Number), mediaNum })
  }
  await post('/point-publish-operation/submitToAudit', handIn)
  expect(await refused('/point-publish-operation/submitToAudit', handIn)).toBe('所选媒体点位已提交，请勿重复提交')
  expect(await post('/point-publish-operation/getStationSelectionList', operation)).toEqual([])
  expect(await count()).toBe(waiting - 1)
})
