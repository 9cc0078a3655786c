import { get, post, put } from '@/api/endpoints'
import type { Paging } from '@/composables/usePagedList'
import type { SignedIn } from '@/utils/user'
import type { BarCounterCode, SentRow } from './seatRows'

/** A train set by its number. */
export interface TrainSet {
  bottomNo: string
}
export interface Coach extends TrainSet {
  coachNo: string
}
/** An armrest within its coach. */
export interface Armrest {
  fsName: string
  seatRow: number | string
}

/** The place of a scanned code. */
export interface ScannedSeat extends Coach {
  qrCode?: string
  rowNo: number
  fsName: string
}
/** A code that was scanned in an inspection, and so is normal. */
export interface FoundCode extends Coach, Armrest {
  qrCode: string
  damageType: '0'
}
/** The outcome of one row: an empty record for each code that was not scanned. */
export interface RowResult {
  currentBottomNo: string
  currentCoachNo: string
  currentSeatRow: number
  qrCodeInspectionVoList: (FoundCode | Record<string, never>)[]
}
/** An armrest is named by its place, a bar counter by its code. */
export type StateChange = { damageType: string } & ((Coach & Armrest) | (TrainSet & { qrCode: string }))

/** The armrests that need spare codes. A whole coach needs no list. */
export type Marking = Coach & ({ isEntireCoach: 'Y' } | { isEntireCoach: 0; locationList: Armrest[] })
export interface SpareCodes extends Coach {
  firstVirtualCode?: string
  lastVirtualCode?: string
}
export type Sticking = Coach & Armrest & { qrCode: string }

/** Codes that the user supplemented together. */
export interface SupplementRecord extends TrainSet {
  finishTime: string
  supplementNum: number
}
export interface SupplementsOfDay {
  supplementDate: string
  supplementNum: number
}
/** A train set whose supplements the user follows. */
export interface FollowedSet extends TrainSet {
  unSupplementNum: number
  supplementNum: number
}
export interface WaitingCoach {
  coachNo: string
  supplementNum: number
  location: string
}

/** A layout for the seats of a row. */
export interface SeatTemplate {
  seatLayoutTemplateId: number | string
  seatType: string
  leftFsUseType: number | string
  rightFsUseType: number | string
  leftSeatLayout: string[]
  rightSeatLayout: string[]
}
/** A row as the correction reads and changes it. */
export interface StoredSeats {
  rowNo: number
  seatType: string
  seatLayout: string
  fsLayout: string
  /** One for each of the letters A, B, C, D and F. `sign` is the seat class, empty if there is no seat. */
  seatLocations: { sign: string }[]
}
export interface SeatsChange extends Coach, Omit<StoredSeats, 'seatLocations'> {
  seatLayoutTemplateId: number | string
  leftFsUseType?: number | string
  rightFsUseType?: number | string
}

export interface TypeReport extends Coach {
  createBy?: string
  remark: string
}

export const endpoints = {
  getUserInfo: get<void, SignedIn>('usercenter/kelpie/getInfo', { token: true, fields: { appPath: 'orderingfood' } }),
  changePassword: put<{ oldPassword: string; newPassword: string }>('prod-api/system/user/profile/updatePwd', { inQuery: true }),

  getUsersBottomNumber: post<{ userId?: number | string }, TrainSet[]>('orderingfood/inspection/inspector/queryBound'),
  bindBottomNumber: post<{ userId?: number | string } & TrainSet>('orderingfood/inspection/inspector/bind'),
  queryBottomInfoByBottomNo: post<{ bottomNoSuffix: string }, { bottomInfoList?: TrainSet[] }>('orderingfood/operator/queryBottomInfoByBottomNo'),
  getTrainByPqCode: post<{ pqCode?: string }, { cdh: string }>('orderingfood/pqcode/getPqInfoByPqCode'),
  updateBottomNo: post<TrainSet & { qrCode: string }>('orderingfood/operator/updateBottomNo'),

  getCarriageList: post<TrainSet, { coachList?: { labelValue: string }[] }>('orderingfood/inspection/queryCoachsInfo'),
  getSeatList: post<Coach, (SentRow | BarCounterCode)[]>('orderingfood/inspection/querySeatsInfoNew'),
  changeQrCodeState: post<StateChange>('orderingfood/inspection/changeQrCodeState'),
  getSeatInfoByPqCode: post<{ pqCode: string }, ScannedSeat>('orderingfood/inspection/querySeatInfoByPqCode'),
  qrCodeInspection: post<RowResult>('orderingfood/inspection/qrCodeInspection'),

  signFinished: post<Marking>('orderingfood/inspection/signFinished'),
  batchBindVirtualQrCode: post<SpareCodes>('orderingfood/pqcode/batchBindVirtualQrCode/b'),

  getAllCoachByBottomNo: post<{ bottom_no: string }, { coach_no: string; coach_type: string }[]>('orderingfood/pqcode/getAllCoachByBottomNo4ZS'),
  getPqInfoByPqCode: post<{ pqCode: string }, Partial<Armrest> & { coachNo?: string }>('orderingfood/pqcode/getPqInfoByPqCode'),
  bindVirtualPqCode: post<Sticking>('orderingfood/inspection/bindNewPrCode'),
  updateSeatQrCode: post<Sticking>('orderingfood/inspection/createOrUpdateSeatQrCode'),

  getAllTemplate: post<{ seatType: string }, SeatTemplate[]>('orderingfood/inspection/getAllTemplate'),
  getCoachInfoByBottomCoachRowNo: post<Coach, StoredSeats[]>('orderingfood/inspection/getCoachInfoByBottomCoachRowNo'),
  updateCoachInfoAndQrcodeInfo: post<{ coachInfoList: SeatsChange[] }>('orderingfood/inspection/updateCoachInfoAndQrcodeInfo'),
  submitTypeReport: post<TypeReport>('orderingfood/inspection/trainTypeReport/add'),

  queryUserWaitSupplementCodeBottom: post<void, number>('orderingfood/posSupplement/queryUserWaitSupplementCodeBottom/b'),
  queryPersonSupplementCodeByDay: post<{ startTimeStr: string; endTimeStr: string }, { list?: SupplementsOfDay[] }>('orderingfood/posSupplement/queryPersonSupplementCodeByDay/b'),
  queryPersonSupplementCodeDetail: post<Paging, { list?: SupplementRecord[]; total?: number }>('orderingfood/posSupplement/queryPersonSupplementCodeDetail/b'),
  queryUserSupplementCodeRecordList: post<void, { list?: FollowedSet[] }>('orderingfood/posSupplement/queryUserSupplementCodeRecordList/b'),
  queryBottomNos: post<{ bottomNoSuffix: string }, TrainSet[]>('orderingfood/posSupplement/queryBottomNos/b'),
  addBottomNo: post<TrainSet>('orderingfood/posSupplement/addBottomNo/b'),
  deleteBottomNo: post<{ bottomNos: string[] }>('orderingfood/posSupplement/deleteBottomNo/b'),
  queryWaitSupplementCodeList: post<Paging & TrainSet, { waitSupplementList?: WaitingCoach[] }>('orderingfood/posSupplement/queryWaitSupplementCodeList/b')
}
