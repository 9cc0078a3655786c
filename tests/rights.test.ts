import { expect, test } from './fixtures'

/** What a home offers to some only stays closed to the others, also when it is opened by its address. */
const closed: [miniApp: string, user: string, page: string][] = [
  ['rider-dispatch', 'rider-barred', '/pages/delivery/signIn/index'],
  ['rider-dispatch', 'rider-barred', '/pages/delivery/orderList/index?type=edit'],
  ['headset-stock', 'headset-receiver', '/pages/purchaseInbound/index'],
  ['ordering-stats', 'stats-trainee', '/pages/statement/month_bill/month_bill'],
  ['train-qr-assistant', 'code-beginner', '/pages/correct/index'],
  ['media-maintenance', 'media-maintenance-inspector', '/pages/staffing/index'],
  ['crew-attendance', 'crew-newcomer', '/pages/teamSign/index']
]

for (const [miniApp, user, address] of closed) {
  test(`${miniApp} keeps ${address} from ${user}`, async ({ open, front, backEnd }) => {
    await open(miniApp, { user, page: address })
    await expect(front.getByRole('alert')).toHaveText('权限不足，请联系管理员')
    const asked = (await backEnd.requests()).map(({ path }) => path)
    expect(asked.filter(path => !/\/getInfo(ByJson)?$/.test(path))).toEqual([])
  })
}
