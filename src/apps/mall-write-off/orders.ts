import { fromJson } from '@/common/utils/json'
import { count, roundFixed } from '@/common/utils/count'

type Amount = number | string | null
/** 1 for yes; the mall gives it as number, text or truth value. */
type Flag = number | string | boolean | null

export interface OrderItem {
  productPic?: string
  productName: string
  /** A JSON text: a list of records with a `value`. */
  productAttr?: string | null
  productPrice?: Amount
  productQuantity: number
}

export interface MallOrder {
  orderId: string
  orderStatus: string
  /** 1 once it has been written off. */
  verificationFlag?: Flag
  merchantName: string
  realAmount?: Amount
  mallOrderItemList?: OrderItem[] | null
}

export interface OrderDetail extends MallOrder {
  createTime?: string
  paymentTime?: string
  userPhone?: string
  /** Proves that the guest has the order. */
  verificationCode?: string
  promotionAmount?: Amount
  couponAmount?: Amount
  /** What the seller changed the price by, up or down. */
  sellerChangeAmount?: Amount
  /** 1: collected in the shop. */
  isOneselfTake?: Flag
  freightAmount?: Amount
}

const alike = {
  CREATED: '待支付', WAIT_PAY: '待支付', COMPLETED: '已完成', CANCELED: '订单关闭',
  REFUNDING: '退款中', REFUND_AUDIT: '退款中', REFUNDED: '退款成功'
}
/** The list speaks of the write-off, the order itself of the goods. */
const inList: Record<string, string> = { ...alike, PAID: '待核销', DELIVERED: '已发货' }
const ofOrder: Record<string, string> = { ...alike, PAID: '待发货', DELIVERED: '待收货' }

export const listState = ({ orderStatus }: Pick<MallOrder, 'orderStatus'>): string => inList[orderStatus] ?? ''
export const orderState = ({ orderStatus }: Pick<MallOrder, 'orderStatus'>): string => ofOrder[orderStatus] ?? ''

const isSet = (flag: Flag | undefined): boolean => Number(flag) === 1
export const isWrittenOff = ({ verificationFlag }: Pick<MallOrder, 'verificationFlag'>): boolean => isSet(verificationFlag)
export const isCollected = ({ isOneselfTake }: Pick<OrderDetail, 'isOneselfTake'>): boolean => isSet(isOneselfTake)

/** Such as "大杯 少糖"; nothing for an entry that can't be read. */
export function attributesOf({ productAttr }: Pick<OrderItem, 'productAttr'>): string {
  try {
    return fromJson<{ value: string }[]>(productAttr || '[]').map(({ value }) => value).join(' ')
  } catch {
    return ''
  }
}

/** Nothing for amounts that can't be reckoned with: the order opens all the same. */
function reckoned<Sum>(reckon: () => Sum): Sum | '' {
  try {
    return reckon()
  } catch {
    return ''
  }
}

export const discountOf = ({ promotionAmount, couponAmount, sellerChangeAmount }: OrderDetail): number | '' =>
  reckoned(() => count.add(count.add(promotionAmount, couponAmount), Math.abs(Number(sellerChangeAmount))))

export const priceOf = ({ productPrice, productQuantity }: OrderItem): string => reckoned(() => roundFixed(count.mul(productPrice, productQuantity), 2))
