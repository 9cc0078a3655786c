/*
 * Turns each row of two tables into a test of its own. The first table opens an address as a user
 * and expects an alert and no requests for data; the second opens a page the user may see and
 * expects one button to be absent. A new case needs just a new row.
 */
import { button, expect, test } from './fixtures'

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
  // All three values belong in the title, since Playwright refuses two tests of the same name in a
  // file.
  test(`${miniApp} closes ${address} to ${user}`, async ({ open, front, backEnd }) => {
    await open(miniApp, { user, page: address })
    await expect(front.getByRole('alert')).toContainText('权限不足，请联系管理员')
    const asked = (await backEnd.requests()).map(({ path }) => path)
    // Questions about the user are allowed, as the permission depends on them. The `$` keeps the
    // exception narrow: a path ending in `/getInfo` is dropped, while `/getInfoList` would remain
    // and fail the test.
    expect(asked.filter(path => !/(getInfo(ByJson)?|LoginUserInfo)$/.test(path))).toEqual([])
  })
}

/** Buttons that need a permission of their own, on pages that the user may open. `shown` is there without it. */
const withheld: [miniApp: string, user: string, page: string, shown: string, missing: string][] = [
  ['lounge-orders', 'lounge-desk', '/pages/order/orderDetail?orderId=VR20240001', '确认进厅', '发起退款'],
  ['museum-orders', 'museum-viewer', '/pages/museum/orderDetail?orderId=MV20240001', '等待游客使用', '确认信息']
]

for (const [miniApp, user, address, shown, missing] of withheld) {
  test(`${miniApp} doesn't offer ${missing} to ${user}`, async ({ open, front }) => {
    await open(miniApp, { user, page: address })
    // Must come first: on a page that is still loading, the button would be absent anyway.
    await expect(front.getByText(shown)).toBeVisible()
    await expect(button(front, missing)).toHaveCount(0)
  })
}
