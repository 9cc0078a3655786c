export interface Month {
  year: number
  /** 1 to 12. */
  month: number
}

export const monthOf = (date: Date): Month => ({ year: date.getFullYear(), month: date.getMonth() + 1 })

/** The month that lies so many months later, or earlier. */
export const moved = ({ year, month }: Month, months: number): Month => monthOf(new Date(year, month - 1 + months, 1))

/** The calendar's cells, seven to a row, Sunday first: null before the first day, then each day. */
export function cells({ year, month }: Month): (number | null)[] {
  const blanks = new Date(year, month - 1, 1).getDay()
  const days = new Date(year, month, 0).getDate()
  return [...Array<null>(blanks).fill(null), ...Array.from({ length: days }, (_, index) => index + 1)]
}
