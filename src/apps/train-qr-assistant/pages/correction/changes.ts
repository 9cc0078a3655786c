import type { Coach, SeatsChange, SeatTemplate, StoredSeats } from '../../endpoints'

/** In place of a template, it takes the row away. */
const NONE = '-10000'

/** Gives the rows of a span the seats of a template, the last row first. Rows that there are keep what else is stored of them. */
export function layRows(coach: Coach, { seatLayoutTemplateId, leftFsUseType, rightFsUseType }: SeatTemplate, first: number, last: number, rows: readonly StoredSeats[]): SeatsChange[] {
  return Array.from({ length: Math.max(0, last - first + 1) }, (_, place) => {
    const rowNo = last - place
    const { seatType = '', seatLayout = '', fsLayout = '' } = rows.find(row => Number(row.rowNo) === rowNo) ?? {}
    return { ...coach, rowNo, seatType, seatLayout, fsLayout, seatLayoutTemplateId, leftFsUseType, rightFsUseType }
  })
}

export const deleteRow = (coach: Coach, { rowNo, seatType, seatLayout, fsLayout }: StoredSeats): SeatsChange =>
  ({ ...coach, rowNo, seatType, seatLayout, fsLayout, seatLayoutTemplateId: NONE })

/** Of changes to the same row of the same coach only the newest, which comes first. */
export function newestOf(changes: readonly SeatsChange[]): SeatsChange[] {
  const isSame = (one: SeatsChange, other: SeatsChange) => one.coachNo === other.coachNo && Number(one.rowNo) === Number(other.rowNo)
  return changes.filter((change, place) => changes.findIndex(other => isSame(change, other)) === place)
}
