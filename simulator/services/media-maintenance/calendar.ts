const two = (value: number) => String(value).padStart(2, '0')

export const dayText = (date: Date) => `${date.getFullYear()}-${two(date.getMonth() + 1)}-${two(date.getDate())}`
export const timeText = (date: Date) =>
  `${dayText(date)} ${two(date.getHours())}:${two(date.getMinutes())}:${two(date.getSeconds())}`

/** Any year-month-day text with leading zeros, so that texts compare like dates. */
export const plainDay = (text: unknown) =>
  String(text ?? '').split(' ')[0]!.split(/[-/]/).map(part => part.padStart(2, '0')).join('-')

/**
 * The first moment of a period such as "YEAR" 0 (this year) or "MONTH" -2 (the last two months), as a time text.
 * Without a unit every moment counts.
 */
export function periodStart(unit: unknown, offset: unknown, now = new Date()): string {
  const back = Number(offset) || 0
  const [year, month, day] = [now.getFullYear(), now.getMonth(), now.getDate()]
  switch (unit) {
    case 'YEAR': return timeText(back ? new Date(year + back, month, day) : new Date(year, 0, 1))
    case 'MONTH': return timeText(back ? new Date(year, month + back, day) : new Date(year, month, 1))
    case 'WEEK': return timeText(new Date(year, month, day - ((now.getDay() + 6) % 7) + back * 7))
    case 'DAY': return timeText(new Date(year, month, day + back))
    default: return ''
  }
}
