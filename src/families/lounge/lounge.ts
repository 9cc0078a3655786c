import { post, put, type Functions } from '@/api/endpoints'
import type { PageSettings } from '@/platform/pages'
import type { UserInfo } from '@/utils/user'
import type { Guest, LoungeId, LoungeOrder, Right, Step } from './orders'

/** The endpoints that both versions of the lounge mini-app use. */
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
  /** Searches for a service code, or for the name or phone of the contact. */
  keyWord: string
  vipRoomId?: LoungeId
}

/** What the staff enter in the guest form. */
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

/** How the two versions differ. The shared screens receive it as a prop. */
export interface Lounge {
  $http: Functions<typeof loungeEndpoints>
  /** Returns the lounge of the user, from the staff app. */
  id: () => LoungeId | undefined
  /** Returns the lounge to send with a step of an order. */
  idFor: (order: LoungeOrder) => LoungeId | undefined
  may: (right: Right) => boolean
  /** Who may open an order; everybody by default. */
  allowed?: PageSettings['allowed']
  /** The guest form requires a seat and a reminder, and sends the lounge. */
  strict: boolean
  user: () => Promise<UserInfo | undefined>
}
