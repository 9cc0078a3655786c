/*
 * Follows one sample through the three lists, from due to done, and checks that a user without a
 * warehouse is kept from sampling. The lists start with sample data, so the first test compares
 * lengths before and after and relies on new entries coming first.
 */
import { expect, test } from 'vitest'
import type { Batch } from '@/apps/meal-box-weighing/records'
import { tryOut } from '../../framework/testing'
import service from '.'

const list = '/kinddeePos/weightInspectList'

test('a sample becomes due, can be weighed once, and is then done', async () => {
  const keeper = tryOut(service)('weigh-keeper')
  // A page of 100 holds the whole list, so its length is the true number of entries.
  const rows = async (status: number) => (await keeper.post(list, { status, pageNum: 1, pageSize: 100 })).list
  const [doneBefore, logBefore] = [(await rows(1)).length, (await rows(2)).length]

  await keeper.post('/kinddeePos/weightInspectSample', { warehouseNumber: 'CK02', inDate: '2024-05-01' })
  const [batch]: Batch[] = await rows(0)
  expect(batch).toMatchObject({ warehouseNumber: 'CK02', inDate: '2024-05-01' })
  expect(await rows(2)).toHaveLength(logBefore + 1)

  // Just one of the two sampled meals is submitted. The delivery therefore stays due with the
  // other one, and the repeated submission finds it but no matching meal, which is what gets it
  // refused.
  const weighing = { ...batch, employeeId: '1', materialList: [batch!.materialList[0]] }
  await keeper.post('/kinddeePos/weightInspectSubmit', weighing)
  expect((await rows(0))[0].materialList).toHaveLength(1)
  expect(await rows(1)).toHaveLength(doneBefore + 1)
  expect((await rows(1))[0]).toMatchObject({ auditor: '马国强' })
  expect(await keeper.refused('/kinddeePos/weightInspectSubmit', weighing)).toBe('该商品已提交，请勿重复提交')
})

test('a user without a warehouse can\'t take samples', async () => {
  const trainee = tryOut(service)('weigh-trainee')
  expect(await trainee.post('/kinddeePos/selectWarehouses')).toEqual([])
  expect(await trainee.refused('/kinddeePos/weightInspectSample', { warehouseNumber: 'CK01', inDate: '2024-05-01' })).toBe('您没有该仓库的抽样权限')
})
