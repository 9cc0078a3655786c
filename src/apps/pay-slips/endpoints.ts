import { get, post } from '@/api/endpoints'
import type { SignedIn } from '@/utils/user'

/** Where the next page of payslips begins; both are empty for the first. */
export interface PayAnchor {
  periodParam: string
  basePeriod: string
}

export const endpoints = {
  getUserInfo: get<void, SignedIn>('usercenter/kelpie/getInfo', { token: true, fields: { appPath: 'hr-manager' }, silent: true }),
  /** Returns a `PayRecord` as Base64. */
  queryUserPay: post<PayAnchor, string>('hr-manager/payslipSign/userPayQuery', { inQuery: true }),
  /** `signMonth` is a text such as "2024-05". */
  personPayslipSign: post<{ staffNumber: string; signMonth: string }>('hr-manager/payslipSign/personPayslipSign', { form: true })
}
