// @vitest-environment node
import { beforeEach, describe, expect, it } from 'vitest'
import { openDesk, type Data } from './testing'

const station = {
  companyId: 3100, companyName: '云州分公司', deptId: 3110, deptName: '云州南站经营部', stationId: 41007, stationName: '云州北站'
}
/**
 * The body of an ordinary fault report. The blank faultOrderId goes with a new order, and
 * faultUrls come back later as the pictures from before a poster change.
 */
const report = {
  ...station, inspectDate: '2026-03-01', reviewerId: 311002, reviewerName: '周文静', deviceCode: 'YZB-HD-001', mediaId: null,
  faultBigTypeDicId: 121, faultBigTypeDicValue: '灯箱照明故障', faultSmallTypeDicId: 1211, faultSmallTypeDicValue: '平面灯箱故障',
  workType: '平面灯箱故障', faultPhenomenonId: 211, remark: '整箱不亮', faultUrls: ['/files/a.jpg'], faultOrderId: ''
}
/**
 * Differs from the ordinary report only in its fault types and workType, which is enough for the
 * order to get specialProcessFlag true.
 */
const pictureReport = {
  ...report, faultBigTypeDicId: 127, faultBigTypeDicValue: '画面破损',
  faultSmallTypeDicId: 1271, faultSmallTypeDicValue: '灯箱画布破损', workType: '灯箱画布破损'
}
/**
 * In a decision, reviewerId names who handles the next step, not who decides. Here it is the
 * firm's contact, the user called 'maintenance'.
 */
const firm = { reviewerId: 510001, reviewerName: '罗大伟' }
/**
 * attitude '1' agrees and '0' rejects. The image orders below send the number 1 instead, so both
 * forms have to be accepted.
 */
const agree = { resultJson: { remark: '同意', attitude: '1' } }
const reject = { resultJson: { remark: '仍有故障', attitude: '0' } }
/**
 * worksiteUserId picks who confirms the work on site, here the user called 'protector'. The
 * formValue '1.5' is the figure later expected as the order's workDays, as siteInOrder leaves that
 * field blank.
 */
const work = {
  faultReason: '电源老化', fixResult: '更换电源', operationCompany: '恒光', operator: '罗大伟', workDate: '2026-03-02',
  beforeFixUrls: ['/files/b.jpg'], afterFixUrls: ['/files/c.jpg'], resultJson: {}, timeoutReason: '',
  mediaWblxVOList: [{ dicValue: '人工', formValue: '1.5' }], worksiteUserId: 311004, worksiteUserName: '吴建平'
}
const siteInOrder = { workDate: '2026-03-02', workDays: '', worksiteStatus: 1, problemList: [] }

let desk: ReturnType<typeof openDesk>
/**
 * Set by file, or by hand in the test of late firms. The helpers below use it, so a test needs an
 * order before it calls them.
 */
let id: number

beforeEach(() => { desk = openDesk() })

const file = async (body: object = report) => { id = await desk.ask('inspector', '/faultOrder/createFaultOrder', body) }
const decide = (who: string, action: string, body: object) => desk.ask(who, `/faultOrder/${action}`, { faultOrderId: id, ...body })
const detail = (who = 'inspector'): Promise<Data> => desk.ask(who, '/faultOrder/faultOrderId', { id })
/**
 * Turns each step into "name processor status", so that a whole history can be compared as a list
 * of texts.
 */
const logged = async () => (await desk.ask('inspector', '/faultOrder/processLogList', { faultOrderId: id }))
  .map((step: Data) => `${step.processName} ${step.processorName} ${step.processStatus}`)

/** Checks that the order is pending at this step for this user only, and that it is counted. */
async function waitsFor(who: string, processName: string) {
  // A user without the order gives undefined, which is expected of all but the named one. With ''
  // the order must be pending for none of the eight.
  for (const each of ['inspector', 'manager', 'salesman', 'engineer', 'engineering-head', 'maintenance', 'protector', 'admin']) {
    const rows = await desk.pending(each)
    const row = rows.find(order => order.faultOrderId === id)
    expect(row?.processName, each).toBe(each === who ? processName : undefined)
    // The count has to match the whole pending list, not just this order, and comes as a list with
    // one number.
    expect(await desk.ask(each, '/mission/SumOrderNum')).toEqual([rows.length])
  }
}

/**
 * Takes an order that waits for the firm and leaves it with the manager for the final decision. It
 * can run again after a rejection, because the order is then back with the firm.
 */
async function repairAndCheck() {
  await waitsFor('maintenance', '等待维保单位维修')
  await decide('maintenance', 'createOperationOrder', work)
  await waitsFor('protector', '等待防护员确认')
  // Bypasses decide because this action takes the order's id as orderId, not faultOrderId.
  await desk.ask('protector', '/faultOrder/fieldStaffCheck', { orderId: id, ...siteInOrder })
  await waitsFor('manager', '等待经营部经理确认')
}

describe('an ordinary fault order', () => {
  it.each([
    ['within warranty', { warrantyExpiration: 0 }, null],
    ['under contract', { warrantyExpiration: 1, contractId: 7101 }, 7101]
  ])('is handled from report to completion: %s', async (_, choice, contractId) => {
    await file()
    await waitsFor('manager', '等待经营部批准')
    // Although an engineer is named, the order goes straight to the firm; in the tests of ordinary
    // orders, only warrantyExpiration 2 brings engineering in.
    await decide('manager', 'businessApprove', { ...firm, ...choice, remark: '', engFullUserId: 318002 })
    expect(await detail()).toMatchObject({ ...choice, contractId, operatorName: '罗大伟', specialProcessFlag: false })
    await repairAndCheck()
    await decide('manager', 'businessConfirm', agree)
    await waitsFor('', '')
    expect(await detail()).toMatchObject({ currentProcessName: '已完结', workDays: '1.5' })
    // Compared in full, so an extra step would fail as much as a missing one. The report itself
    // counts as the first step, already done.
    expect(await logged()).toEqual([
      '故障报修 陈晓峰 SUBMIT', '等待经营部批准 周文静 BUSINESS_APPROVE', '等待维保单位维修 罗大伟 OPERATION_ORDER',
      '等待防护员确认 吴建平 FIELD_STAFF_CHECK', '等待经营部经理确认 周文静 BUSINESS_CONFIRM'
    ])
  })

  it('returns to the firm if the manager rejects the repair', async () => {
    await file()
    await decide('manager', 'businessApprove', { ...firm, warrantyExpiration: 0 })
    await repairAndCheck()
    await decide('manager', 'businessConfirm', reject)
    await repairAndCheck()
    await decide('manager', 'businessConfirm', agree)
    await waitsFor('', '')
  })

  it('is dispatched by engineering in special cases, and under a contract only if the head of engineering agrees', async () => {
    await file()
    // A blank reviewerId with a placeholder name means that no firm is chosen yet. The order still
    // reaches the engineer although engFullUserId is blank too.
    await decide('manager', 'businessApprove', { reviewerId: '', reviewerName: '待选择', warrantyExpiration: 2, engFullUserId: '' })
    await waitsFor('engineer', '等待工程部专职确认')
    expect(await detail()).toMatchObject({ warrantyExpiration: 2, operator: '' })
    // Each rejection goes back one step: from the engineer to the manager, and below from the head
    // of engineering to the engineer.
    await decide('engineer', 'engineerConfirm', reject)
    await waitsFor('manager', '等待经营部批准')
    await decide('manager', 'businessApprove', { warrantyExpiration: 2, engFullUserId: 318002 })
    const underContract = { ...agree, ...firm, warrantyExpiration: 1, contractId: 7101 }
    // The contract (warrantyExpiration 1) adds the step for the head of engineering. In the next
    // test the engineer dispatches within warranty (0), and the order goes to the firm at once.
    await decide('engineer', 'engineerConfirm', underContract)
    await waitsFor('engineering-head', '等待工程部主管确认')
    await decide('engineering-head', 'leaderCheck', reject)
    await waitsFor('engineer', '等待工程部专职确认')
    await decide('engineer', 'engineerConfirm', underContract)
    await decide('engineering-head', 'leaderCheck', agree)
    await repairAndCheck()
  })

  it('can be dispatched again by the same engineer until the firm has reported', async () => {
    await file()
    await decide('manager', 'businessApprove', { warrantyExpiration: 2, engFullUserId: 318002 })
    await decide('engineer', 'engineerConfirm', { ...agree, reviewerId: 530001, warrantyExpiration: 0 })
    // The flag depends on who asks: 1 for the engineer who dispatched the order, 0 for the
    // manager.
    expect(await detail('engineer')).toMatchObject({ orderStatus: 'ENGE_CONFIRM', engineerFallbackFlag: 1 })
    expect(await detail('manager')).toMatchObject({ engineerFallbackFlag: 0 })
    // Replaces contact 530001 with 510001. repairAndCheck then proves the change, since it starts
    // by expecting the order in the new contact's list only.
    await desk.ask('engineer', '/faultOrder/fallbackEngineerConfirm', { id, faultOrderId: id, ...firm, warrantyExpiration: 0 })
    await repairAndCheck()
    expect(await desk.refused('engineer', '/faultOrder/fallbackEngineerConfirm', { id, ...firm, warrantyExpiration: 0 }))
      .toBe('该工单当前不能重新派单！')
  })
})

describe('an image order', () => {
  beforeEach(async () => {
    await file(pictureReport)
    expect(await detail()).toMatchObject({ specialProcessFlag: true })
    // Sends no warrantyExpiration, unlike the approvals of ordinary orders: an image order goes to
    // the engineer without it.
    await decide('manager', 'businessApprove', { reviewerId: 318002, reviewerName: '林浩然', engFullUserId: 318002, remark: '同意' })
    await waitsFor('engineer', '等待工程部专职确认')
  })

  // handleType 1 skips the firm and the check on site, so the manager's confirmation comes next.
  // With no firm to return the order to, a rejection is refused.
  it('gets a new poster, which the manager can only accept', async () => {
    await decide('engineer', 'engineerConfirm', {
      reviewerId: '', reviewerName: '待选择', warrantyExpiration: 0, handleType: 1, costType: 2, resultJson: { attitude: 1 }
    })
    await waitsFor('manager', '等待经营部经理确认')
    expect(await desk.ask('manager', '/faultOrder/changeAdsId', { id }))
      .toMatchObject({ mediaNum: 'YZB-HD-001', beforeImageUrlList: ['/files/a.jpg'] })
    expect(await desk.refused('manager', '/faultOrder/businessConfirm', { faultOrderId: id, ...reject })).toContain('不能驳回')
    await decide('manager', 'businessConfirm', agree)
    await waitsFor('', '')
  })

  // handleType 2 sends the order through the firm like an ordinary repair.
  it('gets an emergency repair, which the engineer can withdraw', async () => {
    const emergency = { ...firm, warrantyExpiration: 0, handleType: 2, costType: 1, resultJson: { attitude: 1 } }
    await decide('engineer', 'engineerConfirm', emergency)
    await waitsFor('maintenance', '等待维保单位维修')
    // Sent without a new firm, so the order returns to the engineer's step. With a firm, as in the
    // test of ordinary orders, the same action dispatches it again.
    await desk.ask('engineer', '/faultOrder/fallbackEngineerConfirm', { id })
    await waitsFor('engineer', '等待工程部专职确认')
    await decide('engineer', 'engineerConfirm', emergency)
    await repairAndCheck()
  })
})

describe('along the way', () => {
  it('a hand-over reassigns the step, keeps its name and is recorded', async () => {
    await file()
    const row = (await desk.pending('manager')).find(order => order.faultOrderId === id)
    // processId identifies the pending step, not the order. The hand-over ends that step, which is
    // why sending the same body again is refused at the end.
    const handOver = { processorId: 311003, processorName: '刘子昂', processId: row.processId }
    expect(await desk.refused('inspector', '/rm/handOver', handOver)).toContain('由周文静处理')
    await desk.ask('manager', '/rm/handOver', handOver)
    await waitsFor('salesman', '等待经营部批准')
    expect(await logged()).toContain('等待经营部批准 周文静 HAND_OVER')
    expect(await desk.refused('manager', '/rm/handOver', handOver)).toContain('已被处理')
  })

  // The first two reasons come from the pending step: wrong person, then wrong action. The others
  // concern the body: 311003 is a salesman, not a firm's contact, a contract is missing, and 7103
  // is refused where 7101 is accepted elsewhere.
  it.each<[string, string, object, string]>([
    ['engineer', 'businessApprove', { ...firm, warrantyExpiration: 0 }, '当前流程【等待经营部批准】由周文静处理，您无权操作！'],
    ['manager', 'businessConfirm', agree, '该工单当前流程为【等待经营部批准】，不能进行此操作！'],
    ['manager', 'businessApprove', { reviewerId: 311003, warrantyExpiration: 0 }, '请选择【提交人】！'],
    ['manager', 'businessApprove', { ...firm, warrantyExpiration: 1 }, '请检查合同信息！'],
    ['manager', 'businessApprove', { ...firm, warrantyExpiration: 1, contractId: 7103 }, '请检查合同信息！']
  ])('%s is refused %s with %o', async (who, action, body, reason) => {
    await file()
    expect(await desk.refused(who, `/faultOrder/${action}`, { faultOrderId: id, ...body })).toBe(reason)
    // A refused action must leave the order where it was.
    await waitsFor('manager', '等待经营部批准')
  })

  it('a firm that arrives late has to give a reason', async () => {
    // Uses the orders that already wait for the firm when the desk opens, and pairs each id with
    // whether the firm is still in time.
    const orders = await Promise.all((await desk.pending('maintenance')).map(async order =>
      [order.faultOrderId, await desk.ask('maintenance', '/faultOrder/timeLimitCheck', { id: order.faultOrderId })]))
    // Both answers must occur among them; otherwise the search for a late order on the next line
    // could find nothing.
    expect(new Set(orders.map(([, inTime]) => inTime))).toEqual(new Set([true, false]))
    id = orders.find(([, inTime]) => !inTime)![0]
    expect(await desk.refused('maintenance', '/faultOrder/createOperationOrder', { faultOrderId: id, ...work })).toContain('超期进场原因')
    await decide('maintenance', 'createOperationOrder', { ...work, timeoutReason: '备件未到' })
    // Takes the latest report, as an order whose repair was rejected has several. The step's
    // resultJson holds the id of the firm's report.
    const step = (await desk.ask('maintenance', '/faultOrder/processLogList', { faultOrderId: id }))
      .filter((each: Data) => each.processStatus === 'OPERATION_ORDER')
      .at(-1)
    expect(await desk.ask('manager', '/faultOrder/correctiveOrderId', { id: step.resultJson.id })).toMatchObject({ timeoutReason: '备件未到' })
    // Giving a reason lets the report through but doesn't make the order count as in time.
    expect(await desk.ask('manager', '/faultOrder/timeLimitCheck', { id })).toBe(false)
  })

  it('problems found on site wait for a single evaluation', async () => {
    await file()
    await decide('manager', 'businessApprove', { ...firm, warrantyExpiration: 0 })
    await decide('maintenance', 'createOperationOrder', work)
    // worksiteStatus 2 says that there were problems, so the empty problemList taken from
    // siteInOrder is refused.
    const troubled = { orderId: id, ...siteInOrder, worksiteStatus: 2 }
    expect(await desk.refused('protector', '/faultOrder/fieldStaffCheck', troubled)).toBe('请填写【问题详情】！')
    // The blank entry in url has to be dropped: the stored problem is expected to have one
    // picture.
    await desk.ask('protector', '/faultOrder/fieldStaffCheck', { ...troubled, problemList: [{
      remark: '梯子无人扶', url: ['/files/d.jpg', ''], evaluationCategoryLable: '安全防护', evaluationCategoryValue: '1',
      evaluationCategoryItemLable: '未设置作业围挡', evaluationCategoryItemValue: '11'
    }] })
    // The keyword is part of the problem's remark. In periodStart, "MONTH" with -2 goes back two
    // months to the day, so 15 March gives 15 January at 00:00:00.
    const search = { keywords: '梯子', queryTime: 'MONTH', offset: -2, page: 1, pageSize: 99 }
    const { list: [problem] } = await desk.ask('manager', '/faultOrder/queryByKeywords', search)
    expect(problem).toMatchObject({ status: 1, urls: ['/files/d.jpg'], createBy: '吴建平', stationName: '云州北站' })
    // The list returns the pictures as urls, but a judgement sends them as url, so they are copied
    // across.
    const judgement = { ...problem, url: problem.urls, evaluationItemLable: '站台边缘', evaluationItemValue: '113' }
    await desk.ask('manager', '/faultOrder/judge', judgement)
    expect((await desk.ask('manager', '/faultOrder/queryByKeywords', search)).list[0]).toMatchObject({ status: 2, evaluationItemLable: '站台边缘' })
    // The evaluation moved the status from 1 to 2, and a problem at 2 can't be judged again.
    expect(await desk.refused('manager', '/faultOrder/judge', judgement)).toContain('已完成判断')
  })
})
