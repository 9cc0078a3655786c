/*
 * Checks the path of a reported problem: finding its missing fields, turning it into the record to
 * send, and choosing the buttons below the list.
 */
import { expect, it } from 'vitest'
import { effectScope } from 'vue'
import { usePictures } from '@/composables/usePictures'
import { CLEANING, faultsOf, faultText, newProblem, recordOf, SERVICING } from './problems'
import { reviewActions } from './reviewActions'

/**
 * The effect scope gives the composable an owner for its effects, as there is no component here.
 */
const emptyProblem = () => newProblem(effectScope().run(() => usePictures())!)
const whole = { ...emptyProblem(), carriageNo: 3, projectType: CLEANING, checkContent: '座椅网兜清洁', problemId: 905, desc: '有空水瓶' }

it('shows the first missing field of each incomplete problem', () => {
  const problems = [emptyProblem(), whole, { ...whole, checkContent: '' }, { ...whole, desc: '' }]
  // The complete second problem is left out, yet the others keep their places: index 2 becomes
  // 第3个问题. The empty problem lacks three fields but reports only the first.
  expect(faultText(faultsOf(problems))).toBe('第1个问题：车厢号不能为空\n第3个问题：检查项目不能为空\n第4个问题：请输入详细描述')
})

it('sends the chosen item only for daily cleaning, and an empty decision if none was made', () => {
  const task = { taskId: 7, trainNo: 'CRH380A-2641', trainCode: 'G1025' }
  expect(recordOf(whole, task)).toEqual({
    dealInitialOpinion: '', carriageNo: 3, projectType: 2, checkContent: '座椅网兜清洁', problemId: 905, taskId: 7, emuId: 'CRH380A-2641',
    trainCode: 'G1025', company: '动车所内', pageNum: 1, pageSize: 1, desc: '有空水瓶', urls: []
  })
  // A decision of 0 means rework and must survive. `recordOf` uses `??` for this, where `||` would
  // turn 0 into an empty text.
  expect(recordOf({ ...whole, projectType: SERVICING, dealInitialOpinion: 0 }, task)).toMatchObject({ problemId: undefined, dealInitialOpinion: 0 })
})

it.each([
  ['the team leader while the team works', '2', true, false, true, ['添加问题']],
  ['the team leader after it has finished', '3', true, false, true, []],
  ['the checker before the first problem', '3', false, true, false, ['添加问题']],
  ['the checker after the first problem', '3', false, true, true, ['完成检查', '添加问题']],
  ['the checker while the team works', '2', false, true, true, []],
  ['a user with both permissions', '3', true, true, true, ['完成检查', '添加问题']]
])('buttons for %s', (_, status, leads, checks, hasProblems, expected) => {
  expect(reviewActions(status, leads, checks, hasProblems)).toEqual(expected)
})
