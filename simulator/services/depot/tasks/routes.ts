/*
 * Builds the endpoints of the task board over one shared array of tasks. List requests filter that
 * array and turn each match into a row, while the others look up a single task first. Changes go
 * through `start`, `finish` and `roster`, which check the current status and then alter the task
 * in place, so the next list or detail request already shows the result.
 */
import type { Person, Roster, StatusChange, Task as TaskRow, TaskInfo, TaskQuery } from '@/apps/depot-tasks/endpoints'
import { dayText, get, post, refuse, type Route } from '../../../framework'
import { employeesOf, ownTeam, teamName, teams } from '../teams'
import { deepCleaningItems, deepCleaningNames } from './deepCleaning'
import { finish, isRostered, roster, start, taskWith, type Task } from './task'

/** A task as the board shows it. */
const row = (task: Task): TaskRow => ({
  id: task.id,
  emuId: task.emuId,
  trainTrack: task.trainTrack,
  taskStatus: task.taskStatus,
  teamId: task.teamId,
  planDate: task.planDate,
  projectDeptId: task.projectDeptId,
  inTrainCode: task.inTrainCode,
  outTrainCode: task.outTrainCode,
  // Empty once the team has answered. Every second id is sent as text.
  deepCleaningProjectIds: task.deepCleaningAnswer ? [] : task.deepCleaning.map((id, index) => index % 2 ? String(id) : id),
  dispatchFlag: isRostered(task)
})

const answers = { accepted: '（班组已接受）', rejected: '（班组已拒绝）' }

/**
 * Still names the requested items after the team has answered and appends the answer, whereas
 * `row` then sends an empty list.
 */
const detail = (task: Task): TaskInfo => ({
  emuId: task.emuId,
  trainTrack: task.trainTrack,
  teamName: teamName(task.teamId),
  inTrainCode: task.inTrainCode,
  outTrainCode: task.outTrainCode,
  trainBelong: task.trainBelong,
  inTime: task.inTime,
  outTime: task.outTime,
  startTime: task.startTime,
  endTime: task.endTime,
  seatDirection: task.seatDirection,
  keyProject: deepCleaningNames(task.deepCleaning) + (task.deepCleaningAnswer ? answers[task.deepCleaningAnswer] : ''),
  content: task.content
})

export const taskRoutes = (tasks: Task[]): Route[] => [
  post<TaskQuery, TaskRow[]>('/system/plan/findList', 'appTeam:plan:list', ({ emuId, planDate, shift, teamList }, caller) => {
    const own = ownTeam(caller)
    // A caller tied to one team gets that team, whatever `teamList` says. For others, a missing or
    // empty list means all teams. The ids are converted because `includes` compares strictly, so
    // "102" would never match 102.
    const wantedTeams = own ? [own.teamId] : teamList?.length ? teamList.map(Number) : teams.map(team => team.teamId)
    return tasks.filter(task =>
      wantedTeams.includes(task.teamId) &&
      // Without a date, lists all tasks from today on.
      (planDate ? task.planDate === planDate.slice(0, 10) : task.planDate >= dayText()) &&
      (!shift || task.shift === Number(shift)) &&
      task.emuId.toUpperCase().includes((emuId ?? '').trim().toUpperCase())
    ).map(row)
  }),

  post<StatusChange>('/system/plan/changeStatus', 'appTeam:plan:edit', ({ emuId, teamId, planDate, shift, taskStatus, acceptStatus }) => {
    // The request carries no task id, so train set, team, day and shift together identify the
    // task. Unlike in the list, `planDate` isn't cut to ten characters here and has to equal the
    // stored day exactly.
    const task = tasks.find(each =>
      each.emuId === emuId && each.teamId === Number(teamId) && each.planDate === planDate && each.shift === Number(shift))
    ?? refuse('未找到该车底当日当班的任务，请刷新后重试')
    // The target status picks the action, and the action checks the present one. A request for "3"
    // on a task at "1" is therefore refused by `finish`.
    if (taskStatus === '2') start(task, acceptStatus)
    else if (taskStatus === '3') finish(task)
    else refuse('任务状态只能改为开工或完工')
  }),

  get<{ id: number }, TaskInfo>('/system/plan/getListInfo/{id}', 'appTeam:plan:query', ({ id }) => detail(taskWith(tasks, id))),

  get('/system/plan/teamList', (_, caller) => {
    const own = ownTeam(caller)
    return (own ? [own] : teams).map(({ teamId, teamName }) => ({ teamId, teamName }))
  }),

  post('/system/feedback/deepcleaningitemList', () => deepCleaningItems),

  get<{ id: number }, Person[]>('/system/ab/employeeList/{id}', 'dispatch:ab:list', ({ id }) => employeesOf(taskWith(tasks, id).teamId)),

  get<{ id: number }, Roster>('/system/ab/{id}', 'dispatch:ab:query', ({ id }) => {
    const { postA, postB } = taskWith(tasks, id)
    return { postA, postB }
  }),

  post<Roster & { teamEmuId: number }>('/system/ab/addDispatchAb', 'dispatch:ab:edit', ({ teamEmuId, postA, postB }) =>
    roster(taskWith(tasks, teamEmuId), postA ?? [], postB ?? []))
]
