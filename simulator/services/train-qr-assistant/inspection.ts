/*
 * Serves the inspection of a coach and the replacement of its codes. Coaches and seats are read
 * through the book, and single or listed codes get a new state there. Replacing many codes takes
 * two requests: signFinished stores the places in `marks`, then the batch request pairs them with
 * a range of spare codes. Single replacements go straight to `book.stick`. The batch also reports
 * its number of codes to the supplements.
 */
import type { Coach, Marking, RowResult, SpareCodes, StateChange, Sticking } from '@/apps/train-qr-assistant/endpoints'
import { PERMISSIONS as keys } from '@/apps/train-qr-assistant/permissions'
import { trainSets, diningCar, trainSet } from '../../railway/trainSets'
import type { CodePlace, CodeRegister } from '../../railway/trainCodes'
import { demand, post, refuse, type Route, type Sent } from '../../framework'
import type { CoachBook } from './coaches'
import type { Supplements } from './supplements'

/** Reads the codes of a coach, changes their states, and replaces them with spare codes. */
export function inspectionRoutes(register: CodeRegister, book: CoachBook, supplements: Supplements): Route[] {
  /** The places in each coach that were last marked to get spare codes. */
  const marks = new Map<string, CodePlace[]>()

  // Takes the number out of a spare code, so PV000101 gives 101. Anything else, including a
  // missing code, is refused.
  const spareNumber = (qrCode: unknown) => Number(/^PV(\d+)$/.exec(String(qrCode ?? ''))?.[1] ?? refuse('请使用备用码'))
  // Missing fields get past the types here, but `book.stick` refuses an unknown code, coach or
  // seat.
  const stick = ({ qrCode, bottomNo, coachNo, fsName, seatRow }: Sent<Sticking>) =>
    book.stick(register.find(qrCode), { bottomNo: bottomNo!, coachNo: coachNo!, fsName: fsName!, seatRow: Number(seatRow) })

  return [
    post<Pick<Coach, 'bottomNo'>>('/inspection/queryCoachsInfo', ({ bottomNo }) =>
      ({ coachList: book.setWith(bottomNo).coaches.map(coachNo => ({ labelValue: coachNo })) })),
    post<{ bottom_no: string }>('/pqcode/getAllCoachByBottomNo4ZS', ({ bottom_no }) =>
      book.setWith(bottom_no).coaches.map(coachNo => ({ coach_no: coachNo, coach_type: coachNo === diningCar ? '餐车' : '座车' }))),
    post<Coach>('/inspection/querySeatsInfoNew', ({ bottomNo, coachNo }) => book.listOf(bottomNo!, coachNo!)),

    post<StateChange & Partial<Sticking>>('/inspection/changeQrCodeState', [keys.check, keys.damage], ({ bottomNo, coachNo, damageType, fsName, seatRow, qrCode }) => {
      // A sent code takes precedence over a place. An armrest whose code is missing has no qrCode,
      // so there is nothing to set.
      const place = qrCode ? undefined : book.codesIn(bottomNo!, coachNo!).find(code => code.fsName === fsName && code.seatRow === Number(seatRow))
      book.setState(register.find(qrCode ?? place?.qrCode), String(damageType))
    }),
    post<RowResult>('/inspection/qrCodeInspection', keys.check, ({ currentBottomNo, currentCoachNo, qrCodeInspectionVoList }) => {
      // Called for its refusals, so a wrong coach is reported even when the list is empty.
      book.rowsOf(currentBottomNo, currentCoachNo)
      for (const { qrCode, damageType } of qrCodeInspectionVoList ?? []) if (qrCode) book.setState(register.find(qrCode), damageType)
    }),

    post<Marking>('/inspection/signFinished', keys.remedy, ({ bottomNo, coachNo, ...marking }) => {
      // Holds all armrests of the coach, including those with intact codes, so isEntireCoach 'Y'
      // marks these too.
      const all = book.codesIn(bottomNo!, coachNo!)
      const wanted = 'locationList' in marking ? marking.locationList ?? [] : []
      // Filtering `all` keeps the order of the seats, whatever order the client marked them in.
      const places = marking.isEntireCoach === 'Y' ? all
        : all.filter(code => wanted.some(({ fsName, seatRow }) => code.fsName === fsName && code.seatRow === Number(seatRow)))
      if (!places.length) refuse('请先标记需要补码的位置')
      // Replaces earlier marks of this coach. Only the places are kept, without the codes now on
      // them.
      marks.set(`${bottomNo} ${coachNo}`, places.map(({ seatRow, fsName }) => ({ bottomNo: bottomNo!, coachNo: coachNo!, seatRow, fsName })))
    }),
    post<SpareCodes>('/pqcode/batchBindVirtualQrCode/b', keys.remedy, ({ bottomNo, coachNo, firstVirtualCode, lastVirtualCode }, { user }) => {
      // Marks belong to the coach, not to the user who set them.
      const places = marks.get(`${bottomNo} ${coachNo}`) ?? refuse('该车厢没有已标记的位置')
      const [first, last] = [spareNumber(firstVirtualCode), spareNumber(lastVirtualCode)]
      if (last < first) refuse('尾码不能小于首码')
      // Both ends are included: 101 to 160 gives 60 codes. `padStart` restores the zeros that
      // `spareNumber` dropped, so 101 is looked up as PV000101.
      const codes = Array.from({ length: last - first + 1 }, (_, index) => register.find(`PV${String(first + index).padStart(6, '0')}`) ?? refuse('备用码不存在'))
      // Codes and places are paired by position below, so their numbers have to be equal.
      if (codes.length !== places.length) refuse(`备用码有${codes.length}个，标记的位置有${places.length}个，请核对后重新补录`)
      // Looks through the whole range before the first code is attached, so a used code in the
      // middle leaves the others unattached.
      const used = codes.find(({ place }) => place)
      if (used) refuse(`备用码${used.qrCode}已被使用`)
      codes.forEach((code, index) => book.stick(code, places[index]!))
      // Marks serve one batch; a repeated request is refused for want of marked places.
      marks.delete(`${bottomNo} ${coachNo}`)
      supplements.add(user.userId, bottomNo!, codes.length)
    }),

    post<Sticking>('/inspection/bindNewPrCode', keys.update, stick),
    post<Sticking>('/inspection/createOrUpdateSeatQrCode', keys.update, stick),

    post<{ bottomNo: string; qrCode: string }>('/operator/updateBottomNo', keys.enter, ({ bottomNo, qrCode }) => {
      const code = register.find(qrCode) ?? refuse('二维码不存在，请核对后重试')
      if (!trainSet(demand(bottomNo, '车底号不能为空'))) refuse(`车底号${bottomNo}不存在，请核对后重新录入`)
      // The order of the spreads matters: coachNo '' is only a default for a code without a place,
      // and the new bottomNo overrides the old one. A code in coach 02, row 1 keeps coach and row
      // and changes only its train set.
      code.place = { coachNo: '', ...code.place, bottomNo: bottomNo! }
    }),
    post('/inspection/trainTypeReport/add', () => {}),
    post<{ bottomNoSuffix: string }>('/operator/queryBottomInfoByBottomNo', ({ bottomNoSuffix }) => ({ bottomInfoList: findSets(bottomNoSuffix) }))
  ]
}

/** Finds train sets by part of their number, since staff only know its end. */
export const findSets = (text: string | null | undefined) =>
  trainSets.filter(({ bottomNo }) => bottomNo.includes((text ?? '').trim().toUpperCase())).map(({ bottomNo }) => ({ bottomNo }))
