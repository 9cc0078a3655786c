/**
 * Sales on trains by day, week and month. Read-only.
 *
 * There are no sales on 25 December.
 */
import type {
  BusinessFigures, ChannelFigures, Counted, CustomerFigures, Dish, LiveTotals, MemberFigures, MonthBill, RouteFigures, RouteQuery, RouteSales, Sales, TrainSales
} from '@/apps/ordering-stats/figures'
import type { Period } from '@/apps/ordering-stats/period'
import { employee, person } from '../../railway/people'
import { dayText, demand, post, type Sent, type Service } from '../../framework'
import { ordersOn, type Order } from './orders'
import { daysOf, daysOfMonth, latestDays, latestMonths } from './periods'

const RIGHT = 'assistant:high_speed_rail_ordering:query'
/** Revenue and customers before the months shown. */
const EARLIER = { money: 3_861_204_50, customers: 186_420 }

/* ---- sums ---- */

const all = (days: readonly string[]): Order[] => days.flatMap(ordersOn)
/**
 * The basis of nearly all reports. Only the detail of a route starts from all orders, because it
 * also shows the refunds.
 */
const paid = (days: readonly string[]): Order[] => all(days).filter(({ refunded }) => !refunded)

/**
 * Adds whole hundredths, so no rounding errors build up. Amounts become text only at the end, in
 * yuan.
 */
const sum = (orders: readonly Order[], of: (order: Order) => number): number => orders.reduce((sum, order) => sum + of(order), 0)
const costs = ({ price, portions }: Order) => price * portions
/**
 * 450050 becomes "4500.50".
 */
const yuan = (hundredths: number): string => (hundredths / 100).toFixed(2)
/**
 * Without a second argument all given orders count. The result is text, so convert it with Number
 * before comparing or adding.
 */
const money = (orders: readonly Order[], wanted: (order: Order) => boolean = () => true): string => yuan(sum(orders.filter(wanted), costs))
/**
 * Divides by the number of orders unless another count is given. A count of zero yields "0.00"
 * instead of a division by zero: 10000 hundredths over 3 give "33.33".
 */
const mean = (orders: readonly Order[], count = orders.length): string => yuan(count ? Math.round(sum(orders, costs) / count) : 0)
/**
 * Returns a condition that fits both money and filter.
 */
const paidBy = (payment: Order['payment']) => (order: Order) => order.payment === payment
const atDesk = ({ channel }: Order) => channel === 'pos'
/**
 * The exact opposite of atDesk, so orders from the app count as scanned too, and the two amounts
 * always add up to the total.
 */
const scanned = (order: Order) => !atDesk(order)

/**
 * Counts a passenger at their first order of a day and skips further ones that day. Orders don't
 * identify the passenger, so over a week someone who buys on three days counts three times.
 */
const customers = (orders: readonly Order[]) => orders.filter(({ passenger }) => passenger !== 'again')
const newcomers = (orders: readonly Order[]) => orders.filter(({ passenger }) => passenger === 'new')
const returning = (orders: readonly Order[]) => orders.filter(({ passenger }) => passenger === 'again')
/** Half of the visitors only look around, and all of these are new. */
const visitors = (orders: readonly Order[]) => customers(orders).length * 2
/**
 * Those who only look around are as many as the customers, and the newcomers among the customers
 * are added. 10 customers, 3 of them new, make 20 visitors, of whom 13 are there for the first
 * time.
 */
const firstVisitors = (orders: readonly Order[]) => customers(orders).length + newcomers(orders).length

/** "12.5%", "-3.2%" or "0%"; "0" without a percent sign if there is nothing to compare with. */
function growth(now: number, before: number): string {
  // Checks before for zero first, as the division would otherwise give Infinity or NaN. 1125 after
  // 1000 gives "12.5".
  const percent = before ? ((now / before - 1) * 100).toFixed(1) : '0'
  // Tiny changes are rounded to "0.0" or "-0.0", and both become "0". The pattern covers the whole
  // text, so "10.0" stays as it is.
  return before ? `${percent.replace(/^-?0\.0$/, '0')}%` : percent
}

/** Dishes with the number of portions, best-selling first. */
function dishes(orders: readonly Order[]): Dish[] {
  // A Map keeps the order of insertion and the sort is stable, so dishes with equal portions stay
  // in the order in which they were first sold.
  const portions = new Map<string, number>()
  for (const order of orders) portions.set(order.dish, (portions.get(order.dish) ?? 0) + order.portions)
  return [...portions].map(([itemName, orderTimes]) => ({ itemName, orderTimes })).sort((one, other) => other.orderTimes - one.orderTimes)
}
/** The number of best-selling and of least-selling dishes in a report. */
const DISHES = 11

/** Groups orders by hour for a day, or by day for a longer period. */
function groupByTime({ queryType, queryValue }: Sent<Period>): [name: string, orders: Order[]][] {
  const { days } = daysOf({ queryType, queryValue })
  const orders = paid(days)
  // A period without any sales yields an empty list rather than a row of zeros.
  if (!orders.length) return []
  // Days still to come are left out, but a past day without sales stays, with an empty list. The
  // label drops the year: "2024-05-15" becomes "05-15".
  if (queryType !== 'DAY') return days.filter(day => day <= dayText()).map(day => [day.slice(5), orders.filter(order => order.day === day)])
  // Only hours with sales appear. They are padded like "08:00", so sorting them as text puts them
  // in order of time.
  const hours = [...new Set(orders.map(({ hour }) => hour))].sort()
  return hours.map(hour => [hour, orders.filter(order => order.hour === hour)])
}
/**
 * Turns each group into a row with its label and counts. The label is orderHour for a day and
 * orderDate otherwise, such as { orderDate: '05-15', totalCustomers: 40 }.
 */
const counted = <Name extends string>(period: Sent<Period>, counts: (orders: Order[]) => Record<Name, number>): Counted<Name>[] =>
  groupByTime(period).map(([name, orders]) => ({ [period.queryType === 'DAY' ? 'orderHour' : 'orderDate']: name, ...counts(orders) }))

const flow = (period: Sent<Period>) => counted(period, orders => ({ totalCustomers: customers(orders).length }))

/**
 * Expects orders without refunds. The key is a day or a month, depending on the caller, and
 * histValue repeats actuallyAmount. The five payment amounts add up to it.
 */
const salesOf = (histKey: string, orders: readonly Order[]): Sales => ({
  histKey,
  histValue: money(orders),
  actuallyOrders: orders.length,
  actuallyAmount: money(orders),
  averageAmount: mean(orders),
  ali: money(orders, paidBy('ali')),
  wx: money(orders, paidBy('wechat')),
  yl: money(orders, paidBy('union')),
  pos: money(orders, paidBy('pos')),
  cash: money(orders, paidBy('cash'))
})

/** Caches past months, which no longer change. */
const pastMonths = new Map<string, Sales>()
function salesOfMonth(month: string): Sales {
  const sales = pastMonths.get(month) ?? salesOf(month, paid(daysOfMonth(month)))
  // Compares "YYYY-MM" as text. The current month must not be stored, since its total still grows
  // with each new day.
  if (month < dayText().slice(0, 7)) pastMonths.set(month, sales)
  return sales
}
/**
 * Runs from the oldest month to the current one. The live totals rely on the current month being
 * last.
 */
const monthly = () => latestMonths(12).map(salesOfMonth)

/* ---- routes ---- */

const onRoute = ({ routes, routeDate }: Sent<RouteQuery>) => {
  // Runs when the condition is created, not once per order, so a missing route is refused even if
  // the period has no orders.
  demand(routes, '请选择列车')
  // The day has to match as well: within a week or month, only the sales of the chosen routeDate
  // count.
  return (order: Order) => order.routes === routes && order.day === routeDate
}

function routeSales(days: readonly string[]): RouteSales[] {
  // Copies the days before reversing, because reverse changes the array itself. The newest day
  // comes first, and within a day the route with the highest sales.
  return [...days].reverse().flatMap(day => {
    const orders = paid([day])
    return [...new Set(orders.map(({ routes }) => routes))]
      .map(routes => ({ routeDate: day, routes, payAmount: money(orders, order => order.routes === routes) }))
      .sort((one, other) => Number(other.payAmount) - Number(one.payAmount))
  })
}

/**
 * Needs orders that still include the refunded ones. Sales totals cover everything, while the real
 * sales, the average and the splits by channel and payment cover only what was kept: 1000.00 sold
 * with 50.00 refunded leaves 950.00.
 */
function routeFigures(orders: readonly Order[]): RouteFigures {
  const kept = orders.filter(({ refunded }) => !refunded)
  const refunds = orders.filter(({ refunded }) => refunded)
  // Where an order was placed and how it was paid are counted separately, as they can differ: an
  // order from the app may be paid with WeChat.
  const from = (channel: Order['channel']) => kept.filter(order => order.channel === channel).length
  const count = (payment: Order['payment']) => kept.filter(paidBy(payment)).length
  return {
    salesTotalMoney: money(orders), salesTotalSum: orders.length,
    refundMoney: money(refunds), refundSum: refunds.length,
    realSalesMoney: money(kept), averageMoney: mean(kept),
    weChatOrderChannel: from('weChat'), aLiOrderChannel: from('aLi'), appOrderChannel: from('app'), posOrderChannel: from('pos'),
    weChatPayChannel: count('wechat'), wechatMoney: money(kept, paidBy('wechat')),
    unionPayChannel: count('union'), unionMoney: money(kept, paidBy('union')),
    aLiPayChannel: count('ali'), aliMoney: money(kept, paidBy('ali')),
    posPayChannel: count('pos'), posMoney: money(kept, paidBy('pos')),
    cashPayChannel: count('cash'), cashMoney: money(kept, paidBy('cash'))
  }
}

/**
 * Handlers registered without RIGHT are open to the trainee: the two live histograms and the three
 * train reports. The handlers change no orders; they compute each answer from the orders of the
 * requested days.
 */
const service: Service = {
  path: '/operation',
  users: [
    { token: 'stats-manager', role: '餐饮经营部经理', does: '查看当日数据和全部报表；12月25日停运，没有数据', user: employee('程立新', '经理', '餐饮经营部', '客运服务公司'), permissions: [RIGHT] },
    { token: 'stats-admin', role: '系统管理员', does: '有全部权限', user: person('陈志远'), permissions: ['*:*:*'] },
    { token: 'stats-trainee', role: '实习生', does: '没有报表权限，只能查看日、月营业数据和列车营业额', user: person('刘洋'), permissions: [] }
  ],
  wording: ({ success, code, text, data }) => ({ returnCode: success ? 200 : code, returnMsg: text, message: text, data }),
  routes: () => [
    post<Period, LiveTotals>('/liveData/total', RIGHT, () => {
      // Reads the formatted amounts back as hundredths. Rounding is needed because 4.35 * 100 is
      // slightly less than 435 in floating point.
      const months = monthly().map(({ actuallyAmount }) => Math.round(Number(actuallyAmount) * 100))
      // The sum starts with the earlier revenue and adds the twelve months. Today's sales are
      // already part of the current month, so they are shown but not added again.
      return {
        totalMoney: yuan(months.reduce((sum, month) => sum + month, EARLIER.money)),
        todayTotalMoney: money(paid(latestDays(1))),
        currentMonthTotalMoney: yuan(months.at(-1)!)
      }
    }),
    post('/liveData/liveDayData', () => ({ histogramList: latestDays(12).map(day => salesOf(day, paid([day]))) })),
    post('/liveData/liveMonthData', () => ({ histogramList: monthly() })),

    post<Period, BusinessFigures>('/dataCenter/businessOperation', RIGHT, period => {
      const { days, before } = daysOf(period)
      const orders = paid(days)
      // The average per person divides by customers, not orders: 90.00 from 3 orders by 2
      // customers is 30.00 per order and 45.00 per person.
      return {
        totalMoney: money(orders),
        moneyRatio: growth(sum(orders, costs), sum(paid(before), costs)),
        orderTotalTime: orders.length,
        totalCustomers: customers(orders).length,
        avgOrderMoney: mean(orders),
        avgPersonMoney: mean(orders, customers(orders).length),
        payAliMoney: money(orders, paidBy('ali')),
        payUnMoney: money(orders, paidBy('union')),
        payWechatMoney: money(orders, paidBy('wechat')),
        payPosMoney: money(orders, paidBy('pos')),
        payCashMoney: money(orders, paidBy('cash')),
        foodPieVo: { posKeyData: 'POS点餐', totalPosMoney: money(orders, atDesk), qrKeyData: '扫码点餐', totalQrMoney: money(orders, scanned) },
        hotFoodsList: dishes(orders).slice(0, 10)
      }
    }),
    post<Period, MonthBill>('/dataCenter/getMonthBill', RIGHT, period => {
      const orders = paid(daysOf(period).days)
      // Accepts any kind of period, not just months. For a single day, orderDate holds hours such
      // as "08:00".
      return {
        orderTimesList: groupByTime(period).map(([orderDate, { length }]) => ({ orderDate, orderTimes: length })),
        aliPayMoney: money(orders, paidBy('ali')),
        wechatMoney: money(orders, paidBy('wechat')),
        unionPayMoney: money(orders, paidBy('union')),
        posPayMoney: money(orders, paidBy('pos')),
        cashPayMoney: money(orders, paidBy('cash')),
        posOrderMoney: money(orders, atDesk),
        qrOrderMoney: money(orders, scanned),
        hotFoodsList: dishes(orders).slice(0, DISHES)
      }
    }),
    post<Period, CustomerFigures>('/dataCenter/customerOperation', RIGHT, period => {
      const { days, before } = daysOf(period)
      const [orders, earlier] = [paid(days), paid(before)]
      // Applies the same count to both periods, so each rate below is measured in the same way as
      // the figure next to it.
      const rate = (count: (orders: readonly Order[]) => number) => growth(count(orders), count(earlier))
      // The grand total adds the first-time visitors of this period to the fixed earlier number,
      // so it depends on the chosen period.
      return {
        totalNum: EARLIER.customers + firstVisitors(orders),
        dayTotalNum: visitors(orders),
        dayNewNum: firstVisitors(orders),
        dayNewNumRate: rate(firstVisitors),
        dayPaidNum: customers(orders).length,
        dayPaidNumRate: rate(orders => customers(orders).length),
        dayRepeatNum: returning(orders).length,
        dayRepeatNumRate: rate(orders => returning(orders).length),
        dayOrderAmount: money(orders),
        dayOrderAmountRate: rate(orders => sum(orders, costs)),
        homePageNewRate: rate(visitors),
        paidList: groupByTime(period).map(([key, orders]) => ({ key, value: money(orders) }))
      }
    }),
    post<Period, MemberFigures>('/dataCenter/membersData', RIGHT, period => ({
      orderNum: flow(period),
      reportOrderNum: counted(period, orders => ({ totalOldCustomers: returning(orders).length })),
      orderSum: counted(period, orders => ({
        payAliTimes: orders.filter(paidBy('ali')).length, payWechatTimes: orders.filter(paidBy('wechat')).length, payUnTimes: orders.filter(paidBy('union')).length
      })),
      newCustomers: counted(period, orders => ({ totalNewCustomers: newcomers(orders).length }))
    })),
    post<Period, MemberFigures['orderNum']>('/member/flow', RIGHT, flow),

    post<Period, Dish[]>('/orderingFoodData/hotFoods', RIGHT, period => dishes(paid(daysOf(period).days)).slice(0, DISHES)),
    post<Period, Dish[]>('/orderingFoodData/unsalableFoods', RIGHT, period => dishes(paid(daysOf(period).days)).reverse().slice(0, DISHES)),
    post<Period, ChannelFigures>('/orderingFoodData/orderPieSumMoney', RIGHT, period => {
      // Both halves come from the same paid orders, so times and amounts each add up to those of
      // the period.
      const orders = paid(daysOf(period).days)
      return {
        totalQrTimes: orders.filter(scanned).length, totalPosTimes: orders.filter(atDesk).length,
        totalQrMoney: money(orders, scanned), totalPosMoney: money(orders, atDesk)
      }
    }),

    post<Period, RouteSales[]>('/orderingFoodData/dayTrainReportAmount', period => routeSales(daysOf(period).days)),
    post<RouteQuery, { trainInfoList: TrainSales[] }>('/orderingFoodData/getTrainInfoByRoute', query => {
      const orders = paid(daysOf(query).days).filter(onRoute(query))
      // Trains are taken from the paid orders, so one without sales is missing from the list, and
      // the listed amounts add up to that of the route.
      const trains = [...new Set(orders.map(({ train }) => train))].sort()
      return { trainInfoList: trains.map(trainNum => ({ trainNum, payAmount: money(orders, ({ train }) => train === trainNum) })) }
    }),
    post<RouteQuery, RouteFigures>('/orderingFoodData/dayTrainReportDetail', query => routeFigures(all(daysOf(query).days).filter(onRoute(query))))
  ]
}

export default service
