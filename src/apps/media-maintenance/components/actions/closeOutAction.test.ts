/*
 * Runs `closeOutButtons` for four statuses, each as manager, as salesman and with neither role, so
 * a button offered to the wrong role or without a role fails.
 */
import { expect, it } from 'vitest'
import { closeOutButtons } from './closeOutAction'

it.each([
  ['CANCEL_UN', ['转交', '销号'], []],
  ['CANCEL_HANDOVER', [], ['销号']],
  ['CANCEL_WAIT_CONFIRME', ['驳回', '同意'], []],
  ['CANCEL_FINISH', [], []]
] as const)('%s offers the manager %j and the salesman %j', (cancellationStatus, manager, salesman) => {
  expect(closeOutButtons({ cancellationStatus, isManage: true })).toEqual(manager)
  expect(closeOutButtons({ cancellationStatus, isSalesman: true })).toEqual(salesman)
  expect(closeOutButtons({ cancellationStatus })).toEqual([])
})
