/*
 * Checks which steps are offered for a status and a user, and how points, records and status texts
 * are formed. The steps are compared by their button texts, in the order in which `steps` declares
 * them.
 */
import { describe, expect, it } from 'vitest'
import { STEP_PERMISSIONS } from './permissions'
import { deductionText, recordOf, statusText, steps, stepsFor } from './steps'

const everything = () => true
const buttons = (status: number, may: (right: string) => boolean = everything) => stepsFor({ status }, may).map(name => steps[name].button)

describe('the steps for a problem', () => {
  it.each([
    [1, []],
    [2, ['退回', '流转', '整改完成']],
    [8, ['退回', '通过']],
    [7, ['退回', '整改完成']],
    [3, ['退回', '通过']],
    [4, []],
    [5, ['驳回', '通过']],
    [6, []]
  ])('depend on its status %d', (status, offered) => {
    expect(buttons(status)).toEqual(offered)
    // The service may send it as text.
    expect(buttons(String(status) as never)).toEqual(offered)
  })

  it('depend on the user\'s permissions', () => {
    expect(buttons(2, right => right === STEP_PERMISSIONS.assign)).toEqual(['流转'])
  })
})

// 0 is a deduction and gives '0.00', while a missing value or a text without a number gives an
// empty text.
it.each([[2, '2.00'], ['1.5', '1.50'], [0, '0.00'], ['', ''], [null, ''], [undefined, ''], ['待定', '']])('reads the deduction %s as %s', (deduction, score) => {
  expect(deductionText(deduction)).toBe(score)
})

it('leaves out empty fields, but sends a deduction of 0', () => {
  // '0.00' stays because it is a text that isn't empty; the number 0 would be dropped.
  expect(recordOf({ workId: 'W1', operatorId: 7, operatorOpinions: '', operatorUrls: '', score: '0.00', rectificationReceiverId: undefined })).toEqual({ workId: 'W1', operatorId: 7, score: '0.00' })
})

it('shows the points of an accepted problem', () => {
  // The score of 2 is shown at status 4 only.
  expect([statusText({ status: 4, statusDesc: '整改完成', score: 2 }), statusText({ status: 3, statusDesc: '待验收', score: 2 })]).toEqual(['整改完成 / 2分', '待验收'])
})
