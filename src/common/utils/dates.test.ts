/*
 * Checks the date helpers with a clock fixed on a leap day, so that defaults such as "today" have
 * known results. Expected values are built from local date parts, which keeps most cases
 * independent of the machine's time zone.
 */
import { afterEach, beforeEach, expect, it, test, vi } from 'vitest'
import { dateUtils, formatDateTime, getDateStr, time } from './dates'

// Months count from 0, so this is 29 February 2024, 09:05:07.
beforeEach(() => void vi.useFakeTimers({ now: new Date(2024, 1, 29, 9, 5, 7) }))
afterEach(() => void vi.useRealTimers())

const sunday = new Date(2023, 0, 1, 8, 3, 9)

test.each([
  [time.timestampToDate, '01月01日'],
  [time.timestampToDate_ymd, '2023-01-01'],
  [time.timestampToDate_ym, '2023-01'],
  [time.timestampToDate_hms, '08:03:09'],
  [time.timestampToDate_Num, '20230101'],
  [time.timestampToHour, '08:03'],
  [time.timestampToYMDHMS, '2023年01月01日  08:03:09'],
  [time.timestampToWeek, '周日']
])('a timestamp and its date give the same text: %#', (format, text) => {
  expect([format(sunday), format(sunday.getTime())]).toEqual([text, text])
})

test.each([
  ['2023-01-01 08:03', '2023-01-01 08:03'],
  ['2023-01-01T08:03:09', '2023-01-01 08:03'],
  [String(sunday.getTime()), '2023-01-01 08:03'],
  [sunday, '2023-01-01 08:03'],
  ['', ''],
  [null, ''],
  ['待定', '']
])('a record\'s time %s is shown as "%s"', (value, text) => {
  expect(time.dateFormat('YY-mm-dd HH:MM', value)).toBe(text)
})

it('reads an offset without its colon', () => {
  // "+0800" is rewritten to "+08:00" before parsing. Only the year is compared, because the hour
  // would depend on the local time zone.
  expect(time.dateFormat('YY', '2023-06-01T08:03:09.000+0800')).toBe('2023')
})

it('reads a date text as local time, and an unreadable one as no number', () => {
  expect(time.timeToTimestamp('2023-01-01 08:03:09')).toBe(sunday.getTime())
  // The dashes become slashes first; a plain "2023-01-01" would be read as midnight UTC.
  expect(time.timeToTimestamp('2023-01-01')).toBe(new Date(2023, 0, 1).getTime())
  expect([time.timeToTimestamp(''), time.timeToTimestamp(null)]).toEqual([NaN, NaN])
})

it('crosses the ends of months and years', () => {
  // January works because `new Date(2023, -1)` rolls back to December 2022.
  expect(['2023-01', '2023-10', '2023-11'].map(time.getPreMonth)).toEqual(['2022-12', '2023-09', '2023-10'])
  expect(['2024-01-01', '2024-03-01'].map(day => time.getLastDayDate(day, '-'))).toEqual(['2023-12-31', '2024-02-29'])
})

it('changes the given date itself', () => {
  const date = new Date(2023, 11, 31, 23, 50)
  // The calls build on each other: 23:50 plus 15 minutes is 00:05 on 1 January, the next call goes
  // back to 23:50 on 31 December, and 60 days later it is 29 February.
  expect(time.getTimestampAfterMinute(date, 15)).toBe(new Date(2024, 0, 1, 0, 5).getTime())
  time.getTimestampBeforeMinute(date, 15)
  time.getTimestampAfterDay(date, 60)
  expect(date).toEqual(new Date(2024, 1, 29, 23, 50))
})

// The second case has ten digits and is read as seconds. In the last one only the first run of "y"
// is replaced, "h" and "D" aren't format letters, and "mmm" pads the month to three digits.
test.each([
  [sunday, undefined, '2023-01-01 08:03:09'],
  [Math.floor(sunday.getTime() / 1000), undefined, '2023-01-01 08:03:09'],
  [undefined, 'yyyy年mm月dd日', '2024年02月29日'],
  [sunday, 'yy-m-d H:M:s', '2023-1-1 8:3:9'],
  [sunday, 'yyyy h D yyyy mmm', '2023 h D yyyy 001']
])('formatDateTime(%s, %s)', (value, format, text) => {
  expect(formatDateTime(value, format)).toBe(text)
})

it('calculates the limits of date pickers', () => {
  expect(dateUtils.getMaxDate()).toBe('2074-02-29')
  // 29 February 2022 doesn't exist, so the day moves on to 1 March.
  expect(getDateStr({ year: 2 })).toBe('2022-03-01')
  expect(getDateStr({ year: 2, pre: false, next: true })).toBe('2026-03-01')
  // Without `pre` and `next` the direction is 0, and the date stays as it is.
  expect(getDateStr({ year: 2, pre: false })).toBe('2024-02-29')
  // 31 February 2023 overflows by three days, to 3 March.
  expect(getDateStr({ month: 1, baseDate: new Date(2023, 2, 31) })).toBe('2023-03-03')
  expect(getDateStr({ day: 31, pre: false, next: true, baseDate: new Date(2023, 11, 31) })).toBe('2024-01-31')
})
