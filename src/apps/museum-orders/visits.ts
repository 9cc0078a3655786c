/** Visits to the museum, as the service sends them. */

/** Not yet used, or used. Other states have no label. */
export type VisitState = 'WAIT_SERVICE' | 'SERVICE_COMPLETE' | (string & {})

/** A row of the list and of the search. */
export interface Visit {
  order_id: string
  ext_status: VisitState
  visitor_name: string
  visitor_phone: string
  visit_date: string
  service_code: string
  adult_ticket: number
  kid_ticket: number
  real_amount: string | number
}

export interface VisitQuery {
  /** A mobile number or a service code. */
  keyword: string
  order_status?: string
  ext_status: VisitState
  pageNo: number
  pageSize: number
}

export interface VisitPage {
  list: Visit[]
  hasNextPage: boolean
}

export interface Payment {
  payStatus: string
  payType: string
  payChannel: string
  finishTime: string
}

export interface VisitDetail {
  extOrder: {
    orderId: string
    extStatus: VisitState
    visitDate: string
    visitorName: string
    visitorPhone: string
    adultTicket: number
    kidTicket: number
  }
  commonOrder: { createTime: string }
  payments?: Payment[]
}

const states: Record<string, { text: string; tone: 'warn' | 'good'; heading: string }> = {
  WAIT_SERVICE: { text: '待使用', tone: 'warn', heading: '等待游客使用' },
  SERVICE_COMPLETE: { text: '已使用', tone: 'good', heading: '游客已使用' }
}
export const stateOf = (state: VisitState) => states[state]

/** The hint above a visit. Only users who may confirm it are asked to. */
export function tipFor(state: VisitState, mayConfirm: boolean): string {
  if (state === 'SERVICE_COMPLETE') return '游客信息已经确认完毕，游客已进入博物馆参观'
  return state === 'WAIT_SERVICE' && mayConfirm ? '请您根据下方购票信息，认真核对人数后点击“确认信息”' : ''
}

const channels: Record<string, string> = { WECHAT: '微信支付', ALIPAY: '支付宝支付', UNPAY: '银联支付' }

/** How and when the visit was paid, from its last successful payment. */
export function paymentOf({ payments }: Pick<VisitDetail, 'payments'>) {
  const payment = payments?.filter(({ payStatus, payType }) => payStatus === 'PAID' && payType === 'PLACE').at(-1)
  return { channel: channels[payment?.payChannel ?? ''] ?? '', time: payment?.finishTime ?? '' }
}

/** The group discount applies from this number of adults. */
const GROUP_SIZE = 15
export const adultsText = ({ adult_ticket: adults }: Visit): string | number => (adults >= GROUP_SIZE ? `${adults}(团体8折)` : adults)

/** Empty if there is no amount. 0 is a price: the visit is free. */
export const priceText = ({ real_amount: amount }: Visit): string => (amount || amount === 0 ? `¥ ${amount}` : '')
