import type { CancellationRecord } from '../../orders'

export type CloseOutButton = '转交' | '销号' | '驳回' | '同意'

/** The buttons that the signed-in user gets for a close-out record. */
export function closeOutButtons(
  { cancellationStatus, isManage, isSalesman }: Pick<CancellationRecord, 'cancellationStatus' | 'isManage' | 'isSalesman'>
): CloseOutButton[] {
  if (isManage && cancellationStatus === 'CANCEL_UN') return ['转交', '销号']
  if (isSalesman && cancellationStatus === 'CANCEL_HANDOVER') return ['销号']
  if (isManage && cancellationStatus === 'CANCEL_WAIT_CONFIRME') return ['驳回', '同意']
  return []
}
