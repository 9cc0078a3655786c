/*
 * Runs `lineOf` on the real column tables with small fake sources, to check the cell texts, the
 * error handling and that unneeded data isn't loaded.
 */
import { expect, it } from 'vitest'
import { UserError } from '@/common/utils/messages'
import type { DailyInspectionOrder, DailyRow, FaultOrder, FaultRow, Step, WorkReport } from '../../orders'
import { dailyColumns, faultColumns, lineOf, type DailySources, type FaultSources } from './columns'

/**
 * The code is a text here, while other data may have the number 2; both must give 其他情况.
 */
const row = { submitterName: '陈晓峰', isCheckOk: '2' } as DailyRow

// In the last case only the two cells that need the order contain the error; those read from the
// row stay intact.
it.each<[string, DailySources['order'], unknown[], broken: boolean]>([
  ['a reviewed order', async () => ({ led: ['/1', '/2'], processName: '审核通过', remark: '已整改', updateTime: '2026-12-31' }) as DailyInspectionOrder,
    ['陈晓峰', '其他情况', '审核通过 已整改', '/1\n/2'], false],
  ['an order that is not reviewed yet', async () => ({ led: null, processName: '等待审核', updateTime: '' }) as unknown as DailyInspectionOrder,
    ['陈晓峰', '其他情况', '', ''], false],
  ['an order that cannot be loaded', () => Promise.reject(new UserError('工单不存在')), ['陈晓峰', '其他情况', '读取失败：工单不存在', '读取失败：工单不存在'], true]
])('exports the chosen fields of %s', async (_, order, cells, broken) => {
  expect(await lineOf(dailyColumns, ['提交人', '巡检情况', '审批结果', 'LED大屏巡检照片'], { row, order })).toEqual({ cells, broken })
})

it('exports the steps of a fault, and loads only what the chosen fields need', async () => {
  const steps = [
    { createTime: '2026-12-30 09:10', processName: '等待经营部批准', processorName: '周文静', processStatus: 'BUSINESS_APPROVE', resultJson: { attitude: '1', remark: '尽快维修' } },
    { createTime: '2026-12-31 10:00', processName: '等待经营部经理确认', processorName: '周文静', processStatus: 'REJECT', resultJson: { attitude: 0 } },
    { createTime: '2026-12-31 11:30', processName: '等待维保单位维修', processorName: '罗大伟', processStatus: 'OPERATION_ORDER', resultJson: { attitude: null } },
    { processName: '等待维保单位维修', processorName: '罗大伟', processStatus: 'EMPTY' }
  ] as Step[]
  const sources: FaultSources = {
    row: { isTimeout: 1 } as FaultRow,
    // Throws as soon as it is called. That isn't a `UserError`, so `lineOf` passes it on and the
    // test fails if one of the chosen columns loads the order.
    order: (): Promise<FaultOrder> => expect.unreachable(),
    steps: async () => steps,
    work: async () => ({ operator: '罗大伟' }) as WorkReport
  }
  // The pending fourth step is left out. Attitude '1' gives 同意, 0 gives 不同意, and null adds
  // nothing, so the third line ends with the name.
  expect((await lineOf(faultColumns, ['是否超时进场维保', '本次维保负责人', '审批情况'], sources)).cells).toEqual([
    '是', '罗大伟', '2026-12-30 09:10 等待经营部批准 周文静 同意 尽快维修\n2026-12-31 10:00 等待经营部经理确认 周文静 不同意\n2026-12-31 11:30 等待维保单位维修 罗大伟'
  ])
})
