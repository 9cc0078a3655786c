/*
 * Generates 29 lounge orders in a repeating cycle of nine states. The other fields follow from the
 * state, so that an order is consistent: guests who have entered have a seat, a start time and
 * full details. Visit times are counted from a departure near the present moment, which keeps
 * waiting, current and finished visits plausible whenever the samples are built.
 */
import type { Guest, LoungeOrder } from '@/families/lounge/orders'
import { runningTrain } from '../../railway/trains'
import { trainSets } from '../../railway/trainSets'
import { daysFromNow, inTurn, momentText } from '../../framework'

const lounges = [['6', '云州东站贵宾厅'], ['7', '云州南站商务贵宾厅（二层候车区东侧）']] as const
const names = '周佳宁 欧阳若彤 买买提·艾力 谭丽 方志远 罗晓兰 苏文杰 叶青 沈一鸣 杜娟 韩雪 潘建军'.split(' ')

const WEIGHTS = [7, 9, 10, 5, 8, 4, 2, 1, 6, 3, 7, 9, 10, 5, 8, 4, 2]

/** An ID number with a valid check digit. */
function idNumber(index: number): string {
  // The ranges keep the date valid and the length at 17 digits: months 01 to 09, days 10 to 19,
  // and a serial from 100 to 999. The weighted sum modulo 11 then picks the check character. For
  // index 0 the sum is 167, the remainder is 2, and the character is X.
  const digits = `420106${1958 + index * 7 % 45}0${1 + index % 9}1${index % 10}${String(100 + index * 37 % 900)}`
  return digits + '10X98765432'[WEIGHTS.reduce((sum, weight, place) => sum + weight * Number(digits[place]), 0) % 11]
}

type State = Pick<LoungeOrder, 'orderStatus' | 'extStatus' | 'isRemind'>
/**
 * The reminder flag defaults to 'N', so only the orders already reminded spell it out.
 */
const state = (orderStatus: string, extStatus: string, isRemind = 'N'): State => ({ orderStatus, extStatus, isRemind })
const states = [
  state('PAID', 'WAIT_SERVICE'), state('PAID', 'SERVICING'), state('PAID', 'SERVICING', 'Y'), state('PAID', 'SERVICE_COMPLETE', 'Y'),
  state('PAID', 'WAIT_SERVICE'), state('PAID', 'SERVICING'), state('REFUND_AUDIT', 'WAIT_SERVICE'), state('REFUNDED', 'WAIT_SERVICE'),
  state('UNPAID', 'WAIT_SERVICE')
]

/** Newest first: 25 orders of the first lounge, 4 of the second. */
export const sampleOrders = (): LoungeOrder[] => Array.from({ length: 29 }, (_, index) => {
  const [vipRoomId, vipRoomCn] = lounges[index < 25 ? 0 : 1]
  const now = inTurn(states, index)
  // True for finished visits as well as current ones, since both have an entry time and a seat.
  const isIn = now.extStatus !== 'WAIT_SERVICE'
  // Half of the guests in the lounge are due for their boarding reminder.
  const boardingTime = Date.now() + (now.extStatus === 'SERVICE_COMPLETE' ? -180 : isIn ? (index % 2 ? 10 : 90) : 60 + index * 45) * 60_000
  // Turns minutes relative to departure into text. Entry is at -120, the reminder at -15 and
  // leaving at -10, so they stay in order.
  const at = (minutes: number) => momentText(new Date(boardingTime + minutes * 60_000))
  // Four orders share a day, going back from yesterday. The hour stays within 8 to 19 and the
  // minute within 10 to 38.
  const ordered = daysFromNow(-1 - Math.floor(index / 4), `${8 + index % 12}:${10 + index}`)
  const count = 1 + index * 5 % 4
  // Guests who have entered are all listed. Otherwise the remainder leaves at least one out, so
  // there are details to complete: the order at index 7 is for 4 guests and lists 3.
  const guests = Array.from({ length: isIn ? count : index % count }, (_, place): Guest => ({ customerName: inTurn(names, index + place), idNo: idNumber(index * 3 + place) }))
  return {
    ...now,
    orderId: `VR2024${String(index + 1).padStart(4, '0')}`,
    vipRoomId,
    vipRoomInfo: { vipRoomCn },
    contact: inTurn(names, index),
    contactPhone: `1398${String(2_610_300 + index * 6151)}`,
    startStationTime: at(0),
    trainNumber: runningTrain(inTurn(trainSets, index)).trainNo,
    seatCode: isIn ? `0${1 + index % 8}车${1 + index % 14}${'ACDF'[index % 4]}` : '',
    boardedRemindTime: isIn ? at(-15) : '',
    serviceCode: String(318_204 + index * 2113),
    count,
    vipRoomOrderCustomerList: guests,
    serviceStartTime: isIn ? at(-120) : '',
    serviceEndTime: now.extStatus === 'SERVICE_COMPLETE' ? at(-10) : '',
    createTime: momentText(ordered),
    payChannel: inTurn(['WECHAT', 'ALIPAY', 'UNPAY'], index),
    payFinishTime: now.orderStatus === 'UNPAID' ? '' : momentText(new Date(ordered.getTime() + 90_000)),
    paymentAmout: (count * 128).toFixed(2)
  }
})
