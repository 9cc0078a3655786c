/*
 * Generates the past orders that the meal service starts with, in a stored form that the service
 * converts for lists and details. Everything about an order follows from its index: day, train
 * set, state, kind and goods. The orders run from newest to oldest, because the service adds new
 * ones at the front.
 */
import type { Order } from '@/apps/meal-collection/orders'
import { person } from '../../railway/people'
import { trainSets } from '../../railway/trainSets'
import { trainsOf } from '../../railway/trains'
import { dayText, daysFromNow, inTurn } from '../../framework'

/** An order as stored. Lists and details name its goods differently. */
export type StoredOrder = Omit<Order, 'itemList'> & { goods: { sku: string; name: string; price: number; quantity: number }[] }

/** The states in which orders appear, newest first. */
const states: [orderStatus: string, extStatus?: string][] = [
  ['PAID', 'WAIT_TAKE_ORDER'], ['WAIT_PAY'], ['PAID', 'HAVE_ORDER'], ['CREATED'], ['PAID', 'HAVE_ORDER'], ['PAYING'],
  ['REFUNDING'], ['PAID', 'CREATED'], ['REFUND_AUDIT'], ['REFUNDED'], ['CANCELED'], ['PAID', 'HAVE_ORDER'], ['CLOSED'], ['REFUNDED_FAIL']
]

const bought: StoredOrder['goods'] = [
  { sku: 'VC0102', name: '红烧牛肉套餐', price: 55, quantity: 2 },
  { sku: 'VC0101', name: '香菇滑鸡套餐', price: 45, quantity: 1 },
  { sku: 'VC0103', name: '清蒸鲈鱼配时蔬套餐（商务座专供，请提前三十分钟加热）', price: 68, quantity: 3 },
  { sku: 'VC0104', name: '番茄牛腩面', price: 42, quantity: 1 },
  { sku: 'VC0106', name: '儿童营养套餐', price: 36.5, quantity: 2 },
  { sku: 'VC0107', name: '重庆小面', price: 32, quantity: 4 }
]

/**
 * Requires a person with a department, whose names go into each order. There are 23 orders for 14
 * states, so the states start over at index 14.
 */
export const sampleOrders = (master: string): StoredOrder[] => Array.from({ length: 23 }, (_, index) => {
  const { userId, dept } = person(master)
  const set = inTurn(trainSets, index)
  // Today has one order and each earlier day two: index 0 is today, 1 and 2 are yesterday, 3 and 4
  // the day before.
  const day = -Math.ceil(index / 2)
  const [orderStatus, extStatus] = inTurn(states, index)
  const date = dayText(daysFromNow(day))
  const train = trainsOf(set, day)[0]!
  // An order has 1 to 3 kinds of goods, starting at one of the first four: index 5 takes the three
  // from position 1 to 3. Index 4 takes all six, to give one long order.
  return {
    orderId: `DD${date.replaceAll('-', '')}${String(9000 - index)}`,
    orderStatus,
    extStatus,
    // Meals given away used to have another service type.
    ...(index === 8 ? { serviceType: 'VIP_ORDERING' } : index % 3 === 2 ? { serviceType: '', commend: 'RECEIVE_ORDERING' } : { serviceType: 'PASSENGER_VIP' }),
    startStationTime: train.trainStartTime,
    transportTrainNo: train.trainNo,
    customerName: dept!.parentName!,
    customerMotorcadeName: dept!.deptName,
    trainMaster: master,
    bottomNumber: set.bottomNo,
    useDate: `${date} 00:00:00`,
    routeDate: date,
    routes: set.routingNo,
    userId,
    goods: bought.slice(index % 4, index === 4 ? 6 : index % 4 + 1 + index % 3)
  }
})
