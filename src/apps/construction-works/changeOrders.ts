import type { State } from '@/components/Tag.vue'
import { addressesIn } from './pictures'
import type { Id } from './projects'

/** A change order (工程变更单): files that change the plan of a project once they are approved. */
export interface ChangeOrder {
  id: Id
  projectId: Id
  /** File names, separated by ",". `attUrl` has their addresses in the same order. */
  attrName?: string
  attUrl?: string
  auditStatus?: number
  auditStatusDesc?: string
  /** 1 if the signed-in user can approve or reject it. */
  supervisionAuditFlag?: number
  supervisionAuditRemarks?: string
  wgAuditRemarks?: string
  createName?: string
  createTime?: string
}

/** The files of an order. If one of the names contains a ",", it isn't known which name belongs to which file. */
export function filesOf({ attrName = '', attUrl }: ChangeOrder): { url: string; name?: string }[] {
  const urls = addressesIn(attUrl, ',')
  const names = attrName.split(',')
  return urls.map((url, index) => ({ url, name: names.length === urls.length ? names[index] : undefined }))
}

const WAITING = 1
const REFUSED_BY_SUPERVISOR = 3
const REFUSED_BY_OWNER = 4

export const stateOf = ({ auditStatus, auditStatusDesc }: ChangeOrder): State =>
  ({ text: auditStatusDesc, tone: [WAITING, 2, 5].includes(auditStatus!) ? 'good' : 'bad' })

/** The reason for a rejection. Undefined if the order isn't rejected. */
export function reasonOf({ auditStatus, supervisionAuditRemarks = '', wgAuditRemarks = '' }: ChangeOrder): string | undefined {
  if (auditStatus === REFUSED_BY_SUPERVISOR) return supervisionAuditRemarks
  if (auditStatus === REFUSED_BY_OWNER) return wgAuditRemarks
}

export const mayDecide = ({ auditStatus, supervisionAuditFlag }: ChangeOrder): boolean => auditStatus === WAITING && supervisionAuditFlag === 1
