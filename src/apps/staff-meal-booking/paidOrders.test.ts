/*
 * Checks that paid orders stay stored until the service has dealt with their reports. The list
 * also lives in the memory of paidOrders.ts, so each test has to leave it empty for the next.
 */
import { expect, it, vi } from 'vitest'
import { $storage, PAID_ORDERS } from './app'
import { orderPaid, reportPaidOrders } from './paidOrders'

it.each([{ returnCode: '200' }, { code: 200 }, { code: '000000' }])('a payment is reported once if the service answers %o', async answer => {
  // Creates a new response for each call, because a body can be read only once.
  vi.spyOn(globalThis, 'fetch').mockImplementation(async () => Response.json(answer))
  orderPaid({ orderId: 'YG1', paymentId: 'ZF1', report: 'payReturnForWx' })
  await reportPaidOrders()
  expect($storage.getStorageDataSync(PAID_ORDERS)).toEqual([])
})

it('a payment is reported until the service accepts it or refuses it twice; an expired login is no refusal', async () => {
  const fetch = vi.spyOn(globalThis, 'fetch')
  const left: number[] = []
  // No answer keeps the payment, the first 500 marks it as refused, 401 changes nothing, and the
  // second 500 removes it.
  for (const answer of [undefined, { returnCode: '500' }, { returnCode: 401 }, { returnCode: '500' }]) {
    if (answer) fetch.mockImplementationOnce(async () => Response.json(answer))
    else fetch.mockRejectedValueOnce(new TypeError())
    if (!left.length) orderPaid({ orderId: 'YG1', paymentId: 'ZF1', report: 'payReturnForWx' })
    // In the first round `orderPaid` has already started the report. This call waits for it
    // instead of sending another, so each round uses one answer.
    await reportPaidOrders()
    left.push($storage.getStorageDataSync<unknown[]>(PAID_ORDERS)!.length)
  }
  expect(left).toEqual([1, 1, 1, 0])
})
