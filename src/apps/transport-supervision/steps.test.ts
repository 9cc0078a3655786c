import { describe, expect, it } from 'vitest'
import { STEP_PERMISSIONS } from './permissions'
import { headOf, recordOf, scoreOf, steps, stepsFor } from './steps'

const everything = () => true
const buttons = (status: number, may: (right: string) => boolean = everything) => stepsFor({ status }, may).map(name => steps[name].button)

describe('what can be done with a problem', () => {
  it.each([
    [1, []],
    [2, ['退回', '流转', '整改完成']],
    [8, ['退回', '通过']],
    [7, ['退回', '整改完成']],
    [3, ['退回', '通过']],
    [4, []],
    [5, ['驳回', '通过']],
    [6, []]
  ])('follows from its state %d', (status, offered) => {
    expect(buttons(status)).toEqual(offered)
    // Services give it as text, too.
    expect(buttons(String(status) as never)).toEqual(offered)
  })

  it('and from the user\'s rights', () => {
    expect(buttons(2, right => right === STEP_PERMISSIONS.assign)).toEqual(['流转'])
  })
})

it.each([[2, '2.00'], ['1.5', '1.50'], [0, '0.00'], ['', ''], [null, ''], [undefined, ''], ['待定', '']])('reads the deduction %s as %s', (deduction, score) => {
  expect(scoreOf(deduction)).toBe(score)
})

it('sends nothing that is empty, but a deduction of 0', () => {
  expect(recordOf({ workId: 'W1', operatorId: 7, operatorOpinions: '', operatorUrls: '', score: '0.00', rectificationReceiverId: undefined })).toEqual({ workId: 'W1', operatorId: 7, score: '0.00' })
})

it('tells the points of an accepted problem', () => {
  expect([headOf({ status: 4, statusDesc: '整改完成', score: 2 }), headOf({ status: 3, statusDesc: '待验收', score: 2 })]).toEqual(['整改完成 / 2分', '待验收'])
})
