/*
 * Checks what a project shows its user: the rows of facts, with counts that depend on the project
 * type and customer flag, and the tasks built from JSON groups. All cases share one set of
 * figures.
 */
import { expect, it, test } from 'vitest'
import { factsOf, tasksOf, type Figures, type Project, type TaskGroup } from './projects'

/**
 * The expected fractions come from here: 6/10 sizes confirmed, 3/10 points pending, 1/5 boxes done
 * and 4/5 boxes pending.
 */
const figures: Figures = { ghMediaCount: 10, sizeConfirmMediaCount: 6, completeMediaCount: 2, pendingMediaCount: 3, pendingChangeRecordCount: 2, boxDoneSum: 1, boxAllSum: 5, pendingBoxCount: 4 }
const project = (more: Partial<Project>): Project => ({ id: 1, projectName: '灯箱新增', stationsName: '云州南站', projectPhaseType: '施工中', ...more })

it.each([
  [{ projectType: 1 }, 2, '规划媒体数量 10 点位尺寸确认 6/10 点位完成度 2/10'],
  [{ projectType: '4' }, 1, '规划媒体数量 10 点位完成度 2/10'],
  [{ projectType: 5 }, 2, '配电箱完成度 1/5'],
  [{ projectType: 5, entrustStationStationFlag: true }, 2, ''],
  [{ projectType: 6 }, 2, '']
])('a project with %o shows a user with customer flag %i: %s', (more, customerFlag, expected) => {
  const rows = factsOf(project(more), figures, customerFlag)
  expect(rows.map(([label]) => label)).toEqual(expect.arrayContaining(['项目名称', '所属车站', '项目阶段']))
  // Drops the first two rows and the last one, so only the counts between them are compared. An
  // empty text means that the project shows no counts.
  expect(rows.slice(2, -1).flat().join(' ')).toBe(expected)
})

test('counts are missing, not zero, until they are loaded', () => {
  expect(factsOf(project({ projectType: 1 }), undefined).slice(2, -1)).toEqual([['规划媒体数量', undefined], ['点位完成度', undefined]])
})

/**
 * Groups arrive as JSON texts. Fields in `more` replace the defaults, so `opt: null` gives a group
 * without buttons.
 */
const group = (bizType: number, more: Partial<TaskGroup> = {}) => JSON.stringify({ bizType, optFlag: true, opt: [{ buttonDesc: 'X' }], ...more })

it.each([
  [0, 'X', undefined], [1, 'X(3/10)', 'mediaConfig_index'], [2, 'X', 'electricPower_configList'], [3, 'X', 'supervisionLog'], [4, 'X(2)', 'engineerOrder_index'],
  [5, 'X(2)', 'engineerOrder_index'], [6, 'X(3/10)', 'mediaConfig_index'], [7, 'X(4/5)', 'electricPower_detail'], [8, 'X', undefined]
])('a task of kind %i has the label %s and opens %s', (bizType, label, route) => {
  const [task] = tasksOf([group(bizType)], figures)
  // `uploads` is true for kind 0 and undefined, not false, for the others.
  expect([task!.label, task!.route, task!.uploads]).toEqual([label, route, bizType === 0 ? true : undefined])
})

test('tasks keep the order of their groups, and each has the permission of its group', () => {
  const opt = [{ buttonDesc: '施工方案', attrType: 1 }, { buttonDesc: '竣工资料', attrType: 2 }]
  // Five groups give three tasks: the empty text and null are skipped, group 0 has two buttons,
  // group 3 one, and group 4 none. `toMatchObject` also requires the same array length.
  expect(tasksOf(['', group(0, { opt }), null, group(3, { optFlag: false }), group(4, { opt: null })], figures)).toMatchObject([
    { label: '施工方案', attrType: 1, mayAct: true }, { label: '竣工资料', attrType: 2, mayAct: true }, { label: 'X', mayAct: false }
  ])
  expect(tasksOf(null, figures)).toEqual([])
})

test('missing counts and groups can be null', () => {
  const uncounted: Figures = { ghMediaCount: 10, completeMediaCount: null, pendingMediaCount: null, pendingChangeRecordCount: null }
  // A null count is shown as 0 once the figures are loaded, whereas missing figures leave the
  // value undefined.
  expect(factsOf(project({ projectType: 1 }), uncounted)).toContainEqual(['点位完成度', '0/10'])
  expect(tasksOf(['null', group(1), group(4)], uncounted).map(({ label }) => label)).toEqual(['X(0/10)', 'X(0)'])
})
