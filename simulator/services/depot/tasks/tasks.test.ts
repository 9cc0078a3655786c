// @vitest-environment node
import { beforeEach, describe, expect, test, vi } from 'vitest'
import { freshDepot } from '../testing'

// The samples are dated from the current day, so a fixed clock keeps the expected dates valid.
// Months count from 0, which makes this 15 May. Only `Date` is replaced; real timers keep running
// for the asynchronous calls.
vi.useFakeTimers({ toFake: ['Date'], now: new Date(2024, 4, 15, 10, 30) })

const tonight = { planDate: '2024-05-15', shift: 2 }
let depot: ReturnType<typeof freshDepot>
// The tests change tasks in place, so each one needs its own service.
beforeEach(() => { depot = freshDepot() })

/**
 * The ids are `unknown` because the board sends some as numbers and some as text.
 */
interface Row { id: number; emuId: string; teamId: number; planDate: string; taskStatus: string; dispatchFlag: boolean; deepCleaningProjectIds: unknown[] }
/**
 * `search` is spread last, so a test can replace the date or the shift of tonight's query.
 */
const board = (search = {}, who = depot.captain): Promise<Row[]> => who.post('/system/plan/findList', { ...tonight, ...search })
/**
 * Asks the board again on each call, so it returns the present state of the task. The number has
 * to belong to one of tonight's tasks, since the first match is taken unchecked.
 */
const onBoard = async (emuId: string) => (await board({ emuId }))[0]!
const change = (task: Row, taskStatus: string, acceptStatus?: number) =>
  ({ emuId: task.emuId, teamId: task.teamId, planDate: task.planDate, shift: 2, taskStatus, acceptStatus })

describe('the board', () => {
  test('tonight has tasks in every status', async () => {
    // A string is iterated by character, so this is the set of the seven statuses "0" to "6".
    expect(new Set((await board()).map(task => task.taskStatus))).toEqual(new Set('0123456'))
  })

  // "crh380b" matches CRH380B-3711 of team 101 and CRH380BL-3552 of team 102. 12 May is three days
  // before the fixed date, a day that the samples leave out.
  test.each([
    ['chosen teams', { teamList: [102, 105] }, [102, 105]],
    ['no team chosen means all', { teamList: [] }, [101, 102, 105]],
    ['the other shift', { shift: 1 }, [103, 104]],
    ['part of a train-set number, in any case', { emuId: 'crh380b' }, [101, 102]],
    ['a day without work', { planDate: '2024-05-12' }, []]
  ])('%s', async (_, search, teams) => {
    expect([...new Set((await board(search)).map(task => task.teamId))].sort()).toEqual(teams)
  })

  test('a team leader only sees their own team, whatever the query', async () => {
    // Asks for team 102 on purpose: the answer has to contain the leader's team 101 instead.
    expect(new Set((await board({ teamList: [102] }, depot.leader)).map(task => task.teamId))).toEqual(new Set([101]))
    expect(await depot.leader.get('/system/plan/teamList')).toEqual([{ teamId: 101, teamName: '保洁一班' }])
  })

  test('without date and shift, it lists everything from today on', async () => {
    const tasks: Row[] = await depot.captain.post('/system/plan/findList', {})
    expect(new Set(tasks.map(task => task.planDate))).toEqual(new Set(['2024-05-15', '2024-05-16']))
  })
})

test('a task can only be rostered, started and finished in this order', async () => {
  const task = await onBoard('CR400AF-2013')
  expect(task).toMatchObject({ taskStatus: '0', dispatchFlag: false })
  // The refusal names the task's present status, so the text shows which state the task was in.
  expect(await depot.leader.refused('/system/plan/changeStatus', change(task, '2'))).toContain('未安排')

  const [person] = await depot.leader.get(`/system/ab/employeeList/${task.id}`)
  const posts = { postA: [{ carriageNo: 1, ...person }], postB: [] }
  // Status "0" allows rostering, so this refusal comes from the check for empty posts.
  expect(await depot.leader.refused('/system/ab/addDispatchAb', { teamEmuId: String(task.id), postA: [], postB: [] })).toBe('请先设置值班人员')
  await depot.leader.post('/system/ab/addDispatchAb', { teamEmuId: String(task.id), projectDeptId: '31', ...posts })
  expect(await depot.leader.get(`/system/ab/${task.id}`)).toEqual(posts)
  expect(await onBoard('CR400AF-2013')).toMatchObject({ taskStatus: '1', dispatchFlag: true })

  expect(await depot.leader.refused('/system/plan/changeStatus', change(task, '3'))).toContain('未开始')
  await depot.leader.post('/system/plan/changeStatus', change(task, '2'))
  // The same posts were accepted before the start. Now the task is at "2", and `roster` takes only
  // "0" and "1".
  expect(await depot.leader.refused('/system/ab/addDispatchAb', { teamEmuId: task.id, ...posts })).toContain('未完成')
  await depot.leader.post('/system/plan/changeStatus', change(task, '3'))
  expect(await onBoard('CR400AF-2013')).toMatchObject({ taskStatus: '3' })
})

// Status "1" alone isn't enough, because `start` also looks for people in the posts.
test('a planned task without a roster cannot be started', async () => {
  const task = await onBoard('CRH5A-5041')
  expect(task).toMatchObject({ taskStatus: '1', dispatchFlag: false })
  expect(await depot.leader.refused('/system/plan/changeStatus', change(task, '2'))).toBe('该任务尚未排班，不能开工')
})

test.each([[1, '接受'], [2, '拒绝']])('deep cleaning has to be answered before the start: %d', async (answer, word) => {
  const task = await onBoard('CRH380AL-2541')
  const items: { id: number; itemName: string }[] = await depot.leader.post('/system/feedback/deepcleaningitemList')
  // The three ids arrive as 2, "4" and 7, so they are converted before the comparison.
  const asked = items.filter(item => task.deepCleaningProjectIds.map(Number).includes(item.id))
  expect(asked).toHaveLength(3)

  expect(await depot.leader.refused('/system/plan/changeStatus', change(task, '2'))).toContain('深度保洁')
  // Either answer starts the work; a rejection only changes what is recorded about the deep
  // cleaning.
  await depot.leader.post('/system/plan/changeStatus', change(task, '2', answer))
  expect(await onBoard('CRH380AL-2541')).toMatchObject({ taskStatus: '2', deepCleaningProjectIds: [] })
  const { keyProject } = await depot.leader.get(`/system/plan/getListInfo/${task.id}`)
  expect(keyProject).toContain(asked[0]!.itemName)
  expect(keyProject).toContain(word)
})

test('a task that does not exist is refused', async () => {
  // Sample ids begin at 52001. The task is looked up before the posts are checked, so the missing
  // posts don't change the message.
  expect(await depot.leader.refused('/system/ab/addDispatchAb', { teamEmuId: '1' })).toBe('任务不存在或已取消')
})
