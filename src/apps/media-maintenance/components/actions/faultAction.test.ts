/*
 * Checks what a fault order's step name leads to: the action, the endpoint for a decision, whether
 * rejecting is possible and whether a firm must be chosen. The functions match parts of the step
 * name or the whole text, so the rows use complete names.
 */
import { expect, it } from 'vitest'
import { decisionOf, faultActionOf, mayRefuse, needsFirm } from './faultAction'

it.each([
  ['等待经营部批准', 'nameEngineer', 'approve'],
  ['等待工程部专职确认', 'dispose', 'decide'],
  ['等待工程部主管确认', 'dispose', 'decide'],
  ['等待维保单位维修', 'repair', 'repair'],
  ['等待防护员确认', 'protect', 'protect'],
  ['等待经营部经理确认', 'decide', 'decide'],
  ['重新巡检', undefined, undefined],
  ['', undefined, undefined]
])('the step %s needs the action %s for an image order and %s for other orders', (step, ofImage, ofOther) => {
  // An undefined flag counts as "not an image order", but null gives no action at all, even for
  // steps that otherwise have one.
  expect(faultActionOf(step, { specialProcessFlag: true })).toBe(ofImage)
  expect(faultActionOf(step, { specialProcessFlag: false })).toBe(ofOther)
  expect(faultActionOf(step, {})).toBe(ofOther)
  expect(faultActionOf(step, { specialProcessFlag: null })).toBeUndefined()
})

it.each([
  ['等待经营部经理确认', 'businessConfirm'],
  ['等待经营部专职确认', 'businessConfirm'],
  ['等待工程部专职确认', 'engineerConfirm'],
  ['等待工程部主管确认', 'leaderCheck']
])('a decision in the step %s calls %s', (step, call) => {
  expect(decisionOf(step)).toBe(call)
})

it('only the business manager can reject, but not a new poster', () => {
  const refusable = (step: string, handleType: string | number | null) => mayRefuse(step, { handleType })
  // Handle type 1, here as a string, blocks rejection; null and 2 don't.
  expect([refusable('等待经营部经理确认', null), refusable('等待经营部经理确认', 2)]).toEqual([true, true])
  expect([refusable('等待经营部经理确认', '1'), refusable('等待工程部专职确认', null)]).toEqual([false, false])
})

it('a firm is needed if engineering has to choose one and has not done so yet', () => {
  expect([['2', ''], [2, '5100'], [1, '']].map(([warrantyExpiration, operator]) => needsFirm({ warrantyExpiration: warrantyExpiration!, operator: String(operator) })))
    .toEqual([true, false, false])
})
