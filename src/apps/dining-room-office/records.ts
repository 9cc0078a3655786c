/** The service sends ids as numbers; page parameters contain them as texts. */
export type Id = number | string

/** The fields that all records have. */
export interface Named {
  id: Id
  name: string
}
/** A new or existing record in a form. All fields can be null except those of switches. */
export type Draft<Record> = { [Name in keyof Record]?: Record[Name] | (boolean extends Record[Name] ? undefined : null) }

export type DiningRoom = Named

/** "1" for yes, "0" for no. Some replies contain numbers. */
type Flag = string | number

export interface Shop extends Named {
  diningRoomId: Id
  diningRoomName: string
  businessType: string
  businessTypeName: string
  isOpened: Flag
  openStatus?: boolean
  isMemberCardDiscount: Flag
  isMemberCardDiscountStatus?: boolean
  address: string
  picture: string
}

export interface GoodsType extends Named {
  shopId: Id
  shopName?: string
  remark: string
}

export interface Goods extends Named {
  shopId: Id
  shopName?: string
  goodsClassId: Id
  price: number | string | null
  unit: string
  /** The dining room's own product code. */
  number: string
  barCode: string
  picture: string
  isListing: Flag
  isListingStatus?: boolean
}

export interface GoodsQuery {
  shopId: Id | null
  goodsClassId: Id | null
  isListing: Id | null
}

export interface PaymentMethod extends Named {
  type: string
  isIncludedActual: Flag
  isIncludedActualStatus?: boolean
  isAutoOpenCashBox: Flag
  isAutoOpenCashBoxStatus?: boolean
  sort: number | string
}

/** A type of member card. */
export interface VipCard extends Named {
  discountFrequency: number | string | null
  discount: number | string | null
  remark: string
}

export interface Dept extends Named {
  parentId: Id
  parentName?: string
  remark: string
  childrenList?: Dept[] | null
}

/** A member with their card. */
export interface Vip extends Named {
  gender: string | number
  departmentId: Id | null
  departmentName: string
  phone: string
  memberCardTypeName: string
  memberCardNumber: string
  discount: number | string | null
  balance: number | string
}

/** A change of a member card's balance. */
export interface Bill {
  id: Id
  shopName: string
  principalChange: number | string
  balance: number | string
  createTime: string
  operationType: string
}

/** One page of a long list. */
export interface Page<Row> {
  list?: Row[] | null
  total?: number | null
}
