import { momentText } from './clock'

/**
 * The first moment of a period as text, for example "YEAR" 0 (this year) or "MONTH" -2 (the last two months).
 * Without a unit, there is no limit.
 */
export function periodStart(unit: unknown, offset: unknown, now = new Date()): string {
  const back = Number(offset) || 0
  const [year, month, day] = [now.getFullYear(), now.getMonth(), now.getDate()]
  switch (unit) {
    case 'YEAR': return momentText(back ? new Date(year + back, month, day) : new Date(year, 0, 1))
    case 'MONTH': return momentText(back ? new Date(year, month + back, day) : new Date(year, month, 1))
    case 'WEEK': return momentText(new Date(year, month, day - ((now.getDay() + 6) % 7) + back * 7))
    case 'DAY': return momentText(new Date(year, month, day + back))
    default: return ''
  }
}
