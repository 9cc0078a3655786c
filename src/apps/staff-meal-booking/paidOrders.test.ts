import { expect, it, vi } from 'vitest'
import { $storage, PAID_ORDERS, payApi } from './app'
import type { ListedOrder } from './orders'
import { dropSettled, orderPaid, reportPaidOrders } from './paidOrders'

const paid = { orderId: 'YG1', paymentId: 'ZF1', report: 'payReturnForWx' } as const
const kept = () => $storage.getStorageDataSync(PAID_ORDERS)

async function pay(data: object): Promise<void> {
  vi.spyOn(payApi, 'payReturnForWx').mockResolvedValue({ statusCode: 200, data, header: {} })
  orderPaid(paid)
  await reportPaidOrders()
}

it.each([[{ code: 200 }], [{ code: '000000' }], [{ returnCode: '200' }]])('a payment is reported once the service answers %j', async answer => {
  await pay(answer)
  expect(kept()).toEqual([])
})

it('a refused report is kept until the order no longer shows as unpaid', async () => {
  await pay({ code: '500' })
  const order = { orderId: 'YG1', orderStatus: 'WAIT_PAY' } as ListedOrder
  dropSettled([order])
  expect(kept()).toEqual([paid])
  dropSettled([{ ...order, orderStatus: 'PAID' }])
  expect(kept()).toEqual([])
})
