import { sameCode } from '@/common/utils/codes'
import { type DailyInspectionOrder, type ListedOrder } from '../../orders'

/** What a daily inspection's current step asks for. */
export type DailyAction = 'inspectAgain' | 'otherCase' | 'nameEngineer' | 'reportFault' | 'review'

export function dailyActionOf(
  order: Pick<ListedOrder, 'processName' | 'machineState' | 'processStatus' | 'lastProcessStatus'>,
  { showSubmitFaultOrderFlag }: Pick<DailyInspectionOrder, 'showSubmitFaultOrderFlag'>
): DailyAction {
  const { processName = '', machineState } = order
  const named = (word: string) => processName.includes(word)
  // The step may also belong to engineering or a firm and only speak of an inspection.
  const others = named('维保') || (named('工程') && !named('专职'))
  if (named('重新巡检') && !others) return 'inspectAgain'
  if (sameCode(machineState, 2)) return processName === '等待经营部批准' && !caseButtons(order).length ? 'nameEngineer' : 'otherCase'
  return showSubmitFaultOrderFlag ? 'reportFault' : 'review'
}

export type CaseButton = '转交' | '待销号' | '销号' | '驳回' | '同意'

/** What can be done with another case, as far as it is on its way to being closed out. */
export function caseButtons({ processStatus, lastProcessStatus }: Pick<ListedOrder, 'processStatus' | 'lastProcessStatus'>): CaseButton[] {
  if (processStatus !== 'EMPTY') return []
  switch (lastProcessStatus) {
    case 'CHECKING': return ['转交', '待销号', '销号']
    case 'HANDLE_AGENT':
    case 'WAIT_CANCELA_AGEN': return ['销号']
    case 'CANCEL_WAIT_CONFIRM': return ['驳回', '同意']
    default: return []
  }
}
