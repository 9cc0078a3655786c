import type { SampleUser } from '../../../service'
import { deptNameOf, personOf, unitOf } from './organisation'

const key = (name: string) => name === '*' ? '*:*:*' : `assistant:railwayMediaInspect:${name}`

function user(token: string, id: number, role: string, rights: string): SampleUser {
  const person = personOf(id)!
  return {
    token: `media-maintenance-${token}`,
    role,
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

const orders = 'mymission unfinish'
const reports = 'errorprocess dailyinspect'

export const users: SampleUser[] = [
  user('inspector', 311001, '巡检员', `${orders} ${reports} cancelNumber`),
  user('manager', 311002, '经营部经理', `${orders} ${reports} cancelNumber datamanage notice deploy problemPageQuery`),
  user('salesman', 311003, '经营部业务员', `${orders} ${reports} cancelNumber`),
  user('engineer', 318002, '工程部专职', `${orders} datamanage notice problemPageQuery`),
  user('engineering-head', 318001, '工程部主管', `${orders} datamanage notice deploy problemPageQuery`),
  user('maintenance', 510001, '维保单位', orders),
  user('protector', 311004, '防护员', orders),
  user('third-party', 311006, '第三方设备巡检员', `${orders} dailyinspect`),
  user('admin', 319001, '管理员', '*'),
  user('no-rights', 319002, '无权限', '')
]
