/** A month's shifts, bonuses, attendance and absences by day. For future days, only shifts and absences are known. */
import type { MonthRow } from '@/apps/crew-attendance/attendance'
import type { Bonus } from '@/apps/crew-attendance/bonus'
import type { Shift } from '@/apps/crew-attendance/shifts'
import type { Absence, AbsentDay } from '@/apps/leave-overview/absences'
import { daysOf, payPeriodCells, type Month } from '@/common/utils/month'
import { dayText, inTurn, readMoment } from '../../framework'
import { people } from '../../railway/people'

/**
 * Ignores a day, so 2024-05 and 2024-05-15 give the same month. The hyphen is required: 202405
 * would become the year 202405 with month 0.
 */
const monthIn = (text: string): Month => {
  const [year = 0, month = 0] = text.split('-').map(Number)
  return { year, month }
}
/** Derives a number from a day: months differ, but a reload shows the same data. */
const numberOf = (day: string) => Math.floor(readMoment(day)!.getTime() / 86_400_000 + 0.5)

/** A repeating cycle of shifts and days off. */
const shiftNames = ['G1025次', 'G1026次', 'G0025次', '休', '休', '备班', 'D2205次', '休']
const shiftOn = (day: string) => inTurn(shiftNames, numberOf(day))

/**
 * The month comes from first alone, so a last in a later month adds no days. Dates compare
 * correctly as text because they are written year first with fixed widths.
 */
export const shiftsBetween = (first: string, last: string): Shift[] => daysOf(monthIn(first))
  .filter(day => day <= last)
  .map((day, index) => {
    const shiftnumber = shiftOn(day)
    const isWorkday = shiftnumber !== '休'
    // The id follows the day's place in the month, days off included, so it stays the same
    // whatever last is. A day off has null in its place.
    return { attenddate: `${day} 00:00:00`, scheduleshiftid: isWorkday ? 5000 + index : null, shiftnumber, lbnumber: isWorkday ? '0838417' : null, lbname: isWorkday ? '阿依古丽·热合曼' : null }
  })

/**
 * Today itself is left out, as its text isn't smaller than dayText().
 */
const pastDays = (month: string) => payPeriodCells(monthIn(month)).filter(day => day < dayText())

/** A corrected day is listed twice; the first entry counts. */
export const bonusesOf = (month: string): Bonus[] => pastDays(month).flatMap((day, index) => {
  if (shiftOn(day) === '休') return []
  const startDate = `${day} 00:00:00`
  // Indexes 0, 4, 8 and so on give the number 120; the others give text with two decimals, from 38
  // to under 128. A reader has to accept both forms.
  const record = { startDate, moneryTotal: index % 4 ? (38 + (numberOf(day) * 7.3) % 90).toFixed(2) : 120 }
  return index === 1 ? [record, { startDate, moneryTotal: 1 }] : [record]
})

const codes: Record<string, string> = { 休: '轮休', 备班: '备' }
export const furtherLabels = ['带班', '备', '轮休', '年', '晚点', '乘务工时', '地面工时', '夜间乘务津贴天数']
export const furtherFields = { typexl_yb: '夜班', typexl_jr: '节日加班' }

export function attendanceOf(month: string, empNumber?: string | null): MonthRow[] {
  const days = pastDays(month)
  if (!days.length || !empNumber) return []
  // The seventh day is overwritten even if it was a day off. Counts match whole names, so it adds
  // to worked but not to 带班 or 轮休.
  const done = days.map((day, index) => (index === 6 ? '晚点折返带班' : codes[shiftOn(day)] ?? '带班'))
  const count = (code: string) => done.filter(other => other === code).length
  const worked = done.length - count('轮休')
  // For jbgs, only days above 21 count: 23 worked days give (23 - 21) * 8.5 = 17, and 21 or fewer
  // give 0.
  return [{
    attendanceMonth: month, empNumber, cqt: worked, ygs: worked * 8.5, jbgs: Math.max(0, worked - 21) * 8.5,
    typexl_db: count('带班'), typexl_b: count('备'), typexl_lx: count('轮休'), typexl_n: 0, typexl_wd: 1, cwgs: worked * 7.5, dmgs: worked,
    ...Object.fromEntries(days.map((day, index) => [`time_${Number(day.slice(-2))}`, done[index]!]))
  }]
}

/* ---- absences ---- */

const kinds = [['年休假', 3], ['病假', 2], ['事假', 1], ['婚假', 5], ['探亲假', 4]] as const

/** Who is absent from which day of the month: five people on the 12th, nobody at the end of the month. */
const sampleAbsences: [from: number, kind: number][] = [[2, 0], [4, 1], [9, 3], [10, 0], [11, 1], [12, 2], [12, 4], [18, 2], [20, 0], [21, 4]]

export function absencesOf(text: string): AbsentDay[] {
  const month = monthIn(text)
  const days = daysOf(month)
  const absences = sampleAbsences.map(([from, kind], index) => {
    const { userName, employeeId } = inTurn(people, index * 3 + month.month)
    const [billType, leaveLength] = kinds[kind]!
    // Days of the month count from 1 and the array from 0, so three days from the 2nd run from
    // days[1] to days[3], the 2nd to the 4th. The latest sample ends on the 24th, so the indexes
    // exist in every month.
    const [first, last] = [days[from - 1]!, days[from + leaveLength - 2]!]
    const absence: Absence = { pname: userName, pnumber: employeeId!, billType, leaveLength, remark: '天', beginTime: `${first} 08:00:00`, endTime: `${last} 17:30:00` }
    return { first, last, absence }
  })
  return days.map(date => ({ date, hrBillVoList: absences.filter(({ first, last }) => first <= date && date <= last).map(({ absence }) => absence) }))
}
