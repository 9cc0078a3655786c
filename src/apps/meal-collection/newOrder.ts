/*
 * Turns a boarding record and the goods of a cart into the order to send. Prices and quantities
 * pass through `numberFrom` both for the total and for the item list, so an unreadable price
 * counts as 0 in both.
 */
import { count, roundFixed } from '@/common/utils/count'
import type { BoardingRecord } from './boarding'
import type { CartEntry } from './cart'
import type { NewOrder } from './orders'

/** The service sends prices as numbers or texts, and sometimes without a value. */
const numberFrom = (value: unknown): number => Number(value) || 0

/**
 * Only the finished sum is rounded: 0.1 × 3 + 12.35 × 1 gives 12.65. An empty cart gives 0.
 */
export const totalOf = (goods: readonly Pick<CartEntry, 'price' | 'shoppingNum'>[]): number =>
  Number(roundFixed(goods.reduce((sum, { price, shoppingNum }) => count.add(sum, count.mul(numberFrom(price), numberFrom(shoppingNum))), 0), 2))

export const newOrder = (record: BoardingRecord, goods: readonly CartEntry[], { useDate, area, serviceType }: Pick<NewOrder, 'useDate' | 'area' | 'serviceType'>): NewOrder => ({
  totalPrice: totalOf(goods),
  actualPrice: 0,
  useDate,
  bottomNumber: record.bottomNo,
  routes: record.routingNo,
  routeDate: record.routingDate,
  segment: record.segment,
  team: record.team,
  trainStartTime: record.transportTrainDate,
  transportTrainNo: record.transportTrainNo,
  serviceType,
  itemList: goods.map(({ number, name, shoppingNum, price }) => ({
    sku: number,
    itemName: name,
    itemQuantity: numberFrom(shoppingNum),
    itemPrice: numberFrom(price),
    customerPrice: 0
  })),
  area
})
