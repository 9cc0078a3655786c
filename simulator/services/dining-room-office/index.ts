/**
 * The cashier service of the dining rooms, which manages their master data.
 *
 * Names are unique. A record that others depend on can't be deleted: a shop or a category with goods, a department with
 * people or with departments below it.
 */
import type {
  Bill, Dept, DiningRoom, Draft, Goods, GoodsQuery, GoodsType, Id, Named, Page, PaymentMethod, Shop, Vip, VipCard
} from '@/apps/dining-room-office/records'
import { employee, person } from '../../railway/people'
import { demand, keepUpload, matches, matchesFilter, paged, post, refuse, same, type Caller, type Paging, type Route, type Sent, type Service } from '../../framework'
import { billsOf, rooms, sampleCards, sampleDepts, sampleMethods, sampleShops, sampleVips, type InRoom } from './samples'
import { recordStore } from './recordStore'

/**
 * An empty list is a value of its own, so the trainee gets no rooms, while a token that isn't
 * listed here falls back to all rooms.
 */
const roomsOf: Record<string, DiningRoom[]> = { 'dining-manager': rooms, 'dining-keeper': rooms.slice(0, 1), 'dining-trainee': [] }

interface WithRoomId { diningRoomId: Id }
interface WithId { id: Id }

const service: Service = {
  path: '/qorm-dinning-room-cashier',
  users: [
    { token: 'dining-manager', role: '餐厅经理', does: '管理三家主题餐厅：开店、上架商品、维护会员和部门', user: employee('苏曼', '餐厅经理', '主题餐厅管理部', '客运服务公司'), permissions: [] },
    { token: 'dining-keeper', role: '店长', does: '只管理一家餐厅，打开即可使用', user: person('贺春梅'), permissions: [] },
    { token: 'dining-trainee', role: '实习生', does: '还没有绑定餐厅', user: person('刘洋'), permissions: [] }
  ],
  codes: [
    { label: '商品条形码', text: '6921168593002' },
    { label: '以0开头的条形码', text: '0069211685930' },
    { label: '带字母的条形码（不是商品）', text: 'YZ8010-2001' }
  ],
  // The stores made here hold all state of the service and are shared by the routes below.
  // Departments have to exist before members, since `sampleVips` takes its departments from them.
  routes(backEnd) {
    const samples = sampleShops(backEnd)
    const shops = recordStore('店铺', samples.shops, shop => shop.diningRoomId)
    const types = recordStore('商品分类', samples.types, type => type.shopId)
    const goods = recordStore('商品', samples.goods, item => item.shopId)
    const methods = recordStore<InRoom<PaymentMethod>>('付款方式', sampleMethods(), method => method.diningRoomId)
    const cards = recordStore<InRoom<VipCard>>('会员卡', sampleCards(), card => card.diningRoomId)
    // A department is tied to its room and its parent together. The space keeps the pairs apart:
    // without it, room 80 with parent 13 and room 801 with parent 3 would both give 8013.
    const depts = recordStore<InRoom<Dept>>('部门', sampleDepts(), dept => `${dept.diningRoomId} ${dept.parentId}`)
    const vips = recordStore<InRoom<Vip>>('会员', sampleVips(depts.rows), vip => vip.id)

    // The room is matched with `same`, since its id may come as text, and `demand` stands in the
    // way of comparing rows with a missing room id.
    const ofRoom = <Row extends WithRoomId>(rows: Row[], diningRoomId: unknown) =>
      rows.filter(row => same(row.diningRoomId, demand(diningRoomId as Id, '请先选择餐厅')))
    // Goods and categories know only their shop, so their room is found through it. Once a shop is
    // gone, what still refers to it belongs to no room.
    const inRoom = (shopId: unknown, diningRoomId: unknown) => ofRoom(shops.rows, diningRoomId).some(({ id }) => same(id, shopId))
    /** Stores the id as a number, even if it was sent as text. */
    const inShop = <Body extends Sent<{ shopId: Id }>>(sent: Body) => ({ ...sent, shopId: shops.one(sent.shopId).id })
    // Prepares goods for adding and for updating alike, so both have to send a shop and a category
    // that fit together. The ids are then taken from the stored records, which turns "12" into 12
    // before the goods are saved.
    const inType = (sent: Sent<Draft<Goods>>) => {
      const type = types.one(sent.goodsClassId)
      return same(type.shopId, sent.shopId) ? { ...inShop(sent), goodsClassId: type.id } : refuse('所选商品分类不属于该店铺')
    }
    const shopName = ({ shopId }: { shopId: Id }) => shops.rows.find(({ id }) => same(id, shopId))?.name

    /** Routes to add, update and delete a kind of record. `checkUnused` refuses to delete one that others depend on. */
    const changes = <Row extends Named>(path: (verb: string) => string, { add, update, remove, one }: ReturnType<typeof recordStore<Row>>, prepare = (sent: Sent<Draft<Row>>) => sent, checkUnused = (_row: Row) => {}): Route[] => [
      post<Draft<Row>>(path('add'), sent => add(prepare(sent) as Draft<Row>)),
      post<Draft<Row>>(path('update'), sent => update(prepare(sent) as Draft<Row>)),
      post<WithId>(path('delete'), ({ id }) => {
        // The order matters: the stored row is looked up first, `checkUnused` may then refuse, and
        // only after that is the row removed. A refusal therefore leaves the store as it was.
        const row = one(id)
        checkUnused(row)
        remove(row)
      })
    ]

    // Lists are filtered by room and search values first and cut into pages last, so a page holds
    // only matching rows. The shop name isn't stored with goods or categories but added to each
    // answer, so a renamed shop shows at once. A member does store the name of the department,
    // which updateMember looks up from the id sent.
    return [
      post<object, DiningRoom[]>('/authority/myDiningRoomList', (_, { token }: Caller) => roomsOf[token] ?? rooms),

      post<WithRoomId, Shop[]>('/shop/shopList', ({ diningRoomId }) => ofRoom(shops.rows, diningRoomId)),
      post<WithId, Shop>('/shop/shopDetail', ({ id }) => shops.one(id)),
      ...changes(verb => `/shop/${verb}Shop`, shops, undefined, ({ id }) => {
        // Only goods stand in the way. Categories without goods don't keep a shop from being
        // deleted; they then drop out of the lists, since `inRoom` no longer finds their shop.
        const count = goods.rows.filter(({ shopId }) => same(shopId, id)).length
        if (count) refuse(`该店铺还有${count}个商品，请先删除商品`)
      }),

      post<WithRoomId & { shopId: Id }, GoodsType[]>('/goods/goodsClassList', ({ diningRoomId, shopId }) =>
        types.rows.filter(type => matchesFilter(shopId, type.shopId) && inRoom(type.shopId, diningRoomId)).map(type => ({ ...type, shopName: shopName(type) }))),
      ...changes(verb => `/goods/${verb}GoodsClass`, types, inShop, ({ id }) => {
        // Goods count whether they are listed for sale or not, as the check reads the whole store
        // and not a filtered list.
        if (goods.rows.some(({ goodsClassId }) => same(goodsClassId, id))) refuse('该分类下还有商品，不能删除')
      }),

      post<WithRoomId & GoodsQuery & Paging, Page<Goods>>('/goods/goodsList', ({ diningRoomId, shopId, goodsClassId, isListing, ...paging }) =>
        paged(goods.rows
          .filter(item => matchesFilter(shopId, item.shopId) && matchesFilter(goodsClassId, item.goodsClassId) && matchesFilter(isListing, item.isListing) && inRoom(item.shopId, diningRoomId))
          .map(item => ({ ...item, shopName: shopName(item) })), paging)),
      post<WithId, Goods>('/goods/goodsDetail', ({ id }) => goods.one(id)),
      ...changes(verb => `/goods/${verb}Goods`, goods, inType),

      post<WithRoomId, PaymentMethod[]>('/paymentMethod/paymentMethodList', ({ diningRoomId }) => ofRoom(methods.rows, diningRoomId)),
      post<WithId, PaymentMethod>('/paymentMethod/paymentMethodDetail', ({ id }) => methods.one(id)),
      ...changes(verb => `/paymentMethod/${verb}PaymentMethod`, methods),

      post<WithRoomId, VipCard[]>('/member/memberCardTypeList', ({ diningRoomId }) => ofRoom(cards.rows, diningRoomId)),
      ...changes(verb => `/member/${verb}MemberCardType`, cards),

      post<WithRoomId & { name: string }, Dept[]>('/department/departmentList', ({ diningRoomId, name }) => {
        // The tree is built from this room's departments alone, so a parent in another room is
        // treated as absent.
        const own = ofRoom(depts.rows, diningRoomId)
        // A department is at the top if its parent isn't among those of the room. No special
        // parent id is needed for this, and a department whose parent can't be found is still
        // shown.
        const isTop = ({ parentId }: Dept) => !own.some(({ id }) => same(id, parentId))
        /** Keeps the matching departments and those above them. */
        const treeOf = (rows: Dept[]): Dept[] => rows
          .map(dept => ({ ...dept, childrenList: treeOf(own.filter(({ parentId }) => same(parentId, dept.id))) }))
          .filter(dept => matches(name, dept.name) || dept.childrenList.length)
        // Each level builds its children before it is filtered, so a match deep down keeps all
        // departments above it. The reverse doesn't hold: children of a match that don't match
        // themselves are left out. The rows are copied, so `childrenList` never gets into the
        // store.
        return treeOf(own.filter(isTop))
      }),
      ...changes(verb => `/department/${verb}Department`, depts, undefined, ({ id }) => {
        // Departments below are checked before people, so if a department has both, the first
        // message is the one shown. People in lower departments aren't counted here, as those
        // departments already block the deletion.
        if (depts.rows.some(({ parentId }) => same(parentId, id))) refuse('请先删除下级部门')
        const count = vips.rows.filter(({ departmentId }) => same(departmentId, id)).length
        if (count) refuse(`该部门还有${count}名会员，不能删除`)
      }),

      post<WithRoomId & { searchKey: string } & Paging, Page<Vip>>('/member/memberList', ({ diningRoomId, searchKey, ...paging }) =>
        paged(ofRoom(vips.rows, diningRoomId).filter(vip => matches(searchKey, vip.name, vip.phone, vip.departmentName)), paging)),
      post<WithId, Vip>('/member/memberInfo', ({ id }) => vips.one(id)),
      post<Draft<Vip>>('/member/updateMember', sent => vips.update({ ...sent, departmentName: depts.one(sent.departmentId).name })),
      post<WithRoomId & { memberId: Id } & Paging, Page<Bill>>('/member/memberCardBalanceDetailList', ({ diningRoomId, memberId, ...paging }) =>
        paged(billsOf(vips.one(memberId), ofRoom(shops.rows, diningRoomId)), paging)),

      post<{ file: File }>('/image/upload', sent => ({ extranetUrl: keepUpload(backEnd)(sent).url })),
      post<{ fileUrl: string }>('/image/delete', ({ fileUrl }) => void backEnd.removeFile(demand(fileUrl, '图片地址不能为空')))
    ]
  }
}

export default service
