/*
 * Checks how the display texts and codes of an order decide which page opens it, who counts as its
 * submitter and whether it can be dispatched again.
 */
import { expect, it } from 'vitest'
import { mayRedispatch, openedOrder, opensAsDaily, pageOfStep, type FaultOrder, type Step } from './orders'

// The step 日常巡检 wins over a fault kind, and a missing kind counts as daily because only a kind
// containing 故障 is excluded.
it.each([
  ['日常巡检', '故障报修', true],
  ['等待审核', '日常巡检', true],
  ['等待经营部批准', '故障报修', false],
  ['等待经营部批准', undefined, true]
])('an order in the step %s of the kind %s opens as a daily inspection: %s', (processName, processTypeName, daily) => {
  expect(opensAsDaily({ processName, processTypeName })).toBe(daily)
})

// Only the exact text 换刊中 has no page, so 换刊完成 still opens the record.
it.each([
  ['故障报修', undefined],
  ['换刊中', undefined],
  ['换刊完成', 'record'],
  ['日常巡检', 'waitHandle_detail'],
  ['等待经营部批准', 'record'],
  [null, 'record']
])('the step %s opens the page %s', (processName, page) => {
  expect(pageOfStep({ processName })).toBe(page)
})

it('an order opened from a step has the creator of the step as its submitter', () => {
  const item = { processName: '日常巡检', workOrderId: 7, createBy: '陈晓峰', createTime: '2026-03-01 09:00:00' } as Step
  // Filled with conflicting values to show that the step wins and that no department leaks in from
  // the listed order.
  const dataModel = { ...openedOrder({}), processName: '已完结', submitterName: '刘子昂', submitterDeptName: '云州南站经营部' }
  expect(openedOrder({ item, dataModel })).toMatchObject({
    processName: '日常巡检', workOrderId: 7, submitterName: '陈晓峰', submitterTime: '2026-03-01 09:00:00', submitterDeptName: ''
  })
})

// A missing handle type doesn't block the dispatch; only 1 does.
it.each([
  ['ENGE_CONFIRM', '2', '1', true],
  ['ENGE_CONFIRM', null, 1, true],
  ['ENGE_CONFIRM', 1, 1, false],
  ['ENGE_CONFIRM', 2, 0, false],
  ['OPERATION_ORDER', 2, 1, false]
])('an order with status %s, handle type %s and fallback flag %s can be dispatched again: %s', (orderStatus, handleType, engineerFallbackFlag, may) => {
  expect(mayRedispatch({ orderStatus, handleType, engineerFallbackFlag } as FaultOrder)).toBe(may)
})
