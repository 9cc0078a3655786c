import type { Coach, SeatsChange, SeatTemplate, StoredSeats } from '../../endpoints'

/** Sent instead of a template's id, it deletes the row. */
const DELETED = '-10000'

/** Changes that give the rows `first` to `last` the seats of a template, the last row first. Existing rows keep their other fields. */
export function changesFrom(coach: Coach, { seatLayoutTemplateId, leftFsUseType, rightFsUseType }: SeatTemplate, first: number, last: number, rows: readonly StoredSeats[]): SeatsChange[] {
  return Array.from({ length: Math.max(0, last - first + 1) }, (_, place) => {
    const rowNo = last - place
    const { seatType = '', seatLayout = '', fsLayout = '' } = rows.find(row => Number(row.rowNo) === rowNo) ?? {}
    return { ...coach, rowNo, seatType, seatLayout, fsLayout, seatLayoutTemplateId, leftFsUseType, rightFsUseType }
  })
}

export const deleteRow = (coach: Coach, { rowNo, seatType, seatLayout, fsLayout }: StoredSeats): SeatsChange =>
  ({ ...coach, rowNo, seatType, seatLayout, fsLayout, seatLayoutTemplateId: DELETED })

/** Keeps only the newest change to each row of a coach. `changes` begin with the newest. */
export function newestOf(changes: readonly SeatsChange[]): SeatsChange[] {
  const isSame = (one: SeatsChange, other: SeatsChange) => one.coachNo === other.coachNo && Number(one.rowNo) === Number(other.rowNo)
  return changes.filter((change, place) => changes.findIndex(other => isSame(change, other)) === place)
}
