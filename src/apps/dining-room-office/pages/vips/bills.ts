import type { Bill } from '../../records'

interface Month {
  month: string
  bills: Bill[]
}

/** Groups bills by month, in their original order. */
export function monthsOf(bills: readonly Bill[]): Month[] {
  const months = new Map<string, Bill[]>()
  for (const bill of bills) {
    // Skip bills without a time.
    if (!bill.createTime) continue
    const month = bill.createTime.slice(0, 7)
    months.set(month, [...months.get(month) ?? [], bill])
  }
  return Array.from(months, ([month, bills]) => ({ month, bills }))
}
