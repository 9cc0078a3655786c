// @vitest-environment node
import { beforeEach, describe, expect, it } from 'vitest'
import { openDesk, type Data } from './testing'

/**
 * The body of an inspection in order, which the tests below spread and override. The blank id
 * makes submit open a new order; a repeated inspection sends its existing id instead. Reviewer
 * 311002 is the user that the tests call 'manager'.
 */
const report = {
  id: '', inspectDate: '2026-03-01', companyId: 3100, companyName: '云州分公司', deptId: 3110, deptName: '云州南站经营部',
  stationId: 41007, stationName: '云州北站', reviewerId: 311002, reviewerName: '周文静', address: '云州北站', workType: '经营部日常广告媒体巡查',
  isCheckOk: 1, otherType: '无其他情况', otherRemark: '', mediaNum: '', mediaId: null, reportFlag: false,
  influencePublishResultFlag: false, ledUrls: ['/files/led.jpg'], otherUrls: []
}
/**
 * Still sends isCheckOk 1, yet the detail of such an order is expected to show 2, so the value
 * sent isn't the one that counts.
 */
const otherCase = { ...report, otherType: '画面遮挡', mediaNum: 'YZB-HD-002', otherUrls: ['/files/other.jpg'] }
/**
 * Becomes the report of a fault found during an inspection once a test adds that inspection's
 * workOrderId.
 */
const fault = {
  ...report, faultBigTypeDicId: 121, faultBigTypeDicValue: '灯箱照明故障', faultSmallTypeDicId: 1211,
  faultSmallTypeDicValue: '平面灯箱故障', faultPhenomenonId: 211, remark: '整箱不亮', faultUrls: [], deviceCode: 'YZB-HD-001'
}

let desk: ReturnType<typeof openDesk>
/**
 * The order that act, detail and rowOf work on. It isn't reset between tests, so each test has to
 * submit first.
 */
let id: number

beforeEach(() => { desk = openDesk() })

const submit = async (body: object) => { id = await desk.ask('inspector', '/rm/submit', body) }
const act = (who: string, action: string, body: object = {}) => desk.ask(who, `/rm/${action}`, { workOrderId: id, ...body })
const detail = (who = 'inspector'): Promise<Data> => desk.ask(who, '/rm/dailypatrolinspectionDetail', { id })
/**
 * A fault order can carry the workOrderId of the inspection it came from. Rows with a faultOrderId
 * are skipped so that only the inspection itself is found.
 */
const rowOf = async (who: string): Promise<Data> => (await desk.pending(who)).find(order => order.workOrderId === id && !order.faultOrderId)

/**
 * Checks that the order is pending for this user and for none of the other three. With '' it must
 * be pending for nobody, and the expected object is ignored. A user outside the list, such as
 * 'colleague', would be treated like ''.
 */
async function waitsFor(who: string, expected: object) {
  for (const each of ['inspector', 'manager', 'salesman', 'admin']) {
    const row = await rowOf(each)
    if (each === who) expect(row).toMatchObject(expected)
    else expect(row, each).toBeUndefined()
  }
}

describe('an inspection in order', () => {
  it('is rejected, repeated under the same id, and approved', async () => {
    await submit(report)
    await waitsFor('manager', { processTypeName: '日常巡检', processName: '等待审核' })
    await act('manager', 'reject', { remark: '照片不清晰', resultJson: { remark: '照片不清晰', attitude: '0' } })
    await waitsFor('inspector', { processName: '重新巡检' })
    expect(await detail()).toMatchObject({ remark: '照片不清晰', led: ['/files/led.jpg'] })
    // Kept apart because submit overwrites id with whatever the service returns.
    const first = id
    await submit({ ...report, id, ledUrls: ['/files/sharp.jpg'] })
    expect(id).toBe(first)
    await act('manager', 'approved', { resultJson: { remark: '', attitude: '1' } })
    await waitsFor('', {})
    expect(await detail()).toMatchObject({ processName: '审核通过', led: ['/files/sharp.jpg'] })
    // With no pending step left, the refusal names the order's outcome, as checkTurn does.
    expect(await desk.refused('manager', '/rm/approved', { workOrderId: id })).toContain('审核通过')
  })

  // Reads the row directly because waitsFor doesn't look at the colleague's list.
  it('returns to a colleague from another service too', async () => {
    id = await desk.ask('colleague', '/rm/submit', report)
    await act('manager', 'reject', { remark: '' })
    expect(await rowOf('colleague')).toMatchObject({ processName: '重新巡检', submitterName: '陈志远' })
  })

  // checkTurn compares the step's name before its processor. The engineer's action fits the step,
  // so the person is refused; the inspector's doesn't fit a step that waits for review, so the
  // step is named.
  it('can be decided only by its reviewer', async () => {
    await submit(report)
    expect(await desk.refused('engineer', '/rm/approved', { workOrderId: id })).toContain('由周文静处理')
    expect(await desk.refused('inspector', '/rm/submit', { ...report, id })).toContain('不能进行此操作')
  })
})

describe('an inspection that found a fault', () => {
  // The order stays with its own inspector until the fault report arrives. The report then
  // completes it, puts the inspection first in the fault order's log, and blocks both a second
  // report and deletion.
  it('waits for its fault report, which completes it', async () => {
    await submit({ ...report, isCheckOk: 0 })
    await waitsFor('inspector', { processName: '日常巡检', processTypeName: '故障报修' })
    expect((await detail()).showSubmitFaultOrderFlag).toBe(true)
    const faultOrderId = await desk.ask('inspector', '/faultOrder/createFaultOrder', { ...fault, workOrderId: id })
    await waitsFor('', {})
    expect(await desk.ask('manager', '/faultOrder/faultOrderId', { id: faultOrderId })).toMatchObject({ workOrderId: id })
    expect((await desk.ask('manager', '/faultOrder/processLogList', { faultOrderId }))[0])
      .toMatchObject({ processName: '日常巡检', workOrderId: id, createBy: '陈晓峰' })
    expect(await desk.refused('inspector', '/faultOrder/createFaultOrder', { ...fault, workOrderId: id })).toContain('请勿重复提交')
    expect(await desk.refused('admin', `/dataManager/deleteRmWorkOder?id=${id}`, { id })).toContain('已关联故障单')
  })

  it('can be withdrawn by the inspector, but by others only with the permission', async () => {
    await submit({ ...report, isCheckOk: 0 })
    expect(await desk.refused('salesman', `/dataManager/deleteRmWorkOder?id=${id}`, { id })).toContain('暂无权限')
    await desk.ask('inspector', `/dataManager/deleteRmWorkOder?id=${id}`, { id })
    await waitsFor('', {})
  })
})

describe('another case', () => {
  const closed = { remark: '已清理', cancelImgUrl: ['/files/clean.jpg'] }
  // What a pending row shows for a case: processStatus stays 'EMPTY' at every stage, so only
  // lastProcessStatus tells the stages apart.
  const state = (lastProcessStatus: string) => ({ machineState: '2', processStatus: 'EMPTY', lastProcessStatus })

  // Runs after the outer beforeEach, so desk is already open. The returned promise makes Vitest
  // wait until id is set.
  beforeEach(() => submit(otherCase))

  // After a refusal the salesman's state is HANDLE_AGENT, not the WAIT_CANCELA_AGEN of the first
  // hand-over, though the same action closes the case out from both.
  it('is handed over, closed out, refused, closed out again and confirmed from the pending list', async () => {
    await waitsFor('manager', state('CHECKING'))
    await act('manager', 'waitCancel', { processorId: 311003, processorName: '刘子昂' })
    await waitsFor('salesman', state('WAIT_CANCELA_AGEN'))
    await act('salesman', 'cancelWaitConfire', closed)
    await waitsFor('manager', state('CANCEL_WAIT_CONFIRM'))
    await act('manager', 'rejectCancel', { remark: '仍有遮挡' })
    await waitsFor('salesman', state('HANDLE_AGENT'))
    await act('salesman', 'cancelWaitConfire', closed)
    await act('manager', 'confire', { remark: '同意' })
    await waitsFor('', {})
    expect(await detail()).toMatchObject({ isCheckOk: 2, processName: '已销号', cancelerName: '刘子昂', cancel: closed.cancelImgUrl })
  })

  // cancelWaitConfire needs a case that was handed over. The manager who still holds it uses
  // cancel, which ends it without a confirmation.
  it('can be closed out by the manager directly', async () => {
    expect(await desk.refused('manager', '/rm/cancelWaitConfire', { workOrderId: id, ...closed })).toContain('不能进行此操作')
    await act('manager', 'cancel', closed)
    await waitsFor('', {})
  })

  it('goes through the same steps as a close-out record', async () => {
    // Gives undefined when the record isn't in the list of that queryType, which is how the test
    // sees it move from one list to another.
    const list = async (who: string, queryType: string): Promise<Data> => {
      const rows = await desk.ask(who, '/cancelNumber/pageList', { pageNum: 1, pageSize: 99, keyword: '', queryTime: '', queryType, offset: '' })
      return rows.list.find((record: Data) => record.id === id)
    }
    const audit = (who: string, body: object) => desk.ask(who, '/cancelNumber/audit', { id, ...body })
    // From the salesman, CANCEL_FINISH only leads to the manager's confirmation; the case ends
    // when the manager sends the same node with approveFlag true.
    const closeOut = { cancelUrls: ['/files/clean.jpg'], cancellationRemark: '已清理', nextNode: 'CANCEL_FINISH' }
    const flags = async (who: string) => {
      const { cancellationStatus, isManage, isSalesman } = await desk.ask(who, '/cancelNumber/detail', { id })
      return [cancellationStatus, isManage, isSalesman]
    }

    // Compared as a difference, so the test doesn't depend on how many other records are waiting.
    const before = await desk.read('manager', '/cancelNumber/getNoticeMsgQuanatity')
    expect(await flags('manager')).toEqual(['CANCEL_UN', true, false])
    expect(await desk.refused('salesman', '/cancelNumber/audit', { id, ...closeOut })).toContain('由周文静处理')
    await audit('manager', { handoverPersonId: 311003, handoverPersonName: '刘子昂', nextNode: 'CANCEL_HANDOVER' })
    expect(await desk.read('manager', '/cancelNumber/getNoticeMsgQuanatity')).toBe(before - 1)
    expect(await list('manager', '待处理')).toBeUndefined()
    expect(await flags('salesman')).toEqual(['CANCEL_HANDOVER', false, true])
    await audit('salesman', closeOut)
    expect(await flags('manager')).toEqual(['CANCEL_WAIT_CONFIRME', true, false])
    // A refusal names CANCEL_HANDOVER as the next node, which returns the record to the salesman
    // with auditComments as its refundReason.
    await audit('manager', { approveFlag: false, auditComments: '仍有遮挡', nextNode: 'CANCEL_HANDOVER' })
    expect(await list('salesman', '待处理')).toMatchObject({ cancellationStatus: 'CANCEL_HANDOVER', refundReason: '仍有遮挡' })
    await audit('salesman', closeOut)
    await audit('manager', { approveFlag: true, auditComments: '', nextNode: 'CANCEL_FINISH' })
    expect(await list('salesman', '待处理')).toBeUndefined()
    for (const who of ['manager', 'salesman']) {
      expect(await list(who, '已完成')).toMatchObject({ cancellationStatusName: '已销号', cancellationRemark: '已清理', isManage: false })
    }
    expect(await desk.ask('manager', '/cancelNumber/detail', { id: 1 })).toEqual({})
  })
})
