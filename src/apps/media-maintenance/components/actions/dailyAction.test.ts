/*
 * Checks how the step name, machine state and missing-report flag together pick one daily action,
 * and which buttons an "other case" gets. The two functions are tested together because
 * `dailyActionOf` calls `caseButtons` to choose between two of its results.
 */
import { expect, it } from 'vitest'
import { caseButtons, dailyActionOf } from './dailyAction'

// The first row also has state 2 and a missing report, so it proves that a new inspection takes
// precedence over both.
it.each([
  ['重新巡检', '2', true, 'inspectAgain'],
  ['工程部专职要求重新巡检', '', false, 'inspectAgain'],
  ['工程部重新巡检', '', false, 'review'],
  ['等待审核', 2, true, 'otherCase'],
  ['日常巡检', '设备故障', true, 'reportFault'],
  ['等待审核', '设备正常', undefined, 'review']
])('the step %s with machine state %s and missing fault report %s needs the action %s', (processName, machineState, showSubmitFaultOrderFlag, action) => {
  expect(dailyActionOf({ processName, machineState, processStatus: '', lastProcessStatus: '' }, { showSubmitFaultOrderFlag })).toBe(action)
})

// Only the first row gets `nameEngineer`: its status FINISH yields no buttons, whereas EMPTY after
// CHECKING yields three.
it.each([
  ['等待经营部批准', 'FINISH', 'CHECKING', 'nameEngineer'],
  ['等待经营部批准', 'EMPTY', 'CHECKING', 'otherCase'],
  ['等待审核', 'FINISH', 'CHECKING', 'otherCase']
])('an "other case" at the step %s with status %s after %s needs the action %s', (processName, processStatus, lastProcessStatus, action) => {
  expect(dailyActionOf({ processName, machineState: '2', processStatus, lastProcessStatus }, {})).toBe(action)
})

it.each([
  ['EMPTY', 'CHECKING', ['转交', '待销号', '销号']],
  ['EMPTY', 'HANDLE_AGENT', ['销号']],
  ['EMPTY', 'WAIT_CANCELA_AGEN', ['销号']],
  ['EMPTY', 'CANCEL_WAIT_CONFIRM', ['驳回', '同意']],
  ['EMPTY', 'SUBMIT', []],
  ['FINISH', 'CHECKING', []]
])('an "other case" with status %s after %s has the buttons %j', (processStatus, lastProcessStatus, buttons) => {
  expect(caseButtons({ processStatus, lastProcessStatus })).toEqual(buttons)
})
