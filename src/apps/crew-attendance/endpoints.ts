import { get, post } from '@/api/endpoints'
import type { CrewUser } from './crewUser'
import type { StoredSignIn, TeamSignForm } from './signIn'
import type { Shift } from './shifts'

/** The routings of a crew's trip, and its first day. */
export interface Trip {
  routings?: string[] | null
  startDate?: string | null
}

/** The month and the employee of a confirmation. */
interface Confirmation {
  /** "2024-05" */
  month: string
  number: CrewUser['employeeId']
}

interface MonthQuery {
  hrOrgUnit: string
  cwbid: string
  /** The staff number. */
  ygbm: CrewUser['employeeId']
  /** "202405" */
  date: string
}

/** Replies of the type `string` are lists as JSON texts. */
export const endpoints = {
  crewTypePostNameQuery: post<void, { postName: string }[]>('hr-manager/staffSign/crewTypePostNameQuery'),
  obtainRouting: post<{ pqCode: string }, Trip>('hr-manager/staffSign/obtainRouting'),
  // Silent, because it is sent several times before the user is told of a failure.
  obtainRoutingByERP: get<{ routing: string }, Trip>('hr-manager/staffSign/obtainRoutingByERP', { silent: true }),
  saveSignInfo: post<TeamSignForm>('hr-manager/staffSign/saveSignInfo'),
  querySignInfo: post<{ startDate: string }, StoredSignIn | null>('hr-manager/staffSign/querySignInfo'),

  crewBonysQuery: post<{ userAccount: CrewUser['employeeId']; recordsMonth: string }, string>('hr-manager/achievements/crewBonusQuery'),
  queryExtraField: get<void, string>('hr-manager/wSAttendanceType/queryExtraField', { fields: { noShow: false } }),
  showDictType: get<void, string>('hr-manager/wSAttendanceType/showDictType', { fields: { noShow: false } }),
  queryMonthData: post<MonthQuery, string>('hr-manager/wSAttendanceType/queryMonthData'),
  queryStatus: post<Confirmation, unknown>('hr-manager/wSAttendanceType/queryStatus'),
  updateStatus: post<Confirmation>('hr-manager/wSAttendanceType/updateStatus'),
  querySchedule: post<{ personNumber: CrewUser['employeeId']; startDate: string; endDate: string }, Shift[]>('hr-manager/crewScheduling/querySchedule')
}
