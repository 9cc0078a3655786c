import { Hono } from 'hono'
import { only, type Signed } from '../access'
import { dayText } from '../clock'
import { bodyOf, Refusal, success } from '../replies'
import { employeesOf, ownTeam, teamName, teams } from '../teams'
import { deepCleaningItems, deepCleaningNames } from './deepCleaning'
import { finish, isRostered, roster, start, taskWith, type Post, type Shift, type Task } from './task'

/** A task as the board lists it. */
const row = (task: Task) => ({
  id: task.id,
  emuId: task.emuId,
  trainTrack: task.trainTrack,
  taskStatus: task.taskStatus,
  teamId: task.teamId,
  planDate: task.planDate,
  projectDeptId: task.projectDeptId,
  inTrainCode: task.inTrainCode,
  outTrainCode: task.outTrainCode,
  // Once the team has answered, there is nothing left to ask; every other id travels as text.
  deepCleaningProjectIds: task.deepCleaningAnswer ? [] : task.deepCleaning.map((id, index) => index % 2 ? String(id) : id),
  dispatchFlag: isRostered(task)
})

const answers = { accepted: '（班组已接受）', rejected: '（班组已拒绝）' }

const detail = (task: Task) => ({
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

interface TaskSearch {
  emuId: string
  planDate: string
  shift: Shift
  teamList: number[]
}

interface StatusChange {
  emuId: string
  teamId: number
  planDate: string
  shift: Shift
  taskStatus: string
  acceptStatus: number
}

interface Roster {
  teamEmuId: number | string
  postA: Post[]
  postB: Post[]
}

export function taskRoutes(tasks: Task[]): Hono<Signed> {
  const routes = new Hono<Signed>()

  routes.post('/system/plan/findList', only('appTeam:plan:list'), async c => {
    const { emuId, planDate, shift, teamList } = await bodyOf<TaskSearch>(c)
    const own = ownTeam(c.get('user'))
    const wantedTeams = own ? [own.teamId] : teamList?.length ? teamList.map(Number) : teams.map(team => team.teamId)
    return c.json(success(tasks.filter(task =>
      wantedTeams.includes(task.teamId) &&
      // Without a date: whatever is at hand, from today on.
      (planDate ? task.planDate === planDate.slice(0, 10) : task.planDate >= dayText()) &&
      (!shift || task.shift === Number(shift)) &&
      task.emuId.toUpperCase().includes((emuId ?? '').trim().toUpperCase())
    ).map(row)))
  })

  routes.post('/system/plan/changeStatus', only('appTeam:plan:edit'), async c => {
    const { emuId, teamId, planDate, shift, taskStatus, acceptStatus } = await bodyOf<StatusChange>(c)
    const task = tasks.find(each =>
      each.emuId === emuId && each.teamId === Number(teamId) && each.planDate === planDate && each.shift === Number(shift))
    if (!task) throw new Refusal('未找到该车底当日当班的任务，请刷新后重试')
    if (taskStatus === '2') start(task, acceptStatus)
    else if (taskStatus === '3') finish(task)
    else throw new Refusal('任务状态只能改为开工或完工')
    return c.json(success(null))
  })

  routes.get('/system/plan/getListInfo/:id', only('appTeam:plan:query'), c =>
    c.json(success(detail(taskWith(tasks, c.req.param('id'))))))

  routes.get('/system/plan/teamList', c => {
    const own = ownTeam(c.get('user'))
    return c.json(success((own ? [own] : teams).map(({ teamId, teamName }) => ({ teamId, teamName }))))
  })

  routes.post('/system/feedback/deepcleaningitemList', c => c.json(success(deepCleaningItems)))

  routes.get('/system/ab/employeeList/:id', only('dispatch:ab:list'), c =>
    c.json(success(employeesOf(taskWith(tasks, c.req.param('id')).teamId))))

  routes.get('/system/ab/:id', only('dispatch:ab:query'), c => {
    const { postA, postB } = taskWith(tasks, c.req.param('id'))
    return c.json(success({ postA, postB }))
  })

  routes.post('/system/ab/addDispatchAb', only('dispatch:ab:edit'), async c => {
    const { teamEmuId, postA, postB } = await bodyOf<Roster>(c)
    roster(taskWith(tasks, teamEmuId), postA ?? [], postB ?? [])
    return c.json(success(null))
  })

  return routes
}
