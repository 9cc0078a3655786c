/*
 * Offers the requests that take a fault order from report to confirmation. The first routes supply
 * the choices for the report form; createFaultOrder then makes the order and answers with its id.
 * The decision routes pass books, person and input unchanged to one function each in flow/fault,
 * which holds the rules for the step. The remaining routes only read, either from the order itself
 * or from the operation orders and poster changes that point to it.
 */
import type { Id } from '../../../framework'
import { holderOf, orderOf, type Books } from '../books'
import { get, needRight, post } from '../desk'
import {
  approveFault, checkSite, confirmFault, engineerFault, faultRecord, inTime, leadFault, redispatchFault, reportFault, reportWork,
  type Approval, type Disposal, type Dispatch, type FaultReport, type SiteCheck, type Verdict, type WorkReport
} from '../flow/fault'
import { contractOf, contractTree } from '../samples/contracts'
import { faultTypes, phenomenaOf } from '../samples/dictionaries'

interface ById { id: Id }

/** Fault orders: the options of the report, the order itself, and the decisions on it. */
export const faultOrderRoutes = (books: Books) => [
  get('/faultOrder/queryFaultType', () => faultTypes),
  get<{ faultTypeId: Id; listClass: Id }>('/faultOrder/queryFaultPhenomenon', ({ faultTypeId, listClass }) =>
    phenomenaOf(faultTypeId, listClass)),
  get('/faultOrder/getContractInfoByStationIdV2', () => contractTree()),
  get<{ contractId: Id }>('/faultOrder/getPriceConfigByContractId', ({ contractId }) =>
    contractOf(contractId)?.prices ?? []),

  post<FaultReport>('/faultOrder/createFaultOrder', (report, caller) => {
    // Only reporting needs this right. The decision routes below check none here and hand the
    // person to the flow instead.
    needRight(caller, 'errorprocess')
    return reportFault(books, caller.person, report).id
  }),
  post<ById>('/faultOrder/faultOrderId', ({ id }, { person }) => faultRecord(books, orderOf(books.faultOrders, id), person)),
  post<{ faultOrderId: Id }>('/faultOrder/processLogList', ({ faultOrderId }) => {
    const order = orderOf(books.faultOrders, faultOrderId)
    // The log is not stored separately: it is the order's steps, each completed with fields of the
    // order. These come after the spread, so they win over step fields of the same name.
    return order.steps.map(step => ({
      ...step,
      faultOrderId: order.id,
      workOrderId: order.workOrderId,
      createBy: step.processorName,
      stationName: order.stationName
    }))
  }),

  post<Approval>('/faultOrder/businessApprove', (input, { person }) => approveFault(books, person, input)),
  post<Disposal>('/faultOrder/engineerConfirm', (input, { person }) => engineerFault(books, person, input)),
  post<Verdict>('/faultOrder/leaderCheck', (input, { person }) => leadFault(books, person, input)),
  post<Dispatch & ById>('/faultOrder/fallbackEngineerConfirm', (input, { person }) =>
    redispatchFault(books, person, input)),
  post<WorkReport>('/faultOrder/createOperationOrder', (input, { person }) => reportWork(books, person, input)),
  post<SiteCheck>('/faultOrder/fieldStaffCheck', (input, { person }) => checkSite(books, person, input)),
  post<Verdict>('/faultOrder/businessConfirm', (input, { person }) => confirmFault(books, person, input)),

  post<ById>('/faultOrder/timeLimitCheck', ({ id }) => inTime(books, orderOf(books.faultOrders, id))),
  post<ById>('/faultOrder/faultOrderBussinessManager', ({ id }) => {
    // Asked for at request time from the order's department, not read from the order, so the
    // answer follows the current holder of the position.
    const manager = holderOf(books, orderOf(books.faultOrders, id).deptId, '经营部经理')
    return { reviewerId: manager.id, reviewerName: manager.name }
  }),
  post<ById>('/faultOrder/correctiveOrderId', ({ id }) => books.operationOrders.find(work => work.id === Number(id))),
  post<ById>('/faultOrder/changeAdsId', ({ id }) =>
    books.posterChanges.filter(change => change.faultOrderId === Number(id)).at(-1))
]
