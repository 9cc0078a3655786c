import { NO_REASON } from '@/api/reply'
import { fromJson } from '@/common/utils/json'
import { UserError } from '@/common/utils/messages'

/** A page of payslips, latest first. Any list may be missing if it would be empty. */
export interface PayRecord {
  datas?: Payslip[] | null
  /** "Y" if there are older payslips. */
  hasMore: 'Y' | 'N'
  /** Sent back with the request for the next page. */
  basePeriod: string
}

export interface Payslip {
  /** "202405" */
  period: string
  year: number
  month: number
  /** By paying unit; only the first is shown. */
  data?: { name: string; times?: Payout[] | null }[] | null
}

export interface Payout {
  /** Its number within the month, from 1. */
  time: number
  currency: string
  cats?: Category[] | null
}

export interface Category {
  catalog: string
  items?: PayItem[] | null
}

export interface PayItem {
  name: string
  pay: string
  type: 'number' | 'string'
}

/** Decodes the service's record, which is JSON in Base64. */
export function getDecode(data: string | undefined): PayRecord {
  try {
    return fromJson<PayRecord>(new TextDecoder().decode(Uint8Array.from(atob(data!), sign => sign.charCodeAt(0))))
  } catch {
    throw new UserError(NO_REASON)
  }
}

/** Named after the following month, in which the pay arrives. */
export function titleOf({ year, month }: Pick<Payslip, 'year' | 'month'>): string {
  const [titleYear, titleMonth] = month === 12 ? [year + 1, 1] : [year, month >= 1 && month < 12 ? month + 1 : month]
  return `${titleYear}年${titleMonth}月工资条`
}

/** The payouts of a month. Only those of the first paying unit are shown. */
export const payoutsOf = ({ data }: Pick<Payslip, 'data'>): Payout[] => data?.[0]?.times ?? []

const TOTAL = '_TOTAL'
/** The categories as the user sees them: the total, which the service sends second, comes last; technical ones are left out. */
export function categoriesOf({ cats }: Pick<Payout, 'cats'>): Category[] {
  const sent = cats ?? []
  const [first, second, ...others] = sent
  const ordered = second?.catalog === TOTAL ? [first!, ...others, second] : sent
  return ordered
    .filter(({ catalog }) => catalog !== '_PERIOD')
    .map(category => (category.catalog === TOTAL ? { ...category, catalog: '合计' } : category))
}
