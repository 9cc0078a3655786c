/** Visits to the museum, as its service tells them. */

/** Not yet used, used; other states have no name of their own. */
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
  real_amount: string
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
