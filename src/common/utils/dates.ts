/** All in the phone's own time zone. */

/** A date, milliseconds since the epoch, or a date text as the services write it. */
export type Moment = Date | number | string

/** A month, day, hour or minute with two digits. */
export const formatDateNumber = (value: number | string): string => String(value).padStart(2, '0')

function dateOf(moment: Moment | null | undefined): Date {
  if (moment instanceof Date) return moment
  if (typeof moment === 'number') return new Date(moment)
  const text = moment?.trim() ?? ''
  if (/^\d{5,}$/.test(text)) return new Date(Number(text))
  // Not every web view reads "2024-05-01 08:00", nor an offset without its colon.
  return new Date(text.includes('T') ? text.replace(/([+-]\d\d)(\d\d)$/, '$1:$2') : text.replaceAll('-', '/'))
}

/** Whether a service has noted a moment that this phone takes for later than `since`. Their clocks may differ by two minutes. */
export const isNotedSince = (moment: Moment | null | undefined, since: number): boolean => dateOf(moment).getTime() >= since - 120_000

/** Fills the first run of each letter, padded to the run's length; empty when there is no such date. */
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
  /** Not a number for an empty or unreadable text, so that every comparison with it is false. */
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

  /** These three move the given date itself. */
  getTimestampBeforeMinute: (date: Date, minutes: number) => date.setMinutes(date.getMinutes() - minutes),
  getTimestampAfterMinute: (date: Date, minutes: number) => date.setMinutes(date.getMinutes() + minutes),
  getTimestampAfterDay: (date: Date, days: number) => date.setDate(date.getDate() + days),

  getNowTimestamp: () => Date.now(),
  getCurrentDateTime,
  getCurrentDate,
  getCurrentMonth: now('yyyy-mm'),

  /** The month before, both as "YYYY-MM". */
  getPreMonth(month: string): string {
    const [year = 0, number = 0] = month.split('-').map(Number)
    return filled('yyyy-mm', new Date(year, number - 2))
  },

  /** The day before a "YYYY-MM-DD". */
  getLastDayDate(day: string, separator = '-'): string {
    const date = dateOf(day)
    date.setDate(date.getDate() - 1)
    return filled(['yyyy', 'mm', 'dd'].join(separator), date)
  },

  /** Year Y, month m, day d, hour H, minute M: "YY-mm-dd HH:MM" gives "2024-05-01 08:00". */
  dateFormat: (format: string, moment: Moment | null | undefined) => filled(format.replace(/Y+/, 'yyyy'), dateOf(moment))
}

/** Takes milliseconds, or seconds when they have ten digits; now when there is no value. */
export function formatDateTime(moment?: Moment | null, format = 'yyyy-mm-dd HH:MM:ss'): string {
  const seconds = /^\d{10}$/.test(String(moment))
  return filled(format, seconds ? new Date(Number(moment) * 1000) : dateOf(moment ?? new Date()))
}

export const getMaxYear = () => new Date().getFullYear() + 50
/** Today in fifty years, as the upper bound of a date picker. */
export const getMaxDate = () => `${getMaxYear()}${now('-mm-dd')()}`

export const dateUtils = {
  formatDateNum: formatDateNumber,
  getCurrentDate,
  getCurrentDateTime,
  /** The time of day alone. */
  getCurrentTime: now('HH:MM:ss'),
  getMaxDate,
  getMaxYear
}

export interface DateShift {
  year?: number
  month?: number
  day?: number
  /** Is itself moved; today when absent. */
  baseDate?: Date
  /** Back, unless false. */
  pre?: boolean
  /** With `pre` false: forward. */
  next?: boolean
}

/** The shifted day as "YYYY-MM-DD"; a day that its month lacks rolls over into the next one. */
export function getDateStr({ year, month, day, baseDate = new Date(), pre = true, next = false }: DateShift = {}): string {
  const way = pre ? -1 : next ? 1 : 0
  const start = [baseDate.getFullYear(), baseDate.getMonth(), baseDate.getDate()] as const
  if (year && way) baseDate.setFullYear(start[0] + way * year)
  if (month && way) baseDate.setMonth(start[1] + way * month)
  if (day && way) baseDate.setDate(start[2] + way * day)
  return filled('yyyy-mm-dd', baseDate)
}
