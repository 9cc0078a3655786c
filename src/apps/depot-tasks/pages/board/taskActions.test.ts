import { describe, expect, it } from 'vitest'
import type { Task } from '../../endpoints'
import { actionsOf, isBarred } from './taskActions'

const task = (fields: Partial<Task> = {}): Task => ({
  id: 7, emuId: 'CRH380A-2641', trainTrack: '3道东', taskStatus: '1', teamId: 101, planDate: '2024-05-01', projectDeptId: 31,
  inTrainCode: 'G1026', outTrainCode: 'G1025', ...fields
})
const labels = (taskStatus: string, holds: (key: string) => boolean = () => true) =>
  actionsOf(task({ taskStatus }), holds).map(({ label }) => label).join(' ')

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

describe('keys', () => {
  it('show what they open', () => {
    expect(labels('3', key => key === 'cleaning:feedback:listForChecker')).toBe('检查')
    expect(labels('2', key => key === 'cleaning:feedback:listForChecker')).toBe('')
  })

  it('of the recheck are two: one shows it, the other opens it', () => {
    const [recheck] = actionsOf(task({ taskStatus: '3' }), key => key === 'cleaning:feedback:recheck')
    expect(recheck).toMatchObject({ label: '复检', needs: 'cleaning:feedback:checkerList' })
  })
})

it.each([[undefined, true], ['', true], [false, true], [true, false], [1, false]])('a task with the dispatch flag %s is barred from its start: %s', (dispatchFlag, barred) => {
  const started = task({ dispatchFlag })
  expect(actionsOf(started, () => true).map(action => isBarred(started, action))).toEqual([false, false, false, barred])
})
