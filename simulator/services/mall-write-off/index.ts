/**
 * Mall orders that are written off at the counter. A paid order can be written off once, with the code it carries.
 * The sample user is mall-counter (钱宇航). The sample codes are order numbers.
 */
import type { OrderQuery } from '@/apps/mall-write-off/endpoints'
import { isWrittenOff, type MallOrder, type OrderDetail } from '@/apps/mall-write-off/orders'
import { person } from '../../railway/people'
import { dayText, daysFromNow, get, inTurn, momentText, paged, post, refuse, same, type BackEnd, type Service } from '../../framework'

const goods: [merchant: string, name: string, attributes: string[], price: number, quantity: number][] = [
  ['云州东站咖啡（二层候车厅店）', '冰美式咖啡', ['大杯', '少冰'], 19.9, 3],
  ['老字号点心铺', '桂花绿豆糕礼盒装', ['12枚'], 58, 1],
  ['旅途书店', '《铁路沿线风物志》精装典藏版，附手绘线路图与明信片一套', [], 88, 2],
  ['临江特产馆', '手工牛肉干', ['香辣', '250克'], 46.5, 1]
]

/**
 * Shared by the orders and the sample codes, which rely on positions. 0001 and 0002 are among the
 * paid orders; 0019 has index 18, and 18 % 6 = 0 selects COMPLETED.
 */
const NUMBERS = 'MALL2027'

/**
 * Goods, state, discount and delivery repeat with different periods, so they occur in many
 * combinations.
 */
function sampleOrders(backEnd: BackEnd): OrderDetail[] {
  return Array.from({ length: 32 }, (_, index) => {
    const [merchantName, productName, attributes, productPrice, productQuantity] = inTurn(goods, index)
    // The first 14 were paid today and wait at the counter; the rest are in various states.
    const orderStatus = index < 14 ? 'PAID' : inTurn(['COMPLETED', 'WAIT_PAY', 'CANCELED', 'DELIVERED', 'REFUNDING', 'REFUNDED'], index)
    // Orders after the first 14 lie as many days back as their index, from 14 to 31, so the longer
    // periods of the filter find more than today's.
    const created = daysFromNow(index < 14 ? 0 : -index, '08:15')
    const discount = index % 2 ? 5 : 0
    // Every third order, starting with the first, is delivered and pays freight; the others are
    // collected.
    const isPickup = index % 3 > 0
    const freightAmount = 6
    // The amount is rounded to cents because products such as 19.9 × 3 aren't exact in floating
    // point. The first order comes to 59.7 plus 6 for freight, 65.7.
    return {
      orderId: `${NUMBERS}${String(index + 1).padStart(4, '0')}`,
      orderStatus,
      verificationFlag: orderStatus === 'COMPLETED' ? 1 : 0,
      verificationCode: String(385_201 + index * 97),
      merchantName,
      realAmount: Math.round((productPrice * productQuantity - discount + (isPickup ? 0 : freightAmount)) * 100) / 100,
      mallOrderItemList: [{
        productPic: backEnd.samplePicture(productName), productName, productPrice, productQuantity,
        productAttr: JSON.stringify(attributes.map(value => ({ value })))
      }],
      createTime: momentText(created),
      paymentTime: momentText(new Date(created.getTime() + 90_000)),
      userPhone: `1387150${String(4021 + index)}`,
      promotionAmount: discount,
      couponAmount: 0,
      sellerChangeAmount: 0,
      isOneselfTake: isPickup ? 1 : 0,
      freightAmount
    }
  })
}

/** The first day of each period in the list's filter, relative to today. */
const firstDays = [() => 0, () => -((new Date().getDay() + 6) % 7), () => 1 - new Date().getDate(), () => -60]

const service: Service = {
  users: [{ token: 'mall-counter', role: '商城核销员', does: '扫描订单码并核销', user: person('钱宇航'), permissions: [] }],
  codes: [
    { label: '待核销订单', text: `${NUMBERS}0001` },
    { label: '另一个待核销订单', text: `${NUMBERS}0002` },
    { label: '已核销订单', text: `${NUMBERS}0019` },
    { label: '其他二维码', text: 'https://ticket.example/8821' }
  ],
  path: '/mall-portal/order/verify',
  // Replies carry the code as text and the message under the name message.
  wording: ({ code, text, data }) => ({ code: String(code), message: text, data }),
  routes(backEnd) {
    // The handlers share these orders, so a write-off shows at once in the list and the details.
    const orders = sampleOrders(backEnd)
    const orderOf = (id: unknown) => orders.find(({ orderId }) => orderId === id) ?? refuse('未查询到该订单，请核对后重新扫码')
    return [
      post<OrderQuery>('/list', ({ queryTimeType, verificationFlag, orderStatus, ...paging }) => {
        // An unknown or missing period counts as today. For the week, getDay is shifted so that
        // Monday gives 0 and Sunday 6 days back. For the month, the 10th gives 1 - 10 = -9, which
        // is the first.
        const first = dayText(daysFromNow((firstDays[Number(queryTimeType)] ?? firstDays[0]!)()))
        // Times are compared as text, which works because createTime begins with the day: any time
        // on the first day sorts after the bare day. An order without a time becomes an empty text
        // and drops out.
        const found: MallOrder[] = orders.filter(order =>
          (order.createTime ?? '') >= first && isWrittenOff(order) === verificationFlag && (!orderStatus || order.orderStatus === orderStatus))
        // The reply gives the number of pages, not the number of orders.
        const { list, pages } = paged(found, paging)
        return { list, totalPage: pages }
      }),
      get<{ orderId: string }>('/detail/{orderId}', ({ orderId }) => orderOf(orderId)),
      post<{ orderId: string; verificationCode: string }>('/verifyCode', ({ orderId, verificationCode }) => {
        const order = orderOf(orderId)
        // This comes before the check for PAID, because a written-off order is COMPLETED and would
        // otherwise get the less exact message.
        if (isWrittenOff(order)) refuse('该订单已核销，请勿重复核销')
        if (order.orderStatus !== 'PAID') refuse('该订单不是待核销状态')
        // The code is compared last, so an order in the wrong state is refused for its state
        // whatever code was sent.
        if (!same(order.verificationCode, verificationCode)) refuse('核销码不正确')
        // Flag and status change together: the flag marks the order as written off, and leaving
        // PAID keeps it from being accepted again.
        Object.assign(order, { verificationFlag: 1, orderStatus: 'COMPLETED' })
      })
    ]
  }
}

export default service
