/**
 * Staff meals: train crews order and pay for their own meals by day and train.
 *
 * An unpaid order is closed after twenty minutes; a free one counts as paid. Until 15:00 on the day before the meal, a
 * refund can be requested. It is paid a minute later, unless the request is withdrawn.
 */
import type { Dish, NewOrder, StaffTerms } from '@/apps/staff-meal-booking/booking'
import type { Payment } from '@/apps/staff-meal-booking/endpoints'
import type { ListedOrder, Order, Refund } from '@/apps/staff-meal-booking/orders'
import { person } from '../../railway/people'
import { trainsOn } from '../../railway/trains'
import {
  daysFromNow, dayText, demand, matches, matchesFilter, momentText, numbering, paged, post, refuse, same, type Caller, type Paging, type Route, type Service
} from '../../framework'
import { allDishes, menuOf } from './menus'
import { amountOf, applyTimeouts, detailOf, isRefundable, isWaiting, refundOf, rowOf, sampleOrders, type StoredOrder } from './orders'

/**
 * Keyed by the user's token. A negative maxOrderNum means no limit, and a price of 0 makes orders
 * count as paid when they are created.
 */
const terms: Record<string, StaffTerms> = {
  'booking-master': { enable: true, staffLevel: 'A', staffPrice: 12.5, maxOrderNum: -1 },
  'booking-guard': { enable: true, staffLevel: 'S', staffPrice: 0, maxOrderNum: 1 },
  'booking-trainee': { enable: false, staffLevel: '', staffPrice: 0, maxOrderNum: 0 }
}
/**
 * Tokens without an entry, such as booking-steward, get the standard terms.
 */
const termsOf = ({ token }: Caller): StaffTerms => terms[token] ?? { enable: true, staffLevel: 'B', staffPrice: 15, maxOrderNum: 4 }

/** How many days ahead meals can be ordered. */
const DAYS = 14
/**
 * Gives the number of days from today, 0 to 14, or refuses. The result also serves as the argument
 * of trainsOn.
 */
function dayFrom(text: string | null | undefined): number {
  // One more than DAYS, because both today and the fourteenth day count.
  const day = Array.from({ length: DAYS + 1 }, (_, day) => day).find(day => dayText(daysFromNow(day)) === text)
  // Today is 0, so this must be `??`: with `||` it would be refused. The texts have the form
  // 2024-05-15, so comparing them as strings compares the dates.
  return day ?? refuse(demand(text, '请选择日期') < dayText() ? '不能预订过去日期的员工餐' : `员工餐仅可提前${DAYS}天预订`)
}

type OrderId = { orderId: string }

const service: Service = {
  path: '/staff-food',
  // Payment calls read `returnMsg` when they are refused.
  wording: ({ success, code, text, data }) => ({ code: success ? '000000' : String(code), message: text, returnMsg: text, data }),
  users: [
    { token: 'booking-steward', role: '列车员', does: '订餐每份15元，最多4份；有各种状态的订单可付款、取消、退款', user: person('蒋雨桐'), permissions: [] },
    { token: 'booking-master', role: '列车长', does: '订餐每份12.5元，份数不限', user: person('孙丽娜'), permissions: [] },
    { token: 'booking-guard', role: '列车安全员', does: '免费订一份，无需付款', user: person('石磊'), permissions: [] },
    { token: 'booking-trainee', role: '实习生', does: '没有点餐权限', user: person('刘洋'), permissions: [] }
  ],
  // The orders, payments and counter made here are shared by the routes below and keep their
  // changes between calls.
  routes(backEnd) {
    const dishes = allDishes(backEnd)
    const orders = sampleOrders(person('蒋雨桐').userId, dishes)
    // Holds the order object itself, so paying through a payment changes the stored order.
    const payments = new Map<string, { order: StoredOrder; payChannel: string }>()
    const next = numbering(1000)

    // There is no timer: timed changes are applied whenever a user's orders are read. Handlers
    // that start here or from orderOf therefore test an up-to-date state. The objects are the
    // stored ones, so what a handler assigns to them stays.
    const ownOrders = ({ user }: Caller) => orders.filter(({ userId }) => same(userId, user.userId)).map(applyTimeouts)
    // Another user's order is refused in the same way as one that doesn't exist.
    const orderOf = (orderId: unknown, caller: Caller) => ownOrders(caller).find(order => order.orderId === orderId) ?? refuse('订单不存在')

    // A free order has no channel; detailOf turns the missing value into null.
    const pay = (order: StoredOrder, payChannel?: string) => Object.assign(order, { orderStatus: 'PAID', payChannel, payFinishTime: momentText() })
    // Makes the pair of calls for one payment method: the first opens a payment, the second
    // reports its return and marks the order as paid.
    const paymentRoutes = (kind: 'Wx' | 'Al', payChannel: string): Route[] => [
      post<OrderId, Payment>(`/payment/createPaymentFor${kind}`, ({ orderId }, caller) => {
        const order = orderOf(orderId, caller)
        // Runs after the timeouts in orderOf, so an order older than twenty minutes is already
        // closed here and gets the second message.
        if (!isWaiting(order)) refuse(order.orderStatus === 'PAID' ? '订单已支付，请勿重复付款' : '订单已关闭或取消，不能付款')
        const paymentId = `ZF${next()}`
        payments.set(paymentId, { order, payChannel })
        return { paymentId, data: { prepayId: `${kind}${paymentId}`, total: amountOf(order) } }
      }),
      post<Pick<Payment, 'paymentId'>>(`/payment/payReturnFor${kind}`, ({ paymentId }) => {
        const { order, payChannel } = payments.get(paymentId ?? '') ?? refuse('支付单不存在')
        // A repeated return, or one from a second payment for the same order, finds it no longer
        // waiting and leaves the first channel and time as they are.
        if (isWaiting(order)) pay(order, payChannel)
      })
    ]

    return [
      post('/msgpush/getOnlineMsg', () => ({ title: '配餐提醒', content: '用餐日期前一天15点截止退款，请核对车次和送餐车节后再付款。' })),
      post<{ bookDate: string; trainNo: string }, string[]>('/order/getTrainList', ({ bookDate, trainNo }) =>
        trainsOn(dayFrom(bookDate)).map(train => train.trainNo).filter(number => matches(trainNo, number))),
      post<object, StaffTerms>('/order/queryUserStaffLevel', (_, caller) => termsOf(caller)),
      post<{ bookDate: string; trainNo: string }, Dish[]>('/order/getMenuList', ({ bookDate, trainNo }) => {
        // Called just for its refusal; the menu itself depends on the train and not on the day.
        dayFrom(bookDate)
        // menuOf drops one dish in four, shifted by the train number: for G1025 the dishes at
        // index 3 and 7 are missing, since 3 + 1025 and 7 + 1025 divide by 4.
        return menuOf(demand(trainNo, '请选择车次'), dishes)
      }),

      post<NewOrder, OrderId>('/order/create', ({ bookDate, trainNo, addrType, items }, caller) => {
        // The price comes from the user's terms. An amount sent along with the request is not
        // read.
        const { enable, staffPrice: price, maxOrderNum } = termsOf(caller)
        if (!enable) refuse('您还没有点餐权限')
        // Also refuses a missing date, which is why `bookDate!` below is sound.
        dayFrom(bookDate)
        demand(addrType, '请选择送餐车节')
        // One unknown dish refuses the whole order. Missing items become an empty list, which the
        // check of the total then refuses.
        const chosen = (items ?? []).map(({ itemId, itemNum }) => ({ dish: dishes.find(({ id }) => same(id, itemId)) ?? refuse('餐品已下架'), quantity: itemNum }))
        const total = chosen.reduce((sum, { quantity }) => sum + quantity, 0)
        if (!total) refuse('请先选择餐品')
        // The limit is on portions over all dishes, not on the number of dishes: with a limit of
        // 4, two of one and three of another are refused.
        if (maxOrderNum >= 0 && total > maxOrderNum) refuse(`每单最多可订${maxOrderNum}份`)
        // The price is copied into the order, so later amounts don't depend on the terms. The id
        // has twelve digits for the time down to the minute; the counter after them tells apart
        // orders of the same minute.
        const order: StoredOrder = {
          orderId: `YG${momentText().replace(/\D/g, '').slice(0, 12)}${next()}`,
          userId: caller.user.userId,
          trainNumber: demand(trainNo, '请选择车次'),
          orderStatus: 'WAIT_PAY',
          createTime: momentText(),
          deliveryTime: bookDate!,
          price,
          dishes: chosen
        }
        // Nothing to pay: the order skips the waiting state, and with it the twenty-minute limit.
        if (!amountOf(order)) pay(order)
        // Put in front, because the list is kept newest first.
        orders.unshift(order)
        return { orderId: order.orderId }
      }),

      post<Paging & { orderStatus: string }, { orderList: ListedOrder[] }>('/order/myOrderList', ({ orderStatus, ...paging }, caller) =>
        ({ orderList: paged(ownOrders(caller).filter(order => matchesFilter(orderStatus, order.orderStatus)).map(rowOf), paging).list })),
      post<OrderId, Order>('/order/detail', ({ orderId }, caller) => detailOf(orderOf(orderId, caller))),
      post<OrderId>('/order/cancel', ({ orderId }, caller) => {
        const order = orderOf(orderId, caller)
        if (!isWaiting(order)) refuse('订单状态已变化，不能取消')
        order.orderStatus = 'CANCELED'
        // Answers with its own response, so the code is the number 200 and not the '000000' of the
        // wording above.
        return Response.json({ code: 200, message: '操作成功' })
      }),

      post<OrderId>('/order/applyRefund', ({ orderId }, caller) => {
        const order = orderOf(orderId, caller)
        if (order.orderStatus !== 'PAID') refuse('订单状态已变化，不能退款')
        // Checked after the state, so an order that isn't paid gets the message about its state
        // even when the deadline has passed too.
        if (!isRefundable(order)) refuse('已超过退款时间，餐已配送，无法申请退款')
        // Replaces any earlier refund record. Without `updatedAt` the new one counts as pending,
        // and applyTimeouts pays it after a minute.
        Object.assign(order, { orderStatus: 'REFUNDING', refund: { appliedAt: momentText() } })
      }),
      post<OrderId>('/order/undoApplyRefund', ({ orderId }, caller) => {
        const order = orderOf(orderId, caller)
        // Once the minute is over, orderOf has already turned the order into REFUNDED, and
        // withdrawing is refused.
        if (!['REFUNDING', 'REFUND_AUDIT'].includes(order.orderStatus)) refuse('退款已完成，不能取消')
        order.orderStatus = 'PAID'
      }),
      post<OrderId, Refund>('/order/refundDetail', ({ orderId }, caller) => {
        const order = orderOf(orderId, caller)
        return refundOf(order, order.refund ?? refuse('该订单没有退款记录'))
      }),

      ...paymentRoutes('Wx', 'WECHAT'),
      ...paymentRoutes('Al', 'ALIPAY')
    ]
  }
}

export default service
