/*
 * Tries the routes of the dining room service as its manager, from adding goods to searching
 * departments. The tests rely on the sample data: its ids, its names and its number of records.
 * Each test gets its own caller from `manager`, and the later steps of a test build on what the
 * earlier ones stored.
 */
import { expect, test } from 'vitest'
import { tryOut } from '../../framework/testing'
import service from '.'

const manager = () => tryOut(service)('dining-manager')
const room = { diningRoomId: 801 }

// The ids go out as text, but the last check compares them with the numbers from the lists, so it
// fails if a route stores them as sent. The listing state is sent as '1' and searched for as 1.
test('goods can be added to a new shop, even if ids are sent as text', async () => {
  const { post } = manager()
  await post('/shop/addShop', { name: '新店', diningRoomId: 803 })
  const [shop] = await post('/shop/shopList', { diningRoomId: '803' })
  await post('/goods/addGoodsClass', { name: '热饮', shopId: String(shop.id) })
  const [type] = await post('/goods/goodsClassList', { diningRoomId: 803, shopId: shop.id })
  await post('/goods/addGoods', { name: '姜茶', shopId: String(shop.id), goodsClassId: String(type.id), isListing: '1' })
  const { list } = await post('/goods/goodsList', { diningRoomId: 803, shopId: String(shop.id), isListing: 1 })
  expect(list).toMatchObject([{ name: '姜茶', shopName: '新店', shopId: shop.id, goodsClassId: type.id }])
})

test('goods have a fixed order, filters and some unusual prices', async () => {
  const { post } = manager()
  // `more` is spread last, so a test can replace the page values. Page 2 of 10 has to equal items
  // 10 to 19 of the full list.
  const goods = (more: object) => post('/goods/goodsList', { ...room, pageNum: 1, pageSize: 50, ...more })
  const all = await goods({})
  expect(all).toMatchObject({ total: 45 })
  expect((await goods({ pageNum: 2, pageSize: 10 })).list).toEqual(all.list.slice(10, 20))
  expect(new Set((await goods({ isListing: '0' })).list.map((item: { isListing: string }) => item.isListing))).toEqual(new Set(['0']))
  // A missing price and a price of 0 are different values, and both have to reach the client
  // unchanged.
  expect(all.list.filter(({ price }: { price: unknown }) => !price).map(({ price }: { price: unknown }) => price)).toEqual([null, 0])
})

test('a record that others depend on can\'t be deleted, and names are unique', async () => {
  const { post, refused } = manager()
  expect(await refused('/shop/deleteShop', { id: 101 })).toContain('还有18个商品')
  expect(await refused('/shop/addShop', { name: '云味斋', ...room })).toContain('已有名为“云味斋”的店铺')
  expect(await refused('/department/deleteDepartment', { id: 901 })).toBe('请先删除下级部门')
  const dept = (await post('/member/memberInfo', { id: 2002 })).departmentId
  // The department of this member has at least one person but may also have departments below it,
  // which are checked first, so either message is right.
  expect(await refused('/department/deleteDepartment', { id: dept })).toMatch(/下级部门|名会员/)
  // Shop 106 has no goods and can be deleted, which leaves five.
  await post('/shop/deleteShop', { id: 106 })
  expect(await post('/shop/shopList', room)).toHaveLength(5)
})

test('a search for a department also returns the departments above it', async () => {
  // Only the last department matches. The two above it stay as the way to it, without their other
  // branches.
  const found = await manager().post('/department/departmentList', { ...room, name: '晚班' })
  expect(found).toMatchObject([{ name: '后厨部', childrenList: [{ name: '热菜组', childrenList: [{ name: '晚班', childrenList: [] }] }] }])
})
