/** One person's absence, as the service sends it. Any field may be missing. */
export interface Absence {
  pname?: string | null
  /** The staff number. */
  pnumber?: string | number | null
  billType?: string | null
  leaveLength?: number | string | null
  /** Shown right after the length, for example its unit. */
  remark?: string | null
  /** "2024-05-01 08:00:00" */
  beginTime?: string | null
  endTime?: string | null
}

export interface AbsentDay {
  /** "2024-05-01" */
  date: string
  hrBillVoList?: Absence[] | null
}

/** Chosen by the last digit of the staff number, so that each person has the same colour every day. */
const colorList = ['#FE5D47', '#F53B75', '#51BB68', '#97CB61', '#FFCC28', '#FFAA1F', '#B340BB', '#FF812A', '#7F50C1', '#00B7F4']
export const colourOf = ({ pnumber }: Pick<Absence, 'pnumber'>): string | undefined => colorList[Number(String(pnumber ?? '').at(-1) ?? NaN)]

/** If there are several records for a day, only the first counts. */
export const absencesOn = (day: string, days: readonly AbsentDay[]): Absence[] => days.find(({ date }) => date === day)?.hrBillVoList ?? []

const shortTime = (moment: Absence['beginTime']) => moment?.replaceAll('-', '/').slice(5) || '--'
/** "05/01 08:00:00～05/03 17:30:00" */
export const periodOf = ({ beginTime, endTime }: Absence): string => `${shortTime(beginTime)}～${shortTime(endTime)}`
