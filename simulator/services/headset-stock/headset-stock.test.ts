/*
 * Runs the headset service through its endpoints as users with different permissions. The first
 * test takes four kinds of document through the same steps: list, refused submissions, an accepted
 * one, then refusals that depend on what the accepted one changed. Its order is therefore part of
 * the test. The second checks that permissions separate the kinds.
 */
import { expect, it, test } from 'vitest'
import type { StockDocument } from '@/apps/headset-stock/documents'
import { tryOut } from '../../framework/testing'
import service from '.'
import { fresh } from './samples'

const query = { trainDate: null, routingName: null, pageNum: 1, pageSize: 30 }
/**
 * These have the form of the sample serial numbers but lie far above them, so a refusal for reuse
 * can come only from the test's own submissions.
 */
const codes = Array.from({ length: 40 }, (_, index) => `HS27999999${String(index).padStart(4, '0')}`)

/**
 * The kinds keep their state in different fields. The first one present counts, with
 * boseSubmitState before billstatus.
 */
const stateOf = ({ billstatus, boseSubmitState, isOut }: StockDocument) => boseSubmitState ?? billstatus ?? isOut

it.each([
  ['bosePurinbill', 'A', 'C'],
  ['boseTransinbill', 'A', 'B'],
  ['boseRequirapplybill', false, true],
  ['boseTransapply', false, true]
])('a document of %s is submitted once, with headsets that no other document has', async (call, before, after) => {
  const keeper = tryOut(service)('headset-keeper')
  const list = async (more = {}): Promise<StockDocument[]> => (await keeper.post(`/${call}List`, { ...query, ...more })).list
  const submit = `/${call}Submit`
  const documents = await list()
  expect(documents.length).toBeGreaterThanOrEqual(25)
  const [first, second] = documents.filter(document => stateOf(document) === before)

  // Each line draws from its own block of 20 codes. Quantities 2 and 1 take codes 0, 1 and 20.
  const body = ({ billno, itemList = [] }: StockDocument, scanned = codes) => ({
    employeeId: 'E1', billno,
    materialList: itemList.map((line, index) => ({ id: line.id, materialNumber: line.materialNumber, lotnumbers: scanned.slice(index * 20, index * 20 + Number(line.qty)) }))
  })
  expect(await keeper.refused(submit, {})).toContain('不完整')
  // One code repeated for all headsets must be refused without closing the document, since the
  // next step submits it properly.
  expect(await keeper.refused(submit, body(first!, codes.map(() => codes[0]!)))).toContain(codes[0])
  await keeper.post(submit, body(first!))
  const moved = (await list()).find(({ billno }) => billno === first!.billno)!
  expect(stateOf(moved)).toBe(after)
  // Unused codes are sent here, so the refusal must come from the document's state and not from
  // the codes.
  expect(await keeper.refused(submit, body(first!, fresh))).toContain('已提交')
  expect(await keeper.refused(submit, body(second!))).toContain('已被使用')

  const { trainDate, routingName } = second!
  const found = await list({ trainDate, routingName: routingName!.slice(0, 5) })
  expect(found.map(({ billno }) => billno)).toContain(second!.billno)
  expect(found.length).toBeLessThan(documents.length)
})

test('a user who may only receive returns sees nothing else', async () => {
  const receiver = tryOut(service)('headset-receiver')
  expect(await receiver.refused('/bosePurinbillList', query)).toContain('暂无权限')
  expect((await receiver.post('/boseTransinbillList', query)).total).toBeGreaterThan(0)
})
