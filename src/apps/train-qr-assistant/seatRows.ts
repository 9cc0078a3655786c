/** What is stored of a code's state, and what the screens alone know beside it. */
export const states = {
  normal: '0',
  soiled: '1',
  lost: '2',
  /** Marked to get a spare code, or left out of a check. */
  marked: '-1',
  /** Marked, and given its number in the order of sticking. */
  numbered: '-2',
  /** There is none on this armrest. */
  none: '-3'
} as const

/** A code on an armrest, or the armrest's place for one. */
export interface SeatCode {
  /** Absent where no code sticks. */
  qrCode?: string
  damageType: string | null
  /** "2" once a spare code has taken the place of the first one. */
  supplementType?: string
  /** The armrest's name within its row. */
  fsName: string
  seatRow: number
  seatNo: string
  /** Its number within the row, counted from 1 over the left group and then the right one. */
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
  /** Which of the layouts each group has; empty where there are no seats. */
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

/** A row as the service sends it: the letters in one text, and no codes at times as an empty one. */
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
