import type { Bill } from '../../records'

interface Month {
  month: string
  bills: Bill[]
}

/** The changes by their months, each in the order in which they came; a month that goes on with the next page stays one. */
export function monthsOf(bills: readonly Bill[]): Month[] {
  const months = new Map<string, Bill[]>()
  for (const bill of bills) {
    // One without a time has no place among them.
    if (!bill.createTime) continue
    const month = bill.createTime.slice(0, 7)
    months.set(month, [...months.get(month) ?? [], bill])
  }
  return Array.from(months, ([month, bills]) => ({ month, bills }))
}
