import { expect, it } from 'vitest'
import type { DailyRow, FaultRow, Step, WorkReport } from '../../orders'
import { dailyColumns, faultColumns, needsStory, tableOf } from './columns'

it('tells the chosen fields of inspections in their own order', () => {
  const rows = [
    { submitterName: '陈晓峰', isCheckOk: '2', led: ['/1', '/2'], processName: '等待审核', updateTime: '' },
    { submitterName: '阿依努尔', isCheckOk: 1, led: null, processName: '审核通过', remark: '已整改', updateTime: '2026-12-31 10:00' }
  ] as DailyRow[]
  expect(tableOf(dailyColumns, ['LED大屏巡检照片', '审批结果', '巡检情况', '提交人'], rows)).toEqual([
    ['提交人', '巡检情况', '审批结果', 'LED大屏巡检照片'],
    ['陈晓峰', '其他情况', '', '/1\n/2'],
    ['阿依努尔', '设备正常', '审核通过 已整改', '']
  ])
})

it('tells what has become of a fault', () => {
  const steps = [
    { createTime: '2026-12-30 09:10', processName: '等待经营部批准', processorName: '周文静', processStatus: 'BUSINESS_APPROVE', resultJson: { attitude: '1', remark: '尽快维修' } },
    { createTime: '2026-12-31 10:00', processName: '等待经营部经理确认', processorName: '周文静', processStatus: 'REJECT', resultJson: { attitude: 0 } },
    { processName: '等待维保单位处理', processorName: '罗大伟', processStatus: 'EMPTY' }
  ] as Step[]
  const story = { order: { isTimeout: 1 } as FaultRow, steps, work: { operator: '罗大伟' } as WorkReport }
  expect(tableOf(faultColumns, ['是否超时进场维保', '本次维保负责人', '审批情况'], [story])[1]).toEqual([
    '是', '罗大伟', '2026-12-30 09:10 等待经营部批准 周文静 同意 尽快维修\n2026-12-31 10:00 等待经营部经理确认 周文静 不同意'
  ])
  expect([needsStory(['提交人', '提报维保部门']), needsStory(['提交人', '维保单位'])]).toEqual([false, true])
})
