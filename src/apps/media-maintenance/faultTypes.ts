/** The service's dictionaries of fault types and phenomena. */

export interface FaultType {
  dictCode: number | string
  dictLabel: string
  /** Empty if the user has to describe the type. */
  dictValue: string
  children?: FaultType[] | null
}

export interface Phenomenon {
  dictCode: number
  dictLabel: string
  dictValue: string
  /** What else the user has to enter: 0 nothing, 1 one of the children, 2 a text, 3 three measured values. */
  cssClass: '0' | '1' | '2' | '3'
  children?: Phenomenon[] | null
}
