import { Hono } from 'hono'
import { holder, orderOf, type Books } from '../books'
import { answer, needRight, type Env, type Id } from '../desk'
import {
  approveFault, checkSite, confirmFault, engineerFault, faultRecord, inTime, leadFault, redispatchFault, reportFault, reportWork,
  type Approval, type Disposal, type Dispatch, type FaultReport, type SiteCheck, type Verdict, type WorkReport
} from '../flow/fault'
import { contractOf, contracts, contractTree } from '../samples/contracts'
import { faultTypes, phenomenaOf } from '../samples/dictionaries'

interface ById { id: Id }

/** Fault orders: what the report offers, the order itself, and its decisions. */
export const faultOrderRoutes = (books: Books) => new Hono<Env>()
  .get('/faultOrder/queryFaultType', answer(() => faultTypes))
  .get('/faultOrder/queryFaultPhenomenon', answer<{ faultTypeId: Id; listClass: Id }>(({ faultTypeId, listClass }) =>
    phenomenaOf(faultTypeId, listClass)))
  .get('/faultOrder/getContractInfoByStationIdV2', answer(() => contractTree()))
  .get('/faultOrder/getContractInfoByContractNo', answer<{ contractNo: string }>(({ contractNo }) =>
    contracts.find(contract => contract.contractNo === contractNo)))
  .get('/faultOrder/getPriceConfigByContractId', answer<{ contractId: Id }>(({ contractId }) =>
    contractOf(contractId)?.prices ?? []))

  .post('/faultOrder/createFaultOrder', answer<FaultReport>((report, caller) => {
    needRight(caller, 'errorprocess')
    return reportFault(books, caller.person, report).id
  }))
  .post('/faultOrder/faultOrderId', answer<ById>(({ id }, { person }) => faultRecord(books, orderOf(books.faultOrders, id), person)))
  .post('/faultOrder/processLogList', answer<{ faultOrderId: Id }>(({ faultOrderId }) => {
    const order = orderOf(books.faultOrders, faultOrderId)
    return order.steps.map(step => ({
      ...step,
      faultOrderId: order.id,
      workOrderId: order.workOrderId,
      createBy: step.processorName,
      stationName: order.stationName
    }))
  }))

  .post('/faultOrder/businessApprove', answer<Approval>((input, { person }) => approveFault(books, person, input)))
  .post('/faultOrder/engineerConfirm', answer<Disposal>((input, { person }) => engineerFault(books, person, input)))
  .post('/faultOrder/engineerCheck', answer<Disposal>((input, { person }) => engineerFault(books, person, input)))
  .post('/faultOrder/leaderCheck', answer<Verdict>((input, { person }) => leadFault(books, person, input)))
  .post('/faultOrder/fallbackEngineerConfirm', answer<Dispatch & ById>((input, { person }) =>
    redispatchFault(books, person, input)))
  .post('/faultOrder/createOperationOrder', answer<WorkReport>((input, { person }) => reportWork(books, person, input)))
  .post('/faultOrder/fieldStaffCheck', answer<SiteCheck>((input, { person }) => checkSite(books, person, input)))
  .post('/faultOrder/businessConfirm', answer<Verdict>((input, { person }) => confirmFault(books, person, input)))

  .post('/faultOrder/timeLimitCheck', answer<ById>(({ id }) => inTime(books, orderOf(books.faultOrders, id))))
  .post('/faultOrder/faultOrderBussinessManager', answer<ById>(({ id }) => {
    const manager = holder(books, orderOf(books.faultOrders, id).deptId, '经营部经理')
    return { reviewerId: manager.id, reviewerName: manager.name }
  }))
  .post('/faultOrder/correctiveOrderId', answer<ById>(({ id }) => books.operationOrders.find(work => work.id === Number(id))))
  .post('/faultOrder/changeAdsId', answer<ById>(({ id }) =>
    books.posterChanges.findLast(change => change.faultOrderId === Number(id))))
