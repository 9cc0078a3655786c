// @vitest-environment node
import { beforeEach, describe, expect, test, vi } from 'vitest'
import { freshDepot } from '../testing'

// Only Date is faked, so timers run as usual. The month counts from 0, so 4 is May, and 10:30 is
// the time that the createTime of new records must show.
vi.useFakeTimers({ toFake: ['Date'], now: new Date(2024, 4, 15, 10, 30) })

const today = '2024-05-15'
let depot: ReturnType<typeof freshDepot>
// Each test gets its own depot, so changes don't carry over and the same train set can be used
// again from its first status.
beforeEach(() => { depot = freshDepot() })

interface Task { id: number; taskStatus: string }
/**
 * Asks the depot anew at each call, because a task's status changes with its records. The first
 * task found for the day is taken.
 */
const taskOf = async (emuId: string): Promise<Task> =>
  (await depot.captain.post('/system/plan/findList', { emuId, planDate: today }))[0]
const status = async (emuId: string) => (await taskOf(emuId)).taskStatus

/**
 * A complete daily cleaning problem, from which tests change single fields. In dealInitialOpinion,
 * 0 asks for rework and 1 doesn't; the empty text also counts as rework, as the reopened task
 * below shows.
 */
const problem = {
  dealInitialOpinion: '', carriageNo: 3, projectType: 2, checkContent: '座椅网兜清洁', problemId: 905,
  company: '动车所内', pageNum: 1, pageSize: 1, desc: '网兜内有空水瓶', urls: ['/files/1.jpg']
}
const page = (taskId: number, pageNum = 1, pageSize = 10) => ({ taskId, pageNum, pageSize })
/**
 * Works because the list is newest first.
 */
const newest = async (taskId: number) => (await depot.leader.post('/system/feedback/list', page(taskId))).list[0]
const pass = { dealDuplicateOption: 1, dealReason: '已整改到位' }
const fail = { dealDuplicateOption: 0, dealReason: '仍有残留' }

describe('the depot\'s own loop', () => {
  test('a problem is found, inspected, answered, failed, answered again and passed', async () => {
    const emuId = 'CRH1A-A-1187'
    const { id: taskId } = await taskOf(emuId)
    await depot.checker.post('/system/feedback/addForChecker', { ...problem, dealInitialOpinion: 0, taskId, emuId })
    const { list } = await depot.checker.post('/system/feedback/list', page(taskId))
    expect(list).toMatchObject([{ carriageNo: 3, checkContent: '座椅网兜清洁', problemDesc: '网兜内有空水瓶', createTime: `${today} 10:30:00` }])
    await depot.checker.post('/system/feedback/completeInspection', list)
    expect(await status(emuId)).toBe('4')

    const [{ id }] = (await depot.captain.post('/system/feedback/checkerList', page(taskId))).list
    const answer = { id, taskId, emuId, feedbackDescription: '已清理', urls: ['/files/2.jpg'] }
    // Nothing has been answered yet, so there is nothing to recheck, and the refusal names the
    // record's present status.
    expect(await depot.checker.refused('/system/feedback/recheck', { id, taskId, ...pass })).toContain('待整改')
    expect(await depot.captain.refused('/system/feedback/giveFeedbackMaster', { ...answer, urls: [] })).toBe('请上传图片！')
    await depot.captain.post('/system/feedback/giveFeedbackMaster', answer)
    // The same answer is refused the second time, because the record now waits for the checker.
    expect(await depot.captain.refused('/system/feedback/giveFeedbackMaster', answer)).toContain('待质检员检查')
    expect((await depot.captain.post('/system/feedback/checkerList', page(taskId))).list).toEqual([])

    // The route that gave the captain an empty list shows the checker this record: the asker's
    // permission selects the status.
    expect((await depot.checker.post('/system/feedback/checkerList', page(taskId))).list).toMatchObject([{ id, problemStatus: '待质检员检查' }])
    expect(await depot.checker.post('/system/feedback/feedBackDetailForChecker', { id })).toMatchObject({
      feedbackDescription: '已清理',
      qualityFeedbackAttachList: [{ attachmentPath: '/files/1.jpg' }],
      qualityFeedbackAttachMasterList: [{ attachmentPath: '/files/2.jpg' }]
    })
    // A verdict without a choice is refused and leaves the record waiting, so the next call can
    // still fail it.
    expect(await depot.checker.refused('/system/feedback/recheck', { id, taskId })).toBe('请选择处理意见')
    await depot.checker.post('/system/feedback/recheck', { id, taskId, ...fail })
    expect((await depot.captain.post('/system/feedback/checkerList', page(taskId))).list).toMatchObject([{ id, problemStatus: '待整改' }])

    // Both answer routes share one handler, so the spare parts user can answer a problem the
    // captain answered before.
    await depot.spareParts.post('/system/feedback/giveFeedbackSupply', { ...answer, feedbackDescription: '再次清理' })
    await depot.checker.post('/system/feedback/recheck', { id, taskId, ...pass })
    expect(await status(emuId)).toBe('5')
  })

  test('an inspection without rework completes the task; a new problem reopens it', async () => {
    const emuId = 'CRH1A-A-1187'
    const { id: taskId } = await taskOf(emuId)
    expect(await depot.checker.refused('/system/feedback/completeInspection', [])).toBe('没有可提交的检查记录')
    await depot.checker.post('/system/feedback/addForChecker', { ...problem, dealInitialOpinion: 1, taskId })
    // No problem needs rework, so the inspection takes the task straight to '5'.
    await depot.checker.post('/system/feedback/completeInspection', [await newest(taskId)])
    expect(await status(emuId)).toBe('5')

    await depot.checker.post('/system/feedback/addForChecker', { ...problem, taskId })
    expect(await status(emuId)).toBe('4')
    const { id } = await newest(taskId)
    // The id is sent twice, but only one record may go: the first problem has to remain, hence the
    // total of 1.
    await depot.checker.post('/system/feedback/delete', [id, id])
    expect(await status(emuId)).toBe('5')
    expect((await depot.checker.post('/system/feedback/list', page(taskId))).total).toBe(1)
  })

  test.each([
    ['车厢号不能为空', { carriageNo: '' }],
    ['请选择项目类型', { projectType: '' }],
    ['检查项目不能为空', { checkContent: '' }],
    ['请输入详细描述', { desc: null }],
    ['任务不存在或已取消', { taskId: 1 }]
  ])('an invalid problem is refused: %s', async (reason, fault) => {
    const { id: taskId } = await taskOf('CR400BF-B-5102')
    // fault is spread last, so it replaces the valid value, and in the last row the valid taskId
    // too.
    expect(await depot.leader.refused('/system/feedback/addForTeamLeader', { ...problem, taskId, ...fault })).toBe(reason)
  })

  test('problems can\'t be reported before the task has started', async () => {
    const { id: taskId } = await taskOf('CRH2A-2088')
    // The task exists, so it is its status that leads to the refusal.
    expect(await depot.leader.refused('/system/feedback/addForTeamLeader', { ...problem, taskId })).toContain('未开始')
  })

  test('lists are paged, newest first, and a page past the end is empty', async () => {
    const { id: taskId } = await taskOf('CRH380B-3711')
    const pages = await Promise.all([1, 2, 3].map(number => depot.checker.post('/system/feedback/list', page(taskId, number))))
    // Fifteen records in pages of ten: 10, 5 and none.
    expect(pages.map(({ list }) => list.length)).toEqual([10, 5, 0])
    expect(pages[0].list[0].createTime > pages[1].list[0].createTime).toBe(true)
    for (const who of [depot.captain, depot.checker]) {
      // One entry on the second page of five means six entries for each role, counted after the
      // filter by status.
      expect((await who.post('/system/feedback/checkerList', page(taskId, 2, 5))).list).toHaveLength(1)
    }
  })
})

describe('between passenger section and depot', () => {
  const emuId = 'CRH380A-2655'
  // The passenger section sends an empty taskId and the projectType as text; the depot has to find
  // the day's task by itself.
  const found = {
    ...problem, emuId, trainCode: 'G1031', taskId: '', dealInitialOpinion: 0, problemStatus: '待整改', projectType: '2',
    deduction: '-1.5', company: '客运部门', passengerSection: '客运部门'
  }
  const day = { emuId, trainCode: 'G1031', checkDate: today, pageNum: 1, pageSize: 10 }
  const ofSection = async () => (await depot.section.post('/system/feedback/passengerList', day)).list

  test('the depot answers what the passenger section finds, and the section rechecks it', async () => {
    expect(await status(emuId)).toBe('5')
    await depot.section.post('/system/feedback/checkAddForPassengerSection', day)
    await depot.section.post('/system/feedback/addForPassengerSection', found)
    const [{ id, taskId }] = await ofSection()
    expect(taskId).toBe((await taskOf(emuId)).id)
    expect(await status(emuId)).toBe('4')

    const answer = { id, taskId, emuId, feedbackDescription: '已清理', urls: ['/files/2.jpg'] }
    expect((await depot.captain.post('/system/feedback/checkerList', page(taskId))).list).toMatchObject([{ id, dealCategory: '需返工' }])
    await depot.captain.post('/system/feedback/giveFeedbackMaster', answer)
    expect(await ofSection()).toMatchObject([{ id, problemStatus: '待客运段复检' }])
    // A record that waits for the passenger section's recheck doesn't keep the task open.
    expect(await status(emuId)).toBe('5')
    // The depot's checker can't pass this record in the section's place, since the depot's recheck
    // accepts another status.
    expect(await depot.checker.refused('/system/feedback/recheck', { id, ...pass })).toContain('待客运段复检')

    // The id goes out as text here and as a number further down; both have to find the record.
    await depot.section.post('/system/feedback/passengerSectionRecheck', { id: String(id), taskId, ...fail })
    expect(await status(emuId)).toBe('4')
    await depot.captain.post('/system/feedback/giveFeedbackMaster', { ...answer, feedbackDescription: '再次清理' })
    // A failed recheck keeps the earlier answer, so both are returned, the older one first.
    expect((await depot.section.post('/system/feedback/detail', { id: String(id), emuId })).qualityFeedXMBZGFKBacks)
      .toMatchObject([{ feedbackDescription: '已清理' }, { feedbackDescription: '再次清理' }])
    await depot.section.post('/system/feedback/passengerSectionRecheck', { id, taskId, ...pass })
    expect(await ofSection()).toMatchObject([{ id, problemStatus: '已完成' }])
    expect(await status(emuId)).toBe('5')
  })

  test('a problem without rework is done at once', async () => {
    // No rework means no answer and no recheck, and the task stays completed. The pictures may be
    // missing here.
    await depot.section.post('/system/feedback/addForPassengerSection', { ...found, dealInitialOpinion: 1, urls: [] })
    expect(await ofSection()).toMatchObject([{ problemStatus: '已完成' }])
    expect(await status(emuId)).toBe('5')
  })

  test.each([
    ['当日无入所作业计划', { checkDate: '2024-05-12' }],
    ['已确认出库', { emuId: 'CR300BF-5016' }]
  ])('nothing can be added: %s', async (reason, changed) => {
    // Each row changes one field of a request that is otherwise accepted, as the first test of
    // this group shows.
    expect(await depot.section.refused('/system/feedback/checkAddForPassengerSection', { ...day, ...changed })).toContain(reason)
  })

  test('the depot can\'t delete the passenger section\'s records', async () => {
    await depot.section.post('/system/feedback/addForPassengerSection', found)
    const [{ id }] = await ofSection()
    // The leader holds the permission to delete, so the refusal comes from the record's source and
    // not from the route's key.
    expect(await depot.leader.refused('/system/feedback/delete', [id])).toBe('客运段反馈的问题只能由客运段删除')
    await depot.section.post('/system/feedback/delete', [id])
    expect(await ofSection()).toEqual([])
  })
})

test('spare parts are listed with the task\'s problems and need no answer', async () => {
  const emuId = 'CR400BF-B-5102'
  const { id: taskId } = await taskOf(emuId)
  const spare = { ...problem, projectType: 1, checkContent: '卷纸补充', desc: '补充卷纸10卷', taskId: String(taskId), startTime: `${today} 10:00:00` }
  // The refused request must store nothing; the newest record read below comes from the next call.
  expect(await depot.spareParts.refused('/system/feedback/addForSupply', { ...spare, urls: [] })).toBe('您必须上传至少一张图片')
  await depot.spareParts.post('/system/feedback/addForSupply', spare)
  const { id, remark } = await newest(taskId)
  expect(remark).toBe('补充卷纸10卷')
  expect(await depot.spareParts.post('/system/supply/detail', { id, taskId, emuId }))
    .toMatchObject({ carriageNo: 3, item: '卷纸补充', remark, spareSupplyAttachList: [{ attachPath: '/files/1.jpg' }] })
  const pending = (await depot.spareParts.post('/system/feedback/checkerList', page(taskId))).list
  // The record is in the task's list, but it isn't waiting for anybody to put it right.
  expect(pending.map((each: { id: number }) => each.id)).not.toContain(id)
})

test('carriages follow the formation; a train set without one is refused', async () => {
  expect(await depot.leader.post('/system/supply/getCarriages', { bottomNum: 'CRH380AL-2541' })).toHaveLength(16)
  // Without a number of carriages no list can be built, so the request is refused rather than
  // answered with an empty list.
  expect(await depot.leader.refused('/system/supply/getCarriages', { bottomNum: 'CR400AF-S-2301' })).toContain('未维护编组信息')
})
