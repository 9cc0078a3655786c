/*
 * Checks which buttons a task offers in each status, how permissions filter them, and when
 * starting is disabled. The helpers build on one sample task, so a case states only the field it
 * varies.
 */
import { describe, expect, it } from 'vitest'
import type { Task } from '../../endpoints'
import { actionsOf, isDisabled } from './taskActions'

const task = (fields: Partial<Task> = {}): Task => ({
  id: 7, emuId: 'CRH380A-2641', trainTrack: '3道东', taskStatus: '1', teamId: 101, planDate: '2024-05-01', projectDeptId: 31,
  inTrainCode: 'G1026', outTrainCode: 'G1025', ...fields
})
/**
 * Grants every permission by default. The labels are joined in order, so the expected texts also
 * check the order of the buttons.
 */
const labels = (taskStatus: string, hasPermission: (key: string) => boolean = () => true) =>
  actionsOf(task({ taskStatus }), hasPermission).map(({ label }) => label).join(' ')

it.each([
  ['0', '查看详情 排班 备品'],
  ['1', '查看详情 排班 备品 开工'],
  ['2', '查看详情 检查 备品 完工'],
  ['3', '查看详情 检查 复检 备品 反馈'],
  ['4', '查看详情 备品 反馈'],
  ['5', '查看详情'],
  ['6', '查看详情'],
  ['9', '']
])('status %s offers %s', (status, expected) => {
  expect(labels(status)).toBe(expected)
})

describe('permissions', () => {
  it('show their buttons', () => {
    // Both statuses have a button 检查, but with different keys, so this permission shows it in
    // status 3 only.
    expect(labels('3', key => key === 'cleaning:feedback:listForChecker')).toBe('检查')
    expect(labels('2', key => key === 'cleaning:feedback:listForChecker')).toBe('')
  })

  it('for 复检 are two: one shows the button, opening it needs the other', () => {
    const [recheck] = actionsOf(task({ taskStatus: '3' }), key => key === 'cleaning:feedback:recheck')
    expect(recheck).toMatchObject({ label: '复检', needs: 'cleaning:feedback:checkerList' })
  })
})

it.each([[undefined, true], ['', true], [false, true], [true, false], [1, false]])('with the dispatch flag %s, 开工 is disabled: %s', (dispatchFlag, disabled) => {
  const started = task({ dispatchFlag })
  // Status 1 gives four actions with the start step last, so only the fourth value follows the
  // flag.
  expect(actionsOf(started, () => true).map(action => isDisabled(started, action))).toEqual([false, false, false, disabled])
})
