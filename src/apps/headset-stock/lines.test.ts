/*
 * Checks the scanning rules of `lines.ts` together with the kinds that configure them. Several
 * tests pass a kind's own `key`, `count`, `maxCodeLength` or `linesOf` to the shared functions, so
 * a changed setting in `kinds.ts` can fail here as well as a changed rule. The lines are plain
 * objects built in the tests, and no service is called.
 */
import { describe, expect, it, test } from 'vitest'
import type { Line } from './documents'
import { kinds } from './kinds'
import { codeError, countReturned, isFull, isSerialNumber, miscounted, submissionOf, withCodes } from './lines'

/**
 * Taken by position, so reordering `kinds` for the home page would make these names stand for
 * other kinds. The cast tells the compiler that four entries exist.
 */
const [purchase, stockReturn, allocation, replenishment] = kinds as [typeof kinds[0], typeof kinds[0], typeof kinds[0], typeof kinds[0]]
/**
 * Every line built here has the same id and material, so tests that must tell lines apart write
 * their own.
 */
const headsets = (qty: number | string, ...lotnumbers: string[]): Line => ({ id: 1, materialNumber: 'M1', qty, lotnumbers })

it.each([
  ['HS270315000012', true],
  ['HS27031500001', false],
  ['HS2703150000-12', false],
  ['HS2703150000 12', false],
  ['ＨＳ270315000012', false],
  ['', false]
])('"%s" is a serial number: %s', (text, expected) => {
  expect(isSerialNumber(text)).toBe(expected)
})

// The limit is inclusive: 30 characters pass and 31 fail. A purchase sets no `maxCodeLength`, so
// the default of `Infinity` applies and the same 31 characters pass.
test('a code can be added once, and to a return only if it has at most 30 characters', () => {
  const code = 'A'.repeat(30)
  expect(codeError(code, [], stockReturn.maxCodeLength)).toBeUndefined()
  expect(codeError(`${code}A`, [], stockReturn.maxCodeLength)).toBe('当前条码不符合规范，请重新扫码')
  expect(codeError(`${code}A`, [], purchase.maxCodeLength)).toBeUndefined()
  expect(codeError(code, [code])).toBe('当前条码已存在，请重新扫码')
})

test('a line is full at its quantity, but always accepts a first code unless its key is missing', () => {
  // The quantity may arrive as text: '2' is converted before it is compared, so the line fills at
  // the second code.
  expect([[], ['a'], ['a', 'b']].map(codes => isFull({ id: 1, qty: '2' }, codes, 'id'))).toEqual([false, false, true])
  // With quantity 0 the line still takes one code, and is full from then on because 1 >= 0.
  expect([[], ['a']].map(codes => isFull({ id: 1, qty: 0 }, codes, 'id'))).toEqual([false, true])
  // The line has an `id` but no `materialNumber`. Under that key it couldn't be identified in a
  // submission, so it counts as full even without codes.
  expect(isFull({ id: 1, qty: 2 }, [], 'materialNumber')).toBe(true)
})

describe('miscounted lines', () => {
  // Codes against quantity: 1 of 2, 2 of 2, 2 of 1, 0 of 0, 0 of 1. `exactly` rejects the first,
  // third and fifth; `atMost` rejects just the third, where there are too many.
  const lines = [headsets(2, 'a'), headsets('2', 'a', 'b'), headsets(1, 'a', 'b'), headsets(0), { qty: 1 }]
  it.each([
    [purchase, [1, 3, 5]],
    [stockReturn, [3]],
    [allocation, [1, 3, 5]]
  ])('of $title', (kind, places) => {
    expect(miscounted(lines, kind.count)).toEqual(places)
  })
})

test('codes are saved in their own line, in order and without duplicates, even if another line has the same material', () => {
  const lines = [{ id: 1, materialNumber: 'M1' }, { id: 2, materialNumber: 'M1' }]
  // `withCodes` finds the line by object identity, so it must be given the very object from the
  // list, not a copy. The first line stays untouched although both are 'M1'.
  expect(withCodes(lines, lines[1]!, ['b', 'a', 'b'])).toEqual([lines[0], { id: 2, materialNumber: 'M1', lotnumbers: ['b', 'a'] }])
})

test('a purchase shows its own lines while it is open, then one line for each model', () => {
  // The models are interleaved on purpose: merging must gather rows that aren't adjacent, and keep
  // the models in the order of their first row.
  const rows = [['M1', 'a'], ['M2', 'x'], ['M1', 'b'], ['M1', 'c'], ['M2', 'y']].map(([materialNumber, lotnumber], id) => ({ id, materialNumber, lotnumber, qty: 1 }))
  const linesIn = (billstatus: 'A' | 'B' | 'C') => purchase.linesOf({ billno: 'P1', billstatus, itemList: rows })
  expect(linesIn('A')).toEqual(rows)
  for (const state of ['B', 'C'] as const) {
    expect(linesIn(state)).toMatchObject([{ materialNumber: 'M1', qty: 3, lotnumbers: ['a', 'b', 'c'] }, { materialNumber: 'M2', qty: 2, lotnumbers: ['x', 'y'] }])
  }
})

test('a document without lines can be opened', () => {
  // The service may send null, which a default in destructuring would not replace. `itemsOf` uses
  // `??`, which covers both null and undefined. Status 'C' also takes the purchase through
  // `byMaterial` with an empty list.
  for (const kind of kinds) expect(kind.linesOf({ billno: 'D1', billstatus: 'C', itemList: null! })).toEqual([])
})

test('a return starts without codes, and counts scanned ones that went out', () => {
  const [line] = stockReturn.linesOf({ billno: 'R1', itemList: [headsets(3, 'a', 'b', 'c')] })
  // The codes from the service move to `originalLotnumbers`, which leaves `lotnumbers` free for
  // those scanned now.
  expect(line).toMatchObject({ originalLotnumbers: ['a', 'b', 'c'], auditQty: 0, lotnumbers: undefined })
  expect(countReturned(['c', 'z', 'a'], line!)).toBe(2)
  // 'z' is saved like any other code, but `auditQty` is 1 because just 'c' is among the codes that
  // went out.
  expect(withCodes([line!], line!, ['c', 'z'])[0]).toMatchObject({ lotnumbers: ['c', 'z'], auditQty: 1 })
})

test('the state of a document, and whether it is open', () => {
  const states = kinds.map(kind => [{}, { billstatus: 'A' }, { billstatus: 'B' }, { billstatus: 'C' }, { billstatus: 'A', boseSubmitState: 'B' }, { isOut: false }, { isOut: true }]
    .map(fields => {
      // Writes both results as one text: the label, then '+' if headsets can still be scanned. '+'
      // alone means editable without a label.
      const document = { billno: '1', ...fields } as Parameters<typeof kind.isEditable>[0]
      return `${kind.stateOf(document)?.text ?? ''}${kind.isEditable(document) ? '+' : ''}`
    }))
  // Status 'B' has no label in purchases, and just 'A' is editable.
  expect(states[0]).toEqual(['', '待入库+', '', '已入库', '待入库+', '', ''])
  // The label and the editability of a return come from different fields: the label from
  // `boseSubmitState`, where a missing one counts as 'A', and the editability from `billstatus`.
  expect(states[1]).toEqual(['待提交', '待提交+', '待提交', '待提交', '已提交+', '待提交', '待提交'])
  // Without `isOut` the lookup key is the text 'undefined', which has no label, yet the document
  // counts as open.
  expect(states[2]).toEqual(['+', '+', '+', '+', '+', '待出库+', '已出库'])
  expect(states[3]).toEqual(states[2])
  // Without a number no kind is editable, whatever its other fields say.
  expect(kinds.some(kind => kind.isEditable({ billno: '', billstatus: 'A', isOut: false }))).toBe(false)
})

test('a submission identifies each line by the key of its kind, and is empty without an employee id', () => {
  const document = { billno: 'D1', itemList: [headsets(1, 'a'), { id: 2, materialNumber: 'M2' }] }
  // A line without scanned codes is still submitted, with an empty list.
  expect(submissionOf(document, purchase.key, 'E1')).toEqual({ employeeId: 'E1', billno: 'D1', materialList: [{ id: 1, lotnumbers: ['a'] }, { id: 2, lotnumbers: [] }] })
  expect(submissionOf(document, replenishment.key, 'E1').materialList).toEqual([{ materialNumber: 'M1', lotnumbers: ['a'] }, { materialNumber: 'M2', lotnumbers: [] }])
  expect(submissionOf(document, purchase.key, undefined)).toEqual({})
})
