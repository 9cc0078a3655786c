import { post, put, type Functions } from '@/api/endpoints'
import type { PageSettings } from '@/platform/pages'
import type { UserInfo } from '@/utils/user'
import type { Guest, LoungeId, LoungeOrder, Right, Step } from './orders'

/** What both versions of the lounge's mini-app ask their service for. */
export const loungeEndpoints = {
  updatePwd: put<{ oldPassword: string; newPassword: string }>('/ruoyi/system/user/profile/updatePwd', { form: true, loading: true }),
  orderList: post<OrderQuery, { records: LoungeOrder[]; total: number }>('/viproom/vipRoomOrder4B/stationOrderPageList'),
  orderDetail: post<OrderKey, LoungeOrder>('/viproom/vipRoomOrder4B/getOrderDetailInfoForStation'),
  updateOrder: post<OrderForm>('/viproom/vipRoomOrder4B/updateOrderForStation'),
  boardingRemind: post<OrderKey>('/viproom/vipRoomOrder4B/boardedRemind'),
  confirmIn: post<OrderKey>('/viproom/vipRoomOrder4B/confirmIn'),
  confirmOut: post<OrderKey>('/viproom/vipRoomOrder4B/confirmOut'),
  refundAudit: post<RefundRequest>('/viproom/vipRoomOrder4B/orderRefundAudit')
} satisfies Record<Step['call'], unknown> & Record<string, unknown>

export interface OrderKey {
  orderId: string
  vipRoomId?: LoungeId
}

export interface OrderQuery {
  pageNum: number
  pageSize: number
  orderStatus: string
  extStatus: string
  isRemind: string
  /** A service code, or something of the contact. */
  keyWord: string
  vipRoomId?: LoungeId
}

/** What the staff enter at the desk. */
export interface OrderForm extends OrderKey, Pick<LoungeOrder, 'boardedRemindTime' | 'contact' | 'contactPhone' | 'count' | 'seatCode' | 'trainNumber'> {
  customerlist: Guest[]
  serviceTime: string
}

export interface RefundRequest {
  orderId: string
  refundInstructions: string
  refundPort: ''
  refundReason: string
}

/** What tells the two versions apart for the screens that they share. */
export interface Lounge {
  $http: Functions<typeof loungeEndpoints>
  /** Of the staff, as the staff app handed it over. */
  id: () => LoungeId | undefined
  /** To which a step with an order is addressed. */
  idFor: (order: LoungeOrder) => LoungeId | undefined
  may: (right: Right) => boolean
  /** Who may open an order; everybody, unless set. */
  allowed?: PageSettings['allowed']
  /** The form can't leave seat and reminder open, and names the lounge. */
  strict: boolean
  user: () => Promise<UserInfo | undefined>
}
