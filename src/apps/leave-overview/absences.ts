/** One person's absence, as the service tells it. */
export interface Absence {
  pname: string
  /** The staff number. */
  pnumber: string
  billType: string
  leaveLength: number | string
  /** Right behind the length, such as its unit. */
  remark?: string | null
  /** "2024-05-01 08:00:00" */
  beginTime: string
  endTime: string
}

export interface AbsentDay {
  /** "2024-05-01" */
  date: string
  hrBillVoList?: Absence[] | null
}

/** By the last digit of the staff number, so that everybody has the same colour on each day. */
const colorList = ['#FE5D47', '#F53B75', '#51BB68', '#97CB61', '#FFCC28', '#FFAA1F', '#B340BB', '#FF812A', '#7F50C1', '#00B7F4']
export const colourOf = ({ pnumber }: Pick<Absence, 'pnumber'>): string | undefined => colorList[Number(pnumber.at(-1) || NaN)]

/** Of several records for a day the first counts. */
export const absencesOn = (day: string, days: readonly AbsentDay[]): Absence[] => days.find(({ date }) => date === day)?.hrBillVoList ?? []

const shortly = (moment: string) => moment.replaceAll('-', '/').slice(5)
/** "05/01 08:00:00～05/03 17:30:00" */
export const periodOf = ({ beginTime, endTime }: Absence): string => `${shortly(beginTime)}～${shortly(endTime)}`
