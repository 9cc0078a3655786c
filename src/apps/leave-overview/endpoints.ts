import { post } from '@/api/endpoints'

export const endpoints = {
  /** The absences of a month, "YYYY-MM". */
  queryAttendanceData: post<{ month: string }, unknown[]>('hr-manager/wSAttendanceType/queryAttendanceData', { loading: true })
}
