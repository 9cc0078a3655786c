import type { Figure } from '@/components/charts'
import type { Period } from './period'

/* The answers of the statistics service. Amounts are in yuan. Figures are numbers or texts, and growth rates are texts such as "-3.2%". */

export interface LiveTotals {
  totalMoney: Figure
  todayTotalMoney: Figure
  currentMonthTotalMoney: Figure
}

/** The sales of a day or month. `histKey` is the date. */
export interface Sales {
  histKey: string
  histValue: Figure
  actuallyOrders: Figure
  actuallyAmount: Figure
  averageAmount: Figure
  ali: Figure
  wx: Figure
  yl: Figure
  pos: Figure
  cash: Figure
}

export interface Dish {
  /** Null if the dish is no longer on the menu. */
  itemName: string | null
  orderTimes: Figure
}

export interface BusinessFigures {
  totalMoney: Figure
  moneyRatio: string
  orderTotalTime: Figure
  totalCustomers: Figure
  avgOrderMoney: Figure
  avgPersonMoney: Figure
  payAliMoney: Figure
  payUnMoney: Figure
  payWechatMoney: Figure
  payPosMoney: Figure
  payCashMoney: Figure
  foodPieVo: { posKeyData: string; totalPosMoney: Figure; qrKeyData: string; totalQrMoney: Figure } | null
  hotFoodsList: Dish[]
}

export interface MonthBill {
  orderTimesList: { orderDate: string; orderTimes: Figure }[]
  aliPayMoney: Figure
  wechatMoney: Figure
  unionPayMoney: Figure
  posPayMoney: Figure
  cashPayMoney: Figure
  posOrderMoney: Figure
  qrOrderMoney: Figure
  hotFoodsList: Dish[]
}

/** The sales of a route, which may consist of several trains. */
export interface RouteSales {
  routeDate: string
  routes: string
  payAmount: Figure
}
export type RouteQuery = Period & Pick<RouteSales, 'routes' | 'routeDate'>

export interface TrainSales {
  trainNum: string
  payAmount: Figure
}

export type RouteFigures = Record<
  | 'salesTotalMoney' | 'salesTotalSum' | 'refundMoney' | 'refundSum' | 'realSalesMoney' | 'averageMoney'
  | 'weChatOrderChannel' | 'aLiOrderChannel' | 'appOrderChannel' | 'posOrderChannel'
  | 'weChatPayChannel' | 'wechatMoney' | 'unionPayChannel' | 'unionMoney' | 'aLiPayChannel' | 'aliMoney'
  | 'posPayChannel' | 'posMoney' | 'cashPayChannel' | 'cashMoney',
  Figure
>

export interface CustomerFigures {
  totalNum: Figure
  dayTotalNum: Figure
  dayNewNum: Figure
  dayNewNumRate: string
  dayPaidNum: Figure
  dayPaidNumRate: string
  dayRepeatNum: Figure
  dayRepeatNumRate: string
  dayOrderAmount: Figure
  dayOrderAmountRate: string
  /** The growth rate of the customers, for the dashboard. */
  homePageNewRate: string
  paidList: { key: string; value: Figure }[]
}

/** Counts for an hour if the period is a day, otherwise for a day. */
export type Counted<Name extends string> = { orderHour?: string; orderDate?: string } & Record<Name, Figure>

export interface MemberFigures {
  orderNum: Counted<'totalCustomers'>[]
  reportOrderNum: Counted<'totalOldCustomers'>[]
  orderSum: Counted<'payAliTimes' | 'payWechatTimes' | 'payUnTimes'>[]
  newCustomers: Counted<'totalNewCustomers'>[]
}

export interface ChannelFigures {
  totalQrTimes: Figure
  totalPosTimes: Figure
  totalQrMoney: Figure
  totalPosMoney: Figure
}
