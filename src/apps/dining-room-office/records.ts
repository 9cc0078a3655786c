/** A number as the service gives it, or its text where it came with the page's parameters. */
export type Id = number | string

/** What every record has that a list can delete. */
export interface Named {
  id: Id
  name: string
}
/** A record on its form: new, or as it was stored. Only a switch is never empty. */
export type Draft<Record> = { [Name in keyof Record]?: Record[Name] | (boolean extends Record[Name] ? undefined : null) }

export type DiningRoom = Named

/** Yes and no travel as "1" and "0"; some replies have the number. */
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
  /** The room's own code for it. */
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

/** A kind of member card. */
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

/** A member with the card. */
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

/** A change of the balance of a member's card. */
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
