/*
 * Describes the calls behind the statistics pages: each entry ties a path to the type of its input
 * and the type of the data in its answer. The dashboard and the member reports call them through
 * `$http` and read the replies with `figuresOf` or `dataOf`.
 */
import { get, post } from '@/api/endpoints'
import type { SignedIn } from '@/utils/user'
import type {
  BusinessFigures, ChannelFigures, CustomerFigures, Dish, LiveTotals, MemberFigures, MonthBill, RouteFigures, RouteQuery, RouteSales, Sales, TrainSales
} from './figures'
import type { Period } from './period'

/**
 * The route calls need `routes` and `routeDate` besides the period, as `RouteQuery` requires.
 * `memberFlow` answers with a bare list of the type that `membersData` has under `orderNum`, so
 * its caller must put it under that key before a chart can read it.
 */
export const endpoints = {
  getUserInfo: get<void, SignedIn>('/usercenter/kelpie/getInfo', { token: true, fields: { appPath: 'operation' } }),

  liveDataTotal: post<Period, LiveTotals>('/operation/liveData/total'),
  liveDayData: post<void, { histogramList?: Sales[] }>('/operation/liveData/liveDayData', { fields: {} }),
  liveMonthData: post<void, { histogramList?: Sales[] }>('/operation/liveData/liveMonthData', { fields: {} }),

  businessOperation: post<Period, BusinessFigures>('/operation/dataCenter/businessOperation'),
  getMonthBill: post<Period, MonthBill>('/operation/dataCenter/getMonthBill'),
  customerOperation: post<Period, CustomerFigures>('/operation/dataCenter/customerOperation'),
  membersData: post<Period, MemberFigures>('/operation/dataCenter/membersData'),
  memberFlow: post<Period, MemberFigures['orderNum']>('/operation/member/flow'),

  hotFoods: post<Period, Dish[]>('/operation/orderingFoodData/hotFoods'),
  unsalableFoods: post<Period, Dish[]>('/operation/orderingFoodData/unsalableFoods'),
  orderPieSumMoney: post<Period, ChannelFigures>('/operation/orderingFoodData/orderPieSumMoney'),

  dayTrainReportAmount: post<Period, RouteSales[]>('/operation/orderingFoodData/dayTrainReportAmount'),
  dayTrainList: post<RouteQuery, { trainInfoList?: TrainSales[] }>('/operation/orderingFoodData/getTrainInfoByRoute'),
  dayTrainReportDetail: post<RouteQuery, RouteFigures>('/operation/orderingFoodData/dayTrainReportDetail')
}
