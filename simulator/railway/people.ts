import type { UserRecord } from '../framework/service'

/** The staff by post, team and section. A service adds its own people with `employee`. */
const directory: [post: string, team: string, section: string, names: string][] = [
  ['列车长', '高铁一队', '云州客运段', '孙丽娜 高建军 陶思远 阿依古丽·热合曼'],
  ['列车员', '高铁一队', '云州客运段', '蒋雨桐 卢文博 邹小燕 龚志鹏'],
  ['列车安全员', '高铁二队', '云州客运段', '石磊 武晓刚'],
  ['餐车长', '列车餐饮一部', '客运服务公司', '薛丽华 丁海涛 贺春梅'],
  ['配送员', '站台配送组', '客运服务公司', '侯志强 康伟 毛小虎 尹娟'],
  ['仓库管理员', '配餐基地', '客运服务公司', '马国强 姚敏 孔令辉'],
  ['巡检员', '设备巡检班', '客运服务公司', '汪洋 田雨 欧阳建国'],
  ['监察员', '客运监察科', '云州客运段', '白雪峰 江月 顾正华'],
  ['施工员', '工程一部', '车站传媒公司', '秦大勇 史建设'],
  ['监理员', '工程监理部', '车站传媒公司', '龙云飞 万里'],
  ['贵宾厅主管', '云州东站贵宾厅', '车站服务公司', '何静 钱宇航'],
  ['车站客运员', '云州东站客运车间', '云州东站', '段小雅 雷鸣 黎青'],
  ['系统管理员', '信息中心', '客运服务公司', '陈志远'],
  ['实习生', '待分配', '客运服务公司', '刘洋']
]

/** Derives a stable number from a name. */
const numberOf = (name: string) => [...name].reduce((sum, letter) => (sum * 31 + letter.codePointAt(0)!) % 70_001, 7) + 20_000

/** Creates the user record of a person whom only one service knows. */
export function employee(userName: string, postName: string, deptName: string, parentName: string): UserRecord {
  const userId = numberOf(userName)
  return {
    userId,
    userName,
    nickName: userName,
    employeeId: `08${userId}`,
    postName,
    phonenumber: `138715${userId}`,
    userAccount: `yz${userId}`,
    dept: { deptId: numberOf(deptName), deptName, parentName }
  }
}

export const people: UserRecord[] = directory.flatMap(([post, team, section, names]) =>
  names.split(' ').map(name => employee(name, post, team, section)))

/** Returns a staff member's record, for a sample user: `user: person('孙丽娜')`. */
export function person(name: string): UserRecord {
  const found = people.find(({ userName }) => userName === name)
  if (!found) throw new Error(`Nobody is called ${name}`)
  return found
}
