/**
 * Riders deliver meals from the station's merchants to the trains. Each rider has their own orders.
 *
 * The states of an order are 3 → 4 → 6 → 7. Orders sent together have to be in the same state, or none of them changes.
 */
import type { Receiving } from '@/apps/rider-dispatch/endpoints'
import type { DispatchOrder, DispatchOrderDetail, OrderId, OrderStatus } from '@/apps/rider-dispatch/orders'
import type { RiderInfo } from '@/apps/rider-dispatch/rider'
import { person } from '../../railway/people'
import { momentText, post, refuse, same, type Caller, type Service } from '../../framework'
import { rowOf, sampleOrders, STATION, type StoredOrder } from './orders'

const RIGHT = 'assistant:company_schedule:delivery'

interface Rider extends Pick<RiderInfo, 'checkInTime' | 'signOutTime'>, Receiving {
  orders: StoredOrder[]
}

const service: Service = {
  path: '/railway-work-assign/appOrder',
  users: [
    { token: 'rider-new', role: '配送员', does: '签到后接单、取餐、配送，直到完成', user: person('侯志强'), permissions: [RIGHT] },
    { token: 'rider-working', role: '配送员', does: '已签到，暂停接单中', user: person('康伟'), permissions: [RIGHT] },
    { token: 'rider-off', role: '配送员', does: '已签退，只能查看订单', user: person('毛小虎'), permissions: [RIGHT] },
    { token: 'rider-barred', role: '实习生', does: '没有配送岗位的权限', user: person('刘洋'), permissions: [] }
  ],
  routes() {
    // Keeps today's date and replaces the time from the space onwards.
    const morning = momentText().replace(/ .*/, ' 00:05:00')
    // Only these two riders start with a fixed state. Others get theirs at their first request.
    const riders = new Map<string, Rider>([
      ['rider-working', { checkInTime: morning, orderReceivingState: 'off', orders: sampleOrders(2) }],
      ['rider-off', { checkInTime: morning, signOutTime: momentText(), orderReceivingState: 'off', orders: sampleOrders(3) }]
    ])
    function riderOf({ token }: Caller): Rider {
      // A rider not seen before hasn't checked in and has their own sample orders. Storing the
      // rider keeps later changes; otherwise every request would start with new orders.
      const rider = riders.get(token) ?? { orderReceivingState: 'on', orders: sampleOrders(1) }
      riders.set(token, rider)
      return rider
    }
    // Guards whatever changes orders or the receiving state. Reading uses riderOf instead, so a
    // rider who has signed out can still look at orders.
    function atWork(caller: Caller): Rider {
      const rider = riderOf(caller)
      if (!rider.checkInTime) refuse('请先签到')
      return rider.signOutTime ? refuse('您已签退，不能再操作订单') : rider
    }

    function move(caller: Caller, ids: OrderId[] | null | undefined, from: OrderStatus, to: OrderStatus) {
      const { orders } = atWork(caller)
      // Searches only the caller's own orders, so another rider's order counts as not existing.
      // One unknown id refuses the whole request.
      const chosen = (ids ?? []).map(id => orders.find(order => same(order.id, id)) ?? refuse('订单不存在'))
      // Reached with an empty list if ids is null, missing or empty.
      if (!chosen.length) refuse('请选择订单')
      const other = chosen.find(({ orderStatus }) => orderStatus !== from)
      if (other) refuse(`配送单${other.deliveryOrderNo}的状态已变化，请刷新后再试`)
      // Changes begin only after every check has passed, which keeps the request all or nothing.
      // The time is stored under the new state: going from 3 to 4 sets times[4].
      for (const order of chosen) {
        order.orderStatus = to
        order.times[to] = momentText()
      }
    }

    // The last two handlers receive their ids in a field called deliveryOrderNo, but move compares
    // them with the id of an order.
    return [
      post<object, RiderInfo>('/riderInfo', RIGHT, (_, caller) => {
        // Missing times become null, so both fields are present in the reply even before check-in.
        const { checkInTime = null, signOutTime = null } = riderOf(caller)
        return { userName: caller.user.userName, deptName: caller.user.dept?.deptName, stationName: STATION, checkInTime, signOutTime }
      }),
      post('/signIn', RIGHT, (_, caller) => {
        const rider = riderOf(caller)
        // Also applies after signing out, since the check-in time is kept: a rider can't check in
        // a second time.
        if (rider.checkInTime) refuse('今日已签到，请勿重复签到', 10000)
        rider.checkInTime = momentText()
      }),
      post<object, Receiving>('/queryOrderReceivingState', RIGHT, (_, caller) => ({ orderReceivingState: riderOf(caller).orderReceivingState })),
      post<Receiving>('/changeOrderReceivingState', RIGHT, ({ orderReceivingState }, caller) => {
        // Anything other than 'on' is stored as 'off', so an unexpected value pauses the rider.
        atWork(caller).orderReceivingState = orderReceivingState === 'on' ? 'on' : 'off'
      }),

      post<{ orderStatus: OrderStatus }, DispatchOrder[]>('/realtime', RIGHT, ({ orderStatus }, caller) =>
        riderOf(caller).orders.filter(order => order.orderStatus === orderStatus).map(rowOf)),
      post<{ id: OrderId }, DispatchOrderDetail>('/querydetail', RIGHT, ({ id }, caller) =>
        riderOf(caller).orders.find(order => same(order.id, id)) ?? refuse('订单不存在')),
      post<{ ids: OrderId[] }>('/receivingOrder', RIGHT, ({ ids }, caller) => move(caller, ids, 3, 4)),
      post<{ deliveryOrderNo: OrderId[] }>('/dispatchingBegin', RIGHT, ({ deliveryOrderNo }, caller) => move(caller, deliveryOrderNo, 4, 6)),
      post<{ deliveryOrderNo: OrderId[] }>('/dispatchingFinish', RIGHT, ({ deliveryOrderNo }, caller) => move(caller, deliveryOrderNo, 6, 7))
    ]
  }
}

export default service
