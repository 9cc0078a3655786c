/*
 * Checks that the sales reports agree with each other instead of comparing them with fixed
 * amounts. The business report serves as the reference: other reports, single days and single
 * trains have to add up to it. The last test covers the formats of the growth figure, a day
 * without sales and the rights of the trainee.
 */
import { expect, test } from 'vitest'
import { tryOut, type Data } from '../../framework/testing'
import service from '.'

/**
 * Adds a field of all rows in whole hundredths, so sums can be compared exactly with toBe. It
 * works for plain counts too, as 12 becomes 1200 and then 12 again.
 */
const add = (rows: Data[], field: string) => rows.reduce((sum: number, row) => sum + Math.round(Number(row[field]) * 100), 0) / 100

test('all reports show the same totals for a period', async () => {
  const { post } = tryOut(service)('stats-manager')
  // The week crosses the end of a year, and the month is a February with 29 days.
  for (const period of [
    { queryType: 'DAY', queryValue: '2024-05-15' }, { queryType: 'WEEK', queryValue: '2024-12-28~2025-01-03' }, { queryType: 'MONTH', queryValue: '2024-02' }
  ]) {
    const business = await post('/dataCenter/businessOperation', period)
    const total = Number(business.totalMoney)
    // Without this, reports that are all empty would agree as well.
    expect(total).toBeGreaterThan(1000)
    expect(add(await post('/orderingFoodData/dayTrainReportAmount', period), 'payAmount')).toBe(total)
    const bill = await post('/dataCenter/getMonthBill', period)
    // The two amounts are wrapped as rows so that add can sum them without floating-point errors.
    expect(add([{ of: bill.posOrderMoney }, { of: bill.qrOrderMoney }], 'of')).toBe(total)
    expect(add(bill.orderTimesList, 'orderTimes')).toBe(business.orderTotalTime)
    const customers = await post('/dataCenter/customerOperation', period)
    expect(add(customers.paidList, 'value')).toBe(total)
    expect(customers.dayPaidNum).toBe(business.totalCustomers)
    expect(add(await post('/member/flow', period), 'totalCustomers')).toBe(business.totalCustomers)
  }
})

test('a month is the sum of its days, and a route the sum of its trains', async () => {
  const { post } = tryOut(service)('stats-manager')
  const totalOf = async (queryType: string, queryValue: string) => Number((await post('/dataCenter/businessOperation', { queryType, queryValue })).totalMoney)
  // February 2024 has 29 days, each requested as a period of its own.
  const days = await Promise.all(Array.from({ length: 29 }, (_, day) => totalOf('DAY', `2024-02-${String(day + 1).padStart(2, '0')}`)))
  expect(add(days.map(of => ({ of })), 'of')).toBe(await totalOf('MONTH', '2024-02'))

  const day = { queryType: 'DAY', queryValue: '2024-05-15' }
  const [route] = await post('/orderingFoodData/dayTrainReportAmount', day)
  // The row of the best-selling route already has the routes and routeDate that the query needs,
  // so it is spread into the request.
  expect(add((await post('/orderingFoodData/getTrainInfoByRoute', { ...day, ...route })).trainInfoList, 'payAmount')).toBe(Number(route.payAmount))
  expect((await post('/orderingFoodData/dayTrainReportDetail', { ...day, ...route })).realSalesMoney).toBe(route.payAmount)
})

test('growth has each of its formats, and a day without sales is empty', async () => {
  const as = tryOut(service)
  const { post } = as('stats-manager')
  const growthOf = async (day: string) => (await post('/dataCenter/businessOperation', { queryType: 'DAY', queryValue: day })).moneyRatio
  // Both days are compared with the day a week before. 15 and 8 May are Wednesdays of the same
  // month, which have identical orders, hence "0%". 1 January is compared with 25 December, which
  // has no sales, hence "0".
  expect([await growthOf('2024-05-15'), await growthOf('2025-01-01')]).toEqual(['0%', '0'])
  expect(await post('/orderingFoodData/hotFoods', { queryType: 'DAY', queryValue: '2024-12-25' })).toEqual([])
  expect(await as('stats-trainee').refused('/orderingFoodData/hotFoods', { queryType: 'DAY', queryValue: '2024-05-15' })).toContain('暂无权限')
  // The trainee has no permissions, yet the live histogram answers with its 12 days.
  expect((await as('stats-trainee').post('/liveData/liveDayData', {})).histogramList).toHaveLength(12)
})
