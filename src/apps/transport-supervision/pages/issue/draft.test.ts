/*
 * Follows a report from a new draft to the record that is sent, and back from a stored problem to
 * a draft. The tests share one inspector without any last input and one fixed day, so a fresh
 * draft has the same values each time. What a test adds to it is therefore the only cause of its
 * result.
 */
import { expect, it, test } from 'vitest'
import { firstFailure } from '@/composables/checks'
import type { Inspector } from '../../app'
import type { Problem } from '../../problems'
import { checksOf, dayBefore, deadlineFor, filledDraft, isUntouched, newDraft, recordOf } from './draft'

const inspector: Inspector = { userId: 7, userName: '白雪峰', phonenumber: '1387', inspectors: [], lastInput: {} }
/**
 * The day before is 29 February only in a leap year, and a week later is still in March.
 */
const leapDay = '2024-03-01'
/**
 * Makes a new object for each call, because the test of the order writes into its draft.
 */
const fresh = () => newDraft(inspector, leapDay)

test('the deadline is a week after the inspection', () => {
  expect([dayBefore(leapDay), deadlineFor(leapDay), fresh().rectificationDate]).toEqual(['2024-02-29', '2024-03-08', '2024-03-08'])
})

test('a report checks its fields in order', () => {
  const draft = fresh()
  // The entries pile up in one draft, so each message names the first gap that is left. The type's
  // name comes before its id: it makes the toilet number required, while the type still counts as
  // missing until 301 is set.
  const entries = [
    {}, { accompanyInspectorName: '江月' }, { sectionId: 601 }, { sectionProblemType: '0' }, { stationId: 41001, problemTypeName: '厕所保洁不达标' },
    { toiletNumber: '1层东侧男厕' }, { sectionManagerId: 9 }, { problemTypeId: 301 }, { riskDictId: 701 }
  ]
  expect(entries.map(entry => firstFailure(checksOf(Object.assign(draft, entry))))).toEqual([
    '请输入共检监察人员', '请选择单位', '请选择地点', '请选择车站', '请选择厕所编号', '请选择站段管理员', '请选择问题类型', '请选择问题描述', undefined
  ])
})

it.each([
  ['0', { stationId: 41001, stationName: '云州南站', toiletNumber: '1层东侧男厕' }],
  ['1', { trainName: 'G1025' }]
])('sends only the fields for the place %s', (sectionProblemType, own) => {
  // Has a station, a train and a toilet number at once, to show which are dropped: `trainName` for
  // '0', the three station fields for '1'.
  const draft = { ...fresh(), sectionProblemType, problemTypeName: '厕所保洁不达标', stationId: 41001, stationName: '云州南站', trainName: 'G1025', toiletNumber: '1层东侧男厕' }
  expect(recordOf(draft, ['/1.jpg', '/2.mp4'], 2)).toEqual({
    applicantName: '白雪峰', inspectorId: 7, applicantPhone: '1387', userName: '白雪峰', applyDate: leapDay, sectionProblemType, problemTypeName: '厕所保洁不达标',
    ...own, picUrl: '/1.jpg,/2.mp4', status: 2
  })
  // The form keeps what was entered.
  expect(draft.trainName).toBe('G1025')
})

test('a type counts only once its name is loaded, which decides about the toilet number', () => {
  const draft = { ...fresh(), accompanyInspectorName: '江月', sectionId: 601, sectionProblemType: '0', stationId: 41001, sectionManagerId: 9, problemTypeId: 301 }
  // Without the name, no toilet number is asked for yet, so the type is the first failure although
  // its id is set.
  expect(firstFailure(checksOf(draft))).toBe('请选择问题类型')
  expect(firstFailure(checksOf({ ...draft, problemTypeName: '厕所保洁不达标' }))).toBe('请选择厕所编号')
})

test('a new problem is worth saving once a field has been changed', () => {
  // Neither field counts as a change, since both are copied into the fresh draft before the two
  // are compared.
  const draft = { ...fresh(), workFlowId: 'KYJC1', problemTypeName: '厕所保洁不达标' }
  expect(isUntouched(draft, inspector, leapDay)).toBe(true)
  expect(isUntouched({ ...draft, problemDesc: '地面积水' }, inspector, leapDay)).toBe(false)
  expect(isUntouched(filledDraft(draft, { trainName: 'G1' }), inspector, leapDay)).toBe(false)
})

it('keeps the name of the inspector if the service sends none', () => {
  const known = { applicantName: null, applyDate: null, trainName: 'G1' } as unknown as Partial<Problem>
  expect(filledDraft(fresh(), known)).toMatchObject({ applicantName: '白雪峰', applyDate: leapDay, trainName: 'G1' })
})

test('a saved problem gets its risk under the form\'s field name, and keeps its other fields', () => {
  // The numeric place 1 becomes the text '1', as the checks compare it with texts.
  const stored = { id: 5, workId: 'W5', sectionProblemType: 1, securityRiskId: 701, picUrl: '/1.jpg', createTime: 'now' } as unknown as Problem
  expect(filledDraft({}, stored)).toEqual({ id: 5, workId: 'W5', sectionProblemType: '1', riskDictId: 701 })
})
