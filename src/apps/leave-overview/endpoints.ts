import { post } from '@/api/endpoints'
import type { AbsentDay } from './absences'

export const endpoints = {
  /** The absences of a month, "YYYY-MM". */
  queryAttendanceData: post<{ month: string }, AbsentDay[]>('hr-manager/wSAttendanceType/queryAttendanceData')
}
