/**
 * The station lounges, for both versions of their mini-app.
 *
 * A paid order waits until the guest enters. During the visit the guest can be reminded of the train; the order is done
 * when the guest leaves. Until then a refund can be requested, which another user decides on.
 */
import type { OrderForm, OrderKey, OrderQuery, RefundRequest } from '@/families/lounge/lounge'
import type { LoungeOrder } from '@/families/lounge/orders'
import { person } from '../../railway/people'
import { demand, matches, matchesFilter, momentText, paged, post, refuse, same, type Sent, type Service } from '../../framework'
import { sampleOrders } from './samples'

/**
 * Expands short names to full permission names, so the users and the endpoints below share one
 * spelling.
 */
const keys = (...names: string[]) => names.map(name => `assistant:vip_room:${name}`)
const all = keys('query_order', 'confirm_entry', 'remind_boarding', 'confirm_leave', 'contact_passenger', 'initiate_refund')
const miniApps = ['lounge-orders', 'lounge-orders-legacy']
/**
 * Gives the same lounge id under two spellings of the key.
 */
const inLounge = (id: string) => ({ vipRoomId: id, viproomId: id })

const service: Service = {
  users: [
    { token: 'lounge-host', role: '贵宾厅主管', does: '接待旅客：进厅、完善资料、提醒登车、离厅、退款', miniApps, user: { ...person('何静'), roles: [{ roleKey: 'lounge_manager', roleName: '贵宾厅主管' }] }, permissions: all, launch: inLounge('6') },
    {
      token: 'lounge-desk', role: '前台', does: '办理进厅和离厅，不能提醒和退款', miniApps, user: person('段小雅'),
      permissions: keys('query_order', 'confirm_entry', 'confirm_leave'), launch: inLounge('6')
    },
    { token: 'lounge-south', role: '南站贵宾厅主管', does: '另一个贵宾厅的订单', miniApps, user: person('钱宇航'), permissions: all, launch: inLounge('7') },
    { token: 'lounge-trainee', role: '实习生', does: '没有查询权限', miniApps, user: person('刘洋'), permissions: [], launch: inLounge('6') }
  ],
  codes: [
    { label: '待服务订单的二维码', text: 'VR20240001', miniApps },
    { label: '已完成订单的二维码', text: 'VR20240004', miniApps },
    { label: '其他系统的二维码', text: 'https://ticket.example/8821', miniApps }
  ],
  path: '/viproom/vipRoomOrder4B',
  routes() {
    // All handlers share these objects and change them in place, so a step taken through one
    // endpoint shows in the list and the details.
    const orders = sampleOrders()
    // The lounge is checked only if it was sent, because a refund request names just the order. An
    // order of another lounge is reported as not found.
    const orderOf = ({ orderId, vipRoomId }: Sent<OrderKey>) =>
      orders.find(order => order.orderId === orderId && matchesFilter(vipRoomId, order.vipRoomId)) ?? refuse('未查询到该订单')

    /** Returns a paid order in this state, or refuses the step. */
    function orderIn(sent: Sent<OrderKey>, extStatus: string, reason: string): LoungeOrder {
      // Both states must fit. An order in REFUND_AUDIT can still be WAIT_SERVICE, and without the
      // check for PAID its guest could be let in.
      const order = orderOf(sent)
      return order.orderStatus === 'PAID' && order.extStatus === extStatus ? order : refuse(reason)
    }

    return [
      post<OrderQuery, { records: LoungeOrder[]; total: number }>('/stationOrderPageList', keys('query_order'), ({ orderStatus, extStatus, isRemind, keyWord, vipRoomId, ...paging }) => {
        // The lounge must match, with 7 and '7' taken as equal. The other conditions are filters,
        // and an empty value lets every order through. The keyword may match the service code, the
        // contact or the phone number.
        const { list, total } = paged(orders.filter(order => same(order.vipRoomId, vipRoomId)
          && matchesFilter(orderStatus, order.orderStatus) && matchesFilter(extStatus, order.extStatus) && matchesFilter(isRemind, order.isRemind)
          && matches(keyWord, order.serviceCode, order.contact, order.contactPhone)), paging)
        return { records: list, total }
      }),
      post<OrderKey, LoungeOrder>('/getOrderDetailInfoForStation', all, orderOf),

      post<OrderKey>('/confirmIn', keys('confirm_entry'), sent => {
        // The visit moves from WAIT_SERVICE to SERVICING here and to SERVICE_COMPLETE in
        // confirmOut. Since each step demands the state before it, repeating or skipping one is
        // refused.
        const order = orderIn(sent, 'WAIT_SERVICE', '该订单不是待服务状态，不能确认进厅')
        order.extStatus = 'SERVICING'
        order.serviceStartTime = momentText()
      }),
      post<OrderKey>('/boardedRemind', keys('remind_boarding'), sent => {
        const order = orderIn(sent, 'SERVICING', '旅客不在厅内，不能发送提醒')
        // The reminder has its own flag and leaves extStatus alone, so the state check can't stop
        // a second one.
        if (order.isRemind === 'Y') refuse('提醒短信已发送，请勿重复发送')
        order.isRemind = 'Y'
      }),
      post<OrderKey>('/confirmOut', keys('confirm_leave'), sent => {
        // A reminder isn't required first: a guest who was never reminded can leave too.
        const order = orderIn(sent, 'SERVICING', '旅客不在厅内，不能确认离厅')
        order.extStatus = 'SERVICE_COMPLETE'
        order.serviceEndTime = momentText()
      }),
      post<RefundRequest>('/orderRefundAudit', keys('initiate_refund'), ({ orderId, refundReason }) => {
        // The order is looked up before the reason is checked, so an unknown order is reported
        // first.
        const order = orderOf({ orderId })
        demand(refundReason, '请选择退款原因')
        // A finished visit keeps the order status PAID, so extStatus must be checked as well.
        if (order.orderStatus !== 'PAID' || order.extStatus === 'SERVICE_COMPLETE') refuse('该订单不能退款')
        // Only orderStatus changes. As the other steps require PAID, this also blocks entry,
        // reminder, leaving, edits and a second request.
        order.orderStatus = 'REFUND_AUDIT'
      }),

      post<OrderForm>('/updateOrderForStation', keys('contact_passenger'), ({ orderId, vipRoomId, customerlist, serviceTime: _, ...form }) => {
        // customerlist is taken out because the order keeps its guests under another name, and
        // serviceTime is taken out so that it isn't written to the order.
        const order = orderOf({ orderId, vipRoomId })
        if (order.orderStatus !== 'PAID' || order.extStatus === 'SERVICE_COMPLETE') refuse('订单已结束，不能修改资料')
        // The remaining form fields overwrite those of the order. The guest list is replaced as a
        // whole, so a form without one clears it.
        Object.assign(order, form, { vipRoomOrderCustomerList: customerlist ?? [] })
      })
    ]
  }
}

export default service
