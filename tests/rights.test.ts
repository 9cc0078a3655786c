import { expect, test } from './fixtures'

/** Pages that need a permission stay closed without it, even if opened by their address. */
const closed: [miniApp: string, user: string, page: string][] = [
  ['rider-dispatch', 'rider-barred', '/pages/delivery/signIn/index'],
  ['rider-dispatch', 'rider-barred', '/pages/delivery/orderList/index?type=edit'],
  ['headset-stock', 'headset-receiver', '/pages/purchaseInbound/index'],
  ['ordering-stats', 'stats-trainee', '/pages/statement/month_bill/month_bill'],
  ['train-qr-assistant', 'code-beginner', '/pages/correct/index'],
  ['media-maintenance', 'media-maintenance-inspector', '/pages/staffing/index'],
  ['media-maintenance', 'media-maintenance-no-rights', '/pages/repairs/index'],
  ['media-maintenance', 'media-maintenance-no-rights', '/pages/relativeRecord/detail?dataModel=%7B%22workOrderId%22:1%7D'],
  ['museum-orders', 'museum-guest', '/pages/museum/orderSearch'],
  ['museum-orders', 'museum-guest', '/pages/museum/orderDetail?order_id=1'],
  ['lounge-orders', 'lounge-trainee', '/pages/order/orderDetail?orderId=1'],
  ['vector-control', 'vector-newcomer', '/pages/listForStaff'],
  ['transport-supervision', 'supervision-station', '/pages/supervision/statistic'],
  ['crew-attendance', 'crew-newcomer', '/pages/teamSign/index']
]

for (const [miniApp, user, address] of closed) {
  test(`${miniApp} closes ${address} to ${user}`, async ({ open, front, backEnd }) => {
    await open(miniApp, { user, page: address })
    await expect(front.getByRole('alert')).toContainText('权限不足，请联系管理员')
    const asked = (await backEnd.requests()).map(({ path }) => path)
    expect(asked.filter(path => !/(getInfo(ByJson)?|LoginUserInfo)$/.test(path))).toEqual([])
  })
}
