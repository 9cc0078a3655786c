import { sameCode } from '@/common/utils/codes'
import { type FaultOrder } from '../../orders'

/** Steps that have their own form. */
export type FormAction = 'approve' | 'dispose' | 'repair' | 'protect'

/** `nameEngineer` chooses the engineer for an image order; `decide` is approval or rejection with a remark. */
export type FaultAction = FormAction | 'nameEngineer' | 'decide'

/** What the user has to do in the current step of a fault order. Undefined if there is nothing to do. */
export function faultActionOf(processName: string, { specialProcessFlag: image }: Pick<FaultOrder, 'specialProcessFlag'>): FaultAction | undefined {
  // Null, unlike undefined, means that the service doesn't know the kind of order yet.
  if (image === null) return undefined
  if (processName.includes('工程')) return image ? 'dispose' : 'decide'
  if (processName.includes('维保')) return 'repair'
  if (processName === '等待经营部批准') return image ? 'nameEngineer' : 'approve'
  if (processName === '等待防护员确认') return 'protect'
  if (processName === '等待经营部经理确认') return 'decide'
  return undefined
}

/** The endpoint that takes the decision for this step. */
export function decisionOf(processName: string): 'businessConfirm' | 'engineerConfirm' | 'leaderCheck' {
  if (processName.includes('经营')) return 'businessConfirm'
  return processName.includes('专职') ? 'engineerConfirm' : 'leaderCheck'
}

/** Only the business manager can reject, and only repairs, not new posters. */
export const mayRefuse = (processName: string, { handleType }: Pick<FaultOrder, 'handleType'>): boolean =>
  processName === '等待经营部经理确认' && !sameCode(handleType, 1)

/** Whether engineering still has to choose the maintenance firm. */
export const needsFirm = ({ warrantyExpiration, operator }: Pick<FaultOrder, 'warrantyExpiration' | 'operator'>): boolean =>
  sameCode(warrantyExpiration, 2) && !operator
