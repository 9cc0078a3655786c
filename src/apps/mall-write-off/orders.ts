import { fromJson } from '@/common/utils/json'
import { count, roundFixed } from '@/common/utils/count'

type Amount = number | string | null
/** 1 means yes. The service sends a number, a text or a boolean. */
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
  /** 1 if the order has been written off. */
  verificationFlag?: Flag
  merchantName: string
  realAmount?: Amount
  mallOrderItemList?: OrderItem[] | null
}

export interface OrderDetail extends MallOrder {
  createTime?: string
  paymentTime?: string
  userPhone?: string
  /** Proves that the order belongs to the guest. */
  verificationCode?: string
  promotionAmount?: Amount
  couponAmount?: Amount
  /** The seller's change to the price, up or down. */
  sellerChangeAmount?: Amount
  /** 1 if the guest collects the order in the shop. */
  isOneselfTake?: Flag
  freightAmount?: Amount
}

const commonLabels = {
  CREATED: '待支付', WAIT_PAY: '待支付', COMPLETED: '已完成', CANCELED: '订单关闭',
  REFUNDING: '退款中', REFUND_AUDIT: '退款中', REFUNDED: '退款成功'
}
/** The list shows the state of the write-off, the details that of the delivery. */
const listLabels: Record<string, string> = { ...commonLabels, PAID: '待核销', DELIVERED: '已发货' }
const detailLabels: Record<string, string> = { ...commonLabels, PAID: '待发货', DELIVERED: '待收货' }

export const listState = ({ orderStatus }: Pick<MallOrder, 'orderStatus'>): string => listLabels[orderStatus] ?? ''
export const orderState = ({ orderStatus }: Pick<MallOrder, 'orderStatus'>): string => detailLabels[orderStatus] ?? ''

const isSet = (flag: Flag | undefined): boolean => Number(flag) === 1
export const isWrittenOff = ({ verificationFlag }: Pick<MallOrder, 'verificationFlag'>): boolean => isSet(verificationFlag)
export const isPickup = ({ isOneselfTake }: Pick<OrderDetail, 'isOneselfTake'>): boolean => isSet(isOneselfTake)

/** For example "大杯 少糖". Empty if the attributes can't be read. */
export function attributesOf({ productAttr }: Pick<OrderItem, 'productAttr'>): string {
  try {
    return fromJson<{ value: string }[]>(productAttr || '[]').map(({ value }) => value).join(' ')
  } catch {
    return ''
  }
}

/** Returns an empty text for invalid amounts, so that the order can still be opened. */
function emptyIfInvalid<Sum>(calculate: () => Sum): Sum | '' {
  try {
    return calculate()
  } catch {
    return ''
  }
}

export const discountOf = ({ promotionAmount, couponAmount, sellerChangeAmount }: OrderDetail): number | '' =>
  emptyIfInvalid(() => count.add(count.add(promotionAmount, couponAmount), Math.abs(Number(sellerChangeAmount))))

export const priceOf = ({ productPrice, productQuantity }: OrderItem): string => emptyIfInvalid(() => roundFixed(count.mul(productPrice, productQuantity), 2))
