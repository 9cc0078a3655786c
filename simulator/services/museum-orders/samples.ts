/*
 * Generates the 28 museum visits that the service starts with. Everything is derived from the
 * index of a visit: its state first, then the dates, the price and the payments that suit this
 * state. Dates are relative to the present day, so there are visits to come whenever the samples
 * are created. Each call builds new objects, which the caller may change.
 */
import type { Payment, Visit, VisitState } from '@/apps/museum-orders/visits'
import { dayText, daysFromNow, inTurn, momentText } from '../../framework'

export interface SampleVisit {
  visit: Visit
  paid: boolean
  createTime: string
  payments?: Payment[]
}

const visitors = '周佳宁 郑明轩 欧阳若彤 谭丽 方志远 买买提·艾力 罗晓兰 苏文杰 叶青 沈一鸣 杜娟 韩雪 潘建军'.split(' ')
/**
 * Includes parties on both sides of the discount limit: 15 adults pay 15 × 60 × 0.8 = 720.00,
 * while 14 adults and 3 children pay 840 + 90 = 930.00.
 */
const parties: [adults: number, children: number][] = [[2, 1], [15, 0], [14, 3], [1, 0], [2, 2], [4, 0], [1, 1], [32, 6]]
const channels = ['WECHAT', 'ALIPAY', 'UNPAY']

/** Groups of 15 or more adults get a 20% discount on adult tickets. */
const priceOf = (adults: number, children: number) => (adults * 60 * (adults >= 15 ? 0.8 : 1) + children * 30).toFixed(2)

/**
 * The cancelled case is checked first: it picks indexes 9 and 23, which would otherwise be
 * completed. Of the rest, the first two in each run of five are waiting: 0, 1, 5, 6 and so on.
 */
function stateOf(index: number): VisitState {
  if (index % 14 === 9) return 'CANCELED'
  return index % 5 < 2 ? 'WAIT_SERVICE' : 'SERVICE_COMPLETE'
}

/** Newest first. Visits to come and past ones are mixed. */
export const sampleVisits = (): SampleVisit[] => Array.from({ length: 28 }, (_, index) => {
  const [adults, children] = inTurn(parties, index)
  const state = stateOf(index)
  // Three orders fall on each day, starting yesterday. A completed visit takes place the day after
  // its order: index 7 is ordered 3 days ago and visited 2 days ago. The minutes run from 10 to
  // 37, so they need no padding, but 50 or more samples would exceed the hour.
  const ordered = daysFromNow(-Math.floor(index / 3) - 1, `${9 + index % 9}:${10 + index}`)
  const paidAt = (minutes: number) => momentText(new Date(ordered.getTime() + minutes * 60_000))
  const payment = (payStatus: string, payType: string, minutes: number): Payment =>
    ({ payStatus, payType, payChannel: inTurn(channels, index), finishTime: paidAt(minutes) })
  return {
    visit: {
      order_id: `MV2024${String(index + 1).padStart(4, '0')}`,
      ext_status: state,
      visitor_name: inTurn(visitors, index),
      visitor_phone: `1387${String(1_520_400 + index * 7919)}`,
      visit_date: dayText(daysFromNow(state === 'WAIT_SERVICE' ? index % 4 : -Math.floor(index / 3))),
      service_code: String(604_812 + index * 1327),
      adult_ticket: adults,
      kid_ticket: children,
      real_amount: priceOf(adults, children)
    },
    paid: state !== 'CANCELED',
    createTime: momentText(ordered),
    // Often a failed payment comes first; some old orders have no payment record.
    ...(index % 9 !== 8 && {
      payments: [
        ...(index % 4 === 1 ? [payment('FAILED', 'PLACE', 1)] : []),
        payment('PAID', 'PLACE', 2),
        ...(state === 'CANCELED' ? [payment('PAID', 'REFUND', 300)] : [])
      ]
    })
  }
})
