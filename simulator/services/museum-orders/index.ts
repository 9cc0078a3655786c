/**
 * Visits to the museum: staff find them by phone number, service code or order code, and confirm the visitors' entry.
 *
 * A visit is "WAIT_SERVICE" until the entry is confirmed, then "SERVICE_COMPLETE". Two have been cancelled.
 */
import type { Visit, VisitDetail, VisitPage, VisitQuery } from '@/apps/museum-orders/visits'
import { person } from '../../railway/people'
import { matches, matchesFilter, paged, post, refuse, type Service } from '../../framework'
import { sampleVisits } from './samples'

/**
 * Turns short names into full permission strings: keys('query') gives ['assistant:museum:query'].
 */
const keys = (...names: string[]) => names.map(name => `assistant:museum:${name}`)

const service: Service = {
  users: [
    { token: 'museum-host', role: '博物馆接待员', does: '扫码或搜索找到订单，核对人数后确认进馆', user: person('黎青'), permissions: keys('query', 'confirm_entry', 'confirm_info') },
    { token: 'museum-viewer', role: '仅可查询', does: '查看订单，不能确认进馆', user: person('段小雅'), permissions: keys('query') },
    { token: 'museum-guest', role: '无权限', user: person('雷鸣'), permissions: [] }
  ],
  codes: [
    { label: '待使用订单的二维码', text: 'MV20240001' },
    { label: '已使用订单的二维码', text: 'MV20240003' },
    { label: '其他系统的二维码', text: 'https://ticket.example/8821' }
  ],
  // Success answers with the text '000000', and other codes are turned into text, so code is a
  // string in both cases.
  wording: ({ success, code, text, data }) => ({ code: success ? '000000' : String(code), message: text, data }),
  routes() {
    // The samples are created once per call of routes() and shared by the three handlers below, so
    // a confirmed entry shows up in the list and in the detail as well.
    const visits = sampleVisits()
    // Compares with ===, so an id of another type finds nothing. Callers destructure the result at
    // once and rely on refuse not returning normally.
    const visitOf = (id: unknown) => visits.find(({ visit }) => visit.order_id === id) ?? refuse('未查询到该订单')

    return [
      post<VisitQuery, VisitPage>('/api/museum/order/page/b', keys('query'), ({ keyword, order_status, ext_status, ...paging }) => {
        // Filters before paging, so hasNextPage counts only matching visits. A cancelled visit
        // matches the order status REFUNDED, any other one PAID.
        const { list, hasNextPage } = paged(visits
          .filter(({ visit, paid }) => matchesFilter(order_status, paid ? 'PAID' : 'REFUNDED') && matchesFilter(ext_status, visit.ext_status)
            && matches(keyword, visit.visitor_phone, visit.service_code))
          .map(({ visit }) => visit), paging)
        return { list, hasNextPage }
      }),

      post<Pick<Visit, 'order_id'>, VisitDetail>('/api/museum/order/detail/b', keys('query'), ({ order_id }) => {
        // Renames the stored snake_case fields to camelCase for the reply. Visits without a
        // payment record leave payments undefined.
        const { visit, createTime, payments } = visitOf(order_id)
        return {
          extOrder: {
            orderId: visit.order_id,
            extStatus: visit.ext_status,
            visitDate: visit.visit_date,
            visitorName: visit.visitor_name,
            visitorPhone: visit.visitor_phone,
            adultTicket: visit.adult_ticket,
            kidTicket: visit.kid_ticket
          },
          commonOrder: { createTime },
          payments
        }
      }),

      post<Pick<Visit, 'order_id'>>('/api/museum/order/confirm/b', keys('confirm_info'), ({ order_id }) => {
        const { visit } = visitOf(order_id)
        // Has to come before the change of state: it turns away a second confirmation as well as a
        // cancelled visit.
        if (visit.ext_status !== 'WAIT_SERVICE') refuse('该订单不是待使用状态，不能确认进馆')
        visit.ext_status = 'SERVICE_COMPLETE'
      })
    ]
  }
}

export default service
