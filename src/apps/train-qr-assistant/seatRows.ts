/** The states of a code. The negative ones only exist in the screens. */
export const states = {
  normal: '0',
  soiled: '1',
  lost: '2',
  /** Marked for a spare code, or skipped in an inspection. */
  marked: '-1',
  /** Marked, and numbered in the order in which the spare codes are stuck on. */
  numbered: '-2',
  /** The armrest has no code. */
  none: '-3'
} as const

/** A code on an armrest, or an armrest without a code. */
export interface SeatCode {
  /** Missing if the armrest has no code. */
  qrCode?: string
  damageType: string | null
  /** "2" if this is a spare code that replaced another one. */
  supplementType?: string
  /** The armrest's name within its row. */
  fsName: string
  seatRow: number
  seatNo: string
  /** Its position in the row, from 1: first the left group, then the right one. */
  index: number
  bottomNo: string
  coachNo: string
}

export interface SeatsInfo {
  rowNo: number | string
  /** "二等座" */
  seatType: string
  /** The letters of the seats from left to right. */
  seatLayout: string[]
}

/** A row of seats with the codes on its armrests, left and right of the aisle. */
export interface SeatRow {
  /** The number of each group's layout (see `layouts.ts`). Empty if it has no seats. */
  leftFsUseType: number | string
  rightFsUseType: number | string
  leftSeatsInfo?: SeatsInfo | null
  rightSeatsInfo?: SeatsInfo | null
  leftQrCodeInfo: SeatCode[]
  rightQrCodeInfo: SeatCode[]
}

/** A code on the bar counter of the dining car, which has no rows. */
export interface BarCounterCode {
  qrCode: string
  damageType: string | null
  coachNo: string
}

type Sent<Info> = Omit<Info, 'seatLayout'> & { seatLayout: string }

/** A row as the service sends it. The seat letters are one text, and an empty list of codes may come as ''. */
export type SentRow = Omit<SeatRow, 'leftSeatsInfo' | 'rightSeatsInfo' | 'leftQrCodeInfo' | 'rightQrCodeInfo'> & {
  leftSeatsInfo?: Sent<SeatsInfo> | null
  rightSeatsInfo?: Sent<SeatsInfo> | null
  leftQrCodeInfo?: SeatCode[] | '' | null
  rightQrCodeInfo?: SeatCode[] | '' | null
}

const seatsFrom = (info: Sent<SeatsInfo> | null | undefined): SeatsInfo | null =>
  info ? { ...info, seatLayout: info.seatLayout?.split(',') ?? [] } : null

/** Some services send a state as a number. */
export const codeFrom = <Code extends { damageType: string | null }>(code: Code): Code => ({ ...code, damageType: String(code.damageType ?? '') })

/** The row as the screens use it. */
export const rowFrom = (sent: SentRow): SeatRow => ({
  ...sent,
  leftSeatsInfo: seatsFrom(sent.leftSeatsInfo),
  rightSeatsInfo: seatsFrom(sent.rightSeatsInfo),
  leftQrCodeInfo: (sent.leftQrCodeInfo || []).map(codeFrom),
  rightQrCodeInfo: (sent.rightQrCodeInfo || []).map(codeFrom)
})

/** A row's codes in the order in which they are checked and stuck. */
export const codesOf = ({ leftQrCodeInfo, rightQrCodeInfo }: SeatRow): SeatCode[] => [...leftQrCodeInfo, ...rightQrCodeInfo]
