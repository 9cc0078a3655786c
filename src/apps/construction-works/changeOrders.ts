import type { State } from '@/components/Tag.vue'
import type { Id } from './projects'

/** Files that change what a project is to build, once they have been agreed to. */
export interface ChangeOrder {
  id: Id
  projectId: Id
  /** Several names and addresses, in the same order, with "," between them. */
  attrName?: string
  attUrl?: string
  auditStatus?: number
  auditStatusDesc?: string
  /** 1: the user may decide on it now. */
  supervisionAuditFlag?: number
  supervisionAuditRemarks?: string
  wgAuditRemarks?: string
  createName?: string
  createTime?: string
}

const WAITING = 1
const REFUSED_BY_SUPERVISOR = 3
const REFUSED_BY_OWNER = 4

export const stateOf = ({ auditStatus, auditStatusDesc }: ChangeOrder): State =>
  ({ text: auditStatusDesc, tone: [WAITING, 2, 5].includes(auditStatus!) ? 'good' : 'bad' })

/** Why it was refused; undefined where it was not. */
export function reasonOf({ auditStatus, supervisionAuditRemarks = '', wgAuditRemarks = '' }: ChangeOrder): string | undefined {
  if (auditStatus === REFUSED_BY_SUPERVISOR) return supervisionAuditRemarks
  if (auditStatus === REFUSED_BY_OWNER) return wgAuditRemarks
}

export const mayDecide = ({ auditStatus, supervisionAuditFlag }: ChangeOrder): boolean => auditStatus === WAITING && supervisionAuditFlag === 1
