/** The dictionaries by which faults are named. */

export interface FaultType {
  dictCode: number | string
  dictLabel: string
  /** Empty where the user writes the text. */
  dictValue: string
  children?: FaultType[] | null
}

/** What a phenomenon still asks for: nothing, one of its parts, a text, or three measured values. */
export type Kind = '0' | '1' | '2' | '3'

export interface Phenomenon {
  dictCode: number
  dictLabel: string
  dictValue: string
  cssClass: Kind
  children?: Phenomenon[] | null
}
