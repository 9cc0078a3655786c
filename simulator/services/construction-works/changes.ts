/*
 * Handles change orders from their upload to the supervisor's decision. New orders enter the
 * project's list in state 1, and an audit moves them to 2 or 3, after which a further audit is
 * refused. Lists and details both pass through `shown`, which adds what depends on the state and
 * the caller without touching the stored order.
 */
import type { ChangeOrder } from '@/apps/construction-works/changeOrders'
import type { OfProject, One } from '@/apps/construction-works/endpoints'
import { demand, momentText, numbering, post, refuse, same, type Caller, type Route, type Sent } from '../../framework'
import { orderStates } from './samples'
import { onlySupervisors, supervises, type Find } from './site'

/** Change orders: builders submit them; the supervisor, and then the owner, approves or rejects them. */
export function changeRoutes(find: Find): Route[] {
  const nextId = numbering(660_000)
  const orderOf = (sent: Sent<One>): ChangeOrder => find(sent).changes.find(({ id }) => same(id, sent.id)) ?? refuse('该工程变更单不存在')
  // The audit flag is 1 only for a supervisor looking at an order in state 1, so it disappears
  // once the order is decided.
  const shown = (order: ChangeOrder, caller: Caller): ChangeOrder =>
    ({ ...order, auditStatusDesc: orderStates[order.auditStatus!], supervisionAuditFlag: supervises(caller) && order.auditStatus === 1 ? 1 : 0 })

  return [
    post<OfProject>('/project/changeRecord/getList', (sent, caller) => find(sent).changes.map(order => shown(order, caller))),
    post<One>('/project/changeRecord/getDetail', (sent, caller) => shown(orderOf(sent), caller)),
    post<OfProject & { fileName: string; fileUrl: string }>('/project/changeRecord/add', ({ fileName, fileUrl, ...sent }, { user }) => {
      const { changes, project } = find(sent)
      // Added at the front, so the newest order is listed first.
      changes.unshift({
        id: nextId(), projectId: project.id, attrName: fileName ?? '', attUrl: demand(fileUrl, '请上传文件'), auditStatus: 1, createName: user.userName, createTime: momentText()
      })
    }),
    post<One & { auditFlag: boolean; supervisionAuditRemarks: string }>('/project/changeRecord/audit', ({ auditFlag, supervisionAuditRemarks, ...sent }, caller) => {
      onlySupervisors(caller)
      const order = orderOf(sent)
      if (order.auditStatus !== 1) refuse('该变更单已审核')
      // The remarks are kept only with a rejection; those sent with an approval are dropped.
      Object.assign(order, auditFlag ? { auditStatus: 2 } : { auditStatus: 3, supervisionAuditRemarks })
    })
  ]
}
