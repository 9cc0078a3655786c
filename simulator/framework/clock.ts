/** Days and times as the services write them, in the machine's time zone. */

const twoDigits = (value: number) => String(value).padStart(2, '0')

/** "2024-05-01" */
export const dayText = (date = new Date()): string =>
  [date.getFullYear(), twoDigits(date.getMonth() + 1), twoDigits(date.getDate())].join('-')

/** "2024-05-01 08:30:00" */
export const momentText = (date = new Date()): string =>
  `${dayText(date)} ${[date.getHours(), date.getMinutes(), date.getSeconds()].map(twoDigits).join(':')}`

/** A day relative to today, at a time such as "08:30". */
export function daysFromNow(days: number, time = '00:00'): Date {
  const date = new Date()
  const [hours = 0, minutes = 0] = time.split(':').map(Number)
  date.setDate(date.getDate() + days)
  date.setHours(hours, minutes, 0, 0)
  return date
}

/** Parses "2024-05-01 08:30:00" or a day alone. Also accepts "/" and single digits, as time pickers send them. */
export function readMoment(text: string | null | undefined): Date | undefined {
  const parts = /^\s*(\d{4})[-/](\d{1,2})[-/](\d{1,2})(?:[ T](\d{1,2}):(\d{1,2})(?::(\d{1,2}))?)?/.exec(text ?? '')
  if (!parts) return undefined
  const [year, month, day, hours, minutes, seconds] = parts.slice(1).map(part => Number(part ?? 0)) as
    [number, number, number, number, number, number]
  return new Date(year, month - 1, day, hours, minutes, seconds)
}

/** Whether a day or time lies in a range, both ends included. A missing or invalid end counts as open. */
export function within(text: string, first?: string | null, last?: string | null): boolean {
  const dayOf = (text?: string | null) => {
    const moment = readMoment(text)
    return moment && dayText(moment)
  }
  const day = dayOf(text) ?? ''
  return day >= (dayOf(first) ?? '') && day <= (dayOf(last) ?? '9')
}

/** How many days ago the current month, week or day began. */
export const daysInto = {
  month: () => new Date().getDate() - 1,
  week: () => (new Date().getDay() + 6) % 7,
  day: () => 0
}
