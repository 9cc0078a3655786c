/*
 * Lets staff replace the layout of seat rows by a template, or delete rows. Templates are sent
 * with layout numbers, while the book stores letters and code counts, so `groupOf` converts
 * between them. An update collects its changes by coach, applies them to a copy of the rows and
 * hands the result to `book.correct`, which renumbers the rows and moves their codes.
 */
import type { Coach, SeatsChange, SeatTemplate, StoredSeats } from '@/apps/train-qr-assistant/endpoints'
import { PERMISSIONS as keys } from '@/apps/train-qr-assistant/permissions'
import type { SeatGroup } from '../../railway/seats'
import { post, refuse, same, type Route } from '../../framework'
import type { CoachBook } from './coaches'

/** The layout number that deletes a row. */
const DELETE = '-10000'

/** The layouts of each class: letters and layout number on the left and right of the aisle. */
const samples: [seatType: string, left: string, right: string, leftFsUseType: number | '', rightFsUseType: number | ''][] = [
  ['商务座', 'A', 'F', 1, 0],
  ['商务座', 'AC', 'F', 4, 1],
  ['特等座', 'A', 'DF', 1, 4],
  ['特等座', 'AC', 'DF', 4, 4],
  ['观光座', 'A', 'F', 0, 0],
  ['观光座', 'AC', 'DF', 2, 2],
  ['一等座', 'AC', 'DF', 4, 4],
  ['一等座', 'AC', 'DF', 5, 5],
  ['二等座', 'ABC', 'DF', 9, 4],
  ['二等座', 'ABC', 'DF', 11, 5],
  ['二等座', 'ABC', 'DF', 7, 3],
  ['二等座', '', 'DF', '', 4]
]
/**
 * Ids follow the position in `samples`, from 701 to 712, so an entry inserted in the middle would
 * shift the ids after it.
 */
const templates: SeatTemplate[] = samples.map(([seatType, left, right, leftFsUseType, rightFsUseType], index) =>
  ({ seatLayoutTemplateId: 701 + index, seatType, leftFsUseType, rightFsUseType, leftSeatLayout: [...left], rightSeatLayout: [...right] }))

/**
 * Reverses `layoutNumber` in the coach book, so the bases 0, 2 and 6 have to stay equal in both.
 * ABC with 9 gives 9 + 1 - 6 = 4 codes; a side without letters has none.
 */
const groupOf = (letters: string[], layout: number | string): SeatGroup =>
  ({ letters, codes: letters.length ? Number(layout) + 1 - [0, 2, 6][letters.length - 1]! : 0 })

/** Changes the seats of a coach's rows. */
export const correctionRoutes = (book: CoachBook): Route[] => [
  post<{ seatType: string }>('/inspection/getAllTemplate', ({ seatType }) => templates.filter(template => template.seatType === seatType)),

  post<Coach>('/inspection/getCoachInfoByBottomCoachRowNo', ({ bottomNo, coachNo }) =>
    book.rowsOf(bottomNo, coachNo).map(({ rowNo, seatType, left, right }): StoredSeats => ({
      rowNo,
      seatType,
      seatLayout: [left, right].map(({ letters }) => letters.join('')).join(','),
      fsLayout: [left, right].map(({ codes }) => codes).join(','),
      seatLocations: [...'ABCDF'].map(letter => ({ sign: [...left.letters, ...right.letters].includes(letter) ? seatType : '' }))
    }))),

  post<{ coachInfoList: SeatsChange[] }>('/inspection/updateCoachInfoAndQrcodeInfo', keys.correct, ({ coachInfoList }) => {
    if (!coachInfoList?.length) refuse('没有需要更新的座位')
    // One entry for each coach, however many of its rows change. All changes of a coach must go
    // into a single `correct`, because it renumbers: with row 2 deleted first, a change meant for
    // row 5 would hit the former row 6.
    const coaches = new Map(coachInfoList.map(({ bottomNo, coachNo }) => [`${bottomNo} ${coachNo}`, { bottomNo, coachNo }]))
    for (const { bottomNo, coachNo } of coaches.values()) {
      const changes = coachInfoList.filter(change => change.bottomNo === bottomNo && change.coachNo === coachNo)
      // Rows without a change stay in the map and are passed on as they are.
      const rows = new Map(book.rowsOf(bottomNo, coachNo).map(row => [row.rowNo, row]))
      for (const { rowNo, seatLayoutTemplateId } of changes) {
        // `same` is used because the id and DELETE may differ in type.
        if (same(seatLayoutTemplateId, DELETE)) {
          rows.delete(rowNo)
          continue
        }
        const template = templates.find(template => same(template.seatLayoutTemplateId, seatLayoutTemplateId)) ?? refuse('布局模板不存在')
        const { seatType, leftSeatLayout, leftFsUseType, rightSeatLayout, rightFsUseType } = template
        // If a row is named twice, the later change wins.
        rows.set(rowNo, { rowNo, seatType, left: groupOf(leftSeatLayout, leftFsUseType), right: groupOf(rightSeatLayout, rightFsUseType) })
      }
      // The map keeps insertion order, so a row deleted and set again would come last. `correct`
      // numbers by position and needs the rows sorted.
      book.correct(bottomNo, coachNo, [...rows.values()].sort((one, other) => one.rowNo - other.rowNo))
    }
  })
]
