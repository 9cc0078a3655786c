import { settings } from '../settings'
import { seatsOf } from './seats'
import { diningCar, trainSets } from './trainSets'

/** A printed code and where it is attached. */
export interface TrainCode {
  /** The code's number, as contained in its text. */
  qrCode: string
  type: 'ARMRSET' | 'BAR'
  /** Missing for a spare code that isn't attached yet. */
  place?: CodePlace
}

export interface CodePlace {
  bottomNo: string
  coachNo: string
  /** Both are missing for a bar counter. */
  seatRow?: number
  /** The armrest, counted from the left of the row. */
  fsName?: string
}

const numberOf = (bottomNo: string) => bottomNo.split('-').at(-1)!
const twoDigits = (number: number) => String(number).padStart(2, '0')

const armrest = (bottomNo: string, coachNo: string, seatRow: number, number: number): TrainCode => ({
  qrCode: `${numberOf(bottomNo)}${coachNo}${twoDigits(seatRow)}${number}`,
  type: 'ARMRSET',
  place: { bottomNo, coachNo, seatRow, fsName: `${number}号扶手` }
})
const counter = (bottomNo: string, number = 1): TrainCode =>
  ({ qrCode: `${numberOf(bottomNo)}BAR${number}`, type: 'BAR', place: { bottomNo, coachNo: diningCar } })
const spare = (number: number): TrainCode => ({ qrCode: `PV${String(number).padStart(6, '0')}`, type: 'ARMRSET' })

const printed = (): TrainCode[] => [
  ...trainSets.flatMap(set => set.coaches.flatMap(coachNo => seatsOf(set, coachNo).flatMap(({ rowNo, left, right }) =>
    Array.from({ length: left.codes + right.codes }, (_, index) => armrest(set.bottomNo, coachNo, rowNo, index + 1))))),
  ...trainSets.flatMap(({ bottomNo }) => [counter(bottomNo, 1), counter(bottomNo, 2)]),
  ...Array.from({ length: 400 }, (_, index) => spare(index + 1))
]

const samePlace = (one: CodePlace | undefined, other: CodePlace) =>
  one?.bottomNo === other.bottomNo && one.coachNo === other.coachNo && one.seatRow === other.seatRow && one.fsName === other.fsName

/** All printed codes and their places, shared by all services. */
export function codeRegister() {
  const codes = new Map(printed().map(code => [code.qrCode, code]))
  return {
    find: (qrCode: unknown): TrainCode | undefined => codes.get(String(qrCode)),
    /** The codes of a coach, by row and from left to right. */
    of: (bottomNo: string, coachNo: string): TrainCode[] => [...codes.values()]
      .filter(({ place }) => place?.bottomNo === bottomNo && place.coachNo === coachNo)
      .sort(({ place: one }, { place: other }) =>
        (one?.seatRow ?? 0) - (other?.seatRow ?? 0) || (one?.fsName ?? '').localeCompare(other?.fsName ?? '')),
    /** Attaches a code to a place. The code that was there becomes invalid. */
    stick(code: TrainCode, place: CodePlace): void {
      for (const other of codes.values()) if (samePlace(other.place, place)) delete other.place
      code.place = place
    }
  }
}
export type CodeRegister = ReturnType<typeof codeRegister>

/* Codes to scan in the simulator: `codes: [seatCode('CRH380A-2641', '03', 12, 2), barCode('CRH380A-2641')]`. */

const hosts = settings.APP_TRAIN_CODE_HOSTS.split(',')

function textOf({ qrCode, type, place }: TrainCode): string {
  const query = new URLSearchParams({ CHN: 'orderfood', qrCode, type })
  if (type === 'BAR') query.set('bottomNo', place!.bottomNo)
  return `${hosts[0]}/s?${query}`
}

export const seatCode = (bottomNo: string, coachNo: string, row: number, number: number) =>
  ({ label: `座椅码 ${bottomNo} ${coachNo}车${row}排${number}号扶手`, text: textOf(armrest(bottomNo, coachNo, row, number)) })
export const barCode = (bottomNo: string, number = 1) =>
  ({ label: `吧台码 ${bottomNo}`, text: textOf(counter(bottomNo, number)) })
export const spareCode = (number: number) => ({ label: `备用码 ${number}`, text: textOf(spare(number)) })

/** Some trains still have codes of the former supplier, in two formats. */
export const formerCode = (bottomNo: string) => ({ label: `旧版码 ${bottomNo}`, text: `https://codes.example/PQ/s?gt=${numberOf(bottomNo)}` })
export const formerShortCode = (bottomNo: string) => ({ label: `旧版短码 ${bottomNo}`, text: `https://codes.example/PQ/${numberOf(bottomNo)}` })
export const setOfFormerCode = (code: unknown) => trainSets.find(({ bottomNo }) => numberOf(bottomNo) === String(code))
