/**
 * Meals that train masters collect for VIP guests or give away on the train.
 *
 * An order reduces the stock and waits for payment; once the payment is reported, it waits for delivery. One train set
 * has no route and is refused, another lists a train twice, a third has no foreman.
 */
import type { BoardingRecord, CateringRoute, Position } from '@/apps/meal-collection/boarding'
import type { Leaving } from '@/apps/meal-collection/endpoints'
import type { Material } from '@/apps/meal-collection/menu'
import type { ListedOrder, NewOrder, Order } from '@/apps/meal-collection/orders'
import type { PaymentNotice } from '@/apps/meal-collection/payment'
import { person } from '../../railway/people'
import { barCode, seatCode } from '../../railway/trainCodes'
import { trainSet, trainSets } from '../../railway/trainSets'
import { trainsOf } from '../../railway/trains'
import { dayText, daysFromNow, demand, get, numbering, paged, post, refuse, same, type Paging, type Service } from '../../framework'
import { sampleMaterials } from './goods'
import { sampleOrders, type StoredOrder } from './orders'

/**
 * The sample orders, the first user and the boarding left on the relief's phone all belong to this
 * name, so they must change together.
 */
const master = '孙丽娜'
const positions: Position[] = [{ key: 'ZB', value: '值班列车长' }, { key: 'LCZ', value: '列车长', default: true }, { key: 'FLCZ', value: '副列车长' }]

/** This train set has no catering route. */
const withoutMeals = 'CRH2A-2088'
/** This train set's last train is listed again for the next day. */
const overNight = 'CRH380AL-2541'
/**
 * The route of this train set comes without the foreman's number and name.
 */
const withoutForeman = 'CR300AF-1008'

/**
 * Finds the route of a train set for today and refuses an unknown set or one without meals. The
 * date of a train is the first ten characters of its start time. The overnight set repeats its
 * last train with tomorrow's date, so train numbers alone aren't unique in the result, and that
 * set must have at least one train.
 */
function routeOf(bottomNo: unknown): CateringRoute {
  const set = trainSet(bottomNo) ?? refuse('车底号不存在')
  if (set.bottomNo === withoutMeals) refuse('该车底今日没有配餐交路')
  const trains = trainsOf(set).map(({ trainNo, trainStartTime }) => ({ transportTrainNo: trainNo, transportTrainDate: trainStartTime.slice(0, 10) }))
  return {
    ...(set.bottomNo !== withoutForeman && { foremanNo: person('薛丽华').employeeId, foremanName: '薛丽华' }),
    routingDate: dayText(),
    routingNo: set.routingNo,
    trainInfoList: set.bottomNo === overNight ? [...trains, { ...trains.at(-1)!, transportTrainDate: dayText(daysFromNow(1)) }] : trains
  }
}

/**
 * The list form of an order: goods become flat entries with name and quantity, without a price.
 */
const rowOf = ({ goods, ...order }: StoredOrder): ListedOrder =>
  ({ ...order, goodsDetailList: goods.map(({ sku, name, quantity }) => ({ itemName: name, sku, itemQuantity: quantity })) })
/**
 * The detail form of an order: each of the goods gets its own group with a single entry inside,
 * this time with the price.
 */
const detailOf = ({ goods, ...order }: StoredOrder): Order =>
  ({ ...order, itemList: goods.map(({ sku, name, price, quantity }) => ({ masterName: name, skuItem: [{ sku, itemprice: price, itemQuantity: quantity }] })) })

/**
 * The relief's leftover boarding is computed while this object is created, so its train set has to
 * exist and have a route, or loading the module would fail. It exists only in the launch data: the
 * routes start with nobody boarded.
 */
const service: Service = {
  path: '/orderingfood',
  users: [
    { token: 'meal-master', role: '列车长', does: '登乘、领取VIP餐食或赠餐、下单支付、查看订单', user: person(master), permissions: [] },
    {
      token: 'meal-relief',
      role: '接班列车长',
      does: '手机里还留着上一班的登乘信息：取消它，或以自己的名义登乘',
      user: person('高建军'),
      permissions: [],
      launch: {
        board: {
          name: master, userId: person(master).userId, positionId: 'LCZ', positionName: '列车长', segment: '云州客运段', team: '高铁一队', bottomNo: 'CRH380A-2641',
          ...routeOf('CRH380A-2641'), transportTrainNo: 'G1025', transportTrainDate: dayText()
        } satisfies BoardingRecord
      }
    }
  ],
  codes: [barCode('CRH380A-2641'), barCode(withoutMeals), seatCode('CRH380A-2641', '03', 12, 2)],
  // Each call builds its own stock, orders and boardings, which the handlers below share and
  // change. The goods are created as new objects, so orders placed here don't reduce the stock of
  // another call.
  routes() {
    const materials = sampleMaterials()
    const orders = sampleOrders(master)
    // Keyed by user token, so boarding again replaces the user's earlier record instead of adding
    // a second one.
    const boarded = new Map<string, BoardingRecord>()
    const next = numbering(9000)
    const orderOf = (orderId: unknown) => orders.find(order => order.orderId === orderId) ?? refuse('订单不存在')
    // Returns the stored item itself, not a copy; ordering relies on this to reduce the stock. A
    // category without goods counts as empty.
    const skuOf = (number: string) => materials.flatMap(({ sku }) => sku ?? []).find(sku => sku.number === number) ?? refuse(`商品${number}已下架`)

    return [
      post('/erpRouting/getBottoms', () => trainSets.map(({ bottomNo }) => bottomNo)),
      get('/kinddeePos/getTrainmanPosition/{userId}', () => positions),
      post<{ bottomNo: string }>('/kinddeePos/getBoardedRouteBybottomNo', ({ bottomNo }, { user }) => ({ ...routeOf(bottomNo), userId: user.userId })),
      post<BoardingRecord>('/kinddeePos/trainMasterBoarding', (record, { token }) => {
        // Role and train are checked before anything is stored, so an incomplete boarding leaves
        // the previous one in place.
        demand(record.positionKey, '请选择角色')
        demand(record.transportTrainNo, '请选择车次')
        boarded.set(token, record as BoardingRecord)
      }),
      post<Leaving>('/kinddeePos/trainMasterExitBoarding', ({ bottomNo, routingNo }) => {
        demand(bottomNo && routingNo, '登乘信息不完整')
        // Removes the boardings of this train set whoever made them, which lets a relief end the
        // previous master's. Deleting from a Map while looping over it is allowed.
        for (const [token, record] of boarded) if (record.bottomNo === bottomNo) boarded.delete(token)
      }),
      post<Leaving>('/kinddeePos/getTrainMasterBoarding', ({ routingNo, transportTrainNo }) =>
        [...boarded.values()]
          .filter(record => record.routingNo === routingNo && record.transportTrainNo === transportTrainNo)
          .map(({ name }) => ({ trainMasterName: name }))),

      post<{ bottomNo: string }, { list: Material[] }>('/materialinfo/list', ({ bottomNo }) => {
        demand(bottomNo, '请先登乘')
        return { list: materials }
      }),
      post('/ordererp/vipArea', () => ['商务座候车区', '一等座车厢', '贵宾休息室', '餐吧车'].map(value => ({ key: value, value: `${value}服务` }))),

      post<Paging, { orderList: ListedOrder[]; lastPage: boolean }>('/ordererp/getOrderListByTrainMaster', (paging, { user }) => {
        // Orders are filtered by user before paging, so the page and its last-page flag count only
        // the user's own.
        const { list, isLastPage } = paged(orders.filter(({ userId }) => same(userId, user.userId)), paging)
        return { orderList: list.map(rowOf), lastPage: isLastPage }
      }),
      post<{ orderId: string }, Order>('/ordererp/getOrderInfo', ({ orderId }) => detailOf(orderOf(orderId))),
      post<NewOrder>('/ordererp/createOrderForTrainMaster', (order, { user }) => {
        // An empty list is turned into null so that it is refused like a missing one.
        const items = demand(order.itemList?.length ? order.itemList : null, '请选择商品')
        // All items are checked before the loop below takes anything from the stock. In a single
        // loop, a shortage in the second item would leave the first one already reduced by an
        // order that was never created.
        for (const { sku, itemName, itemQuantity } of items) if (skuOf(sku).qty < itemQuantity) refuse(`${itemName}库存不足`)
        for (const { sku, itemQuantity } of items) skuOf(sku).qty -= itemQuantity
        const orderId = `DD${dayText().replaceAll('-', '')}${next()}`
        // A giveaway arrives as the service type VIP_ORDERING but is stored with an empty type and
        // the mark RECEIVE_ORDERING. Any other type is kept and gets no mark.
        const isGiven = order.serviceType === 'VIP_ORDERING'
        orders.unshift({
          orderId,
          orderStatus: 'WAIT_PAY',
          serviceType: isGiven ? '' : order.serviceType,
          commend: isGiven ? 'RECEIVE_ORDERING' : '',
          startStationTime: order.trainStartTime,
          transportTrainNo: order.transportTrainNo,
          customerName: order.segment ?? '',
          customerMotorcadeName: order.team ?? '',
          trainMaster: user.userName,
          bottomNumber: order.bottomNumber ?? '',
          useDate: order.useDate,
          routeDate: order.routeDate,
          routes: order.routes ?? '',
          userId: user.userId,
          goods: items.map(({ sku, itemName, itemPrice, itemQuantity }) => ({ sku, name: itemName, price: itemPrice, quantity: itemQuantity }))
        })
        // The payment number repeats the order number with ZF in place of DD, so the two can be
        // matched by eye.
        return { orderId, paymentId: `ZF${orderId.slice(2)}` }
      }),
      post<PaymentNotice>('/posOrderErpController/paySyncNotify', ({ orderId }) => {
        const order = orderOf(orderId)
        // Only an order still open for payment may become paid. A second notice for the same order
        // finds it PAID and is refused, so it can't reset the delivery state.
        if (!['CREATED', 'WAIT_PAY'].includes(order.orderStatus)) refuse('订单状态已变化，不能支付')
        order.orderStatus = 'PAID'
        order.extStatus = 'WAIT_TAKE_ORDER'
      })
    ]
  }
}

export default service
