import { UserError } from '@/common/utils/messages'
import { scannedText, type ScmOptions } from '@/common/utils/scm'
import { isOrderingCode, readTrainCode, type TrainCode } from '@/utils/trainCode'

export const AGAIN = '请再次扫描二维码奥~'

/** Reads one code with the camera. Whatever is no code of the ordering channel, and no code at all, ends with the same text. */
export async function scannedCode(options?: ScmOptions): Promise<TrainCode> {
  const code = readTrainCode(await scannedText(options) ?? '')
  if (!isOrderingCode(code)) throw new UserError(AGAIN)
  return code
}
