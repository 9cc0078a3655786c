/*
 * Turns some of the people in organisation into sample users with a token, a role and permissions.
 * Each entry gives a person's id and a list of short right names, and user looks up the rest, so
 * the person has to exist when this loads.
 */
import type { SampleUser } from '../../../framework'
import { deptNameOf, personOf, unitOf } from './organisation'

/**
 * The name notice becomes assistant:railwayMediaInspect:notice, while * becomes the wildcard for
 * everything.
 */
const key = (name: string) => name === '*' ? '*:*:*' : `assistant:railwayMediaInspect:${name}`

/**
 * Rights are separated by blanks. Splitting an empty text still gives one empty entry, so without
 * the filter the user without rights would get a key. For people of a firm, parentName is
 * undefined, because unitOf finds no unit.
 */
function user(token: string, id: number, role: string, does: string, rights: string): SampleUser {
  const person = personOf(id)!
  return {
    token: `media-maintenance-${token}`,
    role,
    does,
    miniApps: ['media-maintenance'],
    user: {
      userId: person.id,
      userName: person.name,
      nickName: person.name,
      employeeId: `YZ${person.id}`,
      postName: person.post,
      phonenumber: `1390000${String(person.id).slice(-4)}`,
      userAccount: `yz${person.id}`,
      dept: { deptId: person.deptId, deptName: deptNameOf(person), parentName: unitOf(person.deptId)?.deptName },
      roles: [{ roleKey: token.replace(/-/g, '_'), roleName: role }]
    },
    permissions: rights.split(' ').filter(Boolean).map(key)
  }
}

/**
 * Groups of rights that several users share, to be joined with further names by a blank.
 */
const orders = 'mymission unfinish'
const reports = 'errorprocess dailyinspect'

export const users: SampleUser[] = [
  user('inspector', 311001, '巡检员', '上报日常巡检和故障，重做被退回的巡检', `${orders} ${reports} cancelNumber`),
  user('manager', 311002, '经营部经理', '审核巡检，批准故障，确认维修，查看全部工单', `${orders} ${reports} cancelNumber datamanage notice deploy problemPageQuery`),
  user('salesman', 311003, '经营部业务员', '处理经理转来的销号', `${orders} ${reports} cancelNumber`),
  user('engineer', 318002, '工程部专职', '派维保单位，或安排换刊', `${orders} datamanage notice problemPageQuery`),
  user('engineering-head', 318001, '工程部主管', '批准合同内的维修', `${orders} datamanage notice deploy problemPageQuery`),
  user('maintenance', 510001, '维保单位', '到场维修，上报作业情况', orders),
  user('protector', 311004, '防护员', '现场核查维修作业', orders),
  user('third-party', 311006, '第三方设备巡检员', '只巡检充电宝和广告屏', `${orders} dailyinspect`),
  user('admin', 319001, '管理员', '做所有人的事', '*'),
  user('no-rights', 319002, '无权限', '看看没有权限时的样子', '')
]
