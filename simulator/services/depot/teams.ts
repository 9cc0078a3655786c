/*
 * Provides the depot's teams and their members, both derived from the one table `crews` when the
 * module loads. The rest of the depot finds teams by id here, and `ownTeam` decides whether a
 * caller is limited to one of them.
 */
import type { Caller } from '../../framework'

export interface Team {
  teamId: number
  teamName: string
  projectDeptId: number
}

export interface Employee {
  userId: number
  userName: string
}

export const depotName = '临江动车所'

/**
 * Members are separated by single spaces, so a name can't contain one.
 */
const crews: [teamId: number, teamName: string, projectDeptId: number, members: string][] = [
  [101, '保洁一班', 31, '李秀英 张桂兰 王淑珍 刘玉梅 陈凤霞 杨春燕 赵小红 黄丽娟 周建平 吴志强 徐海燕 阿依努尔·买买提江'],
  [102, '保洁二班', 31, '孙美华 马晓东 朱红梅 胡金凤 郭玉兰 何永刚 高翠萍 林春梅 罗建华 欧阳慧敏'],
  [103, '保洁三班', 31, '梁桂芳 宋志明 郑秋菊 谢玉珍 韩小军 唐丽萍 冯国庆 于海霞'],
  [104, '整备作业班', 32, '董立新 萧建国 程卫东 曹文斌 袁晓峰 邓志伟'],
  [105, '深度保洁及夜间应急整备综合作业班组', 32, '许志远 傅桂荣 沈国强 曾玉凤 彭小兵 吕艳红'],
  // A new team without work so far.
  [106, '见习班', 33, '苏晓雨 卢子涵']
]

export const teams: Team[] = crews.map(([teamId, teamName, projectDeptId]) => ({ teamId, teamName, projectDeptId }))

/**
 * User ids are derived from the team: the third member of team 102 gets 10203. They stay unique as
 * long as a team has fewer than 100 members.
 */
const employees = new Map<number, Employee[]>(crews.map(([teamId, , , members]) => [
  teamId,
  members.split(' ').map((userName, index) => ({ userId: teamId * 100 + index + 1, userName }))
]))

/**
 * An unknown team has no members rather than causing an error.
 */
export const employeesOf = (teamId: number): Employee[] => employees.get(teamId) ?? []

export const teamName = (teamId: number): string => teams.find(team => team.teamId === teamId)?.teamName ?? ''

/** The user's own team, if they may only see that; undefined for those who see the whole depot. */
export const ownTeam = ({ user, may }: Caller): Team | undefined =>
  may('big:team:list') ? undefined : teams.find(team => team.teamId === user.dept?.deptId)
