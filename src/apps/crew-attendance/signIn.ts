import { time } from '@/common/utils/dates'
import { fromJson } from '@/common/utils/json'
import { insist, type Checks } from '@/composables/checks'
import type { CrewUser } from './crewUser'

/** The crew's sign-in for one trip, as it is filled in and sent. */
export interface TeamSignForm {
  staffSignBaseVo: {
    /** The address of the crew's photo. */
    photoPath: string
    routing: string
    /** Comes with the routing. */
    startDate: string
    /** When the form was opened. */
    signTime: string
    remarks: string
  }
  /** Whoever fills it in comes first. */
  staffSignDetailVos: CrewUser[]
}

/** A sign-in as the service tells it. */
export interface StoredSignIn {
  staffSignInfo?: Partial<TeamSignForm['staffSignBaseVo']> | null
  staffSignDetailedInfos?: CrewUser[] | null
}

export const newForm = (user: CrewUser): TeamSignForm => ({
  staffSignBaseVo: { photoPath: '', routing: '', startDate: '', signTime: time.timestampToDate_hms(Date.now()), remarks: '' },
  staffSignDetailVos: [{ ...user }]
})

export const remarks = ['前联', '后联', '大编', '小编']

/* ---- the members ---- */

/** What a member's phone shows to the one that signs the crew in. */
interface PersonalSignInCode extends CrewUser {
  /** When it was made. It holds for that day. */
  date: number
}

/** The order of the fields is part of it: other phones read it. */
export function signInCode({ userName, userId, userPost, employeeId }: CrewUser): string {
  return JSON.stringify({ date: Date.now(), userName, userId, userPost, employeeId } satisfies PersonalSignInCode)
}

const MOST_MEMBERS = 16

function codeIn(text: string): Partial<PersonalSignInCode> {
  try {
    return fromJson<Partial<PersonalSignInCode> | null>(text) ?? {}
  } catch {
    return {}
  }
}

/** Whose code was scanned. Stops with the reason for which they can't join the members. */
export function memberOf(text: string, members: readonly CrewUser[]): CrewUser {
  const { date, userName, userId, userPost, employeeId } = codeIn(text)
  insist([
    [date && userName && userId, '扫描的二维码不正确'],
    [!members.some(member => member.userId === userId), `${userName}已添加`],
    [members.length < MOST_MEMBERS, `最多添加${MOST_MEMBERS}个员工`],
    [time.timestampToDate_ymd(date) === time.getCurrentDate(), '二维码已过期，请刷新二维码']
  ])
  return { userName, userId, userPost, employeeId }
}

/** By which a member's row is known: 5 and "5" are two people. */
export const rowOf = ({ userId }: CrewUser): string => `member ${JSON.stringify(userId)}`

/** Everybody works at a post, and nobody signs in as an attendant. */
export const postChecks = (members: readonly CrewUser[]): Checks => members.flatMap(member => [
  [member.userPost, `${member.userName}没有选择岗位`, rowOf(member)],
  [member.userPost !== '服务员', `${member.userName}需选择 非服务员岗位`, rowOf(member)]
])
