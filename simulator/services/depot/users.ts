/*
 * Defines the sample users of the depot, each with a token, mini apps, permissions and a
 * department. The permission lists stand for kinds of work and are combined per user, and `person`
 * turns each flat entry into the nested shape of `SampleUser`. The department matters beyond
 * display: `ownTeam` compares its id with the team ids for callers without "big:team:list".
 */
import type { SampleUser } from '../../framework'
import { depotName, employeesOf, teamName } from './teams'

/**
 * `freshDepot` picks its callers by these tokens, so each has to appear in `users` as well.
 */
export const tokens = {
  captain: 'depot-captain',
  teamLeader: 'depot-team-leader',
  checker: 'depot-checker',
  spareParts: 'depot-spare-parts',
  passengerSection: 'depot-passenger-section',
  reporter: 'depot-reporter',
  administrator: 'depot-administrator',
  newcomer: 'depot-newcomer'
}

/**
 * Shared by the captain and the team leader. "big:team:list" isn't in here because it would lift
 * the leader's limit to their own team; the captain's entry adds it.
 */
const leading = [
  'appTeam:plan:list', 'appTeam:plan:query', 'appTeam:plan:edit',
  'dispatch:ab:list', 'dispatch:ab:query', 'dispatch:ab:edit',
  'cleaning:feedback:list', 'cleaning:feedback:detail', 'cleaning:feedback:delete', 'cleaning:feedback:addForTeamLeader',
  'cleaning:feedback:checkerList', 'cleaning:feedback:feedBackdetail', 'cleaning:feedback:giveFeedbackMaster',
  'cleaning:supply:list', 'cleaning:supply:detail', 'cleaning:supply:add', 'cleaning:supply:delete', 'cleaning:feedback:addForSupply'
]

// "cleaning:supply:detail" gives access to the recheck once the inspection is complete.
const checking = [
  'appTeam:plan:list', 'appTeam:plan:query',
  'cleaning:feedback:listForChecker', 'cleaning:feedback:detail', 'cleaning:feedback:delete', 'cleaning:feedback:addForChecker',
  'cleaning:feedback:completeInspection', 'cleaning:feedback:checkerList', 'cleaning:feedback:recheck',
  'cleaning:feedback:feedBackdetailForChecker', 'cleaning:supply:detail'
]

/**
 * Contains the permissions to list and query plans but not "appTeam:plan:edit", which the route
 * for starting and finishing a task names.
 */
const supplying = [
  'appTeam:plan:list', 'appTeam:plan:query',
  'cleaning:feedback:checkerList', 'cleaning:feedback:feedBackdetail', 'cleaning:supply:giveFeedbackSupply',
  'cleaning:feedback:detail', 'cleaning:feedback:delete',
  'cleaning:supply:list', 'cleaning:supply:detail', 'cleaning:supply:add', 'cleaning:supply:delete', 'cleaning:feedback:addForSupply'
]

/**
 * Without any "appTeam" permission, as this user works with feedback and not with the task board.
 */
const passengerSection = [
  'cleaning:bottomMapping:add', 'cleaning:bottomMapping:delete', 'cleaning:bottomMapping:select',
  'cleaning:feedback:list', 'cleaning:feedback:detail', 'cleaning:feedback:delete',
  'cleaning:feedback:addForPassengerSection', 'cleaning:feedback:passengerSectionRecheck'
]

/**
 * `role` serves twice, as the description of the sample user and as the post name. `parentName` is
 * needed only for someone outside the depot.
 */
type Person = Pick<SampleUser, 'token' | 'role' | 'does' | 'miniApps' | 'permissions'> & {
  userId: number
  userName: string
  deptId: number
  deptName: string
  parentName?: string
}

/**
 * The employee number and the phone number follow from `userId`: 10003 gives employee 30003 and a
 * phone number ending in 0003. Two users whose ids share the last four digits would get the same
 * phone number.
 */
const person = ({ token, role, does, miniApps, permissions, userId, userName, deptId, deptName, parentName = depotName }: Person): SampleUser => ({
  token,
  role,
  does,
  miniApps,
  permissions,
  user: {
    userId,
    userName,
    nickName: userName,
    postName: role,
    employeeId: String(20_000 + userId),
    phonenumber: `1390000${String(userId).slice(-4)}`,
    dept: { deptId, deptName, parentName }
  }
})

/**
 * Taken from the crew, so that the leader who signs in is also a person who can be rostered. The
 * entry below spreads the id 10101 and the name from here.
 */
const leader = employeesOf(101)[0]!

/**
 * The department ids of the leader and the newcomer, 101 and 106, are also team ids. The others,
 * such as 100 or 110, match no team.
 */
export const users: SampleUser[] = [
  person({
    token: tokens.captain, role: '作业队长', does: '看所有班组的任务，排班、开工、完工、整改', miniApps: ['depot-tasks'], permissions: [...leading, 'big:team:list'],
    userId: 10001, userName: '陈国栋', deptId: 100, deptName: '保洁作业队'
  }),
  person({
    token: tokens.teamLeader, role: '班长', does: '带保洁一班排班、开工、完工、整改', miniApps: ['depot-tasks'], permissions: leading,
    ...leader, deptId: 101, deptName: teamName(101)
  }),
  person({
    token: tokens.checker, role: '所内质检员', does: '检查完工的车底，复检整改', miniApps: ['depot-tasks'], permissions: checking,
    userId: 10003, userName: '周敏', deptId: 110, deptName: '质检组'
  }),
  person({
    token: tokens.spareParts, role: '备品员', does: '登记备品补充，答复备品问题', miniApps: ['depot-tasks'], permissions: supplying,
    userId: 10004, userName: '何立群', deptId: 111, deptName: '备品组'
  }),
  person({
    token: tokens.passengerSection, role: '客运段质检员', does: '反馈车底问题，复检动车所的整改', miniApps: ['depot-feedback'], permissions: passengerSection,
    userId: 10005, userName: '林晓雯', deptId: 201, deptName: '动车二队', parentName: '临江客运段'
  }),
  person({
    token: tokens.reporter, role: '列车工作统计员', does: '上报列车作业，查看统计', miniApps: ['depot-stats'], permissions: [],
    userId: 10006, userName: '郑凯', deptId: 112, deptName: '调度统计组'
  }),
  person({
    token: tokens.administrator, role: '管理员（全部权限）', does: '做所有人的事', miniApps: ['depot-tasks', 'depot-stats', 'depot-feedback'], permissions: ['*:*:*'],
    userId: 10007, userName: '欧阳建平', deptId: 113, deptName: '信息技术组'
  }),
  person({
    token: tokens.newcomer, role: '新员工（未授权）', does: '看看没有权限时的样子', miniApps: ['depot-tasks', 'depot-feedback'], permissions: [],
    userId: 10008, userName: '苏晓雨', deptId: 106, deptName: teamName(106)
  })
]
