/*
 * Describes the calls to the service as a table. The type parameters of `post` give the body and
 * the data of the reply, and its arguments give the path and options. `app.ts` binds the table to
 * its client, and each key becomes a function of `$http`, so renaming a key changes its callers.
 */
import { post } from '@/api/endpoints'
import type { Paging } from '@/composables/usePagedList'
import type { SignedIn } from '@/utils/user'
import type { Bill, Dept, DiningRoom, Draft, Goods, GoodsQuery, GoodsType, Id, Page, PaymentMethod, Shop, Vip, VipCard } from './records'

/** Limits a request to a dining room. */
interface InRoom {
  /**
   * Optional, because `inRoom` fills it from the stored choice, which is undefined until a room is
   * chosen. The type therefore doesn't stop a request without a room.
   */
  diningRoomId?: Id
}
/**
 * The body of calls that read or delete a single record.
 */
interface One {
  id: Id
}

/** "dinning" is the service's spelling. */
const cashier = '/qorm-dinning-room-cashier'
/**
 * Exported separately, because the picture service takes a path and the client instead of a
 * function of `$http`. Deleting an uploaded picture does use `$http`, through `removeImg` with the
 * URL from the upload's reply.
 */
export const pictureUpload = `${cashier}/image/upload`

/**
 * Drafts of payment methods, cards, departments and members are combined with `InRoom`, because
 * those records have no `diningRoomId` of their own. A shop has one, and goods and their types
 * refer to a shop instead. Goods types, cards and departments have no detail call, so an existing
 * one has to come from its list, for example through `currentRow`.
 */
export const endpoints = {
  getInfo: post<void, SignedIn>('/usercenter/kelpie/getInfoByJson', { token: true, fields: { appPath: 'kelpieApp' } }),
  getMyDiningRoomList: post<void, DiningRoom[]>(`${cashier}/authority/myDiningRoomList`),

  getMyShopList: post<InRoom, Shop[]>(`${cashier}/shop/shopList`),
  getShopDetail: post<One, Shop>(`${cashier}/shop/shopDetail`),
  addShop: post<Draft<Shop>>(`${cashier}/shop/addShop`, { silent: true }),
  updateShop: post<Draft<Shop>>(`${cashier}/shop/updateShop`, { silent: true }),
  removeShop: post<One>(`${cashier}/shop/deleteShop`),
  removeImg: post<{ fileUrl: string }>(`${cashier}/image/delete`),

  getGoodsTypeList: post<InRoom & { shopId?: Id | null }, GoodsType[]>(`${cashier}/goods/goodsClassList`),
  addGoodsType: post<Draft<GoodsType>>(`${cashier}/goods/addGoodsClass`, { silent: true }),
  updateGoodsType: post<Draft<GoodsType>>(`${cashier}/goods/updateGoodsClass`, { silent: true }),
  removeGoodsType: post<One>(`${cashier}/goods/deleteGoodsClass`),

  getGoodsList: post<InRoom & GoodsQuery & Paging, Page<Goods>>(`${cashier}/goods/goodsList`, { silent: true }),
  getGoodsDetail: post<One, Goods>(`${cashier}/goods/goodsDetail`),
  addGoods: post<Draft<Goods>>(`${cashier}/goods/addGoods`, { silent: true }),
  updateGoods: post<Draft<Goods>>(`${cashier}/goods/updateGoods`, { silent: true }),
  removeGoods: post<One>(`${cashier}/goods/deleteGoods`),

  getPaymentMethodList: post<InRoom, PaymentMethod[]>(`${cashier}/paymentMethod/paymentMethodList`),
  getPaymentMethodDetail: post<One, PaymentMethod>(`${cashier}/paymentMethod/paymentMethodDetail`),
  addPaymentMethod: post<Draft<PaymentMethod> & InRoom>(`${cashier}/paymentMethod/addPaymentMethod`, { silent: true }),
  updatePaymentMethod: post<Draft<PaymentMethod> & InRoom>(`${cashier}/paymentMethod/updatePaymentMethod`, { silent: true }),
  removePaymentMethod: post<One>(`${cashier}/paymentMethod/deletePaymentMethod`),

  getVipCardList: post<InRoom, VipCard[]>(`${cashier}/member/memberCardTypeList`),
  addVipCard: post<Draft<VipCard> & InRoom>(`${cashier}/member/addMemberCardType`, { silent: true }),
  updateVipCard: post<Draft<VipCard> & InRoom>(`${cashier}/member/updateMemberCardType`, { silent: true }),
  removeVipCard: post<One>(`${cashier}/member/deleteMemberCardType`),

  getDeptList: post<InRoom & { name?: string | null }, Dept[]>(`${cashier}/department/departmentList`),
  addDept: post<Draft<Dept> & InRoom>(`${cashier}/department/addDepartment`, { silent: true }),
  updateDept: post<Draft<Dept> & InRoom>(`${cashier}/department/updateDepartment`, { silent: true }),
  removeDept: post<One>(`${cashier}/department/deleteDepartment`),

  getVipList: post<InRoom & { searchKey: string | null } & Paging, Page<Vip>>(`${cashier}/member/memberList`, { silent: true }),
  getVipDetail: post<One, Vip>(`${cashier}/member/memberInfo`),
  updateVip: post<Draft<Vip> & InRoom>(`${cashier}/member/updateMember`, { silent: true }),
  getVipBillList: post<InRoom & { memberId: Id } & Paging, Page<Bill>>(`${cashier}/member/memberCardBalanceDetailList`, { silent: true })
}
