/*
 * Serves three things on stored orders: searching all of them, deleting them, and showing users
 * the copies addressed to them. Searches filter first, cut each order down to a card row and page
 * last, so the total counts the matches only. Notices hold just an order id and a read flag; their
 * content is joined from the orders at request time and so follows the order's current state.
 * Deleting an order leaves its notices in the books, and the notice lists skip these.
 */
import type { DailyRow, FaultRow } from '@/apps/media-maintenance/orders'
import { matches, matchesFilter, paged, refuse, within, type Id } from '../../../framework'
import { currentName, orderOf, pendingStep, type Books, type DailyOrder, type FaultOrder, type Notice, type Order, type Place } from '../books'
import { needRight, post } from '../desk'
import { faultRecord, inTime } from '../flow/fault'

interface Filter {
  page: Id
  pageSize: Id
  /**
   * Together with the next field, a range on submitTime. The inspectDate pair is independent, and
   * an order has to satisfy both.
   */
  createTimeBegin: string
  createTimeEnd: string
  inspectDateBegin: string
  inspectDateEnd: string
  submitterName: string
  stationId: Id
  companyId: Id
  deptId: Id
  isCheckOk: Id
  workTypeList: string[]
  isTimeout: Id
  faultSmallTypeDicId: Id
  faultPhenomenonId: Id
}

/**
 * The conditions that both kinds of order share. They are joined by "and", and a blank field does
 * not restrict.
 */
const fits = (order: Order & Place & { inspectDate: string }, filter: Partial<Filter>) =>
  within(order.submitTime, filter.createTimeBegin, filter.createTimeEnd)
  && within(order.inspectDate, filter.inspectDateBegin, filter.inspectDateEnd)
  && matches(filter.submitterName, order.submitterName)
  && matchesFilter(filter.stationId, order.stationId)
  && matchesFilter(filter.companyId, order.companyId)
  && matchesFilter(filter.deptId, order.deptId)

const remove = <Kind extends Order>(orders: Kind[], id: unknown) => {
  // Needs orderOf to return the very object held in this array. indexOf compares identity, and
  // with -1 splice would remove the last order instead.
  orders.splice(orders.indexOf(orderOf(orders, id)), 1)
}

/** Lists only contain the fields that their cards show. */
const dailyRow = (order: DailyOrder): DailyRow => {
  const { id, isCheckOk, submitterName, submitTime, workType, deptName, stationName } = order
  return { id, isCheckOk, submitterName, submitTime, processName: currentName(order), workType, deptName, stationName }
}
/**
 * Takes the full record, not the order, because isTimeout and processName are worked out by
 * faultRecord.
 */
const faultRow = ({ id, isTimeout, submitterName, submitTime, processName, workType, deptName, stationName, remark }: ReturnType<typeof faultRecord>): FaultRow =>
  ({ id, isTimeout, submitterName, submitTime, processName, workType, deptName, stationName, remark })

/** All orders, for users with the data management permission. */
export const dataManagementRoutes = (books: Books) => [
  post<Filter>('/dataManager/queryRmWorkOderList', (filter, caller) => {
    needRight(caller, 'datamanage')
    // Left out and empty mean the same: no restriction by type.
    const types = filter.workTypeList ?? []
    // An order's workType can list several types separated by commas. One shared type is enough,
    // and whole names are compared, not parts of them.
    const rows = books.dailyOrders
      .filter(order => fits(order, filter) && matchesFilter(filter.isCheckOk, order.isCheckOk))
      .filter(order => !types.length || order.workType.split(',').some(type => types.includes(type)))
      .map(dailyRow)
    return paged(rows, filter)
  }),
  post<Filter>('/dataManager/queryRmFaultOrderList', (filter, caller) => {
    needRight(caller, 'datamanage')
    // The order's own fields are checked first, so the record is built only for orders that pass.
    // The timeout and fault type filters follow on the record.
    const rows = books.faultOrders
      .filter(order => fits(order, filter))
      .map(order => faultRecord(books, order, caller.person))
      .filter(record => matchesFilter(filter.isTimeout, record.isTimeout)
        && matchesFilter(filter.faultSmallTypeDicId, record.faultSmallTypeDicId)
        && matchesFilter(filter.faultPhenomenonId, record.faultPhenomenonId))
      .map(faultRow)
    return paged(rows, filter)
  }),
  post<{ id: Id }>('/dataManager/deleteRmWorkOder', ({ id }, caller) => {
    const order = orderOf(books.dailyOrders, id)
    // Inspectors may withdraw their own inspection while it is assigned to them.
    if (pendingStep(order)?.processorId !== caller.person.id || order.submitterId !== caller.person.id) {
      // Skipped only if both hold: the caller submitted the inspection and the pending step is the
      // caller's. Once it has moved on to someone else, the submitter needs the right as well.
      needRight(caller, 'datamanage')
    }
    // Fault orders refer to their inspection by workOrderId, so deleting it would leave them
    // pointing to nothing.
    if (books.faultOrders.some(fault => fault.workOrderId === Number(id))) {
      refuse('该巡检工单已关联故障单，不能删除！')
    }
    remove(books.dailyOrders, id)
  }),
  post<{ id: Id }>('/dataManager/deleteRmFaultOrder', ({ id }, caller) => {
    needRight(caller, 'datamanage')
    remove(books.faultOrders, id)
  })
]

/** Copies of orders for users who only need to read them. */
export function noticeRoutes(books: Books) {
  // Builds one list route per kind, so the three lists differ only in path and kind.
  const list = (path: string, kind: Notice['kind']) => post<{ page: Id; pageSize: Id }>(path, (paging, { person }) => {
    // Close-out copies also refer to daily orders; only 'fault' reads the other collection.
    const orders: (DailyOrder | FaultOrder)[] = kind === 'fault' ? books.faultOrders : books.dailyOrders
    const rows = books.notices
      .filter(notice => notice.kind === kind && notice.userId === person.id)
      .flatMap(notice => {
        const order = orders.find(each => each.id === notice.orderId)
        // The order may have been deleted since the copy was sent. Returning an empty array lets
        // flatMap drop the row, so it does not count in the paging either.
        if (!order) return []
        const { steps: _, ...fields } = order
        // Only fault orders have faultUrl, and its presence decides whether the fault fields are
        // added. The values derived here come after the order's fields and replace those of the
        // same name.
        return [{
          ...fields,
          ...('faultUrl' in order && { workType: order.faultSmallTypeDicValue, isTimeOut: inTime(books, order) ? '0' : '1' }),
          processName: currentName(order),
          noticeId: notice.noticeId,
          isReaded: notice.read ? '已读' : '未读'
        }]
      })
    return paged(rows, paging)
  })

  return [
    list('/notice/queryWorkOrderNoticeList', 'daily'),
    list('/notice/queryFaultOrderNoticeList', 'fault'),
    list('/notice/queryCancelOrderNoticeList', 'cancel'),
    post<{ noticeId: Id }>('/notice/addReadFlag', ({ noticeId }, { person }) => {
      // The reader is part of the search, so nobody can mark a copy that belongs to someone else.
      const notice = books.notices.find(each => each.noticeId === Number(noticeId) && each.userId === person.id)
      if (!notice) refuse('抄送记录不存在！')
      notice.read = true
    })
  ]
}
