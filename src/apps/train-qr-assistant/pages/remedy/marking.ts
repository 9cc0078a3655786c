import type { Armrest } from '../../endpoints'
import { codesOf, states, type SeatCode, type SeatRow } from '../../seatRows'

/** A code while its coach is being marked. */
export interface MarkedCode extends SeatCode {
  /** Its state before it was marked. */
  olddamageType?: string | null
  /** Its number in the order in which codes are stuck on. */
  _index?: number
}

/** Lets armrests without a code be marked too. */
export function showBareArmrests(row: SeatRow): void {
  for (const code of codesOf(row)) code.damageType ||= states.none
}

/** Marks a code, or removes its mark. */
export function toggle(code: MarkedCode): void {
  if (code.damageType === states.marked) {
    code.damageType = code.olddamageType!
  } else if (code.damageType !== states.numbered) {
    code.olddamageType = code.damageType
    code.damageType = states.marked
  }
}

const inState = (rows: readonly SeatRow[], state: string): MarkedCode[] => rows.flatMap(codesOf).filter(({ damageType }) => damageType === state)

/** In the order in which the spare codes are stuck on. */
export const markedPlaces = (rows: readonly SeatRow[]): Armrest[] => inState(rows, states.marked).map(({ fsName, seatRow }) => ({ fsName, seatRow }))

export const numberMarks = (rows: readonly SeatRow[]): void =>
  inState(rows, states.marked).forEach((code, place) => Object.assign(code, { damageType: states.numbered, _index: place + 1 }))

export const dropNumbers = (rows: readonly SeatRow[]): void =>
  inState(rows, states.numbered).forEach(code => Object.assign(code, { damageType: states.marked, _index: undefined }))
