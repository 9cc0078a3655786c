/**
 * Crew on board, the services that passengers can request, and their requests.
 *
 * A request waits, is accepted and finished; until then it can be closed. Seats can only be upgraded on "G" trains.
 */
import type { Boarding } from '@/apps/train-service/endpoints'
import type { OperateType, OrderNumbers, ServiceOrder } from '@/apps/train-service/orders'
import { PERMISSIONS as keys } from '@/apps/train-service/permissions'
import type { Binding, Trains } from '@/apps/train-service/trains'
import { person } from '../../railway/people'
import { barCode, formerCode, formerShortCode } from '../../railway/trainCodes'
import { runningTrain, trainsOf } from '../../railway/trains'
import { trainSet } from '../../railway/trainSets'
import { dayText, demand, matchesFilter, momentText, paged, post, refuse, type Caller, type Paging, type Service } from '../../framework'
import { sampleOrders, type StoredOrder } from './orders'

/**
 * The train set on which two sample users start. The user texts, the bar code and `aboard` all
 * take it from here, so they can't disagree.
 */
const boarded = 'CR400AF-2013'
const serving = [keys.queryOrders, keys.queryOrderDetail, keys.operateOrder]

/**
 * `person` has to give the same `userId` for the same name here and in `aboard`; otherwise the
 * users described as on board would start without a train set.
 */
const user = (name: string, roleKey: string, roleName: string) => ({ ...person(name), roles: [{ roleKey, roleName }] })

/** The states in which each operation is possible, and the state it leads to. */
const steps: Record<OperateType, { from: string[]; to: string }> = {
  TAKE_ORDER: { from: ['WAIT_TAKE_ORDER'], to: 'HAVE_ORDER' },
  FINISH_ORDER: { from: ['HAVE_ORDER'], to: 'HAVE_FINISHED' },
  CLOSE_ORDER: { from: ['WAIT_TAKE_ORDER', 'HAVE_ORDER'], to: 'HAVE_CLOSED' }
}

/**
 * Permissions separate the roles: the safety officer can read orders but lacks `operateOrder`, and
 * crew members board with `trainMemberBoarding` while pursers use `purserBindBottomNo`.
 */
const service: Service = {
  path: '/profitIntegration/passengerServer',
  users: [
    {
      token: 'service-purser', role: '列车长', does: '扫码登乘、开关服务、接单并完成、解绑',
      user: user('孙丽娜', 'PURSER_ROLE', '列车长'), permissions: [keys.purserBindBottomNo, keys.operatorPassengerService, ...serving]
    },
    {
      token: 'service-relieved', role: `列车长，已登乘${boarded}`, does: '处理服务订单、开关服务',
      user: user('高建军', 'PURSER_ROLE', '列车长'), permissions: [keys.purserBindBottomNo, keys.operatorPassengerService, ...serving]
    },
    {
      token: 'service-crew', role: `列车员，已登乘${boarded}`, does: '接单、完成、关闭服务订单',
      user: user('蒋雨桐', 'trainWaiter', '列车员'), permissions: [keys.trainMemberBoarding, ...serving]
    },
    {
      token: 'service-safety', role: '列车安全员', does: '登乘后查看服务订单，不能处理',
      user: user('石磊', 'trainSafetyOfficer', '列车安全员'), permissions: [keys.trainMemberBoarding, keys.queryOrders, keys.queryOrderDetail]
    },
    { token: 'service-chief', role: '车队长', does: '有全部权限', user: user('陶思远', 'PURSER_ROLE', '列车长'), permissions: ['*:*:*'] }
  ],
  codes: [barCode('CRH380A-2641'), { ...barCode(boarded), label: `吧台码 ${boarded}（已有人登乘）` }, { ...barCode('CRH5A-5041'), label: '吧台码 CRH5A-5041（未开店）' }, formerCode('CRH380B-3711'), formerShortCode('CRH2A-2088')],
  // Orders, people on board and enabled services live in this closure. The handlers below share
  // them, so what one user changes is seen by the others.
  routes(backEnd) {
    const orders = sampleOrders(backEnd)
    /** The train set of each user on board. */
    const aboard = new Map([person('高建军'), person('蒋雨桐')].map(({ userId }) => [userId, boarded]))
    /** The services that are turned on in each train set. */
    const enabledServices = new Map<string, Set<number>>()
    // Creates the entry at first use, with services 0 and 1 turned on. `Map.set` returns the map,
    // hence the second `get`. Callers receive the stored set itself and change it in place.
    const servicesOf = (bottomNo: string) => enabledServices.get(bottomNo) ?? enabledServices.set(bottomNo, new Set([0, 1])).get(bottomNo)!

    // Callers use the result without a check, relying on `refuse` to end the request for an
    // unknown number.
    const setOf = (bottomNo: unknown) => trainSet(bottomNo) ?? refuse('车底号不存在')
    const orderOf = (orderId: unknown) => orders.find(order => order.orderId === orderId) ?? refuse('订单不存在')
    // `bottomNo` serves only to filter orders in here and isn't part of the answer's type, so it's
    // taken out of the copy that is sent.
    const shown = ({ bottomNo: _, ...order }: StoredOrder): ServiceOrder => order

    // Shared by pursers and crew. A user is on one train set at a time: boarding the same one
    // again changes nothing, while another one is refused until the user has left the first.
    function enter({ userId }: Caller['user'], bottomNo: unknown) {
      const set = setOf(bottomNo)
      const before = aboard.get(userId)
      if (before && before !== set.bottomNo) refuse(`您已登乘${before}，请先解绑`)
      aboard.set(userId, set.bottomNo)
    }
    // The number sent has to match the one stored for the user, so a request that names another
    // train set doesn't take the user off their own.
    function leave({ userId }: Caller['user'], bottomNo: unknown) {
      if (aboard.get(userId) !== bottomNo) refuse('您未登乘该车底')
      aboard.delete(userId)
    }
    // Goes through the sample users and not through `aboard`, because the callers need names as
    // well as ids. `findIndex` keeps just the first of several entries with the same `userId`, so
    // nobody is listed twice.
    const othersOn = (bottomNo: unknown, { userId }: Caller['user']) =>
      backEnd.users.map(({ user }) => user).filter((user, index, all) =>
        user.userId !== userId && aboard.get(user.userId) === bottomNo && all.findIndex(other => other.userId === user.userId) === index)

    return [
      post<object, Binding>('/queryBindBottomNo', (_, { user }) => {
        const bindBottomNo = aboard.get(user.userId)
        // Being on no train set is a normal answer with `isBind` 0, not a refusal.
        if (!bindBottomNo) return { isBind: 0, bindBottomNo: null, trainServiceList: null }
        const on = servicesOf(bindBottomNo)
        // Lists the four services in the order 0 to 3 whether they're on or off. A train set whose
        // services were never changed gives the statuses 1, 1, 0, 0.
        return { isBind: 1, bindBottomNo, trainServiceList: [0, 1, 2, 3].map(serviceType => ({ serviceType, serviceStatus: on.has(serviceType) ? 1 : 0 })) }
      }),

      post<{ bottomNo: string }, Trains>('/getBottomNoRunningTrain', ({ bottomNo }) => {
        // The number of coaches decides two values below: a set of 16 gets dining car '09' and
        // `organizedGroup` 1, a set of 8 gets '05' and 2.
        const set = setOf(bottomNo)
        return {
          runningTrain: {
            ...runningTrain(set), routingDate: dayText(), routingNo: set.routingNo, diningCarNo: set.coaches.length > 9 ? '09' : '05',
            organizedGroup: set.coaches.length > 9 ? 1 : 2
          },
          allTrainList: trainsOf(set)
        }
      }),

      post<{ bottomNo: string }>('/isBottomNoBind', keys.purserBindBottomNo, ({ bottomNo }, { user }) =>
        othersOn(bottomNo, user).map(({ userId, userName }) => ({ userId, userName }))),
      post<Boarding>('/purserBindBottomNo', keys.purserBindBottomNo, ({ bottomNo, boardingType }, { user }) => {
        // Has to come before the removal below: if boarding is refused, the people on board stay
        // there.
        enter(user, bottomNo)
        // `othersOn` leaves out the caller, who has just boarded and so remains. With any other
        // boarding type the people on board stay and the caller joins them.
        if (boardingType === 'FORCE') othersOn(bottomNo, user).forEach(({ userId }) => aboard.delete(userId))
      }),
      post<Boarding>('/trainMemberBoarding', keys.trainMemberBoarding, ({ bottomNo }, { user }) => enter(user, bottomNo)),
      post<{ bottomNo: string }>('/purserUnbindBottomNo', keys.purserBindBottomNo, ({ bottomNo }, { user }) => leave(user, bottomNo)),
      post<{ bottomNo: string }>('/trainMemberUnboarding', keys.trainMemberBoarding, ({ bottomNo }, { user }) => leave(user, bottomNo)),

      post<{ serviceType: number }>('/operatorPassengerService', keys.operatorPassengerService, ({ serviceType }, { user }) => {
        // The train set comes from `aboard` and not from the request, so users can switch services
        // only where they're on board.
        const bottomNo = aboard.get(user.userId) ?? refuse('您尚未登乘，不能操作列车服务')
        // The set holds numbers; without the conversion a '3' sent as text would be a different
        // entry from 3.
        const type = Number(demand(serviceType, '服务类型不能为空'))
        const { trainNo } = runningTrain(setOf(bottomNo))
        // Checked before anything changes, and for turning off as well as on.
        if (type === 2 && !trainNo.startsWith('G')) refuse(`${trainNo}次列车不办理升舱`)
        const on = servicesOf(bottomNo)
        // `delete` returns true if the service was on, and has then turned it off; otherwise the
        // service is added. Sending the same request twice therefore restores the first state.
        if (!on.delete(type)) on.add(type)
      }),

      post<{ bottomNo: string }, OrderNumbers>('/queryEveryOrderStatusNum', keys.queryOrders, ({ bottomNo }) => {
        // Counted anew from the stored orders on each request, so the numbers follow
        // `operateOrder` without any counter to maintain.
        const count = (state: string) => orders.filter(order => order.bottomNo === bottomNo && order.orderStatus === state).length
        return {
          waitTakeOrderNum: count('WAIT_TAKE_ORDER'), haveOrderNum: count('HAVE_ORDER'),
          haveFinishedNum: count('HAVE_FINISHED'), haveClosedNum: count('HAVE_CLOSED')
        }
      }),
      post<Paging & { bottomNo: string; orderStatus: string }>('/queryOrders', [keys.queryOrders, keys.allOrders], ({ bottomNo, orderStatus, ...paging }) =>
        paged(orders.filter(order => order.bottomNo === bottomNo && matchesFilter(orderStatus, order.orderStatus)).map(shown), paging)),
      post<{ orderId: string }, ServiceOrder>('/queryOrderDetail', keys.queryOrderDetail, ({ orderId }) => shown(orderOf(orderId))),

      post<{ orderId: string; operateType: OperateType }>('/operateOrder', keys.operateOrder, ({ orderId, operateType }, { user }) => {
        const order = orderOf(orderId)
        // An operation missing from `steps` is refused before the order is touched.
        const { from, to } = steps[operateType!] ?? refuse('操作类型错误')
        // This check enforces the order of the steps: two people who both see a waiting order
        // can't both take it. The second one is told the name in `takeBy`; an order closed before
        // anyone took it has no such name and gets the general text.
        if (!from.includes(order.orderStatus)) refuse(order.takeBy ? `订单已由${order.takeBy}处理，请刷新` : '订单状态已变化，请刷新')
        const now = momentText()
        // Changes the stored order in place, so lists and counts see it at once. `[to]` picks the
        // extra fields for the new state: finishing adds only `finishTime`, and `takeBy` keeps
        // naming the person who took the order, even if someone else finishes it.
        Object.assign(order, { orderStatus: to }, {
          HAVE_ORDER: { takeBy: user.userName, orderTakingTime: now },
          HAVE_FINISHED: { finishTime: now },
          HAVE_CLOSED: { closeBy: user.userName, closedTime: now }
        }[to])
      })
    ]
  }
}

export default service
