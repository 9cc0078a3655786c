/* All dates and times are in the phone's time zone. */

/** A date, milliseconds since 1970, or a date text from a service. */
export type Moment = Date | number | string

/** The number with at least two digits. */
export const formatDateNumber = (value: number | string): string => String(value).padStart(2, '0')

function dateOf(moment: Moment | null | undefined): Date {
  if (moment instanceof Date) return moment
  if (typeof moment === 'number') return new Date(moment)
  const text = moment?.trim() ?? ''
  if (/^\d{5,}$/.test(text)) return new Date(Number(text))
  // Some web views can't read "2024-05-01 08:00", or a time zone offset without a colon.
  return new Date(text.includes('T') ? text.replace(/([+-]\d\d)(\d\d)$/, '$1:$2') : text.replaceAll('-', '/'))
}

/** Replaces the first group of each letter, padded to the length of the group. Empty for an invalid date. */
function filled(format: string, date: Date): string {
  if (Number.isNaN(date.getTime())) return ''
  const parts = {
    y: date.getFullYear(),
    m: date.getMonth() + 1,
    d: date.getDate(),
    H: date.getHours(),
    M: date.getMinutes(),
    s: date.getSeconds()
  }
  return Object.entries(parts).reduce(
    (text, [letter, value]) => text.replace(new RegExp(`${letter}+`), run => String(value).padStart(run.length, '0')),
    format
  )
}

const as = (format: string) => (moment: Moment | null | undefined) => filled(format, dateOf(moment))
const now = (format: string) => () => filled(format, new Date())

const getCurrentDate = now('yyyy-mm-dd')
const getCurrentDateTime = now('yyyy-mm-dd HH:MM:ss')
const timeToTimestamp = (text: string | null | undefined) => new Date((text ?? '').replaceAll('-', '/')).getTime()

export const time = {
  /** NaN for an empty or unreadable text, so that every comparison with it is false. */
  timeToTimestamp,
  detailTimeToTimestamp: timeToTimestamp,

  timestampToDate: as('mm月dd日'),
  timestampToDate_ymd: as('yyyy-mm-dd'),
  timestampToDate_ym: as('yyyy-mm'),
  timestampToDate_hms: as('HH:MM:ss'),
  timestampToHMS: as('HH:MM:ss'),
  timestampToDate_Num: as('yyyymmdd'),
  timestampToHour: as('HH:MM'),
  timestampToYMDHMS: as('yyyy年mm月dd日  HH:MM:ss'),
  timestampToWeek: (moment: Moment) => `周${'日一二三四五六'.charAt(dateOf(moment).getDay())}`,

  /** These three change the given date itself. */
  getTimestampBeforeMinute: (date: Date, minutes: number) => date.setMinutes(date.getMinutes() - minutes),
  getTimestampAfterMinute: (date: Date, minutes: number) => date.setMinutes(date.getMinutes() + minutes),
  getTimestampAfterDay: (date: Date, days: number) => date.setDate(date.getDate() + days),

  getNowTimestamp: () => Date.now(),
  getCurrentDateTime,
  getCurrentDate,
  getCurrentMonth: now('yyyy-mm'),

  /** The previous month. Both are texts like "2024-05". */
  getPreMonth(month: string): string {
    const [year = 0, number = 0] = month.split('-').map(Number)
    return filled('yyyy-mm', new Date(year, number - 2))
  },

  /** The previous day. `day` is a text like "2024-05-01". */
  getLastDayDate(day: string, separator = '-'): string {
    const date = dateOf(day)
    date.setDate(date.getDate() - 1)
    return filled(['yyyy', 'mm', 'dd'].join(separator), date)
  },

  /** "YY-mm-dd HH:MM" gives "2024-05-01 08:00". */
  dateFormat: (format: string, moment: Moment | null | undefined) => filled(format.replace(/Y+/, 'yyyy'), dateOf(moment))
}

/** A number with ten digits is read as seconds, any other as milliseconds. Default: the current time. */
export function formatDateTime(moment?: Moment | null, format = 'yyyy-mm-dd HH:MM:ss'): string {
  const seconds = /^\d{10}$/.test(String(moment))
  return filled(format, seconds ? new Date(Number(moment) * 1000) : dateOf(moment ?? new Date()))
}

const getMaxYear = () => new Date().getFullYear() + 50
/** Today in fifty years: the upper limit of date pickers. */
export const getMaxDate = () => `${getMaxYear()}${now('-mm-dd')()}`

export const dateUtils = {
  formatDateNum: formatDateNumber,
  getCurrentDate,
  getCurrentDateTime,
  getCurrentTime: now('HH:MM:ss'),
  getMaxDate,
  getMaxYear
}

export interface DateShift {
  year?: number
  month?: number
  day?: number
  /** This date itself is changed. Default: today. */
  baseDate?: Date
  /** Goes back in time. Default: true. */
  pre?: boolean
  /** Goes forward, if `pre` is false. */
  next?: boolean
}

/** The shifted day as a text like "2024-05-01". A day that the month doesn't have becomes one in the next month. */
export function getDateStr({ year, month, day, baseDate = new Date(), pre = true, next = false }: DateShift = {}): string {
  const direction = pre ? -1 : next ? 1 : 0
  const start = [baseDate.getFullYear(), baseDate.getMonth(), baseDate.getDate()] as const
  if (year && direction) baseDate.setFullYear(start[0] + direction * year)
  if (month && direction) baseDate.setMonth(start[1] + direction * month)
  if (day && direction) baseDate.setDate(start[2] + direction * day)
  return filled('yyyy-mm-dd', baseDate)
}
