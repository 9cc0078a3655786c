import { diningCar, type TrainSet } from './trainSets'

/** The seats on one side of the aisle: their letters, and the number of codes on their armrests. */
export interface SeatGroup {
  letters: string[]
  codes: number
}

export interface SeatRow {
  rowNo: number
  /** "二等座" */
  seatType: string
  left: SeatGroup
  right: SeatGroup
}

const group = (letters: string, codes: number): SeatGroup => ({ letters: [...letters], codes })

const business = (rowNo: number): SeatRow => ({ rowNo, seatType: '商务座', left: group('A', 2), right: group('F', 1) })
const first = (rowNo: number): SeatRow => ({ rowNo, seatType: '一等座', left: group('AC', 3), right: group('DF', 3) })
const second = (rowNo: number): SeatRow => ({ rowNo, seatType: '二等座', left: group('ABC', 4), right: group('DF', 3) })

/** In refitted train sets, the number of armrests, and so of codes, differs from row to row. */
const refitted = (rowNo: number): SeatRow =>
  ({ rowNo, seatType: '二等座', left: group('ABC', rowNo % 6 + 1), right: group('DF', rowNo % 4 + 1) })

/** The seat rows of a coach, in order. A dining car has none. */
export function seatsOf(set: TrainSet, coachNo: string): SeatRow[] {
  if (coachNo === diningCar) return []
  const atEnd = coachNo === '01' || coachNo === set.coaches.at(-2)
  const kinds = atEnd ? [business, business, ...Array(9).fill(first)]
    : Array(14).fill(set.model === 'CRH5A' || set.model === 'CRH2A' ? refitted : second)
  return kinds.map((kind, index) => kind(index + 1))
}
