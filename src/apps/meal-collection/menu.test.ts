/*
 * Tests the way from the materials to what a menu shows: stocked goods of the offered categories,
 * their tabs, and the search by category and initials.
 */
import { expect, test } from 'vitest'
import { giving, vipCollection } from './handouts'
import { categoriesOf, entriesOf, found, type Material } from './menu'

/**
 * The name doubles as the number, so names must differ between goods.
 */
const material = (materialType2Number: string, materialType2: string, ...goods: [name: string, qty: number][]): Material =>
  ({ materialType2Number, materialType2, sku: goods.map(([name, qty]) => ({ number: name, name, qty })) })
/**
 * Category 0101 comes three times, under two names and once with a null `sku`. It must yield a
 * single tab, named after its first entry.
 */
const materials = [
  material('0101', '正餐', ['宫保鸡丁饭', 3], ['香菇滑鸡饭', 0]),
  material('0110', 'VIP餐食', ['香菇蒸腊肠', 2]),
  material('0107', '用品', ['纸杯', 90]),
  material('0103', '饮品', ['咖啡', 4]),
  { materialType2Number: '0101', materialType2: '热餐', sku: null },
  material('0101', '热餐', ['鸡汤', 1])
]
const names = (entries: readonly { name: string }[]) => entries.map(({ name }) => name)

test('each menu offers what is in stock of its categories', () => {
  expect(names(entriesOf(materials, vipCollection.offers))).toEqual(['香菇蒸腊肠'])
  const given = entriesOf(materials, giving.offers)
  expect(names(given)).toEqual(['宫保鸡丁饭', '咖啡', '鸡汤'])
  expect(categoriesOf(given).map(({ label }) => label)).toEqual(['全部商品', '正餐', '饮品'])
})

// The keyword "f" is the initial of 饭. The nameless item must neither match nor make the search
// fail.
test('goods without a name do not hide the others', () => {
  const nameless = { materialType2Number: '0101', materialType2: '正餐', sku: [{ number: '1', name: null, qty: 1 }, { number: '2', name: '饭', qty: 1 }] }
  expect(found(entriesOf([nameless], giving.offers), 'all', 'f')).toMatchObject([{ number: '2' }])
})

// "jd" matches in the middle of GBJDF and in lower case. Category and keyword must both fit, so
// drinks find nothing.
test.each([
  ['all', '', ['宫保鸡丁饭', '咖啡', '鸡汤']],
  ['0101', '', ['宫保鸡丁饭', '鸡汤']],
  ['all', 'jd', ['宫保鸡丁饭']],
  ['0103', 'jd', []]
])('in the category %s, "%s" finds %j', (category, keyword, expected) => {
  expect(names(found(entriesOf(materials, giving.offers), category, keyword))).toEqual(expected)
})
