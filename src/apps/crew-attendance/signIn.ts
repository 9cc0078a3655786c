import { time } from '@/common/utils/dates'
import { fromJson } from '@/common/utils/json'
import { insist, type Checks } from '@/composables/checks'
import type { CrewUser } from './crewUser'

/** The form that signs in a crew for one trip. */
export interface TeamSignForm {
  staffSignBaseVo: {
    /** The URL of the crew's photo. */
    photoPath: string
    routing: string
    /** Set together with the routing. */
    startDate: string
    /** When the form was opened. */
    signTime: string
    remarks: string
  }
  /** The user who fills in the form comes first. */
  staffSignDetailVos: CrewUser[]
}

/** A sign-in, as the service sends it. */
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

/** The content of the QR code on a member's phone. */
interface PersonalSignInCode extends CrewUser {
  /** When the code was made. It is valid on that day. */
  date: number
}

/** Keep the order of the fields: other phones read this text. */
export function signInCode({ userName, userId, userPost, employeeId }: CrewUser): string {
  return JSON.stringify({ date: Date.now(), userName, userId, userPost, employeeId } satisfies PersonalSignInCode)
}

const MAX_MEMBERS = 16

function parseCode(text: string): Partial<PersonalSignInCode> {
  try {
    return fromJson<Partial<PersonalSignInCode> | null>(text) ?? {}
  } catch {
    return {}
  }
}

/** Returns the member whose code was scanned. Throws the reason if they can't be added. */
export function memberOf(text: string, members: readonly CrewUser[]): CrewUser {
  const { date, userName, userId, userPost, employeeId } = parseCode(text)
  insist([
    [date && userName && userId, '扫描的二维码不正确'],
    [!members.some(member => member.userId === userId), `${userName}已添加`],
    [members.length < MAX_MEMBERS, `最多添加${MAX_MEMBERS}个员工`],
    [time.timestampToDate_ymd(date) === time.getCurrentDate(), '二维码已过期，请刷新二维码']
  ])
  return { userName, userId, userPost, employeeId }
}

/** Identifies a member's row. The ids 5 and "5" are different people. */
export const rowName = ({ userId }: CrewUser): string => `member ${JSON.stringify(userId)}`

/** Every member needs a post, and it can't be 服务员. */
export const postChecks = (members: readonly CrewUser[]): Checks => members.flatMap(member => [
  [member.userPost, `${member.userName}没有选择岗位`, rowName(member)],
  [member.userPost !== '服务员', `${member.userName}需选择 非服务员岗位`, rowName(member)]
])
