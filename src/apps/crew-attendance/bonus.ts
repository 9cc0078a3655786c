import { count, roundFixed } from '@/common/utils/count'
import { byDay } from './days'

export interface Bonus {
  /** "2024-05-01 00:00:00" */
  startDate?: string | null
  moneryTotal?: number | string | null
}

/** A pay period's bonus for each day, and the sum of what is shown. */
export function bonusOf(records: readonly Bonus[]) {
  const days = Object.entries(byDay(records, ({ startDate }) => startDate)).map(([day, { moneryTotal }]) => [day, moneryTotal ?? undefined] as const)
  const sum = days.reduce((sum, [, amount]) => count.add(sum, amount), 0)
  return { days: Object.fromEntries(days), all: sum ? roundFixed(sum, 2) : '0' }
}
