import { NO_REASON } from '@/api/reply'
import { fromJson } from '@/common/utils/json'
import { UserError } from '@/common/utils/messages'

/** A page of payslips, the latest first. Wherever there is none of something, its list may be missing. */
export interface PayRecord {
  datas?: Payslip[] | null
  /** "Y": older ones can be asked for. */
  hasMore: 'Y' | 'N'
  /** Goes back with the query for the next page. */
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
  /** The how manieth of its month. */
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

/** The service sends its record as the Base64 form of a JSON text. */
export function getDecode(data: string | undefined): PayRecord {
  try {
    return fromJson<PayRecord>(new TextDecoder().decode(Uint8Array.from(atob(data!), sign => sign.charCodeAt(0))))
  } catch {
    throw new UserError(NO_REASON)
  }
}

/** A month's pay comes in the month after, by which people know it. */
export function titleOf({ year, month }: Pick<Payslip, 'year' | 'month'>): string {
  const [titleYear, titleMonth] = month === 12 ? [year + 1, 1] : [year, month >= 1 && month < 12 ? month + 1 : month]
  return `${titleYear}年${titleMonth}月工资条`
}

/** What was paid in a month, by its first paying unit. */
export const payoutsOf = ({ data }: Pick<Payslip, 'data'>): Payout[] => data?.[0]?.times ?? []

const TOTAL = '_TOTAL'
/** A payout as it is read: the sum last, though the service sends it second, and nothing of what only computers read. */
export function categoriesOf({ cats }: Pick<Payout, 'cats'>): Category[] {
  const sent = cats ?? []
  const [first, second, ...others] = sent
  const ordered = second?.catalog === TOTAL ? [first!, ...others, second] : sent
  return ordered
    .filter(({ catalog }) => catalog !== '_PERIOD')
    .map(category => (category.catalog === TOTAL ? { ...category, catalog: '合计' } : category))
}
