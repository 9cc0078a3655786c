import { sameCode } from '@/common/utils/codes'
import { type FaultOrder } from '../../orders'

/** Steps that are done in a form of their own. */
export type FormAction = 'approve' | 'dispose' | 'repair' | 'protect'

/** Besides them: naming the engineer for an image order, and deciding with a few words. */
export type FaultAction = FormAction | 'nameEngineer' | 'decide'

/** What a fault order's current step asks for; undefined when it offers nothing. */
export function faultActionOf(processName: string, { specialProcessFlag: image }: Pick<FaultOrder, 'specialProcessFlag'>): FaultAction | undefined {
  // Present and null: the service does not know yet which kind of order it is.
  if (image === null) return undefined
  if (processName.includes('工程')) return image ? 'dispose' : 'decide'
  if (processName.includes('维保')) return 'repair'
  if (processName === '等待经营部批准') return image ? 'nameEngineer' : 'approve'
  if (processName === '等待防护员确认') return 'protect'
  if (processName === '等待经营部经理确认') return 'decide'
  return undefined
}

/** The call that takes a decision on a fault order, by the words of the step. */
export function decisionOf(processName: string): 'businessConfirm' | 'engineerConfirm' | 'leaderCheck' {
  if (processName.includes('经营')) return 'businessConfirm'
  return processName.includes('专职') ? 'engineerConfirm' : 'leaderCheck'
}

/** The business manager may refuse a repair; a new poster he can only accept. */
export const mayRefuse = (processName: string, { handleType }: Pick<FaultOrder, 'handleType'>): boolean =>
  processName === '等待经营部经理确认' && !sameCode(handleType, 1)

/** Engineering was asked to find a firm, and has not yet. */
export const needsFirm = ({ warrantyExpiration, operator }: Pick<FaultOrder, 'warrantyExpiration' | 'operator'>): boolean =>
  sameCode(warrantyExpiration, 2) && !operator
