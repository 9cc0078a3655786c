/*
 * Builds the sample delivery orders of one rider around the current time, and turns a stored order
 * into its list row. sampleOrders expands the table of states and minutes into one order per
 * entry, puts them on trains that start at STATION and adds meals through merchantsOf. The moments
 * of the states go into `times`, from which rowOf takes the start and the finish.
 */
import type { DispatchOrder, DispatchOrderDetail, MerchantInfo, OrderStatus } from '@/apps/rider-dispatch/orders'
import { trainsOn } from '../../railway/trains'
import { dayText, inTurn, momentText } from '../../framework'

export const STATION = '临江南站'

export interface StoredOrder extends DispatchOrderDetail, Pick<DispatchOrder, 'deliveryOrderNo' | 'platform'> {
  /** When it reached each state. */
  times: Partial<Record<OrderStatus, string>>
}

/**
 * A state the order has not reached has no entry in `times`, so the row shows null for it.
 */
export const rowOf = ({ id, deliveryOrderNo, trainNumber, platform, departureTime, times }: StoredOrder): DispatchOrder =>
  ({ id, deliveryOrderNo, trainNumber, platform, departureTime, startTime: times[6] ?? null, finishTime: times[7] ?? null })

/** Meals for each group of carriages. */
const merchants: [merchantName: string, quantities: (number | null)[]][] = [
  ['江畔牛肉面馆（临江南站二层候车厅东区店）', [2, 0, 5, 0, 1]],
  ['晨光包子铺', [0, 3, 0, 0, 0]],
  ['蜀味小厨', [1, 1, 0, 2, 0]],
  ['轻食沙拉研究所', [null, null, null, null, null]]
]
/**
 * The remainder sets how many merchants there are: index 5 gives one, 7 gives three, and 4, 8 and
 * 12 give none. At most three places keep the ids `index * 10 + place` distinct.
 */
const merchantsOf = (index: number): MerchantInfo[] => Array.from({ length: index % 4 }, (_, place) => {
  const [merchantName, quantities] = inTurn(merchants, index + place)
  return { id: index * 10 + place, merchantName, compartmentResult: quantities.map(realOrderQuantity => ({ realOrderQuantity })) }
})

/** Minutes until the train's departure, for the orders in each state. */
const departures: [OrderStatus, number[]][] = [
  [3, [48, 55, 62]],
  [4, [36]],
  [6, [14, 21]],
  [7, [-25, -40, -65, -90, -120, -150, -170, -200, -240]]
]

export function sampleOrders(rider: number): StoredOrder[] {
  const trains = trainsOn().filter(({ trainStartStation }) => trainStartStation === STATION)
  // The table is flattened before the second map so that `index` counts through all states, which
  // keeps order numbers distinct.
  return departures.flatMap(([orderStatus, minutes]) => minutes.map(left => ({ orderStatus, left }))).map(({ orderStatus, left }, index) => {
    const at = (minutes: number) => momentText(new Date(Date.now() + minutes * 60_000))
    const departure = at(left).replace(/\d\d$/, '00')
    // Rider 2's first order gets 201, so id 88201 and a number ending in 0201. Fifteen orders fit
    // in a rider's block of a hundred.
    const number = rider * 100 + index + 1
    return {
      id: 88_000 + number,
      orderStatus,
      deliveryOrderNo: `PS${dayText().replaceAll('-', '')}${String(number).padStart(4, '0')}`,
      trainNumber: inTurn(trains, index * 3).trainNo,
      platform: `${1 + (index * 5) % 12}站台`,
      taskDay: dayText(),
      stationName: STATION,
      departureTime: index % 2 ? departure.slice(11) : departure,
      merchantInfos: merchantsOf(index + 1),
      times: {
        ...(orderStatus > 4 && { 6: at(orderStatus === 7 ? left - 25 : -6) }),
        // The last one has no end time.
        ...(orderStatus === 7 && left > -240 && { 7: at(left - 8) })
      }
    }
  })
}
