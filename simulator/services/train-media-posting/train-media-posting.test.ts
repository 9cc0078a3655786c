/*
 * Takes jobs of all three kinds through their states, using the endpoints as the posting-train
 * user. The first test reads and submits a posting; the second does the same for a replacement and
 * a report, whose photos are uploaded by separate requests before the submission. Steps tried too
 * early or twice are expected to be refused with the exact message. Each test gets its own worker
 * and picks its job from a list, so no ids are fixed.
 */
import { expect, test } from 'vitest'
import { tryOut } from '../../framework/testing'
import service from '.'

/**
 * The widest time range and a page larger than any sample list, so that totals can be compared
 * with the unlimited count and each job is on the first page.
 */
const query = { queryTime: '近六月', keywords: '', pageNum: 1, pageSize: 50 }
const worker = () => tryOut(service)('posting-train')

test('a posting is read, submitted once with its photo, and counts as done', async () => {
  const { get, post, refused } = worker()
  const toDo = () => post('/plan/queryPageList', { ...query, operationFinishFlag: 0, statusFlag: 1 })
  const { list, total } = await toDo()
  expect(await post('/plan/msgCount', { operationFinishFlag: 0 })).toBe(total)
  // Picks a posting that hasn't been read, since about half of the open ones already have isFinish
  // 1 and would fail the first refusal below.
  const { id } = list.find((work: { isFinish: number }) => !work.isFinish)
  const handIn = { id, operationAttachUrl: 'http://store/1.jpg' }
  expect(await refused('/plan/updateSiteOperator', handIn)).toBe('该工单未阅或已提交')
  await post('/plan/deployAccept', { id })
  expect(await refused('/plan/updateSiteOperator', { id })).toBe('请上传作业完成图片')
  await post('/plan/updateSiteOperator', handIn)
  expect(await refused('/plan/updateSiteOperator', handIn)).toBe('该工单未阅或已提交')
  expect(await get(`/plan/detail?id=${id}`)).toMatchObject({ operationFinishFlag: 1, operationAttachUrl: 'http://store/1.jpg' })
  expect((await toDo()).total).toBe(total - 1)
})

test('a replacement and a report can be submitted only with uploaded photos', async () => {
  const { post, refused } = worker()
  // For replacements, flag 1 selects the open ones; 2 would select those done.
  const supplement = (await post('/clp/queryPageList', { ...query, operationFinishFlag: 1, statusFlag: null })).list[0]
  const attId = await post('/clp/uploadSiteOperator', { id: supplement.id, operationAttachUrl: 'http://store/2.jpg' })
  await post('/clp/deleteSiteOperator', { id: supplement.id, attId })
  // After the deletion at most the PDF is left, which doesn't count as a photo.
  expect(await refused('/clp/submit', supplement)).toBe('请上传作业完成图片')
  await post('/clp/uploadSiteOperator', { id: supplement.id, operationAttachUrl: 'http://store/3.jpg' })
  await post('/clp/submit', supplement)

  // Reports are chosen by trainManageCheckFlag alone; the other flags have no effect. The first
  // open report is unread, so it can be accepted.
  const { id } = (await post('/plan/manage/queryPageList', { ...query, operationFinishFlag: 1, statusFlag: null, trainManageCheckFlag: 0 })).list[0]
  await post('/plan/manage/accept', { id })
  expect(await refused('/plan/manage/submit', { id })).toBe('请上传经营部反馈图片')
  for (const photo of [1, 2, 3]) await post('/media/att/add', { mediaId: id, attachmentUrl: `http://store/${photo}.jpg` })
  expect(await refused('/media/att/add', { mediaId: id, attachmentUrl: 'http://store/4.jpg' })).toBe('最多上传3张反馈图片')
  await post('/plan/manage/submit', { id })
  expect((await post('/plan/manage/queryPageList', { ...query, trainManageCheckFlag: 1 })).list.map((work: { id: number }) => work.id)).toContain(id)
})
