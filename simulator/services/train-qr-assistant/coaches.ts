/*
 * Keeps the changes made to seats and codes on top of generated samples. Rows come from
 * `corrected` or else from the train set's standard seats, and code states from `states` or else
 * from a formula over the code's digits. `seatRows` joins the rows with the codes in the register
 * by row and armrest name, and most other answers are built from its result. Places of codes live
 * in the shared register, so `stick` and `correct` change both the register and the maps here.
 */
import type { BarCounterCode, SeatCode, SentRow } from '@/apps/train-qr-assistant/seatRows'
import type { CodePlace, CodeRegister, TrainCode } from '../../railway/trainCodes'
import { seatsOf, type SeatGroup, type SeatRow } from '../../railway/seats'
import { diningCar, trainSet, type TrainSet } from '../../railway/trainSets'
import { refuse } from '../../framework'

/** All codes of this train set are intact. */
const intactSet = 'CR300AF-1008'

/** Most codes are intact, some are damaged or lost, and a few are missing. */
function sampleState({ qrCode, type, place }: TrainCode): string {
  // A code without a place is an unused spare and counts as intact.
  if (!place || place.bottomNo === intactSet) return '0'
  if (type === 'BAR') return qrCode.endsWith('2') ? '1' : '0'
  // The last five digits are coach, row and armrest. Ending 02012 gives 10 + 7 + 6 = 23, so state
  // '1'; 03013 gives 15 + 7 + 9 = 31, so '2'; 01051 gives 5 + 35 + 3 = 43, so '', which `armrest`
  // shows as a missing code.
  const [, coach, row, armrest] = /(..)(..)(.)$/.exec(qrCode)!.map(Number) as [number, number, number, number]
  const number = coach * 5 + row * 7 + armrest * 3
  if (number % 23 === 0) return '1'
  if (number % 31 === 0) return '2'
  return number % 43 === 0 ? '' : '0'
}

/** Numbers a layout by its seats (one, two or three) and then by its codes. */
const layoutNumber = ({ letters, codes }: SeatGroup) => (letters.length ? [0, 2, 6][letters.length - 1]! + codes - 1 : '')

/** The corrected seats of the coaches, their codes, and the state of each code. */
export function coachBook(register: CodeRegister) {
  // Keyed by train set and coach. An entry replaces the standard rows completely, even when it is
  // empty.
  const corrected = new Map<string, SeatRow[]>()
  const states = new Map<string, string>()
  const supplemented = new Set<string>()

  // Tells a missing number from an unknown one, so callers can pass on unchecked input.
  const setWith = (bottomNo: unknown): TrainSet => trainSet(bottomNo) ?? refuse(bottomNo ? '车底号不存在' : '车底号不能为空')

  function rowsOf(bottomNo: unknown, coachNo: unknown): SeatRow[] {
    // Both refusals come before the lookup, which is why other code also calls `rowsOf` merely to
    // check a coach.
    const set = setWith(bottomNo)
    if (!set.coaches.includes(String(coachNo))) refuse('该车底没有此车厢')
    return corrected.get(`${bottomNo} ${coachNo}`) ?? seatsOf(set, String(coachNo))
  }

  const stateOf = (code: TrainCode) => states.get(code.qrCode) ?? sampleState(code)

  function armrest(place: Required<CodePlace>, seatNo: string, index: number, code?: TrainCode): SeatCode {
    // An empty state has two causes, no code at this place or a sample code counted as missing.
    // The client sees the same in both cases: no qrCode.
    const damageType = code ? stateOf(code) : ''
    return {
      ...place, seatNo, index, damageType,
      ...(damageType && { qrCode: code!.qrCode }),
      supplementType: code && supplemented.has(code.qrCode) ? '2' : '1'
    }
  }

  function seatRows(bottomNo: string, coachNo: string): SentRow[] {
    // Keyed by row number and armrest name, the same text that is built for the lookup below. If
    // two codes had one place, the later would win.
    const stuck = new Map(register.of(bottomNo, coachNo).map(code => [`${code.place!.seatRow} ${code.place!.fsName}`, code]))
    return rowsOf(bottomNo, coachNo).map(({ rowNo, seatType, left, right }) => {
      const side = ({ letters, codes }: SeatGroup, before: number) => ({
        info: letters.length ? { rowNo, seatType, seatLayout: letters.join(',') } : null,
        codes: Array.from({ length: codes }, (_, place) => {
          // Armrests are numbered across the whole row. With four codes on the left and two on the
          // right, the right side gets 5 and 6, so `before` has to be the left count.
          const index = before + place + 1
          const fsName = `${index}号扶手`
          return armrest({ bottomNo, coachNo, seatRow: rowNo, fsName }, letters.join('/'), index, stuck.get(`${rowNo} ${fsName}`))
        })
      })
      const [onLeft, onRight] = [side(left, 0), side(right, left.codes)]
      // The layout number adds the codes, less one, to a base for the seats: ABC with four codes
      // gives 6 + 4 - 1 = 9. A side without codes is sent as '' instead of an empty array, which
      // `codesIn` has to allow for.
      return {
        leftFsUseType: layoutNumber(left),
        rightFsUseType: layoutNumber(right),
        leftSeatsInfo: onLeft.info,
        rightSeatsInfo: onRight.info,
        leftQrCodeInfo: onLeft.codes.length ? onLeft.codes : '',
        rightQrCodeInfo: onRight.codes.length ? onRight.codes : ''
      }
    })
  }

  const counterCodes = (bottomNo: string): (BarCounterCode & { bottomNo: string })[] =>
    register.of(bottomNo, diningCar).map(code => ({ qrCode: code.qrCode, damageType: stateOf(code), coachNo: diningCar, bottomNo }))

  // Goes row by row, left before right. Marked places keep this order, and it decides which spare
  // code goes to which armrest.
  const codesIn = (bottomNo: string, coachNo: string): SeatCode[] =>
    seatRows(bottomNo, coachNo).flatMap(({ leftQrCodeInfo, rightQrCodeInfo }) => [...leftQrCodeInfo || [], ...rightQrCodeInfo || []])

  // In `listOf`, `rowsOf` is there for its refusals. An array is truthy even when empty, so the
  // part after && still runs.
  return {
    setWith,
    rowsOf,
    codesIn,
    /** Seat rows, or the bar counters of a dining car. */
    listOf: (bottomNo: string, coachNo: string): (SentRow | BarCounterCode)[] =>
      rowsOf(bottomNo, coachNo) && (coachNo === diningCar ? counterCodes(bottomNo) : seatRows(bottomNo, coachNo)),
    /** Armrests whose code is damaged, lost or missing, by coach. */
    incompleteCoaches: (bottomNo: string) => setWith(bottomNo).coaches.filter(coachNo => coachNo !== diningCar)
      .map(coachNo => ({ coachNo, codes: codesIn(bottomNo, coachNo).filter(({ damageType }) => damageType !== '0') }))
      .filter(({ codes }) => codes.length),

    setState(code: TrainCode | undefined, state: string): void {
      // '' isn't accepted, so a code can't be set to missing by a request.
      if (!['0', '1', '2'].includes(state)) refuse('二维码状态不正确')
      states.set((code ?? refuse('该位置没有二维码')).qrCode, state)
    },
    /** Attaches an intact code to an armrest. */
    stick(code: TrainCode | undefined, place: CodePlace): void {
      if (!code) refuse('二维码不存在，请核对后重试')
      if (code.type === 'BAR') refuse('吧台码不能绑定到座位')
      // `codesIn` also refuses an unknown train set or coach. Rows are compared as numbers, since
      // the register's row has to match the numeric `rowNo`.
      if (!codesIn(place.bottomNo, place.coachNo).some(({ seatRow, fsName }) => seatRow === Number(place.seatRow) && fsName === place.fsName)) refuse('该车厢没有此座位')
      register.stick(code, { ...place, seatRow: Number(place.seatRow) })
      // Without this entry the formula would judge a spare code by its digits: PV000023 gives 0 +
      // 14 + 9 = 23 and would show as damaged.
      states.set(code.qrCode, '0')
      supplemented.add(code.qrCode)
    },

    /** Replaces a coach's rows and renumbers them. Codes move with their rows; those of deleted rows are detached. */
    correct(bottomNo: string, coachNo: string, rows: SeatRow[]): void {
      // Maps old row numbers to new ones. If row 2 of four is deleted, 1, 3 and 4 become 1, 2 and
      // 3. New numbers start at 1, so a falsy result below can only mean a deleted row.
      const numbers = new Map(rows.map(({ rowNo }, index) => [rowNo, index + 1]))
      for (const code of register.of(bottomNo, coachNo)) {
        const number = numbers.get(code.place!.seatRow!)
        if (number) code.place!.seatRow = number
        else delete code.place
      }
      corrected.set(`${bottomNo} ${coachNo}`, rows.map((row, index) => ({ ...row, rowNo: index + 1 })))
    }
  }
}
/**
 * Derived from the returned object, so the route modules see a new member without a second
 * declaration.
 */
export type CoachBook = ReturnType<typeof coachBook>
