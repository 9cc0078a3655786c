import { signInCode } from '@/apps/crew-attendance/signIn'
import { employee, person } from '../../railway/people'
import type { UserRecord } from '../../framework'

export const posts = ['餐饮', '保洁', '领班', '代领班', '餐饮新员工', '保洁新员工', '服务员']

const member = (name: string, post: string) => employee(name, post, '列车餐饮一部', '客运服务公司')

export const conductor = person('孙丽娜')
export const leader = member('罗桂芳', '领班')
export const newcomer = member('欧阳雪莹', '餐饮新员工')
export const unregistered: UserRecord = { ...person('刘洋'), postName: '保洁新员工', employeeId: undefined }

/** Colleagues whose codes can be scanned. The last one has no post yet, and a 服务员 isn't allowed to sign in. */
export const colleagues = [leader, member('古丽米热·阿卜杜热合曼', '餐饮'), member('谢军', '保洁'), member('方晓琳', '服务员'), member('田野', '')]

/** The sign-in code on a colleague's phone, created this many days ago. */
export function memberCode({ userName, userId, postName, employeeId }: UserRecord, daysAgo = 0): string {
  const code = JSON.parse(signInCode({ userName, userId, userPost: postName, employeeId }))
  return JSON.stringify({ ...code, date: code.date - daysAgo * 86_400_000 })
}
