/*
 * Pins how a reply's code and message together select an outcome, and how rates and states are
 * displayed.
 */
import { expect, test } from 'vitest'
import { outcomeOf, taskAction, wholeRate } from './counts'

test.each([
  [10000, '操作成功', 'counted'],
  ['10000', undefined, 'counted'],
  [10001, '该设备未录入', 'unknown'],
  ['10001', '当前巡检任务无该设备', 'foreign'],
  [10001, '请先登记设备厂家出厂编号', 'undated'],
  [10001, '该设备未录入！', 'other'],
  [10001, undefined, 'other'],
  [500, '该设备未录入', 'other']
])('%s with "%s" means %s', (code, msg, outcome) => {
  expect(outcomeOf({ code, msg })).toBe(outcome)
})

test('rates are whole numbers, and each state has its button', () => {
  // `parseInt` stops at the decimal point, so 66.7 gives 66; null gives NaN, which becomes 0.
  expect([66.7, '66.7%', 100, null].map(wholeRate)).toEqual([66, 66, 100, 0])
  expect([0, '1', 2, 3, null].map(taskAction)).toEqual(['16点开始', '盘查', '查看', '查看', '查看'])
})
