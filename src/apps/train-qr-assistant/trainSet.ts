import { UserError } from '@/common/utils/messages'
import { $storage } from './app'
import { NOT_BOUND } from './texts'

/** The train set that the user works on, which all screens share. */
const KEY = 'qrcodeassociate_bottomNumber'

export const boundTrainSet = () => $storage.getStorageDataSync<string>(KEY)
export const keepTrainSet = (bottomNo: string | undefined): void => $storage.setStorageDataSync(KEY, bottomNo)

/** Returns the bound train set. Throws a message for the user if there is none. */
export function neededTrainSet(): string {
  const bottomNo = boundTrainSet()
  if (!bottomNo) throw new UserError(NOT_BOUND)
  return bottomNo
}
