import { sameCode } from '@/common/utils/codes'
import { type DailyInspectionOrder, type ListedOrder } from '../../orders'

/** What the user has to do in the current step of a daily inspection. */
export type DailyAction = 'inspectAgain' | 'otherCase' | 'nameEngineer' | 'reportFault' | 'review'

export function dailyActionOf(
  order: Pick<ListedOrder, 'processName' | 'machineState' | 'processStatus' | 'lastProcessStatus'>,
  { showSubmitFaultOrderFlag }: Pick<DailyInspectionOrder, 'showSubmitFaultOrderFlag'>
): DailyAction {
  const { processName = '', machineState } = order
  const mentions = (word: string) => processName.includes(word)
  // Steps of engineering or of a maintenance firm can mention a new inspection too, but aren't one.
  const isOtherTeam = mentions('维保') || (mentions('工程') && !mentions('专职'))
  if (mentions('重新巡检') && !isOtherTeam) return 'inspectAgain'
  if (sameCode(machineState, 2)) return processName === '等待经营部批准' && !caseButtons(order).length ? 'nameEngineer' : 'otherCase'
  return showSubmitFaultOrderFlag ? 'reportFault' : 'review'
}

export type CaseButton = '转交' | '待销号' | '销号' | '驳回' | '同意'

/** The buttons for an "other case" that is being closed out. Empty in all other steps. */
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
