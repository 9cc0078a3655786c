/*
 * Plays a train master who orders meals and boards a train, and checks the effects through the
 * same requests a client would use. The first test follows stock and order state from a refused
 * order to a paid one; the second checks that a boarding can be looked up until it is ended.
 */
import { expect, test } from 'vitest'
import { tryOut, type Data } from '../../framework/testing'
import service from '.'

/**
 * New orders are put in front, so the first row of the first page is the one placed last.
 */
const newest = async (master: Data) => (await master.post('/ordererp/getOrderListByTrainMaster', { pageNum: 1, pageSize: 10 })).orderList[0]
const stockOf = async (master: Data, number: string) =>
  (await master.post('/materialinfo/list', { bottomNo: 'CRH380A-2641' })).list.flatMap(({ sku }: Data) => sku).find((sku: Data) => sku.number === number).qty

test('an order reduces the stock, waits for payment, and then for delivery', async () => {
  const master = tryOut(service)('meal-master')
  const order = (itemQuantity: number) => ({ serviceType: 'VIP_ORDERING', itemList: [{ sku: 'VC0106', itemName: '儿童营养套餐', itemQuantity, itemPrice: 36.5 }] })

  // The stock is 5, so 6 are refused and must leave it untouched; the 2 ordered next bring it down
  // to 3.
  expect(await master.refused('/ordererp/createOrderForTrainMaster', order(6))).toBe('儿童营养套餐库存不足')
  expect(await stockOf(master, 'VC0106')).toBe(5)
  const { orderId } = await master.post('/ordererp/createOrderForTrainMaster', order(2))
  expect(await stockOf(master, 'VC0106')).toBe(3)
  expect(await newest(master)).toMatchObject({ orderId, orderStatus: 'WAIT_PAY', commend: 'RECEIVE_ORDERING' })

  await master.post('/posOrderErpController/paySyncNotify', { orderId })
  expect(await newest(master)).toMatchObject({ orderId, orderStatus: 'PAID', extStatus: 'WAIT_TAKE_ORDER' })
  expect(await master.refused('/posOrderErpController/paySyncNotify', { orderId })).toContain('不能支付')
})

test('a run has its train master until they leave it', async () => {
  const master = tryOut(service)('meal-master')
  // One record serves as the body of all three requests. Lookup compares the route and train
  // number, leaving compares the train set, so these fields must stay the same throughout.
  const record = { name: '孙丽娜', positionKey: 'LCZ', bottomNo: 'CRH380A-2641', routingNo: 'R01', transportTrainNo: 'G1025' }
  const known = () => master.post('/kinddeePos/getTrainMasterBoarding', record)
  await master.post('/kinddeePos/trainMasterBoarding', record)
  expect(await known()).toEqual([{ trainMasterName: '孙丽娜' }])
  await master.post('/kinddeePos/trainMasterExitBoarding', record)
  expect(await known()).toEqual([])
})
