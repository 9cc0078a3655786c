/*
 * Tests how the service's pay records become titles, payouts and categories, and how a record is
 * decoded.
 */
import { expect, test } from 'vitest'
import { categoriesOf, getDecode, payoutsOf, titleOf } from './payslips'

// December leads to January of the next year. A month outside 1 to 12, such as 13, is kept as it
// is.
test.each([
  [2023, 12, '2024年1月工资条'],
  [2023, 3, '2023年4月工资条'],
  [2023, 13, '2023年13月工资条']
])('the pay of %i-%i is the %s', (year, month, title) => {
  expect(titleOf({ year, month })).toBe(title)
})

// Only a total in second place moves to the end. In first or third place it is renamed but stays
// where it is.
test.each([
  [['_PERIOD', '_TOTAL', '应发', '扣款'], ['应发', '扣款', '合计']],
  [['应发', '_TOTAL'], ['应发', '合计']],
  [['_TOTAL', '应发'], ['合计', '应发']],
  [['应发', '扣款', '_TOTAL', '补贴'], ['应发', '扣款', '合计', '补贴']],
  [['_PERIOD'], []]
])('the categories %j are shown as %j', (sent, shown) => {
  expect(categoriesOf({ cats: sent.map(catalog => ({ catalog })) }).map(({ catalog }) => catalog)).toEqual(shown)
})

test('a month without pay has no payouts, whichever list the service leaves out', () => {
  for (const data of [undefined, null, [], [{ name: '客运服务公司', times: null }]]) expect(payoutsOf({ data })).toEqual([])
  expect(categoriesOf({ cats: null })).toEqual([])
})

test('decodes a record with Chinese characters, and throws for anything else', () => {
  const record = { datas: [], hasMore: 'N', basePeriod: '二〇二四' }
  expect(getDecode(Buffer.from(JSON.stringify(record)).toString('base64'))).toEqual(record)
  // Stands for a missing text, a text that is not Base64, and valid Base64 with incomplete JSON.
  for (const text of [undefined, '{}', btoa('{')]) expect(() => getDecode(text)).toThrow('服务异常')
})
